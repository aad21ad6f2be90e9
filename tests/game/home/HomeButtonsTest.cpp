/*
 * Taps the buttons of the home page and checks the page, window, badge or banner that follows.
 * Tests shape the server's reply with Answer or edit the player on the server, bring the page up
 * with Visit or SetUpAgain, and then read the screen. Answers stay in force for the rest of a
 * test, so later steps build on earlier ones, and an Answer has to come before the visit that is
 * meant to show it.
 */
#include "engine/base/Clock.h"
#include "engine/device/Store.h"
#include "engine/format/Format.h"
#include "engine/scene/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "engine/ui/WebPanel.h"
#include "game/core/state/Param.h"
#include "game/data/records/shop/PurchaseProductData.h"
#include "game/gacha/info/MainCharaPresent.h"
#include "game/guild/chat/MainGroupChat.h"
#include "game/help/notices/InfoElectionWindow.h"
#include "game/help/notices/InfoWindow.h"
#include "game/multiplayer/union/MainUnion.h"
#include "game/present/achievement/MainAchievement.h"
#include "game/sound/SoundManager.h"
#include "game/sound/Voices.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/page_inputs/MainEvent.h"
#include "game/units/Partner.h"
#include "server/player/Player.h"
#include "tests/game/home/HomeFixture.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using enum SubPage;
using Achievement::Common::Tab;

class HomeButtons : public HomeFixture {
public:
    // Settles before the page is read, since the move takes time. A button that opens a window
    // over the home page, or does nothing, yields MypageHome.
    SubPage PageBehind(std::string_view button)
    {
        Tap(Part(button));
        Settle();
        return Pages().GetCurrentPageId();
    }

    static Tab AchievementTab() { return Main::EditCookie<MainAchievement::Cookie>().tab; }
    static int EventId() { return Main::EditCookie<MainEvent>().Id; }
};

TEST_F(HomeButtons, LeadToTheirPagesWithWhatThoseNeed)
{
    const std::pair<const char*, SubPage> cases[] = {{"Quest", QuestHome}, {"Union", UnionBattleHome},
        {"Invitation", CoopRoomList}, {"Event", QuestEvent}, {"Expedition", ExpeditionHome}, {"Chat", GroupChat},
        {"Present", Present}, {"Achievement", Achievement}, {"Labyrinth", LabyrinthHome}, {"Exchange", ExchangePage},
        {"PartnerSelect", PartnerSelect}, {"Ranking", BattlePowerRanking}, {"SubEvent1", CharaPresent},
        {"RunningEvent", EventHome}};
    Answer(LabyrinthFlags, "[true, true]");
    // A leftover choice of supporter, which must be back at 0 once the pages have been visited.
    Model().party.support.masterId = 31;
    for (const auto& [button, page] : cases) {
        Visit();
        EXPECT_EQ(PageBehind(button), page) << button;
        CommonDialog().ForcedClose(); // the present campaign opens with its rules
    }
    EXPECT_EQ(MainUnion::Get(Pages()).myself.state, UnionBattle::MyselfInfo::State::INVITED_GUEST);
    EXPECT_EQ(Model().party.support.masterId, 0);
    EXPECT_EQ(Main::EditCookie<MainGroupChat::Cookie>().groupId, 1);
    EXPECT_EQ(Main::EditCookie<MainCharaPresent::Cookie>().eventId, 8);
    EXPECT_EQ(AchievementTab(), Tab::DAILY) << "asked for MAIN, the page turns to what can be claimed";
    EXPECT_EQ(EventId(), 1);

    // Without a chat room in the reply, the same Chat button leads to GroupHome.
    Answer(ChatRoom, "[]");
    Visit();
    EXPECT_EQ(PageBehind("Chat"), GroupHome);
    Visit();
    EXPECT_EQ(PageBehind("SubEvent0"), EventGacha);
    // The cookie held 1 after the loop, so 7 shows that this button wrote its own event into it.
    EXPECT_EQ(EventId(), 7);
}

TEST_F(HomeButtons, BadgesReadOneToNinetyNine)
{
    // A hidden badge reads as a dash, so one string tells both which badges are shown and what
    // they say.
    const auto badges = [] {
        std::string all;
        for (const std::string button : {"Notice", "Present", "Achievement"})
            all += (Part(button + "/Count").IsShown() ? TextOf(button + "/Count/Label") : "-") + " ";
        return all;
    };
    // 150 is cut to 99. A count of 0 hides the achievement badge and -3 hides the notice badge,
    // but the present badge turns -3 into 1.
    for (const auto [counts, shown] : {std::pair{"2, 150, 0", "2 99 - "}, {"-3, -3, 8", "- 1 8 "}}) {
        // The fourth count belongs to the mission banner, and -1 leaves that banner empty.
        Answer(Counts, Format("[{0}, -1, 0]", counts));
        Visit();
        EXPECT_EQ(badges(), shown);
    }
}

TEST_F(HomeButtons, ReadingANoticeLowersItsBadge)
{
    Visit();
    // The number is taken from the screen, so the test holds for whatever count the reply brings.
    // The badge must show a number here, or stoi throws.
    const int unread = std::stoi(TextOf("Notice/Count/Label"));
    Tap(Part("Notice"));
    Settle();
    Tap(FindText("羊が柵を")->Host());
    Settle();
    Shot("notice");
    TapNamed("Close");
    Settle();
    EXPECT_EQ(TextOf("Notice/Count/Label"), std::to_string(unread - 1));
}

TEST_F(HomeButtons, AVoteOpensItsWindow)
{
    Answer(SubEvents, "[12]");
    Visit();
    // The window opens over the home page, so the page id stays the same and the window's own
    // state has to be checked as well.
    EXPECT_EQ(PageBehind("SubEvent0"), MypageHome);
    EXPECT_EQ(Home().infoElectionWindow->GetState(), UIWindowBase::State::SHOW);
}

TEST_F(HomeButtons, TheMissionBannerOpensTheBeginnersTabOnlyWhileItIsNew)
{
    // The fourth count is the number of missions done: 1 reads as 1/30 and leads to the beginners'
    // tab, 30 shows the banner as complete and leads to the usual tab, and -1 leaves no banner at
    // all.
    Answer(Counts, "[0, 0, 0, 1, 0]");
    Visit();
    EXPECT_TRUE(Sees("身じたくをととのえて") && Sees("1/30"));
    EXPECT_EQ(PageBehind("MissionRoot"), Achievement);
    EXPECT_EQ(AchievementTab(), Tab::BEGINNER);

    Visit();
    // SetUpAgain works on the home page on the screen, so the Visit has to come first. That visit
    // still shows the old count, and the new one arrives with the second set-up.
    Answer(Counts, "[0, 0, 0, 30, 0]");
    SetUpAgain();
    EXPECT_TRUE(Sees("コンプリート！") && Sees("30/30"));
    EXPECT_EQ(PageBehind("MissionRoot"), Achievement);
    EXPECT_EQ(AchievementTab(), Tab::DAILY) << "asked for MAIN, the page turns to what can be claimed";

    Visit();
    Answer(Counts, "[0, 0, 0, -1, 0]");
    SetUpAgain();
    EXPECT_EQ(Part("MissionRoot").ChildCount(), 0);
}

TEST_F(HomeButtons, TheExpeditionCountsDownAndComesBack)
{
    // The end lies 101 hours ahead so that the longest case, 100 hours left, still falls one hour
    // after the start.
    const int64_t end = startTime + 101 * 3600;
    Answer(Expedition, Format("[101, 1, {0}]", end));
    Visit();
    // Hours are not turned into days, so 100 hours read 100:00:00. 3700 seconds are 3600 + 60 + 40
    // and read 01:01:40.
    for (const auto [left, text] : {std::pair{100 * 3600, "100:00:00"}, {3700, "01:01:40"}, {0, "00:00:00"}}) {
        Clock::PinUnixTime(end - left);
        Step();
        EXPECT_TRUE(Sees(text)) << TextsOnShow();
    }
    // The clock stands exactly at the end here, and the countdown still shows zero. One second
    // later the completion mark takes its place.
    EXPECT_FALSE(Part("Expedition/Complete").IsShown());
    StepSeconds(1);
    EXPECT_TRUE(Part("Expedition/Complete").IsShown());
    EXPECT_FALSE(Part("Expedition/Limit").IsShown());

    // With no end time in the reply the status decides: 100 leaves the mark off, while 102 and 7
    // both turn it on.
    for (const auto [status, isBack] : {std::pair{100, false}, {102, true}, {7, true}}) {
        Answer(Expedition, Format("[{0}, 0, 0]", status));
        SetUpAgain();
        EXPECT_EQ(Part("Expedition/Complete").IsShown(), isBack);
    }
}

TEST_F(HomeButtons, ModesWearWhatTheReplySays)
{
    Answer(Statuses, "[1, 0, 0]");
    // The two flags work together: [true, true] lets the button lead to the labyrinth, [false,
    // true] shows it closed, and [true, false] hides it.
    Answer(LabyrinthFlags, "[false, true]");
    Answer(SubEvents, "[12, 4711, 8, 7]");
    Answer(Expedition, "[102, 1, 0]");
    Visit();
    Shot("other looks");
    EXPECT_THAT(Home().At<Image>("Quest/Icon").sprite->name, testing::EndsWith("-lit"));
    EXPECT_FALSE(Part("Invitation").IsShown());
    EXPECT_TRUE(Home().At<TextureImage>("Quest/Campaign").texture);
    EXPECT_FALSE(Part("Union/Campaign").IsShown());
    EXPECT_TRUE(Home().At<TextureImage>("SubEvent0/Picture").texture);
    EXPECT_FALSE(Home().At<TextureImage>("SubEvent1/Picture").texture);
    EXPECT_TRUE(Part("Labyrinth/Closed").IsShown());
    // A closed labyrinth keeps its button on the screen, but a tap leads nowhere.
    EXPECT_EQ(PageBehind("Labyrinth"), MypageHome);

    Answer(LabyrinthFlags, "[true, false]");
    Answer(SubEvents, "[7]");
    // Statuses still holds the value given above, and Quest/Campaign stays on show even with an
    // empty list of campaigns.
    Answer(Campaigns, "[]");
    SetUpAgain();
    EXPECT_FALSE(Part("Labyrinth").IsShown());
    EXPECT_FALSE(Part("SubEvent1").IsShown());
    EXPECT_TRUE(Part("Quest/Campaign").IsShown());
}

TEST_F(HomeButtons, TheSlideMenuShowsThePacksAndStaysAsItWasLeft)
{
    // The second number is the days left: 12 and 27 appear on their buttons, while the packs with
    // 0 stay unlit.
    Answer(DailyPacks, "[[2, 12, false], [4, 0, false], [3, 0, false], [5, 27, false]]");
    Visit();
    EXPECT_TRUE(Sees("12日") && Sees("27日"));
    EXPECT_FALSE(Part("ApPackButton/On").IsShown());
    Tap(Part("ApPackButton"));
    Settle();
    // The age check comes up because no birth month is set for this player; other tests set one on
    // the server to get past it.
    EXPECT_TRUE(Sees("年齢確認"));
    TapNamed("Close");

    TapNamed("SlideMenuButton");
    // Restart comes between closing the menu and looking at it, so the closed state has to outlast
    // the run and not just the page.
    Restart();
    Visit();
    EXPECT_FALSE(CanTap(Part("DiaPackButton")));
    TapNamed("SlideMenuButton");
    Settle();
    EXPECT_TRUE(CanTap(Part("DiaPackButton")));
}

TEST_F(HomeButtons, APackThatAnEarlierRunPaidForLightsUpWithItsOwnWindow)
{
    // The birth month counts months from year 0, so 1990 * 12 is the start of 1990.
    server.EditPlayer([](server::Player& player) { player.preferences.birthMonth = 1990 * 12; });
    // The AP pack is restored from either window, but its button lights up at once only if the AP
    // window was the one opened.
    for (const auto& [opened, isLit] : {std::pair("DiaPackButton", false), {"ApPackButton", true}}) {
        Visit();
        Tap(Part("SkipPackButton")); // opens the store
        Settle();
        // Buying straight from the store goes round the page, so the purchase is still open after
        // Restart and the next pack window has to restore it.
        Service<Store>().Buy("daily_ap");
        Restart();
        Visit();
        Tap(Part(opened));
        StepUntil([&] { return Sees("復元処理を行いました"); });
        TapText("OK");
        Settle();
        EXPECT_EQ(Part("ApPackButton/On").IsShown(), isLit);
        // Takes back the pack granted in this round, so that the second round does not start with
        // it.
        server.EditPlayer([](server::Player& player) { player.mornings.dailyPacks.clear(); });
        Restart();
    }
}

TEST_F(HomeButtons, APackThatTheStoreNoLongerSellsIsSoldOut)
{
    server.EditPlayer([](server::Player& player) { player.preferences.birthMonth = 1990 * 12; });
    Visit();
    // The table is cut down after the visit, so the page still offers the AP pack although its
    // product is gone by the time of the purchase.
    SetTable(&PurchaseProductData::id, {{.id = 1, .product_id = "diamond_12"}});
    Tap(Part("ApPackButton"));
    Settle();
    TapNamed("BuyButton");
    EXPECT_TRUE(StepUntil([&] { return Sees("購入回数上限に達した為"); }));
}

TEST_F(HomeButtons, ANoticeThatLeadsAwayFromThePageLeavesTouchesFree)
{
    Visit();
    Tap(Part("Notice"));
    Settle();
    Tap(FindText("羊が柵を")->Host());
    Settle();
    // Calls the handler directly, in place of a tap on a link inside the notice.
    Home().infoWindow->Host().FindBelow<WebPanel>()->onLink("tandem://jump?dest_id=1");
    Settle();
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::ShopHome);
    // A block still held for the notice window would leave the shop page deaf to touches.
    EXPECT_FALSE(AreTouchesBlocked());
}

TEST_F(HomeButtons, NoticesClosedBeforeTheirListKeepTheBadge)
{
    Visit();
    const std::string unread = TextOf("Notice/Count/Label");
    server.Fail({.path = "/information/list", .damage = server::Damage::NoAnswer});
    Tap(Part("Notice"));
    // There is no Settle before this, so the window closes while the answer to its list is still
    // awaited. The badge must not be lowered or hidden on the strength of a list that never came.
    Home().infoWindow->OnClickClose();
    EXPECT_TRUE(Part("Notice/Count").IsActive());
    EXPECT_EQ(TextOf("Notice/Count/Label"), unread);
}

TEST_F(HomeButtons, TheDevelopersPanelHasThePartnerSpeakAndOpensAnEventOfAKind)
{
    Visit();
    const int partner = Home().At<Partner>("Partner").masterId;
    Spawn("Prefab/Debug/MypageDebug");
    TapText("DEBUG");
    TapText("つぶやきB");
    // The sound's name depends on the unit, so the partner's id is read from the page first.
    const std::string murmur = Utils::GetUnitVoiceStr(partner, ToInt(UnitVoiceType::MURMUR_B));
    StepUntil([&] { return Share::Get().soundMgr->IsPlaying(murmur); }, 5);
    TapText("レイドイベント");
    Settle();
    EXPECT_EQ(Pages().GetCurrentPageId(), EventHome);
    EXPECT_EQ(Main::EditCookie<MainEvent>().eventListData->event_type, EventDataType::RAID);
}

} // namespace
} // namespace game
