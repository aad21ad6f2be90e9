// What follows from a hit once its damage is known: drain, counters, hate and ailments.
#pragma once

#include "game/battle/rules/Vocabulary.h"

#include <cstdint>

namespace game::BattleUtils {

void HpDrain(BattleCharaObj& attacker, int damage, const SkillData& skill); // for itself, or shared with its side
int64_t HpDamageSkill(const BattleCharaObj& user, const SkillData& skill); // what the skill costs its user

void SomeTimeCounter(const BattleCharaObj& attacker, BattleCharaObj& defender); // rolls, and arms the counter
int NormalCounter(BattleCharaObj& counterer, BattleCharaObj& struck); // the damage; 0 when no counter is left
void CounterDamageAttackUpAbilityCountAdd(BattleCharaObj& actor);
int CheckEvasionCounterSkill(const BattleCharaObj& actor); // a skill id, or -1

void AddHate(BattleCharaObj& attacker, BattleCharaObj& defender);
void CheckAilmentGrant(BattleCharaObj& attacker, BattleCharaObj& defender);
int StackAilmentDamage(const BattleCharaObj& attacker, const BattleCharaObj& defender, int damage); // burn and freeze
int LinkStockAilment(const BattleCharaObj& actor); // what a tick of laceration does to the Tandem gauge

} // namespace game::BattleUtils
