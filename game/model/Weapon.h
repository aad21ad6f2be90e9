// The computed record of one weapon at one strength, filled by Utils::SetParamWeapon.
#pragma once

#include "game/data/kinds/SkillParam.h"

namespace game {

struct Weapon {
    int tandemMId = 0; // the row of its Tandem skill; 0 for none
    int attack = 0;
    SkillParam::StatusType ability1 = SkillParam::StatusType::NONE;
    int ability1Value = 0;
    SkillParam::StatusType ability2 = SkillParam::StatusType::NONE; // the granted one
    int ability2Value = 0;

    void Clear() { *this = {}; }
};

} // namespace game
