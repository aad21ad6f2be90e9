// A passive effect of a unit, a monster or a piece of equipment. Row 0 stands for "no ability".
#pragma once

#include "game/data/kinds/SkillParam.h"
#include "game/data/master/Record.h"

namespace game {

struct AbilityData : Record<AbilityData> {
    struct Level {
        int min = 0;
        int max = 0;
    };

    int id = 0;
    SkillParam::StatusType ability_type{}; // equipment names its abilities by this: the first such row counts
    std::string name;
    int status_id = 0;
    std::string format; // {0} takes an equipment ability's signed value
    std::string description; // {0} takes the value, {1} the upper value
    std::string description_minus; // for a negative value
    std::array<Level, 4> levels;

    // 0 below level 1; above the last level, the last level's.
    int GetMinValue(int lv) const;
    int GetMaxValue(int lv) const;
    std::string Describe(int lv) const; // with both values
    void Declare(Columns& columns);
};

} // namespace game
