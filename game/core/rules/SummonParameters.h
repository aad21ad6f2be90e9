// The rule that makes a summon's skills and treaty out of its master row and its arousal.
#pragma once

namespace game {
struct SkillData;
struct Summon;
struct SummonListData;
} // namespace game

namespace game::Utils {

// At the arousal of the player's own; a summon that isn't owned leaves the record alone.
void SetParamSummon(Summon& summon, int masterId);
// An unknown summon leaves the record alone, and an unknown skill the values that it would give.
void SetParamSummon(Summon& summon, int masterId, int arousal);
// One value of that record: the strength of the statuses of the skill in this slot.
float StatusAfterValue(const SummonListData& row, int slot, const SkillData& skill, float arousal);

} // namespace game::Utils
