// Tells one swipe for each drag over its object, as soon as the finger has gone far enough. The object, or something
// below it, has to take touches.
#pragma once

#include "engine/base/Event.h"
#include "engine/controls/Pointer.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class SwipeEx : public Component, public DragHandler {
public:
    NESTED_ENUM(Direction, None, Up, UpRight, Right, DownRight, Down, DownLeft, Left, UpLeft)

    // The nearest of the eight. All that points left and the least bit down is DownLeft.
    static Direction CheckDirection(Vec2 travel);
    // For whatever turns pages: 1 for the three directions to the left, -1 for those to the right, else 0.
    static int PageStep(Direction direction);

    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;

    void CallAction(Direction dir) { onSwipe(dir); }

    bool interactable = true;
    Event<Direction> onSwipe;

private:
    void CheckDistance(Vec2 travel);

    float targetDistance = 0.5f; // world units
    bool isSwipe = false; // this drag may still become one

    DESCRIBE(SwipeEx, (Component), interactable, onSwipe, targetDistance)
};

} // namespace game
