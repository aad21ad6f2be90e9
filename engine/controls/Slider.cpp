/*
 * Keeps a value within its limits and mirrors it in the handle and the fill. Presses and drags
 * become a share of the track and end in SetValue, as calls from code do.
 */
#include "engine/controls/Slider.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScreenPoints.h"

namespace engine {

REGISTER(Slider)

void Slider::SetValue(float wanted, Notify notify)
{
    // The limits come after the rounding, so with a maximum of 2.5 a wanted 2.6 becomes 3 and then
    // 2.5.
    wanted = std::max(minValue, std::min(wholeNumbers ? std::round(wanted) : wanted, maxValue));
    const bool isNew = std::exchange(value, wanted) != wanted;
    ShowShare(); // it may be drawn before it is next updated
    if (isNew && notify == Notify::Yes)
        onValueChanged(value);
}

void Slider::OnPointerDown(const PointerEvent& event)
{
    Control::OnPointerDown(event);
    MoveTo(event.position);
}

bool Slider::WantsDrag(Vec2 direction) const
{
    // A drag across the slider is left to a handler further up, such as a list.
    return IsInteractable() && vertical == (std::abs(direction.y) > std::abs(direction.x));
}

void Slider::OnDrag(const PointerEvent& event)
{
    MoveTo(event.position);
}

void Slider::OnLateUpdate()
{
    ShowShare();
}

void Slider::ShowShare()
{
    if (fill)
        fill->SetAmount(Share());
    // As an index, false is x and true is y.
    if (handle)
        handle->anchorMin[vertical] = handle->anchorMax[vertical] = Share();
}

void Slider::MoveTo(Vec2 screenPoint)
{
    if (!IsInteractable())
        return;
    const Object& track = handle && handle->Parent() ? *handle->Parent() : Host();
    const Rect rect = track.LocalRect();
    const float share =
        InverseLerp(rect.Min()[vertical], rect.Max()[vertical], ScreenToLocal(track, screenPoint)[vertical]);
    SetValue(Lerp(minValue, maxValue, share));
}

} // namespace engine
