/*
 * Turns attack and defence into damage and handles what surrounds a strike: criticals, skill power
 * and extra strikes. CalcTotalAttack and CalcTotalDefense gather the bonuses of each side, and
 * CalcDamage divides one by the other and by the resistance. Some state outlives a call: Critical
 * sets a flag that SkillPowerValueUp reads, and SomeTimeAttack keeps its count of strikes on the
 * attacker's skill.
 */
#include "game/battle/rules/Attack.h"

#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/BattleCoAbility.h"
#include "game/battle/rules/DebugSwitches.h"
#include "game/battle/rules/StatusFields.h"
#include "game/battle/tandem/BattleTouchObj.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/sound/SoundManager.h"

namespace game::BattleUtils {
namespace {

using enum StatusType;

// The most that debuffs can take off, in percent.
constexpr int MONSTER_DEFENSE_DEBUFF_LIMIT = 50, UNIT_DEFENSE_DEBUFF_LIMIT = 99;
// ResistFactor is a divisor, so it must not reach 0.
constexpr float LEAST_RESIST = 0.01f;
constexpr float EXTRA_STRIKE_DELAY = 2;

// The slots' percent for each tandem stone in stock: 5 percent with 3 stones gives 15. The product
// is taken in 64 bits before it is cut to int.
int PerStone(const BattleCharaObj& actor, StatusType type)
{
    return SafeCast(int64_t{SaveQB().tandemStock} * CompareAbilityArrayAllAdd2(actor, type));
}

// Effects of the same type don't add up; the last one counts, and without any it is 0.
int LastPercentOf(std::span<const MonsterData::Effect> effects, MonsterBBParam::StatusType type)
{
    int percent = 0;
    for (const MonsterData::Effect& effect : effects) {
        if (effect.type == type)
            percent = effect.percent;
    }
    return percent;
}

int BreakDefenseDown(const BattleCharaObj& actor)
{
    const bool isBroken = actor.mdata && actor.chara->monster.breakMode.state == BattleClass::Mode::State::OK;
    return isBroken ? LastPercentOf(actor.mdata->breakEffects, MonsterBBParam::StatusType::DEFENSE_DOWN) : 0;
}

// The slot's time is the most stones the skill may use: with a limit of 4, a stock of 3 and 10
// percent each, it uses 3 and answers 30. Each call reports the stones to the touch object, so
// call it once per use of the skill.
int ConsumeStones(BattleCharaObj& attacker, const SkillData& skill)
{
    const int index = CompareSkillStatusIndex(skill, TANDEM_CONSUMPTION_SKILL);
    if (index < 0)
        return 0;
    const int stones = std::min(skill.GetTime(index), SaveQB().tandemStock);
    attacker.GetBattle().footer->unitDeck.touchObj->LinkConsumptionSkill(&attacker, stones);
    return SafeCast(int64_t{skill.GetPercent(index)} * stones);
}

void RollExtraStrikes(BattleCharaObj& attacker, const BattleClass::BuffStatus& entry)
{
    BattleClass::Skill& skill = attacker.chara->skill;
    // The largest of the three chances counts, not their sum.
    skill.isSometimeAttack = Roll(std::max({entry.isSummonTreaty ? entry.statusIndex : 0,
        GetSkillSuccessPercent(attacker, entry.statusType), CompareAbilityArrayAllAdd2(attacker, entry.statusType)}));
    skill.sometimeAttack = skill.isSometimeAttack ? 0 : 100;
    if (skill.isSometimeAttack)
        skill.sometimeAttackTime = EXTRA_STRIKE_DELAY;
}

} // namespace

// Applies the bonuses in steps that compound, with a cut-off after each; inside one step the
// percentages add up. Moving a bonus to another step therefore changes the result.
int CalcTotalAttack(BattleCharaObj& attacker, int equipmentPercent)
{
    Chara& chara = *attacker.chara;
    int attack = AddPercent(chara.attack, CheckTandemAttackUpAbility(attacker));
    attack = AddPercent(attack, PerStone(attacker, TANDEM_POINT_ATTACK_UP));
    attack = CheckCounterDamageAttackUpAbility(attacker, attack);

    // Multiplied in 64 bits, as the count could carry the product past an int.
    const int64_t stacked =
        int64_t{GetAbilitySuccessPercent(attacker, DAMAGE_ATTACK_ADD)} * chara.ability.damageAttackAddCount;
    attack = Percent(attack,
        Sum(100, BattleCoAbility::DamageUp(attacker), BerserkAttack(attacker),
            BattleCoAbility::KnockDownPowerUp(attacker), stacked));

    // The all-status percentage raises the buff rather than the attack: a buff of 30 with 50
    // becomes 45, and without a buff it adds nothing. With a debuff of 20 and equipment of 10 the
    // last factor is 135 percent.
    const int buff = AddPercent(FieldsOf(chara, BUFF_ATTACK).Total(), chara.buffParam.allStatusUpPercent);
    return Percent(attack, Sum(100, buff, -FieldsOf(chara, DEBUFF_ATTACK).Total(), equipmentPercent));
}

// For a monster with defence 200, a break of 20 leaves 160; a debuff of 70 counts as 50, and with
// a buff of 30 the factor is 80 percent, so 128.
int CalcTotalDefense(const BattleCharaObj& defender, bool isDefenseBuffInvalid, int damageDefenseAdd)
{
    Chara& chara = *defender.chara;
    const int debuffLimit = defender.IsMonster() ? MONSTER_DEFENSE_DEBUFF_LIMIT : UNIT_DEFENSE_DEBUFF_LIMIT;
    int64_t share = 100 - int64_t{BreakDefenseDown(defender)};
    int64_t factor = 100 - std::clamp(FieldsOf(chara, DEBUFF_DEFENSE).Total(), 0, debuffLimit);
    // This drops just what raises defence; breaks and debuffs still count.
    if (!isDefenseBuffInvalid) {
        share += PerStone(defender, TANDEM_POINT_DEFENSE_UP);
        factor += Sum(damageDefenseAdd, FieldsOf(chara, BUFF_DEFENSE).Total(), chara.buffParam.allStatusUpPercent);
    }
    // At least 1, because CalcDamage divides by it.
    return std::max(Percent(Percent(chara.defense, share), factor), 1);
}

float ResistFactor(const BattleCharaObj& defender, bool physical)
{
    const Chara& chara = *defender.chara;
    const int resist = physical ? Sum(chara.physicalResist, chara.buffParam.physicalResist)
                                : Sum(chara.magicResist, chara.buffParam.magicResist);
    // 100 leaves damage as it is, 200 halves it and 50 doubles it. Zero or less multiplies it by
    // 100.
    return resist > 0 ? static_cast<float>(resist) / 100.0f : LEAST_RESIST;
}

int CalcDamage(int totalAttack, int totalDefense, const BattleCharaObj& defender, bool physical)
{
    // The quotient is cut to a whole number before the resistance applies: 500 against 300 gives
    // 166, and a factor of 0.5 makes that 332. The defence must not be 0.
    const int64_t quotient = int64_t{totalAttack} * 100 / totalDefense;
    return ToInt(static_cast<float>(quotient) / Switches().Traced("\nresist=", ResistFactor(defender, physical)));
}

int CriticalPercent(const Chara& chara)
{
    return Sum(chara.criticalPercent, chara.buffParam.critical, chara.buffParam.criticalSummon,
        -chara.debuffParam.critical, -chara.debuffParam.criticalSummon);
}

bool Critical(BattleCharaObj& attacker)
{
    return Critical2(attacker, Sum(CriticalPercent(*attacker.chara), PerStone(attacker, TANDEM_POINT_CRITICAL_UP)));
}

bool Critical2(BattleCharaObj& attacker, int criticalPercent)
{
    // The ability replaces a lower chance instead of adding to it: 20 with a slot of 35 rolls
    // against 35. Without the ability the given chance stands.
    if (!Roll(std::max(criticalPercent, CompareAbilityArray(attacker, criticalPercent, BUFF_CRITICAL))))
        return false;
    SECritical();
    // SkillPowerValueUp looks at this later to raise a skill's power.
    if (HasAbility(attacker, CRITICAL_SKILL_UP))
        attacker.chara->ability.isCriticalSkillUpOnce = true;
    return true;
}

int Variability(int damage)
{
    // With debugRnd on, no random number is drawn.
    return Switches().debugRnd ? damage : Scaled(damage, RandomFloat(0.9f, 1.1f));
}

int PowerCritical(int damage, int power, bool critical)
{
    // A critical adds 100 points to the power rather than doubling it: at power 150, damage of 200
    // becomes 500 instead of 300.
    return std::max(Scaled(damage, static_cast<float>(Sum(power, critical ? 100 : 0)) / 100.0f), 0);
}

int BerserkAttack(const BattleCharaObj& monster)
{
    const BattleClass::Monster& modes = monster.chara->monster;
    if (!monster.mdata || modes.berserkMode.state != BattleClass::Mode::State::OK)
        return 0;
    return LastPercentOf(
        Slot(monster.mdata->berserks, modes.berserkIndex).effects, MonsterBBParam::StatusType::ATTACK_UP);
}

// Adds up a bonus for each ally whose tandem is possible now: 20 if it requires four or more, 10
// for three, 5 for fewer. The first check returns before the touch object is needed.
int CheckTandemAttackUpAbility(const BattleCharaObj& attacker)
{
    const bool hasAbility = HasAbility(attacker, POSSIBLE_TANDEM_ATTACK_UP);
    const int treaty = TreatyBonus(attacker, POSSIBLE_TANDEM_ATTACK_UP);
    if (attacker.IsMonster() || (!hasAbility && treaty == 0))
        return 0;
    const TandemArray possible = attacker.GetBattle().footer->unitDeck.touchObj->CheckTandemPossible();
    int percent = 0;
    for (const BattleCharaObj* unit : attacker.Allies()) {
        if (possible.tandemOkArray.at(unit->selfIndex))
            percent += unit->tandemRequireCount >= 4 ? 20 : unit->tandemRequireCount == 3 ? 10 : 5;
    }
    // A treaty counts just when some tandem is possible. Allies requiring 4 and 2 give 25, and
    // with a treaty of 10 that makes 35; without the ability it is 10.
    return percent == 0 ? 0 : Sum(hasAbility ? percent : 0, treaty);
}

int CheckCounterDamageAttackUpAbility(const BattleCharaObj& attacker, int attack)
{
    if (!HasStanceAbility(attacker, COUNTER_DAMAGE_ATTACK_UP))
        return attack;
    const int64_t streak = int64_t{GetAbilitySuccessPercent(attacker, COUNTER_DAMAGE_ATTACK_UP)}
        * attacker.chara->skill.counterDamageAttackUpCount;
    // The limit caps the whole streak: 10 percent with a count of 4 and a limit of 30 gives 130
    // percent of the attack.
    return Percent(attack, 100 + std::min<int64_t>(streak, AbilityLimit(attacker, COUNTER_DAMAGE_ATTACK_UP)));
}

int SkillPowerValueUp(BattleCharaObj& attacker, int power, const SkillData& skill)
{
    BattleClass::Ability& ability = attacker.chara->ability;
    // Taken before ConsumeStones, so it goes by the stock as it stood before the skill used any.
    int64_t percent = PerStone(attacker, TANDEM_POINT_SKILL_UP);
    if (ability.isCriticalSkillUpOnce)
        percent += CompareAbilityArrayAllAdd2(attacker, CRITICAL_SKILL_UP);
    // Reading this flag also clears it, so one evasion raises one skill; the critical flag above
    // is left as it is.
    if (std::exchange(ability.isEvasionSkillUpOnce, false))
        percent += CompareAbilityArrayAllAdd2(attacker, EVASION_SKILL_UP);
    return AddPercent(power, percent + ConsumeStones(attacker, skill));
}

int SkillPowerUpCount(int amount, const BattleCharaObj& actor)
{
    return FindSkillEntry(actor, SKILL_POWER_UP) ? AddPercent(amount, actor.chara->skill.skillPowerUp) : amount;
}

// Runs one step of a series of strikes per call. A won roll sets the count to 0 and the same call
// makes it 1; later calls don't roll again. With the twice entry the second call ends the series,
// with the triple entry the third does.
void SomeTimeAttack(BattleCharaObj& attacker)
{
    const auto* triple = FindEntry(attacker, SOMETIME_THREE_ATTACK);
    const auto* entry = triple ? triple : FindEntry(attacker, SOMETIME_TWICE_ATTACK);
    if (!entry)
        return;
    BattleClass::Skill& skill = attacker.chara->skill;
    // A skill attack doesn't start a series, but one already running goes on.
    if (!skill.isSometimeAttack && !skill.isSkillAttack)
        RollExtraStrikes(attacker, *entry);
    if (!skill.isSometimeAttack)
        return;
    if (skill.sometimeAttack < (triple ? 2 : 1))
        ++skill.sometimeAttack;
    else
        skill.isSometimeAttack = skill.isSometimeAttackOnce = false;
}

void SECritical()
{
    PlaySound("Critical");
}

void SEBuff()
{
    PlaySound("Buff");
}

void SEDebuff()
{
    PlaySound("Debuff");
}

void SEHeal(const BattleCharaObj& actor)
{
    actor.GetBattle().PlaySe("Healing");
}

} // namespace game::BattleUtils
