/*
 * Runs the system window through its opening and closing animations, fades and marked-up text. A
 * small listener component records which of its methods the buttons call, and in what order. The
 * window removes itself after its end animation, so the tests hold it through a reference that
 * turns empty.
 */
#include "game/ui/windows/SystemWindowBase.h"

#include "engine/ui/Group.h"
#include "tests/support/Stage.h"

namespace game {
namespace {

// The window finds these methods by name, so they must be listed in DESCRIBE and the type
// registered.
struct SystemWindowListener : Component {
    void OnTap(std::string key) { heard += key + " "; }
    void OnGone() { heard += "gone "; }

    std::string heard;
    DESCRIBE(SystemWindowListener, (Component), OnTap, OnGone)
};
REGISTER(SystemWindowListener)

class SystemWindow : public Stage {
protected:
    void SetUp() override
    {
        window = Spawn<SystemWindowBase>("Prefabs/SystemWindow", &Ui());
        window->OpenWindow(SystemWindowBase::WindowType::YesNo, false, {0, 100, 0});
    }

    Ref<SystemWindowBase> window;
};

TEST_F(SystemWindow, TakesOneAnswerOnceItStandsAndTellsOnlyThatButtonsListeners)
{
    auto& listener = NewObject("Listener").Add<SystemWindowListener>();
    for (const char* key : {"YES", "NO", "CLOSE"}) {
        window->ButtonAddListener(key, listener.Host(), "OnTap");
        // End listeners are called after the closing is over, which puts "gone " behind the key in
        // the record.
        window->ButtonAddListenerEnd(key, listener.Host(), "OnGone");
    }
    window->Run(window->SetStartAnim(SystemWindowBase::ScaleUp | SystemWindowBase::SlideInLeft, 1));
    StepSeconds(0.8);
    // At 0.8 of 1 second the window is still moving, so this tap must leave no trace. By 1.1
    // seconds it rests at the position given to OpenWindow.
    Tap(window->At("SystemButton_YES"));
    StepSeconds(0.3);
    EXPECT_EQ(window->Host().LocalPosition(), Vec3(0, 100, 0));

    window->endAnim = SystemWindowBase::SlideOutUp;
    window->endAnimTime = 2;
    Tap(window->At("SystemButton_NO"));
    // The first answer has started the closing, so the second tap must not be heard.
    Tap(window->At("SystemButton_YES"));
    EXPECT_EQ(listener.heard, "NO ");
    StepUntil([&] { return !window; }, 3);
    EXPECT_EQ(listener.heard, "NO gone ");
}

TEST_F(SystemWindow, IgnoresAFadeDuringAnother)
{
    window->FadeOut(0.5f);
    Step(3);
    // The fade-out is still running after three frames, so this call has no effect and alpha ends
    // at 0 instead of 1.
    window->FadeIn(0.5f);
    StepSeconds(1);
    EXPECT_EQ(window->At<Group>().alpha, 0);
}

TEST_F(SystemWindow, MarksUpItsTextInTheGivenOrItsOwnColour)
{
    window->ChangeText_Info("abc", false, 20, "red", Align::Left);
    // The flag true appends to the text already there, while false starts afresh. An empty colour
    // falls back to the window's own.
    window->ChangeText_Info("d", true, 30, "", Align::Left);
    EXPECT_EQ(window->At<Text>("InfoText").text,
        "<color=red><size=20>abc</size></color><color=#3A2C4FFF><size=30>d</size></color>");
}

} // namespace
} // namespace game
