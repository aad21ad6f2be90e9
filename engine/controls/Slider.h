// A value chosen along a line. The child "Handle" moves across its parent, and the image "Fill" shows the share.
#pragma once

#include "engine/controls/Control.h"

namespace engine {

class Image;

class Slider : public Control, public DragHandler {
public:
    float Value() const { return value; }
    void SetValue(float wanted, Notify notify = Notify::Yes);
    float Share() const { return InverseLerp(minValue, maxValue, value); }

    void OnPointerDown(const PointerEvent& event) override;
    bool WantsDrag(Vec2 direction) const override;
    void OnDrag(const PointerEvent& event) override;

    float minValue = 0, maxValue = 1;
    bool wholeNumbers = false;
    bool vertical = false;
    Event<float> onValueChanged;

protected:
    void OnLateUpdate() override;

private:
    void MoveTo(Vec2 screenPoint);
    void ShowShare();

    float value = 0;
    OptionalRef<Object> handle;
    OptionalRef<Image> fill;

    DESCRIBE(Slider, (Control), value, minValue, maxValue, wholeNumbers, vertical, handle, fill, onValueChanged)
};

} // namespace engine
