/*
 * Checks how buttons look and react: their animation states, tints and brightness, a press that
 * repeats, and the busy sign that blocks taps. The second half presses the back key in the main
 * scene and compares the page shown after each press.
 */
#include "engine/animation/Animator.h"
#include "engine/base/Service.h"
#include "engine/input/Input.h"
#include "engine/render/Renderer.h"
#include "engine/ui/Image.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Indicator.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/widgets/uGUILongPress.h"
#include "tests/support/MainScene.h"

namespace game {
namespace {

using Buttons = BareGame;

TEST_F(Buttons, ShowTheirStateAndTintOnlyWhatIsShown)
{
    Object& root = SpawnXml(R"(<ButtonEx name="Go" from="ui/Button">
        <Image name="Mark"/><Image name="Spare" active="false"/></ButtonEx>)",
        &Ui());
    Hold(root, 0.2);
    EXPECT_EQ(root.At<Animator>().StateName(0), "Released");
    root.At<ButtonEx>().SetInteravtable(false);
    // The tap must not bring the button out of its disabled state.
    Tap(root);
    EXPECT_EQ(root.At<Animator>().StateName(0), "Disabled");

    root.At<ButtonEx>().ChangeImageColorWithChild({0.5f, 0.5f, 0.5f, 1});
    EXPECT_EQ(root.At<Image>("Mark").color.r, 0.5f);
    // The tint skips the inactive child, which keeps its full red of 1.
    EXPECT_EQ(root.At<Image>("Spare").color.r, 1);
}

TEST_F(Buttons, AreDimmerThanGreyOnesWhileTheyCannotBeTapped)
{
    const auto brightness = [&](const char* path, bool canBeTapped) {
        Object& button = Spawn(path, &Ui());
        button.At<ButtonEx>().SetInteravtable(canBeTapped);
        Step();
        const int red = Service<Renderer>().CaptureScreen().At(220, 568)[0]; // beside the label
        // Hidden again so that it doesn't lie over the next button when that one is captured.
        Hide(button);
        return red;
    };
    // The margin of 10 out of 255 keeps a barely visible difference from passing.
    EXPECT_LT(brightness("ui/Button", false), brightness("ui/ButtonGray", true) - 10);
}

TEST_F(Buttons, APressRepeatsUntilTheFingerLiftsOrItsObjectIsHidden)
{
    Object& root = SpawnXml(R"(<uGUILongPress name="Plus" inset="0" intervalAction="0.25"/>)", &Ui());
    root.At<uGUILongPress>().onLongPress.Add([&] { trace += "+"; });
    // With an interval of 0.25 the press repeats at 0.25 and 0.5 seconds. The finger lifts at 0.7,
    // before a third time, and the second that follows adds nothing.
    Hold(root, 0.7);
    StepSeconds(1);
    EXPECT_EQ(trace, "++");

    Input::Press(0, {100, 100});
    Step();
    // Hidden while the finger is down and shown again after it has lifted. The object gets no
    // release while it is hidden, so hiding itself must end the press, or it would go on
    // repeating.
    Hide(root);
    Input::Release(0, {100, 100});
    Step();
    Show(root);
    StepSeconds(1);
    EXPECT_EQ(trace, "++");
}

TEST_F(Buttons, NoneCanBeTappedUnderTheBusySign)
{
    const Object& button = Spawn("ui/Button", &Ui());
    Indicator& indicator = *GlobalUI::Get().indicator;
    indicator.Show(true);
    Step();
    EXPECT_FALSE(CanTap(button));
    indicator.SetDisable();
    indicator.Show(false);
    EXPECT_TRUE(CanTap(button));
}

class TheBackKey : public MainScene {
protected:
    // Settles before the key as well, so that a page or window still on its way in has arrived
    // when the key is pressed.
    SubPage PageAfterPress()
    {
        Settle();
        Input::PressKey(Key::Back);
        Settle();
        return Pages().GetCurrentPageId();
    }
};

TEST_F(TheBackKey, GoesBackAPageOnlyWhenNothingLiesOverIt)
{
    Open(OTHER_BLANK_PAGE);
    TapNamed("MenuButton");
    Settle();
    // Three layers are now stacked: the dialog over the menu over the page. Each press takes off
    // one of them, then goes back to the first page and on to the home page, where a further press
    // changes nothing.
    CommonDialog().PresetOpenOk("確認", "一番上");
    EXPECT_EQ(PageAfterPress(), OTHER_BLANK_PAGE);
    EXPECT_TRUE(!Sees("一番上") && Sees("図鑑"));
    EXPECT_EQ(PageAfterPress(), OTHER_BLANK_PAGE);
    EXPECT_FALSE(Sees("図鑑"));
    EXPECT_EQ(PageAfterPress(), firstPage);
    EXPECT_EQ(PageAfterPress(), SubPage::MypageHome);
    EXPECT_EQ(PageAfterPress(), SubPage::MypageHome);
}

TEST_F(TheBackKey, EndsAnEditFirst)
{
    const Object& field = Spawn("ui/InputField", &Page().At("Body"));
    Step();
    Tap(field);
    // Without a running edit the first press would go back a page and the test would prove
    // nothing, so it stops here.
    ASSERT_TRUE(Input::WantsText());
    EXPECT_EQ(PageAfterPress(), firstPage);
    EXPECT_EQ(PageAfterPress(), SubPage::MypageHome);
}

} // namespace
} // namespace game
