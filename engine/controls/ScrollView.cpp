/*
 * Scrolls by writing the content's anchored position, whether a finger, the wheel, a bar or its
 * own speed moves it. Drag events come in the input phase and place the content at once; the late
 * update then measures the finger's speed or, without a drag, lets each axis coast or spring back.
 * After that the bars follow and listeners hear of the change, so both see the final place of the
 * frame. A dragged bar sends its position back to the view.
 */
#include "engine/controls/ScrollView.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/ui/Group.h"
#include "engine/ui/ScreenPoints.h"

namespace engine {

REGISTER(ScrollBar)
REGISTER(ScrollView)

namespace {

constexpr float RESTING_SPEED = 5;
constexpr float NEAR_ENOUGH = 0.5f;

// The further the content is pulled past its end, the less it follows.
float RubberBand(float overshoot, float viewSize)
{
    // Nears the view's size but never reaches it: with a view of 400, a pull of 100 shows as about
    // 48 and one of 1000 as about 232.
    constexpr float GIVE = 0.55f;
    return viewSize > 0 ? std::copysign((1 - 1 / (std::abs(overshoot) * GIVE / viewSize + 1)) * viewSize, overshoot)
                        : 0;
}

} // namespace

void ScrollBar::OnPointerDown(const PointerEvent& event)
{
    held = true;
    OnDrag(event);
}

void ScrollBar::OnDrag(const PointerEvent& event)
{
    if (!view || !IsInteractable())
        return;
    const Rect rect = Host().LocalRect();
    // The handle's centre can't come nearer to either end than half its length. On a track from 0
    // to 400 with a handle of 100, a finger at 200 gives (200 - 50) / 300 = 0.5.
    const float half = handle->MeasuredSize()[axis] / 2;
    const float position =
        InverseLerp(rect.Min()[axis] + half, rect.Max()[axis] - half, ScreenToLocal(Host(), event.position)[axis]);
    axis == 0 ? view->SetHorizontalPosition(position) : view->SetVerticalPosition(position);
}

void ScrollBar::Follow(ScrollView& followed, int followedAxis)
{
    view = followed;
    axis = followedAxis;
    const float inView = followed.Viewport().MeasuredSize()[axis], range = followed.Range()[axis];
    Host().SetActive(range > NEAR_ENOUGH);
    // Counting the overshoot makes the handle shrink while the content is pulled past its end.
    // With 400 in view and a range of 1200 the share is 0.25, and at position 0.5 the anchors are
    // 0.375 and 0.625.
    const float whole = inView + range + std::abs(followed.Overshoot()[axis]);
    const float share = Clamp01(std::max(inView / whole, shortestHandle / Host().MeasuredSize()[axis]));
    handle->anchorMin[axis] = Clamp01(followed.Position()[axis]) * (1 - share);
    handle->anchorMax[axis] = handle->anchorMin[axis] + share;
    // The anchors alone set the handle's extent along this axis.
    handle->size[axis] = handle->anchoredPosition[axis] = 0;
}

Object& ScrollView::Viewport() const
{
    return viewport ? *viewport : Host();
}

Vec2 ScrollView::Offset() const
{
    return content->anchoredPosition;
}

void ScrollView::SetOffset(Vec2 offset)
{
    content->anchoredPosition = offset;
}

// In the viewport's space, and at least as large as the viewport.
Rect ScrollView::ContentRect() const
{
    const Rect own = content->LocalRect();
    const Vec2 scale = content->scale, place = content->LocalPosition();
    const Rect rect = content->Parent() == &Viewport()
        ? Rect::Between(place + own.Min() * scale, place + own.Max() * scale)
        : content->RectIn(Viewport());
    // Content of 300 in a viewport of 400 lacks 100. With a pivot of 1 all of it is added below,
    // so the top stays where it is and the range becomes 0.
    const Vec2 lacking = glm::max(Viewport().MeasuredSize() - rect.Size(), Vec2(0));
    return Rect::Between(rect.Min() - lacking * content->pivot, rect.Max() + lacking * (1.0f - content->pivot));
}

Vec2 ScrollView::Range() const
{
    return ContentRect().Size() - Viewport().MeasuredSize();
}

Vec2 ScrollView::Position() const
{
    const Vec2 hidden = Viewport().LocalRect().Min() - ContentRect().Min(), range = Range();
    // An axis with nothing to scroll counts as standing at the left or the top.
    Vec2 position(0, 1);
    for (const int axis : {0, 1}) {
        if (range[axis] > NEAR_ENOUGH)
            position[axis] = hidden[axis] / range[axis];
    }
    return position;
}

void ScrollView::SetPosition(int axis, float position)
{
    const float hidden = Viewport().LocalRect().Min()[axis] - ContentRect().Min()[axis];
    // Makes the hidden part equal to position * range: with a range of 600, going from 1 to 0.5
    // moves the content by 600 - 300 = 300.
    content->anchoredPosition[axis] += hidden - position * Range()[axis];
    velocity[axis] = 0;
}

Vec2 ScrollView::Overshoot() const
{
    return OvershootAfter({});
}

Vec2 ScrollView::OvershootAfter(Vec2 move) const
{
    if (movement == Movement::Free)
        return {};
    const Rect view = Viewport().LocalRect(), rect = ContentRect();
    // Positive for a gap at the left or bottom, negative at the right or top. The rectangle is
    // never smaller than the view, so at most one term counts, and subtracting the result from the
    // offset closes the gap.
    const Vec2 past =
        glm::max(rect.Min() + move - view.Min(), Vec2(0)) + glm::min(rect.Max() + move - view.Max(), Vec2(0));
    return past * Vec2(horizontal, vertical);
}

bool ScrollView::IsMoving() const
{
    return content && !dragged && (velocity != Vec2(0) || glm::length(Overshoot()) > NEAR_ENOUGH);
}

void ScrollView::OnPotentialDrag(const PointerEvent&)
{
    StopMovement();
}

bool ScrollView::WantsDrag(Vec2 direction) const
{
    return Scrolls(std::abs(direction.y) > std::abs(direction.x));
}

void ScrollView::OnBeginDrag(const PointerEvent& event)
{
    dragged = true;
    finger = event.finger;
    frozen = {};
    // Starts from the present point, not from the press, so the content doesn't jump by the drag
    // threshold.
    dragPoint = ScreenToLocal(Viewport(), event.position);
    dragOffset = writtenOffset = Offset();
}

void ScrollView::OnDrag(const PointerEvent& event)
{
    if (!IsDraggedBy(event))
        return;
    const Vec2 point = ScreenToLocal(Viewport(), event.position);
    dragOffset += Offset() - writtenOffset; // code may move the content under the finger
    dragOffset += (point - std::exchange(dragPoint, point)) * Vec2(horizontal && !frozen[0], vertical && !frozen[1]);

    // The band is worked out from the unbanded offset each time, never from its own result, or it
    // would tighten with every event.
    const Vec2 overshoot = OvershootAfter(dragOffset - Offset()), viewSize = Viewport().MeasuredSize();
    writtenOffset = dragOffset - overshoot;
    if (movement == Movement::Elastic)
        writtenOffset += Vec2(RubberBand(overshoot.x, viewSize.x), RubberBand(overshoot.y, viewSize.y));
    SetOffset(writtenOffset);
}

void ScrollView::OnEndDrag(const PointerEvent& event)
{
    if (!IsDraggedBy(event))
        return;
    // The late update will find the drag over and measure no more, so this frame's movement must
    // enter the speed here.
    if (Offset() != lastOffset) // the finger has lifted on its way
        FollowSpeed();
    dragged = false;
}

void ScrollView::OnScroll(const PointerEvent& event)
{
    const float notches = event.delta.y != 0 ? event.delta.y : -event.delta.x;
    const Vec2 move = wheelFactor * (vertical ? Vec2(0, -notches) : Vec2(notches * horizontal, 0));
    // The wheel stops at the ends even in an elastic view.
    SetOffset(Offset() + move - OvershootAfter(move));
    StopMovement();
}

void ScrollView::OnCreate()
{
    MakeTouchable(Host());
    Viewport().FindOrAdd<Clip>();
}

void ScrollView::OnDisable()
{
    // A disabled component is sent no end of drag, so the drag must end here.
    dragged = false;
    StopMovement();
}

void ScrollView::OnLateUpdate()
{
    if (!content)
        return;
    const float seconds = Clock::RealDelta();
    if (!dragged) {
        Coast(0, seconds);
        Coast(1, seconds);
    } else {
        FollowSpeed();
    }
    if (horizontalBar)
        horizontalBar->Follow(*this, 0);
    if (verticalBar)
        verticalBar->Follow(*this, 1);

    // The last values are renewed after FollowSpeed has used them and before the event, so that a
    // move made by a listener is noticed in the next update.
    const bool moved = Offset() != lastOffset || Range() != lastRange;
    lastOffset = Offset();
    lastRange = Range();
    if (moved)
        onValueChanged(Position());
}

void ScrollView::FollowSpeed()
{
    constexpr float RESPONSE = 15; // a second: the last few frames of a drag make the fling
    const float seconds = Clock::RealDelta();
    // At 60 frames a second the weight is 0.25: a steady 600 units a second is felt as 150 after
    // one frame and 262.5 after two.
    if (inertia && seconds > 0)
        velocity = Lerp(velocity, (Offset() - lastOffset) / seconds, seconds * RESPONSE);
}

void ScrollView::Coast(int axis, float seconds)
{
    float& offset = content->anchoredPosition[axis];
    float& speed = velocity[axis];
    if (const float overshoot = Overshoot()[axis]; movement == Movement::Elastic && std::abs(overshoot) > NEAR_ENOUGH) {
        // A critically damped spring.
        const float stiffness = 2 / std::max(elasticity, 0.001f), decay = std::exp(-stiffness * seconds);
        const float push = (speed + stiffness * overshoot) * seconds;
        // Adds the difference between the new and the old overshoot. With elasticity 0.1, an
        // overshoot of 100 at rest becomes (100 + 40) * 0.67, about 94, after 0.02 seconds.
        offset += (overshoot + push) * decay - overshoot;
        speed = std::abs(Overshoot()[axis]) > NEAR_ENOUGH ? (speed - stiffness * push) * decay : 0;
        return;
    }
    offset -= Overshoot()[axis];
    // The power makes the slowing independent of the frame rate: 1000 falls to 135 in a second at
    // the default rate.
    speed *= inertia && Scrolls(axis) ? std::pow(decelerationRate, seconds) : 0;
    if (std::abs(speed) < RESTING_SPEED)
        speed = 0;
    offset += speed * seconds;
    // An elastic view may run past its end here; the spring above catches it in the next update.
    if (const float overshoot = Overshoot()[axis]; movement == Movement::Clamped && overshoot != 0) {
        offset -= overshoot;
        speed = 0;
    }
}

} // namespace engine
