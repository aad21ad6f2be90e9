// Small master tables whose figures can be checked by hand.
#pragma once

#include "tests/support/Game.h"

#include "game/core/state/Param.h"
#include "game/data/kinds/SkillParam.h"

namespace game {

class Rules : public BareGame {
protected:
    using StatusType = SkillParam::StatusType;

    // All have 1000 hit points + 12.5 a level, 100 attack + 1.5 a level, and speed 10. Level n takes (n - 1) × 100.
    static constexpr int plainUnit = 1; // no ability
    static constexpr int giftedUnit = 2; // ability 100: +200 hit points at level 1, +400 at level 2
    static constexpr int giftedUnitsTwin = 3; // the same character

    static constexpr int sword = 10; // attack 250, +40 hit points; at strength 1 × 1.003, at strength 2 × 1.5
    static constexpr int ring = 20; // +30 on everything
    static constexpr int amulet = 21; // HP_BUFF 10
    static constexpr int ore = 30;
    static constexpr int potion = 40, unitMedal = 41, summonMedal = 42, gachaTicket = 43;

    void Start() override;

    static StockUnitInfo& Own(StockUnitInfo unit);
};

} // namespace game
