/*
 * Opens the shared dialog in many ways, answers it by touch, key or code, and checks what its
 * callers are told and when. The trace string collects words from Note, each followed by the
 * number of the answer, so it shows both order and result. A dialog reports twice, in the press
 * through onClose and after its closing animation through onClosed, which is why Settle stands
 * between the checks. Later tests cover dialogs that displace each other, and how the dialog
 * shares the screen with touch holds and the busy sign.
 */
#include "game/ui/global/SimpleStretchWindow.h"
#include "engine/controls/InputField.h"
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Waits.h"
#include "game/ui/global/ErrorDialog.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Indicator.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "tests/support/Game.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

class CommonDialogTest : public BareGame {
public:
    // The number is 0 when no button was pressed. OK is 1 in a dialog with one button but 2 beside
    // a cancel button, which then is 1.
    SimpleStretchWindow::OnClose Note(std::string word)
    {
        return [this, word](ButtonResultID pressed) { trace += fmt::format("{}{} ", word, ToInt(pressed)); };
    }

    static Object& Part(std::string_view name) { return CommonDialog().At(name); }

    // The arguments are taken by value because the coroutine outlives the call while it waits. The
    // caller reads the result from its own Signal, so copies of a Signal share it.
    static Task CoAsk(std::string title, Signal<ButtonResultID> answer)
    {
        answer(co_await CommonDialog().PresetOpenCancelOk(title, "文"));
    }
};

TEST_F(CommonDialogTest, TellsTheFirstAnswerInThePressAndAgainWhenItHasGone)
{
    CommonDialog().PresetOpenCancelOkAddSub("確認",
        "3回目のリセットを行います\nBOX内のラインナップを\nリセットしますか？",
        "4回目以降のリセットは\nBOX内全てを入手する必要があります",
        {.onClose = Note("press"), .onClosed = Note("gone")});
    // Has to be ignored; otherwise the trace would begin with press1.
    Tap(Part("Button1")); // still opening
    Settle();
    Shot("question");

    Tap(Part("Button2"));
    EXPECT_EQ(trace, "press2 ");
    // The dialog is closing and already has its answer, so a second button must change nothing.
    Tap(Part("Button1"));
    Settle();

    EXPECT_EQ(trace, "press2 gone2 ");
    EXPECT_FALSE(CommonDialog().IsNowOpen());
    EXPECT_FALSE(AreTouchesBlocked());
}

TEST_F(CommonDialogTest, GrowsWithItsText)
{
    CommonDialog().PresetOpenOk("短い", "一行");
    Settle();
    const float least = Part("Frame").Height();
    CommonDialog().PresetOpenOk("長い", "一\n二\n三\n四\n五\n六\n七");
    Settle();

    EXPECT_GT(Part("Frame").Height(), least + 100);
}

TEST_F(CommonDialogTest, ALongMessageScrollsAndKeepsItsButtonsInReach)
{
    std::string message = "1行目";
    for (int line = 2; line <= 40; ++line)
        message += fmt::format("\n{}行目のお知らせです", line);
    // A tall, a taller and a squarer screen. The step after the change lets the layout take the
    // new size before the dialog measures its text against it.
    for (const Vec2 size : {Vec2(640, 1136), Vec2(1080, 2340), Vec2(1536, 2048)}) {
        Service<Screen>().Follow(size);
        Step();
        CommonDialog().PresetOpenCancelOkAddSub("メンテナンス", message, "終了時刻は前後することがあります");
        Settle();
        Shot(fmt::format("long-{}", size.x));
        EXPECT_TRUE(CanTap(Part("Button1")) && CanTap(Part("Button2")) && CanTap(Part("CloseButton")));
        // Only a scrolled text moves, so comparing heights shows that the message can be dragged
        // and was not just cut off.
        const float before = Part("MessageText").WorldPosition().y;
        Drag(Part("MessageView"), {0, 200});
        EXPECT_GT(Part("MessageText").WorldPosition().y, before + 0.5f);
    }
}

TEST_F(CommonDialogTest, TheBackgroundAndTheBackKeyCloseItOnlyWithATopCloseButton)
{
    // The dialog without a top close button must survive both the tap and the key, so the single
    // gone0 comes from the second round.
    for (const bool useTopClose : {false, true}) {
        CommonDialog().PresetOpenOk("題", "文", {.useTopClose = useTopClose, .onClosed = Note("gone")});
        Settle();
        TapAt({10, 10});
        Input::PressKey(Key::Back);
        Settle();
    }
    EXPECT_EQ(trace, "gone0 ");
}

TEST_F(CommonDialogTest, EnterClosesItButNotWhatComesWhileSomebodyWrites)
{
    // Returns whether the dialog is still open, so true means that Enter was left to the text
    // field.
    const auto enter = [this] {
        Settle();
        Input::PressKey(Key::Enter);
        Settle();
        return CommonDialog().IsNowOpen();
    };
    for (const char* field : {"ui/InputField", "ui/TextArea"}) {
        // The field takes the focus before the dialog opens and keeps it, which is what holds
        // Enter back until Select(nullptr) below.
        Spawn(field, &Ui()).FindBelow<InputField>()->Focus();
        CommonDialog().PresetOpenOk("確認", "ルームが解散されました");
        EXPECT_TRUE(enter()) << field;
        Pointer::Select(nullptr);
        EXPECT_FALSE(enter()) << field;
    }
}

TEST_F(CommonDialogTest, AButtonThatDoesNotCloseIsToldEveryTime)
{
    // With closeFlag off, a press goes to the first callback only and leaves the dialog open; the
    // second callback waits for the real end.
    CommonDialog().Open({.button1 = {.enable = true, .closeFlag = false}}, Note("press"), Note("gone"));
    TapText("OK");
    TapText("OK");
    CommonDialog().ForcedClose();
    Settle();
    // Nothing is open any more, so this must not tell the callbacks again.
    CommonDialog().ForcedClose();

    EXPECT_EQ(trace, "press1 press1 press0 gone0 ");
}

TEST_F(CommonDialogTest, OneOpenedInsideAPressIsNotToldThatPress)
{
    // Runs inside the first dialog's press. CloseDisplaced ends that dialog there, and it still
    // reports its own 2, which the new dialog must not take for an answer to itself.
    const auto openNext = [&] {
        CommonDialog().PresetOpenCancelOk("次", "本当に？", {.onClosed = Note("next")});
        CommonDialog().CloseDisplaced();
    };
    CommonDialog().PresetOpenCancelOk("先", "売却しますか？", {.onClose = openNext, .onClosed = Note("first")});
    TapText("OK");
    Settle();
    EXPECT_EQ(trace, "first2 ");

    TapText("キャンセル");
    Settle();
    EXPECT_EQ(trace, "first2 next1 ");
}

TEST_F(CommonDialogTest, OneOpenedWhenAnotherHasGoneKeepsItsOwnSettings)
{
    Signal opened;
    // The callback runs while the first dialog is finishing. What is left of that finish must
    // neither release the touches the second now blocks nor put back the default close button.
    CommonDialog().PresetOpenOk("先", "文", {.onClosed = [&] {
        CommonDialog().PresetOpenOk("次", "文", {.useTopClose = false});
        opened();
    }});
    TapText("OK");
    // Stops in the very step in which the second dialog opens, so that a gap in the blocking would
    // be seen.
    StepUntil([&] { return opened.HasCome(); });

    EXPECT_TRUE(AreTouchesBlocked());
    Settle();
    EXPECT_FALSE(Part("CloseButton").IsShown());
    EXPECT_TRUE(CanTap(Part("Button1")));
}

TEST_F(CommonDialogTest, OpeningFinishesOneThatCloses)
{
    CommonDialog().PresetOpenOk("一", "文", {.onClosed = Note("finished")});
    TapText("OK");
    // Does not wait for the closing animation: the first dialog is finished within this call,
    // hence its word is there before any Settle.
    CommonDialog().PresetOpenOk("二", "文");

    EXPECT_EQ(trace, "finished1 ");
    Settle();
    EXPECT_TRUE(Sees("二"));
}

TEST_F(CommonDialogTest, WhatSomebodyWaitsForComesAgainAfterAnother)
{
    Signal<ButtonResultID> answer;
    // Both tasks run up to their dialog and wait there, each new dialog pushing the one before it
    // aside.
    const TaskHandle asking = RunDetached(CoAsk("問", answer)), gone = RunDetached(CoAsk("去", {}));
    CommonDialog().PresetOpenOk("呼", "文", {.onClosed = Note("called")});
    CommonDialog().PresetOpenOk("独", "文");
    CommonDialog().PresetOpenOk("後", "文");
    // With its task stopped, nobody waits for this dialog, so it must not come back. Neither does
    // the one that has no callback and no task.
    gone.Stop();
    // The newest is on show first; the displaced ones that somebody still needs then return in the
    // order in which they were opened.
    for (const char* title : {"後", "問", "呼"}) {
        Settle();
        EXPECT_TRUE(Sees(title)) << TextsOnShow();
        // The task ends with the answer to its own dialog, so it is over by the time the last
        // title shows.
        EXPECT_EQ(asking.IsRunning(), title != std::string("呼"));
        TapText("OK");
    }
    Settle();

    EXPECT_EQ(trace, "called1 ");
    EXPECT_EQ(answer.Result(), ButtonResultID::BUTTON_2);
    EXPECT_FALSE(CommonDialog().IsNowOpen());
}

TEST_F(CommonDialogTest, ACallbacksDialogDoesNotFollowIntoTheNextScene)
{
    Resources::AddFile("Scene/Next.xml", R"(<Object name="Next"/>)");
    CommonDialog().PresetOpenOk("前", "文", {.onClosed = Note("called")});
    // The first dialog has a callback and would return after this one, but the scene changes in
    // the press, so it is dropped without being told.
    CommonDialog().PresetOpenOk("後", "文", {.onClose = [] { ChangeScene("Next"); }});
    TapText("OK");
    Settle();

    EXPECT_FALSE(CommonDialog().IsNowOpen()) << TextsOnShow();
    EXPECT_EQ(trace, "");
}

TEST_F(CommonDialogTest, ATaskThatHoldsTouchesHoldsThemAgainAfterwards)
{
    // Held in an optional so that the test can end the hold at a chosen moment. The dialog can be
    // tapped in spite of the hold, which applies again once the dialog has gone.
    std::optional<TouchHold> hold(std::in_place);
    CommonDialog().PresetOpenOk("題", "文");
    EXPECT_TRUE(TapText("OK"));
    Settle();
    EXPECT_TRUE(AreTouchesBlocked());

    hold.reset();
    EXPECT_FALSE(AreTouchesBlocked());
}

TEST_F(CommonDialogTest, AnErrorIsNeverEmptyAndWaitsForOk)
{
    ErrorDialog& errors = *Share::Get().errorDialog;
    const TaskHandle waiting = errors.Run(errors.CoOpenOK(""));
    Settle();
    // A tap on the background leaves the task waiting; only the button ends it, and at once,
    // without a Settle.
    TapAt({10, 10});
    EXPECT_TRUE(Sees("エラーが発生しました"));
    EXPECT_TRUE(waiting.IsRunning());

    TapText("OK");
    EXPECT_TRUE(waiting.HasEnded());
}

TEST_F(CommonDialogTest, TheBusySignCoversTheSceneButNotTheDialog)
{
    const Object& button = Spawn("ui/Button", &Ui());
    GlobalUI::Get().indicator->Show(true);
    EXPECT_FALSE(CanTap(button));

    CommonDialog().PresetOpenOk("題", "文");
    EXPECT_TRUE(TapText("OK"));
}

TEST_F(CommonDialogTest, TheBusySignAnswersEvenWhenItIgnoresARequest)
{
    Indicator& indicator = *GlobalUI::Get().indicator;
    indicator.Show(true, [&] { trace += "shown "; });
    // The sign is already coming up, so this request has nothing to do and answers at once, ahead
    // of the first, which waits for the sign to be up.
    indicator.Show(true, [&] { trace += "again "; });
    Settle();
    Shot("busy");
    // While disabled, the request to hide is ignored but its callback still runs, so a caller
    // waiting for it is not left hanging.
    indicator.SetDisable();
    indicator.Show(false, [&] { trace += "ignored "; });
    indicator.SetEnable();
    indicator.Show(false, [&] { trace += indicator.IsActive() ? "still " : "gone "; });
    // Hiding takes time, and the callback comes only when it is over: it would write "still" if it
    // ran now.
    EXPECT_TRUE(indicator.IsActive());
    Settle();

    EXPECT_EQ(trace, "again shown ignored gone ");
}

} // namespace
} // namespace game
