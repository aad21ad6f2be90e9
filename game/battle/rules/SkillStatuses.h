// Sends each status slot of a skill to the side and the actors that it is meant for. Whether it then lands is for
// StatusRules to say.
#pragma once

#include "game/battle/flow/Side.h"

namespace game {
class Battle;
struct SkillData;
} // namespace game

namespace game::SkillStatuses {

// `minCharaObj` is the ally that a SINGLE_HP_LOWER skill has chosen. A target that the hits missed gets nothing.
void Status(BattleCharaObj& user, const SkillData& skill, Side targets, int targetIndex, BattleCharaObj* minCharaObj);
void SummonStatusSkill(Battle& battle, const SkillData& skill, int giverIndex, BattleCharaObj* minCharaObj);

} // namespace game::SkillStatuses
