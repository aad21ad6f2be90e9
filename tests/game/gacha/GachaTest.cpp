/*
 * Plays the gacha pages against the test server, from the choice of an offer through the draw and
 * its show to the result, and checks the rules for openings, timing and payment directly. Most
 * page tests follow one path: set a cookie or a canned reply, open the page, tap through to a
 * text, then compare what is shown, what the client holds and which requests the server received.
 * Canned replies and cookies have to be in place before the step that uses them. Random rolls and
 * the clock are fixed where a result depends on them.
 */
#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/gacha/info/MainCharaPresent.h"
#include "game/gacha/page/MainGachaHome.h"
#include "game/gacha/reveal/EffectGachaCommon.h"
#include "game/gacha/select/MainGachaPhaseSelect.h"
#include "game/result/windows/RareDropStaging.h"
#include "game/ui/frame/MainFooter.h"
#include "game/ui/framework/MainManager.h"
#include "server/player/Player.h"
#include "tests/support/MainScene.h"
#include "tests/support/Shot.h"

#include <gmock/gmock.h>

namespace game {

namespace {

using namespace EffectGachaCommon;
using RarityParam::Rarity;
using server::List;
using testing::SizeIs;

class Gacha : public GrownPlayer {
protected:
    static MainGachaHome& Home() { return Page<MainGachaHome>(); }

    // The cookie has to be set first, because the page reads it while it opens.
    void OpenAt(MainGachaHome::Cookie cookie)
    {
        Main::SetCookie(cookie);
        Open(SubPage::GachaHome);
    }

    // Returns as soon as the draw is confirmed. The reply and the show are still to come, so
    // callers wait for a text that marks the point they need.
    void DrawTen()
    {
        TapNamed("MultiButton");
        TapText("ガチャを引く");
    }

    // Every later draw gives these.
    void Rig(const server::Value& units,
        const server::Value& bonuses = List("", List(), List(), List(), List(), List(), List()))
    {
        // Fail also serves to replace a reply: with a body and no error status the client sees a
        // normal answer. The status list is left empty here, so the page has to ask for its state
        // again after the draw.
        server.Fail({.path = "/lottery/execute", .body = List(List(), List(0, 0), List(), units, bonuses)});
    }

    // A unit row with the id in both of its first places. The true marks the unit as new; the
    // duplicate's row in a later test has false there.
    static server::Value Newcomer(int id) { return List(id, id, 0, 0, true, 0, 0, 0, 0, 1, 1.0); }

    bool Await(std::string_view words)
    {
        return StepUntil([&] { return Sees(words); });
    }
};

TEST_F(Gacha, TheOpeningFollowsTheBestUnitAndOnlyAnUncertainSSRFeints)
{
    using enum TypeStart;
    const auto opening = [](Rarity best, int roll, bool isCertain = false) {
        // Fixes the next random number, so the opening depends on nothing but the arguments. The
        // better unit comes second, which shows that the whole draw is searched and not just its
        // first unit.
        Random::Script({double(roll)});
        const GachaUnitParam units[] = {{.rarity = Rarity::N}, {.rarity = best}};
        return SelectTypeStart(units, isCertain);
    };
    // These are the edges of the ranges for a best unit of SSR or above: 2 to 4 open as SR, 5 to 9
    // as R_nido, 10 to 19 as SR_nido, and from 20 on the opening gives the truth away.
    const std::pair<int, TypeStart> rolls[] = {
        {1, R}, {2, SR}, {4, SR}, {5, R_nido}, {9, R_nido}, {10, SR_nido}, {19, SR_nido}, {20, SSR}};
    for (const auto& [roll, start] : rolls)
        EXPECT_EQ(opening(Rarity::UR, roll), start) << roll;
    // A certain SSR opens as one even on a roll of 0, because there is nothing to feint about.
    EXPECT_EQ(opening(Rarity::SSR, 0, true), SSR);
    EXPECT_EQ(opening(Rarity::SR, 0), SR);
    EXPECT_EQ(opening(Rarity::N, 50), R);
}

TEST(GachaTiming, AHurriedStretchSlowsTowardsItsEndAndNeverStops)
{
    using enum EFFECT_STATE;
    // Each row has the animation state, the time within it, and the expected stretch, frame wait
    // and speed. One state passes through several stretches, as StartSSR does at 0.32 and 0.8. The
    // speed comes down to 1 near the end and doesn't fall below it, even for a time of 7, far past
    // the end.
    const std::tuple<const char*, float, EFFECT_STATE, int, float> cases[] = {
        {"StartR", 0, AWAKE_TO_CAMERAUP_R, 15, 6.8f},
        {"StartSSR", 0.32f, GOLD_TO_RAINBOW, 27, 7.9f},
        {"StartSSR", 0.8f, RAINBOW_TO_WHITEOUT, 25, 11},
        {"StartSR_nido", 0.9f, GOLD_TO_NIDO, 15, 1},
        {"SR_LimitBreak", 0.95f, RESULT_TO_WAIT, 15, 1},
        {"R_New", 1, SKIP_DAISABLE, 15, 1},
        {"Begin", 7, WHITEOUT_TO_RESULT, 15, 1},
    };
    for (const auto& [name, t, state, wait, scale] : cases)
        EXPECT_THAT(StretchAt(name, t), testing::FieldsAre(state, wait, testing::FloatNear(scale, 0.001f))) << name;
}

TEST_F(Gacha, AFreeDrawComesBeforeATicketAndThatBeforeDiamonds)
{
    using enum LotteryType;
    Open(SubPage::GachaHome);
    // A copy, so the changes below leave the page's own offers alone.
    GachaHeldParam gacha = *Home().offers.Find(101);
    gacha.data.type2.pay = 400;
    // 100 paid and 400 free diamonds. The ordinary draw may use all 500, while the paid one costs
    // 400 and finds only 100.
    Share::Get().param.userInfo.SetDiamonds(100, 400);
    const auto terms = [&](LotteryType type) { return GachaTerms::OfButton(gacha, type, Home().offers); };

    EXPECT_FALSE(terms(TYPE2_DIA).isShortage);
    EXPECT_TRUE(terms(TYPE2_PAY).isShortage);
    // The ticket is added while the diamonds stay, and the free draw further down while the ticket
    // stays. Each change therefore shows which of the means goes first. The single draw must not
    // be affected by the ticket of the other.
    gacha.data.type2.item = 20;
    EXPECT_EQ(terms(TYPE2_PAY).lottery.TypeToSend(), TYPE2_ITEM);
    EXPECT_EQ(terms(TYPE1_PAY).lottery.TypeToSend(), TYPE1_PAY);
    gacha.status.type2.free = LotteryStatus::LOTTERY;
    EXPECT_EQ(terms(TYPE2_PAY).lottery.TypeToSend(), TYPE2_FREE);
}

TEST_F(Gacha, ALargeLimitedGroupHidesNeitherItsMembersNorItsEnd)
{
    std::vector<GachaData> rows;
    for (const GachaData& row : Tables().GetTable<GachaData>()) {
        rows.push_back(row);
        // Moves the rows of the other tabs into the limited one, to make a group larger than the
        // real tables have. The comma joins two assignments under the one condition.
        if (row.tab_id != ToInt(TabID::None) && row.tab_id != ToInt(TabID::StepUp))
            rows.back().tab_id = ToInt(TabID::LimitedTab), rows.back().tab_type = "期間";
    }
    SetTable(&GachaData::id, rows);
    OpenAt({.id = 101});
    Shot("group");
    const Object& poster = Page().At("Poster");
    const Object& last = poster.At("Notes/TabButtonParent/Member6");
    EXPECT_TRUE(CanTap(last));
    // The note with the end date has to finish before the last member begins, or the two would
    // overlap in a group this long.
    EXPECT_LT(FindText(" まで")->Host().RectIn(poster).Max().y, last.RectIn(poster).Min().y);
}

TEST_F(Gacha, DiamondsThatTheHeaderHasSpentPayForNoDraw)
{
    Open(SubPage::GachaHome);
    // Set after the page has opened, so the tap must look at the present amount and not at one
    // remembered from the opening.
    Share::Get().param.userInfo.SetDiamonds(0, 499);
    TapNamed("MultiButton");
    Await("所持ダイヤが不足しています");
    EXPECT_TRUE(Sees("499個"));
}

TEST_F(Gacha, ACookieBringsItsGachaOrItsTicketToTheFront)
{
    // Pairs a cookie with the tab expected in front. An id that no offer has falls back to the
    // first tab.
    const std::pair<MainGachaHome::Cookie, int> cases[] = {
        {{.id = 103}, 2}, {{.itemId = 20}, 0}, {{.itemId = 95}, 6}, {{.id = 777}, 0}};
    for (const auto& [cookie, tab] : cases) {
        OpenAt(cookie);
        EXPECT_EQ(Home().At<MainGachaPhaseSelect>("SelectPhase").TabIndex(), tab);
        // Leaves the page, so that the next cookie meets a fresh opening.
        Open(firstPage);
    }
}

TEST_F(Gacha, AGreyButtonTellsItsPriceAndCountsNoTickets)
{
    constexpr int NONE = -1, CLOSED = 3;
    // Puts the same status in all the status places of a row. The end lies 1000 seconds ahead, so
    // the buttons are grey because of the status and not because the time is up.
    const auto entry = [](int id, int status) {
        return List(id, status, status, status, status, status, status, status, status, status, status, -1, -1, 0,
            Clock::UnixTime() + 1000);
    };
    server.Fail({.path = "/lottery/status",
        .times = server::Fault::Always,
        .body = List(List(entry(101, CLOSED), entry(110, NONE)), List(0, 0), List())});
    OpenAt({.id = 101});
    EXPECT_FALSE(Sees("所持")) << TextsOnShow();
    Open(firstPage);
    OpenAt({.id = 110});
    EXPECT_TRUE(Sees("有償 500")) << TextsOnShow();
}

TEST_F(Gacha, TwoTapsMakeOneDraw)
{
    Open(SubPage::GachaHome);
    DrawTen();
    // Ten more taps, by turns on the confirming button and on the one that opens the window, while
    // the first draw is under way. One request must be all that reaches the server.
    for (int again = 0; again < 10; ++again)
        Tap(Hub().At(again % 2 ? "MultiButton" : "CheckWindow/DrawButton"));
    Await("スキップ");
    EXPECT_THAT(server.Requests("/lottery/execute"), SizeIs(1));
}

TEST_F(Gacha, AReplyWithoutAStatusKeepsItsUnitsAndGifts)
{
    Open(SubPage::GachaHome);
    // The weapon row carries its own id 9001, the table id 19 and the time 1234, which is looked
    // up again below. The later lists bring two clovers and 77 diamonds, whose windows appear in
    // that order.
    Rig(List(Newcomer(434)),
        List("", List(List(9001, 19, 1234, true)), List(), List(), List(List(55, 0, 1, false), List(55, 0, 2, false)),
            List(), List(List(0, 77, false))));
    DrawTen();
    TapText("スキップ");
    Await("クローバーを獲得");
    TapText("OK");
    Await("ダイヤを77個");
    TapText("OK");
    Await("クローバー 2枚");

    const Param& model = Share::Get().param;
    EXPECT_TRUE(model.FindUnitByMasterId(434));
    EXPECT_EQ(model.GetStockWeaponInfo(9001)->unixGetTime, 1234);
    EXPECT_EQ(model.userInfo.freeDiamond, server.GetPlayer().freeDiamonds);
    // One request came from opening the page and one followed the draw. The second is how the
    // diamonds agree with the server's although the reply said nothing of them.
    EXPECT_THAT(server.Requests("/lottery/status"), SizeIs(2));
    EXPECT_TRUE(Sees("もう一度引く"));
}

TEST_F(Gacha, WhatTheTablesLackIsLeftOutOfADraw)
{
    constexpr int UNKNOWN = 99999;
    Open(SubPage::GachaHome);
    // One known unit and one known weapon, 9002, are mixed with ids that no table has. The unknown
    // ones must drop out without taking their neighbours along or stopping the show.
    Rig(List(Newcomer(UNKNOWN), Newcomer(434)),
        List("", List(List(9001, UNKNOWN, 0, false), List(9002, 19, 0, false)), List(List(9003, UNKNOWN, 0, false)),
            List(List(UNKNOWN, 1, 1, 0, false)), List(List(UNKNOWN, 1, 1, false)), List(), List()));
    DrawTen();
    TapText("スキップ");
    Await("ガチャ結果");
    EXPECT_THAT(Home().localGacha.unitList, SizeIs(1));
    EXPECT_THAT(Home().localGacha.itemList, SizeIs(1));
    EXPECT_TRUE(Share::Get().param.GetStockWeaponInfo(9002));
}

TEST_F(Gacha, AUnitThatStandsClearsTheScreenAndANewSSRGreetsAfterASkip)
{
    Open(SubPage::GachaHome);
    Rig(List(Newcomer(425), Newcomer(21)));
    DrawTen();
    Await("スキップ");
    // The skip button goes away once the unit stands. From then on a tap anywhere leads on, and
    // the button comes back for the next unit.
    StepUntil([&] { return !Sees("スキップ"); });
    TapAt({320, 500});
    TapText("スキップ");
    Await("腹がへったら");
    Await("タップして次へ");
    TapNamed("Greeting");
    Await("ガチャ結果");
}

TEST_F(Gacha, ADuplicatesCountsRunToTheirEndBeforeATapMovesOn)
{
    Open(SubPage::GachaHome);
    Rig(List(List(2, 2, 3, 12, false, 1, 4, 10, 12, 1, 2.0)));
    DrawTen();
    Await("大成功");
    // The animation has ended but the numbers are still counting. The first tap brings them to
    // their final values, and it takes the second to move on.
    StepUntil([] { return Home().At<Animator>("body").HasEnded(); });
    StepSeconds(1);
    TapAt({320, 500});
    Await("×12");
    EXPECT_EQ(Home().At<Text>("TechnicAfter").text, "12");
    TapAt({320, 500});
    Await("(+4)");
}

TEST_F(Gacha, ATicketsOwnGachaCanBeDrawnAgainWhileTicketsLast)
{
    server.EditPlayer([](server::Player& player) { player.items[95] = 2; });
    OpenAt({.itemId = 95});
    Tap(FindText("SSR確定チケット")->At("../UseButton"));
    // Two tickets make two rounds. After the first draw one is left and another is offered; after
    // the second there is none, and the button must be missing.
    for (const bool isLast : {false, true}) {
        TapText("ガチャを引く");
        TapText("スキップ");
        // The show needs a varying number of taps, so it is tapped at each step until the result
        // phase is reached.
        StepUntil([&] {
            TapAt({320, 1100});
            return Home().CurrentPhaseId() == MainGachaHome::PhaseID::PhaseResult;
        });
        Settle();
        EXPECT_NE(Sees("もう一度引く"), isLast);
        if (!isLast)
            TapText("もう一度引く");
    }
    EXPECT_EQ(server.GetPlayer().items[95], 0);
}

TEST_F(Gacha, AFailedDownloadPointsToTheHistory)
{
    Open(SubPage::GachaHome);
    // The draw itself succeeds and just the voices can't be loaded. The units are the player's by
    // then, so the show ends with a message and not with a second draw.
    server.Fail({.path = "sound/voice", .times = server::Fault::Always, .status = 404});
    DrawTen();
    Await("演出が正常に終了しませんでした");
    Settle();
    EXPECT_TRUE(CanTap(FindText("OK")->Host()));
    // The failed downloads leave errors in the log, which are expected here.
    TakeErrors();
}

TEST_F(Gacha, APromotedOpeningLeadsToItsUnit)
{
    Open(SubPage::GachaHome);
    Rig(List(Newcomer(425)));
    DrawTen();
    const auto isIn = [](std::string_view state) {
        // The effect doesn't exist until the show has begun, so it is looked up each time and may
        // be null.
        const Animator* effect = Home().Find<Animator>("body");
        return effect && effect->StateName() == state;
    };
    StepUntil([&] {
        // Set again before each look, since the moment at which the opening is chosen isn't known.
        // A 7 lies in the range of R_nido, so the SSR starts out as an R and is promoted.
        Random::Script({7});
        return isIn("StartR_nido");
    });
    StepUntil([&] { return isIn("SSR_New"); });
}

TEST_F(Gacha, AUnitFromAChestOrAPresentGreetsToo)
{
    const TaskHandle reveal = Hub().Run(RareDropStaging::CoReveal(&Hub(), KindParam::Category::Unit, 425));
    TapNamed("ObjTouchScreen");
    Await("腹がへったら");
    TapNamed("Greeting");
    StepSeconds(2);
    EXPECT_TRUE(reveal.IsRunning()) << "that tap came before the unit stood";
    TapNamed("Greeting");
    StepUntil([&] { return reveal.HasEnded(); });
}

TEST_F(Gacha, ADrawThatHadToBeRepeatedCannotBeLeftBeforeItsShow)
{
    Open(SubPage::GachaHome);
    // The draw is refused three times and goes through after the retry. The voice download then
    // hangs, which holds the page between the paid draw and its show. The footer has to stay
    // locked in that gap.
    server.Fail({.path = "/lottery/execute", .times = 3, .status = 500});
    server.Fail({.path = "sound/voice", .damage = server::Damage::NoAnswer});
    DrawTen();
    TapText("リトライ");
    Await("Downloading...");
    StepSeconds(1);
    EXPECT_FALSE(CanTap(Hub().footer->At("ItemButton")));
}

TEST_F(Gacha, AGachaWhoseTimeIsUpIsNotDrawn)
{
    OpenAt({.id = 102});
    const int64_t now = Clock::UnixTime();
    // One second past the end. The draw is turned down before any request is made.
    Clock::PinUnixTime(Home().offers.Find(102)->status.endTime + 1);
    DrawTen();
    Await("開催期間が終了しています。");
    // Back within the period before the window is closed, so the second status request finds the
    // gacha still running.
    Clock::PinUnixTime(now);
    TapText("OK");
    StepUntil([] { return !Home().LockButton(); });
    EXPECT_THAT(server.Requests("/lottery/execute"), SizeIs(0));
    EXPECT_THAT(server.Requests("/lottery/status"), SizeIs(2));
}

// As for a phone whose clock runs ahead: the server still offers it.
TEST_F(Gacha, TheEndOfAGachaIsToldOnceAndTheOthersStay)
{
    OpenAt({.id = 102});
    const size_t offered = Home().offers.gachaList.size();
    // The clock stays past the end this time. The reloaded offers still contain 102, so the page
    // has to drop it by its own clock, or the message would come again.
    Clock::PinUnixTime(Home().offers.Find(102)->status.endTime + 1);
    DrawTen();
    Await("開催期間が終了しています。");
    TapText("OK");
    StepUntil([] { return !Home().LockButton(); });
    Settle();
    EXPECT_FALSE(Sees("開催期間が終了しています。"));
    EXPECT_FALSE(Home().offers.Find(102));
    EXPECT_LT(Home().offers.gachaList.size(), offered);
    EXPECT_TRUE(Home().offers.Find(101));
}

TEST_F(Gacha, DiamondsBoughtAfterThePageWasLeftDontReachIt)
{
    Open(SubPage::GachaHome);
    TapNamed("BuyDiamondButton");
    Settle();
    // The purchase window outlives the page it was opened from. Closing it must not make the page
    // that was left ask for its status again, so one request is all there is.
    Open(firstPage);
    TapNamed("Close");
    Settle();
    EXPECT_FALSE(Sees("ダイヤ購入"));
    EXPECT_THAT(server.Requests("/lottery/status"), SizeIs(1));
}

TEST_F(Gacha, AnUnknownUnitIsLeftOutOfRatesAndHistory)
{
    // Unit 777 is in no table and has to be skipped, while unit 2 beside it is still listed, its
    // rate given to three decimals.
    server.Fail(
        {.path = "/lottery/rate", .body = List(List(0, 0, 0, 0, 0), List(List(List(777, 1.0), List(2, 0.75))))});
    server.Fail({.path = "/lottery/history", .body = List(List(777, "幻", 0), List(2, "星灯ガチャ", 0))});
    Open(SubPage::GachaHome);
    TapText("提供割合");
    Await("0.750%");
    TapText("閉じる");
    Settle();
    Open(SubPage::HelpHistory);
    EXPECT_TRUE(Sees("アレックス"));
    EXPECT_FALSE(Sees("幻"));
}

TEST_F(Gacha, ALotteryThatTheTablesLackIsNotOffered)
{
    std::vector<GachaData> known;
    // The server goes on offering 103 while the client's table has no row for it. The page must
    // open with the remaining offers.
    std::ranges::copy_if(Tables().GetGachaDataTable(), std::back_inserter(known),
        [](const GachaData& gacha) { return gacha.id != 103; });
    SetTable(&GachaData::id, known);
    Open(SubPage::GachaHome);
    EXPECT_TRUE(CanTap(Page().At("MultiButton")));
}

TEST_F(Gacha, TheCampaignReplaysItsResultAndWithoutARowLeadsBack)
{
    // Campaign 8 has already given its units, one of them unknown to the tables. The page shows
    // the stored result again and must not stumble over that one.
    server.EditPlayer([](server::Player& player) { player.purchases.presentedUnits[8] = {2, 777, 9}; });
    Main::SetCookie(MainCharaPresent::Cookie{8});
    Open(SubPage::CharaPresent);
    EXPECT_TRUE(CanTap(Page().At("ObjButton")));

    Open(firstPage);
    Main::SetCookie(MainCharaPresent::Cookie{777});
    // The page is expected to lead straight back, so it is requested without waiting for it to
    // open, and the current page is checked after a while.
    Pages().SetPage(SubPage::CharaPresent);
    StepSeconds(3);
    EXPECT_EQ(Pages().GetCurrentPageId(), firstPage);
}

} // namespace

} // namespace game
