/*
 * Shows the costs and conditions of one node or a selection, and forwards the acquire, diamond and
 * item buttons to the map. Each Open stores the nodes, works out `info` from them and the map's
 * unit, draws title, text and buttons from it, and ends in Present, which draws the costs and
 * starts the opening animation if the window was shut. `isOpen` flips as soon as opening or
 * closing begins, while `motion` holds the running animation, so the two together tell a settled
 * window from a moving one.
 */
#include "game/growth/evoltree/EvolTreeAcquireWindow.h"

#include "engine/controls/Control.h"
#include "engine/controls/ScrollView.h"
#include "engine/format/Format.h"
#include "engine/input/Input.h"
#include "engine/layout/Layout.h"
#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "engine/ui/ScreenPoints.h"
#include "engine/ui/Text.h"
#include "game/core/rules/UnitParameters.h"
#include "game/core/state/Stock.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/core/utils/Tutorial.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"
#include "game/growth/evoltree/EvolTreeBonusWindows.h"
#include "game/growth/evoltree/MainEvolTreeMap.h"
#include "game/inventory/GoodsDetail.h"
#include "game/model/StockInfo.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/icons/ItemIconParam.h"
#include "game/ui/widgets/ButtonEx.h"

#include <fmt/format.h>

namespace game::EvolTree {

namespace {

using KindParam::Category;

constexpr int MAX_ELEMENT = 4, DISPLAY_NUM_MAX = 999;

constexpr auto COMMENT_NO_ACQUIRE = "<color=red>条件を満たしていないため習得できません</color>";
constexpr auto COMMENT_NEED_TECHNIC = "\n<color=white><size=20px>習得に必要な技量数を満たしています</size></color>";
constexpr auto COMMENT_NO_NEED_TECHNIC =
    "\n<color=red><size=20px>必要技量を満たしていないため習得できません</size></color>";

std::string Coloured(int need, bool isMet)
{
    return fmt::format("<color={}>{}</color>", isMet ? "white" : "red", need);
}

// 999 is written in full, while 1000 becomes "999+".
std::string Capped(int count)
{
    return count > DISPLAY_NUM_MAX ? fmt::format("{}+", DISPLAY_NUM_MAX) : std::to_string(count);
}

// Strips spaces and line breaks from both ends, so "\n\nA\n" becomes "A". Text with nothing else
// in it gives an empty string, which makes Present hide the description.
std::string Trimmed(const std::string& text)
{
    const size_t first = text.find_first_not_of(" \n");
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(" \n") - first + 1);
}

template <class IconParam>
void DrawIcon(ItemIcon& icon, const EvolTreeItemInfo& cost, bool isDark)
{
    IconParam param;
    param.SetIcon(cost.id, cost.num, isDark);
    icon.UpdateIcon(param);
    icon.ChangeNumObj(false);
}

} // namespace

REGISTER(EvolTreeAcquireWindowItem)
REGISTER(EvolTreeAcquireWindow)

void EvolTreeAcquireWindowItem::UpdateItem(MainManager& manager, const EvolTreeItemInfo& info)
{
    mainManager = &manager;
    cost = info;
    const int held = Utils::GetStockCount(cost.category, cost.id);
    // Holding 2 of a needed 3 is short: the icon is darkened, both counts take their warning
    // colours and `front` is shown. Holding exactly 3 is enough.
    const bool isShort = held < cost.num;
    (cost.category == Category::Material ? DrawIcon<MaterialIconParam> : DrawIcon<OtherItemIconParam>)(*iconItem, cost,
        isShort);
    textNeedItemNum->text = "x" + Capped(cost.num);
    textNeedItemNum->color = isShort ? shortNeedColor : Color::White();
    textHasItemNum->text = "所持数 " + Capped(held);
    textHasItemNum->color = isShort ? shortHasColor : Color::White();
    textDiamond->text = fmt::format("ダイヤ\n{}個", DiamondsFor(cost));
    front->SetActive(isShort);
}

void EvolTreeAcquireWindowItem::OpenItemDetailWindow()
{
    if (Utils::IsTutorialEvolPart())
        return;
    if (cost.category == Category::Material)
        OpenMaterialDetail(*mainManager, cost.id);
    else
        OpenNotHaveDetail(*mainManager, cost.category, cost.id);
}

void EvolTreeAcquireWindow::Open(const EvolTreeNode& node)
{
    nodes = {node};
    // Must come before the drawing calls, which read the next level and the conditions from
    // `info`.
    info = EvolTreeAcquireInfo::CheckItem(node.id, map->Unit());
    DrawTitle(node);
    DrawButtons(node);
    Present(Description(node));
}

void EvolTreeAcquireWindow::Open(const Nodes& selection, bool isBulk)
{
    nodes = selection;
    info = EvolTreeAcquireInfo::Merge(nodes, map->Unit());
    textIconName->text = isBulk ? "一括習得" : "選択習得";
    // A selection has no single category or technic item. The other Open sets these parts again,
    // since the window may be redrawn without closing in between.
    Hide(category);
    Hide(buttonTechnicHelp);
    Hide(buttonItem);
    buttonDiamond->SetActive(!info.isEnough());
    labelAcquire->text = "習得";
    buttonAcquire->SetInteractable(info.isEnough());
    const char* comment = isBulk ? "現在未習得の能力を全て習得します" : "該当の能力を全て習得します";
    Present((info.isEnough() ? comment : COMMENT_NO_ACQUIRE) + NeedLevel() + NeedTechnic());
}

void EvolTreeAcquireWindow::DrawTitle(const EvolTreeNode& node)
{
    const auto draw = [this](IconType type, std::string title) {
        Show(category);
        // `categories` needs an entry for every IconType used below, as `at` throws on a missing
        // one.
        textCategory->text = categories.at(ToInt(type));
        textIconName->text = std::move(title);
    };
    switch (node.iconStatus) {
    case IconStatus::HP:
    case IconStatus::ATTACK:
    case IconStatus::AGI: return draw(IconType::STATUS, node.name + "上昇");
    case IconStatus::ABILITY:
        return draw(IconType::ABILITY, node.name + " " + Utils::AbilityLevelToRomanNumerals(info.nextLevel));
    case IconStatus::TREE: return draw(IconType::TREE, MapTitle(info.nextLevel) + " の開放");
    case IconStatus::SKILL: return draw(IconType::SKILL, node.name);
    case IconStatus::BURST_SKILL: return draw(IconType::TANDEM, node.name);
    default: return draw(IconType::TREE, "");
    }
}

std::string EvolTreeAcquireWindow::Description(const EvolTreeNode& node) const
{
    const StockUnitInfo& unit = map->Unit();
    // A skill's text is used as it stands; the others have their minimum and maximum values filled
    // in.
    std::string text =
        node.iconStatus == IconStatus::SKILL ? node.descFormat : Format(node.descFormat, node.minValue, node.maxValue);
    text += "\n" + NeedLevel();
    if (info.needTechnic != 0) {
        text += fmt::format("\n{} 技量：{}", Tables().GetUnitListDataTable().At(unit.masterId).unit_name, unit.technic);
        text += NeedTechnic();
        // The remark on technic is left out once the node is acquired, though the requirement
        // itself stays listed.
        if (!node.isAcquire)
            text += info.isTechnic ? COMMENT_NEED_TECHNIC : COMMENT_NO_NEED_TECHNIC;
    }
    return Trimmed(text);
}

std::string EvolTreeAcquireWindow::NeedLevel() const
{
    // Zero means no condition and adds no line. A need of 50 that isn't met gives a line with 50
    // in red.
    return info.needLevel == 0 ? "" : "\n必要レベル：" + Coloured(info.needLevel, info.isLevel);
}

std::string EvolTreeAcquireWindow::NeedTechnic() const
{
    return info.needTechnic == 0 ? "" : "\n必要技量：" + Coloured(info.needTechnic, info.isTechnic) + "\n";
}

void EvolTreeAcquireWindow::DrawButtons(const EvolTreeNode& node)
{
    const bool isWithinReach = map->ShowsCurrentMap() && !node.isAcquire && node.isParentAcquire();
    const bool hasTechnicItem =
        Tables().GetUnitListDataTable().At(map->Unit().masterId).rarity != RarityParam::Rarity::N;
    buttonTechnicHelp->SetActive(!node.isAcquire && !info.isTechnic);
    buttonItem->Host().SetActive(!node.isAcquire && info.needTechnic > 0 && hasTechnicItem);
    // The item can be used only when technic is what is lacking: the level must be met and the
    // item held.
    buttonItem->SetInteractable(isWithinReach && info.hasItem && info.isLevel && !info.isTechnic);
    // For a single node, diamonds are offered only if it has no level or technic condition, so
    // that only its items can be missing.
    buttonDiamond->SetActive(isWithinReach && !info.isEnough() && info.needLevel < 1 && info.needTechnic < 1);
    labelAcquire->text = node.isAcquire ? "習得済み" : "習得";
    buttonAcquire->SetInteractable(isWithinReach && info.isEnough());
}

void EvolTreeAcquireWindow::DrawItems()
{
    const std::vector<EvolTreeItemInfo> costs = MergeItems(info.itemInfoArray);
    objItems->Host().SetActive(!costs.empty());
    // Also keeps the unsigned `size() - 1` below from wrapping round at zero.
    if (costs.empty())
        return;
    // Picks the height by rows of 4: 4 costs give index 0, 5 give 1 and 9 give 2. More rows than
    // there are heights use the last one, so `heights` must not be empty.
    objItems->At<LayoutItem>().height = heights.at(std::min((costs.size() - 1) / MAX_ELEMENT, heights.size() - 1));
    objItems->SetOffset({0, 0});
    // Copies are made only when there are too few and are kept for later; the loop below hides
    // those left over.
    while (items.size() < costs.size())
        items.push_back(&Copy(*baseItem, baseItem->Host().Parent()));
    for (size_t index = 0; index < items.size(); ++index) {
        items[index]->Host().SetActive(index < costs.size());
        if (index < costs.size())
            items[index]->UpdateItem(map->Hub(), costs[index]);
    }
}

void EvolTreeAcquireWindow::Present(const std::string& description)
{
    Show(anim);
    textDescription->text = description;
    textDescription->Host().SetActive(!description.empty());
    DrawItems();
    // An open window has now been redrawn and needs no second opening animation.
    if (std::exchange(isOpen, true))
        return;
    // Reopening during the closing animation must stop CoClose, whose last step would hide the
    // window again.
    motion.Stop();
    motion = Run(CoOpen());
}

Task EvolTreeAcquireWindow::CoOpen()
{
    // Held for as long as this task lives, so it is let go when the animation ends or the task is
    // stopped.
    const TouchHold hold;
    anim->Play("Window@Open");
    co_await Until([this] { return anim->IsEndAnim("Window@Open"); });
}

void EvolTreeAcquireWindow::Close(bool isNotSound)
{
    // A second call while the window is closing or shut does nothing, so neither sound nor
    // animation repeats.
    if (!std::exchange(isOpen, false))
        return;
    if (!isNotSound)
        PlaySound("WindowClose");
    motion.Stop();
    motion = Run(CoClose());
}

Task EvolTreeAcquireWindow::CoClose()
{
    anim->Play("Window@Close");
    co_await Until([this] { return anim->IsEndAnim("Window@Close"); });
    map->UpdateSwitch();
    Hide(anim);
}

// Unlike Close, it plays nothing and doesn't call the map's UpdateSwitch.
void EvolTreeAcquireWindow::Relese()
{
    isOpen = false;
    motion.Stop();
    Hide(anim);
}

void EvolTreeAcquireWindow::OnUpdate()
{
    if (isOpen && IsTappedBeside())
        OnDismiss();
}

void EvolTreeAcquireWindow::OnDismiss()
{
    // Ignored while the window is still opening or closing, and during the tutorial, where the
    // player can't dismiss it this way.
    if (!motion.IsRunning() && !Utils::IsTutorialEvolPart())
        Close(false);
}

// Whatever else is in front, as another window, keeps this one open behind it.
bool EvolTreeAcquireWindow::IsTappedBeside() const
{
    if (!Input::WentDown())
        return false;
    const std::vector<Object*> touched = ObjectsAt(Input::Position());
    const Object* tapped = touched.empty() ? nullptr : touched.front();
    // A tap that hits nothing counts as beside. Otherwise the front object must belong to the map
    // and not sit within a control, so that taps on buttons keep their own effect.
    return !tapped || (tapped->IsBelow(map->Host()) && !tapped->FindAbove<Control>());
}

void EvolTreeAcquireWindow::OnClickAcquire()
{
    // The button can still be touched during the closing animation, when `isOpen` is already
    // false.
    if (isOpen)
        map->OnAcquire(nodes, MainEvolTreeMap::WITH_ITEMS, true);
}

void EvolTreeAcquireWindow::OnClickDiamond()
{
    // Runs on the map and apart from `motion`, so stopping this window's animation doesn't end it.
    map->Run(map->CoOpenDiamondWindow(nodes, info));
}

void EvolTreeAcquireWindow::OnClickItem()
{
    // One node is enough here, as the item button is hidden for a selection.
    map->Run(map->CoUseItem(nodes.at(0), info));
}

void EvolTreeAcquireWindow::OnClickTechnicHelpButton()
{
    CommonDialog().Open({.titleText = "技量について",
        .messageText = "<size=26px>"
                       "ユニットの技量は同じユニットを\n入手することで上昇させることが可能です\nまた、一部のアイテムを"
                       "使用することで\n上昇させる事ができます</size>",
        .button1 = {true, SimpleStretchWindow::ButtonLabelId::CLOSE, SimpleStretchWindow::ButtonFrameId::BLUE_DECO},
        .dispBorder = true});
}

} // namespace game::EvolTree
