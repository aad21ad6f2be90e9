// Bars that show a value as their length: each is stretched over that share of its parent.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class Gauge : public Component {
public:
    NESTED_ENUM(DIRECTION, LeftToRight, RightToLeft, ButtomToTop, TopToButtom)

    // From the maximum on the bar is full. Raises for a bar that isn't there.
    void UpdateValue(float value, int index = 0);
    void UpdateMaxValue(float value);

private:
    std::vector<Ref<Object>> rectGauge;
    DIRECTION direction = DIRECTION::LeftToRight;
    float valueMax = 1;
    std::vector<float> valueNow;

    DESCRIBE(Gauge, (Component), rectGauge, direction, valueMax)
};

} // namespace game
