/*
 * Computes the damage of a hit by passing one running number through a fixed chain of steps.
 * DamageParam builds a Pipeline for a single hit; it sets attack against defence, applies elements
 * and bonuses, lets the defender reduce or reflect, and applies variance and skill power near the
 * end. On the way it fills the Backlash and changes the records of both actors. Summons take a
 * shorter chain of plain function calls, with a soft cap on large numbers.
 */
#include "game/battle/rules/Damage.h"

#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Affinities.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Attack.h"
#include "game/battle/rules/BattleCoAbility.h"
#include "game/battle/rules/DebugSwitches.h"
#include "game/battle/rules/Defenses.h"
#include "game/battle/rules/FollowUps.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/units/SummonListData.h"

namespace game::BattleUtils {
namespace {

using enum StatusType;

// The steps of one hit. Their order is part of the rules: each truncates, and several draw from the random source.
class Pipeline {
public:
    // Keeps references to the hit and the backlash, so it must not outlive the call that made it.
    Pipeline(const Hit& hit, Backlash& backlash)
        : hit(hit), attacker(hit.attacker), defender(hit.defender), skill(hit.skill), backlash(backlash)
    {
    }

    int Run()
    {
        // MarkIfZero only ever sets this flag, so it has to be cleared before the first step.
        defender.tempParam.isDamageZero = false;
        BeginTrace();
        MeetDefense();
        // Called once for each hit, because working out the power can use up the attacker's
        // bonuses. The result waits until the variance has been applied.
        const int power = Power();
        ApplyAffinities();
        ApplyAttackersBonuses();
        Mitigate();
        Reflect();
        // Needs damageOriginal, which Reflect has just stored. Reflection and counter are thus
        // both fixed before variance and skill power.
        damage = BattleCoAbility::DamageCounter(defender, damage, backlash.damageOriginal, backlash.damageCounter);
        damage = CheckCounterDamageMitigationAbility(defender, damage);
        damage = BossPartsDamage(defender, damage, hit.isPartsAttack);
        Step("\n乱数=", Variability(damage));
        Step("*スキル倍率=", PowerCritical(damage, power, hit.critical));
        FollowUp();
        // The record keeps the real damage; the debug switches change only the returned number.
        defender.tempParam.damage = damage;
        return switches.Traced("\n最終ダメージ=", Switched());
    }

private:
    void BeginTrace()
    {
        // An existing trace is overwritten here, and the later steps append to it. Monsters get
        // their index because several may share a name.
        if (!switches.trace)
            return;
        const auto name = [](const BattleCharaObj& actor) {
            return actor.IsUnit() ? actor.charaName : actor.charaName + std::to_string(actor.selfIndex);
        };
        switches.trace = fmt::format("{} To {}\nskill={},power={},Tandem={}\nattack={}", name(attacker), name(defender),
            skill != nullptr, hit.power, hit.isTandem, attacker.chara->attack);
    }

    // Stores the result as the running damage as well as noting it. Steps that assign damage
    // directly don't show in the trace.
    void Step(std::string_view label, int result) { damage = switches.Traced(label, result); }

    int Switched() const
    {
        if (switches.debugDamage || (switches.debugMuteki && defender.IsUnit()))
            return 1;
        return defender.IsMonster() ? SafeCast(int64_t{damage} * switches.damageMulti.value_or(1)) : damage;
    }

    void MeetDefense()
    {
        // The exchange spends the weapon bonus on this skill hit; a normal attack passes 0 and
        // leaves the stored bonus alone.
        const int attack = CalcTotalAttack(attacker, skill ? std::exchange(attacker.equipmentPercent, 0) : 0);
        // The defence bonus grows with its count: a strength of 5 with a count of 4 adds 20.
        const int64_t stacked = int64_t{GetAbilitySuccessPercent(defender, DAMAGE_DEFENSE_ADD)}
            * defender.chara->ability.damageDefenseAddCount;
        switches.Traced(",totalAttack=", attack);
        const int defense =
            switches.Traced(",totalDefense=", CalcTotalDefense(defender, ignoresDefense, SafeCast(stacked)));
        Step(",damage=", CalcDamage(attack, defense, defender, hit.physical));
        damage = CheckCountShiled(damage, defender, ignoresDefense);
    }

    int Power() const
    {
        if (!skill)
            return hit.power;
        int power = hit.power;
        if (const int charge = CompareSkillStatusIndex(*skill, CHARGE_SKILL); charge >= 0) {
            const int64_t disturbances = attacker.chara->skill.chargeSkillCount;
            // Each disturbance takes the charge skill's percent off its power: 300 with two
            // disturbances at 50 leaves 200. It stops at 0.
            power = std::max(Sum(power, -disturbances * skill->GetPercent(charge)), 0);
        }
        // A Tandem skips SkillPowerValueUp, so it neither gains from the one-time bonuses nor uses
        // them up.
        return hit.isTandem ? power : SkillPowerValueUp(attacker, power, *skill);
    }

    // Ignoring defence skips only the resistances to element and race; the element bonus and the
    // attacker's killers still count.
    void ApplyAffinities()
    {
        Step("\n属性ボーナス=", CheckElementBonus(damage, element, defender, attacker.IsMonster()));
        Step(",属性キラー=", AbilityElementKiller(damage, attacker, defender.element));
        if (!ignoresDefense)
            Step(",属性耐性=", ElementResist(damage, element, defender));
        damage = CheckKillerSkill(damage, attacker, defender);
        if (!ignoresDefense)
            Step(",種族防御=", CheckRaceDefenseSkill(damage, attacker, defender));
    }

    void ApplyAttackersBonuses()
    {
        if (skill)
            Step("\n繰り返しスキル=", SkillPowerUpCount(damage, attacker));
        // Runs for skills as well as normal attacks, and changes the attacker's record before
        // FollowUp looks at it.
        SomeTimeAttack(attacker);
        const BattleClass::Ability& ability = attacker.chara->ability;
        // The index was stored by FirstAttack when the window opened. Both timed bonuses can hold
        // at once, and then the second is taken from the already raised damage.
        if (ability.preEmptiveTime > 0)
            AddTimedBonus(FIRST_ATTACK, ability.preEmptiveIndex);
        if (ability.isPostAttackTime)
            AddTimedBonus(LAST_ATTACK, ability.postAttackIndex);
        Step("\nユニットキラー=", UnitElmentKiller(damage, attacker, skill));
    }

    void AddTimedBonus(StatusType type, int slot)
    {
        Step(type == FIRST_ATTACK ? "先手アビリティ=" : "後手アビリティ=",
            AddPercent(damage, CompareAbilityTreatyValue(attacker, slot, CheckTreatyValue(attacker, type))));
    }

    void Mitigate()
    {
        // The protector's reduction stands outside the test below, so it holds even against a hit
        // that ignores defence.
        if (hit.isProtectAlly)
            Step(",かばう=", ProtectAllySkillDamage(damage, defender, hit.isSingleAttack));
        if (!ignoresDefense) {
            Step("\nダメージ吸収=", CheckAssimilation(damage, attacker, defender));
            if (defender.IsMonster())
                damage = StrongElment(damage, element, defender);
            Step(",ダメージカット=", DamageCut(damage, defender));
        }
        // DamageMitigation is given the flag instead of being skipped, because a negative
        // mitigation still has to raise the damage. A Tandem counts as one even when it has a
        // skill.
        if (skill || hit.isTandem)
            damage = DamageMitigation(
                damage, defender, hit.isTandem ? AttackKind::Tandem : AttackKind::Skill, ignoresDefense);
        if (skill)
            damage = DamageFluxCheck(damage, *skill);
        else
            AddHate(attacker, defender);
    }

    void Reflect()
    {
        backlash.damageOriginal = damage;
        backlash.damageReflection = DamageReflection(element.Effective(), defender, damage);
        // A metal attacker gets at most 1 back, and the defender is spared only that much: of 300
        // with 60 reflected, 299 remain instead of 240.
        if (BattleCoAbility::MetalDefense(attacker))
            backlash.damageReflection = std::min(backlash.damageReflection, 1);
        if (backlash.damageReflection >= 1)
            Step("\nダメージ反射=", MarkIfZero(Sum(damage, -backlash.damageReflection), defender));
    }

    void FollowUp()
    {
        if (skill)
            HpDrain(attacker, damage, *skill);
        SomeTimeCounter(attacker, defender);
        if (!skill)
            CheckAilmentGrant(attacker, defender);
        damage = StackAilmentDamage(attacker, defender, damage);
        // A critical hit gets through metal. Otherwise the backlash is limited along with the
        // damage, except for damageCounter.
        if (!hit.critical && BattleCoAbility::MetalDefense(defender)) {
            for (int* amount : {&damage, &backlash.damageOriginal, &backlash.damageReflection})
                *amount = std::min(*amount, 1);
        }
    }

    // Members are initialised in the order of declaration: ignoresDefense and element read
    // attacker and skill, so they have to stay below them.
    const Hit& hit;
    BattleCharaObj &attacker, &defender;
    const SkillData* skill;
    Backlash& backlash;
    const bool ignoresDefense =
        CheckBuffStatus(attacker, DEFENSE_BUFF_INVALID) || (skill && CompareSkillStatus(*skill, DEFENSE_BUFF_INVALID));
    // Damage over time comes from a skill too, but has the attacker's element.
    const HitElement element{attacker.element,
        skill&& attacker.chara->skill.isSkillAttack ? skill->element2 : ElementParam::Element2::EMPTY};
    int damage = 0;
    DebugSwitches& switches = Switches();
};

int RawSummonDamage(const SummonHit& hit, const BattleCharaObj& monster, bool ignoresDefense)
{
    const auto arousal = static_cast<float>(hit.isUnitSummon ? Slot(SaveQB().summon.arousalArray, hit.summonSlot) : 0);
    // Arousal lowers only the second share: 50 gives a factor of 0.8, so a damage_percent of 200
    // and a skill arousal of 100 make a power of 2.8.
    const float power =
        (static_cast<float>(hit.skill->damage_percent) + (arousal * -0.004f + 1.0f) * hit.summon->GetSkillArousal(0))
        / 100.0f;
    // Hit points count in full, without the power. The attack is divided as an integer, so 4003
    // counts as 1000; with 500 hit points and a power of 2.8 the strength is 3,300.
    const float strength = static_cast<float>(hit.baseHp) + static_cast<float>(hit.baseAttack / 4) * power;
    const auto defense = static_cast<float>(CalcTotalDefense(monster, ignoresDefense, 0));
    return ToInt(strength * 100.0f / defense / ResistFactor(monster, IsPhysicalSkill(*hit.skill)));
}

} // namespace

int DamageParam(const Hit& hit, Backlash& backlash)
{
    // Returns before the pipeline, so no bonus is spent, no hate arises and the defender's record
    // stays as it was. A power of 0 or less isn't stopped here.
    if (IsPhantom(hit.attacker) && hit.power >= 1)
        return 0;
    return Pipeline(hit, backlash).Run();
}

// Each band of 50,000 above the first loses a larger share. 120,000 has 70,000 above it: 50,000
// lose 5,000 and 20,000 lose 4,000, which leaves 111,000.
int SummonSoftCap(int damage)
{
    constexpr int BAND = 50000;
    constexpr std::array LOSSES{0.1f, 0.2f, 0.3f, 0.5f, 0.7f, 0.75f, 0.8f, 0.9f}; // the last band has no end
    float loss = 0;
    int rest = damage;
    // Has to be a reference, since the last band is recognised by its address in the array.
    for (const float& share : LOSSES) {
        // Raising the rest to a full band first keeps it from falling below 0 after the
        // subtraction.
        rest = std::max(rest, BAND) - BAND;
        loss += static_cast<float>(&share == &LOSSES.back() ? rest : std::min(rest, BAND)) * share;
    }
    return damage - ToInt(loss);
}

int SummonSkillDamage(const SummonHit& hit, BattleCharaObj& monster, bool isPartsAttack)
{
    const SkillData& skill = *hit.skill;
    const bool ignoresDefense = CompareSkillStatus(skill, DEFENSE_BUFF_INVALID);
    const HitElement element{hit.summon->element, skill.element2};
    int damage = CheckElementBonus(RawSummonDamage(hit, monster, ignoresDefense), element, monster, false);
    if (!ignoresDefense)
        damage = ElementResist(damage, element, monster);
    // Both killer bonuses are taken from the same damage and then added, so they don't compound.
    // The race bonus is for unit summons only.
    damage = Sum(damage, hit.isUnitSummon ? RaceKillerSkill(skill, damage, monster) : 0,
        JobKillerSkill(skill, damage, monster.job));
    damage = DamageMitigation(damage, monster, AttackKind::Summon, ignoresDefense);
    damage = Variability(BossPartsDamage(monster, damage, isPartsAttack));
    // The ability bonus comes after the soft cap and isn't flattened by it.
    damage = AddPercent(SummonSoftCap(damage), hit.abilityAttackUpPercent);
    return BattleCoAbility::MetalDefense(monster) ? std::min(damage, 1) : damage;
}

} // namespace game::BattleUtils
