/*
 * Turns a drag into at most one direction event. OnBeginDrag arms it, OnDrag passes on the travel
 * since the press, and CheckDistance compares that with the threshold and calls out.
 */
#include "game/ui/gestures/SwipeEx.h"

#include "engine/graphics/Screen.h"

namespace game {

REGISTER(SwipeEx)

SwipeEx::Direction SwipeEx::CheckDirection(Vec2 travel)
{
    using enum Direction;
    struct Result {
        Direction dir;
        float degrees;
    };
    // Of two that are equally near, the earlier wins.
    static constexpr Result results[] = {{Up, 90}, {UpRight, 45}, {Right, 0}, {DownRight, -45}, {Down, -90},
        {DownLeft, -135}, {Left, 180}, {UpLeft, 135}};

    // The angle lies between -180 and 180, and the differences don't wrap round: -170 is 35 away
    // from DownLeft but 350 from Left.
    const float angle = glm::degrees(std::atan2(travel.y, travel.x));
    return std::ranges::min(results, {}, [angle](const Result& row) { return std::abs(angle - row.degrees); }).dir;
}

int SwipeEx::PageStep(Direction direction)
{
    using enum Direction;
    if (direction == DownLeft || direction == Left || direction == UpLeft)
        return 1;
    return direction == UpRight || direction == Right || direction == DownRight ? -1 : 0;
}

void SwipeEx::OnBeginDrag(const PointerEvent&)
{
    if (interactable)
        isSwipe = true;
}

void SwipeEx::OnDrag(const PointerEvent& event)
{
    if (interactable && isSwipe)
        CheckDistance(event.position - event.pressPosition);
}

void SwipeEx::CheckDistance(Vec2 travel)
{
    const float pixelsPerWorldUnit = Service<Screen>().PixelsPerInterfaceUnit() * INTERFACE_UNITS_PER_WORLD_UNIT;
    if (glm::length(travel) <= targetDistance * pixelsPerWorldUnit)
        return;
    // Disarmed before the call, so the rest of this drag tells nothing more.
    isSwipe = false;
    CallAction(CheckDirection(travel));
}

void SwipeEx::OnEndDrag(const PointerEvent& event)
{
    // The place of release is checked too, in case the finger only got far enough with its last
    // movement.
    OnDrag(event);
    isSwipe = false;
}

} // namespace game
