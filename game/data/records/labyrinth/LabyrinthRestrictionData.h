// Which units may enter a labyrinth battle, and how often in a season.
#pragma once

#include "game/data/kinds/RestrictionType.h"
#include "game/data/master/Record.h"

namespace game {

struct LabyrinthRestrictionData : Record<LabyrinthRestrictionData> {
    int id = 0;
    std::string name;
    RestrictionType condition_type{};
    std::string value; // the allowed elements, rarities or jobs as binary digits

    void Declare(Columns& columns);
};

struct LabyrinthSortieData : Record<LabyrinthSortieData> {
    enum class SortieType { EvoltreeLv };

    int id = 0;
    int evoltree_level = 0;
    int sortie_count = 0;
    SortieType sortie_type{};

    void Declare(Columns& columns);
};

} // namespace game
