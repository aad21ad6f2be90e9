/*
 * Plays the tutorial from the first start to the free home page, and then tries to upset it. The
 * fixture puts a registered player at a chosen step on the server and starts the game, so a case
 * can begin in the middle of the road. Progress is judged by the server's side, from the step it
 * holds and the requests it has received, and by the cuts and the pointed buttons noted on the
 * way. The cases after the full walk skip, interrupt, restart or fidget at awkward moments and
 * check that the tutorial still goes on or lets the player go.
 */
#include "tests/support/TutorialRoad.h"

#include "game/battle/flow/BattleTarget.h"
#include "game/battle/hud/tutorial/BattleTutorial.h"
#include "game/battle/hud/tutorial/BattleTutorial2.h"
#include "game/core/state/Param.h"
#include "game/core/utils/Tutorial.h"
#include "game/ui/framework/TutorialSteps.h"
#include "server/player/Player.h"
#include "tests/support/BattleScene.h"
#include "tests/support/Fighting.h"
#include "tests/support/MainScene.h"
#include "tests/support/RestlessPlayer.h"
#include "tests/support/StoryReader.h"

namespace game {
namespace {

using testing::ElementsAre;

class NewcomerWalk : public TutorialRoad {
protected:
    void BeginAt(int step)
    {
        Register();
        // The step is changed after the registration, which creates the player, and before the
        // start, at which the client picks it up.
        server.EditPlayer([step](server::Player& player) { player.tutorialStep = step; });
        TapStart();
    }

    std::vector<int> StepsSent() const
    {
        std::vector<int> steps;
        // The first element of each request's body is the step. The order of sending and any
        // repeats are kept, so a step sent twice shows up in the comparison.
        for (const server::Exchange& exchange : server.Requests("/tutorial/set"))
            steps.push_back(exchange.request.body[0].Int());
        return steps;
    }
};

TEST_F(NewcomerWalk, Tutorial)
{
    skips = false;
    takesPictures = true;
    BeginANewGame();
    ASSERT_TRUE(FollowTo(210));
    EXPECT_EQ(Model().userInfo.Rank(), 2);
    EXPECT_EQ(Model().userInfo.apMax, 21);
    ExpectAFreeHomePage();
    Shot("free");

    // The cuts in the order they were met, from -1 to 14 with no 8. A cut that is repeated or
    // comes out of turn fails the check as well.
    EXPECT_THAT(cuts, ElementsAre(-1, 0, 1, 2, 3, 4, 5, 6, 7, 9, 10, 11, 12, 13, 14));
    // Tens from 60 to 240, with 115 and 205 between them. FollowTo was asked only for 210; the
    // last three steps have gone out by the time the home page is found free.
    EXPECT_THAT(StepsSent(),
        ElementsAre(
            60, 70, 80, 90, 100, 110, 115, 120, 130, 140, 150, 160, 170, 180, 190, 200, 205, 210, 220, 230, 240));
    EXPECT_THAT(pointedAt,
        ElementsAre("Present", "ButtonBulk", "ButtonClose", "UnitButton", "Button3", "Cell0", "WeaponSlot", "Cell0",
            "ButtonChange", "MypageButton", "Quest", "MainQuestButton", "Button", "NodeButton", "NodeButton",
            "Row(Clone)", "BattleButton", "UnitButton", "Button2", "Cell0", "2", "ButtonAcquire", "ButtonBulk",
            "ButtonAcquire", "MypageButton"));

    // The checks below read the server's copy of the player, so they show that the results arrived
    // there and were not merely displayed by the client.
    const server::Player player = server.GetPlayer();
    EXPECT_EQ(player.units.at(2).weapon, 19);
    EXPECT_EQ(player.units.at(2).treeLevel, 2);
    EXPECT_TRUE(player.summons.contains(33));
    EXPECT_TRUE(player.progress.quests.at(2).isCleared);
    EXPECT_EQ(player.progress.deeds.at("wins").ever, 1);
    EXPECT_THAT(player.preferences.seenPopups, ElementsAre(0, 0, 1, 1, 0, 0, 0)) << "what it has told already";
}

using TutorialTrouble = NewcomerWalk;

TEST_F(TutorialTrouble, TheFirstBattleCanBeSkippedInTheMiddleOfASkillAndTellsTheServerOnce)
{
    BeginAt(TutorialStep::OPENING);
    SkipStory(*this);
    skips = false;
    // The list of cuts is empty until the first one begins, so it is tested before its last entry
    // is read.
    ASSERT_TRUE(FollowUntil([&] { return !cuts.empty() && cuts.back() == BattleTutorial::UnitSkillEffect; }));
    // Forgetting the steps sent so far leaves only those caused by the skip. It is asked for
    // twice, one frame apart, and must still send 90 and 100 once each.
    server.ForgetRequests();
    Shown<BattleTutorial>()->OnSkipTutorial();
    Step();
    Shown<BattleTutorial>()->OnSkipTutorial();
    AwaitText("再生する");
    EXPECT_THAT(StepsSent(), ElementsAre(90, 100));
}

TEST_F(TutorialTrouble, ATouchOnTheGodLeavesTheFirstSkillToTheStag)
{
    BeginAt(TutorialStep::OPENING);
    SkipStory(*this);
    skips = false;
    ASSERT_TRUE(FollowUntil([&] { return !cuts.empty() && cuts.back() == BattleTutorial::BlackSummonEntry; }));
    StepSeconds(3); // until it has come into the picture
    TapAt(FigureOf(*BattleScene::Fight().Monsters()[1]));
    // Monster 1 was the one touched, yet the target has to remain the monster with index 0.
    EXPECT_EQ(BattleScene::Fight().target->index, 0);
}

TEST_F(TutorialTrouble, TheMovieCanBeSkipped)
{
    BeginAt(TutorialStep::MOVIE);
    TapText("再生する");
    StepUntil([&] { return Sees("スキップ"); });
    StepSeconds(0.5);
    Tap(FindText("スキップ")->Host());
    // The tight limit makes sure that the step follows from the tap on skip and not from waiting.
    StepUntil([&] { return ServersStep() == TutorialStep::SECOND_OPENING; }, 1);
}

TEST_F(TutorialTrouble, ATutorialThatTheServerEndsDuringTheMovieLeavesTheHomePageFree)
{
    BeginAt(TutorialStep::MOVIE);
    TapText("再生する");
    StepUntil([&] { return Sees("スキップ"); });
    StepSeconds(0.5);
    // Changed while the movie runs, so the client still believes in the tutorial when the skip is
    // tapped. It must accept the server's word and open the home page instead of the second
    // opening.
    server.EditPlayer([](server::Player& player) { player.tutorialStep = TutorialStep::FINISHED; });
    Tap(FindText("スキップ")->Host());
    AwaitPage(SubPage::MypageHome);
    ExpectAFreeHomePage();
}

TEST_F(TutorialTrouble, AMovieThatCannotBeFetchedIsLeftOut)
{
    BeginAt(TutorialStep::MOVIE);
    // Only the movie's own path fails. The tap that would have played it has to lead straight on
    // to the next text.
    server.Fail({.path = "movie/tutorial.mp4", .times = server::Fault::Always, .damage = server::Damage::HangUp});
    TapText("再生する");
    AwaitText("タップしてすすむ");
}

TEST_F(TutorialTrouble, AMonstersEarlySkillDoesNotTakeThePlaceOfTheLesson)
{
    BeginAt(170);
    ASSERT_TRUE(FollowUntil([] { return Shown<BattleTutorial2>() && Shown<BattleTutorial2>()->phase == 0; }));
    const Ref<BattleTutorial2> guide = Shown<BattleTutorial2>();
    // Runs the end of an enemy's skill by hand while the guide is still in phase 0, before the
    // lesson about it is due. The lesson must nevertheless come up later, and the tutorial must
    // get to 205.
    guide->Run(guide->EnemySkillEnd());
    ASSERT_TRUE(FollowUntil([&] { return guide->phase == BattleTutorial2::Tutorial2SkillText; }));
    EXPECT_TRUE(guide->isEnemyskillOnce);
    EXPECT_TRUE(FollowTo(205));
}

TEST_F(TutorialTrouble, AScreensHelpOpensByItselfUntilTheServerKnowsThatItWasRead)
{
    Register();
    server.EditPlayer([](server::Player& player) { player.preferences.seenPopups = {}; });
    StartAndGoHome();
    // The first visit shows the help and has to close it, or it would cover the way to the second.
    // The second visit must find none, which leaves a single request and flag 3 set.
    for (const bool isFirstVisit : {true, false}) {
        TapNamed("UnitButton");
        TapText("装備変更");
        AwaitPage(SubPage::UnitEquipProssessionList);
        EXPECT_EQ(Sees("ひとつずつ装備できます"), isFirstVisit);
        if (isFirstVisit)
            TapText("閉じる");
    }
    EXPECT_THAT(server.Requests("/tutorial/setPopUpStatus"), testing::SizeIs(1));
    EXPECT_THAT(server.GetPlayer().preferences.seenPopups, ElementsAre(0, 0, 0, 1, 0, 0, 0));
}

// It is ended once at each step, also at those that it comes to again.
TEST_F(TutorialTrouble, TheGameEndedAtEachStepGoesOnFromThere)
{
    BeginAt(TutorialStep::OPENING);
    // The step is read from the server again after each restart. FollowTo(step + 1) is met by any
    // later step: from 110 the next one is 115, which passes 111. If nothing moves on, the
    // assertion ends the test, so the loop cannot go round for ever.
    for (int step = ServersStep(); step < TutorialStep::FINISHED; step = ServersStep()) {
        SCOPED_TRACE(step);
        ASSERT_TRUE(FollowTo(step + 1));
        Restart();
        TapStart();
    }
    ExpectAFreeHomePage();
}

TEST_F(TutorialTrouble, ARestlessPlayerNeitherGetsOutNorStuck)
{
    RestlessPlayer player(*this);
    std::set<SubPage> visited;
    isRestless = true;
    BeginAt(TutorialStep::OPENING);
    AwaitStory(*this);
    FollowUntil(
        [&] {
            // Asked before the next fidget, so that no stray touch follows once the tutorial is
            // finished and the player is free to go anywhere.
            if (ServersStep() == TutorialStep::FINISHED)
                return true;
            player.Fidget();
            // Pages count only while the tutorial is on, and only when the hub exists, since there
            // is no current page to ask for without it.
            if (MainScene::FindHub() && ServersStep() < TutorialStep::FINISHED)
                visited.insert(MainScene::Pages().GetCurrentPageId());
            return false;
        },
        1500);
    using enum SubPage;
    const SubPage road[] = {Empty, MypageHome, Present, UnitHome, UnitEquipProssessionList, UnitEquip, QuestHome,
        QuestChapter, QuestList, SupportSummonSelect, QuestConfirm, QuestResult, UnitSelect, EvolTree};
    EXPECT_THAT(visited, testing::IsSubsetOf(road)); // a quick one may pass through a page unseen
    // A request under one of these paths would mean that a stray touch had set off the real
    // function behind a page of the tutorial.
    EXPECT_THAT(
        server.Paths(), testing::Not(testing::Contains(testing::ContainsRegex("^/(quest|present|unit|party|evol)"))));
    if (HasFailure())
        ADD_FAILURE() << "The last actions: " << player.LatestActions();
    ExpectAFreeHomePage();
}

} // namespace
} // namespace game
