/*
 * Checks the tips that cover a change of scene: when they come and go, which rows of the table
 * they take, and that a missing or slow picture does not hold up the change. View must be
 * initialised before it is shown, and the row choice is made anew with each ReadAll. Some tests
 * call the view directly, others go through ChangeScene to see the two work together.
 */
#include "game/help/TipsView.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Indicator.h"
#include "game/ui/global/MainStatusBar.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "tests/game/assets/LoaderFixture.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using testing::ElementsAre;

class LoadingTips : public LoaderFixture {
public:
    static TipsView& View() { return *GlobalUI::Get().tipsView; }
    static bool HasPicture() { return View().At<TextureImage>("WindowFlame").texture != nullptr; }

    // Shows the tips and taps through them until the first is back.
    std::set<std::string> ReadAll()
    {
        Await(View().Init());
        View().Show();
        std::set<std::string> read;
        // insert reports false for a text already seen, which ends the loop once the tips have
        // come round. The set sorts what it holds, so expectations follow the alphabet and not the
        // order shown.
        while (read.insert(View().At<Text>("MainText").text).second)
            TapAt({300, 800});
        View().Hide();
        return read;
    }
};

TEST_F(LoadingTips, CoverAChangeOfSceneUntilTheyAreToldToGo)
{
    ChangeScene("MemoryRelease", true);
    Settle();
    Shot("tips");
    EXPECT_TRUE(View().IsShow() && HasPicture());
    EXPECT_TRUE(GlobalUI::Get().statusBar->IsShow());
    GlobalUI::Get().indicator->Show(true);
    // While the tips cover the screen the indicator must stay away even when asked to show; after
    // HideTips the same call works.
    EXPECT_FALSE(GlobalUI::Get().indicator->IsActive());

    Share::Get().sceneManagerVeyra->HideTips();
    GlobalUI::Get().indicator->Show(true);
    EXPECT_FALSE(View().IsShow() || HasPicture());
    EXPECT_TRUE(GlobalUI::Get().indicator->IsActive());
}

TEST_F(LoadingTips, TakeEveryRowFromIdOneDespiteGapsAndTheUnionsOnlyOnce)
{
    // Id 0 is left out, and the gaps up to 4 and 90 must not end the search. The row with 5 in its
    // last column belongs to the union.
    SetTable(&TipsData::id, {{{}, 0, "zero", 1}, {{}, 1, "first", 1}, {{}, 4, "union", 5}, {{}, 90, "last", 2}});
    View().isUnion = true;
    EXPECT_THAT(ReadAll(), ElementsAre("union"));
    // isUnion is not set again: the first reading has used it up, so the ordinary tips follow.
    EXPECT_THAT(ReadAll(), ElementsAre("first", "last"));
}

TEST_F(LoadingTips, ShowWithoutTipsAndWithoutAPicture)
{
    // With no tip to show and no picture, the callback must still run and a tap must do no harm.
    SetTable(&TipsData::id, {});
    SetTable(&TipsBgData::id, {{{}, 1, false, "0001"}});
    Await(View().Init());
    View().Show([&] { trace += "covered"; });
    TapAt({300, 800});
    Settle();
    EXPECT_EQ(trace, "covered");
    EXPECT_FALSE(HasPicture());
}

TEST_F(LoadingTips, APictureThatCannotBeHadDoesNotHoldUpTheChange)
{
    SetTable(&TipsBgData::id, {{{}, 1, true, "missing"}});
    ChangeScene("MemoryRelease", true, [&] { trace += "changed"; });
    // The change has to finish even though the picture's failure opens a dialog, so both are
    // awaited together.
    StepUntil([&] { return trace == "changed" && CommonDialog().IsNowOpen(); });
    TakeErrors();
}

TEST_F(LoadingTips, APictureUnderWayHoldsUpNeitherTheChangeNorTheWayToTheTitle)
{
    SetTable(&TipsBgData::id, {{{}, 1, true, "slow"}});
    // The picture gets no answer however often it is asked for, so the change can be done within
    // the limit below just if it does not wait for it.
    server.Fail({.path = "/slow", .times = server::Fault::Always, .damage = server::Damage::NoAnswer});
    ChangeScene("Main", true, [&] { trace += "changed"; });
    EXPECT_TRUE(StepUntil([&] { return trace == "changed"; }, 4));

    ChangeScene("Main", true);
    // A second download fails while the picture is still pending; pressing OK on that error must
    // still lead to the title.
    Loader().LoadRequest(BundleName("missing"), DataLoader::OnBundle());
    TapText("OK"); // the failure's
    EXPECT_TRUE(AwaitScene("Title"));
    TakeErrors();
}

} // namespace
} // namespace game
