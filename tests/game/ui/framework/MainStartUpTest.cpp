/*
 * Follows the start of the main scene: which page it opens first, whether it fetches the player's
 * values, whether it offers to resume a battle and how it takes up the tutorial. Each test
 * prepares the server, the save data or the tutorial step, enters the scene and looks at the page
 * reached and the spy's notes. The tests near the end go through the tutorial itself, including
 * its opening story and the clean-up when it is over.
 */
#include "engine/scene/Scenes.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/MainStatusBar.h"
#include "game/ui/page_inputs/MainEvent.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "server/player/Player.h"
#include "tests/game/ui/framework/SpyPages.h"
#include "tests/support/StoryReader.h"

namespace game {
namespace {

using enum SubPage;

using MainStartUp = SpyPages;

TEST_F(MainStartUp, FetchesTheFramesValuesUnlessTheFirstPageDoesSo)
{
    // The amount differs on the server only, so the model shows 777 as soon as the values have
    // been fetched and not before.
    server.EditPlayer([](server::Player& player) { player.gold = 777; });
    for (const SubPage id : {MypageHome, QuestResult, UnionResult, RaidResult}) {
        EnterMain(id);
        EXPECT_EQ(Current(), id);
        EXPECT_NE(Model().userInfo.Gold(), 777);
    }
    EnterMain(QuestList);
    EXPECT_EQ(Model().userInfo.Gold(), 777);
    // The page asked for is used up by the start, so the next one without a request goes home.
    EXPECT_EQ(Model().gameToMain.subpage, MypageHome);
    EXPECT_TRUE(CanTap(Page().At("Back")));
}

TEST_F(MainStartUp, GoesHomeWhenItIsHandedNoPage)
{
    EnterMain(Empty);
    EXPECT_EQ(Current(), MypageHome);
}

TEST_F(MainStartUp, SkipsTheRefreshWhereTheTutorialHasNoReplyForIt)
{
    EnterMain();
    // Entering the scene has sent requests of its own. They are dropped so that the check below
    // sees only what the refresh sends.
    server.ForgetRequests();
    const int gold = Model().userInfo.Gold();
    for (const int step : {100, 231, 239, 241}) {
        Model().tutorialId = step;
        Await(Pages().CoServerHeaderFooter());
    }
    EXPECT_THAT(server.Paths(), testing::IsEmpty());
    EXPECT_EQ(Model().userInfo.Gold(), gold);
}

TEST_F(MainStartUp, OffersAnUnfinishedBattleAfterTheFirstDownload)
{
    // Each row gives the kind of battle, whether it had ended, the player's answer and the page or
    // scene where that must lead.
    const struct {
        QuestType type;
        bool hasEnded;
        std::string answer, goal;
    } cases[] = {
        {QuestType::MainNormal, false, "OK", "Battle"},
        {QuestType::MainNormal, true, "OK", "QuestResult"},
        {QuestType::Raid, true, "OK", "RaidResult"},
        {QuestType::Union, false, "OK", "Battle"},
        {QuestType::Union, true, "OK", "UnionResult"},
        {QuestType::Union, false, "キャンセル", "MypageHome"},
    };
    for (const auto& [type, hasEnded, answer, goal] : cases) {
        SCOPED_TRACE(goal);
        SaveQuestBattle& battle = Share::Get().saveQB;
        battle.questType = type;
        battle.resumeReq = true;
        // A union battle does not say in the save that it has ended. That is known from
        // unionStatus alone, which is 2 in that case.
        battle.resultReq = hasEnded && type != QuestType::Union;
        // The saved battle and the player's present session carry the same id, so the battle
        // belongs to the session that is running.
        battle.unionSessionId = Model().unionSessionId = 44;
        Model().unionStatus = hasEnded ? 2 : 1;
        Model().isAssetBundleDownloadTitle = true;

        ChangeScene("Main", true);
        TapText(answer);
        Settle();
        // In a battle there is no hub and therefore no current page, so the scene's name is
        // compared instead.
        EXPECT_EQ(FindHub() ? NameOf(Current()) : Scenes::ActiveName(), goal);
        EXPECT_FALSE(Model().isAssetBundleDownloadTitle);
        if (goal == "UnionResult") {
            // Read back from disk: the start must have saved that the battle is now waiting for
            // its result and no longer for its resumption.
            Share::Get().FileLoadQB();
            EXPECT_TRUE(battle.resultReq && !battle.resumeReq);
            EXPECT_EQ(Model().mainToGame.unionSessionId, 44);
        }
    }
}

TEST_F(MainStartUp, TheTutorialGoesFromItsMovieThroughTheSecondOpeningToTheHomePage)
{
    // This server's player has finished the tutorial.
    for (const int step : {100, 110, 115})
        server.Fail({.path = "/tutorial/set", .edit = [step](server::Value& body) { body = server::List(step); }});
    Model().tutorialId = 90;
    ChangeScene("Main");
    TapText("再生する");
    TapNamed("TouchButton");
    EXPECT_EQ(SkipStory(*this), "op_2_1");
    // While the scene changes there is no hub, and a new hub has no page at first, so both are
    // awaited.
    StepUntil([] { return FindHub() && Pages().GetCurrentPage(); });
    Settle();
    EXPECT_EQ(Model().tutorialId, 115);
    EXPECT_EQ(TakeNotes(), "MypageHome.Init");
    EXPECT_TRUE(GlobalUI::Get().statusBar->IsShow());
}

TEST_F(MainStartUp, TheTutorialLeavesItsOpeningOutIfTheServerPassesOverIt)
{
    // The server's reply puts the tutorial at 240, its end, although the client stood at 60, and
    // the client must follow it.
    Model().tutorialId = 60;
    EnterMain();
    EXPECT_EQ(Model().tutorialId, 240);
    EXPECT_EQ(Model().toAdv.scenarioKey, "");
}

TEST_F(MainStartUp, TheTutorialsGuidesAndItsHoldOnTheFooterLastUntilItsEnd)
{
    Model().tutorialId = 230;
    EnterMain();
    Open(UnitHome);
    Open(MypageHome);
    EXPECT_TRUE(Hub().tutorialFocus && Hub().tutorialHelp && Hub().tutorialSerif);
    // The shop button in the footer is held during the tutorial, so this tap must leave the home
    // page open.
    TapText("ショップ");
    Settle();
    EXPECT_EQ(Current(), MypageHome);

    // Set only to be lost: the end of the tutorial starts the home page afresh and must forget the
    // cookies.
    Main::SetCookie(MainEvent{});
    TakeNotes();
    Pages().TutorialEnd();
    Settle();
    EXPECT_EQ(Model().tutorialId, 240);
    EXPECT_EQ(TakeNotes(), "MypageHome.Init");
    EXPECT_FALSE(Main::GetCookie<MainEvent>());
    EXPECT_FALSE(Hub().tutorialFocus || Hub().tutorialHelp || Hub().tutorialSerif);
    // The same tap as before, which now has to work because the hold on the footer is gone.
    TapText("ショップ");
    Settle();
    EXPECT_EQ(Current(), ShopHome);
}

} // namespace
} // namespace game
