// A place that an expedition can go to. The map has eight markers: ids run from 1 without gaps and equal stage_id.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/data/master/Record.h"

namespace game {

struct ExpeditionStageData : Record<ExpeditionStageData> {
    struct Drop {
        KindParam::Category category_id{}; // None: an empty slot
        int id = 0;
        int rate = 0;
    };

    int id = 0;
    int stage_id = 0;
    std::string stage_title;
    int release_criteria = 0; // the place that must be fully explored first
    int time_required = 0; // minutes
    int release_item_id = 0; // the permit that places 7 and 8 take
    std::array<Drop, 10> drops;

    void Declare(Columns& columns);
};

} // namespace game
