/*
 * Times a long press with a task that starts on pointer down and is stopped by lifting, leaving or
 * disabling. If it reaches `pressTime`, `isPressed` stays set until the click that follows uses it
 * up.
 */
#include "engine/controls/Button.h"

#include "engine/base/Clock.h"

namespace engine {

REGISTER(Button)

void Button::OnPointerDown(const PointerEvent& event)
{
    Control::OnPointerDown(event);
    if (IsInteractable() && isUsePress) {
        coPress.Stop();
        coPress = Run(CoPressUpdate());
    }
}

void Button::OnPointerUp(const PointerEvent& event)
{
    Control::OnPointerUp(event);
    coPress.Stop();
}

void Button::OnPointerClick(const PointerEvent&)
{
    // The exchange clears the flag, so one long press swallows one click and the next counts
    // again.
    if (IsInteractable() && !std::exchange(isPressed, false))
        onClick();
}

void Button::OnPointerExit(const PointerEvent&)
{
    coPress.Stop();
    isPressed = false;
}

void Button::OnDisable()
{
    coPress.Stop();
    isPressed = false;
}

Task Button::CoPressUpdate()
{
    for (time = 0; time < pressTime;) {
        time += Clock::Delta();
        co_await NextFrame();
    }
    isPressed = true;
    coPress.Stop(); // so that listeners already find the timing over
    onPress();
}

} // namespace engine
