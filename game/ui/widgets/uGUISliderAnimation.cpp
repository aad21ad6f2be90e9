/*
 * Each update moves the slider at most one step towards the target, then rewrites the text from
 * where the slider stands.
 */
#include "game/ui/widgets/uGUISliderAnimation.h"

#include "engine/base/Clock.h"
#include "engine/controls/Slider.h"
#include "engine/format/Format.h"
#include "engine/ui/Text.h"

namespace game {

REGISTER(uGUISliderAnimation)

float uGUISliderAnimation::Value() const
{
    return slider->Value();
}

float uGUISliderAnimation::Target() const
{
    // Without this clamp, a value outside the slider's range could never be reached, and
    // `IsMoving` would stay true.
    return std::max(std::min(tempvalue, slider->maxValue), slider->minValue);
}

bool uGUISliderAnimation::IsMoving() const
{
    return Value() != Target();
}

void uGUISliderAnimation::OnUpdate()
{
    const float way = Target() - Value(), step = Clock::Delta() / speedPerSecond;
    const bool jumps = way < 0 ? downReset : upReset;
    // With `speedPerSecond` 2 and a frame of 0.1 s the step is 0.05: from 0.5 towards 0.52, the
    // slider lands on the target instead of overshooting.
    slider->SetValue(!jumps && std::abs(way) > step ? Value() + std::copysign(step, way) : Target());
    if (valueText)
        valueText->text = NumberText() + DispValueText;
}

std::string uGUISliderAnimation::NumberText() const
{
    const float value = static_cast<float>(TwiceValue) * Value();
    switch (valueTextDispType) {
    case ValueTextDispType::Percent: return std::to_string(ToInt(value * 100));
    case ValueTextDispType::NumberOfInt: return std::to_string(ToInt(value));
    default: return FormatValue(value);
    }
}

} // namespace game
