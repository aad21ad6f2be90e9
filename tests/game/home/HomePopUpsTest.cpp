/*
 * Plays through the queue of windows that the home page raises: login calendars, campaigns, pack
 * offers, events and the request for a review. A test shapes the reply, the tables or the player,
 * visits the page and taps its way along, checking what comes next. The windows come one after
 * another, so taps have to follow the queue's order, and IsQueueRunning tells whether it has come
 * to its end.
 */
#include "game/home/popups/HomePopUps.h"
#include "engine/controls/Pointer.h"
#include "engine/device/Device.h"
#include "engine/device/Store.h"
#include "engine/input/Input.h"
#include "engine/ui/ScreenPoints.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/player/LoginBonusData.h"
#include "game/home/popups/CampaignWindows.h"
#include "game/ui/global/TouchBlock.h"
#include "server/player/Player.h"
#include "tests/game/home/HomeFixture.h"

namespace game {
namespace {

using server::List;
using testing::IsEmpty;

class PopUps : public HomeFixture {
protected:
    void TapAndSettle(std::string_view text)
    {
        TapText(text);
        Settle();
    }

    void TapOn(std::string_view awaited)
    {
        // The text has to be there and at rest before the tap, since TapAnywhere is looked up by
        // name at that moment.
        StepUntil([&] { return Sees(awaited); });
        Settle();
        TapNamed("TapAnywhere");
        Settle();
    }

    static bool IsQueueRunning() { return Home().At<HomePopUps>().IsRunning(); }
};

TEST_F(PopUps, TheCalendarShowsTomorrowOnlyIfThereIsOne)
{
    struct Case {
        bool roop;
        int aDay, day;
        bool hasSubWindow, hasNext;
    };
    // Four gifts fill the calendar. At one a day, day 4 is the last: a calendar that repeats still
    // has a tomorrow, the other has none. Day 5 lies past the gifts and gets no second window, nor
    // does a calendar with two a day. A num_of_day of 0 still shows today and tomorrow on day 1.
    for (const auto [roop, aDay, day, hasSubWindow, hasNext] :
        {Case{false, 1, 2, true, true}, {true, 1, 4, true, true}, {false, 1, 4, true, false}, {false, 0, 1, true, true},
            {true, 2, 2, false, false}, {true, 1, 5, false, false}}) {
        SCOPED_TRACE(fmt::format("{} a day, day {}", aDay, day));
        LoginBonusData bonus{.id = 1, .roop = roop, .num_of_day = aDay, .stamp_name = "0001", .stamp_sound = "Stamp"};
        std::fill_n(bonus.items.begin(), 4, ItemInfo{KindParam::Category::Gold, 0, 100});
        SetTable(&LoginBonusData::id, {bonus});
        Answer(Bonuses, fmt::format("[[1, {}]]", day));
        Visit();
        TapOn("タップして次へ");
        EXPECT_EQ(Sees("きょう") && Sees("獲得！"), hasSubWindow);
        EXPECT_EQ(Sees("あした"), hasNext);
        // The second window belongs to the same bonus and must be tapped away too before the queue
        // can end.
        if (hasSubWindow)
            TapOn("獲得！");
        EXPECT_FALSE(IsQueueRunning());
    }
}

TEST_F(PopUps, ADayWithoutAGiftKeepsItsPlaceInTheCalendar)
{
    LoginBonusData bonus{.id = 1, .num_of_day = 1, .stamp_name = "0001", .stamp_sound = "Stamp"};
    // The second gift is left out on purpose.
    bonus.items[0] = bonus.items[2] = bonus.items[3] = ItemInfo{KindParam::Category::Gold, 0, 100};
    SetTable(&LoginBonusData::id, {bonus});
    // Each case names the day numbers expected for today and tomorrow. Day 1 has no tomorrow
    // because day 2 has no gift, and day 2 shows no second window at all. Day 3 still reads 3, so
    // the gap is not closed up.
    for (const auto& [day, today, next] : {std::tuple(1, "1<", ""), {2, "", ""}, {3, "3<", "4<"}}) {
        SCOPED_TRACE(day);
        Answer(Bonuses, fmt::format("[[1, {}]]", day));
        Visit();
        TapOn("タップして次へ");
        EXPECT_EQ(Sees("獲得！"), *today != 0);
        EXPECT_EQ(Sees("あした"), *next != 0);
        // The number and the markup after it are joined, so "3<" becomes "3<size=18>日目".
        for (const std::string cell : {today, next})
            EXPECT_TRUE(cell.empty() || Sees(cell + "size=18>日目")) << cell;
        if (*today)
            TapOn("獲得！");
        EXPECT_FALSE(IsQueueRunning());
    }
}

TEST_F(PopUps, TheCalendarOpensWithoutAPictureThatDoesNotCome)
{
    Visit();
    Leave();
    LoginBonusData bonus{.id = 1, .num_of_day = 1, .stamp_name = "0001", .stamp_sound = "Stamp"};
    bonus.items[0] = {KindParam::Category::Item, 56, 1};
    SetTable(&LoginBonusData::id, {bonus});
    const auto edit = [](server::Value& body) { body.Items().at(Bonuses) = List(List(1, 1)); };
    // The reply is armed by hand because the page is entered with SetPage and not with Visit.
    server.Fail({.path = "/main/mypage", .edit = edit});
    // The fault lasts, so asking again for the picture does not help either.
    server.Fail({.path = "image/item_icon", .times = server::Fault::Always, .damage = server::Damage::NoAnswer});
    Pages().SetPage(SubPage::MypageHome);
    StepUntil([&] { return Sees("タップして次へ"); }, 8);
}

TEST_F(PopUps, CountdownsComeHighestFirstAndBeforeThePlainCampaigns)
{
    Answer(CampaignBonuses, "[1, 11, 13]");
    Visit();
    for (const char* words : {"あと3日", "あと1日", "ダイヤ  100個\nガチャチケット  1枚"}) {
        StepUntil([&] { return Sees(words); });
        TapAndSettle("OK");
    }
    EXPECT_FALSE(IsQueueRunning());
}

TEST_F(PopUps, ACampaignCountsFiguresOnlyFromTwoOn)
{
    using enum KindParam::Category;
    // One unit is listed by its name alone and three get a count. The stamp between them leaves
    // just an empty line.
    EXPECT_THAT(CampaignWindow::SetDescription({{Unit, 14, 1}, {Stamp, 2, 1}, {Unit, 14, 3}}),
        testing::MatchesRegex("<size=12>\n</size><size=29>[A-Z]+ [^ ]*ミリア\n\n[A-Z]+ [^ ]*ミリア  3体\n</size>"));
}

TEST_F(PopUps, OneThatLeadsAwayIsTheLast)
{
    server.EditPlayer([](server::Player& player) { player.preferences.birthMonth = 1990 * 12; });
    // Two windows are due: the fourth flag raises the offer and EventPopUp the event. Going to the
    // shop from the first must drop the second.
    Answer(Flags, "[false, false, false, true, false]");
    Answer(EventPopUp, "[true, 0]");
    Visit();
    // Ticked before leaving, because the choice has to reach the server although the button leads
    // away from the page.
    TapText("次回から表示しない");
    TapAndSettle("ショップへ");
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::ShopHome);
    EXPECT_TRUE(Sees("セット内容"));
    EXPECT_FALSE(Sees("開催中！"));
    EXPECT_TRUE(server.GetPlayer().mornings.hidesStartDash);
}

TEST_F(PopUps, NoTapFitsInBetweenTwo)
{
    // Two calendars, an offer and an event give the queue several changes from one window to the
    // next.
    Answer(Bonuses, "[[1, 2], [2, 3]]");
    Answer(Flags, "[false, false, false, true, false]");
    Answer(EventPopUp, "[false, 10]");
    Visit();
    const Vec2 place = LocalToScreen(Part("Quest"), Part("Quest").LocalRect().Center());
    // Taps at the place of the Quest button whenever something there can be pressed. A gap between
    // two windows would let a tap through to the button and set the pages moving, which ends the
    // loop and fails the check below.
    StepUntil([&] {
        if (Pointer::PressedAt(place))
            TapAt(place);
        return Sees("開催中！") || Pages().IsMoving();
    });
    EXPECT_FALSE(Pages().IsMoving());
}

TEST_F(PopUps, TheEventShowsTheNextRewardWorthShowingOrNothing)
{
    Answer(EventPopUp, "[false, 10]");
    Visit();
    // With 10 in the reply 190 points are still to go, so the next reward shown stands at 200.
    EXPECT_TRUE(Sees("あと\n190pt"));
    TapAndSettle("閉じる");
    // Closing the window without the tick sends nothing, so it comes again on the next visit.
    EXPECT_THAT(server.Requests("hideEventPopup"), IsEmpty());
    Visit();
    TapText("次回から表示しない");
    TapAndSettle("イベントへ");
    EXPECT_EQ(server.Requests("hideEventPopup").size(), 1u);
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::EventHome);

    Answer(EventPopUp, "[false, 10000]");
    Visit();
    // With 10000 no reward is left to show. The queue must then end without a window and also give
    // the touches back.
    EXPECT_FALSE(IsQueueRunning() || AreTouchesBlocked());
}

TEST_F(PopUps, OnlyAContentPlayerWhoPutsOffTheReviewMayBeAskedAgain)
{
    // Each way lists the taps in order and the answer the server should get. Only the first, a yes
    // put off without ticking the box, allows a second request.
    const std::pair<std::vector<const char*>, bool> ways[] = {{{"はい", "今はしない"}, true},
        {{"はい", "次回から表示しない", "今はしない"}, false}, {{"はい", "レビューする"}, false},
        {{"いいえ", "今はしない"}, false}, {{"いいえ", "意見を送る"}, false}};
    Answer(Statuses, "[0, 0, 1]");
    Visit();
    // The back key on the first question leads on to the window for opinions, and there it ends
    // the queue.
    for (const char* title : {"アンケートのご依頼", "ご意見・ご要望"}) {
        EXPECT_TRUE(Sees(title));
        Input::PressKey(Key::Back);
        Settle();
    }
    EXPECT_FALSE(IsQueueRunning());
    for (const auto& [taps, canSecondTime] : ways) {
        Visit();
        for (const char* text : taps)
            TapAndSettle(text);
        EXPECT_EQ(server.Requests("/sns/review").back().request.body, List(canSecondTime)) << taps.back();
    }
    // The counts run over all five ways: one URL was opened, for the review, and the last way ends
    // on the opinion page.
    EXPECT_EQ(Service<Device>().openedUrls.size(), 1u);
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::OpinionHome);
}

TEST_F(PopUps, OffersThatCannotBeMadeDoNotHoldUpTheNext)
{
    // The four offers end differently: the first fails in the store, the second stops at the age
    // check, the third opens, and 999 shows nothing.
    Answer(DailyPacks, "[[2, 0, true], [4, 0, true], [3, 0, true], [999, 0, true]]");
    Service<Store>().initFailure = Store::InitFailure::Other;
    Visit();
    EXPECT_TRUE(Sees("不明なエラーです。"));
    // Has to come before the tap on OK, since that moves the queue on to the next offer, which
    // needs the store.
    Service<Store>().initFailure.reset();
    TapAndSettle("OK");
    EXPECT_TRUE(Sees("年齢確認"));
    // Likewise set before Close, so that the next offer gets past the age check.
    server.EditPlayer([](server::Player& player) { player.preferences.birthMonth = 1990 * 12; });
    TapNamed("Close");
    Settle();
    EXPECT_TRUE(Sees("合計スキップチケット"));
    TapAndSettle("閉じる");
    EXPECT_FALSE(IsQueueRunning());

    const int presents = std::stoi(TextOf("Present/Count/Label"));
    TapNamed("DiaPackButton");
    TapText("¥600");
    TapAndSettle("OK");
    // The purchase must show at once, both on the pack's button and as one more present, without
    // another visit.
    EXPECT_EQ(TextOf("DiaPackButton/On/Days/Label"), "29日");
    EXPECT_EQ(TextOf("Present/Count/Label"), std::to_string(presents + 1));
}

} // namespace
} // namespace game
