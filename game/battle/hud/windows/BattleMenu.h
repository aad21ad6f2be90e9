// The menu and camera buttons of the header. The menu holds a quest or labyrinth battle; union and raid battles go on
// behind it.
#pragma once

#include "game/battle/hud/HudPart.h"

namespace game {

class BattleMenuWindow;

class BattleMenu : public HudPart {
public:
    void Open(); // unless the battle is ending or a summon plays
    void Closed();
    bool CheckEnd() const; // the battle is ending
    static void EffectActive(bool isActive); // the sparks under the finger
    void CameraChangeButton();

    Ref<BattleMenuWindow> battleMenuWindow;
    bool isUnionHost = false, isRaidHost = false;

private:
    void OnCreate() override;

    DESCRIBE(BattleMenu, (HudPart), Open, CameraChangeButton)
};

} // namespace game
