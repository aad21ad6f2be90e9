// Turns base figures into the figures of a fresh battle. A resumed battle takes them from its save instead: running
// these twice would count abilities and treaties twice.
//
// For each unit: Utils::SetParamCharaBattle, SetParamEx, its equipment; then BaseUnitParam once; then InitHate.
#pragma once

#include "game/battle/rules/Targets.h"

namespace game {
struct AccessoryListData;
struct Chara;
struct UserUnit;
struct Weapon;
} // namespace game

namespace game::BattleUtils {

// Seeds the first ability slot from the unit's own ability at its level.
void SetParamEx(Chara& chara, const UserUnit& userUnit);
// Adds equipment, abilities, neighbours, magic stones and the summons' treaties, and gives the summon gauges their
// head start.
void BaseUnitParam(Side units, std::span<const UserUnit> userUnits);

void BaseMonsterParam(Side monsters);
void BaseMonsterParam(BattleCharaObj& monster); // row, figures at its level, abilities, length of the gauge
void SetMonsterAbility(BattleCharaObj& monster);

void InitHate(BattleCharaObj& unit);
void InitHateMonster(BattleCharaObj& monster);

const AccessoryListData& AccessoryOf(int masterId); // below 1, one without abilities
// What a piece's two abilities give of one type.
int WeaponAbilityParam(const Weapon& weapon, SkillParam::StatusType type);
int AccessoryParam(int masterId, SkillParam::StatusType type);

} // namespace game::BattleUtils
