/*
 * Shows a ranking one block of places at a time. The first load, the scroll handlers, the own-rank
 * button and the jump window choose a scroll type and a target, and BattlePowerRankingNet sends
 * them as a request. Its reply refills info and self, ShowPhase switches the parts of the page by
 * phase, and ShowBlock runs if that phase has a list. paramScroll holds the current view, which
 * Exit stacks in the cookie and CoLoad takes back.
 */
#include "game/social/ranking/MainBattlePowerRanking.h"

#include "engine/ui/Text.h"
#include "game/data/kinds/EventNet.h"
#include "game/model/BasePageParam.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/events/PowerRankingMessages.h"
#include "game/social/common/RecordList.h"
#include "game/social/common/UserLists.h"
#include "game/social/ranking/MainBattlePowerRankingNode.h"
#include "game/social/ranking/MainRankingWindow.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(MainBattlePowerRanking)

namespace {

constexpr auto CAN_NOT_FIND_MESSAGE = "該当する順位のユーザが\n見つかりませんでした";

using enum SplitLoadScrollBase::ScrollSetType;
using Phase = BattlePowerRankingNetParam::Phase;

// The first place that may not be asked for.
int64_t ScrollLimit(RankingType type)
{
    // Places 1 to 99,999 can be asked for in the running ranking, 1 to 99 in the other.
    return type == RankingType::NOW ? 100'000 : 100;
}

} // namespace

void MainBattlePowerRanking::OnCreate()
{
    windowRanking->onClickRankEvent.Add(
        [this](ScrollSetType typeSet, int64_t target) { Run(BattlePowerRankingNet(typeSet, target)); });
}

Task MainBattlePowerRanking::CoLoad(PageParam param)
{
    co_await PopUpPage::CoLoad(param);
    isBack = false;
    listRank.clear();
    list->Bind<MainBattlePowerRankingNode>(
        listRank,
        [this](MainBattlePowerRankingNode& node, const BattlePowerRankingParam& row) {
            node.UpdateNode(row, *mainManager);
        },
        [this](const BattlePowerRankingParam& row) { OpenProfile(*mainManager, row.userID, false); });

    std::vector<ScrollParam>& saved = Main::EditCookie<Cookie>().listHistory;
    // A saved view is popped as it is restored, so each one serves a single return. Its offset
    // stays in paramScroll until ShowBlock passes it on.
    if (param->pageState == PageState::BACK_PAGE && !saved.empty()) {
        paramScroll = saved.back();
        saved.pop_back();
        co_await BattlePowerRankingNet(LOAD, paramScroll.dispUserTop, true);
    } else {
        // Without this page in the history there is no way back to the stacked views, so they are
        // dropped.
        if (std::ranges::count(mainManager->main->GetHistory(), SubPage::BattlePowerRanking) == 0)
            saved.clear();
        paramScroll = {param->Or<BattlePowerRankingPageParam>().typeRanking};
        co_await BattlePowerRankingNet(paramScroll.type == RankingType::OLD ? TOP : TARGET_CENTER, 0, true);
        // self is read after the await because the reply fills it.
        paramScroll.winIndex = self.ranking == -1 ? 1 : 0;
    }
    windowRanking->singlesRankButton->ChangeButtonFlag(paramScroll.winIndex, false);
}

void MainBattlePowerRanking::Exit(PageParam param)
{
    // Going back leaves nothing to return to, so the view is stacked on the other ways out only.
    if (!isBack) {
        paramScroll.scrolllY = list->GetScrollPosition();
        paramScroll.winIndex = windowRanking->singlesRankButton->GetTrueNum();
        Main::EditCookie<Cookie>().listHistory.push_back(paramScroll);
    }
    PopUpPage::Exit(std::move(param));
}

Task MainBattlePowerRanking::BattlePowerRankingNet(ScrollSetType typeSet, int64_t target, bool init)
{
    if (target >= ScrollLimit(paramScroll.type) && !init)
        co_return;
    SendTotalPowerRanking request;
    // The first request can name just the type of ranking. Later ones name the openId from its
    // reply, so info must be filled before any request without init.
    request.typeSend = init ? SendTotalPowerRanking::SendType::WEEK : SendTotalPowerRanking::SendType::ID;
    request.numSendType = init ? static_cast<int>(paramScroll.type) : info.openId;
    request.rankTop = target != 0 ? BlockOf(target) : 0;
    request.getNum = blocks->numLoadBlock;

    blocks->loadNet = true;
    const auto reply = co_await AskServer(request);
    blocks->loadNet = false;
    info = reply->param.info;
    self = reply->param.self;
    if (ShowPhase())
        ShowBlock(reply->param.listRank, typeSet, target);
}

int64_t MainBattlePowerRanking::BlockOf(int64_t ranking) const
{
    // Places start at 1, hence the shift: with blocks of 10, place 25 gives 25 - 24 % 10 = 21, and
    // place 20 gives 11.
    return ranking - (ranking - 1) % blocks->numLoadBlock;
}

bool MainBattlePowerRanking::ShowPhase()
{
    const bool isPrivate = info.phase == Phase::PRIVATE;
    const bool hasList = info.phase == Phase::IN_HOLDING || info.phase == Phase::END_AGGREGATE;
    ShowTitle(isPrivate ? "" : "総合戦闘力ランキング");
    textPeriod->text = isPrivate ? "" : PeriodText(info);
    SetActive(objConfirmable, hasList);
    SetActive(objInAggregate, info.phase == Phase::IN_AGGREGATE);
    SetActive(objRewardButton, hasList && paramScroll.type == RankingType::NOW);
    SetActive(objSearchButton, hasList && paramScroll.type == RankingType::NOW);
    // Run does not wait for the task, so this still returns false and no block is shown.
    if (isPrivate)
        Run(CoLeaveForHome());
    return hasList;
}

void MainBattlePowerRanking::ShowBlock(
    const SharedList<BattlePowerRankingParam>& block, ScrollSetType typeSet, int64_t target)
{
    nodeSelf->UpdateNode(self, *mainManager);
    // Target 0 accepts any block with rows, while an empty block fails for every target. On
    // failure listRank and dispUserTop keep the old block, and after a TOP or BOTTOM load the
    // scroll is set to the opposite end.
    if (std::ranges::none_of(block, [target](const auto& row) { return target == 0 || row->ranking == target; })) {
        Tell(CAN_NOT_FIND_MESSAGE);
        list->Refresh();
        if (typeSet == TOP || typeSet == BOTTOM)
            blocks->SetScrollPosition(typeSet == TOP ? BOTTOM : TOP);
        return;
    }

    listRank.clear();
    for (const auto& row : block)
        listRank.push_back(*row);
    const int64_t place = target != 0 ? target : self.ranking;
    paramScroll.dispUserTop = BlockOf(place);
    list->Refresh();
    blocks->SetScrollPosition(typeSet, place, paramScroll.scrolllY);
}

Task MainBattlePowerRanking::CoLeaveForHome()
{
    co_await Tell("ランキングの更新中です");
    // ShowPhase can get here while the page is still being loaded, so the change of page waits
    // until the movement is over.
    co_await While([this] { return mainManager->main->IsMoving(); });
    mainManager->main->SetPage(SubPage::MypageHome, {}, FadeType::Page);
}

void MainBattlePowerRanking::onLoadScroll(ScrollSetType typeSet)
{
    // TOP asks for the following block and BOTTOM for the one before: from 21 with blocks of 10,
    // that is 31 or 11. A block that is not full is the last, so TOP asks for it again, and
    // nothing comes before place 1.
    const int64_t top = paramScroll.dispUserTop, size = blocks->numLoadBlock;
    if (typeSet == TOP)
        Run(BattlePowerRankingNet(TOP, std::ssize(listRank) >= size ? top + size : top));
    else if (top >= 2)
        Run(BattlePowerRankingNet(BOTTOM, top - size));
}

void MainBattlePowerRanking::onClickMyRanking()
{
    PlaySound("OK2");
    Run(BattlePowerRankingNet(TARGET_CENTER, 0));
}

void MainBattlePowerRanking::OnClickRankingWindow()
{
    windowRanking->Open(self.ranking);
}

void MainBattlePowerRanking::OnClickRewardButton()
{
    PlaySound("OK2");
    mainManager->main->SetPage(SubPage::BattlePowerRankingReward, {}, FadeType::Page);
}

void MainBattlePowerRanking::OnClickBack()
{
    // Must be set before the base class call, as Exit reads it to decide whether to stack the
    // view.
    isBack = true;
    PopUpPage::OnClickBack();
}

} // namespace game
