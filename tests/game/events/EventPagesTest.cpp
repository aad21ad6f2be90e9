/*
 * Tests the event, raid, box and expedition pages against a server running in the test. A test
 * usually sets the player's state on the server, opens a page, and then answers its windows by
 * their visible words. Results are compared on both sides, since the client's model and the
 * server's player each keep their own counts of AP and items. Two clocks matter as well: the
 * server's is advanced, while the phone's is pinned separately, so a test can let them agree or
 * drift apart.
 */
#include "engine/device/CrashReports.h"
#include "engine/device/Notifications.h"
#include "engine/input/Input.h"
#include "engine/ui/Image.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/core/utils/LocalNotifications.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/EventRewardData.h"
#include "game/data/records/events/PointEventData.h"
#include "game/data/records/events/RaidData.h"
#include "game/events/box/MainEventGacha.h"
#include "game/events/expedition/MainExpeditionDetailWindow.h"
#include "game/events/expedition/MainExpeditionMap.h"
#include "game/events/raid/MainRaidList.h"
#include "game/events/top/MainEventRanking.h"
#include "game/events/top/MainEventReward.h"
#include "game/net/messages/coop/RaidBattleMessages.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/TouchBlock.h"
#include "server/base/Days.h"
#include "server/rules/Call.h"
#include "server/rules/Raids.h"
#include "tests/support/MainScene.h"
#include "tests/support/QuestRoad.h"
#include "tests/support/Reaping.h"
#include "tests/support/Shot.h"

#include <gmock/gmock.h>

namespace game {
namespace {

using enum SubPage;
using server::List;
using server::Player;
using testing::FieldsAre;

// The last two are item ids. The 102 in the box answers further down is a lineup id and has
// nothing to do with PERMIT.
constexpr int STAR_GATHERING = 1, CLOUD_EATER = 2, STAR_SHARD = 211, PERMIT = 102;

class EventPages : public GrownPlayer {
protected:
    // Replaces the player's whole record of the event, so a second call without points sets them
    // back to 0. The event id has to be stored before the page opens, because the page takes its
    // event from there.
    void OpenEvent(int eventId, SubPage page, int points = 0)
    {
        server.EditPlayer(
            [=](Player& player) { player.ventures.events[eventId] = {.hasVisited = true, .points = points}; });
        MainEvent::Store(eventId);
        Open(page);
    }

    // Measures from the end of event 1 in the server's own table. Another event is over afterwards
    // only if its end also lies before the new time.
    void EndEvents(int64_t secondsAgo)
    {
        int64_t end = 0;
        server.Act([&](server::Call& call) { end = call.tables.At(server::Master::Events, 1).Long("end_time"); });
        const int64_t wait = end - server.Now() + secondsAgo;
        server.AdvanceClock(wait);
        LogIn();
    }

    void Await(std::string_view words)
    {
        StepUntil([&] { return Sees(words); }, 10);
        Settle();
    }

    // Waits for the window's words before it taps, so that a button of the same name in an earlier
    // window isn't hit.
    void Answer(std::string_view words, std::string_view button = "OK")
    {
        Await(words);
        TapText(button);
    }

    void AwaitPage(SubPage page)
    {
        StepUntil([&] { return Pages().GetCurrentPageId() == page; }, 10);
        Settle();
    }

    // On the last page before the battle.
    void ChooseARaid()
    {
        // Each tap needs the page that the one before it leads to, hence the waiting in between.
        // Afterwards RaidConfirmCookie holds the chosen raid.
        OpenEvent(CLOUD_EATER, RaidList);
        TapText("Normal");
        AwaitPage(SupportSummonSelect);
        BorrowAnySummon(*this);
        AwaitPage(RaidConfirm);
    }

    // From the raid's fight.
    void Report(int64_t raidId)
    {
        // Sends the message directly, so no fight has to be played for the server to hear of one.
        SendRaidBattleUpdate report;
        report.raidBossUniqueId = raidId;
        Ask(report);
    }

    // Replaces everything the server knows of the player's expeditions. Call it before
    // ExpeditionHome opens, and give the end in the server's time.
    void SetExpeditions(server::Expeditions expeditions)
    {
        server.EditPlayer([&](Player& player) { player.ventures.expeditions = expeditions; });
    }
};

TEST_F(EventPages, WhileTheRankingIsCountedTheTopOffersOnlyTheEpilogue)
{
    server.Fail({.path = "/event_point/top", .body = List(1, 7, 10'000, false)});
    OpenEvent(STAR_GATHERING, EventHome);
    EXPECT_TRUE(Sees("集計中") && Sees("エピローグ") && Sees("COMPLETE!"));
    EXPECT_FALSE(Sees("イベントクエスト"));
    // The button can still be tapped, but must lead nowhere while the count runs.
    Tap(Page().At("ButtonRanking"));
    Settle();
    EXPECT_EQ(Pages().GetCurrentPageId(), EventHome);
}

TEST_F(EventPages, TheBackKeyLeavesAPointEventThoughItHasNoBackButton)
{
    OpenEvent(STAR_GATHERING, EventHome);
    EXPECT_FALSE(Page().At("Back").IsShown());
    Input::PressKey(Key::Back);
    EXPECT_TRUE(StepUntil([&] { return Pages().GetCurrentPageId() != EventHome; }));
}

TEST_F(EventPages, AnEventWithoutACurrencyDoesntShowThatOfAnother)
{
    const auto isShown = [this] {
        return std::pair(Sees("巨獣の抜け毛"), Page().At<Image>("RaidUI/Currency/ImageCurrency").sprite != nullptr);
    };
    OpenEvent(CLOUD_EATER, EventHome);
    EXPECT_EQ(isShown(), std::pair(true, true));
    SetTable(&RaidMapData::event_id, {});
    // The page has to be left and opened again to be filled from the emptied table. Both the name
    // and the picture must then be gone, not left over from the first visit.
    Open(firstPage);
    Open(EventHome);
    EXPECT_EQ(isShown(), std::pair(false, false));
}

TEST_F(EventPages, AStepShowsAsManyRewardsAsTheTableHasSlotsFor)
{
    EventRewardData rewards;
    EventRewardData::Param step{.event_id = STAR_GATHERING, .need_val = 100};
    // The amount equals the slot's number, so the text of a reward tells which slot it came from.
    // The first, one in the middle and the last are looked for.
    for (int slot = 1; slot <= 10; ++slot)
        step.listReward.push_back({KindParam::Category::Gold, 0, slot});
    rewards.dicEventReward.Add(1, std::move(step));
    MasterDictionary<EventRewardType, EventRewardData> table;
    table.Add(EventRewardType::ACHIVEMENT_POINT, std::move(rewards));
    Tables().Store(std::move(table));
    OpenEvent(STAR_GATHERING, EventReward);
    Shot("rewards");
    for (const char* words : {"ゴールド×1", "ゴールド×4", "ゴールド×10"})
        EXPECT_TRUE(Sees(words)) << words;
}

TEST_F(EventPages, AStepThatIsJustReachedCountsAsReached)
{
    OpenEvent(STAR_GATHERING, EventHome, 200);
    // The next step lies at 500 points, so 300 of the 500 are missing at 200.
    EXPECT_TRUE(Sees("あと\n300pt"));
    const auto steps = MainEventReward::StepsOf(STAR_GATHERING, EventRewardType::ACHIVEMENT_POINT, 200);
    EXPECT_EQ(steps.front().title, "累計ポイント　500pt");
    // Steps still to be reached come first and reached ones last. The step at 200 is marked as
    // reached with exactly 200 points, so the comparison must include equality.
    EXPECT_THAT(steps.back(), FieldsAre("累計ポイント　200pt", testing::SizeIs(1), true));
    EXPECT_EQ(MainEventReward::StepsOf(CLOUD_EATER, EventRewardType::ACHIVEMENT_TOTAL_DEFEAT, 0).at(0).title,
        "雲喰いの巨獣累計討伐数　1体");
}

TEST_F(EventPages, TheRankingIsPulledInSliceBySlice)
{
    OpenEvent(STAR_GATHERING, EventRanking);
    auto& page = Page<MainEventRanking>();
    const auto firstPlace = [&] { return page.net.listRank.at(0)->ranking; };
    // A player without points has no rank, which is told by -1.
    EXPECT_EQ(page.net.myRank, -1);
    Drag(page.At("List"), {0, -200});
    Settle();
    EXPECT_EQ(server.Requests("/ranking").size(), 1u) << "nothing lies before the first slice";

    // The list must stand at its bottom before the drag can ask for more. A slice has 20 places,
    // so the next one starts at place 21.
    page.At<SplitLoadScrollBase>("ScrollRanking").SetScrollPosition(MainEventRanking::ScrollSetType::BOTTOM);
    Drag(page.At("List"), {0, 200});
    StepUntil([&] { return firstPlace() == 21; }, 10);
    Settle();

    TapText("順位検索");
    Answer("あなたの順位", "5000位");
    Answer("見つかりませんでした");
    // A search without a result must leave the slice that was on show.
    EXPECT_EQ(firstPlace(), 21);

    // Going away and back must bring up the slice from place 21 again, not the first one.
    Open(BLANK_PAGE);
    Pages().SetPageBefore();
    AwaitPage(EventRanking);
    EXPECT_EQ(Page<MainEventRanking>().net.listRank.at(0)->ranking, 21);
}

TEST_F(EventPages, ARankingWithoutEntriesStillTellsThePlayersOwnPoints)
{
    // Opens the other event's ranking first, with 0 points, so that anything left over from it
    // would show in place of the 700.
    OpenEvent(CLOUD_EATER, EventRanking);
    OpenEvent(STAR_GATHERING, EventHome, 700);
    server.Fail({.path = "/event_point/ranking", .body = List(0, -1, List())});
    TapText("ランキング");
    Answer("見つかりませんでした");
    EXPECT_TRUE(Sees("累計ポイント") && Sees("700pt")) << TextsOnShow();
}

TEST_F(EventPages, ARaidEventHasARankingAndThreeListsOfRewardsOfItsOwn)
{
    OpenEvent(CLOUD_EATER, EventRanking, 500);
    Shot("raid-ranking");
    EXPECT_EQ(server.Requests("/raid/ranking").size(), 1u);
    const EventRankingNetParam& slice = Page<MainEventRanking>().net;
    // Turns the rank into an index within its slice of 20. Rank 27, for instance, gives 26 % 20 =
    // 6, the seventh entry of the slice that starts at 21.
    EXPECT_EQ(slice.listRank.at((slice.myRank - 1) % 20)->targetValue, 500);
    EXPECT_TRUE(Sees("レイドポイント"));

    Open(EventReward);
    Shot("raid-rewards");
    EXPECT_TRUE(Sees("雲喰いの巨獣累計討伐数　1体"));
    // The last tab has no rewards for this event and must say so instead of staying blank.
    for (const auto& [tab, step] :
        {std::pair("ランキング報酬", "2位　〜　10位"), {"自発報酬", "いま、この報酬はないみたい"}}) {
        TapText(tab);
        Settle();
        Shot("raid-rewards");
        EXPECT_TRUE(Sees(step)) << tab;
    }
}

TEST_F(EventPages, ADrawAfterTheEventsEndCostsNothingAndLeadsHome)
{
    // The page is opened while the event still runs, so its draw button is there to be tapped
    // after the end.
    OpenEvent(STAR_GATHERING, EventGacha);
    EndEvents(server::Day);
    TapNamed("Once");
    Answer("イベントは終了しています");
    AwaitPage(MypageHome);
    EXPECT_EQ(Utils::GetItemNum(STAR_SHARD), 99);
    EXPECT_EQ(server.GetPlayer().items[STAR_SHARD], 99);
}

TEST_F(EventPages, TooFewShardsNeverReachTheServerAndAFullBoxIsNotReset)
{
    // Lowers the client's count alone. The server would still have enough shards, so the empty
    // list of requests shows that the client itself stopped the draw.
    Model().SetStockItem(STAR_SHARD, 5);
    OpenEvent(STAR_GATHERING, EventGacha);
    TapNamed("Once");
    Answer("星のかけらが不足しています");
    EXPECT_TRUE(server.Requests("/boxExecute").empty());

    // Goes past the page straight to the server, which has to refuse because nothing has been
    // drawn from the box yet.
    SendEventPointBoxReset reset;
    reset.eventId = STAR_GATHERING;
    EXPECT_EQ(Ask(reset)->response, ReceiveEventPointBoxReset::Response::FAILED);
}

TEST_F(EventPages, ADrawIsTakenOutOfTheBoxAlsoWhenADataUpdateHasReplacedItsTables)
{
    OpenEvent(STAR_GATHERING, EventGacha);
    const auto& lineup = Tables().GetPointGachaLineupDataTable();
    // Stores the same rows anew, which gives them other addresses. A box keeps pointers to rows,
    // so a draw has to find its prize by id and not by comparing pointers.
    SetTable(&PointGachaLineupData::id, {lineup.begin(), lineup.end()});
    // A reference, so the total read after the draw is the changed one.
    const PrizeBox& box = Page<MainEventGacha>().box;
    const int before = box.TotalStock();
    TapNamed("Once");
    StepUntil([&] { return !box.listGetNode.empty(); });
    EXPECT_EQ(box.TotalStock(), before - 1);
}

TEST_F(EventPages, APrizeThatTheTablesLackIsLeftOutOfTheBoxAndOfADraw)
{
    // Of the 3 and 2 prizes only the 2 of lineup 102 have a record, so the box shows 2 of 2 and
    // not 5. The draw then names 777 and 102, and just one prize is taken off.
    server.Fail({.path = "/boxList", .body = List(0, List(1, false), List(List(777, 3), List(102, 2)))});
    server.Fail({.path = "/boxExecute", .body = List(0, 0, false, List(List(777), List(102)))});
    OpenEvent(STAR_GATHERING, EventGacha);
    EXPECT_TRUE(Sees("残り 2/2"));
    TapNamed("Once");
    TapText("BOXへ戻る");
    Settle();
    EXPECT_TRUE(Sees("残り 1/2"));
}

TEST_F(EventPages, TheBoxesRevealComesFromItsBundleAndCanBeMissing)
{
    const auto reveal = [] { return Page().Host().FindBelow("event_ef_effect_gacha(Clone)", Hidden::Skipped); };
    const std::string file = "/ab/v1/Android/effect/gacha/prefab.bundle";
    OpenEvent(STAR_GATHERING, EventGacha);
    // The fault must last, or another attempt at loading would succeed. The draw still has to
    // reach its result, only without the effect.
    server.Fail({.path = file, .times = server::Fault::Always, .status = 404});
    TapNamed("Once");
    StepUntil([this] { return Sees("BOXへ戻る"); });
    EXPECT_FALSE(reveal());
    server.Recover();

    TapText("BOXへ戻る");
    TapNamed("Once");
    // With the server recovered, the next draw has to load the bundle after all, so the earlier
    // failure must not be remembered. Skipping then removes the effect.
    StepUntil([&] { return reveal() != nullptr; });
    StepSeconds(1);
    Shot("reveal");
    TapText("スキップ");
    StepUntil([this] { return Sees("BOXへ戻る"); });
    EXPECT_FALSE(reveal());
}

TEST_F(EventPages, TheDrawButtonsOfferWhatPointsAndBoxAllow)
{
    // The points pay for points / price draws, and the box caps that number. 25 points at 10 pay
    // for 2, too few for the button of ten, which falls back to 1. 250 points pay for 25, so the
    // ten stays. 5000 points would pay for 500, but 7 are left. With 5 points both buttons still
    // offer 1.
    const struct {
        int points, price, left, low, multi;
    } cases[] = {
        {25, 10, 40, 1, 2}, {250, 10, 40, 10, 25}, {5000, 10, 7, 1, 7}, {5, 10, 40, 1, 1}, {0, 0, 40, 10, 100}};
    for (const auto& [points, price, left, low, multi] : cases) {
        const PrizeBox box{{{&Tables().GetPointGachaLineupDataTable().At(107), left}}};
        EXPECT_THAT(box.CountsFor(points, price), FieldsAre(low, multi)) << points;
    }
}

TEST_F(EventPages, ARaidThatEndsBeforeTheStartCostsNothing)
{
    ChooseARaid();
    const int64_t first = Main::EditCookie<RaidConfirmCookie>().param.uniqueId;
    const int ap = server.GetPlayer().ap;
    // An hour is enough for the chosen raid to end while its confirm page stays open.
    server.AdvanceClock(server::Hour);
    TapNamed("BattleButton");
    Answer("該当のバトルは終了しました");
    AwaitPage(RaidList);
    // The hour on the server's clock may raise the AP, so more than before is accepted but not
    // less.
    EXPECT_GE(server.GetPlayer().ap, ap);
    EXPECT_NE(Page<MainRaidList>().listNode.at(0).uniqueId, first);
}

TEST_F(EventPages, AShortageOfApIsToldAlsoOnAPhoneWhoseClockRunsAhead)
{
    ChooseARaid();
    server.EditPlayer([](Player& player) { player.ap = 0; });
    // The server has 0 AP left, and a phone that believes it is an hour later must not hide that.
    // The shortage is told at the start of the battle and again when a raid is picked from the
    // list.
    Clock::PinUnixTime(server.Now() + server::Hour);
    TapNamed("BattleButton");
    Answer("APが不足しています");
    OpenEvent(CLOUD_EATER, RaidList);
    TapText("Normal");
    Answer("APが不足しています");
}

TEST_F(EventPages, ARaidIsPaidForOnceItsFightHasBegun)
{
    ChooseARaid();
    // A copy, so the raid's id and price stay at hand whatever becomes of the cookie.
    const RaidListing boss = Main::EditCookie<RaidConfirmCookie>().param;
    const int before = Model().userInfo.ap;
    TapNamed("BattleButton");
    // The client takes the AP off at the start, but the server does so only with the first report.
    // A restart before that report therefore brings the full amount back.
    StepUntil([&] { return Model().userInfo.ap == before - boss.useAp; });
    Restart();
    EXPECT_EQ(Model().userInfo.ap, before) << "the battle was never stored, and is lost";

    // The first round charges the AP on the server. The second expects the same number, so a
    // repeated report must not charge again.
    for (int reports = 0; reports < 2; ++reports) {
        Report(boss.uniqueId);
        EXPECT_EQ(server.GetPlayer().ap, before - boss.useAp);
    }
}

// The others beat only the golden one by themselves.
TEST_F(EventPages, ABossThatOthersFinishPaysOnceFromTheList)
{
    // Plants a copy of a listed raid under an id of its own, with the boss that the others can
    // beat. It must be there before the list opens, where it appears at index 4.
    server.Act([](server::Call& call) {
        server::Raid golden = *server::Raids::Listed(call, 1);
        golden.id = 1;
        golden.bossId = 5;
        call.commons.Edit<server::Raids>().byId[golden.id] = golden;
    });
    OpenEvent(CLOUD_EATER, RaidList);
    SendRaidBattleStart start;
    start.raidBossUniqueId = Page<MainRaidList>().listNode.at(4).uniqueId;
    start.partyNo = 1;
    // Starting and reporting once makes the player a participant, without a fight being played.
    ASSERT_EQ(Ask(start)->serverResult, EventNet::RaidState::SUCCESS);
    Report(start.raidBossUniqueId);
    // Gives the others the time to finish the boss. The refreshed list then shows it with 0 HP,
    // ready to be collected.
    server.AdvanceClock(55 * server::Minute);
    TapText("更新");
    StepUntil([&] { return Page<MainRaidList>().listNode.at(4).bossHp == 0; }, 10);
    Drag(Page().At("List"), {0, 400});
    Settle();
    TapText("受け取り可能");
    TapThroughResult(*this);
    TapNamed("ObjOK");
    AwaitPage(RaidList);
    // A copy, to be compared after the result has been asked for once more. The second request
    // must add nothing.
    const auto items = server.GetPlayer().items;
    EXPECT_GT(items.at(221), 99);
    EXPECT_EQ(Utils::GetItemNum(221), items.at(221));

    SendRaidBattleResult again;
    again.raidBossUniqueId = start.raidBossUniqueId;
    Ask(again);
    EXPECT_EQ(server.GetPlayer().items, items);
}

TEST_F(EventPages, APermitIsSpentAndWithoutOneTheStartIsRefused)
{
    SetExpeditions({.rates = {{5, 100}}});
    server.EditPlayer([](Player& player) { player.items[PERMIT] = 0; });
    Open(ExpeditionHome);
    // Goes as far as agreeing to spend the permit. What comes next depends on the server's count,
    // so the caller checks it: a refusal with 0 permits, a departure with 1.
    const auto sail = [&] {
        TapText("祈りの塔");
        Answer("見つかるもの", "探索に出発");
        Answer("この探索先は特務探査証が必要です");
    };
    sail();
    Answer("出発できませんでした");

    server.EditPlayer([](Player& player) { player.items[PERMIT] = 1; });
    sail();
    Await("8時間後に");
    EXPECT_EQ(Utils::GetItemNum(PERMIT), 0);
}

TEST_F(EventPages, FinishingEarlyCancelsTheReminder)
{
    // Has to be on before the departure, since that is when the reminder is planned.
    Share::Get().save.config.isExpeditionEnd = true;
    const auto& planned = Service<Notifications>().scheduled;
    Open(ExpeditionHome);
    TapText("羊の丘");
    Answer("見つかるもの", "探索に出発");
    Answer("出発しました");
    AwaitPage(MypageHome);
    // Counted after the departure, so it includes the reminder. Exactly one notification may go;
    // others that are planned must stay.
    const size_t withReminder = planned.size();
    const int diamonds = Model().userInfo.freeDiamond;
    Open(ExpeditionHome);
    Answer("探索中", "今すぐ完了");
    Answer("今すぐ完了しますか", "完了する");
    TapThroughResult(*this);
    EXPECT_EQ(planned.size(), withReminder - 1);
    EXPECT_EQ(Model().userInfo.freeDiamond, diamonds - 10);
}

TEST_F(EventPages, CallingOffAfterMidnightIsConfirmedAndCancelsTheReminderToo)
{
    SetExpeditions({.place = 1, .end = server.Now() + 600});
    Share::Get().save.config.isExpeditionEnd = true;
    // The expedition was put on the server without a departure, so its reminder has to be planned
    // by hand, for the same 600 seconds.
    Utils::NotificationExpedition(600);
    const auto& planned = Service<Notifications>().scheduled;
    const size_t withReminder = planned.size();
    Open(ExpeditionHome);
    // The day changes while the page is open. The stop must still be carried out and confirmed
    // before the change of date is told.
    server.StartNewDay();
    Answer("探索中", "中止する");
    Answer("探索を中止しますか");
    Answer("探索を中止しました");
    Await("日付が変わりました");
    EXPECT_EQ(planned.size(), withReminder - 1);
}

TEST_F(EventPages, TheShipsReturnTakesOverFromAnOpenQuestion)
{
    SetExpeditions({.place = 1, .end = server.Now() + 600});
    Open(ExpeditionHome);
    Answer("探索中", "中止する");
    Await("探索を中止しますか");
    // Both clocks move to the ship's return while the question is still open. The result must
    // replace that question, or it would offer to stop a finished trip.
    server.AdvanceClock(600);
    Clock::PinUnixTime(server.Now());
    TapThroughResult(*this);
    EXPECT_FALSE(Sees("探索を中止しますか"));
    EXPECT_EQ(server.GetPlayer().ventures.expeditions.rates[1], 25);
}

TEST_F(EventPages, AShipThatReturnsWhileThePlayerLeavesKeepsItsCargoForTheNextVisit)
{
    SetExpeditions({.place = 1, .end = server.Now() + 600});
    Open(ExpeditionHome);
    Await("探索中");
    Input::PressKey(Key::Back);
    // The return has to fall into the change of pages, so the clocks move only once that is under
    // way.
    StepUntil([] { return Pages().IsMoving(); });
    server.AdvanceClock(600);
    Clock::PinUnixTime(server.Now());
    AwaitPage(MypageHome);
    EXPECT_TRUE(server.Requests("/explore/result").empty()) << "nobody would be there to take it";
    Open(ExpeditionHome);
    TapThroughResult(*this);
}

TEST_F(EventPages, AStopThatIsRefusedSaysSoAndLetsTheExpeditionGoOn)
{
    SetExpeditions({.place = 1, .end = server.Now() + 600});
    Open(ExpeditionHome);
    // The refused stop must leave the expedition as it was, which shows in that the same two
    // windows can be opened again.
    server.Fail({.path = "/explore/cancel", .body = List(false)});
    Answer("探索中", "中止する");
    Answer("探索を中止しますか");
    Answer("探索を中止できませんでした");
    Answer("探索中", "中止する");
    Await("探索を中止しますか");
}

TEST_F(EventPages, ADeviceClockThatIsAheadIsAskedTwiceAndThenTold)
{
    SetExpeditions({.place = 1, .end = server.Now() + 600});
    // By the phone the ship returned ten seconds ago, by the server it has 600 seconds to go. The
    // list is asked for once more in case the answer was merely early, and then the clock is
    // blamed.
    Clock::PinUnixTime(server.Now() + 610);
    Open(ExpeditionHome);
    EXPECT_EQ(server.Requests("/explore/list").size(), 2u);
    Answer("端末の時刻設定");
    AwaitPage(MypageHome);
}

TEST_F(BareGame, WithoutItsTableTheExpeditionMapIsEmpty)
{
    auto& map = Spawn("Prefab/Page/ExpeditionHome").At<MainExpeditionMap>("ExpeditionMap");
    // The expedition has no row to go with it here. Init must get by without one and leave a
    // single crash report.
    map.Init({std::make_shared<ReceiveExploreList::ExploreListParam>()}, {});
    EXPECT_EQ(map.Find(1), nullptr);
    EXPECT_EQ(Service<CrashReports>().reports.size(), 1u);
}

TEST(Expeditions, TheRemainingTimeShowsItsTwoLargestUnits)
{
    // 3630 seconds are 1 hour, 0 minutes and 30 seconds: the empty minutes are dropped and the
    // seconds are not moved up in their place. A negative time counts as 0 seconds.
    const std::pair<int, const char*> cases[] = {
        {3630, "1時間"}, {3900, "1時間5分"}, {3545, "59分5秒"}, {42, "42秒"}, {-1, "0秒"}};
    for (const auto& [seconds, text] : cases)
        EXPECT_EQ(RemainingTimeText(seconds), text);
}

} // namespace
} // namespace game
