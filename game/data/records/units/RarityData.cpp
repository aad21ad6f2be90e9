/*
 * Fills a rarity's limits and weapon costs from its table row.
 */
#include "game/data/records/units/RarityData.h"

#include "game/data/master/Columns.h"

namespace game {

void RarityData::Declare(Columns& columns)
{
    columns.Named("rarity", rarity);
    columns.Strict("max_lv", max_lv);
    columns.Strict("max_technic", max_technic);
    columns.Strict("max_limit", max_limit);
    // Columns count from 1: weapon_powerup_gold_1 lands in [0], the price from strength 0 to 1.
    Numbered(weaponPowerupGoldList, 1, [&](int n, int& gold) { columns.Strict({"weapon_powerup_gold_{}", n}, gold); });
    columns.Strict("weapon_grant_gold", weapon_grant_gold);
}

} // namespace game
