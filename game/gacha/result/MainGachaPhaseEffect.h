// Between a draw and its result: the reveal, and then the greeting of each new SSR unit, which no skip passes over.
#pragma once

#include "game/gacha/page/PagePhase.h"

namespace game {

class EffectGacha;
class UnitIntroduce;

class MainGachaPhaseEffect : public PagePhase {
public:
    Task CoInit() override;
    void Exit() override;

private:
    Task CoPlay();
    Task CoNewComer();
    void OnClick_Skip() { isSkip = true; }
    void OnTapSequence();

    bool isSkip = false;

    Ref<Object> skipButton;
    Ref<EffectGacha> effect;
    Ref<UnitIntroduce> introduce;

    DESCRIBE(MainGachaPhaseEffect, (PagePhase), skipButton, effect, introduce, OnClick_Skip, OnTapSequence)
};

} // namespace game
