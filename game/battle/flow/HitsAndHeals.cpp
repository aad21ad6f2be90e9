// Applying a hit or a heal whose size the rules have worked out: evasion, what is seen and heard, the hit points, and
// all that follows from them.
#include "game/battle/flow/Battle.h"

#include "engine/scene/Object.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleVoices.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/tutorial/BattleTutorial2.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Affinities.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Attack.h"
#include "game/battle/rules/BattleCoAbility.h"
#include "game/battle/rules/FollowUps.h"
#include "game/battle/rules/StatusRules.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/staging/BattleLinkCutin.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/battle/staging/BattleNumber.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/framework/kro/ObjectManager.h"
#include "game/framework/kro/Shake.h"
#include "game/sound/SoundManager.h"

namespace game {
namespace {

using namespace BattleUtils;
using BattleClass::Mode;

constexpr int TANDEM_GAIN = 5; // percent of a stone, for every hit on a unit
constexpr int NUMBERS_IN_PILE = 4;
constexpr float NUMBER_HEIGHT = 0.085f;
constexpr float SKILL_NUMBER_DELAY = 0.2f, SKILL_GAUGE_DELAY = 0.3f, DRAIN_DELAY = 1;

// Both sides draw from one pool of numbers, so units are moved up by 100: the unit in slot 1 is
// 101, the monster there 1.
int NumberId(const BattleCharaObj& actor)
{
    return actor.selfIndex + (actor.IsUnit() ? 100 : 0);
}

int NumbersShown(const BattleCharaObj& actor)
{
    return static_cast<int>(std::ranges::count_if(actor.GetBattle().numberObjectManager->list,
        [&](const Object* number) { return number->IsActive() && number->At<BattleNumber>().id == NumberId(actor); }));
}

// With the pool used up, nothing shows.
void ShowNumber(BattleCharaObj& actor, BattleNumber::Param param)
{
    Battle& battle = actor.GetBattle();
    if (BattleNumber* number = battle.numberObjectManager->FindFreeNull<BattleNumber>()) {
        // Read at the moment of showing, as the actor may have moved during a skill's delay. The
        // pile then lifts the number by its place in it: with 5 showing, 5 % 4 is 1 and it stands
        // 0.085 higher; with 4 it starts at the bottom again.
        param.pos = actor.hitObject->WorldPosition();
        // Whether it scatters was settled as the hit fell, before the numbers of a skill's earlier hits had come.
        if (param.skill && !param.rand)
            param.pos.y += NUMBER_HEIGHT * static_cast<float>(NumbersShown(actor) % NUMBERS_IN_PILE);
        param.sortIndex = battle.sortIndex++;
        number->Set(actor, param);
    }
}

BattleNumber::Type NumberType(const BattleCharaObj& actor, const Blow& blow)
{
    const bool isByMonster = blow.attacker && blow.attacker->IsMonster();
    // Resistance is asked first and wins if both element flags are set. The light and dark rule
    // holds only for a monster's plain attack.
    if (blow.elementWeak || (isByMonster && !blow.skill && IsLightAgainstDark(blow.attacker->element, actor.element)))
        return BattleNumber::Type::RESIST;
    return blow.element ? BattleNumber::Type::WEAK : BattleNumber::Type::NORMAL;
}

// `blow` is taken by value because the coroutine goes on after its wait, when the caller's Blow
// may be gone. The parameters are built before the wait for the same reason that the scattering
// is: they describe the moment of the hit.
Task CoDamageNumber(BattleCharaObj& actor, int damage, Blow blow)
{
    const BattleNumber::Param param{.v = damage,
        .type = NumberType(actor, blow),
        .critical = blow.critical,
        .id = NumberId(actor),
        .rand = NumbersShown(actor) > 0,
        .skill = blow.skill,
        .poison = blow.poison,
        .tandem = blow.tandem,
        .summon = blow.summon,
        .burstSummon = blow.burstSummon,
        .isPartsAttack = blow.isPartsAttack};
    if (blow.skill)
        co_await Seconds(SKILL_NUMBER_DELAY);
    ShowNumber(actor, param);
}

Task CoShowHp(BattleCharaObj& actor, bool skill)
{
    // A skill's gauge moves a tenth of a second after its number has appeared.
    if (skill)
        co_await Seconds(SKILL_GAUGE_DELAY);
    actor.ShowHp();
}

Task CoHeal(BattleCharaObj& actor, int heal, bool critical)
{
    co_await Seconds(DRAIN_DELAY);
    // Heal checks the hit points again, so an actor that died during the wait gets nothing.
    actor.GetBattle().Heal(actor, heal, critical);
}

// Replaces the damage by a share of the victim's full hit points, so that the lesson goes the same
// way whatever the deck. In the first tutorial a skill against 1000 full hit points starts from
// 800 before Variability, and a summon takes all 1000. As this runs after the evasion roll, such a
// blow lands even if it was evaded.
int TutorialDamage(const BattleCharaObj& actor, int damage, const Blow& blow)
{
    const int64_t hpMax = actor.chara->hpMax;
    const auto share = [=](float factor) { return Variability(ToInt(static_cast<float>(hpMax) * factor)); };
    Battle& battle = actor.GetBattle();
    if (battle.manager->isTutorial)
        return blow.summon ? SafeCast(hpMax) : blow.skill ? share(0.8f) : damage;
    if (!battle.manager->isTutorial2 || !blow.attacker)
        return damage;
    // Reached through any blow from slot 0, of either side, while the tutorial waits in this
    // phase.
    if (battle.tutorial2->phase == BattleTutorial2::Tutorial2ElementText && blow.attacker->selfIndex == 0)
        battle.Run(battle.tutorial2->ElementTextOpen());
    if (blow.skill && blow.attacker->IsMonster())
        return share(0.9f);
    // The exact size matters little to the outcome, since KeepToTutorial sets the hit points to 0
    // after a Tandem.
    return blow.tandem ? Variability(SafeCast(hpMax * 2)) : damage;
}

// Nobody dies in a tutorial, but for the second one's Tandem, which never fails.
void KeepToTutorial(const BattleCharaObj& actor, const Blow& blow)
{
    const BattleManager& manager = *actor.manager;
    if (manager.isTutorial2 && blow.tandem)
        actor.chara->hp = 0;
    else if (manager.isTutorial || manager.isTutorial2)
        actor.chara->hp = std::max<int64_t>(actor.chara->hp, 1);
}

// Starts the display of a Tandem's hits, which runs alongside the rest of Damage.
void ShowTandemHits(BattleCharaObj& actor, const Blow& blow, bool isMoveStop)
{
    Battle& battle = actor.GetBattle();
    BattleLinkCutin& tandem = *battle.cutin->linkCutin;
    const auto show = [&](int row) {
        battle.Run(tandem.CoDamageHit(actor, blow.attacker, isMoveStop, blow.element, blow.elementWeak, row));
    };
    show(-1);
    // A second row of hits is shown for the boss's parts if the Tandem has damage listed for them.
    // It borrows the slot after the boss's, and the remainder wraps the last slot round to 0.
    if (battle.target->isBossParts && tandem.partsDamageList.size() > 1 && !tandem.partsDamageList[1].empty())
        show((actor.selfIndex + 1) % SaveQuestBattle::MONSTER_SLOTS);
}

// Answers whether the actor stood its ground.
bool ShowHit(BattleCharaObj& actor, int damage, const Blow& blow)
{
    Battle& battle = actor.GetBattle();
    // An evaded or fully absorbed hit still shows its 0, except for a Tandem on somebody already
    // dead. The false returned here has no effect, as Damage lets nobody flinch without damage.
    if (damage == 0) {
        if (!blow.tandem || actor.IsAlive())
            actor.Run(CoDamageNumber(actor, 0, blow));
        return false;
    }
    const bool isGrand = blow.tandem || blow.summon;
    // Poison must not push the actor, so DamageMovePosition, which does the moving, is not even
    // called for it.
    const bool isMoveStop = !blow.poison && !actor.DamageMovePosition(blow.critical || isGrand);
    if (!blow.poison)
        actor.CheckChargeSkillPrevent();
    if (isGrand && actor.IsMonster())
        actor.CriticalColor();

    if (blow.summon)
        battle.Cameras().Shake(0.4f, 0.06f);
    else if (blow.tandem)
        ShowTandemHits(actor, blow, isMoveStop);
    else if (actor.IsUnit())
        battle.Cameras().Shake(0.2f, 0.01f);
    // A Tandem's sound and numbers are left to ShowTandemHits; here they would come twice.
    if (!blow.tandem) {
        battle.DamageSound(actor, blow.attacker, isMoveStop, damage);
        actor.Run(CoDamageNumber(actor, damage, blow));
    }
    return isMoveStop;
}

// An ordinary model flinches only if it was pushed back, and harder for a critical or grand blow.
// A special model plays its one damage motion regardless of the push. A summon model keeps that
// motion for strong blows and merely shakes under a plain hit.
void Flinch(BattleCharaObj& actor, const Blow& blow, bool isMoveStop)
{
    if (!IsReaction(actor))
        return;
    const bool isGrand = blow.tandem || blow.summon;
    if (!actor.specialModel) {
        if (!isMoveStop)
            actor.motion->PlayCrossFadeIdle(
                blow.critical || isGrand ? BattleMotion::CRITICAL_DAMAGE : BattleMotion::DAMAGE);
    } else if (!actor.IsSummonModel() || isGrand || blow.skill || blow.burstSummon) {
        actor.motion->PlayCrossFadeIdle(BattleMotion::DAMAGE, actor.IsSummonModel());
    } else {
        actor.shake->Begin();
    }
}

// Counts the damage as dealt, even beyond the hit points that were left. The two totals leave out
// different blows: the co-op one those flagged `burstSummon`, the unit's own log those flagged
// `summon`. Poison is in neither.
void CountDamage(const BattleCharaObj& actor, int damage, const Blow& blow)
{
    if (blow.poison)
        return;
    if (IsCoop() && actor.IsMonster() && !blow.burstSummon)
        AddSaturated(SaveQB().givenDamage, damage);
    if (blow.attacker && blow.attacker->IsUnit() && !blow.summon)
        AddSaturated(SaveQB().unitAddDamageLog.at(blow.attacker->selfIndex), damage);
}

// Of a treaty and a skill, the stronger gets the one roll and is used up by a success.
void EndureAbility(BattleCharaObj& actor)
{
    Chara& chara = *actor.chara;
    BattleClass::BuffStatusArray& entries = chara.status.buffStatusArray;
    const int treaty = entries.StatusCheckTreaty(StatusType::HP1), skill = entries.StatusCheck(StatusType::HP1);
    if (chara.hp <= 0 && (treaty != -1 || skill != -1)) {
        actor.FloatText("HP1耐えた!");
        const int byTreaty = treaty == -1 ? 0 : entries.Get(treaty).statusIndex;
        // The summon's chance counts only if the active entry came from a summon.
        const int8_t bySummon = skill != -1 && entries.Get(skill).isSummonSkill ? chara.buffParam.hp1Summon : 0;
        const int bySkill = skill == -1 ? 0 : std::max(chara.buffParam.hp1, bySummon);
        // With a treaty of 30 and a skill of 20 the roll is made at 30. Success sets the treaty to
        // 0, so that it cannot win again, and leaves the skill for later. If both are equal, the
        // skill is spent.
        if (Roll(std::max(byTreaty, bySkill))) {
            chara.hp = 1;
            if (byTreaty > bySkill)
                entries.Get(treaty).statusIndex = 0;
            else
                entries.Get(skill).RemoveRequest();
        }
    }
    // Asked in every case, even if the actor has just been saved or was never near death.
    BattleCoAbility::Hp1(actor);
}

void DeadChara(BattleCharaObj& actor, const Blow& blow)
{
    if (!actor.specialModel)
        actor.motion->PlayCrossFade(BattleMotion::CRITICAL_DAMAGE);
    if (actor.IsMonster())
        actor.GetBattle().PlaySe(actor.monsterWork.bossFlag ? "BossKilling" : "Destroying");
    VoiceDie(actor);
    // The hit points are already 0 at this point, so the last of a side finds it annihilated.
    if (CheckAnnihilation(actor.Allies()))
        (actor.IsUnit() ? VoiceFinishEnemy : VoiceFinish)(blow.attacker);
    // The mission is noted for any monster that falls to a unit's own skill, not just for the last
    // one.
    if (actor.IsMonster() && blow.skill && !blow.summon && blow.attacker && blow.attacker->IsUnit())
        SaveQB().mission.isSkillEnd = true;
}

void AttackVoice(const BattleCharaObj& actor, const Blow& blow)
{
    const bool isPlain = !blow.skill && !blow.tandem && !actor.manager->gamePause;
    // A monster struck by a skill or a Tandem, or during the pause, draws no attack voice. A unit
    // does for any blow but poison.
    if (!blow.poison && (actor.IsUnit() || isPlain))
        VoiceAttack(blow.attacker, blow.critical);
    if (actor.IsMonster())
        actor.GetBattle().BossVictoryInFront(actor);
}

void WakeUpCheck(BattleCharaObj& actor)
{
    BattleClass::BuffStatusArray& entries = actor.chara->status.buffStatusArray;
    const int slot = entries.StatusCheck(StatusType::SLEEP);
    // The chance comes from the skill that caused the sleep, at the level kept in the entry. The
    // test for -1 must stay first, as the entry is read right after it.
    if (slot == -1 || !Roll(FindSkill(entries.Get(slot).skillId).GetPercent(entries.Get(slot).statusIndex)))
        return;
    actor.FloatText("目を覚ました!");
    entries.Get(slot).RemoveRequest();
    actor.motion->PlayCrossFade(BattleMotion::IDLE);
}

void OnEvaded(BattleCharaObj& actor)
{
    Battle& battle = actor.GetBattle();
    battle.PlaySe("Dodge");
    // The counter skill starts at once, beside whatever the attacker is doing. If there is nobody
    // to aim at, it runs with -1 as its target.
    if (const int counter = CheckEvasionCounterSkill(actor); counter != -1) {
        const BattleCharaObj* victim = battle.GetTargetChara(actor);
        battle.skill->Run(battle.skill->Coroutine(
            actor, victim ? victim->selfIndex : -1, BattleCoSkill::NONE, counter, actor.chara->skill.isChargeSkill));
    }
    if (HasAbility(actor, StatusType::EVASION_SKILL_UP))
        actor.chara->ability.isEvasionSkillUpOnce = true;
}

void ApplyBerserkEffect(BattleCharaObj& monster, const MonsterData::Effect& effect)
{
    const auto makeReady = [&](int slot) {
        // The cool time counts upwards, so a skill is made ready by setting it to its full length.
        // Slots without a skill are left alone.
        if (monster.mdata->GetSkillId(slot) > 0)
            monster.chara->monster.coolTimeArray[slot] = monster.mdata->GetSkillCt(slot);
    };
    switch (effect.type) {
    case MonsterBBParam::StatusType::DEBUFF_AILMENT_CLEAR: return StatusRules::DebuffClear(monster);
    case MonsterBBParam::StatusType::HP_HEAL: SEHeal(monster); return monster.GetBattle().Heal(monster, effect.percent);
    case MonsterBBParam::StatusType::SKILL_READY: return makeReady(effect.param);
    case MonsterBBParam::StatusType::SKILL_ALL_READY:
        for (int slot = 0; slot < std::ssize(monster.mdata->skills); ++slot)
            makeReady(slot);
        return;
    default: return;
    }
}

// A co-op boss only falls when the server says so.
bool MayDie(const BattleCharaObj& actor)
{
    const Battle& battle = actor.GetBattle();
    if (actor.IsMonster() && IsQuest(QuestType::Union))
        return battle.coUnion->unionState == BattleCoUnion::UnionState::Success;
    if (actor.IsMonster() && IsQuest(QuestType::Raid))
        return battle.raid->raidState == BattleCoRaid::RaidState::Success;
    return true;
}

} // namespace

// The order of steps carries the rules. The size is settled first (shield, evasion, tutorial) and
// shown, then subtracted; after that the hit points may be negative until everything that can save
// the actor has been asked. Only then are they raised to 0 and death decided. The answer is true
// if the actor is at zero, also when it was so before the blow.
bool Battle::Damage(BattleCharaObj& actor, int damage, const Blow& given)
{
    Blow blow = given;
    blow.tandem &= !blow.attacker || !blow.attacker->IsMonster(); // a monster's is a plain hit
    const bool wasAlive = actor.IsAlive();
    // Ahead of the evasion roll, so the gauge also fills for a hit that is dodged or absorbed.
    if (actor.IsUnit())
        footer->linkstock->Add(TANDEM_GAIN);
    // Negative damage is cut to 0 here, or the subtraction below would heal.
    damage = TutorialDamage(actor, DamageCutAbility(actor, std::max(damage, 0), blow.summon), blow);
    const bool isMoveStop = ShowHit(actor, damage, blow);

    actor.chara->hp -= damage;
    KeepToTutorial(actor, blow);
    CountDamage(actor, damage, blow);
    // Before the rescue by EndureAbility, so the stages are judged by what the blow left, even if
    // that is below zero.
    BerserkCheck(actor, false);
    if (wasAlive) // a late hit must not raise the dead
        EndureAbility(actor);
    actor.chara->hp = std::max<int64_t>(actor.chara->hp, 0);
    actor.Run(CoShowHp(actor, blow.skill));
    SaveQB().enemyTarget = target->index;
    if (actor.IsHpZero()) {
        // A further hit on a dead actor still answers true but must not repeat its cries, sounds
        // and mission entry.
        if (wasAlive)
            DeadChara(actor, blow);
        return true;
    }

    AttackVoice(actor, blow);
    if (damage > 0)
        Flinch(actor, blow, isMoveStop);
    // Poison does not wake a sleeper, nor does a hit that did nothing.
    if (damage > 0 && !blow.poison)
        WakeUpCheck(actor);
    return false;
}

int Battle::DamageCutAbility(BattleCharaObj& actor, int damage, bool summon)
{
    const Chara& chara = *actor.chara;
    // The shield is asked before the roll, so it takes part even in a hit that is then evaded.
    const int shielded = BattleCoAbility::Shield(actor, damage);
    // Plain percentage points: 10 of its own, 20 from a buff and 5 from a debuff make 25.
    const int evasion = chara.evasionPercent + chara.buffParam.evasion + chara.buffParam.evasionSummon
        - chara.debuffParam.evasion - chara.debuffParam.evasionSummon;
    // A summon cannot be dodged.
    if (!Roll(summon ? 0 : evasion))
        return shielded;
    OnEvaded(actor);
    return 0;
}

void Battle::DamageSound(BattleCharaObj& actor, BattleCharaObj* attacker, bool isMoveStop, int damage)
{
    constexpr std::array WEAPON_SOUNDS{
        "AttackThrust_A", "AttackSlush_A", "AttackShot_A", "AttackThrow_A", "AttackMagic_A", "AttackMagic_A"}; // by job
    if (actor.IsUnit())
        PlaySe("Damage");
    else if (attacker && attacker->job < UnitParam::Job::MAX)
        PlaySe(WEAPON_SOUNDS.at(static_cast<size_t>(attacker->job)));
    // Outside the pause a monster cries out at each hit, but a unit that stood its ground keeps
    // silent.
    if (!manager->gamePause && (actor.IsMonster() || !isMoveStop))
        VoiceDamage(actor, damage);
}

// At most one stage begins with each check.
void Battle::BerserkCheck(BattleCharaObj& actor, bool isUnion)
{
    if (!actor.IsMonster() || !actor.mdata->bb_flag)
        return;
    BattleClass::Monster& monster = actor.chara->monster;
    for (int stage = 0; stage < std::ssize(monster.berserkFlagArray); ++stage) {
        const MonsterData::Berserk& row = actor.mdata->berserks[stage];
        // A row of 50 percent is due at 500 of 1000 hit points or fewer. For a call with `isUnion`
        // the hit points do not matter, and each such call uses up the next stage.
        const bool isDue = isUnion || actor.chara->hp <= WidePercent(actor.chara->hpMax, row.hp_percent);
        // The exchange has to be the last condition, so that the flag is set only for a stage that
        // really begins. If one blow passes two thresholds, the second stage waits for the next
        // check.
        if (row.time < 1 || !isDue || std::exchange(monster.berserkFlagArray[stage], true))
            continue;
        for (const MonsterData::Effect& effect : row.effects)
            ApplyBerserkEffect(actor, effect);
        // A berserk mode already asked for or running is not started again, but the effects above
        // and the new index below still apply.
        if (monster.berserkMode.state == Mode::State::NONE) {
            monster.berserkMode.state = Mode::State::REQUEST;
            if (!manager->gamePause)
                Share::Get().soundMgr->Play("Berserk", true);
        }
        monster.berserkIndex = stage;
        return;
    }
}

void Battle::Heal(BattleCharaObj& actor, int heal, bool critical)
{
    // A heal never revives.
    if (actor.IsHpZero())
        return;
    // The number shows the whole heal, even if the cap below lets only part of it through.
    ShowNumber(
        actor, {.v = heal, .type = BattleNumber::Type::HEAL, .critical = critical, .rand = NumbersShown(actor) > 0});
    // With 30 hit points left, a drain of -50 ends at 0, not below. The upper limit is GetHpMax
    // rather than the bare field.
    actor.chara->hp =
        std::clamp<int64_t>(actor.chara->hp + heal, 0, actor.chara->GetHpMax()); // a drain may be negative
    actor.ShowHp();
    // The full amount is counted, including what went over the maximum.
    if (IsQuest(QuestType::Union) && actor.IsMonster())
        AddSaturated(SaveQB().healPoint, heal);
}

void Battle::DrainHeal(BattleCharaObj& actor, int heal, bool critical)
{
    // Checked here to spare the wait, and again in Heal, since a second passes in between.
    if (!actor.IsHpZero())
        actor.Run(CoHeal(actor, heal, critical));
}

void Battle::Dead()
{
    for (BattleCharaObj* actor : charaObjList) {
        // A co-op boss at zero is passed over until the shared state reports success, and a later
        // call then plays its death. `deadEffect` keeps out those whose death has already been
        // shown.
        if (actor->IsFilled() && !actor->IsAlive() && !actor->chara->deadEffect && MayDie(*actor)) {
            CheckDie(true, *actor); // first, as a unit's death is saved at once
            actor->Run(actor->CoDead());
        }
    }
}

void Battle::CheckDie(bool die, const BattleCharaObj& actor)
{
    if (!die)
        return;
    // A unit's death only marks the mission; target and boss display concern monsters alone.
    if (actor.IsUnit()) {
        SaveQB().mission.isDie = true;
        return;
    }
    // The dead monster may be the one aimed at. SearchTarget moves on only in that case, so
    // killing another leaves the player's choice.
    target->SearchTarget();
    for (const BattleCharaObj* monster : Monsters()) {
        if (monster->IsAlive())
            BossVictoryInFront(*monster);
    }
}

} // namespace game
