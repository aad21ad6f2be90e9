/*
 * Lands the strikes of one attack skill on the side opposed to its user. RollCriticals fills two
 * lists of flags before the first blow, and CoStrike then plays the effect, judges whether the
 * swing is in vain, runs one round per damage_count and lets the struck answer. Each round picks
 * its flag by slot and round number, so the counts in CriticalCount and the positions read later
 * must be changed together. The skill pointer has to be set before any method is called, and side
 * and target can change while the strikes run.
 */
#include "game/battle/skills/SkillHits.h"

#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/coop/BattleUnionAction.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Attack.h"
#include "game/battle/rules/Targets.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/data/master/Common.h"
#include "game/data/records/battle/SkillData.h"

namespace game {
namespace {

using namespace BattleUtils;
using SkillParam::TargetType;
using enum TargetType;

// All four are in seconds.
constexpr double MULTI_ATTACK_WAIT = 0.05, SINGLE_ATTACK_WAIT = 0.1, MULTI_LEAD = 0.3, COUNTER_DELAY = 2;

bool GetCriticalList(const std::vector<bool>& list, int position)
{
    // A position past the end reads as not critical, so a short or empty list gives plain hits.
    // The position must not be negative.
    return position < std::ssize(list) && list[position];
}

Task CoCounter(Ref<BattleCharaObj> user, int skillId)
{
    // The target is fixed before the delay, but whether the user still lives is asked after it,
    // since it may fall while waiting.
    Battle& battle = user->GetBattle();
    const BattleCharaObj* target = battle.GetTargetChara(*user);
    const int targetIndex = target ? target->selfIndex : BattleCoSkill::NONE;
    co_await Seconds(COUNTER_DELAY);
    if (!user->IsAlive())
        co_return;
    user->chara->skill.entry = true;
    co_await battle.skill->Run(battle.skill->Coroutine(user, targetIndex, BattleCoSkill::NONE, skillId));
    user->chara->skill.entry = false;
}

} // namespace

void CounterSkill(BattleCharaObj& struck, StatusType counter)
{
    // The task is started without being awaited, so the strikes of the attacker go on while the
    // counter waits out its delay.
    if (const int skillId = GetSkillStatusParam(struck, counter); skillId != -1 && struck.IsAlive())
        struck.GetBattle().skill->Run(CoCounter(struck, skillId));
}

// The member side is declared before target, so it is already filled when ActorAt looks in it. The
// target may come out empty, which SkillRun::CoRun checks first.
SkillHits::SkillHits(BattleCharaObj& user, int targetIndex, bool tandem)
    : side(user.Enemies().begin(), user.Enemies().end()),
      target(ActorAt(side, targetIndex)),
      targetIndex(targetIndex),
      tandem(tandem),
      battle(user.GetBattle()),
      user(user)
{
}

// More than a query: it can fill the user's gauge again and move target to the enemy the player
// aims at. SkillRun also calls it before the strikes, with multi false whatever the skill's shape.
bool SkillHits::CheckSwingAway(bool multi)
{
    auto refundIf = [&](bool isInVain) {
        if (isInVain)
            user.chara->skill.gaugeTime = Common::UNIT_MAX_SKILL_GAUGE;
        return isInVain;
    };
    if (multi)
        return refundIf(CheckAnnihilation(side));
    // A support skill has no enemy to lose, so only the fall of its user makes it vain.
    if (IsSupportSkill(*skill))
        return !user.IsAlive();
    if (!user.IsAlive())
        return false;
    if (user.IsMonster())
        return !target->IsAlive();
    BattleCharaObj* aimed = battle.target->Aimed();
    if (!aimed)
        return refundIf(!target->IsAlive());
    if (aimed->IsAlive() && !target->IsAlive())
        target = aimed;
    return !aimed->IsAlive();
}

bool SkillHits::RollCriticals()
{
    // The flags are appended and the lists are not emptied, so this is meant to run once per
    // object. Parts get rolls of their own, which do not count towards the result.
    for (std::vector<bool>* list : {&criticalList, &criticalPartsAttackList}) {
        for (int left = CriticalCount(); left > 0; --left)
            list->push_back(Critical(user));
    }
    return std::ranges::count(criticalList, true) > 0;
}

int SkillHits::CriticalCount() const
{
    if (!IsAttackSkill(*skill))
        return 0;
    const int size = static_cast<int>(side.size());
    int slots = 0;
    for (int slot = 0; slot < size; ++slot)
        slots += IsInArea(skill->target, slot, size) || IsTargetElement(side[slot]->element, skill->target);
    if (IsElementTarget(skill->target))
        return slots; // only the first round can be critical
    // The comparison gives 1 or 0, so a single target skill with a damage_count of 3 gets three
    // flags, or none if either side has fallen.
    if (skill->target == SINGLE)
        slots = user.IsAlive() && target->IsAlive();
    else if (skill->target == MULTI_FRONT || skill->target == MULTI_BACK)
        slots = PARTY_DIV_LINE;
    else if (IsNeighbourTarget(skill->target))
        slots = size;
    return slots * skill->damage_count;
}

// A wave has one row, which is its front, its back and both its Vs.
bool SkillHits::Reaches(int slot) const
{
    if (IsElementTarget(skill->target))
        return IsTargetElement(side[slot]->element, skill->target);
    // The range test relies on the order in which TargetType declares its column shapes.
    const bool isByColumn = skill->target >= LEFT_LINE && skill->target <= SPLIT_LINE;
    return (user.IsUnit() && !isByColumn) || IsInArea(skill->target, slot, static_cast<int>(side.size()));
}

// How far apart one slot's flags lie in the list. Some shapes thereby read another slot's flag, or none.
int SkillHits::CriticalStride() const
{
    // A flag's position is slot + stride * round. With five enemies, MULTI reads position 7 for
    // slot 2 in round 1. With a stride of 2, slot 3 in round 0 and slot 1 in round 1 share
    // position 3.
    switch (skill->target) {
    case MULTI:
    case MULTI_BACK: return static_cast<int>(side.size());
    case LEFT_LINE:
    case CENTER_LINE:
    case RIGHT_LINE: return 2;
    case SPLIT_LINE: return user.IsUnit() ? 2 : 4;
    default: return PARTY_DIV_LINE;
    }
}

Task SkillHits::CoStrike()
{
    const bool multi = skill->target != SINGLE;
    if (multi && !IsAreaTarget(skill->target) && !IsElementTarget(skill->target))
        co_return;
    const bool onPartOnly = user.IsUnit() && IsPartAimedAt(battle);
    if (!multi && user.IsAlive() && target->IsAlive() && !(tandem && user.IsUnit()))
        co_await battle.Run(battle.CoAttackEffect(user, target, {true, isEnemeySummonSkill, tandem, skill}));
    if (skill->target == MULTI && !tandem)
        co_await Seconds(MULTI_LEAD);

    // Judged only after the effect and the lead, because the target may have fallen meanwhile. The
    // rounds run even so; each strike checks for itself who is alive.
    isSwingAway = CheckSwingAway(multi);
    UnionActionPrevent(false);
    for (int number = 0; number < skill->damage_count; ++number) {
        if (tandem && TandemDamage(multi))
            break;
        co_await (multi ? CoAreaStrike(number) : CoSingleStrike(number, onPartOnly));
    }
    AfterStrikes();
}

Task SkillHits::CoSingleStrike(int number, bool onPartOnly)
{
    if (!user.IsAlive() || !target->IsAlive())
        co_return;
    if (!onPartOnly) {
        Strike body{.critical = GetCriticalList(criticalList, number), .isSingleAttack = true};
        // The target goes by reference and may be exchanged for a protector here, so the lines
        // below must read it afterwards.
        CheckCriticalDamage(target, body, backlash);
        Reflect(*target, body, backlash);
        ElementDamage(skill->element2, *target, lastDamage = body.damage, BlowOf(body));
        co_await Seconds(SINGLE_ATTACK_WAIT);
    }
    if (user.IsMonster() || !IsPartAimedAt(battle))
        co_return;
    Strike part{
        .critical = GetCriticalList(criticalPartsAttackList, number), .isSingleAttack = true, .isPartsAttack = true};
    CheckCriticalDamage(target, part, backlash);
    if (part.damage < 1)
        co_return;
    // The part's reflection is gathered apart and then added to that of the body, so the user pays
    // for both in one sum.
    Backlash ofPart;
    Reflect(*target, part, ofPart);
    ElementDamage(skill->element2, *target, part.damage, BlowOf(part));
    AddSaturated(backlash.damageReflection, ofPart.damageReflection);
}

Task SkillHits::CoAreaStrike(int number)
{
    const bool isRow = skill->target == MULTI_FRONT || skill->target == MULTI_BACK;
    for (int slot = 0; slot < std::ssize(side); ++slot) {
        if (Reaches(slot)) {
            // The element counter runs on through all rounds and also counts fallen slots. With
            // two matching slots, round 1 reads positions 2 and 3, past the two flags rolled, and
            // so is never critical.
            const int position = IsElementTarget(skill->target) ? elementStrikes++ : slot + CriticalStride() * number;
            StrikeSlot(slot, GetCriticalList(criticalList, position), false);
            if (battle.target->isBossParts && !user.IsMonster())
                StrikeSlot(slot, GetCriticalList(criticalPartsAttackList, position), true);
        } else if (isRow) {
            continue;
        }
        // Slots out of reach or fallen cost the same pause: five slots take 0.25 seconds a round.
        // Only the row shapes skip it for slots they do not reach.
        co_await Seconds(MULTI_ATTACK_WAIT);
    }
}

void SkillHits::StrikeSlot(int slot, bool critical, bool isPartsAttack)
{
    if (!side[slot]->IsAlive() || !user.IsAlive())
        return;
    Strike strike{.critical = critical, .isPartsAttack = isPartsAttack};
    Backlash ofPart; // it never comes back
    Backlash& back = isPartsAttack ? ofPart : backlash;
    CheckCriticalDamage(side[slot], strike, back);
    Reflect(*side[slot], strike, back);
    DamageEffect(*side[slot], strike);
    lastDamage = strike.damage;
}

void SkillHits::AfterStrikes()
{
    // Answers come once per skill, after the last round, not once per hit.
    auto answer = [](BattleCharaObj& struck) {
        CounterSkill(struck, StatusType::SKILL_COUNTER);
        struck.CheckSkillGaugeAdd();
        struck.CheckDamageDefenseAdd();
    };
    if (skill->target == SINGLE)
        return answer(*target);
    for (int slot = 0; slot < std::ssize(side); ++slot) {
        if (Reaches(slot))
            answer(*side[slot]);
    }
}

void SkillHits::UnionActionPrevent(bool isTandem) const
{
    if (BattleCoSkill::IsUnionAction(user))
        battle.header->monsterDeck.unionAction->GaugeValue(user, !isTandem, isTandem, false, skill->damage_count);
}

} // namespace game
