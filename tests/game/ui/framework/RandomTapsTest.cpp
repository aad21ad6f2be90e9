// A restless player in the Main scene, who waits for no animation. TANDEM_SEED in the environment makes another one.
#include "engine/controls/Control.h"
#include "engine/input/Input.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/ScreenPoints.h"
#include "game/ui/global/TouchBlock.h"
#include "tests/support/MainScene.h"

#include <random>

namespace game {
namespace {

class RandomTaps : public MainScene {
protected:
    int Below(size_t count) { return static_cast<int>(dice() % count); }

    // Or null.
    const Object* SomethingToTap()
    {
        for (std::vector<Control*> left = World::Get().All<Control>(); !left.empty(); left.pop_back()) {
            std::swap(left[Below(left.size())], left.back());
            if (left.back()->IsInteractable() && CanTap(left.back()->Host()))
                return &left.back()->Host();
        }
        return nullptr;
    }

    // Any control that is shown, also one that is covered or blocked.
    Vec2 SomeControlsMiddle()
    {
        const std::vector<Control*> controls = World::Get().All<Control>();
        if (controls.empty())
            return {};
        const Object& object = controls[Below(controls.size())]->Host();
        trace += object.name + "? ";
        return LocalToScreen(object, object.LocalRect().Center());
    }

    void TapWithTwoFingers()
    {
        const Vec2 first = SomeControlsMiddle(), second = SomeControlsMiddle();
        Input::Press(0, first);
        Input::Press(1, second);
        Step(1 + Below(3));
        Input::Release(0, first);
        Step(Below(3));
        Input::Release(1, second);
        Step();
    }

    void DoSomething()
    {
        enum { KEY, TWO_FINGERS, BLIND_TAP, DRAG, CHOICES = 10 }; // all others are aimed taps
        const int choice = Below(CHOICES);
        if (choice == KEY) {
            trace += "<key> ";
            Input::PressKey(Key::Back);
        } else if (choice == TWO_FINGERS) {
            TapWithTwoFingers();
        } else if (const Object* object = choice == BLIND_TAP || AreTouchesBlocked() ? nullptr : SomethingToTap()) {
            trace += object->name + " ";
            choice == DRAG ? Drag(*object, {Below(400) - 200, Below(400) - 200}, 2, true) : Tap(*object);
        } else {
            TapAt(SomeControlsMiddle());
        }
        Step(Below(4));
    }

    // Waits until something can be tapped again. From the title it goes back in.
    bool CanGoOn()
    {
        const auto isAtTitle = [] { return Scenes::ActiveName() == "Title"; };
        if (!StepUntil([&] { return isAtTitle() || SomethingToTap(); }))
            return false;
        if (isAtTitle())
            EnterMain();
        return true;
    }

    std::mt19937 dice{std::getenv("TANDEM_SEED") ? std::strtoul(std::getenv("TANDEM_SEED"), nullptr, 10) : 7};
};

TEST_F(RandomTaps, NeverCauseAnErrorNorLockThePlayerOut)
{
    constexpr int FRAMES = 3000, ACTIONS_BETWEEN_CHECKS = 8;
    Resources::AddFile("Scene/Title.xml", R"(<Object name="Title"/>)");
    std::set<SubPage> visited;
    for (const int64_t end = Clock::Frame() + FRAMES; Clock::Frame() < end;) {
        const std::string earlier = std::exchange(trace, "");
        for (int action = 0; action < ACTIONS_BETWEEN_CHECKS; ++action)
            DoSomething();
        ASSERT_TRUE(CanGoOn()) << "after " << earlier << trace;
        ASSERT_THAT(TakeErrors(), testing::IsEmpty()) << "after " << earlier << trace;
        if (FindHub())
            visited.insert(Pages().GetCurrentPageId());
    }
    StepUntil([] { return !FindHub() || !Pages().IsMoving(); }); // no change of page hangs
    EXPECT_GE(visited.size(), 8) << "The taps did not get around";
}

} // namespace
} // namespace game
