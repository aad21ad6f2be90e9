// Moves a slider steadily to the value it is given, and can show that value as a text.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Slider;
class Text;
} // namespace engine

namespace game {

class uGUISliderAnimation final : public Component {
public:
    NESTED_ENUM(ValueTextDispType, NumberOfFloat, NumberOfInt, Percent)

    float Value() const; // where the slider is now
    void SetValue(float value) { tempvalue = value; }
    bool IsMoving() const override;

    float speedPerSecond = 1; // seconds for a change by 1
    bool upReset = false, downReset = false; // jumps instead in that direction
    ValueTextDispType valueTextDispType = ValueTextDispType::NumberOfFloat;
    int TwiceValue = 1; // multiplies the value in the text
    std::string DispValueText = "%"; // follows it

private:
    void OnUpdate() override;
    float Target() const;
    std::string NumberText() const;

    Ref<Slider> slider;
    OptionalRef<Text> valueText;
    float tempvalue = 0;

    DESCRIBE(uGUISliderAnimation, (Component), slider, valueText, valueTextDispType, TwiceValue, DispValueText,
        tempvalue, speedPerSecond, upReset, downReset)
};

} // namespace game
