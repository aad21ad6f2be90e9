// What a rarity allows a unit and what it makes work on a weapon cost.
#pragma once

#include "game/data/kinds/RarityParam.h"
#include "game/data/master/Record.h"

namespace game {

struct RarityData : Record<RarityData> {
    RarityParam::Rarity rarity{};
    int max_lv = 0; // before any limit break
    int max_technic = 0;
    int max_limit = 0;
    std::array<int, 10> weaponPowerupGoldList{}; // [s]: from strength s to s + 1
    int weapon_grant_gold = 0;

    void Declare(Columns& columns);
};

} // namespace game
