// A normal attack: the swing, the hit, and what comes back.
#include "game/battle/flow/Battle.h"

#include "engine/scene/Object.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/coop/BattleUnionAction.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Attack.h"
#include "game/battle/rules/BattleCoAbility.h"
#include "game/battle/rules/Damage.h"
#include "game/battle/rules/Defenses.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/core/rules/ParamExt.h"
#include "game/data/records/units/UnitListData.h"

namespace game {
namespace {

using namespace BattleUtils;

constexpr int TANDEM_GAIN = 5; // percent of a stone
constexpr float WIDE_PAUSE = 0.6f; // between a wide swing and its hits

// The place of one victim among those of an attack.
struct Strike {
    bool isProtectAlly = false;
    bool isWide = false;
    // The defaults make a single blow both first and last, so it plays the swing and waits for its
    // end.
    bool isFirst = true, isLast = true;
};

// The share of the attack motion after which it lands.
float HitMoment(UnitParam::Job job)
{
    using UnitParam::Job;
    // With an attackTime of 1 second the hit lands after 0.3 for these three jobs and after 0.5
    // for the others.
    return job == Job::Knight || job == Job::Warrior || job == Job::Supporter ? 0.3f : 0.5f;
}

// The end of a skill motion, which nobody waits for.
float SkillMotionTail(const BattleCharaObj& actor)
{
    const int character = actor.udata ? actor.udata->chara_id : 0;
    return character == 20 ? 1.7f : character == 32 ? 1.6f : 0.6f;
}

// A few units strike with an effect of their own, which BattleEffectManager loads for them, and without a spark.
// 0 for the others.
int OwnSwingEffect(const BattleCharaObj& attacker)
{
    if (!attacker.IsUnit())
        return 0;
    const int id = attacker.chara->masterId;
    if (id == 280 || id == 281)
        return EffectId::GUEST_HIT;
    if (id == 350 || id == 351)
        return EffectId::GUEST_HIT_2;
    if (CheckGoddessSilvana(attacker))
        return attacker.udata->chara_id == 81 ? EffectId::GODDESS_HIT_2 : EffectId::GODDESS_HIT;
    return 0;
}

void CheckCollaboEffect(const BattleCharaObj& attacker, const BattleCharaObj& victim)
{
    const int effectId = OwnSwingEffect(attacker);
    if (effectId == 0)
        return;
    const Battle& battle = attacker.GetBattle();
    // Silvana's effect is aimed at the boss whichever monster is struck; as only the first victim
    // of a wide swing plays it, one effect serves them all.
    const Ref<Object> aim = (CheckGoddessSilvana(attacker) ? battle.Boss() : victim).hitObject;
    battle.Effects().SetEffect({attacker.model ? attacker.model : attacker.obj, aim, attacker.Host().WorldPosition(),
                                   aim->WorldPosition(), true},
        effectId);
}

bool RollsWide(const BattleCharaObj& attacker)
{
    if (!attacker.IsUnit())
        return false;
    const int chance = CompareAbilityArrayAllAdd2(attacker, StatusType::NORMAL_WIDE_ATTACK);
    // For Silvana a failed roll doesn't matter: the swing is wide anyway.
    return (chance > 0 && Roll(chance)) || CheckGoddessSilvana(attacker);
}

// The damage is worked out before the swing, which must know whether to show a spark, but it is
// dealt only after the swing has landed.
Task CoAttackCoroutine(BattleCharaObj& attacker, Ref<BattleCharaObj> victim, Strike strike)
{
    Battle& battle = attacker.GetBattle();
    const Blow blow{.attacker = attacker,
        .critical = Critical(attacker),
        .element = IsFourWay(attacker.element, victim->element),
        .elementWeak = IsFourWayWeak(attacker.element, victim->element),
        .isPartsAttack = battle.target->isBossParts && battle.target->isBossPartsSelect};
    if (attacker.IsUnit())
        battle.footer->linkstock->Add(TANDEM_GAIN);
    victim->CheckSkillGaugeAdd();
    // DamageParam fills this, and CoAttack2 deals its damageReflection back to the attacker.
    Backlash backlash;
    const int damage = DamageParam({.attacker = attacker,
                                       .defender = *victim,
                                       .physical = ParamExt::CheckPhysical(attacker.job),
                                       .critical = blow.critical,
                                       .isProtectAlly = strike.isProtectAlly,
                                       .isPartsAttack = blow.isPartsAttack},
        backlash);
    victim->CheckDamageDefenseAdd();
    if (!victim->IsAlive() || !attacker.IsAlive())
        co_return;

    // In a wide swing at three monsters the first plays the motion and the pause, the second only
    // takes its damage, and the third also waits for its damage motion and the answer.
    if (strike.isFirst) {
        co_await battle.CoAttackEffect(attacker, victim, {.hit = damage > 0, .isPartsAttack = blow.isPartsAttack});
        if (strike.isWide)
            co_await Seconds(WIDE_PAUSE);
    }
    battle.UnionActionPreventDamage(attacker, *victim);
    const bool die = battle.Damage(*victim, damage, blow);
    // Waited for before CheckDie, so the damage motion has its time before a death is dealt with.
    if (strike.isLast)
        co_await Seconds(die ? victim->motion->criticalDamageTime : victim->motion->damageTime);
    battle.CheckDie(die, *victim);
    // Started for each victim but awaited only for the last, so the answers of earlier ones can
    // overlap with the next hits.
    const TaskHandle answer = battle.Run(battle.CoAttack2(attacker, victim, backlash.damageReflection));
    if (strike.isLast)
        co_await answer;
    attacker.ClearATB();
}

Task CoQueueAttack(BattleCharaObj& attacker, Ref<BattleCharaObj> victim)
{
    Battle& battle = attacker.GetBattle();
    // The attack joins the queue only after this wait, so the queue's order is that in which the
    // waits end, not that of the calls to QueueAttack.
    co_await battle.CoMotionWait(attacker);
    battle.attackObjList.push_back({attacker, victim});
}

} // namespace

void Battle::QueueAttack(BattleCharaObj& attacker, BattleCharaObj& victim)
{
    if (!manager->isTutorial)
        attacker.Run(CoQueueAttack(attacker, victim));
}

Task Battle::CoAttack(Ref<BattleCharaObj> attacker, Ref<BattleCharaObj> victim)
{
    // A protector takes a single blow in the victim's place; a wide swing goes to the living
    // monsters, whoever was aimed at.
    BattleCharaObj* protector = ProtectAllySkill(nullptr, *victim, true);
    const bool isProtectAlly = protector != nullptr;
    if (CheckBuffStatus(*attacker, StatusType::NORMAL_ATTACK_BAN))
        co_return;
    if (!RollsWide(*attacker))
        co_return co_await CoAttackCoroutine(*attacker, protector ? protector : victim.Get(), {isProtectAlly});

    std::vector<Ref<BattleCharaObj>> living;
    // A copy, because first and last are told by the monsters alive at the start; one that dies
    // during the swing is skipped below.
    std::ranges::copy_if(Monsters(), std::back_inserter(living), [](auto& monster) { return monster->IsAlive(); });
    for (const Ref<BattleCharaObj>& monster : living) {
        const Strike strike{isProtectAlly, true, monster == living.front(), monster == living.back()};
        if (monster->IsAlive())
            co_await CoAttackCoroutine(*attacker, monster, strike);
    }
}

Task Battle::CoAttack2(Ref<BattleCharaObj> attacker, Ref<BattleCharaObj> victim, int damageReflection)
{
    if (!attacker->IsAlive() || !victim->IsAlive())
        co_return;
    if (damageReflection > 0) {
        PlaySe("Reflect");
        // The pause is left out when HitEffect returns false: the victim has no model, or a shield
        // effect took the place of the spark.
        if (HitEffect(*attacker, *victim))
            co_await Seconds(1);
        UnionActionPreventDamage(*attacker, *victim);
        // The roles are swapped: the attacker takes the damage, with the victim as its source.
        const bool die = Damage(*attacker, damageReflection, {.attacker = victim});
        victim->FloatText("ダメージ反射");
        CheckDie(die, *attacker);
    }
    co_await BattleCoAbility::CoNormalCounter(attacker, victim);
}

Task Battle::CoAttackEffect(Ref<BattleCharaObj> attacker, Ref<BattleCharaObj> victim, Swing swing)
{
    if (swing.isEnemySummonSkill || swing.tandem)
        co_return;
    co_await NextFrame();
    BattleMotion& motion = *attacker->motion;
    if (swing.skill) {
        // A skillTime of 2 leaves 1.4 for most characters. For character 20 a skillTime of 1.5
        // gives -0.2, which is replaced by 0.1.
        const float wait = motion.skillTime - SkillMotionTail(*attacker);
        co_await Seconds(SkillTime(*attacker, wait < 0 ? 0.1f : wait));
        co_return;
    }

    const bool staysInPlace = CheckGoddessSilvana(*attacker);
    motion.PlayCrossFadeIdle(BattleMotion::ATTACK);
    CheckCollaboEffect(*attacker, *victim);
    // Only a monster is walked up to. Silvana stays in place before it and gets no spark below.
    if (!victim->IsMonster())
        attacker->AttackMovePosition();
    else if (!staysInPlace)
        attacker->AttackMovePosition2Target(*victim);
    attacker->SetAttackMoveRotation(*victim);
    co_await Seconds(motion.attackTime * HitMoment(attacker->job));
    if (swing.hit && !staysInPlace)
        HitEffect(*attacker, *victim, swing.isPartsAttack);
}

bool Battle::HitEffect(BattleCharaObj& attacker, BattleCharaObj& victim, bool isPartsAttack)
{
    // Each exchange clears the flag it finds, so one shield effect suppresses one spark. The tests
    // stop at the first that holds: if the victim's flag was set, the attacker's is kept for a
    // later call.
    if (!victim.model || std::exchange(victim.shieldEffect, false) || std::exchange(attacker.shieldEffect, false))
        return false;
    const bool isOnPart = victim.IsMonster() && (isPartsAttack || target->isBossPartsSelect) && target->parentObj;
    // A unit with its own swing effect gets no spark, Silvana excepted, but the result is still
    // true, so CoAttack2 makes its pause.
    if (OwnSwingEffect(attacker) == 0 || CheckGoddessSilvana(attacker))
        Effects().SetEffect(
            (isOnPart ? target->parentObj : victim.hitObject)->WorldPosition(), Effects().GetGeneralHitID(attacker));
    return true;
}

void Battle::UnionActionPreventDamage(BattleCharaObj& attacker, const BattleCharaObj& victim)
{
    if (IsCoop() && victim.IsMonster())
        header->monsterDeck.unionAction->GaugeValue(attacker, false, false, false, 1);
}

} // namespace game
