// A gauge of hit points. After a loss the bar drops quickly and leaves a layer behind, which drains after a pause;
// after a gain the bar rises after that pause. "ui/GaugeGeneral" is one.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Image;
}

namespace game {

class GaugeGeneral : public Component {
public:
    // Full at once, moving and animated from then on.
    void InitGaugeValue(double max);
    // Shows the value at once on all layers.
    void InitGaugeParam();

    // Kept within 0 and the maximum.
    void SetValue(double value);
    void SetAddingValue(double amount) { SetValue(curValue + amount); }
    void ResetWaitTime();
    void ImgMaterialClear();

    double MaxValue() const { return maxValue; }
    void SetMaxValue(double value);
    double CurrentValue() const { return curValue; }
    void SetCurrentValue(double value); // at once, and as it is

    bool IsPlayingAnime() const { return isPlayingAnime; }
    float ImgDamage() const;
    float CurrentGaugeRatio() const;
    float ValueDifference() const;

    bool IsMoving() const override { return isPlayingAnime && !pause; }

    bool pause = false;
    bool isAnimation = true;

private:
    void OnStart() override { InitGaugeParam(); }
    void OnUpdate() override;
    void SetValueForAnime(double target);
    bool Approach(Image& layer, float step) const;

    Ref<Image> imgCurrentValue, imgDamageValue, imgUpValue;
    double maxValue = 0, curValue = 0;
    float subSeconds = 1; // the larger, the slower the second phase
    float delaySetUpdateTime = 1; // the pause between the phases
    float delayUpdateTaskTime = 0; // what is left of it
    bool isGaugeSub = true; // the last change was a loss
    bool isMainGaugeAnim = false; // in the first phase
    bool isPlayingAnime = false;

    DESCRIBE(GaugeGeneral, (Component), imgCurrentValue, imgDamageValue, imgUpValue, subSeconds, delaySetUpdateTime,
        isAnimation)
};

} // namespace game
