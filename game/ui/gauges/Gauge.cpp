/*
 * Turns a value into a share of the maximum and moves one anchor of its bar there, leaving the
 * opposite one alone. The values are remembered so that a new maximum can lay out the bars again.
 */
#include "game/ui/gauges/Gauge.h"

#include "engine/scene/Object.h"

namespace game {

REGISTER(Gauge)

void Gauge::UpdateValue(float value, int index)
{
    valueNow.resize(rectGauge.size());
    valueNow.at(index) = value;
    // A maximum of 0 counts as full and is never divided by. A value of 30 out of 120 gives 0.25,
    // which RightToLeft turns into an anchorMin.x of 0.75.
    const float ratio = value >= valueMax || valueMax == 0 ? 1 : value / valueMax;
    Object& bar = *rectGauge[index];
    switch (direction) {
    case DIRECTION::LeftToRight: bar.anchorMax.x = ratio; break;
    case DIRECTION::RightToLeft: bar.anchorMin.x = 1 - ratio; break;
    case DIRECTION::ButtomToTop: bar.anchorMax.y = ratio; break;
    case DIRECTION::TopToButtom: bar.anchorMin.y = 1 - ratio; break;
    }
}

void Gauge::UpdateMaxValue(float value)
{
    valueMax = value;
    valueNow.resize(rectGauge.size());
    for (int index = 0; index < std::ssize(valueNow); ++index)
        UpdateValue(valueNow[index], index);
}

} // namespace game
