/*
 * Shows one map of the tree and turns taps into a choice of nodes for the acquire window. SetMap
 * is the centre: it sets the level on view, fills the icons from the master tables and the unit's
 * flags, and redraws lines, texts and buttons. Page turns and icon taps go through it, so both
 * start from a fresh drawing. The first icon, chosen there, decides whether routes and bulk are
 * open. The page must have its unit before Init runs.
 */
#include "game/growth/evoltree/MainEvolTreeMap.h"

#include "engine/controls/Toggle.h"
#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "engine/ui/Text.h"
#include "game/core/rules/UnitParameters.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/core/utils/CrashReport.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/EvolTreeData.h"
#include "game/growth/evoltree/EvolTreeAcquireWindow.h"
#include "game/growth/evoltree/EvolTreeAllEffect.h"
#include "game/growth/evoltree/EvolTreeAtlasAccessor.h"
#include "game/growth/evoltree/EvolTreeBonusWindows.h"
#include "game/growth/evoltree/EvolTreeUseTechnicItemWindow.h"
#include "game/growth/evoltree/MainEvolTree.h"
#include "game/model/StockInfo.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/gauges/MultiIconCounter.h"
#include "game/ui/global/Tell.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/widgets/ButtonEx.h"

#include <fmt/format.h>

namespace game::EvolTree {

namespace {

constexpr int ROOT_SLOT = 1; // the only one from which all twelve are reached

} // namespace

REGISTER(MainEvolTreeMap)

TaskOf<bool> MainEvolTreeMap::CoLoad()
{
    // Only the pictures decide the result; a sound's load is awaited, but its outcome isn't looked
    // at.
    if (!co_await accessor->CoInit())
        co_return false;
    for (const char* key : {SE_ACQUIRE, EvolTreeAllEffect::SE_ALL_EFFECT, SE_ONCLICK})
        co_await Share::Get().soundMgr->CoLoadOrDoWithout(key);
    co_return true;
}

void MainEvolTreeMap::Init()
{
    isAcquireAnimation = false;
    Hide(touchBlock);
    Hide(allEffect);
    Hide(newEvolTreeTextImage);
    ShowIcons(true);
    switchButton->SetOn(false, Notify::No);
    toggle->Init(Tree().lvMax);
    SetMap(Tree().lv, false);
}

void MainEvolTreeMap::Release()
{
    acquireWindow->Relese();
}

StockUnitInfo& MainEvolTreeMap::Unit() const
{
    return *tree->unit;
}

MainManager& MainEvolTreeMap::Hub() const
{
    return *tree->mainManager;
}

EvolTreeInfo& MainEvolTreeMap::Tree() const
{
    return *Unit().evoltree;
}

bool MainEvolTreeMap::ShowsCurrentMap() const
{
    return curViewEvolTreeLv == Tree().lv;
}

bool MainEvolTreeMap::IsComplete() const
{
    return std::ranges::all_of(iconArray, [](auto& icon) { return icon->node.isAcquire; });
}

// A route or a bulk needs the start icon, so that one has to be acquired singly first.
bool MainEvolTreeMap::CanAcquireMany() const
{
    return firstIcon->node.isAcquire && ShowsCurrentMap() && !IsComplete();
}

Nodes MainEvolTreeMap::AllNodes() const
{
    Nodes nodes;
    for (const auto& icon : iconArray)
        nodes.push_back(icon->node);
    return nodes;
}

void MainEvolTreeMap::SetMap(int treeLevel, bool isEffect)
{
    // The exchange hands back the old level, so the window closes on a turn from 2 to 3 but stays
    // when the same map is redrawn, as for an icon tap.
    if (std::exchange(curViewEvolTreeLv, treeLevel) != treeLevel)
        acquireWindow->Close(true);
    InitIcon(isEffect);
    // During the effect the copy of the first icon and the switch are left alone; the last SetMap
    // in CoAcquire sets them right.
    if (isEffect) {
        UpdateIconByEffect();
    } else {
        UpdateIcon();
        UpdateSwitch();
    }
    DrawText();
    DrawButtons(isEffect);
}

void MainEvolTreeMap::InitIcon(bool isAllAcquireEffect)
{
    const int mapId = Tables().GetEvolTreeUnitDataTable().At(Unit().masterId).GetMapId(curViewEvolTreeLv);
    const EvolTreeMapData& row = Tables().GetEvolTreeMapDataTable().At(mapId);
    const EvolTreeInfo::Acquires flags = GetAcquire(curViewEvolTreeLv);
    for (int slot = 0; slot < EvolTreeInfo::ICONS_PER_MAP; ++slot) {
        const EvolTreeIconData& data = Tables().GetEvolTreeIconDataTable().At(row.GetIconId(slot));
        iconArray.at(slot)->Init(EvolTreeNode::Get(data, slot, flags[slot]), isAllAcquireEffect);
    }
    // The start is the icon whose node is a TREE one; a map without one starts from slot 1.
    const auto start =
        std::ranges::find_if(iconArray, [](auto& icon) { return icon->node.iconStatus == IconStatus::TREE; });
    firstIcon = start == iconArray.end() ? iconArray[ROOT_SLOT] : *start;
}

EvolTreeInfo::Acquires MainEvolTreeMap::GetAcquire(int treeLevel) const
{
    // The stored flags fit only the map at the unit's level. At level 3, map 2 gets twelve times
    // true and map 4 twelve times false.
    EvolTreeInfo::Acquires flags = Tree().acquires;
    if (treeLevel != Tree().lv)
        flags.fill(treeLevel < Tree().lv);
    return flags;
}

void MainEvolTreeMap::UpdateIconByEffect()
{
    for (const auto& icon : iconArray)
        icon->isUpdate = false;
    firstIcon->UpdateIcon({});
}

void MainEvolTreeMap::UpdateIcon()
{
    UpdateIconByEffect();
    // The first icon can sit in another slot on another map, so the copy is hung on it anew, and
    // then AcquireImage goes to the front to lie above the copy.
    copyFirstIcon->Host().SetParent(&firstIcon->Host());
    firstIcon->At("AcquireImage").MoveToFront();
    copyFirstIcon->Host().SetActive(ShowsCurrentMap() && !firstIcon->node.isAcquire);
    copyFirstIcon->Copy(firstIcon->node);
}

void MainEvolTreeMap::DrawText()
{
    toggle->SetNumber(curViewEvolTreeLv - 1);
    number->text = std::to_string(curViewEvolTreeLv);
    rainbowEffect->SetActive(curViewEvolTreeLv < Tree().lv || Tree().IsAllMapAcquire());
    textTitleNumber->text = MapTitle(curViewEvolTreeLv);
}

void MainEvolTreeMap::DrawButtons(bool isEffect)
{
    buttonPrev->Host().SetActive(!isEffect && curViewEvolTreeLv > 1);
    buttonNext->Host().SetActive(!isEffect && curViewEvolTreeLv < Tree().lvMax);
    const bool isOn = CanAcquireMany();
    buttonBulk->SetInteractable(isOn);
    switchButton->SetInteractable(isOn);
    for (Graphic* piece : switchButton->Host().AllBelow<Graphic>())
        piece->tint = isOn ? Color::White() : offColor;
}

void MainEvolTreeMap::CallbackSwipeAction(SwipeEx::Direction dir)
{
    if (!isAcquireAnimation && !acquireWindow->IsOpen())
        TurnBy(SwipeEx::PageStep(dir));
}

void MainEvolTreeMap::TurnBy(int step)
{
    // The inner max keeps the upper bound at 1 or more, which clamp needs. On map 1 a step back
    // gives 1 again, and nothing fades.
    const int level = std::clamp(curViewEvolTreeLv + step, 1, std::max(Tree().lvMax, 1));
    if (level != curViewEvolTreeLv)
        Run(CoFadeMap(level));
}

Task MainEvolTreeMap::CoFadeMap(int evolTreeLv)
{
    const TouchHold hold;
    PlaySound("Swipe");
    changeFade->Play("FadeOut");
    co_await Until([this] { return changeFade->IsEndAnim("FadeOut"); });
    // Swapped between the fades, so the change of icons isn't seen; the hold lasts until both are
    // over.
    SetMap(evolTreeLv, false);
    changeFade->Play("FadeIn");
    co_await Until([this] { return changeFade->IsEndAnim("FadeIn"); });
}

void MainEvolTreeMap::OnClickSwitchButton()
{
    PlaySound("Swipe");
    acquireWindow->Close(true);
    UpdateSwitch();
}

void MainEvolTreeMap::UpdateSwitch()
{
    Select({});
    // While icons are being acquired only the selection goes; CoAcquire redraws the rest at its
    // end.
    if (isAcquireAnimation)
        return;
    const bool isRoute = switchButton->IsOn() && CanAcquireMany();
    if (!isRoute)
        UpdateIcon();
    for (const auto& icon : iconArray) {
        icon->ChangeDrawPlusFlag(!isRoute);
        icon->ChangeEvolIconColorAnimation(!isRoute);
        if (isRoute)
            icon->SetLineColor(LineColorId::BLACK);
    }
}

void MainEvolTreeMap::Select(const Nodes& nodes)
{
    for (const auto& icon : iconArray)
        icon->SetSelect(std::ranges::count(nodes, icon->node.index, &EvolTreeNode::index) > 0);
}

void MainEvolTreeMap::OnClickIcon(int index)
{
    // Wipes the blue lines and the selection of the last tap before new ones are set.
    SetMap(curViewEvolTreeLv, false);
    PlaySound(SE_ONCLICK);
    if (iconArray.at(index)->node.isAcquire || !CanAcquireMany() || !switchButton->IsOn())
        OpenSingle(index);
    else
        OpenShortestRoute(index);
}

void MainEvolTreeMap::OpenSingle(int index)
{
    Select({iconArray[index]->node});
    acquireWindow->Open(iconArray[index]->node);
}

void MainEvolTreeMap::OpenShortestRoute(int index)
{
    const std::vector<int> route = GetShortestRoute(AllNodes(), index);
    if (route.empty())
        return OpenSingle(index);
    Nodes wanted;
    for (size_t step = 0; step < route.size(); ++step) {
        EvolTreeIcon& icon = *iconArray[route[step]];
        if (step > 0)
            icon.UpdateLine(LineColorId::BLUE, route[step - 1]);
        if (!icon.node.isAcquire)
            wanted.push_back(icon.node);
    }
    Select(wanted);
    acquireWindow->Open(wanted, false);
}

void MainEvolTreeMap::OnClickBulkButton()
{
    // Runs first, as it would undo the blue lines and the selection made below.
    UpdateSwitch();
    for (const auto& icon : iconArray) {
        icon->SetLineColor(LineColorId::BLUE);
        icon->SetSelect(!icon->node.isAcquire);
    }
    PlaySound(SE_ONCLICK);
    // All twelve go along, acquired ones too, because CoAcquire knows a bulk by their number.
    acquireWindow->Open(AllNodes(), true);
}

void MainEvolTreeMap::OnDebugIconCheckStart(bool isAll)
{
    const auto missing = EvolTreeIconChecker(*accessor, isAll).ErrorList();
    if (missing.empty()) {
        Tell("アイコンは\n全て紐付けされています");
        return;
    }
    std::string message = fmt::format("{}個の画像が紐付けがされていません", missing.size()), trace;
    for (const EvolTreeIconChecker::Data& data : missing) {
        message += fmt::format("\n{}", NameOf(data.skillType));
        trace += data.ToString() + "\n";
    }
    // The box names just the skill types; the report carries the full records.
    Utils::CrashReport("MainEvolTreeMap::OnDebugIconCheck", "画像の紐付けがされてない", trace);
    Tell(message);
}

} // namespace game::EvolTree
