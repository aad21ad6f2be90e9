/*
 * Holds the defender's side of a hit: shields, flat cuts, percent mitigation, absorption, elements
 * grown strong, protection by an ally, and reflection. Most functions take the damage so far and
 * return what is left, so the caller's order decides the result. Several also change the
 * defender's record by spending a shield, healing or collecting damage by element. Hits brought
 * down to nothing are marked through one shared helper.
 */
#include "game/battle/rules/Defenses.h"

#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Attack.h"
#include "game/battle/rules/StatusFields.h"
#include "game/data/records/battle/SkillData.h"

namespace game::BattleUtils {
namespace {

using ElementParam::Element;
using enum StatusType;

constexpr float WRONG_PART_FACTOR = 0.05f;

// By AttackKind.
constexpr std::array MITIGATIONS{SKILL_MITIGATION, TANDEM_MITIGATION, SUMMON_MITIGATION};
// AttackKind indexes this array and the one above, so both must keep its order.
constexpr std::array REFLECTIONS{SKILL_REFLECTION, TANDEM_REFLECTION, SUMMON_REFLECTION};

// Widens the cut before negating it, so the sign change can't overflow. A cut larger than the
// damage gives 0.
int Less(int damage, int cut)
{
    return std::max(Sum(damage, -int64_t{cut}), 0);
}

// A percent above 100 leaves 0 and never turns the damage negative.
int Reduced(int damage, int percent)
{
    return Percent(damage, Less(100, percent));
}

bool Protects(const BattleCharaObj& actor, bool asSingle, bool asAny)
{
    return actor.IsAlive()
        && ((asSingle && CheckBuffStatus(actor, PROTECT_ALLY)) || (asAny && CheckBuffStatus(actor, PROTECT_ALLY_ALL)));
}

void StrongDamageAdd(int damage, BattleClass::Skill& skill, int element)
{
    AddSaturated(skill.damageAmount[element], damage);
    // The total has to exceed the threshold, not merely reach it. The hit that does so isn't
    // reduced itself; the benefit starts with the next one.
    if (skill.damageAmount[element] > skill.damageRefVal[element])
        skill.isStrongElement[element] = true;
}

} // namespace

// Returns the damage unchanged so that it can wrap an expression. It never clears the flag; the
// damage pipeline does that at the start of a hit.
int MarkIfZero(int damage, BattleCharaObj& defender)
{
    if (damage < 1)
        defender.tempParam.isDamageZero = true;
    return damage;
}

int CheckCountShiled(int damage, BattleCharaObj& defender, bool isDefenseBuffInvalid)
{
    Chara& chara = *defender.chara;
    if (chara.skill.shieldCount <= 0)
        return damage;
    // The charge is spent before the test, so a hit that ignores defence uses up a shield without
    // being weakened.
    --chara.skill.shieldCount;
    if (!isDefenseBuffInvalid)
        damage = Percent(damage, 100 - int64_t{chara.buffParam.shieldPercent});
    return MarkIfZero(damage, defender);
}

// The cuts are points, not percents, and all three sources count: 100 with cuts of 30, 20 and 10
// leaves 40.
int DamageCut(int damage, BattleCharaObj& defender)
{
    damage = Less(damage, GetAbilitySuccessPercent(defender, DAMAGE_CUT));
    damage = MarkIfZero(Less(damage, defender.chara->buffParam.damageCut), defender);
    return Less(damage, TreatyBonus(defender, DAMAGE_CUT));
}

int DamageMitigation(int damage, BattleCharaObj& defender, AttackKind kind, bool isDefenseBuffInvalid)
{
    const StatusType type = MITIGATIONS[ToInt(kind)];
    const auto* entry = FindSkillEntry(defender, type);
    const int byAbility = GetAbilitySuccessPercent(defender, type);
    // The status counts only if the skill behind the entry really has this type.
    const int byStatus =
        entry && CompareSkillStatus(FindSkill(entry->skillId), type) ? FieldsOf(*defender.chara, type).Total() : 0;
    // Ignoring defence sets the mitigation aside only when neither part is negative. A part of -30
    // with the other at 0 still raises the damage to 130 percent.
    if (isDefenseBuffInvalid && byAbility >= 0 && byStatus >= 0)
        return damage;
    return MarkIfZero(Percent(damage, 100 - byAbility - byStatus), defender);
}

int DamageFluxCheck(int damage, const SkillData& skill)
{
    const int index = CompareSkillStatusIndex(skill, DAMAGE_FLUX);
    if (index < 0 || !Roll(skill.GetSuccessPercent(index)))
        return damage;
    // The percent is a factor for the whole damage: 150 makes it one and a half times as much, 50
    // halves it.
    return Scaled(damage, static_cast<float>(skill.GetPercent(index)) / 100.0f);
}

int CheckCounterDamageMitigationAbility(const BattleCharaObj& defender, int damage)
{
    if (!HasStanceAbility(defender, COUNTER_DAMAGE_MITIGATION))
        return damage;
    return Percent(damage, 100 - GetAbilitySuccessPercent(defender, COUNTER_DAMAGE_MITIGATION));
}

int CheckAssimilation(int damage, const BattleCharaObj& attacker, BattleCharaObj& defender)
{
    const int percent = defender.chara->buffParam.assimilationPercent;
    // The stored element is one higher than the Element value. It is compared with the attacker's
    // own element, not that of the skill.
    if (percent <= 0 || defender.chara->skill.assimilationElement - 1 != ToInt(attacker.element))
        return damage;
    SEHeal(defender);
    // The percent sets only the healing; the hit itself is lost entirely. 300 at 50 percent heals
    // 150 and does 0.
    defender.GetBattle().AssimilationHeal(defender, Percent(damage, percent));
    return MarkIfZero(0, defender);
}

int StrongElment(int damage, HitElement hit, BattleCharaObj& defender)
{
    if (!IsRealElement(hit.own))
        return damage;
    BattleClass::Skill& skill = defender.chara->skill;
    const auto& percents = defender.chara->buffParam.strongElementPercent;
    const int own = ToInt(hit.own);
    // Without a real second element this falls back to the own one, and the test below then keeps
    // the same reduction from applying twice.
    const int other = IsRealElement(hit.Effective()) ? ToInt(hit.Effective()) : own;
    // Two different strong elements compound: 1000 with 20 and 30 percent becomes 800, then 560.
    if (skill.isStrongElement[own])
        damage = Reduced(damage, percents[own]);
    if (other != own && skill.isStrongElement[other])
        return Reduced(damage, percents[other]);
    // Damage is collected for the hit's effective element if the defender can grow strong against
    // it, otherwise for the own one, and only while the own element isn't strong yet.
    const int learnt = skill.strongElement[other] ? other : own;
    if (!skill.isStrongElement[own] && skill.strongElement[learnt])
        StrongDamageAdd(damage, skill, learnt);
    return damage;
}

int BossPartsDamage(const BattleCharaObj& defender, int damage, bool isPartsAttack)
{
    const BattleTarget& aim = *defender.GetBattle().target;
    const bool hasParts = aim.isBossParts && aim.bossCharaObj == &defender;
    // The aim and the attack must agree, in either direction: a mismatch leaves a twentieth, so
    // 1000 becomes 50. Defenders other than the aimed boss are unaffected.
    return hasParts && aim.isBossPartsActive != isPartsAttack ? Scaled(damage, WRONG_PART_FACTOR) : damage;
}

BattleCharaObj* ProtectAllySkill(
    const SkillData* skill, const BattleCharaObj& target, bool isSingleAttack, bool isContinueAttackDamage)
{
    const bool isFixed =
        skill && (CompareSkillStatus(*skill, PERCENTAGE_DAMAGE) || CompareSkillStatus(*skill, FIXATION_DAMAGE));
    for (BattleCharaObj* ally : target.Allies()) {
        // The first ally that qualifies steps in. Damage by percentage or of a fixed amount rules
        // out PROTECT_ALLY_ALL but not the single stance, which in turn doesn't answer continued
        // damage.
        if (Protects(*ally, isSingleAttack && !isContinueAttackDamage, !isFixed))
            return ally;
    }
    return nullptr;
}

int ProtectAllySkillDamage(int damage, BattleCharaObj& protector, bool isSingleAttack)
{
    if (!protector.IsAlive())
        return damage;
    for (const BattleClass::BuffStatus& entry : EntriesOf(protector).status) {
        // The first fitting entry decides; further ones don't add to the reduction.
        if (entry.statusType == PROTECT_ALLY_ALL || (entry.statusType == PROTECT_ALLY && isSingleAttack))
            return MarkIfZero(Reduced(damage, FieldsOf(*protector.chara, entry.statusType).Total()), protector);
    }
    return damage;
}

// Returns only the reflected amount; the caller takes it off the damage. Reflection of everything
// comes first and works without a real element too.
int DamageReflection(Element element, const BattleCharaObj& defender, int damage)
{
    const bool reflectsAll = FindSkillEntry(defender, DAMAGE_REFLECTION_ALL);
    if (!reflectsAll && !IsRealElement(element))
        return 0;
    // The elemental type is found by counting on from fire, so those types must follow the order
    // of Element.
    const StatusType type = reflectsAll ? DAMAGE_REFLECTION_ALL : Nth(DAMAGE_REFLECTION_FIRE, ToInt(element));
    return FindSkillEntry(defender, type) ? Percent(damage, FieldsOf(*defender.chara, type).Total()) : 0;
}

void DamageReflectionSkill(const BattleCharaObj& defender, int& damage, int& damageReflection, AttackKind kind)
{
    const auto* entry = FindEntry(defender, REFLECTIONS[ToInt(kind)]);
    // Without an entry or a lucky roll both numbers stay as they came in. Otherwise 300 at 25
    // percent sends back 75 and leaves 225.
    if (!entry || !Roll(FindSkill(entry->skillId).GetSuccessPercent(entry->statusIndex)))
        return;
    damageReflection = Percent(damage, FieldsOf(*defender.chara, entry->statusType).Total());
    damage = Less(damage, damageReflection);
}

} // namespace game::BattleUtils
