// A title that a player earns and wears on the profile.
#pragma once

#include "game/data/kinds/DegreeType.h"
#include "game/data/master/Record.h"

namespace game {

struct DegreeData : Record<DegreeData> {
    int id = 0;
    std::string asset_name;
    int64_t end_time = 0; // of an event title, in Unix seconds
    int sort = 0;
    DegreeType degree_tab{};
    std::string desc;
    int maxVal = 0; // the count that earns it

    void Declare(Columns& columns);
};

} // namespace game
