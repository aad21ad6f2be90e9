// Beside a `Slider`, tells how the finger works it: the steps of a drag, or a tap without one. The slider has its new
// value by then. "ui/Slider" has one.
#pragma once

#include "engine/base/Event.h"
#include "engine/controls/Pointer.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class SliderEvent : public Component, public PressHandler, public DragHandler {
public:
    bool WantsDrag(Vec2) const override { return false; } // the slider decides
    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;

    Event<> onBeginDrag, onDrag, onEndDrag, onClick;

    DESCRIBE(SliderEvent, (Component), onBeginDrag, onDrag, onEndDrag, onClick)
};

} // namespace game
