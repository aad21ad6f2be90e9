// What training and the evolution tree share.
#pragma once

#include "server/rules/Call.h"

namespace server {

// The item that raises this unit's technic; 0 when its rarity has none.
int TechnicItemFor(Call& call, int64_t unitId);

// What a draw pays for technic beyond the unit's maximum. Orbs go from R to SSR; other rarities take the nearest.
int LimitBreakOrbFor(Call& call, int64_t unitId);

// To what a unit's tree has raised its skill and its ability.
struct TreeLevels {
    int skill = 1;
    int ability = 1;
};
TreeLevels LevelsInTree(Call& call, int64_t unitId);

} // namespace server
