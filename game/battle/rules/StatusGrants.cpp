/*
 * Applies one status slot of a skill to one target. SetStatus offers the grant to four handlers,
 * for clears, ailments, buffs and damage in ticks, and each acts only on types that concern it. A
 * buff or debuff is rolled against resistance, given its final type, matched to an entry, compared
 * with what is there and only then written, with side effects on element or maximum HP. The
 * giver's index steers much of this: a negative one marks a summon. BuffSteal joins the same path
 * after the resistance roll.
 */
#include "game/battle/rules/StatusStore.h"

#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Attack.h"
#include "game/battle/rules/Damage.h"
#include "game/battle/rules/Defenses.h"
#include "game/battle/rules/SkillStatuses.h"
#include "game/battle/rules/StatusFields.h"
#include "game/battle/rules/Targets.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/data/records/battle/SkillData.h"

namespace game {

SkillParam::StatusType StatusGrant::Type() const
{
    return skill.GetStatusType(index);
}

} // namespace game

namespace game::StatusRules {
namespace {

using namespace BattleUtils;
using enum StatusType;

// A type that is listed twice would be drawn twice as often.
constexpr std::array RANDOM_BUFFS{BUFF_ATTACK, BUFF_DEFENSE, BUFF_SPEED, BUFF_CRITICAL, BUFF_EVASION};
constexpr std::array RANDOM_DEBUFFS{DEBUFF_ATTACK, DEBUFF_DEFENSE, DEBUFF_SPEED};
constexpr StatusSet STEALABLE{{HP1, BUFF_PHANTOM_RESIST}, {BUFF_FIRE_RESIST, BUFF_DARKNESS_RESIST},
    {WARRIOR_KILLER, SUPPORTER_KILLER}, {SKILL_REUSE_TIME, SUMMON_GAUGE_UP}, {DAMAGE_REFLECTION_FIRE, HP_UP},
    PERCENT_REGEN};

const SkillData::Status& ValuesOf(const StatusGrant& grant)
{
    return Slot(grant.skill.statuses, grant.index);
}

// Of damage that comes in ticks: until just after the last.
float TickingTime(const SkillData::Status& values)
{
    // Multiplied in 64 bits so that large values can't overflow. A time of 3 with a param of 4
    // gives 13.
    return static_cast<float>(int64_t{values.time} * values.param + 1);
}

// Ordinary buffs pass without a roll. Unwelcome grants lose the target's resistance from their
// chance, so 80 against 30 rolls on 50. Random buffs, and an enchantment from the target's own
// side, still roll but keep the full 80.
bool PassesResistance(const BattleCharaObj& target, const StatusGrant& grant)
{
    const StatusType type = grant.Type();
    if (!IsInverted(grant.skill, grant.index) && !IsStatusDebuff(type) && type != ELEMENT_ENCHANT
        && !IsStatusRandomBuff(type))
        return true;
    const bool isWelcome = type == RANDOM_BUFF_SELF || type == RANDOM_BUFF_OPPONENT
        || (type == ELEMENT_ENCHANT && grant.giver && grant.giver->IsUnit() == target.IsUnit());
    const int resist = Sum(target.chara->buffParam.debuffResist, AbilityPlusTreaty(target, DEBUFF_RESIST));
    return Roll(int64_t{ValuesOf(grant).success_percent} - (isWelcome ? 0 : resist));
}

StatusType RandomBuffOverWrite(StatusType type)
{
    if (!IsStatusRandomBuff(type))
        return type;
    auto draw = [](std::span<const StatusType> types) { return types[RandomInt(0, static_cast<int>(types.size()))]; };
    // Relies on the enum, where the random buff types come no later than RANDOM_BUFF_OPPONENT and
    // the random debuffs after it.
    return type <= RANDOM_BUFF_OPPONENT ? draw(RANDOM_BUFFS) : draw(RANDOM_DEBUFFS);
}

bool IsFromItself(const BattleCharaObj& target, const StatusGrant& grant)
{
    // A monster's special action carries its own giver number instead of the monster's index.
    return grant.giverIndex == GiverIndexOf(target) || (target.IsMonster() && grant.giverIndex == SPECIAL_ACTION_GIVER);
}

// The message goes out even if nothing was stored; the entry passed on is then null.
void SetBuffStatus2(BattleCharaObj& target, StatusType type, const StatusGrant& grant)
{
    UnionSendStatus(target, type, grant, SetBuffStatus3(target, type, grant));
}

void SetBuffStatus(BattleCharaObj& target, const StatusGrant& grant)
{
    if (!IsStatusBuffDebuff(grant.Type()) || !PassesResistance(target, grant))
        return;
    // Resistance is judged by the type on the skill, but the self-only rule by the type that was
    // drawn.
    const StatusType type = RandomBuffOverWrite(grant.Type());
    if (!IsOnlySelf(type) || IsFromItself(target, grant))
        SetBuffStatus2(target, type, grant);
}

// Only an actor's grant is extended, by its ability and its treaty: 10 with extensions of 3 and 2
// lasts 15. Summons give the plain time.
float Duration(StatusType type, const StatusGrant& grant)
{
    int time = ValuesOf(grant).time;
    if (grant.giver && grant.giverIndex >= 0) {
        const StatusType extension = IsStatusDebuff(type) ? DEBUFF_TIME_EXTEND : BUFF_TIME_EXTEND;
        time = Sum(time, GetAbilitySuccessPercent(*grant.giver, extension), TreatyBonus(*grant.giver, extension));
    }
    return static_cast<float>(time);
}

// The stronger one wins; of equals, the one that lasts longer.
bool CheckBuffEffectPercent(const BattleCharaObj& target, const BuffStatus& entry, const StatusGrant& grant)
{
    const SkillData& oldSkill = FindSkill(entry.skillId);
    const SkillData::Status& values = ValuesOf(grant);
    const int oldIndex = CompareSkillStatusIndex(oldSkill, values.type);
    // The old skill has no slot of this type, so there is no strength to compare and the new one
    // wins.
    if (oldIndex < 0)
        return true;
    const int boost = grant.giver && grant.giver->IsUnit() ? GiverBoost(*grant.giver, values.type) : 0;
    const int strength = Sum(values.percent, boost);
    const int oldStrength = Sum(oldSkill.GetPercent(oldIndex), CheckAbilityBuff(target, entry));
    // Damage in ticks also wins when it is weaker but would run longer than what remains of the
    // old one.
    if (strength > oldStrength || (values.type == CONTINUE_ATTACK_DAMAGE && entry.timeArray < TickingTime(values)))
        return true;
    return strength == oldStrength && entry.timeArray < static_cast<float>(values.time);
}

void Enchant(BattleCharaObj& target, int element)
{
    int& enchant = target.chara->skill.elementEnchant;
    // Only the first enchantment saves the element. A second one would otherwise save the
    // enchanted element, and the actor's real one would be lost.
    if (enchant == 0)
        target.elementEnchantBuffer = target.element;
    // Shifted by one so that element 0 differs from no enchantment.
    enchant = Sum(element, 1);
    ChangeElement(target, element);
}

void RaiseHpMax(BattleCharaObj& target, BuffStatus& entry)
{
    Chara& chara = *target.chara;
    BattleClass::Skill& skill = chara.skill;
    // The original is recorded only when no raise is active, since later raises are percentages of
    // it. With an original of 1000 already raised to 1200, another 10 percent gives 1300, not
    // 1320.
    if (!std::exchange(skill.isMaxHpUp, true))
        skill.maxHpUpOriginal = FullHpMax(chara);
    (entry.isSummonSkill ? skill.maxHpUpTimeSummon : skill.maxHpUpTime) = entry.timeArray;
    SkillStatusParam(target, entry);
    // Read after SkillStatusParam has run for this entry.
    const int percent = FieldsOf(chara, HP_UP).For(entry.isSummonSkill).Get();
    SetFullHpMax(chara, FullHpMax(chara) + WidePercent(skill.maxHpUpOriginal, percent));
}

void SkillStore(BattleCharaObj& target, BuffStatus& entry, StatusType type, const StatusGrant& grant, float time)
{
    // The entry is written first because RaiseHpMax reads its time and summon flag.
    WriteEntry(entry, type, grant, type == CONTINUE_ATTACK_DAMAGE ? TickingTime(ValuesOf(grant)) : time);
    if (type == ELEMENT_ENCHANT)
        Enchant(target, ValuesOf(grant).param);
    else if (type == CONTINUE_DAMAGE)
        target.chara->status.continueDamageTime = 1;
    else if (type == HP_UP)
        RaiseHpMax(target, entry);
}

// What summons give competes with what summons gave, beside whatever the actors give each other.
BuffStatus& CheckAddSkill(
    BattleCharaObj& target, BuffStatus& found, StatusType type, const StatusGrant& grant, float time)
{
    // The same skill renews its entry without any comparison.
    const bool refreshes = found.skillId == grant.skill.id;
    const bool isSummons = grant.giverIndex < 0;
    // A summon looks for an earlier summon's entry of this type. If there is one, they compete for
    // that entry; if not, the grant takes the found slot uncontested.
    const int rival = isSummons && !refreshes ? EntriesOf(target).StatusCheckSummon(type, true) : -1;
    BuffStatus& entry = rival < 0 ? found : EntriesOf(target).Get(rival);
    // A grant that loses changes nothing, and the caller gets the entry it found.
    if (!refreshes && (!isSummons || rival >= 0) && !CheckBuffEffectPercent(target, entry, grant))
        return found;
    SkillStore(target, entry, type, grant, time);
    return entry;
}

void StoreTicks(BattleClass::CharaStatus& status, const StatusGrant& grant, int damage)
{
    // A slot is free when its damage is below 1. If none is free, the new ticks are dropped.
    const auto free = std::ranges::find_if(status.continueAttackDamage, [](int tick) { return tick < 1; });
    if (free == status.continueAttackDamage.end())
        return;
    const size_t slot = free - status.continueAttackDamage.begin();
    const SkillData::Status& values = ValuesOf(grant);
    // The countdown starts at a full interval.
    status.continueAttackDamageTime[slot] = status.continueAttackDamageTimeInterval[slot] =
        static_cast<float>(values.time);
    status.continueAttackDamageCount[slot] = values.param;
    // Whole-number division drops the remainder, so 100 over 3 ticks gives 33 each. The caller has
    // ruled out a param below 1, which could divide by zero.
    status.continueAttackDamage[slot] = damage / values.param;
    status.continueAttackCriticalPercent[slot] = CriticalPercent(*grant.giver->chara);
    // This field holds the giver's index.
    status.continueAttackCounterPert[slot] = GiverIndexOf(*grant.giver);
}

void SetContinueAttackDamage(BattleCharaObj& target, const StatusGrant& grant)
{
    const SkillData::Status& values = ValuesOf(grant);
    // Only the slot that the lookup names for this skill counts, so a skill listing the type twice
    // doesn't store its ticks twice.
    if (!grant.giver || grant.index != CompareSkillStatusIndex(grant.skill, CONTINUE_ATTACK_DAMAGE) || values.param < 1)
        return;
    // An ally that protects the target takes the hit, and the ticks are then stored on that ally.
    BattleCharaObj* protector = ProtectAllySkill(&grant.skill, target, true, true);
    const Hit hit{.attacker = *grant.giver,
        .defender = protector ? *protector : target,
        .physical = IsPhysicalSkill(grant.skill),
        .power = values.percent,
        .skill = &grant.skill,
        .isProtectAlly = protector != nullptr};
    Backlash ignored;
    // The damage is worked out once, now, so later changes to either side's attack or defense
    // don't alter the stored ticks.
    StoreTicks(hit.defender.chara->status, grant, DamageParam(hit, ignored));
}

// Until its next pass the thief has the victim's value.
void StealSkillParam(Chara& thief, Chara& victim, const StatusGrant& loot)
{
    const StatusType type = loot.Type();
    const int percent = ValuesOf(loot).percent;
    // This strength is kept in the skill record, not among the fields that FieldsOf knows.
    if (type == SKILL_POWER_UP)
        SetSaturated(thief.skill.skillPowerUp, Combine(type, victim.skill.skillPowerUp, percent));
    FieldsOf(thief, type).own.Set(Combine(type, FieldsOf(victim, type).own.Get(), percent));
}

} // namespace

// A fallen target receives nothing, not even a clear.
void SetStatus(BattleCharaObj& target, const StatusGrant& grant)
{
    if (grant.Type() == NONE || !target.IsAlive())
        return;
    SetNoIconStatus(target, grant);
    SetAilmentStatus(target, grant);
    SetBuffStatus(target, grant);
    SetContinueAttackDamage(target, grant);
}

// Returns null if a charge status comes from a giver that isn't charging, or if no slot is free. A
// given remainTime replaces the computed duration, extensions included.
BuffStatus* SetBuffStatus3(
    BattleCharaObj& target, StatusType type, const StatusGrant& grant, std::optional<int> remainTime)
{
    if (type == CHARGE_SKILL && !(grant.giver && grant.giver->chara->skill.chargeSkillWaitTime > 0))
        return nullptr;
    BattleClass::BuffStatusArray& entries = EntriesOf(target);
    // A type is matched together with its giver, so the same buff from two actors takes two
    // entries.
    const int same = entries.FindStatusType(type, grant.giverIndex);
    const int slot = same >= 0 ? same : entries.FindFree();
    if (slot < 0)
        return nullptr;
    // Stacked ailments add to their count and skip the contest of strength.
    if (IsStatusAilment2(type)) {
        SetStackAilment(target, grant, type, slot);
        return &entries.Get(slot);
    }
    const float time = remainTime ? static_cast<float>(*remainTime) : Duration(type, grant);
    return &CheckAddSkill(target, entries.Get(slot), type, grant, time);
}

void WriteEntry(BuffStatus& entry, StatusType type, const StatusGrant& grant, float time)
{
    // Replaces the whole entry, so nothing of an earlier status in this slot survives.
    entry = {{type, time}, grant.skill.id, grant.index};
    SetSaturated(entry.charaIndex, grant.giverIndex);
    entry.isSummonSkill = grant.giverIndex < 0;
    entry.isIconInactive = IsIconInactive(type);
    // One such slot on the skill protects each entry that the skill writes from clears by family.
    entry.isClearDisable = CompareSkillStatus(grant.skill, BUFF_CLEAR_DISABLE);
}

// Doesn't keep the old element; a caller that must restore it has to save it first.
void ChangeElement(BattleCharaObj& actor, int element)
{
    actor.element = static_cast<ElementParam::Element>(element);
    actor.RefreshElementIcons();
    BattleEffectManager& effects = actor.GetBattle().Effects();
    effects.Run(effects.CoDelayLoad(actor, actor.IsUnit()));
}

// The actor is its own giver, and its charge wait time must already be above 0 or nothing is
// stored.
void ChargeSkillIconStore(BattleCharaObj& actor, const SkillData& skill, int index)
{
    SetBuffStatus3(actor, CHARGE_SKILL, {skill, index, actor.selfIndex, &actor});
}

// Takes stealable skill buffs one by one and leaves those that come from abilities.
void BuffSteal(BattleCharaObj& thief, BattleCharaObj& victim)
{
    for (BuffStatus& entry : EntriesOf(victim).status) {
        if (entry.skillId == 0 || entry.isAbility)
            continue;
        // The thief becomes the giver, so its own extensions set the new duration.
        const StatusGrant loot{FindSkill(entry.skillId), entry.statusIndex, thief.selfIndex, &thief};
        if (!STEALABLE.Has(loot.Type()) || !FindSkillEntry(victim, loot.Type()))
            continue;
        // The value is copied before BuffClear2, which resets a power-up on the victim.
        StealSkillParam(*thief.chara, *victim.chara, loot);
        SetBuffStatus2(thief, loot.Type(), loot);
        // The victim loses the buff even when the thief already holds a stronger one.
        BuffClear2(victim, entry);
    }
    // Compacting waits until the loop ends, as moving entries earlier would make it skip some.
    BuffPop(victim);
}

} // namespace game::StatusRules
