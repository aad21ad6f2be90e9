// What a quest asks of the party: missions, which earn a reward, and restrictions, which bar the way in.
#pragma once

#include "game/data/kinds/RestrictionType.h"
#include "game/data/master/Record.h"

namespace game {

struct QuestMissionData : Record<QuestMissionData> {
    int id = 0; // without a chara_id, the id itself tells the battle what to check
    std::string text;
    int chara_id = 0; // 1 or more: this character must be in the party

    void Declare(Columns& columns);
};

struct QuestRestrictionData : Record<QuestRestrictionData> {
    int id = 0;
    std::string name;
    RestrictionType condition_type{};
    int match_unit_count_min = 0;
    std::string value; // the allowed elements, rarities or jobs as binary digits

    void Declare(Columns& columns);
};

} // namespace game
