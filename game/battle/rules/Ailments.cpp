/*
 * Rolls for ailments, writes them to a target and takes the stacked ones off again. Timed ailments
 * live in a status entry and pass from SetAilmentStatus through SetAilmentData to SetAilmentData2.
 * Stacked ones keep a count in the actor's fields, with an entry beside it. Weakness stacks lower
 * the maximum HP, so code that changes a count reads FullHpMax before and calls SetFullHpMax
 * after.
 */
#include "game/battle/rules/StatusStore.h"

#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/SkillStatuses.h"
#include "game/battle/rules/StatusFields.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/data/records/battle/SkillData.h"
#include "game/sound/SoundManager.h"

namespace game::StatusRules {
namespace {

using namespace BattleUtils;
using enum StatusType;

constexpr int MAX_STACKS = 5;
constexpr float FIRST_TICK = 9, STACK_TICK = 5; // seconds
// Indexed by the distance from POISON, so the order has to follow the status types.
constexpr std::array LANDING_SOUNDS{"Poison", "Sleep", "Paralysis", "SkillSeal", "Illusion"};

// Entries of abilities don't count, nor do debuffs and ailments.
bool HoldsBuff(const BattleCharaObj& actor)
{
    return std::ranges::any_of(EntriesOf(actor).status, [](const BuffStatus& entry) {
        const StatusType type = entry.statusType;
        return !entry.isAbility && IsStatusBuffDebuff(type) && !IsStatusDebuff(type) && !IsStatusAilment2(type);
    });
}

// Sets the count and what goes with each stack, and keeps the maximum HP in step.
void SetStacks(Chara& chara, StatusType type, int64_t count, const SkillData::Status& values, float tickTime)
{
    // Has to be read before the count changes: FullHpMax goes by the count, and after a first
    // weakness stack it would answer with a stored maximum that isn't set yet.
    const int64_t full = FullHpMax(chara);
    // A field that this ailment doesn't have is null here.
    const StackFields fields = StackFieldsOf(chara, type);
    *fields.count = static_cast<int>(std::clamp<int64_t>(count, 0, MAX_STACKS));
    if (fields.percent)
        *fields.percent = values.percent;
    if (fields.param)
        *fields.param = values.param;
    if (fields.tickTime)
        *fields.tickTime = tickTime;
    if (type == WEAKNESS)
        SetFullHpMax(chara, full);
}

} // namespace

int AilmentResist(const BattleCharaObj& actor, StatusType ailment)
{
    Chara& chara = *actor.chara;
    return Sum(OwnResist(chara, ailment), FieldsOf(chara, Nth(BUFF_POISON_RESIST, PositionOf(ailment, POISON))).Total(),
        chara.ailmentResist, FieldsOf(chara, BUFF_AILMENT_RESIST).Total());
}

void SetAilmentStatus(BattleCharaObj& target, const StatusGrant& grant)
{
    const StatusType type = grant.Type();
    if (!IsStatusAilment(type))
        return;
    // The target's debuff raises the chance and its resistance lowers it: 60 + 20 - 30 lands on
    // draws of 0 to 49. A negative giver index marks a summon, whose own value is added.
    const int chance = Sum(grant.skill.GetSuccessPercent(grant.index), target.chara->debuffParam.ailmentResist,
        grant.giverIndex < 0 ? SummonValue(grant.skill, grant.giverIndex) : 0, -int64_t{AilmentResist(target, type)});
    if (!Roll(chance))
        return;
    PlaySound(LANDING_SOUNDS[PositionOf(type, POISON)]);
    SetAilmentData(target, type, grant);
}

// Makes no roll, so a direct call skips the chance. The entry is written before
// UnionSendAilmentData receives it, and is null if the list was full.
void SetAilmentData(BattleCharaObj& target, StatusType ailment, const StatusGrant& grant)
{
    int& resist = OwnResist(*target.chara, ailment);
    resist = std::clamp(resist, 0, 100);
    if (ailment == SLEEP)
        target.motion->Stop();
    UnionSendAilmentData(target, ailment, grant, SetAilmentData2(target, ailment, grant));
}

// Rewrites the entry the target already has for this ailment, or takes a free one. With neither it
// answers null and changes nothing.
BuffStatus* SetAilmentData2(
    BattleCharaObj& target, StatusType type, const StatusGrant& grant, std::optional<int> remainTime)
{
    BuffStatus* entry = FindSkillEntry(target, type);
    const bool isNew = !entry;
    if (isNew && !(entry = FindEntry(target, NONE)))
        return nullptr;
    const bool ticks = type == POISON || type == CONTINUE_DAMAGE;
    // Read before WriteEntry overwrites the entry, so that a summon's mark outlasts a later grant
    // by someone else.
    const bool wasSummons = entry->isSummonSkill;
    // A given remaining time applies to the two ticking ailments; the others take the skill's
    // time.
    const int time = ticks && remainTime ? *remainTime : grant.skill.GetTime(grant.index);
    WriteEntry(*entry, type, grant, static_cast<float>(time));
    entry->isSummonSkill |= wasSummons;
    entry->isIconInactive = true; // the box has one large picture for all ailments
    target.isAilmentAnomary = true;
    // Rewriting an existing entry with a remaining time leaves the running tick alone; otherwise
    // the wait for the first tick starts over.
    if (ticks && (isNew || !remainTime))
        (type == POISON ? target.chara->status.poisonTime : target.chara->status.continueDamageTime) = FIRST_TICK;
    return entry;
}

void SetStackAilment(BattleCharaObj& target, const StatusGrant& grant, StatusType type, int freeSlot)
{
    Chara& chara = *target.chara;
    const SkillData::Status& values = Slot(grant.skill.statuses, grant.index);
    const StatusType resist = Nth(BURN_RESIST, PositionOf(type, BURN));
    if (!Roll(int64_t{values.success_percent} - FieldsOf(chara, resist).Total()
            - CompareAbilityArrayAllAdd(chara, resist)))
        return;
    target.isAilmentAnomary = true;
    // Bleeding doesn't take hold while the target has a buff.
    if (type == BLEEDING && HoldsBuff(target))
        return;
    // The target itself is left out, so its own curse stacks can go on growing.
    for (BattleCharaObj* ally : target.Allies()) {
        if (type == CURSE && ally != &target) // a side bears only one
            ClearStackAilment(*ally, CURSE);
    }
    // The slot's time is a number of stacks here: 3 held and 4 granted make 7, cut to 5.
    SetStacks(chara, type, int64_t{StackCount(chara, type)} + values.time, values, STACK_TICK);
    // Further stacks change just the count; the entry is written once.
    if (!CheckBuffStatus(target, type))
        SetAbilityIcon(freeSlot, type, 0, target);
}

void ClearStackAilment(BattleCharaObj& actor, StatusType type)
{
    // A count of 0 also gives back the full maximum HP after weakness, but doesn't raise the
    // current HP.
    SetStacks(*actor.chara, type, 0, {}, 0);
    if (BuffStatus* entry = FindEntry(actor, type))
        BuffClear2(actor, *entry);
    BuffPop(actor);
}

// Takes off some stacks and keeps the entry while at least one is left: 4 less 3 leaves 1, 4 less
// 4 clears the ailment.
void ClearStackAilment2(BattleCharaObj& actor, StatusType type, int stacks)
{
    Chara& chara = *actor.chara;
    if (!CheckBuffStatus(actor, type))
        return;
    const int64_t left = int64_t{StackCount(chara, type)} - stacks;
    if (left < 1)
        return ClearStackAilment(actor, type);
    // Read under the old count, as in SetStacks. For other ailments the call below works out the
    // maximum from unchanged weakness values.
    const int64_t full = FullHpMax(chara);
    *StackFieldsOf(chara, type).count = static_cast<int>(std::min<int64_t>(left, MAX_STACKS));
    SetFullHpMax(chara, full);
}

int StackCount(const Chara& chara, StatusType stackedAilment)
{
    // The cast is there because StackFieldsOf hands out writable pointers; this one is just read.
    const int* count = StackFieldsOf(const_cast<Chara&>(chara), stackedAilment).count;
    return count ? *count : 0;
}

int64_t FullHpMax(const Chara& chara)
{
    return chara.status.weaknessStackCnt > 0 ? chara.status.weaknessStoreHpMax : chara.hpMax;
}

// Three stacks of 10 on a full 1000 leave 700, and current HP above that is cut to it. The floor
// of 1 holds even when the stacks take 100 percent or more. With nothing lost the value skips the
// detour through double.
void SetFullHpMax(Chara& chara, int64_t full)
{
    BattleClass::CharaStatus& status = chara.status;
    status.weaknessStoreHpMax = full;
    const int64_t lost = int64_t{status.weaknessStackCnt} * status.weaknessDecrease;
    chara.hpMax = std::max<int64_t>(lost == 0 ? full : WidePercent(full, 100 - lost), 1);
    chara.hp = std::min(chara.hp, chara.hpMax);
}

} // namespace game::StatusRules
