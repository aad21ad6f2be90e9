/*
 * Plays the result pages from the first mission to the way out, and checks that what the player
 * sees, what the model books and what the server holds agree. A result reaches the page in one of
 * two ways: it is left ready by LeaveRichResult or LeavePlainResult, or the saved battle carries a
 * request flag and the page asks the server. Either has to be in place before the page is set. A
 * second fixture further down hosts single contents, such as those of raids and expeditions, in a
 * small result of their own.
 */
#include "tests/game/result/SampleResult.h"

#include "engine/format/Strings.h"
#include "engine/io/Files.h"
#include "engine/ui/Text.h"
#include "game/assets/PictureAddress.h"
#include "game/core/rules/Rewards.h"
#include "game/core/state/Save.h"
#include "game/data/master/Catalogue.h"
#include "game/data/records/events/EventRewardData.h"
#include "game/data/records/events/RaidData.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/model/labyrinth/LabyrinthNet.h"
#include "game/result/ResultBase.h"
#include "game/result/contents/ResultBattlePoint.h"
#include "game/result/contents/ResultExpeditionInfo.h"
#include "game/result/contents/ResultLabyrinthDropWindow.h"
#include "game/result/windows/RareDropStaging.h"
#include "game/ui/page_inputs/SupportSummonSelectCookie.h"
#include "server/player/Player.h"
#include "tests/support/Books.h"
#include "tests/support/MainScene.h"
#include "tests/support/Reaping.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using testing::IsEmpty;
using testing::SizeIs;

constexpr Vec2 NOWHERE{320, 1030}; // on no button
// Listed in the order in which the rich result must bring them up. PlayUntil uses the same words
// to notice a pop-up, so a text has to be unique to its window.
constexpr const char* POP_UPS[] = {
    "メリッサ 1体", "技量が3アップ", "神獣メダル2枚", "回復しました", "50pt報酬", "200pt報酬"};

// Opens the result page in the main scene and answers its pop-ups, either patiently or in haste.
class QuestResultTest : public MainScene {
protected:
    // Waits until the page is in place, but not until the result has been played, so a test can
    // still step in early.
    void Begin()
    {
        Pages().SetPage(SubPage::QuestResult);
        StepUntil([] { return Pages().GetCurrentPageId() == SubPage::QuestResult && !Pages().IsMoving(); });
    }

    static bool Shows(std::string_view path) { return Page().At(path).IsShown(); }
    static std::string TextOf(std::string_view path) { return Page().At<Text>(path).text; }

    // Answers whatever pops up, until `goal` shows. Tells which pop-ups came, and what the page of rewards said then.
    std::pair<std::vector<std::string>, std::string> PlayUntil(std::string_view goal, bool hurries)
    {
        std::vector<std::string> popUps;
        std::string rewards;
        // The missions are the first thing awaited, so that no tap is spent before the result has
        // begun.
        StepUntil([&] { return Shows("Missions/Obj"); });
        // The limit of rounds ends the loop if the goal never shows, and the test then fails on
        // its own checks.
        for (int round = 0; round < 2000 && !Shows(goal); ++round) {
            // A patient player lets each animation end, while a hurried one taps on in the middle
            // of it.
            if (!hurries)
                Settle();
            if (!hurries && round < 20)
                Shot(fmt::format("{:02}", round));
            for (const char* words : POP_UPS) {
                // A window can stay for several rounds, so it is noted again only after a
                // different one has come between.
                if (Sees(words) && (popUps.empty() || popUps.back() != words))
                    popUps.push_back(words);
            }
            if (Shows("Rewards"))
                rewards = TextsBelow(Page().At("Rewards"));
            Answer();
        }
        return {popUps, rewards};
    }

    // Starts the quest on the server and then writes the local save as if the battle had been
    // fought and won. The start has to be sent first, because the server pays out a quest that it
    // knows to be under way.
    void WinOnTheServer(int questId, int64_t lender = 1)
    {
        server.EditPlayer([](server::Player& player) { player.progress.quests[1].isCleared = true; });
        SendQuestStart start;
        // Assigns the shared base part alone and leaves the other fields of the request at their
        // defaults.
        static_cast<QuestEntry&>(start) = {0, questId, 1, 31, lender};
        Ask(start);
        SaveQuestBattle& battle = Share::Get().saveQB;
        battle.questId = battle.battleId = questId;
        battle.mission.isMissionSuccess = {true, true, true};
        // Tells the result page to fetch the result from the server when it opens.
        battle.resultReq = true;
    }

private:
    void Answer()
    {
        const Text* ok = FindText("OK");
        // While ObjOK is on show an OK is not pressed, since that button leaves the page. The tap
        // then goes to an empty spot, which moves the result on.
        if (ok && CanTap(ok->Host()) && !Shows("ObjOK"))
            Tap(ok->Host());
        else
            TapAt(NOWHERE);
    }

    static std::string TextsBelow(const Object& root)
    {
        std::string all;
        // The separator lets a test match a whole text: |31,000| would not be found in 131,000.
        for (const Text* text : root.AllBelow<Text>(Hidden::Skipped))
            all += text->text + "|";
        return all;
    }
};

TEST_F(QuestResultTest, TappingThroughGivesTheSameAsWatching)
{
    // Both runs start from a fresh game with the same result. Comparing pop-ups, final rewards and
    // book differences together shows that haste neither skips a reward nor books one twice.
    const auto play = [&](bool hurries) {
        Restart();
        LeaveRichResult();
        Begin();
        const auto [popUps, rewards] = PlayUntil("ObjOK", hurries);
        return std::tuple(popUps, rewards, DifferencesInTheBooks(server));
    };
    const auto watched = play(false);
    EXPECT_THAT(std::get<0>(watched), testing::ElementsAreArray(POP_UPS));
    EXPECT_THAT(std::get<1>(watched), testing::HasSubstr("|31,000|"));
    EXPECT_EQ(play(true), watched);
}

TEST_F(QuestResultTest, AWinIsReportedBookedAndLeadsToTheListWithTheBooksInOrder)
{
    WinOnTheServer(2);
    Begin();
    // The flag is taken back as soon as the result has been fetched, so it is not asked for again.
    EXPECT_FALSE(Share::Get().saveQB.resultReq);
    // The mark comes with the animation, so it is missing at first and there once the page has
    // settled.
    EXPECT_FALSE(Sees("COMPLETE"));
    Settle();
    EXPECT_TRUE(Sees("COMPLETE"));
    PlayUntil("ObjOK", false);
    EXPECT_FALSE(Shows("ObjRetry")) << "a first win";

    TapNamed("ObjOK");
    // The second tap falls while the page is already on its way out and must not disturb the
    // change of page.
    Tap(Page().At("ObjOK"));
    Settle();
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::QuestList);
    // The result must not be in the history, or going back from the list would open it again.
    EXPECT_THAT(Pages().GetHistory(), testing::Not(testing::Contains(SubPage::QuestResult)));
    EXPECT_THAT(server.Requests("/quest/end"), SizeIs(1));
    EXPECT_THAT(DifferencesInTheBooks(server), IsEmpty());
}

TEST_F(QuestResultTest, ChestsOfGoldAndDiamondsLeaveTheBooksInOrder)
{
    WinOnTheServer(30501);
    Begin();
    TapThroughResult(*this);
    EXPECT_TRUE(Sees("×1600") && Sees("×5"));
    TapNamed("ObjOK");
    Settle();
    EXPECT_THAT(DifferencesInTheBooks(server), IsEmpty());
}

TEST_F(QuestResultTest, AReplyWithoutRewardsBooksNothingAndIsNotAskedForAgain)
{
    // No quest was started on the server, so its reply has no rewards to give.
    Share::Get().saveQB.resultReq = true;
    Pages().SetPage(SubPage::QuestResult);
    TapText("OK");
    EXPECT_THAT(DifferencesInTheBooks(server), IsEmpty());
    // After a restart the flag is read from the save, which shows that its removal was stored too.
    Restart();
    EXPECT_FALSE(Share::Get().saveQB.resultReq);
}

TEST_F(QuestResultTest, TheResultOfAQuestThatAnUpdateHasTakenLeadsHome)
{
    constexpr int GONE = 99999;
    // The raid page finds its quest through the boss, so the boss table is replaced by one that
    // points to the same missing quest.
    SetTable(&RaidBossData::id, {{.id = 1, .quest_id = GONE}});
    for (const SubPage page : {SubPage::QuestResult, SubPage::RaidResult}) {
        LeavePlainResult();
        Share::Get().saveQB.questId = GONE;
        Share::Get().saveQB.raid.bossDataId = 1;
        Pages().SetPage(page);
        TapThroughResult(*this);
        TapNamed("ObjOK");
        Settle();
        EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::MypageHome);
    }
}

TEST_F(QuestResultTest, NothingOfAResultThatWasLeftEarlyShowsInTheNext)
{
    LeaveRichResult();
    Begin();
    TapNamed("ObjSkip");
    Settle();
    // Skipping shortens the show and not the booking: the new unit is in stock all the same.
    EXPECT_TRUE(Model().GetStockUnitInfo(25));

    // The party is cut to one member, so a growth display left over from the first result would
    // show at the second place.
    LeavePlainResult().partyExp.resize(1);
    Begin();
    EXPECT_THAT(PlayUntil("ObjOK", false).first, IsEmpty());
    EXPECT_TRUE(Shows("Unit0/Growth") && !Shows("Unit1/Growth"));
    // Counts the children and not just the visible ones, so chests kept from the result before
    // would be noticed.
    EXPECT_EQ(Page().At("Booty/Content").ChildCount(), 5);
    EXPECT_THAT(server.Requests("/quest/end"), IsEmpty());
}

TEST_F(QuestResultTest, AChestShowsItsContentOnlyAfterTheStaging)
{
    LeavePlainResult().releaseHiddenID = 3;
    Begin();
    StepUntil([] { return Shows("Booty/Obj"); });
    // Ten steps in, the chests are on the page but their staging still runs. The tap must not open
    // a detail window, which is why the OK button is free once the pop-up has been answered.
    Step(10);
    Object& first = Page().At("Booty/Content").ChildAt(0);
    Tap(first);
    Settle();
    EXPECT_TRUE(Sees("が出現しました。"));
    TapText("OK");
    Settle();
    ASSERT_TRUE(CanTap(Page().At("ObjOK")));

    // The same tap after the staging opens the window, and this covers the button.
    Tap(first);
    Settle();
    EXPECT_FALSE(CanTap(Page().At("ObjOK"))) << "the detail window lies over it";
}

TEST_F(QuestResultTest, ARetryLeadsThroughTheSupportChoiceUnlessTheEventHasEnded)
{
    const std::tuple<int, QuestType, SubPage> cases[] = {
        {2, QuestType::MainNormal, SubPage::SupportSummonSelect}, {30102, QuestType::Event, SubPage::QuestList}};
    server.GrowPlayer();
    for (const auto& [questId, type, next] : cases) {
        if (type == QuestType::Event) {
            // A hundred years put the clock past the end of the event. The product is
            // 3,153,600,000, which exceeds a 32-bit int, hence the LL.
            server.AdvanceClock(100LL * 365 * 86'400);
            // The client learns the server's time on starting, so the restart must follow the
            // change of the clock.
            Restart();
        }
        LeavePlainResult();
        Share::Get().saveQB.questId = questId;
        Share::Get().saveQB.questType = type;
        // The retry button belongs to quests that were cleared before, and a first win does not
        // show it.
        Share::Get().save.isClearedQuest = true;
        Begin();
        TapText("もう一度");
        StepUntil([] { return Pages().GetCurrentPageId() != SubPage::QuestResult; });
        EXPECT_EQ(Pages().GetCurrentPageId(), next);
        if (type == QuestType::MainNormal) {
            Settle();
            // The support choice is entered from the result, but going back from it must lead to
            // the list.
            EXPECT_EQ(Pages().GetBeforeHistory(), SubPage::QuestList);
            EXPECT_EQ(SupportSummonSelectCookie::Get().bg, "std_bg_09");
            // The quest is handed on to the confirm page, so the player does not have to choose it
            // again.
            EXPECT_EQ(Main::GetCookie<MainQuestConfirm::Cookie>()->questId, questId);
        }
    }
}

TEST_F(QuestResultTest, TheTutorialAsksNothingAndReportsItsStepOnLeaving)
{
    Model().tutorialId = 200;
    Share::Get().saveQB.questId = 2;
    Begin();
    TapNamed("ObjSkip");
    Settle();
    // During the tutorial the result is not fetched from the server, and the reached step 205 is
    // reported on leaving.
    EXPECT_THAT(server.Requests("/quest/end"), IsEmpty());
    EXPECT_EQ(server.Requests("/tutorial/").at(0).request.body[0], 205);
}

TEST_F(QuestResultTest, AStrangerCanBeAskedToBeAFriend)
{
    ResultSupportNet& lender = LeavePlainResult().support;
    lender.userId = 7; // who has no ties to a new player
    lender.relevance = Relevance::OTHERS;
    // A name in the form of a text tag. Were it read as one, its nine characters would be missing
    // from the 23 counted below.
    lender.name = "<size=99>";
    Begin();
    TapThroughResult(*this);
    TapText("フレンド申請");
    StepUntil([&] { return Sees("フレンド申請を送りました"); });
    EXPECT_EQ(FindText("フレンド申請を送りました")->Length(), 23) << "the name is no tag";
    TapText("OK");
    EXPECT_FALSE(Shows("ButtonApply"));
}

TEST_F(QuestResultTest, TheRankUpTellsTheApOfEveryRankGainedAndGoldStopsAtItsLimit)
{
    // Leaves room for 10 more gold, so the reward would pass the maximum and the display must stop
    // at 999,999,999.
    Model().userInfo.SetGold(UserInfo::MAX_GOLD - 10);
    ReceiveQuestSkip& reply = LeavePlainResult();
    // Total and gain are equal, so the player rises from no experience to the threshold of rank 4
    // in one go. The 66 AP are for all the ranks passed and not just for the last.
    reply.nowExp = reply.addExp = Utils::GetPlayerNeedExp(4);
    Begin();
    StepUntil([&] { return Sees("APが66回復しました"); });
    PlayUntil("ObjOK", false);
    EXPECT_EQ(TextOf("TextHaveGold"), "999,999,999");
    EXPECT_EQ(TextOf("TextRank"), "4");
}

TEST_F(QuestResultTest, TheWayOnFetchesWhatHeaderAndFooterShow)
{
    LeavePlainResult();
    Begin();
    TapThroughResult(*this);
    // Drops what was requested so far, so the count below covers nothing but the way out.
    server.ForgetRequests();
    TapNamed("ObjOK");
    StepUntil([] { return Pages().GetCurrentPageId() == SubPage::QuestList && !Pages().IsMoving(); });
    EXPECT_THAT(server.Requests("/main/getFrameInfo"), SizeIs(1));
}

TEST_F(QuestResultTest, ThePointsStillNeededAreAWholeNumber)
{
    EventRewardData rewards;
    rewards.dicEventReward.Add(
        1, {.event_id = 1, .need_val = 12'345'679, .listReward = {{KindParam::Category::Gold, 0, 5}}});
    // The new table holds a single reward and replaces the stored one as a whole.
    MasterDictionary<EventRewardType, EventRewardData> table;
    table.Add(EventRewardType::ACHIVEMENT_POINT, std::move(rewards));
    Tables().Store(std::move(table));
    ReceiveQuestSkip& reply = LeavePlainResult();
    // One point is gained and 12,345,679 are needed, so 12,345,678 remain. The number must appear
    // with all its digits, and no reward window may come up.
    reply.eventId = reply.nowPoint1 = reply.addPoint1 = 1;
    Open(SubPage::QuestResult);
    EXPECT_TRUE(Sees("あと12345678pt"));
    EXPECT_FALSE(Sees("pt報酬"));
}

TEST_F(QuestResultTest, TheEventsPiecesAreToldWithThoseOfTheChests)
{
    ReceiveQuestSkip& reply = LeavePlainResult();
    reply.eventId = 1;
    reply.nowPoint2 = 7777;
    // Turns the second chest into the event's own item. The page then has to show 7777 from the
    // reply and the one from the chest together, which is 7778.
    reply.bootyNet.listDrop[1]->masterId = Utils::GetPointEventItemID(1);
    Open(SubPage::QuestResult);
    EXPECT_TRUE(Sees("7778"));
}

TEST_F(QuestResultTest, AnEventThatTheTablesLackDoesntKeepTheRestFromThePlayer)
{
    // No record exists for this event, and the page must still reach its last button.
    LeavePlainResult().eventId = 777;
    Begin();
    TapThroughResult(*this);
    EXPECT_TRUE(CanTap(Page().At("ObjOK")));
}

// A server that never held one may leave out their sheet.
TEST_F(QuestResultTest, AVictoryIsPaidOutAlsoWithoutATableOfPointEvents)
{
    CSVAccessor tables;
    for (const MasterFile& file : MasterFiles()) {
        const std::string path = fmt::format("{}/host/master/{}.json", Files::PackagedFolder(), file.name);
        // Renames the sheet in the text before it is parsed, so the tables load without the point
        // events while the other sheets stay as they are.
        tables.LoadFile(file, Replace(Files::ReadText(path).value(), "ポイントイベント", "ほか"));
    }
    Tables() = tables;
    LeavePlainResult();
    Begin();
    TapThroughResult(*this);
    EXPECT_TRUE(CanTap(Page().At("ObjOK")));
}

TEST_F(QuestResultTest, ARevealWhosePictureIsLostCanStillBeClosed)
{
    // Fails often enough that repeated attempts to load the picture do not succeed either.
    server.Fail({.path = PictureAddress::GetSummonBodyURL(27).bundle, .times = 99, .status = 404});
    const TaskHandle reveal = Hub().Run(RareDropStaging::CoReveal(Hub(), KindParam::Category::Summon, 27));
    TapNamed("ObjTouchScreen");
    Settle();
    // The reveal runs as a task of its own, so its end shows that the tap was accepted without a
    // picture.
    EXPECT_TRUE(reveal.HasEnded());
    TakeErrors();
}

// The contents of the other results, in a result of their own.
class OtherResults : public MainScene {
protected:
    // Spawns a result with one page and one node, and puts the named prefab into it as the
    // content. T must be the type of that prefab. The caller sets the parameters on the returned
    // reference before calling Play.
    template <class T>
    T& Holding(const std::string& name)
    {
        result = SpawnXml(fmt::format(R"(<ResultBase name="Result" from="Prefab/Result/ResultBase"><Object name="Pages">
            <ResultPage name="Page" from="Prefab/Result/ResultPage"><ResultPageNode name="Node">
            <{0} name="Content" from="Prefab/Result/{0}"/></ResultPageNode></ResultPage></Object></ResultBase>)",
                              name),
            Pages().pageUpper)
                     .At<ResultBase>();
        // No page has created this result, so it is given its manager and brought into its first
        // state here, ahead of Start.
        result->managerMain = Hub();
        result->InitFirstState();
        return result->Content<T>();
    }

    // Runs the result until nothing moves any more. The end is noted in the trace, so a test can
    // tell whether the content is still waiting for a tap.
    void Play()
    {
        result->Start([this] { trace += "end"; });
        Settle();
        Shot("played");
    }

    std::string TextOf(std::string_view path) const { return result->At<Text>(path).text; }
    bool Shows(std::string_view path) const { return result->At(path).IsShown(); }

    // Filled by Holding, which therefore has to come before Play and the two lookups above.
    Ref<ResultBase> result;
};

TEST_F(OtherResults, AnExpeditionsRateStopsAtAHundred)
{
    // 95 and 10 would make 105, so the picture for the full rate takes the place of the number.
    Holding<ResultExpeditionInfo>("ResultExpeditionInfo").SetParam(95, 10);
    Play();
    EXPECT_TRUE(Shows("ObjAchiveRateMax") && !Shows("NumAchiveRate"));
    TapText("OK");
    Step(2);
    EXPECT_EQ(trace, "end");
}

TEST_F(OtherResults, BattlePointsAreRankedAndAStrangerCanBeAsked)
{
    Holding<ResultBattlePoint>("ResultBattlePoint")
        .SetParam({{"ミチル", 120, Relevance::OTHERS, 7}, {"ソラノ", 300, Relevance::FRIEND}, {"ホタル", -1}}, false);
    Play();
    // The line with 300 points stands above the one with 120, although it was given second. The
    // entry with -1 gets a line without points, and a fourth line does not show.
    EXPECT_EQ(TextOf("Line0/TexName") + TextOf("Line1/TexName"), "ソラノミチル");
    EXPECT_FALSE(Shows("Line2/TexPoint") || Shows("Line3"));

    TapText("フレンド申請");
    TapText("OK");
    StepUntil([&] { return Shows("Line1/Applied"); });
}

TEST_F(OtherResults, ARaidsPlacesAreMedalsNumbersOrNothing)
{
    using enum Relevance;
    Holding<ResultRaidPoint>("ResultRaidPoint")
        .SetParam({{"ソラノ", 900, FRIEND, 2, 1}, {"ミチル", 800, OTHERS, 6, 0}, {"ホタル", 10, MYSELF, 9, 4}});
    Play();
    // The last value of an entry is the place: 1 shows as a medal, 4 as a number in the player's
    // own part, and 0 shows neither.
    EXPECT_TRUE(Shows("Line0/ImageRank") && Shows("NodePointsMySelf/Own") && Sees("4位"));
    EXPECT_FALSE(Shows("Line1/ImageRank") || Shows("Line1/TextRank") || Sees("フレンド"));
}

TEST_F(OtherResults, TheLabyrinthsWindowShowsWhatFitsAndWaitsForItsButton)
{
    LabyrinthDropNet drop;
    // Nine entries are more than the window has room for. The first becomes item 12, so that
    // finding its name proves that the start of the list is shown.
    drop.listDrop.assign(9, {KindParam::Category::Item, 11, 7, 2});
    drop.listDrop.front().mId = 12;
    Holding<ResultLabyrinthDropWindow>("ResultLabyrinthDropWindow").SetParam(drop);
    Play();
    // A tap beside the button must not close the window, whose lines are still checked afterwards.
    TapAt(NOWHERE);
    Settle();
    EXPECT_TRUE(Shows("Line3") && Sees(Tables().GetItemListDataTable().At(12).name));
    TapText("OK");
    Settle();
    EXPECT_TRUE(!Shows("Line3") && Shows("ObjOK"));
}

} // namespace
} // namespace game
