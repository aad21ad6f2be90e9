// Hands touches and keys to components. An event goes to the frontmost object under the finger that takes touches, and
// from there to the nearest object upwards with a live component that implements the handler of its kind.
//
// A release gives up, click (if over the object pressed), drop, end of drag, exit. When another object takes over a
// drag, the one pressed gets up at once and no click. Nor does one that anything has covered since the press: between
// two steps of a task the screen can lie open for a frame, and no tap may begin in one such frame and end in another.
#pragma once

#include "engine/base/Math.h"
#include "engine/base/Ref.h"

namespace engine {

class Object;
enum class MouseButton;

struct PointerEvent {
    int finger = 0;
    MouseButton button{}; // the first, also for every finger
    double time = 0; // real seconds since the start
    Vec2 position, pressPosition; // screen pixels
    Vec2 delta; // since the last event; for a scroll, the wheel's notches
    Ref<Object> pressed, dragged, selected;
};

class PressHandler {
public:
    // Whether down, up and click of the mouse's other buttons come too. Those never select or drag.
    virtual bool HeedsOtherButtons() const { return false; }
    virtual void OnPointerDown(const PointerEvent&) {}
    virtual void OnPointerUp(const PointerEvent&) {}
    virtual void OnPointerClick(const PointerEvent&) {}

protected:
    ~PressHandler() = default;
};

// These reach every object from the one under the finger up to its root.
class HoverHandler {
public:
    virtual void OnPointerEnter(const PointerEvent&) {}
    virtual void OnPointerExit(const PointerEvent&) {}

protected:
    ~HoverHandler() = default;
};

class DragHandler {
public:
    virtual void OnPotentialDrag(const PointerEvent&) {}
    // A drag that this one declines goes to the next handler upwards, as a sideways one does in an upright list.
    virtual bool WantsDrag(Vec2 direction) const { return true; }
    virtual void OnBeginDrag(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent&) {}
    virtual void OnEndDrag(const PointerEvent&) {}

protected:
    ~DragHandler() = default;
};

class DropHandler {
public:
    virtual void OnDrop(const PointerEvent&) {}

protected:
    ~DropHandler() = default;
};

class ScrollHandler {
public:
    virtual void OnScroll(const PointerEvent&) {}

protected:
    ~ScrollHandler() = default;
};

// A press selects the nearest of these, or nothing. The selected object gets the keys.
class SelectHandler {
public:
    virtual void OnSelect() {}
    virtual void OnDeselect() {}
    virtual void OnUpdateSelected() {}
    virtual void OnMove(Vec2 direction) {}
    virtual void OnSubmit() {}
    virtual void OnCancel() {}

protected:
    ~SelectHandler() = default;
};

namespace Pointer {

// The first interface root does this.
void Install();

Object* Selected();
void Select(Object* object);
// For the handler of a selection that a press has ended: the press does no more than that.
void ForgoPress();

// The travel that starts a drag, in pixels. Until it is set, half a centimetre.
float DragThreshold();
void SetDragThreshold(float pixels);

// The object that a press there would reach, if any.
Object* PressedAt(Vec2 screenPoint);

} // namespace Pointer
} // namespace engine
