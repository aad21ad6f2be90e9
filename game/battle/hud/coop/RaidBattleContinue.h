// The windows that end a raid. So far each of them just leaves the battle.
#pragma once

#include "game/battle/hud/HudPart.h"

namespace game {

class RaidBattleContinue : public HudPart {
public:
    void OpenRaidBattleRetireWindow();
    void RaidTimeUp() { OpenRaidBattleRetireWindow(); }
    void RaidVictory() { OpenRaidBattleRetireWindow(); }
    void ResultScene();
    void OnClickRaidRetireOkButton();

    DESCRIBE(RaidBattleContinue, (HudPart))
};

} // namespace game
