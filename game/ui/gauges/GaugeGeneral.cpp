/*
 * Moves three image layers towards one ratio, the current value over the maximum. SetValue limits
 * the value and, with animation on, passes it to SetValueForAnime, which stores it at once and
 * only sets flags for the picture to follow. OnUpdate then works through a quick phase, a pause
 * and a slower phase, with Approach doing each step. SetCurrentValue and SetMaxValue skip all this
 * and put the layers in place through InitGaugeParam.
 */
#include "game/ui/gauges/GaugeGeneral.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"

namespace game {

REGISTER(GaugeGeneral)

namespace {

constexpr float GAUGES_PER_SECOND = 2; // in the first phase

} // namespace

void GaugeGeneral::InitGaugeValue(double max)
{
    maxValue = max;
    pause = false;
    isAnimation = true;
    SetCurrentValue(std::max(max, 0.0));
}

void GaugeGeneral::InitGaugeParam()
{
    imgCurrentValue->SetAmount(CurrentGaugeRatio());
    for (Image* layer : {&*imgDamageValue, &*imgUpValue}) {
        layer->SetAmount(CurrentGaugeRatio());
        layer->SetEnabled(false);
        Show(layer);
    }
    isPlayingAnime = false;
}

void GaugeGeneral::SetValue(double value)
{
    const double target = value <= 0 ? 0 : std::min(value, maxValue);
    if (target == curValue)
        return;
    if (isAnimation)
        SetValueForAnime(target);
    else
        SetCurrentValue(target);
}

void GaugeGeneral::SetValueForAnime(double target)
{
    const bool isLoss = target < curValue;
    imgDamageValue->SetEnabled(isLoss);
    // A change during a running animation doesn't start the pause afresh.
    if (!isPlayingAnime)
        delayUpdateTaskTime = delaySetUpdateTime;
    // A further loss during a loss leaves the trailing layer where it is. Going from 100 to 80 and
    // at once to 60, it still starts from the height of 100.
    if (isLoss && !(isPlayingAnime && isGaugeSub))
        imgDamageValue->SetAmount(CurrentGaugeRatio());
    if (!isLoss && !isPlayingAnime)
        imgCurrentValue->SetAmount(CurrentGaugeRatio());

    isGaugeSub = isLoss;
    isPlayingAnime = isMainGaugeAnim = true;
    curValue = target;
}

void GaugeGeneral::OnUpdate()
{
    if (pause)
        return;
    const float delta = Clock::Delta();
    if (isMainGaugeAnim && !Approach(isGaugeSub ? *imgCurrentValue : *imgUpValue, GAUGES_PER_SECOND * delta))
        return;
    isMainGaugeAnim = false;

    if (delayUpdateTaskTime > 0) {
        delayUpdateTaskTime -= delta;
        return;
    }
    // Worked out anew in each frame: with subSeconds at 1 and a gap of 0.4, the pace is one full
    // gauge in 0.6 seconds, and it slows as the gap closes. A gap as large as subSeconds would
    // leave no time, so the step of 1 finishes at once.
    const float seconds = subSeconds - ValueDifference();
    if (Approach(isGaugeSub ? *imgDamageValue : *imgCurrentValue, seconds > 0 ? delta / seconds : 1))
        ResetWaitTime();
}

// Moves the layer the way of the last change, and tells whether it has reached the value.
bool GaugeGeneral::Approach(Image& layer, float step) const
{
    const float goal = CurrentGaugeRatio();
    // Past the goal, max and min return the goal itself, which lets the exact comparison below end
    // the phase.
    layer.SetAmount(isGaugeSub ? std::max(layer.Amount() - step, goal) : std::min(layer.Amount() + step, goal));
    return layer.Amount() == goal;
}

void GaugeGeneral::ResetWaitTime()
{
    isPlayingAnime = false;
    delayUpdateTaskTime = delaySetUpdateTime;
}

void GaugeGeneral::ImgMaterialClear()
{
    imgCurrentValue->material = imgDamageValue->material = imgUpValue->material = nullptr;
}

void GaugeGeneral::SetMaxValue(double value)
{
    maxValue = value;
    InitGaugeParam();
}

void GaugeGeneral::SetCurrentValue(double value)
{
    curValue = value;
    InitGaugeParam();
}

float GaugeGeneral::ImgDamage() const
{
    return imgDamageValue->Amount();
}

float GaugeGeneral::CurrentGaugeRatio() const
{
    return maxValue > 0 ? Clamp01(static_cast<float>(curValue / maxValue)) : 0;
}

float GaugeGeneral::ValueDifference() const
{
    return std::abs(CurrentGaugeRatio() - ImgDamage());
}

} // namespace game
