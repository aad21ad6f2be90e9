/*
 * Works out what an actor's status entries amount to in the current frame. UpdateStatus empties
 * the figures, then SkillStatusParam writes each entry back: StrengthOf finds its number and
 * Combine settles it against what earlier entries left in the field. The countdown comes after
 * that, so an entry still counts in the frame in which its time runs out. SkillStatusValue reads
 * the finished fields and so shows the result of the last pass.
 */
#include "game/battle/rules/StatusStore.h"

#include "engine/base/Clock.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/StatusFields.h"
#include "game/battle/rules/Targets.h"
#include "game/core/rules/SummonParameters.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/units/SummonListData.h"

namespace game::StatusRules {
namespace {

using namespace BattleUtils;
using enum StatusType;

constexpr StatusSet IN_POINTS{BUFF_SPEED, DEBUFF_SPEED, REGEN};
// StrengthOf reads a skill's parameter for these instead of its percent. Combine applies no
// overlap limit to either set.
constexpr StatusSet BY_PARAM{DAMAGE_CUT, HATE_LIMITED, PRIORITY_JOB_ATTACK};

// The type stays when the time runs out, so the slot remains occupied until UpdateStatus meets the
// zero time and hands the entry to BuffClear2.
void Elapse(BuffStatus& entry, float seconds)
{
    entry.timeArray -= seconds;
    if (entry.timeArray <= 0) {
        entry.timeArray = 0;
        entry.skillId = 0;
    }
}

int SummonBuffPercent(const BattleCharaObj& holder, const BuffStatus& entry)
{
    const SkillData& skill = FindSkill(entry.skillId);
    if (skill.GetStatusType(entry.statusIndex) != entry.statusType)
        return 0;
    // A unit gets the value at the giving summon's arousal, any other holder the plain percent of
    // the skill.
    return holder.IsUnit() ? SummonValue(skill, entry.charaIndex) : skill.GetPercent(entry.statusIndex);
}

} // namespace

int GiverBoost(const BattleCharaObj& giver, StatusType type)
{
    return IsAbilityBuffDebuff(type) ? AbilityPlusTreaty(giver, IsStatusDebuff(type) ? DEBUFF_UP : BUFF_UP) : 0;
}

int CheckAbilityBuff(const BattleCharaObj& holder, const BuffStatus& entry)
{
    // When no giver is found, the entry keeps its own strength without a boost.
    const BattleCharaObj* giver = holder.GetBattle().FindOrigin(entry.charaIndex);
    return giver ? GiverBoost(*giver, entry.statusType) : 0;
}

int SummonValue(const SkillData& skill, int giverIndex)
{
    const BattleClass::Summon& summons = SaveQB().summon;
    // Undoes AddSummonIndex: -101 gives slot 0 and -102 slot 1. The special giver -100 would come
    // out as -1, so it is mapped to slot 1 by hand.
    const int slot = giverIndex == SPECIAL_ACTION_GIVER ? 1 : AddSummonIndex(0) - giverIndex;
    const SummonListData* row = Tables().GetSummonListDataTable().Find(Slot(summons.masterIdArray, slot));
    // A missing row skips the loop, and like a skill that the summon does not have it yields 0.
    for (int i = 0; row && i < std::ssize(row->skills); ++i) {
        if (row->GetSkillId(i) == skill.id)
            return ToInt(Utils::StatusAfterValue(*row, i, skill, static_cast<float>(Slot(summons.arousalArray, slot))));
    }
    return 0;
}

int Combine(StatusType type, int current, int candidate)
{
    if (IN_POINTS.Has(type) || BY_PARAM.Has(type))
        return std::max(current, candidate);
    const int limit = type == DEBUFF_DEFENSE ? Common::MAX_DEBUFF_OVERLAP : Common::MAX_BUFF_OVERLAP;
    // Only the candidate is clamped. One below zero becomes 0 and so cannot lower what is already
    // there.
    if (IsStatusDebuff(type))
        return std::max(current, std::clamp(candidate, 0, limit));
    // Buffs may be negative: against 20, a candidate of -30 wins, while -20 ties and the earlier
    // value stays. The widening keeps std::abs defined for the smallest int.
    const int stronger = std::abs(int64_t{candidate}) > std::abs(int64_t{current}) ? candidate : current;
    return std::clamp(stronger, type == SHIELD_COUNT ? 0 : -limit, limit);
}

int StrengthOf(const BattleCharaObj& holder, const BuffStatus& entry)
{
    if (entry.isSummonSkill && FieldsOf(*holder.chara, entry.statusType).summon)
        return SummonBuffPercent(holder, entry);
    const SkillData& skill = FindSkill(entry.skillId);
    const int boost = CheckAbilityBuff(holder, entry);
    // Here the boost is a percentage of the parameter, and a negative one is dropped. Below it is
    // added as points: 30 percent with a boost of 10 gives 40.
    if (BY_PARAM.Has(entry.statusType))
        return AddPercent(skill.GetParam(entry.statusIndex), std::max(boost, 0));
    return Sum(skill.GetPercent(entry.statusIndex), boost);
}

void SkillStatusParam(BattleCharaObj& holder, BuffStatus& entry)
{
    // With no shields left, the zero time makes UpdateStatus clear the entry in this same pass, as
    // it tests the time after this call. A type without a field changes nothing.
    if (entry.statusType == SHIELD_COUNT && holder.chara->skill.shieldCount < 1)
        entry.timeArray = 0;
    else if (const StatusField field = FieldsOf(*holder.chara, entry.statusType).For(entry.isSummonSkill))
        field.Set(Combine(entry.statusType, field.Get(), StrengthOf(holder, entry)));
}

void UpdateStatus(BattleCharaObj& actor)
{
    Chara& chara = *actor.chara;
    // Combine keeps the stronger value, so without this an ended buff would live on in its field.
    chara.buffParam.Clear();
    if (!IsUnionBoss(actor)) // whose debuffs come from the server
        chara.debuffParam.Clear();

    bool hasGaps = false;
    for (BuffStatus& entry : EntriesOf(actor).status) {
        if (entry.statusType == NONE)
            continue;
        const bool isHidden = IsHidden(entry, actor);
        // Counted before abilities are skipped, so that hidden ability entries are included.
        chara.buffParam.iconInactiveCount += isHidden;
        if (entry.isAbility)
            continue;
        // A hidden entry adds nothing to the figures, yet its time goes on running below.
        if (!isHidden)
            SkillStatusParam(actor, entry);
        if (entry.timeArray > 0) {
            Elapse(entry, Clock::Delta());
        } else {
            BuffClear2(actor, entry);
            hasGaps = true;
        }
    }
    // Left until the loop is done, because closing gaps moves entries that the loop has still to
    // visit.
    if (hasGaps)
        BuffPop(actor);
}

// Clears nothing itself: entries that run out here wait for the next UpdateStatus. Ability entries
// do not age.
void SuspendTime(BattleCharaObj& actor, float seconds)
{
    for (BuffStatus& entry : EntriesOf(actor).status) {
        if (entry.statusType != NONE && !entry.isAbility)
            Elapse(entry, seconds);
    }
}

bool IsHidden(const BuffStatus& entry, const BattleCharaObj& actor)
{
    return entry.isIconInactive || entry.isSummonTreaty || IsAbilityIconInactive2(entry.statusType, actor);
}

int SkillStatusValue(const BattleCharaObj& actor, const BuffStatus& entry, int otherwise)
{
    Chara& chara = *actor.chara;
    const StatusType type = entry.statusType;
    // The field holds the combined value, so two entries that share a field show the same number.
    if (const StatusField field = FieldsOf(chara, type).For(entry.isSummonSkill))
        return field.Get();
    if (IsBetween(type, SOMETIME_TWICE_ATTACK, SOMETIME_COUNTER))
        return std::max(GetSkillSuccessPercent(actor, type), GetAbilitySuccessPercent(actor, type));
    if (type == REVENGE || IsBetween(type, UNIT_KILLER_FIRE, UNIT_KILLER_DARK))
        return GetAbilitySuccessPercent(actor, REVENGE);
    if (IsBetween(type, SKILL_HEAL_POINT_UP, DEBUFF_TIME_EXTEND))
        return GetAbilitySuccessPercent(actor, type);
    switch (type) {
    case SKILL_POWER_UP: return chara.skill.skillPowerUp;
    case CHARGE_SKILL: return chara.skill.isChargeSkill ? ToInt(chara.skill.chargeSkillWaitTime) : otherwise;
    case DEFENSE_BUFF_INVALID: return 0;
    case CONTINUE_ATTACK_DAMAGE: return chara.status.continueAttackDamage[0];
    default: return otherwise;
    }
}

} // namespace game::StatusRules
