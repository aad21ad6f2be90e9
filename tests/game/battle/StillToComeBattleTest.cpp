/*
 * Checks that a battle which is not ready to be played leads the player home again. One test
 * enters the main scene with a battle to resume, the other in the middle of the tutorial. Both
 * then use the same helper, which waits for the notice, taps back and opens the shop to show that
 * the menus respond.
 */
#include "engine/scene/Scenes.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "tests/support/MainScene.h"
#include "tests/support/Shot.h"
#include "tests/support/StoryReader.h"

namespace game {
namespace {

class UnbuiltBattle : public BeforeMainScene {
protected:
    void ExpectTheWayHome()
    {
        ASSERT_TRUE(StepUntil([&] { return Sees("バトルは準備中"); }));
        Settle();
        Shot("battle");
        TapText("戻る");
        ASSERT_TRUE(TapText("ショップ"));
        StepUntil([] { return Pages().GetCurrentPageId() == SubPage::ShopHome; });
    }
};

TEST_F(UnbuiltBattle, AResumedOneLeadsHomeAndKeepsItsRecord)
{
    Share::Get().saveQB.resumeReq = true;
    Model().isAssetBundleDownloadTitle = true;
    ChangeScene("Main", true);
    TapText("OK");
    ExpectTheWayHome();
    // Going home must not use up the record, or the battle could not be resumed later.
    EXPECT_TRUE(Share::Get().saveQB.resumeReq);
}

TEST_F(UnbuiltBattle, TheTutorialGoesOnAfterIt)
{
    // The local server would end the tutorial at the first of these steps.
    for (const int step : {70, 90})
        server.Fail({.path = "/tutorial/set", .edit = [step](server::Value& body) { body = server::List(step); }});
    Model().tutorialId = 60;
    ChangeScene("Main", true);
    SkipStory(*this);
    ExpectTheWayHome();
}

} // namespace
} // namespace game
