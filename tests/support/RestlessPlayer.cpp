/*
 * Draws random actions from one seeded generator and plays them on the stage with a few frames
 * between them. Aimed taps and drags go to a control that can be pressed now, blind ones to the
 * middle of some control whatever covers it. Each draw shifts those that follow, so a run repeats
 * only if the game shows the same controls in the same order.
 */
#include "tests/support/RestlessPlayer.h"

#include "engine/controls/Control.h"
#include "engine/input/Input.h"
#include "engine/ui/ScreenPoints.h"
#include "game/ui/global/TouchBlock.h"
#include "tests/support/Environment.h"

namespace game {
namespace {

constexpr int ACTIONS_PER_FIDGET = 8;
constexpr const char* WORDS[] = {"1", "000100000001", "hotaru@example.com", "ホタル", "<b>{0}"};

} // namespace

RestlessPlayer::RestlessPlayer(Stage& stage)
    : stage(stage), dice(static_cast<uint32_t>(FromEnvironment("TANDEM_SEED", 7)))
{
}

void RestlessPlayer::Fidget()
{
    // The last fidget's notes move to `earlier`, so a failure early in this one can still tell
    // what led to it.
    earlier = std::exchange(actions, "");
    for (int action = 0; action < ACTIONS_PER_FIDGET; ++action)
        DoSomething();
}

const Object* RestlessPlayer::SomethingToTap()
{
    // Draws without putting back: a random control is swapped to the end, tried, and dropped if it
    // can't be pressed. So none is tried twice, and null means that none would do.
    for (std::vector<Control*> left = World::Get().All<Control>(); !left.empty(); left.pop_back()) {
        std::swap(left[Below(left.size())], left.back());
        if (left.back()->IsInteractable() && stage.CanTap(left.back()->Host()))
            return &left.back()->Host();
    }
    return nullptr;
}

// Any control that is shown, also one that is covered or blocked.
Vec2 RestlessPlayer::SomeControlsMiddle()
{
    const std::vector<Control*> controls = World::Get().All<Control>();
    if (controls.empty())
        return {};
    const Object& object = controls[Below(controls.size())]->Host();
    // The question mark tells a blind touch from an aimed one in the notes.
    actions += object.name + "? ";
    return LocalToScreen(object, object.LocalRect().Center());
}

void RestlessPlayer::TapWithTwoFingers()
{
    // Two declarations in a row run from left to right. As arguments of one call their order would
    // be open, and a seed could give different fingers.
    const Vec2 first = SomeControlsMiddle(), second = SomeControlsMiddle();
    Input::Press(0, first);
    Input::Press(1, second);
    stage.Step(1 + Below(3));
    Input::Release(0, first);
    stage.Step(Below(3));
    Input::Release(1, second);
    stage.Step();
}

void RestlessPlayer::DoSomething()
{
    enum { KEY, TWO_FINGERS, BLIND_TAP, DRAG, CHOICES = 10 }; // all others are aimed taps
    // From 0 to 9: one in ten each for the key, two fingers, a blind tap and a drag, and six for
    // aimed taps. While a field wants text, 2, 4, 6 and 8 type instead; 0 remains the key.
    const int choice = Below(CHOICES);
    if (choice == KEY) {
        actions += "<key> ";
        Input::PressKey(Key::Back);
    } else if (Input::WantsText() && choice % 2 == 0) {
        actions += "<text> ";
        stage.Type(WORDS[Below(std::size(WORDS))]);
    } else if (choice == TWO_FINGERS) {
        TapWithTwoFingers();
    } else if (const Object* object = choice == BLIND_TAP || AreTouchesBlocked() ? nullptr : SomethingToTap()) {
        actions += object->name + " ";
        // Each direction ranges from -200 to 199.
        choice == DRAG ? stage.Drag(*object, {Below(400) - 200, Below(400) - 200}, 2, true) : stage.Tap(*object);
    } else {
        // Also reached when touches are blocked or no control can be pressed, so that blocked
        // moments get touched as well.
        stage.TapAt(SomeControlsMiddle());
    }
    stage.Step(Below(4));
}

} // namespace game
