// What the map does once the player has said yes. Nothing changes before the server's reply has come.
#include "game/growth/evoltree/MainEvolTreeMap.h"

#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "engine/ui/Group.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/core/utils/Tutorial.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/growth/evoltree/EvolTreeAcquireWindow.h"
#include "game/growth/evoltree/EvolTreeAllEffect.h"
#include "game/growth/evoltree/EvolTreeBonusWindows.h"
#include "game/growth/evoltree/EvolTreeUseTechnicItemWindow.h"
#include "game/growth/evoltree/MainEvolTree.h"
#include "game/help/HelpWindow.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/units/EvolTreeMessages.h"
#include "game/sound/SoundManager.h"
#include "game/spending/windows/UseDiamondWindow.h"
#include "game/tutorial/TutorialDummyServer.h"
#include "game/tutorial/TutorialSerif.h"
#include "game/ui/frame/UIFocus.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/Tell.h"

namespace game::EvolTree {

namespace {

using KindParam::Category;

constexpr float CAPTION_SECONDS = 0.8f;
constexpr int TUTORIAL_FIRST_ICON = 220, TUTORIAL_END = 230;

// Twelve flags, however many the server has sent.
void TakeState(EvolTreeInfo& tree, const Util::EvolTreeNetwork::Receive& recv)
{
    // A level outside the tree is pulled in: 6 with a maximum of 5 becomes 5. The reset comes
    // before the copy, so slots the reply doesn't cover keep the reset's value.
    tree.lv = std::clamp(recv.evoltreeLv, 1, tree.lvMax);
    tree.AcquireReset();
    std::copy_n(recv.acquires.begin(), std::min(recv.acquires.size(), tree.acquires.size()), tree.acquires.begin());
}

} // namespace

void MainEvolTreeMap::OnAcquire(Nodes nodes, int diamondCode, bool isSound)
{
    // A second yes during a running acquisition is dropped and starts no second payment. The
    // tutorial calls CoAcquire directly and so passes this by.
    if (isAcquireAnimation)
        return;
    if (isSound)
        PlaySound("OK2");
    Run(CoAcquire(std::move(nodes), diamondCode));
}

Task MainEvolTreeMap::CoOpenDiamondWindow(Nodes nodes, EvolTreeAcquireInfo info)
{
    const auto lacksItem = [](auto& cost) { return cost.category == Category::Item && !Utils::HasItem(cost); };
    // A missing cost of category Item stops here, as do level and technic; a missing one of
    // another category goes on to the price.
    if (!info.isLevel || !info.isTechnic || std::ranges::any_of(info.itemInfoArray, lacksItem)) {
        Tell("条件を満たしていないため習得できません"); // diamonds only stand in for materials
        co_return;
    }
    int price = 0;
    for (const EvolTreeItemInfo& cost : info.itemInfoArray)
        price += DiamondsFor(cost);
    Signal<bool> accepted;
    const auto window = co_await Hub().mainShare->CoCreate<UseDiamondWindow>();
    window->PresetEvoltreeAcquire(price, accepted);
    if (co_await accepted)
        OnAcquire(nodes, WITH_DIAMONDS, false);
}

// The request doesn't name the items: the server takes what is missing.
Task MainEvolTreeMap::CoUseItem(EvolTreeNode node, EvolTreeAcquireInfo info)
{
    Signal<bool> accepted;
    technicWindow->Open(Hub(), Unit(), info.needTechnic, accepted);
    if (co_await accepted)
        OnAcquire({node}, WITH_ITEMS, true);
}

// Pays first and changes the unit after: the reply settles the stock, then the flags are stored,
// the icons lit, the bonuses worked out and the gains told. A map that has become complete moves
// the tree on, unless it was the last.
Task MainEvolTreeMap::CoAcquire(Nodes nodes, int diamondCode)
{
    isAcquireAnimation = true;
    Show(touchBlock);
    acquireWindow->Close(true);
    // A copy, since the tree changes below while the old flags and level are still needed for the
    // request, the gains and the next level.
    const EvolTreeInfo before = Tree();
    EvolTreeInfo::Acquires acquires = before.acquires;
    for (const EvolTreeNode& node : nodes)
        acquires.at(node.index) = true;

    const bool isBulk = nodes.size() == iconArray.size();
    Receive recv = co_await CoPay(acquires, isBulk, diamondCode);
    if (!isBulk) { // only the reply to a whole map has to name the next one
        // Fills in what a reply to single icons needn't name: finishing map 3 this way gives level
        // 4 and no flags. It's used only if the map turns out complete.
        recv.evoltreeLv = before.lv + 1;
        recv.acquires.clear();
    }
    CheckUseItem(recv);
    Tree().acquires = acquires;
    co_await CoLightIcons(nodes);
    tree->SetUIParameter();
    UpdateIcon();
    co_await CoTellGains(nodes, before);
    if (IsComplete() && Tree().lv < Tree().lvMax)
        co_await CoAcquireAll(recv);
    // Cleared before the redraw, because UpdateSwitch stops halfway while it's set.
    isAcquireAnimation = false;
    SetMap(Tree().lv, false);
}

TaskOf<MainEvolTreeMap::Receive> MainEvolTreeMap::CoPay(EvolTreeInfo::Acquires acquires, bool isBulk, int diamondCode)
{
    using enum TutorialDummyServer::ID;
    if (Utils::IsTutorialEvolPart())
        co_return TutorialDummyServer::GetReceive<EvolTreeReply>(isBulk ? Evo_EvoltreeSetAll : Evo_EvoltreeSet)->info;
    const auto ask = [&](auto request) {
        request.unitId = Unit().masterId;
        request.diamondCode = diamondCode;
        return AskServer(request);
    };
    if (isBulk)
        co_return (co_await ask(SendEvolTreeSetAll()))->info;
    SendEvolTreeSet request;
    // The whole set goes out, old flags and new ones together; the bulk request is given no flags.
    request.acquires = acquires;
    co_return (co_await ask(request))->info;
}

void MainEvolTreeMap::CheckUseItem(const Receive& recv)
{
    for (const auto& [category, id, num] : recv.useItemInfoList) {
        // Counted in 64 bits and kept from going below zero: 3 held and 5 used leave 0.
        const int64_t left = std::max<int64_t>(int64_t{Utils::GetStockCount(category, id)} - num, 0);
        // Technic items raise the technic by one point apiece when the reply lists them as used.
        if (category == Category::Item && Tables().GetItemListDataTable().At(id).typeUse == ItemUseType::TECHNIC_RISE)
            Unit().technic += num;
        Utils::SetStockCount(category, id, left);
    }
    // Diamonds are set to the balances in the reply, not reduced by a price.
    if (const auto& diamonds = recv.useDiamondInfo; diamonds.isUseDiamond)
        Share::Get().param.userInfo.SetDiamonds(diamonds.currentPaidDiamond, diamonds.currentFreeDiamond);
}

void MainEvolTreeMap::OnSkip()
{
    isSkipped = !Utils::IsTutorialEvolPart();
}

Task MainEvolTreeMap::CoLightIcons(Nodes nodes)
{
    ShowNames(false);
    Hide(copyFirstIcon);
    PlaySound(SE_ACQUIRE);
    for (const EvolTreeNode& node : nodes)
        iconArray[node.index]->PlayAcquire();
    // Forgets a skip from an earlier animation, which would end this wait at once.
    isSkipped = false;
    co_await Until([this] {
        return isSkipped || std::ranges::none_of(iconArray, [](auto& icon) { return icon->IsAcquireAnimation(); });
    });
    if (isSkipped)
        Share::Get().soundMgr->Stop(SE_ACQUIRE);
    for (const auto& icon : iconArray)
        icon->SkipAcquire();
    ShowNames(true);
    // The block has to go before CoTellGains, whose window waits to be closed by the player.
    Hide(touchBlock);
}

Task MainEvolTreeMap::CoTellGains(Nodes nodes, EvolTreeInfo before)
{
    // A lone TREE node opens a map, so a line naming that map takes the place of the result
    // window.
    if (nodes.size() == 1 && nodes[0].iconStatus == IconStatus::TREE) {
        co_await Tell(MapTitle(EvolTreeAcquireInfo::CheckItem(nodes[0].id, Unit()).nextLevel) + " を開放しました");
        co_return;
    }
    Signal<> closed;
    resultWindow->Open(Unit(), before, closed);
    co_await closed;
}

Task MainEvolTreeMap::CoAcquireAll(Receive recv)
{
    using enum EvolTreeAllEffect::Phase;
    isSkipped = false;
    Show(touchBlock);
    Show(allEffect);
    // The icons are hidden while LevelUp swaps the map, between two phases of the effect. A skip
    // ends both waits at once and shows the caption for 0.8 seconds in place of the rest.
    co_await Until([this] { return isSkipped || allEffect->HasReached(BeforeIconChange); });
    ShowIcons(false);
    LevelUp(recv);
    co_await Until([this] { return isSkipped || allEffect->HasReached(AfterIconChange); });
    ShowIcons(true);
    if (isSkipped) {
        Hide(allEffect);
        Share::Get().soundMgr->Stop(EvolTreeAllEffect::SE_ALL_EFFECT);
        Show(newEvolTreeTextImage);
        co_await Seconds(CAPTION_SECONDS);
    } else {
        // A skip that comes this late changes nothing; the effect runs to its end.
        co_await Until([this] { return allEffect->HasReached(AnimEnd); });
    }
    Hide(allEffect);
    Hide(newEvolTreeTextImage);
    Hide(touchBlock);
}

void MainEvolTreeMap::LevelUp(const Receive& recv)
{
    // The new level must be stored first: SetMap draws from the tree, and the bonuses are worked
    // out from it.
    TakeState(Tree(), recv);
    tree->SetUIParameter();
    SetMap(Tree().lv, true);
}

void MainEvolTreeMap::ShowIcons(bool flag)
{
    number->Host().SetActive(flag);
    for (const auto& icon : iconArray) {
        icon->Host().SetActive(flag);
        icon->ChangeDrawLineFlag(flag);
    }
}

void MainEvolTreeMap::ShowNames(bool flag)
{
    for (const auto& icon : iconArray)
        icon->ChangeDrawIconNameFlag(flag);
}

Task MainEvolTreeMap::CoTutorial()
{
    using enum TutorialSerif::Part;
    const Ref<UIFocus> focus = Hub().tutorialFocus;
    co_await Hub().tutorialSerif->Say(EvolTree_2);
    co_await focus->AwaitTap("EvolTreeIcon");
    OnClickIcon(firstIcon->node.index);
    co_await focus->AwaitTap("EvolTreeAcquire");
    PlaySound("OK2");
    // Awaited here rather than started through OnAcquire, so that the step is sent only after the
    // icon is lit and the gains have been told.
    co_await CoAcquire({firstIcon->node}, WITH_ITEMS);
    co_await Api().CoSendTutorialID(TUTORIAL_FIRST_ICON, true);

    co_await Hub().tutorialSerif->Say(EvolTree_3);
    co_await focus->AwaitTap("EvolTreeBulk");
    // The wait begins before the window is moved and opened, and is awaited once it's there.
    // Afterwards the window goes back under the page's Upper.
    Signal<> tapped = focus->AwaitTap("EvolTreeAcquireAll");
    acquireWindow->Host().SetParent(focus->root);
    acquireWindow->Host().FindOrAdd<Group>().takesTouches = false; // the pointer's button lies under it
    OnClickBulkButton();
    co_await tapped;
    acquireWindow->Host().SetParent(&tree->Upper());
    acquireWindow->At<Group>().takesTouches = true;
    PlaySound("OK2");
    co_await CoAcquire(AllNodes(), WITH_ITEMS);

    co_await Hub().tutorialSerif->Say(EvolTree_4);
    Signal<bool> read;
    Hub().tutorialHelp->CatIdZeroOpen("エヴォルツリー", read);
    co_await read;
    co_await Hub().tutorialSerif->Say(EvolTree_5);
    co_await focus->AwaitTap("Mypage");
    PlaySound("OK2");
    co_await Api().CoSendTutorialID(TUTORIAL_END, true);
    Hub().main->SetPage(SubPage::MypageHome);
}

Task MainEvolTreeMap::CoOnDebugBulk()
{
    if (co_await CommonDialog().PresetOpenCancelOk(Common::COMMON_TITLE,
            "アイテムがある前提で\nエヴォルツリーを全て習得します\n失敗したら通信エラーが出て\nタイトルへ戻されます\n"
            "よろしいですか？")
        != ButtonResultID::BUTTON_2)
        co_return;
    if (Tree().lv == Tree().lvMax) {
        Tell("すでに最大レベルです");
        co_return;
    }
    // Counts by itself, one bulk request per map, the last included: from 3 with a maximum of 5 it
    // sends three. The unit's state follows every reply, but the drawing waits for the end.
    for (int level = Tree().lv; level <= Tree().lvMax; ++level) {
        const Receive recv = co_await CoPay({}, true, WITH_ITEMS);
        CheckUseItem(recv);
        TakeState(Tree(), recv);
    }
    tree->SetUIParameter();
    SetMap(Tree().lv, false);
}

} // namespace game::EvolTree
