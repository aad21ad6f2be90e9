/*
 * Heals allies for skills and for summons. A skill picks its recipients in two steps, a single one
 * and then a group; its strength is turned into points for each recipient, raised by the bonuses
 * and applied. A summon skips the conversion and the healer's abilities. Both entry points are
 * coroutines that may pause, so the state of the side can change between their steps.
 */
#include "game/battle/rules/SkillRecovery.h"

#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Attack.h"
#include "game/battle/rules/BattleCoAbility.h"
#include "game/battle/rules/SkillStatuses.h"
#include "game/battle/rules/Targets.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/data/records/battle/SkillData.h"

namespace game::SkillRecovery {
namespace {

using namespace BattleUtils;
using SkillParam::TargetType;
using enum StatusType;

int CheckElementHeal(int heal, const BattleCharaObj& ally, const SkillData& skill)
{
    for (const SkillData::Status& status : skill.statuses) {
        // `param` is a set of elements and `percent` is added as points: a heal of 500 with a
        // matching slot of 100 becomes 600. Several matching slots add up.
        if (status.type == ELEMENT_HEAL && MaskHas(status.param, ToInt(ally.element), BattleClass::ELEMENT_COUNT))
            AddSaturated(heal, status.percent);
    }
    return heal;
}

// `weakest` gets the bonus of SINGLE_RECOVERY. A summon has no healer.
void RecoveryPoint(
    int heal, BattleCharaObj* ally, const SkillData& skill, const BattleCharaObj* weakest, const BattleCharaObj* healer)
{
    if (!ally || !ally->IsAlive())
        return;
    // The bonuses come before the healer's abilities, which therefore work on the raised amount.
    // The floor of 0 keeps the single bonus from lowering a heal.
    heal = CheckElementHeal(heal, *ally, skill);
    if (ally == weakest)
        AddSaturated(heal, std::max(skill.GetPercent(CompareSkillStatusIndex(skill, SINGLE_RECOVERY)), 0));
    BattleCoSkill::RecoveryEffect(healer ? BattleCoAbility::CheckHealAbility(heal, *healer, *ally) : heal, *ally);
}

void RecoverySkill(BattleCharaObj& healer, BattleCharaObj* ally, const SkillData& skill, const BattleCharaObj* weakest)
{
    // A strength below 1 ends it here, so such a skill doesn't hand out the bonuses by themselves
    // either.
    if (skill.heal_percent < 1 || !ally || !ally->IsAlive())
        return;
    Critical(healer); // it heals no more, but is heard and counts as a critical hit
    const bool isInPoints = CompareSkillStatus(skill, HP_HEAL_POINT);
    // The same field is read as points or as a percentage of the recipient's maximum: 30 is 30
    // points, or 600 for an ally with 2000.
    const int heal = isInPoints ? skill.heal_percent : SafeCast(WidePercent(ally->chara->hpMax, skill.heal_percent));
    RecoveryPoint(heal, ally, skill, weakest, &healer);
}

std::vector<BattleCharaObj*> GroupHealed(const BattleCharaObj& healer, const SkillData& skill, BattleCharaObj* weakest)
{
    // The cases go from special to general: a single recovery goes to the weakest alone, and a
    // monster's shape widens to its whole side. The weakest may be null, which RecoverySkill
    // ignores.
    const bool isByPlace = IsAreaTarget(skill.target) || IsNeighbourTarget(skill.target);
    if (isByPlace && CompareSkillStatus(skill, SINGLE_RECOVERY))
        return {weakest};
    if (isByPlace && healer.IsMonster())
        return Living(healer.Allies());
    if (IsNeighbourTarget(skill.target))
        return ApproximateCheck(healer, skill.target);
    // A target that names no group yields an empty list, as the caller has already dealt with the
    // single ones.
    return GroupOf(healer.Allies(), skill.target).value_or(std::vector<BattleCharaObj*>{});
}

} // namespace

Task SelectCharaSupportSkill(BattleCharaObj& healer, const SkillData* skill, Ref<BattleCharaObj> minCharaObj)
{
    // Counted per use, before it is known whether anyone is healed.
    if (HasAbility(healer, SKILL_HEAL_POINT_UP) || TreatyBonus(healer, SKILL_HEAL_POINT_UP) > 0)
        AddSaturated(healer.chara->skill.skillHealUpAbilityCount, 1);
    const bool isForItself = skill->skill_type == SkillParam::SkillType::SUPPORT_SELF;
    const Ref<BattleCharaObj> single = isForItself ? &healer : SearchMinHp(healer.Allies());
    if (!IsSexTarget(skill->target)) {
        co_await Seconds(0.5);
        co_await Seconds(0.3);
    }

    // Searched again after the pause, since hit points may have changed. The recipient of a SINGLE
    // skill stays the one chosen before it.
    BattleCharaObj* weakest = SearchMinHp(healer.Allies());
    if (skill->target == TargetType::SINGLE)
        RecoverySkill(healer, single, *skill, weakest);
    else if (skill->target == TargetType::SINGLE_HP_LOWER)
        RecoverySkill(healer, minCharaObj, *skill, minCharaObj);
    for (BattleCharaObj* ally : GroupHealed(healer, *skill, weakest))
        RecoverySkill(healer, ally, *skill, weakest);
    SEHeal(healer);
}

Task SummonRecovery(Side units, const SkillData* skill, Ref<BattleCharaObj> minCharaObj)
{
    // A summon has no place in the row and so no neighbours; such a shape becomes the whole side.
    const TargetType target = IsNeighbourTarget(skill->target) ? TargetType::MULTI : skill->target;
    // Fixed before the loop, so that healing the first slots doesn't move the bonus to someone
    // else.
    const Ref<BattleCharaObj> weakest = target == TargetType::SINGLE_HP_LOWER ? minCharaObj.Get() : SearchMinHp(units);
    if (target == TargetType::SINGLE || target == TargetType::SINGLE_HP_LOWER)
        co_return RecoveryPoint(skill->heal_percent, weakest, *skill, weakest, nullptr);
    const int size = static_cast<int>(units.size());
    // The back half begins at size / 2, slot 3 of 6, which saves the empty frames of the front.
    // Slots outside the group still take a frame.
    for (int slot = target == TargetType::MULTI_BACK ? size / 2 : 0; slot < size; ++slot) {
        if (IsInGroup(*units[slot], target, slot, size))
            RecoveryPoint(skill->heal_percent, units[slot], *skill, weakest, nullptr);
        co_await NextFrame();
    }
}

} // namespace game::SkillRecovery
