// The sum of a draw: its units, what came with them, and the way to one more or back.
#pragma once

#include "game/gacha/page/PagePhase.h"

namespace engine {
class Animator;
class Text;
} // namespace engine

namespace game {

class MainGachaBadge;
class MainGachaButton;
class MainGachaResultBonus;
class MainGachaUnitIcon;

class MainGachaPhaseResult : public PagePhase {
public:
    Task CoInit() override;
    void Exit() override;
    void UpdatePage() override;
    void ShowDiamonds() override;

private:
    Task CoAddUnits();
    Task CoShow();
    void OnClick_Gacha();
    void OnClick_Back();

    Ref<Object> iconRoot, diaObj;
    Ref<MainGachaUnitIcon> unitIcon;
    Ref<Animator> iconAnim;
    Ref<MainGachaResultBonus> resultBonus;
    Ref<MainGachaButton> gachaButton;
    Ref<MainGachaBadge> badge;
    Ref<Text> textDiamond;
    float iconInterval = 0; // seconds
    float loneScale = 1; // of a single draw's icon

    DESCRIBE(MainGachaPhaseResult, (PagePhase), iconRoot, diaObj, unitIcon, iconAnim, resultBonus, gachaButton, badge,
        textDiamond, iconInterval, loneScale, OnClick_Gacha, OnClick_Back)
};

} // namespace game
