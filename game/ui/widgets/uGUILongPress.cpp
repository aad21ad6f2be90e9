/*
 * A press sets when the next call is due; each update past that time fires once and counts anew,
 * so a slow frame causes no burst.
 */
#include "game/ui/widgets/uGUILongPress.h"

#include "engine/base/Clock.h"

namespace game {

REGISTER(uGUILongPress)

void uGUILongPress::OnPointerDown(const PointerEvent&)
{
    pressed = true;
    nextTime = Clock::RealTime() + intervalAction;
    if (callEventFirstPress)
        onLongPress();
}

void uGUILongPress::OnUpdate()
{
    if (!pressed || nextTime >= Clock::RealTime())
        return;
    nextTime = Clock::RealTime() + intervalAction;
    onLongPress();
}

} // namespace game
