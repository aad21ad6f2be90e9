/*
 * Covers the pages that lead to a quest list: the home page, the chapter map, the events and the
 * characters, together with the tutorial's way through them. Tests shape the player or the map
 * reply on the server, open a page, tap through, and compare the current page, the history and the
 * requests the server has received. The history matters because pages entered by a shortcut must
 * still have a way back. The last test needs no pages and checks the wording of remaining time by
 * itself.
 */
#include "engine/base/Clock.h"
#include "engine/ui/TextureImage.h"
#include "game/core/state/Save.h"
#include "game/data/records/quests/QuestChapterData.h"
#include "game/quest/menus/MainQuestHome.h"
#include "game/quest/menus/MainQuestMap.h"
#include "game/tutorial/TutorialSerif.h"
#include "game/ui/frame/UIFocus.h"
#include "game/ui/framework/MainShareManager.h"
#include "tests/game/quest/QuestPages.h"
#include "tests/support/StoryReader.h"

namespace game {
namespace {

using enum SubPage;
using server::List;
using server::Value;
using testing::ElementsAre;
using testing::FieldsAre;

// Positions in the list that forms the body of the map reply. EditMap callbacks overwrite single
// entries by these numbers, so they must match the order in which the server writes the sections.
enum MapSection { LISTS, BANNERS, ASKS_FOR_OPINION = 3, CHAPTER = 5 };

// Adds to the quest pages the objects a running tutorial needs, and two looks at the chapter map.
class QuestMenus : public QuestPages {
protected:
    // Sets the step and builds the tutorial's focus and speech objects by hand, awaiting both.
    // Call it before opening a page, so that the page finds the tutorial already running.
    void BeginTutorialAt(int step)
    {
        Model().tutorialId = step;
        Hub().tutorialFocus = Await(Hub().mainShare->CoCreate<UIFocus>());
        Hub().tutorialFocus->Init();
        Hub().tutorialSerif = Await(Hub().mainShare->CoCreate<TutorialSerif>());
    }

    static Object& Map() { return Page().At("Map/FrontImage"); }
    // Judged by transparency, since the labels fade out during a turn of the map and back in at
    // its end.
    static bool ShowsLabels() { return Page().At<TextureImage>("Map/StoryImage").color.a > 0; }
};

TEST_F(QuestMenus, TheTopLeadsEverywhereAndAsksOnceForEachVisit)
{
    // Each case names a button of the home page, the page it must open and words that must be
    // visible there.
    const std::tuple<const char*, SubPage, const char*> cases[] = {{"MainQuestButton", QuestChapter, "第1章"},
        {"EventQuestButton", QuestEvent, "迷子の傘まつり"}, {"WeekQuestButton", QuestEvent, "曜日の灯籠"},
        {"MaterialQuestButton", QuestEvent, "素材ひろい"}, {"CharaQuestButton", QuestChara, "テリー"},
        {"ExpQuestButton", QuestList, "卵の見える丘 上級"}, {"GoldQuestButton", QuestList, "残り回数 3/3回"}};
    Open(QuestHome);
    for (const auto& [button, page, words] : cases) {
        PressNamed(button);
        EXPECT_EQ(Here(), page) << button;
        EXPECT_TRUE(IsOnShow(words)) << TextsOnShow();
        PressNamed("Back");
    }
    // The home page is entered eight times, once at first and once after each of the seven
    // returns, and the map is asked for as often.
    EXPECT_EQ(Asked("/quest/map"), std::size(cases) + 1);

    PressNamed("LabyrinthButton");
    Answer("ストーリー6章をクリア");
    // Set to hard on purpose, so that the false below proves that the button for the newest quest
    // has switched the mode back.
    Share::Get().save.isHardButton = true;
    PressNamed("NewQuestButton");
    // The button jumps straight to the list, yet the chapter page stands in the history, so going
    // back leads through it.
    EXPECT_THAT(Pages().GetHistory(), ElementsAre(QuestHome, QuestChapter));
    EXPECT_FALSE(Share::Get().save.isHardButton);
}

TEST_F(QuestMenus, AChaptersLastStoryEndsOnItsPageWithTheWayBackOpen)
{
    Complete({1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 121, 401, 402, 501, 502, 601, 602});
    Open(QuestHome);
    PressNamed("MainQuestButton");
    EXPECT_FALSE(IsOnShow("0 / 0")) << "a chapter of stories has no stars";
    PressRow("第7章");
    Press("7-1 星降る港");
    SkipStory(*this);
    // The hub can be absent while the story plays, so it is looked for before Here() goes through
    // the page manager.
    StepUntil([] { return FindHub() && Here() == QuestChapter; });
    Answer("ダイヤを10個獲得しました");
    PressNamed("Back");
    EXPECT_EQ(Here(), QuestHome);
}

TEST_F(QuestMenus, AnEmptyMapWithoutPicturesLocksNobodyOut)
{
    server.Fail({.path = "image/quest/", .times = server::Fault::Always, .status = 404});
    EditMap([](Value& body) {
        // The section keeps its three inner lists and just their content is gone, so the reply
        // still has the shape the client reads.
        body.Items()[LISTS] = List(List(), List(), List());
        body.Items()[BANNERS] = List();
    });
    Open(QuestHome);
    for (const char* button : {"NewQuestButton", "EventQuestButton", "ExpQuestButton", "GoldQuestButton"}) {
        // None of these buttons has a quest to lead to, so a tap must leave the home page
        // standing.
        Tap(Page().At(button));
        Settle();
        EXPECT_EQ(Here(), QuestHome) << button;
    }
    PressNamed("MainQuestButton");
    PressNamed("Back");
    OpenList({.chapter = 1});
    EXPECT_TRUE(IsOnShow("はじまりの星灯"));
    TakeErrors();
}

TEST_F(QuestMenus, TheMapFollowsThePagesAndHardModeLocksUnfinishedChapters)
{
    // With quests 1 to 5 done, the page opens with the map at chapter 2.
    Complete({1, 2, 3, 4, 5});
    Open(QuestChapter);
    EXPECT_EQ(Map().anchoredPosition, MainQuestMap::GetChapterPos(2));
    PressNamed("NormalButton");
    // In hard mode chapter 2 is locked, and tapping its lock must not leave the page.
    PressNamed("LockImage");
    EXPECT_EQ(Here(), QuestChapter);

    // The second turn takes the first one's place.
    TapNamed("Next");
    // A turn takes longer than 0.6 seconds, so the tap on Previous arrives while the turn to the
    // next chapter still runs. The labels are still faded after both waits, and once all has
    // settled the map is back at chapter 2.
    StepSeconds(0.6);
    TapNamed("Previous");
    StepSeconds(0.6);
    EXPECT_FALSE(ShowsLabels());
    Settle();
    EXPECT_TRUE(ShowsLabels());
    EXPECT_EQ(Map().anchoredPosition, MainQuestMap::GetChapterPos(2));

    PressRow("第1章");
    EXPECT_TRUE(Share::Get().save.isHardButton);
    EXPECT_TRUE(IsOnShow("1-2 迷い風の坂道"));
}

TEST_F(QuestMenus, AChapterOnAnotherMapIsFadedToAndAMissingMapIsTheFirstOne)
{
    // A copy of all rows is changed and then stored as a new table. The second row gets the name
    // of a map that does not exist, and the page must still show a texture.
    std::vector rows(Tables().GetQuestChapterDataTable().begin(), Tables().GetQuestChapterDataTable().end());
    rows[1].map_name = "nowhere";
    SetTable(&QuestChapterData::chapter, rows);
    Complete({1, 2, 3, 4, 5});
    Open(QuestChapter);
    EXPECT_TRUE(Map().At<TextureImage>().texture);
    TapNamed("Next");
    // After 8 steps the map still stands at chapter 2, and 10 steps later it is exactly at chapter
    // 1. It changes place under the fade, where a slide between chapters takes far longer.
    Step(8);
    EXPECT_EQ(Map().anchoredPosition, MainQuestMap::GetChapterPos(2));
    Step(10);
    EXPECT_EQ(Map().anchoredPosition, MainQuestMap::GetChapterPos(1));
    TakeErrors();
}

TEST_F(QuestMenus, TheLastOpeningIsFollowedByDiamondsTheInvitationAndWhatIsToCome)
{
    EditMap([](Value& body) {
        body.Items()[CHAPTER] = List(1, 2);
        body.Items()[ASKS_FOR_OPINION] = true;
    });
    // Placed straight into the shared quest data, from which the page tells the gain of 10 once
    // the opening has ended.
    MainQuestData::GetData()->getDiamond = 10;
    Open(QuestChapter);
    EXPECT_FALSE(CanTap(Page().At("Back")));
    TapNamed("TouchPrompt");
    StepSeconds(0.5);
    // The three windows must come in this order, since each is answered before the next one is
    // waited for.
    Answer("ダイヤを10個獲得しました");
    Answer("ご意見をお聞かせください", "あとで");
    Answer("2章　近日公開予定");
    EXPECT_THAT(server.Paths(), testing::IsSupersetOf({"/quest/played", "/opinion/show"}));

    PressRow("第1章");
    PressNamed("Back");
    // Coming back from the list must not play the opening again, so the count of reports stays at
    // one.
    EXPECT_EQ(Asked("/quest/played"), 1);
    EXPECT_TRUE(CanTap(Page().At("Back")));
}

TEST_F(QuestMenus, AChaptersHardModeIsCompleteWithoutTheQuestThatHasNone)
{
    // Writes hard wins on the server, opens the home page so that the progress is fetched and
    // derived anew, and returns a copy of the last chapter's hard entry.
    const auto winInHard = [&](std::vector<int> quests) {
        server.EditPlayer([&](server::Player& player) {
            for (const int id : quests)
                player.progress.hardQuests[id] = {true, {true, true, true}, 1};
        });
        Open(QuestHome);
        return MainQuestData::GetData()->capterHardList.back();
    };
    Complete({1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 121});
    // Without hard wins chapter 3 is Open with 0 and 15. Wins in 11 to 14 make it Complete with 15
    // and 15, although 121 has no hard record.
    EXPECT_THAT(winInHard({}), FieldsAre(3, MainQuestData::Badge::Open, 0, 15));
    // Leaves the home page, so that the next call enters it afresh and asks for the new progress.
    Open(BLANK_PAGE);
    EXPECT_THAT(winInHard({11, 12, 13, 14}), FieldsAre(3, MainQuestData::Badge::Complete, 15, 15));
}

TEST_F(QuestMenus, AKeyOpensAWeeklyEventOnAnotherDay)
{
    // Server and client keep separate clocks, so both are moved on by a day. The login follows, so
    // that the session starts on the new day.
    server.AdvanceClock(server::Day);
    Clock::PinUnixTime(startTime + server::Day);
    Clock::PinZoneOffset(-10 * 3600); // where it is the day before, as the phone has it
    LogIn();
    MainQuestEvent::SetParam(Hub(), MainQuestEvent::TypeID::WEEK_EVENT);
    Open(QuestEvent);

    // This reply answers the first request alone. The second press reaches the sample server
    // itself, which spends the key and opens the event.
    server.Fail({.path = "/quest/openLockedQuest", .body = List(ToInt(SubResult::NO_ITEM), List(3, 0), List())});
    PressNamed("LockImage");
    Answer("曜日の鍵を1個使用して");
    Answer("曜日の鍵を所持していません");
    PressNamed("LockImage");
    Answer("<color=#0AC500FF>1個");
    Answer("を開放しました");
    EXPECT_TRUE(IsOnShow("あと30分"));
    EXPECT_EQ(Utils::GetItemNum(MainQuestEvent::WEEK_KEY_ID), 0);

    // Of the 30 minutes that the key has bought, 26 pass on the server's clock, which leaves the 4
    // that the home page shows.
    server.AdvanceClock(26 * server::Minute);
    PressNamed("Back");
    Open(QuestHome);
    EXPECT_TRUE(Sees("<color=#FF1D1DFF>あと4分"));
}

TEST_F(QuestMenus, AnEventsStoryPlaysOnceBeforeItsList)
{
    MainQuestList::SetParamEventQuest(Hub(), 0, 1, true, true);
    Pages().SetPage(QuestList);
    SkipStory(*this);
    ASSERT_TRUE(TapText("表示切替"));
    // The list was entered directly, yet its parent pages are in the history, so the way back
    // leads to the event page.
    EXPECT_THAT(Pages().GetHistory(), ElementsAre(firstPage, QuestHome, QuestEvent));
    PressNamed("Back");
    PressRow("星拾いの夕べ");
    EXPECT_EQ(Here(), QuestList);
    // The second visit goes to the list at once, so the story has been reported as read a single
    // time.
    EXPECT_EQ(Asked("/quest/scenarioRead"), 1);
}

TEST_F(QuestMenus, ARaidsStoryLeadsToItsOwnPage)
{
    MainQuestList::SetParamEventQuest(Hub(), 0, 2, true, true);
    Pages().SetPage(QuestList);
    SkipStory(*this);
    StepUntil([&] { return Sees("雲喰いの巨獣"); });
    EXPECT_EQ(Here(), EventHome);
}

TEST_F(QuestMenus, ACharacterWhoHasJoinedSinceTheLastVisitCanBePicked)
{
    server::Unit terry;
    // Takes unit 9 away from the player but keeps a copy to give back later. The sample player
    // must own it, as an empty map node has no value to read.
    server.EditPlayer([&](server::Player& player) { terry = player.units.extract(9).mapped(); });
    Open(QuestChara);
    Press("テリー");
    EXPECT_EQ(Here(), QuestChara);
    // The unit is returned while another page is open, so the character page has to notice it on
    // being entered again.
    Open(BLANK_PAGE);
    server.EditPlayer([&](server::Player& player) { player.units[9] = terry; });
    Open(QuestChara);
    Press("テリー");
    EXPECT_TRUE(IsOnShow("第1話 五回目の通りすがり"));
}

TEST_F(QuestMenus, CharactersAreFilteredByJob)
{
    Open(QuestChara);
    Press("未達成");
    Press("騎士");
    Press("OK");
    EXPECT_TRUE(IsOnShow("テリー"));
    EXPECT_FALSE(IsOnShow("リザ"));
}

TEST_F(QuestMenus, TheTutorialsHandLeadsToTheFirstStoryWithoutAskingForTheMap)
{
    BeginTutorialAt(150);
    Open(QuestHome);
    // The three targets lie on three successive pages: home, chapters and list.
    for (const char* target : {"メインストーリー", "第1章", "1-1 はじまりの星灯"}) {
        // Searches the visible texts of the current page and yields null until the target is
        // there. It is run again after the wait, so the tap goes to the object that is on show by
        // then.
        const auto find = [&] {
            const auto texts = Page().At("Body").AllBelow<Text>(Hidden::Skipped);
            const auto found = std::ranges::find(texts, target, &Text::text);
            return found == texts.end() ? nullptr : *found;
        };
        ASSERT_TRUE(StepUntil(find));
        StepSeconds(3); // until the hand points, and takes the tap for what lies below it
        Tap(find()->Host());
    }
    EXPECT_EQ(AwaitStory(*this), "1_1_1");
    EXPECT_EQ(Sent("utorial"), List(170));
    EXPECT_EQ(Asked("/quest/"), 0);
}

TEST_F(QuestMenus, AfterTheStoryTheHandLeadsIntoTheFirstBattle)
{
    BeginTutorialAt(170);
    // An empty page stands in for the support choice, so the test does not depend on its content.
    // It cannot lead on by itself, which is why the confirm page is opened by hand below.
    ReplacePage(SupportSummonSelect, R"(<BasePage name="Support" from="ui/Page"/>)");
    OpenList({.chapter = 1});
    Tap(Page().At("Pager"));
    StepUntil([] { return Here() == SupportSummonSelect && !Pages().IsMoving(); });
    Open(QuestConfirm);
    Tap(Page().At("BattleButton"));
    EXPECT_EQ(AwaitStory(*this), "1_1_2");
    EXPECT_EQ(Asked("/quest/"), 0);
}

TEST(QuestTime, IsToldInWholeHoursOrMinutes)
{
    // Units are rounded down and a negative rest counts as zero: 7199 seconds are one short of two
    // hours and give 1 hour, 3599 give 59 minutes, and both 59 and -90 give 0 minutes.
    for (const auto& [seconds, text] :
        {std::pair{7199, "あと1時間"}, {3599, "あと59分"}, {59, "あと0分"}, {-90, "あと0分"}})
        EXPECT_EQ(MainQuestHome::GetParseString(seconds), text);
}

} // namespace
} // namespace game
