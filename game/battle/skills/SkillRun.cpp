/*
 * Plays one use of a skill as a chain of steps that CoRun awaits in order: choose the row and
 * target, announce, prepare, present, act, then grant statuses, settle costs and reset the gauge.
 * The steps share their state through hits, which holds the row, the targets and the outcome of
 * the strikes, and through marks on the user's own skill record. Begin must succeed before
 * anything reads hits.skill, and Prepare must roll the criticals before CoAct strikes. A run that
 * ends early has to release the user through StopSkill, as it never reaches Finish.
 */
#include "game/battle/skills/SkillRun.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/MonsterBehaviour.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleLog.h"
#include "game/battle/hud/BattleUnitInfo.h"
#include "game/battle/hud/BattleVoices.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleStamp.h"
#include "game/battle/hud/tutorial/BattleTutorial.h"
#include "game/battle/hud/tutorial/BattleTutorial2.h"
#include "game/battle/rules/Affinities.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Attack.h"
#include "game/battle/rules/BattleCoAbility.h"
#include "game/battle/rules/DebugSwitches.h"
#include "game/battle/rules/Defenses.h"
#include "game/battle/rules/FollowUps.h"
#include "game/battle/rules/SkillHate.h"
#include "game/battle/rules/SkillRecovery.h"
#include "game/battle/rules/SkillStatuses.h"
#include "game/battle/rules/Targets.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/battle/staging/BattleLinkCutin.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/battle/staging/SkillStaging.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/battle/tandem/BattleSummon.h"
#include "game/battle/tandem/BattleTouchObj.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/framework/kro/ParticleFade.h"

namespace game {
namespace {

using namespace BattleUtils;
using enum StatusType;

constexpr float SKILL_WAIT_DEFAULT = 0.4f;
constexpr int LATE_TURNER = 211; // units whose motions begin late
constexpr std::array LATE_CASTERS{273, 220, LATE_TURNER};
constexpr int LAST_SUMMON_MODEL = 100000;
constexpr float TUTORIAL_BEFORE_FLASH = 1, TUTORIAL_AFTER_FLASH = 2;

// The ids of a skill's levels are consecutive. A unit copies it at the level of its mimicry, or the highest below.
const SkillData& ChangeMimicSkill(const SkillData& mimicry, int copiedId, const BattleCharaObj& user)
{
    // An id of 0 means that this side has used no skill yet, so the mimicry is played as itself.
    if (copiedId == 0)
        return mimicry;
    const SkillData& copied = FindSkill(copiedId);
    if (mimicry.level == 0 || !user.IsUnit())
        return copied;
    // With a copied id of 5003 at level 3 and a mimicry of level 5, this tries 5005, then 5004,
    // then 5003. The skill_id test keeps it from taking a neighbouring skill's row when the copied
    // skill has fewer levels.
    for (int level = mimicry.level; level >= 0; --level) {
        const SkillData* row = Tables().GetSkillDataTable().Find(Sum(copiedId, level, -copied.level));
        if (row && row->skill_id == copied.skill_id)
            return *row;
    }
    return copied;
}

void LinkStockAddSkill(BattleLinkStock& stock, const SkillData& skill)
{
    for (const SkillData::Status& status : skill.statuses) {
        // Each status rolls its own chance, and the roll is made only for the two Tandem types.
        if ((status.type != TANDEM_ADD && status.type != TANDEM_DECREASE) || !Roll(status.success_percent))
            continue;
        int amount = std::clamp(status.percent, 0, 999);
        // A gain of 250 is added as 100, 100 and 50, while a loss of 250 goes through in one call.
        for (; status.type == TANDEM_ADD && amount >= 100; amount -= 100)
            stock.Add(100); // a gain makes one stone at most
        stock.Add(status.type == TANDEM_ADD ? amount : -amount);
    }
}

bool Fits(StatusType type, WeaponParam::WeaponCategory category)
{
    using enum WeaponParam::WeaponCategory;
    // Types other than these three give false, so the caller can pass every status of a skill
    // unsorted.
    return (type == EQUIPMENT_SWORD && (category == KnightSword || category == WarriorSword))
        || (type == EQUIPMENT_SPEAR && category == KnightSpear) || (type == EQUIPMENT_AX && category == BothHandsAx);
}

void SwitchSkillEquipment(BattleCharaObj& user, const SkillData& skill)
{
    const int weaponId = user.chara->weaponMasterId;
    const WeaponListData* weapon = weaponId > 0 ? Tables().GetWeaponListDataTable().Find(weaponId) : nullptr;
    // If several statuses fit the weapon, the last one counts. If none fits, or the user has no
    // weapon row, equipmentPercent keeps its former value.
    for (const SkillData::Status& status : skill.statuses) {
        if (weapon && Fits(status.type, weapon->weapon_category))
            user.equipmentPercent = status.percent;
    }
}

// The stamps of a co-op battle make way for a cut-in.
void DrawObj(Battle& battle, bool isActive)
{
    if (IsQuest(QuestType::Union) && !battle.footer->summon->isSummonPlay && battle.coUnion->stamp)
        battle.coUnion->stamp->StampWindowShowHide(isActive);
}

void SetMissed(Side side, bool miss)
{
    for (BattleCharaObj* actor : side)
        actor->tempParam.miss = miss;
}

} // namespace

// A tandemSkillId of 0 passes the later tests for >= 0 but leaves hits.tandem false. ChooseSkill
// then refuses the id, and the run is abandoned.
SkillRun::SkillRun(BattleCharaObj& user, int targetIndex, int tandemSkillId, int counterSkillId, bool isCharge)
    : battle(user.GetBattle()),
      user(user),
      tandemSkillId(tandemSkillId),
      counterSkillId(counterSkillId),
      isCharge(isCharge),
      hits(user, targetIndex, tandemSkillId >= 1)
{
}

Task SkillRun::CoRun()
{
    // Without a target there is nothing to play. A Tandem only drops its entry mark here and
    // leaves the user's own skill alone.
    if (!hits.target) {
        user.tandemEntry = false;
        if (!hits.tandem)
            BattleCoSkill::StopSkill(user);
        co_return;
    }
    user.skillTargetEmpty = false;
    co_await While([] { return SaveQB().summon.entry; });
    if (battle.manager->isTutorial && co_await CoFollowTutorial())
        co_return;
    if (!Begin())
        co_return Abandon();

    co_await CoAnnounce();
    Prepare();
    // The announcement takes time, so the target is judged again. This has to follow CoAnnounce,
    // which may turn the run into a Tandem or an enemy summon, and those go on regardless.
    if (!hits.tandem && !hits.isEnemeySummonSkill && hits.CheckSwingAway(false))
        co_return BattleCoSkill::StopSkill(user);
    co_await CoPresent();
    co_await CoAct();

    GrantStatuses();
    SettleHateAndBleeding();
    if (user.chara->skill.hpDamageSkill)
        co_await HpDamage();
    CheckQuestMission();
    co_await EndTutorialSkill(hits.lastDamage);
    Finish();
}

// In the first tutorial battle only one skill takes its ordinary course; the script shows the others.
TaskOf<bool> SkillRun::CoFollowTutorial()
{
    BattleTutorial& tutorial = *battle.tutorial;
    if (user.IsUnit()) {
        co_await tutorial.Run(tutorial.MiriaSkillRun(user));
        co_await EndTutorialSkill(Variability(BattleTutorial::DAMAGE));
        co_await tutorial.Run(tutorial.MiriaSkillEnd());
    } else if (user.selfIndex == 0 && tutorial.phase == BattleTutorial::BlackSummon) {
        // The script fixes which skill is used, and false sends the run back to its ordinary
        // course in CoRun.
        user.chara->skill.id = user.chara->skill.nextId = user.mdata->GetSkillId(0);
        co_return false;
    } else if (user.selfIndex == 1 && tutorial.phase == BattleTutorial::EnemySkill) {
        co_await tutorial.Run(tutorial.GodSkillRun(user));
        co_await EndTutorialSkill(Variability(BattleTutorial::DAMAGE));
        SetActive(user.readyEffect.Get(), false);
    }
    co_return true;
}

Task SkillRun::EndTutorialSkill(int damage)
{
    // The closing script of the second tutorial is started without being awaited.
    if (battle.manager->isTutorial2 && user.IsMonster())
        battle.tutorial2->Run(battle.tutorial2->EnemySkillEnd());
    if (!battle.manager->isTutorial)
        co_return;
    BattleTutorial& tutorial = *battle.tutorial;
    if (user.IsUnit()) {
        tutorial.isUnitSkill = true;
        battle.target->Set(1);
        tutorial.ShowDamage(*hits.target, user, damage, false);
    } else if (tutorial.phase == BattleTutorial::BlackSummon) {
        tutorial.isBlackSummonSkill = true;
        co_await Seconds(TUTORIAL_BEFORE_FLASH);
        hits.target->CriticalColor();
        co_await Seconds(TUTORIAL_AFTER_FLASH);
    }
    // Once set, the mark stays set through later calls in other phases.
    tutorial.isEnemyskill |= tutorial.phase == BattleTutorial::EnemySkill;
    user.isSkillNotice = false;
    tutorial.Play();
    BattleCoSkill::StopSkill(user);
}

bool SkillRun::Begin()
{
    // Asked before a skill is chosen, so a Tandem against a fallen side also takes back its mark
    // of consumption.
    if (CheckAnnihilation(hits.side)) {
        if (hits.tandem)
            battle.footer->unitDeck.touchObj->isConsumption = false;
        return false;
    }
    if (!ChooseSkill())
        return false;
    // ChooseSkill has to come first, because the choice of target reads the statuses of the chosen
    // row.
    if (user.IsMonster())
        ChooseTarget();
    // This may still move a unit's target to the enemy aimed at. The result stays on the user,
    // while CoRun cleared it at the start.
    user.skillTargetEmpty = hits.CheckSwingAway(false);
    if (user.skillTargetEmpty)
        return false;
    BattleCoAbility::CheckSummonShortening(user);
    user.isSkillNotice = false;
    return true;
}

bool SkillRun::ChooseSkill()
{
    // A Tandem's id goes before a counter's, a counter's before that of the debug switches, and
    // the user's own id comes last.
    const int usualId = Switches().skillUser == &user ? Switches().skillId : user.chara->skill.id;
    const int ownId = counterSkillId != BattleCoSkill::NONE ? counterSkillId : usualId;
    const int id = tandemSkillId >= 0 ? tandemSkillId : ownId;
    hits.skill = cutinSkill = &FindSkill(id);
    if (tandemSkillId < 0) {
        // Each side remembers its last skill for mimicries to copy. A mimicry does not record
        // itself, so two in a row copy the same skill, and Tandems neither copy nor are recorded.
        int& lastOfSide = user.IsUnit() ? battle.preUnitSkillId : battle.preMonsterSkillId;
        if (CompareSkillStatus(*cutinSkill, MIMICRYMIMING))
            hits.skill = &ChangeMimicSkill(*cutinSkill, lastOfSide, user);
        else
            lastOfSide = id;
    }
    return id != 0;
}

void SkillRun::ChooseTarget()
{
    // A skill that carries this status names the job it prefers in the parameter at the same
    // index. Without it, the general priority for the user decides.
    const int index = CompareSkillStatusIndex(*hits.skill, PRIORITY_JOB_ATTACK);
    hits.target = index >= 0 ? CompareJobChara2(hits.skill->GetParam(index), *hits.target, hits.side)
                             : PriorityTargetJob(user, *hits.target);
}

void SkillRun::Abandon()
{
    // Reached only before CoAnnounce and Prepare, so there are no play or miss marks to take back.
    user.tandemEntry = false;
    BattleCoSkill::StopSkill(user);
}

Task SkillRun::CoAnnounce()
{
    if (tandemSkillId >= 0)
        co_return DrawObj(battle, false);
    if (user.IsUnit()) {
        SkillStaging& staging = *battle.skill->staging;
        const float delay = user.chara->masterId == LATE_TURNER ? SKILL_WAIT_DEFAULT : 0;
        // The turn towards the target runs beside the following steps and is not awaited.
        staging.Run(staging.CoSetAttackMoveRotation(user, hits.target, delay));
        SkillStaging::SESkillInvocation();
        co_return VoiceSkill(user, *hits.skill);
    }
    user.chara->skill.play = true;
    VoiceSkillEnemy(user, *hits.skill);
    if (IsMonsterTandemEffect(hits.skill->effect_id))
        co_await CoBossSpecialSkill();
    if (hits.skill->cutin_flag && user.ModelId() >= Common::SUMMON_MODEL_ID && user.ModelId() <= LAST_SUMMON_MODEL)
        co_await CoEnemySummon();
}

// It is staged like a Tandem.
Task SkillRun::CoBossSpecialSkill()
{
    BattleLinkCutin& cutin = *battle.cutin->linkCutin;
    DrawObj(battle, false);
    // From here on the run counts as a Tandem: it skips the check before CoPresent and the
    // presentation itself. PayTandem still passes it by, since it asks for a unit.
    hits.tandem = true;
    user.tandemId = hits.skill->tandem_id;
    // The pause spans both the wait for an earlier cut-in and this one's own, and is lifted only
    // when that has ended.
    battle.manager->gamePause = true;
    co_await cutin.CoWait();
    user.tandemEntry = true;
    co_await battle.skill->Run(cutin.CoSet(user, hits.skill->id));
    battle.manager->gamePause = false;
}

Task SkillRun::CoEnemySummon()
{
    battle.log->Add(&user, user.charaName, hits.skill->name);
    co_await Seconds(1);
    // CoRun has waited for this already, but another summon may have begun during the announcement
    // or the second above.
    co_await While([] { return SaveQB().summon.entry; });
    co_await battle.cutin->linkCutin->CoWait();
    battle.footer->summon->OnSummonButton(user.ModelId());
    hits.isEnemeySummonSkill = true;
    const double start = Clock::Time();
    // The duration is read anew at each check, so it may still be set or changed after the wait
    // has begun.
    co_await While([&] { return Clock::Time() - start < battle.footer->summon->enemySummonTime; });
}

void SkillRun::Prepare()
{
    Chara& chara = *user.chara;
    SetMissed(hits.side, true); // until a hit reaches them
    chara.skill.play = true;
    chara.skill.hpDamageSkill = CompareSkillStatus(*hits.skill, HP_DAMAGE);
    // Read before the roll, since a use that was already strengthened must not strengthen the next
    // one as well.
    const bool wasArmed = chara.ability.isCriticalSkillUpOnce;
    // RollCriticals has to stand first. Behind wasArmed it would be skipped for a strengthened
    // skill, and the strikes would find empty lists.
    isNextSkillUpWait = hits.RollCriticals() && !wasArmed;
    if (isNextSkillUpWait)
        chara.ability.isCriticalSkillUpOnce = false;
    if (user.IsUnit())
        chara.skill.coolTime = Common::COOLTIME_SKILL;
    // The weakest ally is picked once, here. Effect, healing and statuses all use this one, even
    // if another has fewer hit points by then.
    if (hits.skill->target == SkillParam::TargetType::SINGLE_HP_LOWER)
        minCharaObj = SearchMinHp(user.Allies());
}

Task SkillRun::CoPresent()
{
    if (hits.tandem)
        co_return;
    if (hits.isEnemeySummonSkill)
        co_return user.motion->PlayCrossFadeIdle(BattleMotion::SKILL);
    SkillStaging& staging = *battle.skill->staging;
    // A user with a motion effect of its own shows that instead, but only for skills without an
    // effect id. The reference is tested in each check of the wait, as the object may vanish
    // meanwhile.
    if (const Ref<Object> ownEffect = user.skillMotionEffect.root; ownEffect && hits.skill->effect_id == 0) {
        co_await While([&] { return ownEffect && ownEffect->IsActive(); });
        if (!isCharge)
            staging.SetSkillCutin(user, *cutinSkill);
        staging.Run(staging.CoSkillMotionEffect(user));
    } else {
        co_await CoShowCaster();
    }
    // The protector steps in before the effect is set, so that the effect and the strikes go to
    // the same actor.
    if (BattleCharaObj* protector = ProtectAllySkill(hits.skill, *hits.target, true))
        hits.target = protector;
    staging.Run(staging.SetSkillEffect(user, hits.target, hits.skill, minCharaObj));
}

Task SkillRun::CoShowCaster()
{
    const float delay = std::ranges::count(LATE_CASTERS, user.chara->masterId) ? SKILL_WAIT_DEFAULT : 0;
    // Late casters never use the attack motion, even for a skill whose motion_id is 1.
    const bool swings = delay == 0 && hits.skill->motion_id == 1;
    user.motion->PlayCrossFadeIdle(swings ? BattleMotion::ATTACK : BattleMotion::SKILL, false, delay);
    // The sound is held back with the motion: 0.8 seconds for a late caster and 0.4 for the
    // others.
    co_await battle.skill->Run(battle.Effects().SetEffectSound(hits.skill, SKILL_WAIT_DEFAULT + delay));
    co_await Seconds(SKILL_WAIT_DEFAULT);

    // A charge has had its cut-in when it began.
    SkillStaging& staging = *battle.skill->staging;
    const float cutinTime =
        isCharge ? user.chara->skill.chargeSkillCutinTime : staging.SetSkillCutin(user, *cutinSkill);
    staging.CameraZoomIn(user);
    staging.CameraZoomOut(cutinTime);
}

Task SkillRun::CoAct()
{
    const SkillData& skill = *hits.skill;
    if (IsSupportSkill(skill)) {
        // Paid before the healing starts. An attack that also heals pays after its strikes, ahead
        // of the reflected damage.
        PayTandem();
        co_await SkillRecovery::SelectCharaSupportSkill(user, &skill, minCharaObj);
    } else if (IsAttackSkill(skill)) {
        SwitchSkillEquipment(user, skill);
        co_await hits.CoStrike();
        if (skill.heal_percent > 0)
            PayTandem();
        // The reflection is the sum gathered over the strikes, so it must be read after CoStrike
        // has ended.
        co_await battle.Run(battle.CoAttack2(user, hits.target, hits.backlash.damageReflection));
        if (skill.heal_percent > 0) {
            // The healing takes effect even if the blows met nobody. Clearing the mark lets
            // GrantStatuses go on and makes Finish empty the gauge.
            hits.isSwingAway = false;
            co_await SkillRecovery::SelectCharaSupportSkill(user, &skill, minCharaObj);
        }
    }
}

void SkillRun::PayTandem()
{
    // The flag alone is not enough, as a boss's special skill sets it too.
    if (hits.tandem && user.IsUnit())
        SpendTandemStones(user);
}

void SkillRun::GrantStatuses()
{
    if (user.IsUnit())
        DrawObj(battle, true);
    // A skill without damage lands no hit that could lift the miss marks from Prepare, so they are
    // lifted here before the statuses are dealt.
    if (hits.skill->damage_percent == 0)
        SetMissed(hits.side, false);
    if (HasSwungAway())
        return;
    SkillStatuses::Status(user, *hits.skill, hits.side, hits.targetIndex, minCharaObj);
    LinkStockAddSkill(*battle.footer->linkstock, *hits.skill);
}

void SkillRun::SettleHateAndBleeding()
{
    // The user may have fallen to reflected damage by now.
    if (!user.IsAlive())
        return;
    if (user.IsMonster())
        AddHate(user, *hits.target);
    else
        SkillHate::Earn(user, *hits.target, *hits.skill);
    if (CheckBuffStatus(user, BLEEDING)) {
        const BattleClass::CharaStatus& status = user.chara->status;
        // The stacks multiply the percentage: a bleedingDamage of 3 with four stacks takes 12
        // percent of hpMax. The product is formed in 64 bits and narrowed only at the end.
        battle.Damage(
            user, SafeCast(WidePercent(user.chara->hpMax, int64_t{status.bleedingDamage} * status.bleedingStackCnt)));
    }
}

Task SkillRun::HpDamage()
{
    co_await Seconds(0.5);
    co_await Seconds(0.2);
    // Cleared ahead of the early return below, so the mark does not outlive this skill.
    user.chara->skill.hpDamageSkill = false;
    const int64_t cost = HpDamageSkill(user, *hits.skill);
    // The cost is waived when the last enemy has fallen.
    if (CheckAnnihilation(user.Enemies()) || cost <= 0)
        co_return;
    co_await NextFrame();
    const bool hasDied = battle.Damage(user, SafeCast(cost));
    user.FloatText("スキルの反動");
    // A monster that dies of its own skill may be the one aimed at, so the aim moves on.
    if (hasDied && user.IsMonster())
        battle.target->Next();
}

void SkillRun::CheckQuestMission()
{
    if (!user.IsUnit())
        return;
    BattleClass::QuestMission& mission = SaveQB().mission;
    // These marks only ever rise, so one skill of a kind is enough, and a single skill can set
    // several. They are set even if the swing was in vain.
    mission.isAttackSkill |= IsAttackSkill(*hits.skill);
    mission.isHealSkill |= hits.skill->heal_percent > 0;
    // The first test picks which mark is meant and the second whether it is set, so statuses that
    // are neither buff nor debuff change nothing.
    for (const SkillData::Status& status : hits.skill->statuses)
        (IsStatusDebuff(status.type) ? mission.isDebuffSkill : mission.isBuffSkill) |= IsStatusBuffDebuff(status.type);
}

void SkillRun::Finish()
{
    Chara& chara = *user.chara;
    const bool isCounter = counterSkillId != BattleCoSkill::NONE;
    chara.skill.entry = chara.skill.play = false;
    // Tandems and counters do not cost the gauge, and a swing in vain keeps what CheckSwingAway
    // gave back.
    if (tandemSkillId < 0 && !isCounter && !hits.isSwingAway) {
        chara.skill.gaugeTime = 0;
        if (user.IsAlive()) {
            // These follow the reset, which would wipe out any gauge they grant.
            BattleCoAbility::RecastSkillGaugeAbility(user);
            BattleCoAbility::RecastZeroAbility(user);
        }
    }
    // A Tandem leaves an existing strengthening in place. Any other use spends it, and sets a new
    // one only if it rolled a critical itself and was not in vain.
    chara.ability.isCriticalSkillUpOnce =
        (hits.tandem && chara.ability.isCriticalSkillUpOnce) || (isNextSkillUpWait && !hits.isSwingAway);
    if (isCharge)
        chara.skill.isChargeSkill = false;

    if (user.IsUnit()) {
        user.UnitInfo().wait->SetActive(hits.tandem && chara.skill.isChargeSkill);
        if (!isCounter && !HasSwungAway())
            battle.footer->linkstock->Add(Common::BURST_SKILL);
    } else if (!std::exchange(user.isChainSkill, false) && user.IsFilled()) {
        // The exchange clears the mark as it reads it, so a skill that was itself chained does not
        // start another, but the next ordinary one can.
        user.behaviour->MonsterChainSkill(hits.skill->id);
    }
}

bool SkillRun::HasSwungAway() const
{
    // A skill without damage never counts as missed here, so its statuses are granted whatever
    // isSwingAway says.
    return hits.skill->damage_percent > 0 && hits.isSwingAway;
}

} // namespace game
