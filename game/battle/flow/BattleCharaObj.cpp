// An actor's step and its life in the battle. Its death is in ActorDeath.cpp, its looks in ActorLooks.cpp.
#include "game/battle/flow/BattleCharaObj.h"

#include "engine/base/Clock.h"
#include "engine/hits/HitBox.h"
#include "engine/scene/Object.h"
#include "engine/ui/FigureBody.h"
#include "engine/ui/Image.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleMeasure.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/MonsterBehaviour.h"
#include "game/battle/flow/StatusTicks.h"
#include "game/battle/flow/TreasureBoxes.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/BattleStatus.h"
#include "game/battle/hud/BattleUnitInfo.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/FollowUps.h"
#include "game/battle/rules/Parameters.h"
#include "game/battle/rules/StatusRules.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/battle/staging/BattleText.h"
#include "game/battle/tandem/BattleTouchObj.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/framework/kro/ParticleFade.h"
#include "game/framework/kro/Shake.h"
#include "game/ui/gauges/GaugeGeneral.h"
#include "game/ui/models/ModelLooks.h"

namespace game {

// Advances an actor frame by frame, and sets it up, clears it or brings it back from a saved
// battle. OnUpdate leads to Action, which applies statuses first, then fills the active gauge and
// the skill gauge; a full active gauge queues an attack in Battle instead of striking at once. The
// order in Action decides what sleep, a summon or a starting action holds up. The state lies in
// chara, while gauges, icons and the collider are brought into line with it. Clear has to come
// before a slot is used for another actor, and Resume rebuilds the display from the stored values.
REGISTER(BattleCharaObj)

namespace {

using SkillParam::StatusType;

constexpr float FULL_GAUGE = 100;
// A duration in seconds, not a rate: TakeTurnToSound loads it into a timer that OnUpdate runs
// down.
constexpr float ONCE_PER_SECOND = 1;

// True in the frame in which it runs out.
bool CountDown(float& seconds)
{
    // A timer already at zero gives false, so the true answer comes once and callers can hang
    // one-time events on it. With 0.01 left and a frame of 0.016, the result is clamped to 0 and
    // the answer is true.
    if (seconds <= 0)
        return false;
    seconds = std::max(seconds - Clock::Delta(), 0.0f);
    return seconds == 0;
}

// What so many seconds put into a skill gauge; all of it when the recast takes no time.
float GaugePoints(float seconds, int recast)
{
    // With a recast of 20 seconds, one second gives 5 points. The other branch also covers a
    // recast that reductions have brought below zero, and avoids the division by zero.
    return recast > 0 ? seconds * FULL_GAUGE / static_cast<float>(recast) : FULL_GAUGE;
}

// Both reductions are taken off as plain seconds, recastPercent too: a recast of 20 with 5 there
// becomes 15. The ability takes the place of the short recast; they do not add up.
int RecastSeconds(const Chara& chara)
{
    if (chara.ability.isSkillRecast)
        return chara.skill.recast - chara.ability.skillRecastIndex;
    return chara.skill.recast - (chara.skill.recastShort ? chara.skill.recastPercent : 0);
}

int SpeedPoints(const BattleCharaObj& actor)
{
    const Chara& chara = *actor.chara;
    const int perStone = BattleUtils::CompareAbilityArrayAllAdd2(actor, StatusType::TANDEM_POINT_SPEED_UP);
    // The sum starts as 64 bits so that large bonuses cannot overflow on the way, and is narrowed
    // at the end. A bonus of 30 per stone with two stones in stock adds 60.
    return BattleUtils::SafeCast(int64_t{chara.speed} + chara.buffParam.speedSummon + chara.buffParam.speed
        + chara.buffParam.allStatusUpPercent + int64_t{perStone} * SaveQB().tandemStock - chara.debuffParam.speed
        - chara.debuffParam.speedSummon);
}

// Does nothing for an actor without the ability. The count stops at the ability's own maximum, so
// with a maximum of 5 the sixth hit changes nothing.
void CountHit(const BattleCharaObj& actor, StatusType ability, int& count)
{
    if (const int slot = BattleUtils::CompareAbility(actor, ability); slot != -1)
        count = std::min(count + 1, actor.chara->ability.GetPercentMax(slot));
}

} // namespace

int BattleCharaObj::ModelId() const
{
    return mdata ? mdata->model_id : 0;
}

Battle& BattleCharaObj::GetBattle() const
{
    return *manager->battle;
}

Side BattleCharaObj::Allies() const
{
    return IsUnit() ? GetBattle().Units() : GetBattle().Monsters();
}

Side BattleCharaObj::Enemies() const
{
    return IsUnit() ? GetBattle().Monsters() : GetBattle().Units();
}

// For actors whose info is a BattleUnitInfo; with any other kind the cast throws, which is why
// callers ask IsUnit first.
BattleUnitInfo& BattleCharaObj::UnitInfo() const
{
    return dynamic_cast<BattleUnitInfo&>(*info);
}

void BattleCharaObj::FloatText(std::string_view text) const
{
    GetBattle().battleText->Set(text, Host().WorldPosition());
}

// The member pointer names the kind of sound, and each kind has its own timer in each actor. One
// ally's running timer silences the whole side, so several units ready together make one sound a
// second.
bool BattleCharaObj::TakeTurnToSound(float BattleCharaObj::* coolTime)
{
    if (std::ranges::any_of(Allies(), [=](const BattleCharaObj* ally) { return ally->*coolTime > 0; }))
        return false;
    this->*coolTime = ONCE_PER_SECOND;
    return true;
}

void BattleCharaObj::OnUpdate()
{
    if (!manager)
        return;
    // During a pause gauges and timers stand still, but the shadow still follows the model.
    if (manager->IsPause())
        return ShadowTransform();
    if (!chara || !startFlag)
        return;
    if (IsAlive())
        Action();
    // Outside the check for life, because a fallen ally's timer that stood still would keep
    // TakeTurnToSound silent for its whole side.
    for (float* seconds : {&voiceTime, &regenSeCoolTime, &skillAvailableSeCoolTime})
        CountDown(*seconds);

    ShadowTransform();
    AttackMoveRotation();
    if (isAilmentAnomary)
        AilmentStatusColor();
    // The hit box follows the animated body, so touches land where the model is seen. Vanish takes
    // a monster's place from it too.
    if (mainMesh && mainMesh->rootBone) {
        boxCollider->Host().SetWorldPosition(mainMesh->rootBone->WorldPosition());
        boxCollider->Host().SetWorldRotation(mainMesh->rootBone->WorldRotation());
    }
}

void BattleCharaObj::Action()
{
    if (IsMonster())
        behaviour->DecideFirst();
    // A fallen actor, a stopped main loop or a beaten wave ends the step here, before any status
    // time is spent.
    if (!chara->atb.play || !GetBattle().mainLoop || manager->isMonsterAnnihilation)
        return;
    StatusRules::UpdateStatus(*this);
    // Comes after the status update, which may change the maximum, and before damage and healing
    // are reckoned against it.
    AdoptHpMax();
    // When this reports true, nothing further happens to the actor in this frame, neither healing
    // nor filling gauges.
    if (StatusTicks::CheckDamage(*this))
        return;
    StatusTicks::CheckRegenBuff(*this);
    CountAttackWindows();
    StatusTicks::CheckHpUpBuff(*this);

    const BattleClass::BuffStatusArray& entries = chara->status.buffStatusArray;
    // Sleep and paralysis stop both gauges and the follow-ups, but damage, regeneration and the
    // timed abilities above have already had their turn.
    if (entries.StatusCheck(StatusType::SLEEP) != -1 || entries.StatusCheck(StatusType::PARALYSIS) != -1) {
        if (IsMonster())
            behaviour->Step(); // a break or berserk still runs out
        return;
    }
    StatusTicks::CheckFollowUps(*this);
    // Stands before the summon check on purpose of order: a summon holds the charge up, but a
    // co-op burst does not, as only summon.entry is asked here.
    if (chara->skill.isChargeSkill && !SaveQB().summon.entry)
        chara->skill.chargeSkillWaitTime -= Clock::Delta();
    if (GetBattle().IsSummonPlaying())
        return;
    // A starting action holds back the active gauge alone; skill gauges and monster behaviour go
    // on.
    if (!GetBattle().activeTimePause)
        FillActiveTime();
    if (IsMonster())
        behaviour->Step();
    else
        FillSkillGauge();
}

void BattleCharaObj::AdoptHpMax()
{
    // Acts only in the frame in which the maximum differs from the last one seen. Clear sets the
    // copy to 0, so a new actor's maximum is taken up in its first step.
    if (std::exchange(hpMaxCopy, chara->hpMax) == chara->hpMax)
        return;
    // If the maximum falls from 1000 to 800, an actor with 900 drops to 800. In the Labyrinth the
    // hit points are left above the maximum.
    if (!BattleUtils::IsQuest(QuestType::Labyrinth))
        chara->hp = std::min(chara->hp, chara->hpMax);
    info->status->hpGauge->SetMaxValue(static_cast<double>(chara->hpMax));
    ShowHp();
}

void BattleCharaObj::ShowHp()
{
    info->status->hpGauge->SetValue(static_cast<double>(chara->hp));
}

void BattleCharaObj::ResetHpGauge()
{
    GaugeGeneral& gauge = *info->status->hpGauge;
    gauge.InitGaugeValue(static_cast<double>(chara->hpMax));
    // Capped for display, since in the Labyrinth the hit points can exceed the maximum.
    gauge.SetCurrentValue(static_cast<double>(std::min(chara->hp, chara->hpMax)));
    gauge.InitGaugeParam();
    gauge.ImgMaterialClear();
}

// The abilities that hold only for the first seconds of a wave, or only after them.
void BattleCharaObj::CountAttackWindows()
{
    using namespace BattleUtils;
    BattleClass::Ability& ability = chara->ability;
    // True in a single frame, so the end of the opening seconds is handled once and the
    // FIRST_ATTACK status is taken off then.
    if (CountDown(ability.preEmptiveTime)) {
        ability.isPreEmptiveEnd = true;
        StatusRules::StatusTypeClear(*this, StatusType::FIRST_ATTACK);
    }
    if (CountDown(ability.postAttackTime)) {
        constexpr StatusType TYPE = StatusType::LAST_ATTACK;
        ability.isPostAttackTime = true;
        // A status of this kind may already be there, and a second entry is not added.
        if (!CheckBuffStatus(*this, TYPE))
            AddAbilityIcon(
                *this, TYPE, CompareAbilityTreatyValue(*this, ability.postAttackIndex, CheckTreatyValue(*this, TYPE)));
    }
}

void BattleCharaObj::FillActiveTime()
{
    BattleClass::ATB& atb = chara->atb;
    // Worked out anew each frame, so a change of speed moves the goal at once while the time
    // already gathered is kept.
    atb.timeMax = BattleUtils::SpeedToActiveTime(SpeedPoints(*this));
    atb.time += Clock::Delta();
    if (atb.time <= atb.timeMax)
        return;
    // A skill is already waiting, so no normal attack is queued; the gauge falls back to half, for
    // example from 4 to 2 seconds, and tries again.
    if (chara->skill.entry) {
        atb.time = atb.timeMax * 0.5f;
        return;
    }
    // Emptied before a victim is sought: with no target, or with a monster announcing a skill, the
    // turn is lost and not saved up.
    atb.time = 0;
    BattleCharaObj* victim = GetBattle().GetTargetChara(*this);
    if (victim && (IsUnit() || !isSkillNotice))
        GetBattle().QueueAttack(*this, *victim);
}

// The cooling time runs out first, and the gauge gains nothing in those frames.
void BattleCharaObj::FillSkillGauge()
{
    BattleClass::Skill& skill = chara->skill;
    if (skill.coolTime > 0) {
        CountDown(skill.coolTime);
    } else {
        float points = GaugePoints(Clock::Delta(), RecastSeconds(*chara)) * (manager->isTutorial ? 2.0f : 1.0f);
        // Three stacks with a decrease of 20 make 60, so 40 percent of the points remain. From 100
        // upwards the gain is zero and never negative, so the gauge cannot run backwards.
        if (const int slowing = chara->status.depressionStackCnt * chara->status.depressionDecrease; slowing >= 1)
            points *= static_cast<float>(std::max(100 - slowing, 0)) / 100;
        skill.gaugeTime = std::min(skill.gaugeTime + points, FULL_GAUGE);
    }

    // The last state is kept to catch the frame in which the gauge becomes full; the display and
    // the sound follow then, not in each frame that it stays full.
    const bool wasFull = std::exchange(gaugeFull, skill.gaugeTime >= FULL_GAUGE);
    if (gaugeFull && wasFull)
        return;
    UnitInfo().SetSkillFull(gaugeFull);
    if (gaugeFull && TakeTurnToSound(&BattleCharaObj::skillAvailableSeCoolTime))
        GetBattle().PlaySe("SkillAvailable");
}

// What being hit brings: units gain skill time and raise their counters, while the last count
// applies to both sides.
void BattleCharaObj::CheckSkillGaugeAdd()
{
    if (IsUnit()) {
        // Turns seconds into points by the full recast, without the reductions of RecastSeconds.
        // Four seconds of a recast of 20 add 20 points, up to the full gauge.
        const auto gain = [&skill = chara->skill](int seconds) {
            skill.gaugeTime =
                std::min(skill.gaugeTime + GaugePoints(static_cast<float>(seconds), skill.recast), FULL_GAUGE);
        };
        if (const int treaty = BattleUtils::CheckTreatyValue(*this, StatusType::DAMAGE_SKILL_REUSE_TIME); treaty > 0)
            gain(treaty);
        if (chara->ability.isSkillRecastDamage)
            gain(chara->ability.skillRecastDamage);
        BattleUtils::CounterDamageAttackUpAbilityCountAdd(*this);
    }
    CountHit(*this, StatusType::DAMAGE_ATTACK_ADD, chara->ability.damageAttackAddCount);
}

void BattleCharaObj::CheckDamageDefenseAdd()
{
    CountHit(*this, StatusType::DAMAGE_DEFENSE_ADD, chara->ability.damageDefenseAddCount);
}

void BattleCharaObj::CheckChargeSkillPrevent()
{
    BattleClass::Skill& skill = chara->skill;
    // Counts a hit against the charge in progress, and stops at its maximum.
    if (skill.isChargeSkill)
        skill.chargeSkillCount = std::min(skill.chargeSkillCount + 1, skill.chargeSkillCountMax);
}

// Empties the slot for another actor. The tasks are stopped first, as a running step or flash
// would go on using the model that ClearModel takes away.
void BattleCharaObj::Clear()
{
    StopTasks();
    behaviour->Clear();
    tresure->Clear();
    weapon.Clear();
    monsterWork.Clear();
    tempParam.Clear();
    startFlag = gaugeFull = tandemEntry = deathWait = skillTargetEmpty = isCalled = shieldEffect = false;
    equipmentPercent = summonId = 0;
    hpMaxCopy = 0;
    offset = offsetHp = offsetPos = Vec3{0};
    Utils::GrayChildren(info->Host(), nullptr);
    ClearModel();
}

void BattleCharaObj::ClearModel()
{
    // The motion lets go of the model before the model is destroyed.
    motion->Detach();
    Object* ready = readyEffect ? &readyEffect->Host() : nullptr;
    for (Object* loaded : {model.Get(), ready, skillMotionEffect.root.Get()}) {
        if (loaded)
            loaded->SetParent(nullptr); // so that nothing finds it here during the rest of this frame
        Hide(loaded);
        Destroy(loaded);
    }
    // The references are dropped together with the objects, and many checks elsewhere read a
    // missing model or bone as a sign to do nothing.
    model = rootBone = nullptr;
    mainMesh = nullptr;
    auraEffect = readyEffect = nullptr;
    breakCutinAnimatorWrapper = nullptr;
    skillMotionEffect.Clear();
    materialList.clear();
    colorList.clear();
    specialModel = false;

    // Back to the plain anchors under scaleObj, so that effects and attackers still have a place
    // to aim at when no model is loaded.
    gaugeObject = scaleObj->At("GaugeObject");
    hitObject = attackPosObject = auraObject = scaleObj->At("HitObject");
    scaleObj->scale = Vec3{scaleXYZ = 1};
    obj->SetLocalPosition({});
    boxCollider->SetEnabled(false);
    SetShadow(false);
}

// Makes a living actor act, be touched and cast a shadow. Shared by the start of a wave and by
// Reappear, and it relies on the model being loaded for the shadow.
void BattleCharaObj::StandUp()
{
    chara->atb.play = true;
    boxCollider->SetEnabled(true);
    SetShadow(true);
}

void BattleCharaObj::StartWaveUnit(bool resume)
{
    if (!IsAlive())
        return;
    StandUp();
    // A skill left marked from the last wave would make FillActiveTime fall back to half each time
    // and keep DamageMovePosition from pushing the unit.
    chara->skill.entry = chara->skill.play = false;
    UnitInfo().UnitClear(resume);
}

void BattleCharaObj::StartWaveMonster()
{
    if (!IsAlive())
        return;
    StandUp();
    behaviour->StartWave();
}

// The gauge is set for the fallen as well, but not for an empty slot, which has no values to show.
void BattleCharaObj::Resume()
{
    if (IsFilled())
        ResetHpGauge();
    if (IsAlive())
        ResumeAlive();
    else
        ResumeDead();
}

void BattleCharaObj::ResumeAlive()
{
    // The stored number is one above the element, so that 0 can mean none: a 3 stands for element
    // 2. The actor's own element is put aside first, taken from its master data.
    if (chara->skill.elementEnchant > 0) {
        elementEnchantBuffer = IsUnit() ? udata->element : mdata->element;
        element = ElementParam::Element{chara->skill.elementEnchant - 1};
        RefreshElementIcons();
    }
    if (IsMonster())
        behaviour->Resume();
    // Set without looking: the next AilmentStatusColor checks the statuses and clears it again if
    // there is no ailment.
    isAilmentAnomary = true;
    if (IsUnit() && chara->skill.isChargeSkill) { // a monster's next decision takes up its own charge
        Show(UnitInfo().wait);
        BattleTouchObj& touchObj = *GetBattle().footer->unitDeck.touchObj;
        GetBattle().Run(touchObj.CoChargeSkill2(this));
    }
}

// Goes straight to the state in which CoDead ends, without its waits, credit or drops.
void BattleCharaObj::ResumeDead()
{
    BattleTarget& target = *GetBattle().target;
    // The aim must not stay on a monster that can no longer be hit.
    if (target.Aimed() == this)
        target.Next();
    // Has to be read before the flags are set below, since a missing deadEffect is the sign that
    // the fall had not begun when the battle was stored.
    if (IsUnit() && !chara->deadEffect) // stored between the blow and the fall
        GetBattle().CheckDie(true, *this);
    chara->deadEffect = chara->deadEnd = true;
    chara->skill.entry = chara->skill.play = false; // or a skill cut short would bind it after a continue
    if (IsFilled())
        Model2Grayscale();
    Model2NotActive();
    boxCollider->SetEnabled(false);
    ClearATB();
}

void BattleCharaObj::RefreshElementIcons()
{
    BattleResource& resource = *manager->resource;
    Image& icon = *info->status->classIconImage;
    icon.material = nullptr;
    // A unit's icon depends on element and job, a monster's on element and its master data. A unit
    // shows the same picture in a second place, which must be changed with it.
    icon.sprite = IsUnit() ? BattleUtils::GetUnitElementJob(resource, element, job)
                           : BattleUtils::GetMonsterRaceSprite(resource, element, mdata);
    if (IsUnit())
        UnitInfo().iconImage->sprite = icon.sprite;
}

} // namespace game
