/*
 * Tests the manager that changes the background picture behind the pages, at once or by a
 * cross-fade between a front and a back image. Requests are answered through callbacks that write
 * a name and a sign to the shared trace, so one string shows both the order and the success of all
 * of them. The later tests cover a fade behind a covered screen and bundles that lack the picture.
 */
#include "game/ui/framework/MainBgManager.h"

#include "engine/ui/TextureImage.h"
#include "game/assets/AssetBundleManagerAsync.h"
#include "game/assets/DataLoader.h"
#include "game/assets/PictureAddress.h"
#include "game/core/tasks/Fade.h"
#include "tests/support/BundleFiles.h"
#include "tests/support/MainScene.h"

namespace game {
namespace {

class Backgrounds : public MainScene {
protected:
    static MainBgManager& Manager() { return *Pages().bgManager; }
    static TextureImage& Front() { return Manager().At<TextureImage>("FrontImage"); }
    static TextureImage& Back() { return Manager().At<TextureImage>("BackImage"); }

    Callback<bool> Tell(std::string name)
    {
        // A plus stands for true and a minus for false, so the request "fade" leaves "fade+ " or
        // "fade- ".
        return [this, name](bool result) { trace += name + (result ? "+ " : "- "); };
    }
};

TEST_F(Backgrounds, RequestsRunInTurnAndThePresentOneIsAnsweredAtOnce)
{
    // This picture is already shown, so the answer comes within the call and no step is needed
    // before the check.
    Manager().Set("std_bg_01", Tell("same"));
    EXPECT_EQ(trace, "same+ ");

    Manager().SetCrossFade("std_bg_03", Tell("fade"));
    // Asks for the picture that is shown at this moment, but a fade is already waiting. It must
    // take its turn and not be answered at once, or the trace would begin with "back".
    Manager().Set("std_bg_01", Tell("back"));
    Manager().Set("std_bg_04", Tell("last"));
    Settle();
    EXPECT_EQ(trace, "same+ fade+ back+ last+ ");
    EXPECT_EQ(Front().texture->name, "std_bg_04");
}

TEST_F(Backgrounds, ACrossFadeTakesSevenFramesAndLetsTheOldPictureGo)
{
    // A weak pointer, since a shared one would itself keep the old picture alive and the last
    // check could never pass.
    const std::weak_ptr<Texture> old = Front().texture;
    Manager().SetCrossFade("std_bg_03", Tell("done"));
    StepUntil([] { return Back().Host().IsShown(); });
    Step(5);
    // Front carries the old picture and fades away over Back. It is nearly gone here, and with the
    // next step it is opaque again, now with the new picture, while Back is hidden.
    EXPECT_NEAR(Front().color.a, 0.1, 0.001);
    EXPECT_EQ(trace, "");

    Step();
    EXPECT_EQ(trace, "done+ ");
    EXPECT_EQ(Front().color.a, 1);
    EXPECT_FALSE(Back().Host().IsShown());
    Settle();
    EXPECT_TRUE(old.expired());
}

TEST_F(Backgrounds, NobodyWaitsForACrossFadeThatNobodySees)
{
    Pages().fadePage->Out();
    Settle();
    Manager().SetCrossFade("std_bg_03", Tell("done"));
    StepUntil([&] {
        // Runs each time the condition is tested, so Back may not appear in any of the frames on
        // the way, not merely at the end.
        EXPECT_FALSE(Back().Host().IsShown());
        return !trace.empty();
    });
    EXPECT_EQ(Front().texture->name, "std_bg_03");
}

TEST_F(Backgrounds, WithoutAPictureTheOldOneStaysAndTheNameIsForgotten)
{
    const PictureAddress address = PictureAddress::GetBgURL("std_bg_03");
    // Both bundles can be loaded, but neither holds a picture: the first has a text under the
    // right name, the second only a file of another name.
    const std::string file = test::BundleFile({{address.asset + ".txt", "no picture"}});
    Share::Get().dataloader->Manager().Initialize(test::PublishBundleSet(server,
        {{address.bundle, file}, {PictureAddress::GetBgURL("lost").bundle, test::BundleFile({{"other.txt", ""}})}}));
    StepUntil([] { return Share::Get().dataloader->IsInitialize(); });

    const std::shared_ptr<Texture> old = Front().texture;
    Manager().Set("std_bg_03", Tell("set"));
    // Asks again for the name that has just failed. Had the manager remembered it as the present
    // one, this would be answered with a plus.
    Manager().Set("std_bg_03", Tell("again"));
    Manager().SetCrossFade("std_bg_03", Tell("fade"));
    Manager().Set("lost", Tell("lost"));
    Settle();
    EXPECT_EQ(trace, "set- again- fade- lost- ");
    EXPECT_EQ(Front().texture, old);
    EXPECT_EQ(Front().color.a, 1);
}

} // namespace
} // namespace game
