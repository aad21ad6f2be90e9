// A battle in which nobody acts unless the test makes them, against monsters that outlast it.
#pragma once

#include "engine/ui/Text.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "tests/support/BattleScene.h"
#include "tests/support/Fighting.h"
#include "tests/support/Shot.h"

namespace game {

class StillBattle : public BattleScene {
protected:
    void Stand(int questId = 5, const Sortie& sortie = {})
    {
        Enter(questId, sortie);
        HoldActors();
        for (const BattleCharaObj* unit : Fight().Units())
            unit->chara->skill.gaugeTime = 0;
        for (const BattleCharaObj* monster : Fight().Monsters()) {
            if (monster->IsAlive())
                monster->chara->hp = monster->chara->hpMax = 1'000'000;
        }
        Step();
    }

    // Waits for the words, and for their window to stand.
    void Await(std::string_view words)
    {
        StepUntil([&] { return Sees(words); });
        StepSeconds(0.3);
    }
};

} // namespace game
