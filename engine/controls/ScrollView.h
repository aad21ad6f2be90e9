// Moves its "Content" behind its "Viewport" (or, without one, behind its own rectangle), which clips it.
// Content that is smaller than the viewport rests where its pivot says: at the top for a pivot of y = 1.
// Derived classes may extend the hooks and the drag events, calling these.
#pragma once

#include "engine/controls/Control.h"

namespace engine {

class ScrollView;

// Shows where a scroll view stands, and moves it when dragged. Its "Handle" is as long as the share in view.
class ScrollBar final : public Control, public DragHandler {
public:
    bool IsHeld() const { return held; }

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent&) override { held = false; }
    void OnDrag(const PointerEvent& event) override;

    Ref<Object> handle;
    float shortestHandle = 48;

private:
    friend class ScrollView;
    void OnDisable() override { held = false; }
    void Follow(ScrollView& view, int axis);

    Ref<ScrollView> view;
    int axis = 1;
    bool held = false;

    DESCRIBE(ScrollBar, (Control), handle, shortestHandle)
};

class ScrollView : public Component, public DragHandler, public ScrollHandler {
public:
    NESTED_ENUM(Movement, Free, Elastic, Clamped)

    Object& Viewport() const;
    // The content's anchored position: y grows as the list is scrolled down.
    Vec2 Offset() const;
    void SetOffset(Vec2 offset);
    // From 0 (left, bottom) to 1 (right, top).
    Vec2 Position() const;
    void SetHorizontalPosition(float position) { SetPosition(0, position); }
    void SetVerticalPosition(float position) { SetPosition(1, position); }
    // By how much the content is larger than the viewport.
    Vec2 Range() const;
    // How far it has been pulled past its ends.
    Vec2 Overshoot() const;

    bool IsDragged() const { return dragged; }
    // Of several fingers the last to begin a drag moves the content.
    bool IsDraggedBy(const PointerEvent& event) const { return dragged && event.finger == finger; }
    // The present drag no longer moves the content along that axis (0 is x).
    void FreezeAxis(int axis) { frozen[axis] = true; }
    void StopMovement() { velocity = {}; }

    bool IsMoving() const override;
    void OnPotentialDrag(const PointerEvent& event) override;
    bool WantsDrag(Vec2 direction) const override;
    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;
    void OnScroll(const PointerEvent& event) override;

    Ref<Object> content;
    OptionalRef<Object> viewport;
    OptionalRef<ScrollBar> horizontalBar, verticalBar;
    bool horizontal = false, vertical = true;
    Movement movement = Movement::Elastic;
    float elasticity = 0.1f; // seconds, roughly, for the way back
    bool inertia = true;
    float decelerationRate = 0.135f; // share of the velocity kept in a second
    float wheelFactor = 80;
    Vec2 velocity; // units a second
    Event<Vec2> onValueChanged; // with the position, in the late update after every move

protected:
    void OnCreate() override;
    void OnDisable() override;
    void OnLateUpdate() override;

private:
    void SetPosition(int axis, float position);
    bool Scrolls(int axis) const { return axis == 0 ? horizontal : vertical; }
    Rect ContentRect() const;
    Vec2 OvershootAfter(Vec2 move) const;
    void FollowSpeed();
    void Coast(int axis, float seconds);

    bool dragged = false;
    int finger = 0;
    std::array<bool, 2> frozen{};
    Vec2 dragPoint, dragOffset; // where the finger was, and where the content would be without the rubber band
    Vec2 writtenOffset, lastOffset, lastRange;

    DESCRIBE(ScrollView, (Component), content, viewport, horizontalBar, verticalBar, horizontal, vertical, movement,
        elasticity, inertia, decelerationRate, wheelFactor, onValueChanged)
};

} // namespace engine
