#include "game/ui/widgets/ButtonEx.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"

namespace game {

REGISTER(ButtonEx)
REGISTER(uGUILongPress)

void ButtonEx::ChangeImageColorWithChild(Color newColor)
{
    for (Image* image : Host().AllBelow<Image>(Hidden::Skipped))
        image->color = newColor;
}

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
