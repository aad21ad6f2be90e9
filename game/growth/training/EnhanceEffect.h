// What follows an accepted training: the flourish, and under it what has come of the training. A touch skips the
// flourish, the next one the experience gauge, and the last dismisses it all.
#pragma once

#include "game/growth/duplicate/AutoGrowEffect.h"
#include "game/growth/training/TrainingPlan.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class MultiIconAddCounter;
class StatusChange;

class EnhanceResultWindow : public Component {
public:
    // The gauge takes `gaugeTime` seconds for each level, and rings once for each that it crosses.
    Task CoExpStaging(StockUnitInfo beforeUnit, StockUnitInfo afterUnit, float gaugeTime);
    void Skip() { isSkip = true; }
    void OpenLimitAndTechnic(const UnitNode& before, const UnitNode& after);
    void OpenArousal(int before, int after);
    void Close();

private:
    void ShowExp(const UnitNode& before, const UnitNode& now);

    bool isSkip = false;

    Ref<Object> objExp, objLimitAndTechnic, objArousal;
    Ref<Image> gaugeExp;
    Ref<Text> textNeedExp, textRiseExp, textRiseMaxLv;
    Ref<StatusChange> lv, hp, atk, technic, arousal;
    Ref<MultiIconAddCounter> counterLimit;

    DESCRIBE(EnhanceResultWindow, (Component), objExp, objLimitAndTechnic, objArousal, gaugeExp, textNeedExp,
        textRiseExp, textRiseMaxLv, lv, hp, atk, technic, arousal, counterLimit)
};

class EnhanceEffect : public AutoGrowEffect {
public:
    // Both end when the player has dismissed the result.
    Task CoPlayUnitEffect(
        Ref<MainManager> manager, TrainingPlan::Kind type, StockUnitInfo before, StockUnitInfo after);
    Task CoPlaySummonEffect(Ref<MainManager> manager, StockSummonInfo before, StockSummonInfo after);

private:
    Task CoRunGauge(StockUnitInfo before, StockUnitInfo after);
    Task CoFinish(Kind kind);

    Ref<EnhanceResultWindow> resultWindow;

    DESCRIBE(EnhanceEffect, (AutoGrowEffect), resultWindow)
};

} // namespace game
