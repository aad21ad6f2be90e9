/*
 * Checks what the home page does with its request: it asks on each visit, hands the answer to the
 * model, chooses background and music, and puts login bonuses in order. Further tests cover the
 * loading indicator, the guide of the tutorial and the number of draw calls. Most of them change
 * the reply or the player on the server first, and look at the model and the managers once the
 * page has settled.
 */
#include "engine/render/Gpu.h"
#include "engine/render/Renderer.h"
#include "engine/ui/Image.h"
#include "game/core/state/Param.h"
#include "game/data/records/player/LoginBonusData.h"
#include "game/net/messages/home/HomeMessages.h"
#include "game/sound/SoundManager.h"
#include "game/tutorial/TutorialSerif.h"
#include "game/ui/framework/MainBgManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/TutorialSteps.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Indicator.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "server/player/Player.h"
#include "tests/game/home/HomeFixture.h"
#include "tests/support/SampleTables.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using namespace testing;

using HomePage = HomeFixture;

TEST_F(HomePage, AsksOnEveryVisitAndGivesTheModelWhatItHears)
{
    Visit();
    Shot("home");
    EXPECT_EQ(Share::Get().soundMgr->CurrentBgm(), "Mypage");
    EXPECT_EQ(Model().openEventId, 1);
    const int64_t end = Model().eventEndTime;
    EXPECT_GT(end, startTime);

    server.EditPlayer([](server::Player& player) { player.gold = 777; });
    Visit();
    EXPECT_EQ(Model().userInfo.Gold(), 777);

    // An event id the game does not show a button for: the model takes the id, but the end time
    // stays as it was.
    Answer(OpenEvent, "[4711]");
    Visit();
    EXPECT_EQ(Model().openEventId, 4711);
    EXPECT_EQ(Model().eventEndTime, end);
    EXPECT_FALSE(Part("RunningEvent").IsShown());
    EXPECT_EQ(server.Requests("/main/mypage").size(), 3u);
}

TEST_F(HomePage, OnlyTheScenesFirstRequestGoesWithoutTheIndicator)
{
    const auto indicatorShows = [&](SubPage first) {
        Model().gameToMain.subpage = first;
        // The delay keeps the request under way long enough for the indicator to be looked at.
        server.Fail({.path = "/main/mypage", .delay = std::chrono::milliseconds(100)});
        // As the first page, the home page sends its request while the scene starts. Otherwise the
        // scene is already running and the page is merely changed.
        if (first == SubPage::MypageHome)
            ChangeScene("Main");
        else
            Pages().SetPage(SubPage::MypageHome);
        // Looking before a connection is open would find no indicator in either case.
        StepUntil([] { return Api().ConnectCount() > 0; });
        const bool shows = GlobalUI::Get().indicator->IsActive();
        StepUntil([] { return Home().state == BasePage::State::FinishInit; });
        Settle();
        EXPECT_FALSE(GlobalUI::Get().indicator->IsActive());
        return shows;
    };
    EXPECT_FALSE(indicatorShows(SubPage::MypageHome));
    Leave();
    EXPECT_TRUE(indicatorShows(OTHER_BLANK_PAGE));
}

TEST_F(HomePage, ASurpriseUnionBattleChangesBackgroundAndMusic)
{
    Answer(Flags, "[false, false, true, false, false]");
    Visit();
    Shot("surprise");
    EXPECT_EQ(Pages().bgManager->currentBgName, "std_bg_11_02");
    EXPECT_EQ(Share::Get().soundMgr->CurrentBgm(), "Guerrilla");

    // Answers outlast a visit, so the flag has to be taken back explicitly.
    Answer(Flags, "[false, false, false, false, false]");
    Visit();
    EXPECT_EQ(Pages().bgManager->currentBgName, "std_bg_11");
    EXPECT_EQ(Share::Get().soundMgr->CurrentBgm(), "Mypage");
}

TEST_F(HomePage, OrdersLoginBonusesByPriorityAndThenById)
{
    // Priority 1 comes before 2, and equal priorities go by id. Sent as 9, 3, 7, the bonuses come
    // out as 7, 9, 3.
    for (const auto [id, priority] : {std::pair{9, 1}, {7, 1}, {3, 2}})
        PutRecord(&LoginBonusData::id, {.id = id, .priority = priority});
    Answer(Bonuses, "[[9, 1], [3, 1], [7, 1]]");
    Visit();
    for (const auto& bonus : Home().recv->bonusParamList)
        trace += std::to_string(bonus->id);
    EXPECT_EQ(trace, "793");
}

TEST_F(HomePage, TheGuideComesWithHerFace)
{
    Visit();
    const auto guide = Await(Hub().mainShare->CoCreate<TutorialSerif>());
    guide->Enable(TutorialSerif::Part::Finish, {});
    StepUntil([&] { return guide->At("Paper").IsShown(); });
    EXPECT_TRUE(guide->At<Image>("CharaFace").sprite);
}

TEST_F(HomePage, AStepOfTheTutorialWithoutACannedReplyAsksTheServerAndEndsIt)
{
    // The server's player and the model both have to stand at step 235 before the scene is
    // entered.
    server.EditPlayer([](server::Player& player) { player.tutorialStep = 235; });
    Model().tutorialId = 235;
    EnterMain();
    StepUntil([&] { return Sees("クエストへ出発よ"); });
    Settle();
    Tap(Hub().tutorialSerif->At("Paper"));
    TapText("閉じる");
    StepUntil([&] { return Model().tutorialId == TutorialStep::FINISHED && !Hub().tutorialSerif; });
    Settle();
    // One request comes from entering the scene, the other from the page being set up anew when
    // the tutorial ends.
    EXPECT_EQ(server.Requests("/main/mypage").size(), 2u);
}

TEST_F(HomePage, TakesAtMostFortyDrawCalls)
{
    Visit();
    // The tap brings up the speech bubble, so the frame is counted with more on the screen than
    // the page at rest.
    Tap(Part("Partner/Touch"));
    StepSeconds(2);
    Shot("speaking");
    Service<Renderer>().DrawFrame();
    // The lower bound is there because an almost empty frame would also stay under forty.
    EXPECT_THAT(Service<Gpu>().drawCalls, AllOf(Gt(5), Le(40)));
}

} // namespace
} // namespace game
