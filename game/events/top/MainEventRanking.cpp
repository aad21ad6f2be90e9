/*
 * Shows the ranking of a point or raid event one slice at a time. Scrolling past an edge, picking
 * a rank in the window and the button for the player's own rank all lead to EventRankingNet, which
 * fetches a slice and hands it to SetScrollNet. That replaces net, from which the rows draw, and
 * records the slice's top in view. Exit saves view in a cookie, and CoInit takes it up again when
 * the player comes back.
 */
#include "game/events/top/MainEventRanking.h"

#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/RaidMessages.h"
#include "game/net/messages/events/EventPointMessages.h"
#include "game/social/ranking/MainBattlePowerRankingNode.h"
#include "game/social/ranking/MainRankingWindow.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/page_inputs/UserProfileParam.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {
namespace {

using enum SplitLoadScrollBase::ScrollSetType;

// What myRank holds when the player is not in the ranking.
constexpr int NO_ENTRY = -1;
constexpr auto CAN_NOT_FIND_MESSAGE = "該当する順位のユーザが\n見つかりませんでした";

bool IsRaid()
{
    const auto& row = EventPage::CurrentEvent().eventListData;
    return row && row->event_type == EventDataType::RAID;
}

} // namespace

REGISTER(MainEventRanking)
REGISTER(MainEventRankingNode)

void MainEventRanking::Init(PageParam param)
{
    InitStaging();
    RaiseUpper();
    scrollRanking->onScrollLoad.Set([this](ScrollSetType type) { onLoadScroll(type); });
    windowRanking->onClickRankEvent.Set(
        [this](ScrollSetType type, int64_t place) { Run(EventRankingNet(type, place)); });
    Run(CoInit(std::move(param)));
}

Task MainEventRanking::CoInit(PageParam param)
{
    const bool cameBack = param->pageState == PageState::BACK_PAGE;
    net = {};
    view = cameBack ? Main::EditCookie<Cookie>() : Cookie();
    SetTargetNumInfo(); // the ranking may still be empty
    // Coming back loads the slice that was left, at its old scroll position; a fresh visit centres
    // its target instead.
    co_await EventRankingNet(cameBack ? LOAD : TARGET_CENTER, view.dispUserTop);
    // This has to follow the fetch, since on a fresh visit the choice depends on whether the
    // player has a rank.
    windowRanking->singlesRankButton->ChangeButtonFlag(cameBack ? view.winIndex : net.myRank == NO_ENTRY, false);
    BasePageStagind::Init(param);
}

void MainEventRanking::Exit(PageParam param)
{
    // The position is read and saved before the base class takes the page down.
    view.scrolllY = content->GetScrollPosition();
    view.winIndex = windowRanking->singlesRankButton->GetTrueNum();
    Main::SetCookie(view);
    LowerUpper();
    EventPage::Exit(std::move(param));
}

const char* MainEventRanking::GetConstPointTitle()
{
    return IsRaid() ? "レイドポイント" : "累計ポイント";
}

// Slices start at 1 and are numLoadBlock long. With blocks of 50, place 120 gives 120 - 119 % 50 =
// 101, and place 50 gives 1. Anything below 1 counts as the first slice.
int64_t MainEventRanking::TopOfSlice(int64_t place) const
{
    return place < 1 ? 1 : place - (place - 1) % scrollRanking->numLoadBlock;
}

// Target 0 asks for the slice around the player. It is passed on as it is, because TopOfSlice
// would turn it into 1, the head of the ranking. loadNet stays up during the fetch and comes down
// whether or not the phase allows the slice.
Task MainEventRanking::EventRankingNet(ScrollSetType typeSet, int64_t target)
{
    scrollRanking->loadNet = true;
    EventRankingNetParam slice = co_await CoFetch(target == 0 ? 0 : TopOfSlice(target));
    if (CheckPhase(slice.phase))
        SetScrollNet(std::move(slice), target, typeSet);
    scrollRanking->loadNet = false;
}

// Both kinds of event answer with the same param, so nothing after this needs to know which
// request was sent.
TaskOf<EventRankingNetParam> MainEventRanking::CoFetch(int64_t targetTop)
{
    if (IsRaid()) {
        SendRaidRanking request;
        request.raidEventId = CurrentEvent().Id;
        request.rankingTop = targetTop;
        co_return (co_await AskServer(request))->param;
    }
    SendEventPointRanking request;
    request.eventId = CurrentEvent().Id;
    request.rankTop = targetTop;
    co_return (co_await AskServer(request))->param;
}

void MainEventRanking::SetScrollNet(EventRankingNetParam slice, int64_t target, ScrollSetType typeSet)
{
    // Nothing at that place: net and view keep the old slice. After a scroll the list goes back to
    // the edge that the player had passed, the bottom when the next slice was wanted.
    if (slice.listRank.empty()) {
        content->SetItemCount(static_cast<int>(net.listRank.size()));
        Tell(CAN_NOT_FIND_MESSAGE);
        if (typeSet == TOP || typeSet == BOTTOM)
            scrollRanking->SetScrollPosition(typeSet == TOP ? BOTTOM : TOP);
        return;
    }
    net = std::move(slice);
    // For target 0 the place is the player's rank, or 1 without an entry. Rank 73 with blocks of
    // 50 makes the slice's top 51.
    const int64_t place = target != 0 ? target : std::max(net.myRank, 1);
    view.dispUserTop = TopOfSlice(place);
    content->SetItemCount(static_cast<int>(net.listRank.size()));
    scrollRanking->SetScrollPosition(typeSet, place, view.scrolllY);
    SetTargetNumInfo();
}

// Of a raid event the player's total is not known.
void MainEventRanking::SetTargetNumInfo()
{
    // Without an entry both kinds show 0pt; with one, a raid shows dashes and a point event the
    // total that its top page stored.
    const int64_t points = net.myRank == NO_ENTRY ? 0 : Share::Get().param.userInfo.eventTotalPoint;
    textTargetNumTitle->text = GetConstPointTitle();
    textTargetNum->text = IsRaid() && net.myRank != NO_ENTRY ? "---" : fmt::format("{}pt", points);
}

// The type names the edge at which the new slice is entered: TOP loads the slice after this one,
// BOTTOM the one before. With blocks of 50 and a top of 51 these start at 101 and 1. A slice
// shorter than a block is the last, so its own top is asked for again; before place 1 there is
// nothing to load.
void MainEventRanking::onLoadScroll(ScrollSetType type)
{
    const int64_t length = scrollRanking->numLoadBlock;
    if (type == TOP)
        Run(EventRankingNet(TOP, view.dispUserTop + (std::ssize(net.listRank) >= length ? length : 0)));
    else if (view.dispUserTop > 1)
        Run(EventRankingNet(BOTTOM, view.dispUserTop - length));
}

void MainEventRanking::onClickMyRanking()
{
    PlaySound("OK2");
    Run(EventRankingNet(TARGET_CENTER, 0));
}

void MainEventRanking::OnClickRankingWindow()
{
    // The window gets 0 for a player without a rank, not NO_ENTRY.
    windowRanking->Open(std::max(net.myRank, 0));
}

void MainEventRankingNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const auto* entry = ShowEntryOf(Page().net.listRank);
    if (!entry)
        return;
    // The list holds pointers and ShowEntryOf gives a pointer to one of them, hence the two steps.
    const EventRankingParam& param = **entry;
    line->UpdateNode({param, param.ranking == Page().net.myRank}, *Page().mainManager);
    textTargetValue->text = fmt::format("{}pt", param.targetValue);
    textValueName->text = MainEventRanking::GetConstPointTitle();
}

void MainEventRankingNode::onClickUserNode()
{
    const auto profile = std::make_shared<UserProfileParam>();
    // itemIndex counts within the loaded slice and is not the rank.
    profile->userId = Page().net.listRank.at(itemIndex)->userID;
    Page().Go(SubPage::UserProfile, FadeType::Page, profile);
}

} // namespace game
