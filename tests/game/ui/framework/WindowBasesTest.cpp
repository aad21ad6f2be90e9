/*
 * Checks pop-up windows and the small dialog without the Main scene. A test spawns one from its
 * template, opens it, settles, and reads its state, the blocked touches or the trace that its
 * callbacks wrote.
 */
#include "engine/input/Input.h"
#include "game/core/state/Param.h"
#include "game/ui/framework/Dialog.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/global/TouchBlock.h"
#include "tests/support/Game.h"

namespace game {
namespace {

using State = UIWindowBase::State;
using WindowBases = BareGame;

TEST_F(WindowBases, APopUpBlocksTouchesWhileItMovesAndClosesByItsBackground)
{
    UIWindowBase& window = Spawn<UIWindowBase>("ui/PopUp", &Ui());
    // The callback runs before touches are released, and the trace records that.
    window.Open([&] { trace += AreTouchesBlocked() ? "open, blocked" : "open, free"; });
    Settle();
    EXPECT_EQ(trace, "open, blocked");
    EXPECT_EQ(window.GetState(), State::SHOW);
    EXPECT_TRUE(Model().otherOpenWindowFlag);

    // The background closes the window only while the Close button is shown, so the first tap must
    // do nothing.
    Hide(window.At("Close"));
    TapAt({5, 5});
    EXPECT_EQ(window.GetState(), State::SHOW);
    Show(window.At("Close"));
    TapAt({5, 5});
    Settle();

    EXPECT_EQ(window.GetState(), State::HIDE);
    EXPECT_FALSE(AreTouchesBlocked());
    EXPECT_FALSE(Model().otherOpenWindowFlag);
}

TEST_F(WindowBases, APopUpOpenedByItsOwnCloseCallbackStays)
{
    UIWindowBase& window = Spawn<UIWindowBase>("ui/PopUp", &Ui());
    window.Open();
    Settle();
    // The callback reopens the window in the middle of closing, and the rest of the closing must
    // not hide it again.
    window.Close([&] { window.Open(); });
    Settle();

    EXPECT_EQ(window.GetState(), State::SHOW);
    EXPECT_TRUE(CanTap(window.At("Close")));
}

TEST_F(WindowBases, TheBackKeyClosesOnlyTheFrontmostPopUp)
{
    UIWindowBase& back = Spawn<UIWindowBase>("ui/PopUp", &Ui());
    UIWindowBase& front = Spawn<UIWindowBase>("ui/PopUp", &Ui());
    back.Open();
    front.Open();
    Settle();
    Input::PressKey(Key::Back);
    Settle();

    EXPECT_EQ(back.GetState(), State::SHOW);
    EXPECT_EQ(front.GetState(), State::HIDE);
}

TEST_F(WindowBases, ASmallDialogAnswersOnceEvenWhileTimeStandsStill)
{
    // With the scale at 0 the dialog must still answer, close and be destroyed.
    Clock::SetScale(0);
    const Ref<Dialog> dialog = Spawn<Dialog>("Prefab/Dialog", &Ui());
    dialog->ClosedDestroy();
    dialog->Open2("続けますか？", [&](int answer) { trace += std::to_string(answer); });
    TapText("はい");
    // Comes after the answer has been given, so it must not add a second one to the trace.
    Tap(dialog->At("No"));
    StepSeconds(1);

    EXPECT_EQ(trace, "1");
    EXPECT_FALSE(dialog);
}

} // namespace
} // namespace game
