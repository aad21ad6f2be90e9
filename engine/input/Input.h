// Fingers, wheel, keys and typed text. The window (or a test) feeds events at any time; they take effect together at
// the start of the next frame, and can be polled for that whole frame. Polling ignores whatever blocks touches.
// Positions are screen pixels from the lower left. The mouse is finger 0.
#pragma once

#include "engine/base/Math.h"

#include <string>
#include <vector>

namespace engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

struct Touch {
    int finger = 0;
    TouchPhase phase = TouchPhase::Began; // a lifted finger is listed once more, as ended
    Vec2 position;
    Vec2 delta;

    bool IsLifted() const { return phase == TouchPhase::Ended || phase == TouchPhase::Cancelled; }
};

enum class MouseButton { First, Second, Middle };

// Of a mouse button other than the first. Those are no fingers.
struct ButtonChange {
    MouseButton button;
    bool down;
    Vec2 position;
};

enum class Key { Back, Enter, Backspace, Delete, Left, Right, Up, Down, Home, End, Tab, Paste };

// Either a key or some text.
struct Keystroke {
    std::optional<Key> key;
    std::string text;
};

// In UTF-16 units.
struct TextRange {
    int begin = 0, end = 0;

    bool Contains(int index) const { return index >= begin && index < end; }
};

namespace Input {

void Press(int finger, Vec2 position);
void Move(int finger, Vec2 position); // also for a mouse that only hovers
void Release(int finger, Vec2 position);
void CancelTouches();
void ChangeButton(ButtonChange change);
void Scroll(Vec2 notches);
void PressKey(Key key);
void Type(std::string text);
void Compose(std::string text, TextRange converted = {}); // what an input method has not committed yet

const std::vector<Touch>& Touches();
Vec2 Position(); // of the first finger, or where it was last
bool WentDown();
bool IsHeld();
bool WentUp();
const std::vector<ButtonChange>& OtherButtons();
Vec2 Wheel();
bool WasPressed(Key key);
const std::vector<Keystroke>& Keystrokes();
std::optional<Keystroke> TakeKeystroke(); // for a field that is written in: nobody else gets what it takes
const std::string& Composition();
TextRange ConvertedPart(); // of it, for which the player is choosing the kanji; while he types, empty at his cursor

// With this off, a finger that comes while another is down is ignored.
void SetMultiTouch(bool enabled);

// Input fields ask for text; the window shows the keyboard or starts the input method while they do. Each wish begins
// anew, without what was being composed.
void SetWantsText(bool wants);
bool WantsText();
int TextWish(); // another number for each field that asks, 0 while none does
void PlaceText(const Rect& caret); // the input method shows its choices below or above it
Rect TextPlace();

// For the main loop, before it feeds what has happened since it last did: so many frames are due and share what the
// fingers did, so that a slow device sees them as a fast one does. What earlier frames have left comes first, at once.
void Spread(int frames);

// For the world.
void BeginFrame();
bool HasPendingEvents();

} // namespace Input
} // namespace engine
