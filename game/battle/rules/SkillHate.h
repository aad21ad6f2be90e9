// What a unit's skill earns it with the monsters: their hate, by which they choose whom to attack, and points towards
// their break. Hate has no bounds.
#pragma once

namespace game {
class BattleCharaObj;
struct SkillData;
} // namespace game

namespace game::SkillHate {

// By the length of its recast, and then by the skill's own hate and break slots.
void Earn(BattleCharaObj& unit, BattleCharaObj& target, const SkillData& skill);

} // namespace game::SkillHate
