// Ranks, levels and action points.
#pragma once

#include "server/rules/Call.h"

namespace server {

constexpr int ApCeiling = 1000;
constexpr int HighestRank = 999;

int PlayerRank(Call& call);
int UnitLevel(Call& call, int64_t unitId);

// The row of RarityData with the unit's caps.
const Row& CapsOf(Call& call, int64_t unitId);

// Every new rank adds a full gauge of AP.
void AddPlayerExp(Call& call, int exp);

// Returns what the unit's level cap let in.
int64_t AddUnitExp(Call& call, int64_t unitId, int64_t exp);
int AddTechnic(Call& call, int64_t unitId, int points); // likewise

int MaxAp(Call& call);

// Brings the AP up to now: a point for every three minutes below the maximum.
void RegainAp(Call& call);
bool HasAp(Call& call, int points);

// Negative to spend. May pass the maximum, up to the ceiling.
void AddAp(Call& call, int64_t points);

} // namespace server
