// The stat rule of units: what level, limit breaks, evolution tree, ability and equipment make of a master row.
//
// Abilities and equipment raise `hp` but not `hpMax`. Fields that the rule doesn't compute stay as they are. A row
// missing from the master tables is a data error and raises; equipment that the player doesn't own adds nothing.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/SkillParam.h"

namespace game {
struct AbilityData;
struct AbilityStatus;
struct Chara;
struct EvolTreeInfo;
struct StockUnitInfo;
struct UnitInfoBase;
} // namespace game

namespace game::Utils {

// The rule itself, with the tree's bonuses as they stand. An unknown unit leaves `chara` alone.
void SetParamChara(Chara& chara, int masterId, int64_t exp, int limit, int technic, const EvolTreeInfo& evoltree);

// An owned unit. Its tree and its ability id are brought up to date first.
void SetParamChara(Chara& chara, StockUnitInfo& stockUnit);
void SetParamCharaNonEquip(Chara& chara, StockUnitInfo& stockUnit);
void SetParamCharaEquip(Chara& chara, int64_t weaponUId, int64_t accessoryUId);

// A unit whose equipment is named by master ids. Without a unit the figures that screens show become 0.
void SetParamOtherChara(Chara& chara, const UnitInfoBase* other);

// Without equipment, which the battle adds by its own rules. Without a tree the owned unit's is taken.
void SetParamCharaBattle(Chara& chara, int masterId, int64_t exp, int limit, int technic, const EvolTreeInfo* evoltree);

// Adds one ability's bonus. HP_BUFF scales the unit's hit points, and so gives nothing without a unit.
void SetAbilityStatus(AbilityStatus& status, SkillParam::StatusType ability, int param, const Chara* chara = nullptr);

// The row of a skill at a level, or 0. Level 0 falls back to level 1.
int GetSkillMasterId(int skillId, int skillLevel);
const AbilityData* GetAbilityData(SkillParam::StatusType type); // the first of that type
std::string AbilityLevelToRomanNumerals(int lv); // empty outside 1 to 10

int GetCharaPower(const Chara& chara);
int CalParam(int baseValue, float growth, int lv);

} // namespace game::Utils
