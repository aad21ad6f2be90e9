/*
 * Measures a press in real time: pointer down sets the moment when it becomes long, the update
 * fires the event once that has passed, and pointer up calls the wait off.
 */
#include "game/framework/kro/LongPressButton.h"

#include "engine/base/Clock.h"
#include "engine/controls/Button.h"
#include "engine/scene/Object.h"
#include "game/framework/kro/SimpleCB.h"

namespace game::Kro {

REGISTER(LongPressButton)

constexpr float CLICK_PAUSE = 0.1f;

void LongPressButton::OnPointerDown(const PointerEvent&)
{
    if (Clock::Scale() != 0)
        nextTime = Clock::RealTime() + time;
}

void LongPressButton::OnPointerUp(const PointerEvent&)
{
    if (Clock::Scale() == 0)
        return;
    nextTime.reset();
    // The button comes back a little after the release, so it is still off while the release
    // itself is handled.
    if (longPress)
        SimpleCB::Invoke(Guard(this, [this] { AllowClicks(true); }), CLICK_PAUSE);
}

void LongPressButton::OnUpdate()
{
    if (Clock::Scale() == 0 || !nextTime || Clock::RealTime() <= *nextTime)
        return;
    // Cleared before the event, so one press fires only once.
    nextTime.reset();
    longPress = true;
    onLongPress();
    AllowClicks(false);
}

void LongPressButton::AllowClicks(bool allow)
{
    if (Button* button = Find<Button>(); button && !clickEventEnable)
        button->SetInteractable(allow);
}

} // namespace game::Kro
