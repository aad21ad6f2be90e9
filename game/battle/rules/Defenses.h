// The defender's side of a hit. A step that leaves nothing of the damage marks the defender's `isDamageZero`, so that
// the hit doesn't count as a miss.
#pragma once

#include "game/battle/rules/Affinities.h"

namespace game::BattleUtils {

enum class AttackKind { Skill, Tandem, Summon };

int MarkIfZero(int damage, BattleCharaObj& defender);

int CheckCountShiled(int damage, BattleCharaObj& defender, bool isDefenseBuffInvalid); // spends a shield in any case
int DamageCut(int damage, BattleCharaObj& defender);
// A negative mitigation raises the damage, also through an ignored defence.
int DamageMitigation(int damage, BattleCharaObj& defender, AttackKind kind, bool isDefenseBuffInvalid);
int DamageFluxCheck(int damage, const SkillData& skill);
int CheckCounterDamageMitigationAbility(const BattleCharaObj& defender, int damage);
int CheckAssimilation(int damage, const BattleCharaObj& attacker, BattleCharaObj& defender); // heals instead
int StrongElment(int damage, HitElement element, BattleCharaObj& defender); // it adapts to what it has suffered
int BossPartsDamage(const BattleCharaObj& defender, int damage, bool isPartsAttack); // a twentieth in the wrong place

// The first of the target's side, itself included, who takes this hit for the others; or null.
BattleCharaObj* ProtectAllySkill(
    const SkillData* skill, const BattleCharaObj& target, bool isSingleAttack, bool isContinueAttackDamage = false);
int ProtectAllySkillDamage(int damage, BattleCharaObj& protector, bool isSingleAttack);

int DamageReflection(ElementParam::Element element, const BattleCharaObj& defender, int damage); // the part sent back
// On a successful roll, moves a part of the damage into the reflection.
void DamageReflectionSkill(const BattleCharaObj& defender, int& damage, int& damageReflection, AttackKind kind);

} // namespace game::BattleUtils
