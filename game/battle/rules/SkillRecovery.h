// The healing of skills and of summons. The fallen are never healed.
#pragma once

#include "engine/scene/Task.h"
#include "game/battle/flow/Side.h"

namespace game {
struct SkillData;
}

namespace game::SkillRecovery {

// Takes its time and is heard also for a skill that heals nothing. `minCharaObj` is for SINGLE_HP_LOWER.
Task SelectCharaSupportSkill(BattleCharaObj& healer, const SkillData* skill, Ref<BattleCharaObj> minCharaObj);
// A summon heals by points, one slot in a frame.
Task SummonRecovery(Side units, const SkillData* skill, Ref<BattleCharaObj> minCharaObj);

} // namespace game::SkillRecovery
