/*
 * Gathers input events as they arrive and releases them frame by frame. Feeding functions fill
 * pending queues, and BeginFrame moves these into the state that polling reads, so answers change
 * between frames and not within one, except for the keystrokes a field takes and for composition
 * and text wishes, which apply at once. Touches may be spread over several frames, and they pass
 * one by one through a small state machine per finger; keys, buttons and wheel are handed over
 * whole.
 */
#include "engine/input/Input.h"

#include "engine/base/Service.h"

namespace engine::Input {
namespace {

struct State {
    std::deque<Touch> pendingTouches;
    std::vector<Keystroke> pendingKeystrokes;
    std::vector<ButtonChange> pendingButtons;
    Vec2 pendingWheel;

    std::vector<Touch> touches;
    std::vector<Keystroke> keystrokes;
    std::vector<ButtonChange> buttons;
    std::string composition;
    TextRange convertedPart;
    Vec2 position, wheel;
    bool multiTouch = true;
    int textWish = 0, textWishes = 0;
    Rect textPlace;
    // Frames that still share the queue; a divisor, so never below 1.
    int framesDue = 1;
    // How many events at the front of the queue were there before the last Spread. It must not
    // exceed the queue's length.
    size_t overdueTouches = 0;

    // Answers false if the event must wait for the next frame, so that no press is lost in its own release.
    bool Apply(const Touch& event)
    {
        const auto touch = std::ranges::find(touches, event.finger, &Touch::finger);
        if (touch == touches.end()) {
            // A finger is listed only by its press. If that is ignored, its later moves and
            // release are used up here too, and they set the position only while no finger is
            // listed.
            if (event.phase == TouchPhase::Began && (multiTouch || touches.empty()))
                touches.push_back(event);
            else if (touches.empty())
                position = event.position;
            return true;
        }
        // A press and release fed together show as Began in one frame and Ended in the next. A
        // lifted finger waits too, so that its next press starts a new touch.
        if (touch->IsLifted() || touch->phase == TouchPhase::Began)
            return false;
        // Several moves in a frame add up: from 10 to 13 to 17 gives a delta of 7.
        touch->delta += event.position - touch->position;
        touch->position = event.position;
        touch->phase = event.IsLifted() ? event.phase : TouchPhase::Moved;
        return true;
    }
};

const Touch* FirstTouch()
{
    return Touches().empty() ? nullptr : &Touches().front();
}

} // namespace

void Press(int finger, Vec2 position)
{
    Service<State>().pendingTouches.push_back({finger, TouchPhase::Began, position});
}

void Move(int finger, Vec2 position)
{
    Service<State>().pendingTouches.push_back({finger, TouchPhase::Moved, position});
}

void Release(int finger, Vec2 position)
{
    Service<State>().pendingTouches.push_back({finger, TouchPhase::Ended, position});
}

void CancelTouches()
{
    State& state = Service<State>();
    // Presses not yet applied vanish without a trace; only fingers already listed are told of the
    // cancelling.
    state.pendingTouches.clear();
    state.overdueTouches = 0;
    for (const Touch& touch : state.touches)
        state.pendingTouches.push_back({touch.finger, TouchPhase::Cancelled, touch.position});
}

void ChangeButton(ButtonChange change)
{
    Service<State>().pendingButtons.push_back(change);
}

void Scroll(Vec2 notches)
{
    Service<State>().pendingWheel += notches;
}

void PressKey(Key key)
{
    Service<State>().pendingKeystrokes.push_back({.key = key});
}

void Type(std::string text)
{
    // Committed text takes the place of what was being composed.
    Compose({});
    Service<State>().pendingKeystrokes.push_back({.text = std::move(text)});
}

void Compose(std::string text, TextRange converted)
{
    Service<State>().composition = std::move(text);
    Service<State>().convertedPart = converted;
}

const std::vector<Touch>& Touches()
{
    return Service<State>().touches;
}

Vec2 Position()
{
    return Service<State>().position;
}

bool WentDown()
{
    return FirstTouch() && FirstTouch()->phase == TouchPhase::Began;
}

bool IsHeld()
{
    return FirstTouch() && !FirstTouch()->IsLifted();
}

bool WentUp()
{
    return FirstTouch() && FirstTouch()->IsLifted();
}

const std::vector<ButtonChange>& OtherButtons()
{
    return Service<State>().buttons;
}

Vec2 Wheel()
{
    return Service<State>().wheel;
}

bool WasPressed(Key key)
{
    // A stroke of text has no key and so equals none.
    return std::ranges::any_of(Keystrokes(), [key](const Keystroke& stroke) { return stroke.key == key; });
}

const std::vector<Keystroke>& Keystrokes()
{
    return Service<State>().keystrokes;
}

std::optional<Keystroke> TakeKeystroke()
{
    std::vector<Keystroke>& strokes = Service<State>().keystrokes;
    if (strokes.empty())
        return std::nullopt;
    // Copied before the erasure, which destroys the original.
    const Keystroke first = strokes.front();
    strokes.erase(strokes.begin());
    return first;
}

const std::string& Composition()
{
    return Service<State>().composition;
}

TextRange ConvertedPart()
{
    return Service<State>().convertedPart;
}

void SetMultiTouch(bool enabled)
{
    Service<State>().multiTouch = enabled;
}

void SetWantsText(bool wants)
{
    State& state = Service<State>();
    // The counter is never set back: the first field gets 1, none gives 0, and the next gets 2, so
    // a change of field shows even without a pause.
    state.textWish = wants ? ++state.textWishes : 0;
    Compose({});
}

bool WantsText()
{
    return TextWish() != 0;
}

int TextWish()
{
    return Service<State>().textWish;
}

void PlaceText(const Rect& caret)
{
    Service<State>().textPlace = caret;
}

Rect TextPlace()
{
    return Service<State>().textPlace;
}

void Spread(int frames)
{
    State& state = Service<State>();
    state.framesDue = frames;
    // Counted now, so whatever is fed after this call is what the due frames share.
    state.overdueTouches = state.pendingTouches.size();
}

void BeginFrame()
{
    State& state = Service<State>();
    // Lifted fingers go first, having been listed for their one frame. The others become
    // stationary with no delta, which also lets Apply accept events for those that had just begun.
    std::erase_if(state.touches, std::mem_fn(&Touch::IsLifted));
    for (Touch& touch : state.touches)
        touch = {touch.finger, TouchPhase::Stationary, touch.position};
    const size_t overdue = std::exchange(state.overdueTouches, 0);
    // With 2 overdue, 6 new and 3 frames due, the first frame takes 2 + 6 / 3 = 4, and the next
    // two take 4 / 2 and 2 / 1. The last one gets whatever the division left over.
    size_t share = overdue + (state.pendingTouches.size() - overdue) / state.framesDue;
    state.framesDue = std::max(state.framesDue - 1, 1);
    // Stops at the first event that must wait, even if those behind it belong to other fingers, so
    // the order is kept.
    for (; share > 0 && state.Apply(state.pendingTouches.front()); --share)
        state.pendingTouches.pop_front();

    if (const Touch* first = FirstTouch())
        state.position = first->position;
    state.keystrokes = std::exchange(state.pendingKeystrokes, {});
    state.buttons = std::exchange(state.pendingButtons, {});
    state.wheel = std::exchange(state.pendingWheel, {});
}

bool HasPendingEvents()
{
    const State& state = Service<State>();
    // A touch event that was put off keeps this true until a later frame takes it.
    return !state.pendingTouches.empty() || !state.pendingKeystrokes.empty() || !state.pendingButtons.empty();
}

} // namespace engine::Input
