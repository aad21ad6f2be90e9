// What training and the evolution tree share.
#pragma once

#include "server/rules/Call.h"

namespace server {

// The item that raises this unit's technic; 0 when its rarity has none.
int TechnicItemFor(Call& call, int64_t unitId);

// What a draw pays for technic beyond the unit's maximum. Orbs go from R to SSR; other rarities take the nearest.
int LimitBreakOrbFor(Call& call, int64_t unitId);

// What a unit's tree has given it: the levels of its skill and its ability, and what it adds to its figures.
struct TreeGains {
    int skill = 1, ability = 1;
    int hp = 0, attack = 0;
};
TreeGains GainsOfTree(Call& call, int64_t unitId);

} // namespace server
