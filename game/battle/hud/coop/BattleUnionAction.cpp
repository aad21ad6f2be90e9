/*
 * Runs the boss's special action from warning to outcome. `SetSkill` brings in the told state, and
 * a new count opens a warning through `Warn`; from then on `OnUpdate` chooses between
 * `SkillPrevent` and `CountDown`, which can lead to `SpecialSkillInvocation`. Hits move the gauge
 * and add to `totalPreventPoint`, but the outcome hangs on `damagePoint`, which takes its value
 * from `SetSkill`, and on the boss's modes. `Init` must come first, as the warning works on its
 * boss. The tasks of a fired skill sit in `aftermath`, so that the next warning can stop them.
 */
#include "game/battle/hud/coop/BattleUnionAction.h"

#include "engine/animation/Animator.h"
#include "engine/animation/Particles.h"
#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleLog.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/StatusRules.h"
#include "game/battle/rules/Targets.h"
#include "game/battle/rules/Vocabulary.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/battle/staging/BattleLinkCutin.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/battle/staging/SkillStaging.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/battle/tandem/BattleSummon.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/framework/kro/Anime.h"
#include "game/framework/kro/ParticleFade.h"
#include "game/ui/gauges/GaugeGeneral.h"
#include "game/ui/widgets/MyNumber.h"

namespace game {

REGISTER(BattleUnionAction)

namespace {

using namespace BattleUtils;
using enum UnitParam::Job;

constexpr int ATTACK_POINTS = 1, SKILL_POINTS = 10, FAVOURED_TIMES = 5;
constexpr int SKILL_STATUSES = 4, DEFAULT_SKILL_SECONDS = 30;
constexpr float AURA_FADE_SECONDS = 0.5f;

// By aura.
constexpr std::array<std::array<UnitParam::Job, 2>, 5> FAVOURED_JOBS{
    {{Warrior, Supporter}, {Knight, Archer}, {Mage, Healer}, {Archer, Healer}, {Supporter, Healer}}};

bool IsKnown(BattleUnionAction::BossAura aura)
{
    // The aura arrives as a plain number. The cast turns a negative one into a huge value, so this
    // one comparison rejects both ends.
    return static_cast<size_t>(aura) < FAVOURED_JOBS.size();
}

bool IsInAMode(const BattleCharaObj& boss)
{
    const BattleClass::Monster& modes = boss.chara->monster;
    return modes.breakMode.state == BattleClass::Mode::State::OK
        || modes.berserkMode.state == BattleClass::Mode::State::OK;
}

// A giant plays a motion of its own for it, after the skill that it is at.
Task CoGiantsMotion(BattleCharaObj& boss)
{
    const auto isShown = [](const Object* effect) { return effect && effect->IsActive(); };
    co_await While([&] {
        return boss.chara->skill.play || isShown(boss.skillMotionEffect.root)
            || Kro::Anime::GetCurrentClipName(boss.motion->animator) == BattleMotion::SKILL;
    });
    co_await boss.GetBattle().skill->staging->CoSkillMotionEffect(boss);
}

} // namespace

int BattleUnionAction::GetTime(const SkillData& skill)
{
    return skill.GetTimeMax() != 0 ? skill.GetTimeMax() : DEFAULT_SKILL_SECONDS;
}

void BattleUnionAction::Init(BattleCharaObj& boss)
{
    bossCharaObj = boss;
    // Carries on from the recorded count, so that actions which fired earlier aren't taken for new
    // ones.
    number = Record().actionCount;
    tmpNumber = 0;
    Clear();
}

void BattleUnionAction::Clear()
{
    if (isCountDown && !isInvocation) // a skill that has fired lets the aura fade by itself
        Hide(bossCharaObj->auraEffect);
    Hide(warning);
    Hide(smashAnimator);
    Record().totalPreventPoint = totalPreventPoint = damagePoint = 0;
    countDownTime = 0;
    isCountDown = isInvocation = isNetworkTime = false;
}

void BattleUnionAction::SetSkill(
    int count, float time, int aura, int preventPoint, int skillId, float actionEndTime, int firedCount)
{
    if (!bossCharaObj)
        return;
    if (isCountDown) {
        damagePoint = preventPoint;
        SpecialSkillGauge->SetValue(preventPoint);
        tmpNumber = firedCount;
        // With the time over, `isNetworkTime` keeps an empty gauge from counting as prevented. If
        // `number` is 2 and `firedCount` is 3, it is set, and `CountDown` fires the skill once the
        // local clock has run out too.
        if (time <= 0)
            isNetworkTime = firedCount != number || actionEndTime != 0;
    }
    // A count that is already known ends here: it has refreshed the running warning above and must
    // not restart it.
    if (std::exchange(auraCount, count) == count)
        return;

    auraType = static_cast<BossAura>(aura);
    auraSkillId = skillId;
    if (IsUnion() && time > 0) // what fired while this member was down or away is not this warning's verdict
        Record().actionCount = number = tmpNumber = firedCount;
    Warn(time, preventPoint);
    if (Fight().target->isBossParts)
        AnnouncePart();
    // Comes after `Warn`, whose `Clear` hides the aura of a warning that was still counting.
    if (bossCharaObj->auraEffect) {
        bossCharaObj->auraEffect->SetActive(true);
        SetLog(bossCharaObj->mdata->prevent_text1);
    }
}

void BattleUnionAction::Warn(float time, int preventPoint)
{
    aftermath.StopAll(); // or the last skill's end would end this warning
    Clear();
    isCountDown = true;
    countDownTime = std::trunc(time);
    damagePoint = preventPoint;
    Show(warning);
    Show(hideObj);
    Hide(textBox);
    // At least 1, so the gauge has a range even when nothing is left to deal.
    SpecialSkillGauge->InitGaugeValue(std::max(preventPoint, 1));
    ShowSeconds();
}

void BattleUnionAction::AnnouncePart()
{
    Battle& battle = Fight();
    const MonsterData& row = *bossCharaObj->mdata;
    const int flag = battle.target->bossPartsFlagCount;
    // Under `ANY_PART` the parts take turns: count 1 gives part 0, count 2 gives part 1. Otherwise
    // flag 1 gives part 0 and other values give part 1.
    const int part = flag == BattleTarget::ANY_PART ? auraCount % 2 == 0 : flag != 1;
    battle.target->isBossPartsActive = true;
    if (const std::string& effect = row.GetPartsEffectKey(part); !effect.empty())
        Run(CoLightPart(effect));
    if (const std::string& text = row.GetPartsTargetText(part); !text.empty())
        battle.log->Add(bossCharaObj, bossCharaObj->charaName + "の", text);
    if (row.GetCountdownSkill(part) <= 0)
        return;
    const SkillData& skill = FindSkill(row.GetCountdownSkill(part));
    SpecialBuff(skill);
    if (skill.damage_percent > 0)
        Run(CoStrikeParty(&skill));
}

// It shines for as long as its particles last, but not longer than the warning and the boss. The boss's own skills wait
// for that.
Task BattleUnionAction::CoLightPart(std::string effectKey)
{
    BattleCharaObj& boss = *bossCharaObj;
    co_await Fight().CoLoadSkillMotionEffect2(boss, effectKey);
    // Loading takes time, and the boss has one slot for such an effect. If the slot doesn't hold
    // this one by now, whatever is there is left alone.
    if (boss.skillMotionEffect.soundKey != effectKey)
        co_return;
    const Ref<Object> effect = boss.skillMotionEffect.root;
    const auto plays = [](const Particles* particles) { return particles->IsLive() && particles->IsAlive(); };
    co_await While([&] {
        const bool isDue = isCountDown && !isInvocation && boss.IsAlive();
        return effect && isDue && std::ranges::any_of(effect->AllBelow<Particles>(), plays);
    });
    Hide(effect);
}

// The tables write "の＿…": what follows the boss's name, and the message.
void BattleUnionAction::SetLog(const std::string& text)
{
    constexpr std::string_view MARK = "＿";
    const size_t mark = text.find(MARK);
    // Exactly one mark is wanted; a text with none or several logs nothing.
    if (mark != text.npos && mark == text.rfind(MARK))
        Fight().log->Add(bossCharaObj, bossCharaObj->charaName + text.substr(0, mark), text.substr(mark + MARK.size()));
}

void BattleUnionAction::OnUpdate()
{
    if (!bossCharaObj)
        return;
    if (Manager().IsPause()) {
        if (AreUnitsDown())
            Clear();
    } else if (isCountDown) {
        // The told value decides, so prevention waits for `SetSkill` even when local hits have
        // emptied the gauge on screen. A break or berserk mode ends the action at once, also after
        // the skill has fired.
        const bool isEmptied = !isInvocation && damagePoint <= 0 && countDownTime > 0 && !isNetworkTime;
        if (IsInAMode(*bossCharaObj) || isEmptied)
            SkillPrevent();
        else if (!isInvocation)
            CountDown();
    }
}

void BattleUnionAction::CountDown()
{
    if (bossCharaObj->IsAlive())
        countDownTime -= Clock::Delta();
    const BattleCoUnion& exchange = *Fight().coUnion;
    // The local clock runs between replies; when the check, given twice the exchange interval,
    // calls for it, the server's time replaces the local one.
    if (IsUnion() && CheckServerTimeDifference(countDownTime, exchange.auraEndTime, 2 * exchange.intervalTime))
        countDownTime = exchange.auraEndTime;

    // A fired count that has risen goes before an empty gauge. With neither, the warning stays up
    // past zero until `SetSkill` brings the verdict.
    if (countDownTime > 0)
        ShowSeconds();
    else if (number < tmpNumber)
        SpecialSkillInvocation();
    else if (damagePoint <= 0 && !isNetworkTime)
        SkillPrevent();
}

void BattleUnionAction::ShowSeconds()
{
    if (const int seconds = ToInt(countDownTime + 0.5f) % 60; warningTimeNumber->Shown() != std::to_string(seconds))
        warningTimeNumber->Set(seconds);
}

void BattleUnionAction::GaugeValue(BattleCharaObj& attacker, bool skill, bool tandem, bool, int damageCount)
{
    if (!isCountDown || !attacker.IsUnit())
        return;
    int base = skill ? SKILL_POINTS : ATTACK_POINTS;
    // `unsendTandem` is cleared as it is read, so the points come once, and later tandem hits add
    // 0 until it is set again.
    if (tandem) // one that began during the warning has been counted then
        base = std::exchange(Fight().cutin->linkCutin->unsendTandem, false) ? BattleClass::PreventPointTandem : 0;
    else if (IsKnown(auraType) && std::ranges::count(FAVOURED_JOBS[static_cast<size_t>(auraType)], attacker.job))
        base *= FAVOURED_TIMES;
    // Each hit after the first adds a fifth of the base. A favoured job's skill with 4 hits gives
    // 50 + 10 * 3 = 80; a plain attack by another job stays at 1, as 1 / 5 is 0.
    AddGaugeValue(Sum(base, int64_t{base / 5} * (std::max(damageCount, 1) - 1)));
}

void BattleUnionAction::AddGaugeValue(int points)
{
    AddSaturated(totalPreventPoint, points);
    Record().totalPreventPoint = totalPreventPoint;
    SpecialSkillGauge->SetAddingValue(-points);
}

void BattleUnionAction::SkillPrevent()
{
    Battle& battle = Fight();
    BattleCharaObj& boss = *bossCharaObj;
    battle.log->Add(&boss, boss.charaName + "は", "大きくひるんだ！");
    battle.Effects().SetEffect(boss.hitObject->WorldPosition(), EffectId::PREVENT, true, boss.scaleObj->scale.x);
    battle.footer->linkstock->UnionBonusAdd();
    // `Clear` leaves the aura on once the skill has fired, so it is hidden here.
    Hide(boss.auraEffect);
    battle.target->isBossPartsActive = false;
    // Otherwise the tasks of a fired skill could still strike the party or light the aura again.
    aftermath.StopAll();
    Clear();
    Run(CoSmash());
}

Task BattleUnionAction::CoSmash()
{
    co_await While([&] { return Fight().footer->summon->IsPlay(); });
    co_await Fight().cutin->linkCutin->CoWait();
    Show(smashAnimator);
    smashAnimator->Play("Smash");
    co_await Seconds(smashAnimator->LengthOf("Smash"));
    Hide(smashAnimator);
}

void BattleUnionAction::SpecialSkillInvocation()
{
    // Catches up in one step: however far the told count has moved, the skill fires once.
    Record().actionCount = number = tmpNumber;
    // Stops the count-down in `OnUpdate`, while `isCountDown` stays set until the skill's end
    // calls `Clear`.
    isInvocation = true;
    countDownTime = 0;
    Fight().target->isBossPartsActive = false;

    const SkillData& skill = FindSkill(auraSkillId);
    if (auraType == BossAura::PurpleFog)
        aftermath.Add(Run(SpecialAttack(&skill)));
    else if (IsKnown(auraType))
        SpecialBuff(skill);
    ResumeSkill(auraSkillId, static_cast<float>(GetTime(skill)));
}

void BattleUnionAction::ResumeSkill(int skillId, float time)
{
    Show(warning);
    Show(textBox);
    Hide(hideObj);
    poweUptext->text = FindSkill(skillId).name;
    aftermath.Add(Run(CoAutOff(time)));
}

void BattleUnionAction::SpecialBuff(const SkillData& skill)
{
    for (int index = 0; index < SKILL_STATUSES; ++index) {
        if (const StatusGrant grant{skill, index, SPECIAL_ACTION_GIVER, bossCharaObj};
            grant.Type() != SkillParam::StatusType::NONE)
            StatusRules::SetStatus(*bossCharaObj, grant);
    }
}

Task BattleUnionAction::SpecialAttack(const SkillData* skill)
{
    const int parts = bossCharaObj->mdata->parts_target_flag;
    if (IsColossus(*bossCharaObj) && parts != 100 && parts != 101)
        co_await CoGiantsMotion(*bossCharaObj);
    co_await Run(CoStrikeParty(skill));
    co_await Seconds(3);
    Clear();
}

Task BattleUnionAction::CoStrikeParty(const SkillData* skill)
{
    Battle& battle = Fight();
    // Worked out once, before the wait, so the strikes all start from the same figure: an attack
    // of 2000 at 150 percent makes 3000.
    const int damage = Percent(bossCharaObj->chara->attack, skill->damage_percent);
    co_await Seconds(0.1f);
    for (BattleCharaObj* unit : battle.Units()) {
        // Checked at each unit's turn, since frames pass between the strikes and a unit may have
        // fallen meanwhile.
        if (!unit->IsAlive())
            continue;
        battle.Damage(*unit, damage, {.attacker = bossCharaObj});
        co_await NextFrame();
        battle.Run(battle.CoAttackEffect(bossCharaObj, unit, {.hit = damage > 0}));
    }
}

Task BattleUnionAction::CoAutOff(float time)
{
    const BattleCharaObj& boss = *(bossCharaObj = Fight().Boss());
    co_await Until([&] { return !boss.model || boss.model->IsActive(); });
    SetLog(boss.mdata->prevent_text2);
    if (boss.auraEffect)
        boss.auraEffect->SetActive(true);
    co_await Seconds(time);
    // After a fired skill this takes the warning away but leaves the aura, which then gets half a
    // second to fade before it is hidden.
    Clear();
    if (boss.auraEffect && boss.auraEffect->Host().IsActive())
        aftermath.Add(Run(boss.auraEffect->CoFade(0)));
    co_await Seconds(AURA_FADE_SECONDS);
    Hide(boss.auraEffect);
}

} // namespace game
