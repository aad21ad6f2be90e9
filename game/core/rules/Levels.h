// From experience to levels and back, and the other ladders that a player climbs. All read the master tables.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/RarityParam.h"

namespace game {
struct RarityData;
}

namespace game::Utils {

// Not kept within any cap.
int GetPlayerLevel(int64_t exp);
int GetUnitLevel(int64_t exp);

// The total experience that reaches a level. One without a row is logged and needs 0.
int64_t GetPlayerNeedExp(int level);
int64_t GetUnitNeedExp(int level);

const RarityData& CapsOf(RarityParam::Rarity rarity); // raises for one that the table lacks, without a dialog
int GetUnitMaxLevel(RarityParam::Rarity rarity, int limit);

// How many lending slots have been released beyond the first; -1 asks for the player's own rank.
int GetLendLimit(int rank = -1);

// From 0, the strongest rank, to 8.
int GetBattlePowerRank(int power);

constexpr int GetGroup()
{
    return 0;
}

} // namespace game::Utils
