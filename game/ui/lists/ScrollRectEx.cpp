/*
 * Adds three things to the scroll view that run side by side. Brake lowers the deceleration rate
 * frame by frame after a drag or push, from the default towards decelRateFull. isScroll notes that
 * the bars were faded in for a scroll, and OnLateUpdate fades them out once the speed drops. A
 * push runs as a task over some frames and changes the movement meanwhile, so whatever cuts it
 * short must call EndPush to put the movement back.
 */
#include "game/ui/lists/ScrollRectEx.h"

#include "engine/base/Clock.h"
#include "engine/ui/Graphic.h"
#include "game/ui/lists/RecyclingList.h"

namespace game {

REGISTER(ScrollRectEx)

namespace {

constexpr float WHEEL_FACTOR = 40;

void DropIfWithoutHandle(OptionalRef<ScrollBar>& bar, std::string_view kind)
{
    if (!bar || bar->handle)
        return;
    Log::Message("{}スクロールバーにハンドルが参照されていませんでした", kind);
    Hide(std::exchange(bar, nullptr));
    Log::Message("{}スクロールバーを無効にしました", kind);
}

} // namespace

float ScrollRectEx::ScrollRange() const
{
    if (vertical)
        return Host().Height();
    return horizontal ? Host().Width() : 0;
}

void ScrollRectEx::UpdateHandleAlpha(float alpha, float time)
{
    for (const ScrollBar* bar : {horizontalBar.Get(), verticalBar.Get()}) {
        for (Graphic* graphic : bar ? bar->Host().AllBelow<Graphic>() : std::vector<Graphic*>())
            graphic->FadeTo(alpha, time);
    }
}

void ScrollRectEx::SetVisibleScrollBar()
{
    const std::array bars{horizontalBar.Get(), verticalBar.Get()};
    for (const int axis : {0, 1}) {
        if (Graphic* handle = bars[axis] ? bars[axis]->handle->Find<Graphic>() : nullptr)
            handle->color.a = Range()[axis] > 0 ? 1 : 0;
    }
}

void ScrollRectEx::AddForce(float power)
{
    push.Stop();
    // Puts back the movement of a push that was cut short. Otherwise the new push would record
    // Clamped as the movement to restore, and Elastic would be lost.
    EndPush();
    push = Run(CoAddForce(power));
}

// Clamped for a moment, so that a list at rest beyond its end is not thrown back instead.
Task ScrollRectEx::CoAddForce(float power)
{
    movementBeforePush = movement;
    if (movement == Movement::Elastic)
        movement = Movement::Clamped;
    co_await NextFrame();
    // Content moves right or down on the way to the start, hence the opposite signs. If both axes
    // scroll, the horizontal one takes the push.
    if (horizontal)
        velocity.x = power;
    else if (vertical)
        velocity.y = -power;
    // With the default values the brake is fully on after 0.3 * 0.5 = 0.15 seconds.
    ReleaseBrake(decelTime * addForceDecelTimeRate);
    co_await NextFrame();
    EndPush();
}

void ScrollRectEx::EndPush()
{
    // Without a push under way there is nothing stored, and the movement stays as it is.
    movement = std::exchange(movementBeforePush, std::nullopt).value_or(movement);
}

void ScrollRectEx::OnBeginDrag(const PointerEvent& event)
{
    ScrollView::OnBeginDrag(event);
    ReleaseBrake(decelTime);
    BeginScroll();
}

void ScrollRectEx::OnEndDrag(const PointerEvent& event)
{
    ScrollView::OnEndDrag(event);
    // The brake starts from nothing at the release, however long the drag took.
    decelLerpRate = 0;
}

void ScrollRectEx::OnScroll(const PointerEvent& event)
{
    ScrollView::OnScroll(event);
    if (useHandleInvisible)
        OfferLook();
}

void ScrollRectEx::OnEnable()
{
    isScroll = false;
    OfferLook();
}

void ScrollRectEx::OnDisable()
{
    ScrollView::OnDisable();
    push.Stop();
    EndPush();
}

void ScrollRectEx::OnStart()
{
    // Brake and ReleaseBrake work from this copy, as decelerationRate itself is overwritten while
    // braking.
    defaultDecelRate = decelerationRate;
    decelTimeLocal = decelTime;
    wheelFactor = WHEEL_FACTOR;
    if (!content->Find<RecyclingList>())
        Log::Warning("ScrollRectExの下にInfiniteContentコンテンツが存在しません");
    // These come before SetVisibleScrollBar, which follows the handle of each bar that is left.
    DropIfWithoutHandle(verticalBar, "縦");
    DropIfWithoutHandle(horizontalBar, "横");
    onValueChanged.Add([this] { SetVisibleScrollBar(); }); // also comes when the content's length changes
    SetVisibleScrollBar();
}

void ScrollRectEx::OnLateUpdate()
{
    ScrollView::OnLateUpdate();
    // A held bar counts as scrolling: it keeps the bars shown and leaves the brake alone.
    if (IsBarHeld())
        return BeginScroll();
    if (IsDragged())
        return;
    Brake();
    // The exchange runs only once the speed is low, so the fade-out starts once for each scroll.
    if (IsSlowerThan(thresholdScrollFinish) && std::exchange(isScroll, false))
        UpdateHandleAlpha(0, delayOutInvisible);
}

bool ScrollRectEx::IsSlowerThan(float speed) const
{
    return std::abs(velocity.x) < speed && std::abs(velocity.y) < speed;
}

bool ScrollRectEx::IsBarHeld() const
{
    return (horizontalBar && horizontalBar->IsHeld()) || (verticalBar && verticalBar->IsHeld());
}

void ScrollRectEx::OfferLook()
{
    UpdateHandleAlpha(1, 0);
    look.Stop();
    look = Run(CoFadeAfterLook());
}

Task ScrollRectEx::CoFadeAfterLook()
{
    co_await Seconds(timeBarFirstFade);
    UpdateHandleAlpha(0, delayOutInvisible);
}

void ScrollRectEx::BeginScroll()
{
    // The fade that ends the first look would otherwise hide the bars in the middle of the scroll.
    look.Stop();
    if (useHandleInvisible && !std::exchange(isScroll, true))
        UpdateHandleAlpha(1, delayInInvisible);
}

void ScrollRectEx::ReleaseBrake(float seconds)
{
    decelerationRate = defaultDecelRate;
    decelLerpRate = 0;
    decelTimeLocal = seconds;
}

void ScrollRectEx::Brake()
{
    if (glm::length(velocity) <= 1)
        return;
    // With a time of 0.3 seconds, a frame of 0.03 adds 0.1. A time of 0 applies the full brake at
    // once.
    decelLerpRate = decelTimeLocal > 0 ? decelLerpRate + Clock::SmoothDelta() / decelTimeLocal : 1;
    decelerationRate = Lerp(defaultDecelRate, decelRateFull, decelLerpRate);
}

} // namespace game
