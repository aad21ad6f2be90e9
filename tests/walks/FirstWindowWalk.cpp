/*
 * Runs the opening of the game without a tap as far as the title, then opens and closes the
 * title's dialogs. The opening is stepped by fixed times, because its screens change on their own;
 * from the title on, the walk waits for texts.
 */
#include "tests/support/Walk.h"

#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "tests/support/Listening.h"

namespace game {
namespace {

class LaunchWalk : public Walk {};

TEST_F(LaunchWalk, FirstWindow)
{
    Service<Mixer>().StartRecording();
    StepSeconds(1);
    Shot("splash");
    StepSeconds(2.7);
    // At 3.7 seconds (1 + 2.7) the notice must stand; at 6.3 it must be gone.
    EXPECT_TRUE(Sees("未成年者の方へ"));
    Shot("caution");
    StepSeconds(2.6);
    EXPECT_FALSE(Sees("未成年者の方へ"));
    Shot("maker");
    EXPECT_EQ(TakePeak(), 0);

    StepUntil([] { return Scenes::ActiveName() == "Title"; });
    StepSeconds(1.4);
    Shot("logo-arrives");
    AwaitText("ゲームをはじめる");
    Shot("title");
    EXPECT_GT(TakePeak(), 0.01) << "the theme is not heard";

    TapText("お問い合わせ");
    AwaitText("「@example.com」");
    Shot("dialog");
    TapNamed("CloseButton");
    Settle();
    EXPECT_FALSE(CommonDialog().IsNowOpen());

    TapText("お問い合わせ");
    AwaitText("注意事項");
    // The dialog must close by the Back key as well as by its button.
    Input::PressKey(Key::Back);
    Step();
    Settle();
    EXPECT_FALSE(CommonDialog().IsNowOpen());

    TapText("データクリア");
    AwaitText("修復しますか");
    Shot("data-clear");
}

} // namespace
} // namespace game
