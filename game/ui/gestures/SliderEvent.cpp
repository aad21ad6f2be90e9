#include "game/ui/gestures/SliderEvent.h"

namespace game {

REGISTER(SliderEvent)

void SliderEvent::OnBeginDrag(const PointerEvent&)
{
    onBeginDrag();
}

void SliderEvent::OnDrag(const PointerEvent&)
{
    onDrag();
}

void SliderEvent::OnEndDrag(const PointerEvent&)
{
    onEndDrag();
}

// The press has moved the slider, so this also counts when a list takes the drag or the finger slips off.
void SliderEvent::OnPointerUp(const PointerEvent& event)
{
    if (event.dragged != &Host())
        onClick();
}

} // namespace game
