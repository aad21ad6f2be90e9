/*
 * Hands out the statuses in a skill's slots. For an actor's skill, each filled slot goes either to
 * its own side or to the opponents, and is then looked at once more for effects that change the
 * user or its side directly. A summon has no user, so it takes a shorter path without that last
 * step. In both, a grant carries the skill, the slot and the giver, while the target shape decides
 * the list of recipients. What a status keeps outside its entry is written for supported allies
 * just before the entry itself.
 */
#include "game/battle/rules/SkillStatuses.h"

#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Attack.h"
#include "game/battle/rules/StatusRules.h"
#include "game/battle/rules/Targets.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/data/records/battle/SkillData.h"

namespace game::SkillStatuses {
namespace {

using namespace BattleUtils;
using SkillParam::TargetType;
using enum StatusType;
using Actors = std::vector<BattleCharaObj*>;

constexpr float FIRST_REGEN = 9.5f;

// Turns a null into an empty list, so that loops over recipients need no check.
Actors Only(BattleCharaObj* actor)
{
    return actor ? Actors{actor} : Actors{};
}

bool GoesToOwnSide(const SkillData& skill, int index)
{
    const StatusType type = skill.GetStatusType(index);
    // Inversion swaps the sides: an inverted poison falls on the user's own side, an inverted buff
    // on the opponents.
    if (IsInverted(skill, index))
        return IsStatusDebuff(type) || IsStatusAilment(type) || type == BUFF_CLEAR || type == RANDOM_DEBUFF_SELF;
    // A SUPPORT_SELF skill keeps all its slots that aren't inverted on its own side, whatever
    // their type.
    return skill.skill_type == SkillParam::SkillType::SUPPORT_SELF || IsStatusSelf(type);
}

// Against a wave every shape takes all, and a sex only the target.
Actors MonstersReached(Side monsters, TargetType target, BattleCharaObj* chosen)
{
    if (IsSexTarget(target))
        return Only(chosen);
    return GroupOf(monsters, IsAreaTarget(target) ? TargetType::MULTI : target).value_or(Only(chosen));
}

// `user` is null for a summon.
Actors UnitsSupported(Side units, TargetType target, BattleCharaObj* user, BattleCharaObj* minCharaObj)
{
    if (target == TargetType::SINGLE_HP_LOWER)
        return Only(minCharaObj);
    // Neighbours are counted from the user's place, so without a user nobody is reached.
    if (IsNeighbourTarget(target))
        return user ? ApproximateCheck(*user, target) : Actors{};
    return GroupOf(units, target).value_or(Only(user ? user : SearchMinHp(units)));
}

void StackSkillPowerUp(BattleCharaObj& ally, const StatusGrant& grant)
{
    BattleClass::Skill& skill = ally.chara->skill;
    const int percent = grant.skill.GetPercent(grant.index);
    const int boost = AbilityPlusTreaty(ally, BUFF_UP);
    // The first grant, or one from the skill the ally is using, sets the base and the number of
    // steps; others add to the total under the existing cap.
    const bool isOwn = skill.skillPowerUpOrigin < 1 || skill.id == grant.skill.id;
    if (isOwn) {
        SetSaturated(skill.skillPowerUpOrigin, percent);
        SetSaturated(skill.skillPowerUpMaxCount, grant.skill.GetParam(grant.index));
    }
    // With 20 percent, 3 steps and a boost of 5 the cap is 75. Granting it to itself, the ally
    // goes 25, 50, 75 and stays there; from another giver the boost isn't added, so a step is 20.
    const int64_t cap = int64_t{Sum(isOwn ? percent : skill.skillPowerUpOrigin, boost)} * skill.skillPowerUpMaxCount;
    SetSaturated(
        skill.skillPowerUp, std::min<int64_t>(Sum(skill.skillPowerUp, percent, grant.giver == &ally ? boost : 0), cap));
}

// What some statuses keep outside their entry.
void OtherPowerUpSkill(BattleCharaObj& ally, const StatusGrant& grant)
{
    BattleClass::Skill& skill = ally.chara->skill;
    BattleClass::CharaStatus& status = ally.chara->status;
    const int percent = grant.skill.GetPercent(grant.index);
    const bool isSummon = IsSummonGiver(grant.giverIndex);
    switch (grant.Type()) {
    case SKILL_REUSE_TIME:
        skill.recastShort = true;
        SetSaturated(skill.recastPercent, percent);
        break;
    case SOMETIME_TWICE_ATTACK:
    case SOMETIME_THREE_ATTACK:
        skill.sometimeAttackTime = 2;
        skill.sometimeAttack = 100;
        break;
    // A new grant disarms a counter that SomeTimeCounter had left waiting.
    case SOMETIME_COUNTER:
        skill.sometimeCounter = false;
        skill.sometimeCounterTime = 0;
        break;
    case COUNTER:
        skill.normalCounterPercent = Sum(percent, AbilityPlusTreaty(ally, BUFF_UP));
        skill.normalCounterMaxCount = grant.skill.GetParam(grant.index);
        // A new grant restores all uses and drops the attack bonus gathered from earlier counters.
        skill.normalCounterCount = skill.counterDamageAttackUpCount = 0;
        break;
    case SKILL_POWER_UP: StackSkillPowerUp(ally, grant); break;
    // Regeneration from a summon has a timer of its own, so it doesn't restart the one from a
    // skill.
    case REGEN: (isSummon ? status.healTimeSummon : status.healTime) = FIRST_REGEN; break;
    case PERCENT_REGEN: (isSummon ? status.healPercentTimeSummon : status.healPercentTime) = FIRST_REGEN; break;
    default: break;
    }
}

// Without a giver, each ally counts as its own.
void SupportBuff(const Actors& allies, const StatusGrant& grant)
{
    for (BattleCharaObj* ally : allies) {
        if (!ally->IsAlive())
            continue;
        // StackSkillPowerUp compares the giver with the ally, so this substitute lets the ally's
        // own boost count.
        const StatusGrant own{grant.skill, grant.index, grant.giverIndex, grant.giver ? grant.giver : ally};
        OtherPowerUpSkill(*ally, own);
        StatusRules::SetStatus(*ally, own);
    }
}

void SetStatusEffect(const SkillData& skill, const Actors& cleansed)
{
    for (BattleCharaObj* actor : cleansed) {
        if (skill.HasTypeRecover() && actor->IsAlive())
            actor->GetBattle().Effects().SetEffect(actor->Host().WorldPosition(), EffectId::RECOVER);
    }
}

void SupportAllySkill(BattleCharaObj& user, const StatusGrant& grant, BattleCharaObj* minCharaObj)
{
    SEBuff();
    const TargetType target = grant.skill.target;
    const bool isSingle = target == TargetType::SINGLE;
    // A monster's skill for several allies ignores the shape and reaches all living ones, with no
    // giver, so each uses its own boost.
    if (user.IsUnit() || isSingle || target == TargetType::SINGLE_HP_LOWER)
        SupportBuff(UnitsSupported(user.Allies(), target, &user, minCharaObj), grant);
    else
        SupportBuff(Living(user.Allies()), {grant.skill, grant.index, grant.giverIndex, nullptr});

    // Only an area shape or MULTI gets through, so that GroupOf has a group to return when it is
    // dereferenced below.
    const TargetType shown = user.IsUnit() && IsAreaTarget(target) ? target : TargetType::MULTI;
    SetStatusEffect(grant.skill, isSingle ? Only(&user) : *GroupOf(user.Allies(), shown));
}

void SetStatusOpponents(BattleCharaObj& user, const StatusGrant& grant, Side targets, BattleCharaObj* chosen)
{
    SEDebuff();
    const TargetType target = grant.skill.target;
    for (BattleCharaObj* opponent :
        user.IsUnit() ? MonstersReached(targets, target, chosen) : GroupOf(targets, target).value_or(Only(chosen))) {
        // `miss` comes from the hits of this skill, so they must be resolved first; whoever evaded
        // them is spared the status too.
        if (!opponent->tempParam.miss)
            StatusRules::SetStatus(*opponent, grant);
    }
}

void BuffStealTarget(BattleCharaObj& user, TargetType target, Side targets)
{
    // Without a group, the victim is the one the user is currently aiming at.
    const auto group = GroupOf(targets, target);
    for (BattleCharaObj* victim : group ? *group : Only(user.GetBattle().GetTargetChara(user)))
        StatusRules::BuffSteal(user, *victim);
}

// The statuses that change the user or its side directly.
void BossMonsterSkill(BattleCharaObj& user, const SkillData& row, const SkillData::Status& status, Side targets)
{
    BattleClass::Skill& skill = user.chara->skill;
    if (IsBetween(status.type, ASSIMILATION_FIRE, ASSIMILATION_DARK)) {
        // Stored counting from one, so ASSIMILATION_FIRE gives 1, while the strong elements below
        // are indexed from zero.
        SetSaturated(skill.assimilationElement, PositionOf(status.type, ASSIMILATION_FIRE) + 1);
        SetSaturated(user.chara->buffParam.assimilationPercent, status.percent);
    } else if (IsBetween(status.type, STRONG_FIRE, STRONG_DARK)) {
        skill.strongElement[PositionOf(status.type, STRONG_FIRE)] = true;
        skill.damageRefVal[PositionOf(status.type, STRONG_FIRE)] = status.param;
    }
    switch (status.type) {
    case BUFF_STEAL: BuffStealTarget(user, row.target, targets); break;
    case SHIELD_COUNT:
        for (BattleCharaObj* ally : GroupOf(user.Allies(), row.target).value_or(Only(&user))) {
            ally->chara->buffParam.shieldPercent = status.percent;
            ally->chara->skill.shieldCount = status.param;
        }
        break;
    case DAMAGE_CUT: user.chara->buffParam.damageCut = status.param; break;
    case UNIT_CALL:
        // The arrival runs as a task of the battle, and the remaining slots are handled without
        // waiting for it.
        if (Battle& battle = user.GetBattle(); Roll(status.success_percent))
            battle.Run(battle.CoLoadMonster2(status.time, status.param, status.percent));
        break;
    case KNOCKDOWN_POWER_UP:
        skill.knockDownCountLimit = status.param;
        skill.knockDownPowerUp = status.percent;
        break;
    case ELEMENT_CHANGE:
        // Must come before the change, or the new element would be remembered instead of the old
        // one.
        user.elementOverWrite = user.element;
        StatusRules::ChangeElement(user, status.param);
        break;
    default: break;
    }
}

} // namespace

void Status(BattleCharaObj& user, const SkillData& skill, Side targets, int targetIndex, BattleCharaObj* minCharaObj)
{
    for (int index = 0; index < SkillParam::MAX::SKILL_STATUS; ++index) {
        const StatusGrant grant{skill, index, GiverIndexOf(user), &user};
        if (grant.Type() == NONE)
            continue;
        // Or-ed in, so a later slot of another type doesn't clear the flag.
        user.chara->skill.summonTime |= grant.Type() == SUMMON_GAUGE_UP;
        if (GoesToOwnSide(skill, index))
            SupportAllySkill(user, grant, minCharaObj);
        else
            SetStatusOpponents(user, grant, targets, ActorAt(targets, targetIndex));
        BossMonsterSkill(user, skill, skill.statuses[index], targets);
    }
}

// These come before the summon's own hits, so a monster's `miss` would only tell of some earlier skill.
void SummonStatusSkill(Battle& battle, const SkillData& skill, int giverIndex, BattleCharaObj* minCharaObj)
{
    for (int index = 0; index < SkillParam::MAX::SKILL_STATUS; ++index) {
        const StatusGrant grant{skill, index, giverIndex, nullptr};
        // Here the type alone decides the side; inversion and the kind of skill aren't considered.
        if (IsStatusSelf(grant.Type())) {
            SEBuff();
            SupportBuff(UnitsSupported(battle.Units(), skill.target, nullptr, minCharaObj), grant);
        } else if (grant.Type() != NONE) {
            SEDebuff();
            // Read anew for each slot. The aimed monster comes first, then the first living one;
            // with neither, `chosen` is null and a single target reaches nobody.
            const Actors living = Living(battle.Monsters());
            BattleCharaObj* aimed = battle.target->Aimed();
            BattleCharaObj* chosen = aimed || living.empty() ? aimed : living.front();
            for (BattleCharaObj* monster : MonstersReached(battle.Monsters(), skill.target, chosen))
                StatusRules::SetStatus(*monster, grant);
        }
    }
    // The cure is shown on all living units, whatever the skill's shape.
    SetStatusEffect(skill, Living(battle.Units()));
}

} // namespace game::SkillStatuses
