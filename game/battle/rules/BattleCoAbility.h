// Passive abilities at work during the fight. All their state is in the actors' records, so it survives a resumed
// battle. Without the ability a value passes unchanged, or is 0.
#pragma once

#include "engine/scene/Task.h"
#include "game/Prelude.h"
#include "game/data/kinds/SkillParam.h"

namespace game {
class BattleCharaObj;
struct Chara;
} // namespace game

namespace game::BattleCoAbility {

// Percents of the attack.
int DamageUp(BattleCharaObj& attacker); // for being hurt; its icon shows only then
int KnockDownPowerUp(const BattleCharaObj& attacker);

int Shield(BattleCharaObj& defender, int damage); // may halve it
int DamageCounter(BattleCharaObj& defender, int damage, int damageOriginal, int& damageCounter);
bool MetalDefense(const BattleCharaObj& actor);
int Evasion(const BattleCharaObj& actor);
void Hp1(BattleCharaObj& actor); // may outlive a fatal hit, once in a battle

// At the start of a wave and after a continue.
void FirstAttack(BattleCharaObj& actor);
void LastAttack(BattleCharaObj& actor);

// At the start of a skill, and at its end.
void CheckSummonShortening(const BattleCharaObj& user);
void RecastSkillGaugeAbility(BattleCharaObj& user);
void RecastZeroAbility(BattleCharaObj& user);
void ChargeSummons(int seconds); // both gauges, where there is a summon

int CheckHealAbility(int heal, const BattleCharaObj& healer, const BattleCharaObj& target);
int CheckHateAbility(int hate, const BattleCharaObj& actor);
int CheckRegenration(const Chara& chara, SkillParam::StatusType type); // the slot, or -1
int CheckRegenrationPoint(const Chara& chara, SkillParam::StatusType type);
int SummonDamageUp(const Chara& chara);

// The answer of a defender in its counter stance to a normal attack.
Task CoNormalCounter(Ref<BattleCharaObj> attacker, Ref<BattleCharaObj> defender);
// No step of a battle starts these two: such abilities act through the damage rules and the actor's own step.
Task CoCounter(Ref<BattleCharaObj> self, Ref<BattleCharaObj> target, int damage);
Task CoPursuitAttack(Ref<BattleCharaObj> self, Ref<BattleCharaObj> target, int damage);

} // namespace game::BattleCoAbility
