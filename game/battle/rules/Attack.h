// The core numbers of a hit: attack against defence, the critical roll, the variance, and what raises a hit's power.
#pragma once

#include "game/battle/rules/Vocabulary.h"

namespace game::BattleUtils {

// With everything that raises or lowers it. `equipmentPercent` is a skill's bonus for the fitting weapon.
int CalcTotalAttack(BattleCharaObj& attacker, int equipmentPercent);
int CalcTotalDefense(const BattleCharaObj& defender, bool isDefenseBuffInvalid, int damageDefenseAdd); // at least 1
float ResistFactor(const BattleCharaObj& defender, bool physical); // damage is divided by it
int CalcDamage(int totalAttack, int totalDefense, const BattleCharaObj& defender, bool physical);

int CriticalPercent(const Chara& chara); // with buffs and debuffs
// A critical roll that succeeds is heard, and arms CRITICAL_SKILL_UP.
bool Critical(BattleCharaObj& attacker);
bool Critical2(BattleCharaObj& attacker, int criticalPercent);
int Variability(int damage); // times 0.9 to 1.1
int PowerCritical(int damage, int power, bool critical); // a critical hit has 100 more power

int BerserkAttack(const BattleCharaObj& monster); // percent
int CheckTandemAttackUpAbility(const BattleCharaObj& attacker); // percent, for the Tandems that could be drawn now
int CheckCounterDamageAttackUpAbility(const BattleCharaObj& attacker, int attack);
// Uses up the bonus for an evasion, and the stones that the skill consumes.
int SkillPowerValueUp(BattleCharaObj& attacker, int power, const SkillData& skill);
int SkillPowerUpCount(int amount, const BattleCharaObj& actor);
// Rolls for a run of extra strikes, or counts one of a run.
void SomeTimeAttack(BattleCharaObj& attacker);

void SECritical();
void SEBuff();
void SEDebuff();
void SEHeal(const BattleCharaObj& actor); // not while its battle is paused

} // namespace game::BattleUtils
