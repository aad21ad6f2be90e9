/*
 * Counts an actor's status timers down by the clock's delta and, when one runs out, takes hit
 * points, gives them back or queues attacks. Timers and amounts live in the actor's Chara, so
 * nothing is kept here between calls. The periodic checks look for their status first and move the
 * timer only if it is there. Damage checks answer true once the hit points are gone, which ends
 * the chain in CheckDamage. Hits and healing go through the Battle, but a deadly curse sets the
 * hit points itself.
 */
#include "game/battle/flow/StatusTicks.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Affinities.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Attack.h"
#include "game/battle/rules/BattleCoAbility.h"
#include "game/battle/rules/FollowUps.h"
#include "game/battle/rules/StatusRules.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/data/records/battle/SkillData.h"

namespace game::StatusTicks {
namespace {

using namespace BattleUtils;

// Stacked ailments tick twice as often as poison, other continuous damage and regeneration.
constexpr float TICK_SECONDS = 10, STACK_TICK_SECONDS = 5;
constexpr int DEADLY_CURSES = 5;

// Once at or below zero the timer stays there, so this is true on each later call until someone
// winds it.
bool HasRunOut(float& timer)
{
    return (timer -= Clock::Delta()) <= 0;
}

// The same, and winds it up again.
bool IsDue(float& timer, float period)
{
    if (!HasRunOut(timer))
        return false;
    // The period replaces the rest instead of being added to it: a timer of 0.01 after a step of
    // 0.03 becomes 10, not 9.98. A long step therefore gives one tick, not several.
    timer = period;
    return true;
}

BattleClass::BuffStatusArray& Entries(const BattleCharaObj& actor)
{
    return actor.chara->status.buffStatusArray;
}

// At least one point, even for 0 percent, so a small maximum can't round a tick away. The result
// is 64 bits wide, and callers narrow it with SafeCast.
int64_t GetHpMaxPercent(const BattleCharaObj& actor, int percent)
{
    return std::max<int64_t>(WidePercent(actor.chara->hpMax, percent), 1);
}

// All callers share the poison flag, whatever their status. The answer is read after the damage
// has been dealt.
bool Hurt(BattleCharaObj& actor, int64_t damage)
{
    actor.GetBattle().Damage(actor, SafeCast(damage), {.poison = true});
    return actor.IsHpZero();
}

bool CheckPoison(BattleCharaObj& actor)
{
    const int slot = Entries(actor).StatusCheck(StatusType::POISON);
    // The order matters: without poison the timer isn't touched.
    if (slot == -1 || !IsDue(actor.chara->status.poisonTime, TICK_SECONDS))
        return false;
    actor.FloatText("毒!!");
    const BattleClass::BuffStatus& poison = Entries(actor).Get(slot);
    int64_t damage = GetHpMaxPercent(actor, FindSkill(poison.skillId).GetPercent(poison.statusIndex));
    // The poisoner's ability adds a second share of the victim's maximum, not of the poisoner's.
    // With a maximum of 10000, a skill of 5 percent and an ability of 2 percent, the tick takes
    // 500 + 200 = 700. An origin that isn't found counts as 0 percent.
    if (poison.charaIndex != -1) {
        const BattleCharaObj* poisoner = actor.GetBattle().FindOrigin(poison.charaIndex);
        damage += GetHpMaxPercent(actor, poisoner ? GetAbilitySuccessPercent(*poisoner, StatusType::POISON_ATTACK) : 0);
    }
    return Hurt(actor, damage);
}

bool CheckContinueDamage(BattleCharaObj& actor)
{
    if (Entries(actor).StatusCheck(StatusType::CONTINUE_DAMAGE) == -1
        || !IsDue(actor.chara->status.continueDamageTime, TICK_SECONDS))
        return false;
    actor.FloatText("継続ダメージ");
    // The percentage comes from buffParam, not from the entry, so it doesn't matter which entry
    // the search has found.
    return Hurt(actor, GetHpMaxPercent(actor, actor.chara->buffParam.continueDamage));
}

// The price of an ability: a percentage below 100, hit points from there on.
bool CheckHpDown(BattleCharaObj& actor)
{
    constexpr StatusType TYPE = StatusType::HP_DOWN_REGEN;
    BattleClass::Skill& skill = actor.chara->skill;
    if (!CheckBuffStatus(actor, TYPE)
        || !IsDue(skill.hpDownAbilityTime, static_cast<float>(skill.hpDownAbilityInterval)))
        return false;
    // Ability and treaty are added before the limit is tested: 60 + 30 takes 90 percent of the
    // maximum, but 60 + 50 takes 110 hit points.
    const int price = GetAbilitySuccessPercent(actor, TYPE) + TreatyBonus(actor, TYPE);
    return Hurt(actor, price < 100 ? Percent(SafeCast(actor.chara->hpMax), price) : price);
}

// One slot is one series of hits with its own timer, interval and count. Damage of zero or less
// marks a slot without a series.
bool CheckContinueAttack(BattleCharaObj& actor, int slot)
{
    BattleClass::CharaStatus& status = actor.chara->status;
    const int64_t damage = status.continueAttackDamage[slot];
    if (damage <= 0 || !IsDue(status.continueAttackDamageTime[slot], status.continueAttackDamageTimeInterval[slot]))
        return false;
    // By its use here, continueAttackCounterPert holds the origin of the attacker. If that one
    // isn't found, the hit still lands but can't be critical.
    BattleCharaObj* attacker = actor.GetBattle().FindOrigin(status.continueAttackCounterPert[slot]);
    const bool critical = attacker && Critical2(*attacker, status.continueAttackCriticalPercent[slot]);
    actor.GetBattle().Damage(actor, SafeCast(critical ? damage * 2 : damage), {.critical = critical});
    // A count of 3 gives three hits, and the third clears the slot.
    if (--status.continueAttackDamageCount[slot] < 1)
        status.ContinueAttackDamageClear(slot);
    return actor.IsHpZero();
}

// The percentage is per stack: 3 stacks at 2 percent take 6 percent of the maximum. Unlike
// GetHpMaxPercent this has no lower limit, so zero stacks take nothing.
bool CheckStack(BattleCharaObj& actor, StatusType type, float& timer, int percent)
{
    if (!CheckBuffStatus(actor, type) || !IsDue(timer, STACK_TICK_SECONDS))
        return false;
    // The link stock is added before the damage, so a tick that kills still counts for it.
    if (type == StatusType::LACERATION)
        actor.GetBattle().footer->linkstock->Add(LinkStockAilment(actor));
    return Hurt(actor, WidePercent(actor.chara->hpMax, int64_t{percent} * StatusRules::StackCount(*actor.chara, type)));
}

// Has no timer: it strikes on the first check that finds enough stacks. It goes past
// Battle::Damage, which is why the display is refreshed by hand.
bool CheckCurse(BattleCharaObj& actor)
{
    if (!CheckBuffStatus(actor, StatusType::CURSE) || actor.chara->status.curseStackCnt < DEADLY_CURSES)
        return false;
    actor.chara->hp = 0;
    actor.ShowHp();
    return true;
}

bool CheckStackAilment(BattleCharaObj& actor)
{
    BattleClass::CharaStatus& status = actor.chara->status;
    // The chain stops at the first ailment that kills, and the timers after it don't move in that
    // step.
    return CheckStack(actor, StatusType::BURN, status.burnTime, status.burnDamage)
        || CheckStack(actor, StatusType::FREEZE, status.freezeTime, status.freezeDamage)
        || CheckStack(actor, StatusType::INSECT_POISON, status.insectPoisonTime, status.insectPoisonDamage)
        || CheckStack(actor, StatusType::LACERATION, status.lacerationTime, status.lacerationDamage)
        || CheckCurse(actor);
}

// `value` is hit points for REGEN, and a percentage of the maximum for PERCENT_REGEN.
void HealEffect(BattleCharaObj& actor, StatusType type, int value)
{
    Battle& battle = actor.GetBattle();
    battle.Effects().SetEffect(actor.Host().WorldPosition(), EffectId::HEAL);
    // The sound has a cooldown of its own. When it is skipped, the effect and the healing still
    // happen.
    if (actor.TakeTurnToSound(&BattleCharaObj::regenSeCoolTime))
        SEHeal(actor);
    battle.Heal(actor, type == StatusType::REGEN ? value : SafeCast(GetHpMaxPercent(actor, value)));
}

void CheckSkillRegen(BattleCharaObj& actor, StatusType type, float& timer, int value)
{
    const int slot = Entries(actor).StatusCheckSummon(type, false);
    if (slot == -1 || !IsDue(timer, TICK_SECONDS))
        return;
    const int origin = Entries(actor).Get(slot).charaIndex;
    // Without a giver the value goes on unchanged, and HealEffect works out a percentage itself.
    if (origin < 0)
        return HealEffect(actor, type, value);
    if (const BattleCharaObj* caster = actor.GetBattle().FindOrigin(origin)) {
        // Turned into hit points first and then passed on as REGEN, or the percentage would be
        // taken twice: 5 percent of 8000 is 400 points, which must not be read as 400 percent.
        const int heal = type == StatusType::REGEN ? value : SafeCast(WidePercent(actor.chara->hpMax, value));
        HealEffect(actor, StatusType::REGEN, BattleCoAbility::CheckHealAbility(heal, *caster, actor));
    }
}

void CheckSummonRegen(BattleCharaObj& actor, StatusType type, float& timer, int value)
{
    if (Entries(actor).StatusCheckSummon(type, true) != -1 && IsDue(timer, TICK_SECONDS))
        HealEffect(actor, type, KnightHealUp(actor, value));
}

void CheckAbilityRegen(BattleCharaObj& actor, StatusType type, float& timer)
{
    const int treaty = Entries(actor).StatusCheckTreaty(type);
    // Either source is enough. With neither, the timer stands still.
    if ((treaty == -1 && BattleCoAbility::CheckRegenration(*actor.chara, type) == -1) || !HasRunOut(timer))
        return;
    // For a treaty's entry statusIndex is used as the amount itself, not as an index into a skill.
    const int fromTreaty = treaty == -1 ? 0 : Entries(actor).Get(treaty).statusIndex;
    const int value = KnightHealUp(actor, BattleCoAbility::CheckRegenrationPoint(*actor.chara, type) + fromTreaty);
    if (value > 0) {
        HealEffect(actor, type, value);
        // Wound up only after healing. While the value is 0 the timer stays run out, so the first
        // positive value heals at once.
        timer = TICK_SECONDS;
    }
}

// May be null, and callers must check.
BattleCharaObj* TargetCheck(BattleCharaObj& actor)
{
    Battle& battle = actor.GetBattle();
    return actor.IsUnit() ? battle.target->Aimed() : battle.GetTargetChara(actor);
}

// Adds one attack, or two if `isTriple`.
Task CoExtraAttacks(BattleCharaObj& actor, bool isTriple)
{
    Ref<BattleCharaObj> victim = TargetCheck(actor);
    if (!victim)
        co_return;
    actor.GetBattle().QueueAttack(actor, *victim);
    if (!isTriple)
        co_return;
    co_await Seconds(1);
    // The victim may have died during the wait. Then a new one is looked for, and without one the
    // second attack is dropped.
    if (victim->IsAlive() || (victim = TargetCheck(actor)))
        actor.GetBattle().QueueAttack(actor, *victim);
}

void CheckSometimeAtteckTime(BattleCharaObj& actor)
{
    BattleClass::Skill& skill = actor.chara->skill;
    // The timer is tested first so that it runs on while nothing is armed.
    if (!HasRunOut(skill.sometimeAttackTime) || !skill.isSometimeAttack)
        return;
    skill.sometimeAttackTime = 2;
    // If both statuses are present, the triple attack wins.
    const bool isTriple = CheckBuffStatus(actor, StatusType::SOMETIME_THREE_ATTACK);
    if (!isTriple && !CheckBuffStatus(actor, StatusType::SOMETIME_TWICE_ATTACK))
        return;
    // The flag lets one follow-up through and holds back the rest for as long as it stays raised.
    if (!std::exchange(skill.isSometimeAttackOnce, true)) {
        actor.FloatText(isTriple ? "連撃" : "追撃");
        actor.Run(CoExtraAttacks(actor, isTriple));
    }
}

void CheckSkillSometimeCounter(BattleCharaObj& actor)
{
    BattleClass::Skill& skill = actor.chara->skill;
    // A period of 0 keeps the timer from sinking below zero. The armed flag is taken down before
    // the status is checked, so a counter armed without the status is lost, not saved for later.
    if (!IsDue(skill.sometimeCounterTime, 0) || !std::exchange(skill.sometimeCounter, false)
        || !CheckBuffStatus(actor, StatusType::SOMETIME_COUNTER))
        return;
    actor.FloatText("カウンター");
    for (BattleCharaObj* enemy : actor.Enemies()) {
        // sometimeCounterPart names the enemy by its selfIndex.
        if (enemy->selfIndex == skill.sometimeCounterPart && enemy->IsAlive())
            actor.GetBattle().QueueAttack(actor, *enemy);
    }
}

} // namespace

bool CheckDamage(BattleCharaObj& actor)
{
    if (CheckPoison(actor) || CheckContinueDamage(actor) || CheckHpDown(actor))
        return true;
    for (int slot = 0; slot < BattleClass::CharaStatus::CONTINUE_ATTACK_SLOTS; ++slot) {
        if (CheckContinueAttack(actor, slot))
            return true;
    }
    return CheckStackAilment(actor);
}

void CheckRegenBuff(BattleCharaObj& actor)
{
    BattleClass::CharaStatus& status = actor.chara->status;
    const BattleClass::BuffParam& buffs = actor.chara->buffParam;
    // Each of the six sources has its own timer, so several may heal in the same step.
    CheckSkillRegen(actor, StatusType::REGEN, status.healTime, buffs.regen);
    CheckSkillRegen(actor, StatusType::PERCENT_REGEN, status.healPercentTime, buffs.regenPercent);
    CheckSummonRegen(actor, StatusType::REGEN, status.healTimeSummon, buffs.regenSummon);
    CheckSummonRegen(actor, StatusType::PERCENT_REGEN, status.healPercentTimeSummon, buffs.regenSummonPercent);
    CheckAbilityRegen(actor, StatusType::REGEN, actor.chara->ability.regenTime);
    CheckAbilityRegen(actor, StatusType::PERCENT_REGEN, actor.chara->ability.regenPercentTime);
}

void CheckHpUpBuff(BattleCharaObj& actor)
{
    Chara& chara = *actor.chara;
    for (const bool isSummon : {false, true}) {
        float& timer = isSummon ? chara.skill.maxHpUpTimeSummon : chara.skill.maxHpUpTime;
        // These timers measure the length of the buff and aren't wound up here. Skill and summon
        // each have their own, and one may end while the other goes on.
        if (Entries(actor).StatusCheckSummon(StatusType::HP_UP, isSummon) != -1 && HasRunOut(timer))
            StatusRules::HpBuffReset(actor, isSummon);
    }
    if (CheckBuffStatus(actor, StatusType::WEAKNESS))
        chara.hp = std::min(chara.hp, chara.hpMax);
}

void CheckFollowUps(BattleCharaObj& actor)
{
    CheckSometimeAtteckTime(actor);
    CheckSkillSometimeCounter(actor);
}

} // namespace game::StatusTicks
