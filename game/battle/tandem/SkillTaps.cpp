// From a tap on a ready unit to the queue of skills, by way of a charge if the skill has one.
#include "game/battle/tandem/BattleTouchObj.h"

#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/BattleUnitInfo.h"
#include "game/battle/hud/tutorial/BattleTutorial.h"
#include "game/battle/rules/StatusRules.h"
#include "game/battle/rules/Vocabulary.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/staging/SkillStaging.h"
#include "game/data/records/battle/SkillData.h"

namespace game {

namespace {

constexpr float FULL_GAUGE = 100;

int ChargeSlotOf(const SkillData& skill)
{
    // A negative answer means that the skill has no charge; the callers test for 0 or more, since
    // 0 is a valid slot.
    return BattleUtils::CompareSkillStatusIndex(skill, SkillParam::StatusType::CHARGE_SKILL);
}

auto FindQueued(Battle& battle, const BattleCharaObj& actor)
{
    // Actors are compared by address, so the reference passed in must be the battle's own object
    // and not a copy.
    return std::ranges::find_if(battle.skillObjList, [&](const auto& queued) { return queued.selfCharaObj == &actor; });
}

} // namespace

bool BattleTouchObj::IsSkillReady(const BattleCharaObj& actor)
{
    return actor.chara->skill.gaugeTime >= FULL_GAUGE;
}

int BattleTouchObj::TargetIndex() const
{
    return Fight().target->index;
}

void BattleTouchObj::Skill(BattleCharaObj* actor)
{
    if (actor && !CheckCharaStop(*actor))
        Run(CoPlay(actor));
}

void BattleTouchObj::KeyInputSkill(int index)
{
    if (!FindManager() || isTandemEffect || IsUpdateStop() || !Fight().header->Host().IsShown())
        return;
    NotTandemSkill();
    // An index outside the party is pulled to the nearest slot: -2 becomes 0 and 9 becomes 5.
    Skill(&UnitAt(std::clamp(index, 0, Tandem::PARTY_SLOTS - 1)));
}

void BattleTouchObj::SkillMode()
{
    NotTandemSkill();
    Skill(HitTestCharaObj());
}

Task BattleTouchObj::CoPlay(Ref<BattleCharaObj> actor)
{
    Battle& battle = Fight();
    Object& waitMark = *actor->UnitInfo().wait;
    // Any one of these means that an earlier tap still holds. The wait mark covers the time of a
    // charge, when the skill isn't in the queue yet.
    const bool isBusy = actor->chara->skill.entry || battle.skillCharaObj == actor || waitMark.IsActive()
        || FindQueued(battle, *actor) != battle.skillObjList.end();
    const bool isTooEarly = Manager().isTutorial && battle.tutorial->phase != BattleTutorial::UnitSkill;
    if (Manager().gamePause || isBusy || isTooEarly || !IsSkillReady(*actor))
        co_return;

    // The mark goes up before the skill is charged or queued. It turns further taps away here, and
    // SkillCancelTap takes nothing back without it.
    Show(waitMark);
    const SkillData& skill = BattleUtils::FindSkill(actor->chara->skill.id);
    // A skill without a charge keeps the target of the moment of the tap. One with a charge reads
    // its target when the charge has run out.
    if (const int slot = ChargeSlotOf(skill); slot >= 0)
        Run(CoChargeSkill(actor, &skill, slot));
    else
        battle.skillObjList.push_back({actor, TargetIndex()});
}

Task BattleTouchObj::CoChargeSkill(Ref<BattleCharaObj> actor, const SkillData* sdata, int slot)
{
    BattleClass::Skill& skill = actor->chara->skill;
    // Test and set are one step, so a second call during a charge leaves its time and count as
    // they are.
    if (std::exchange(skill.isChargeSkill, true))
        co_return;
    skill.chargeSkillWaitTime = static_cast<float>(sdata->GetTime(slot));
    skill.chargeSkillCountMax = sdata->GetParam(slot);
    skill.chargeSkillCount = 0;
    if (actor->IsUnit())
        StatusRules::ChargeSkillIconStore(*actor, *sdata, slot);
    skill.chargeSkillCutinTime = Fight().skill->staging->SetSkillCutin(*actor, *sdata);
    Run(CoChargeSkill2(actor));
}

Task BattleTouchObj::CoChargeSkill2(Ref<BattleCharaObj> actor)
{
    BattleClass::Skill& skill = actor->chara->skill;
    // The time isn't lowered here; this task only watches it. Exactly 0 still waits, so the loop
    // ends once the value is below zero.
    while (skill.chargeSkillWaitTime >= 0) {
        // A cleared flag, a death or a state that forbids skills ends the charge without queuing
        // it, and this path leaves the gauge alone.
        if (!skill.isChargeSkill || !actor->IsAlive() || BattleUtils::IsSkillNG(*actor->chara)) {
            skill.chargeSkillWaitTime = 0;
            BattleCoSkill::StopSkill(*actor);
            StatusRules::ChargeSkillIconStop(*actor);
            co_return;
        }
        co_await NextFrame();
    }
    // The flag may be cleared in the same frame in which the time falls below zero. The loop then
    // can't see it, so it is tested again, and here the gauge is emptied.
    if (!skill.isChargeSkill) {
        BattleCoSkill::StopSkill(*actor);
        skill.gaugeTime = 0;
    } else if (FindQueued(Fight(), *actor) == Fight().skillObjList.end()) { // every wave's start adds a watcher
        // A charged skill goes ahead of those that already wait. The search before it keeps a
        // second watcher from queuing the same actor twice.
        Fight().skillObjList.push_front({actor, TargetIndex()});
    }
}

bool BattleTouchObj::SkillCancelTap(BattleCharaObj& actor)
{
    if (!actor.UnitInfo().wait->IsActive())
        return false;
    BattleCoSkill::StopSkill(actor);
    const auto queued = FindQueued(Fight(), actor);
    // Before its charge ends a skill isn't in the queue, so for one with a charge this still
    // counts as a cancel. For any other skill there was nothing left to take out, and the answer
    // is false.
    if (queued == Fight().skillObjList.end())
        return ChargeSlotOf(BattleUtils::FindSkill(actor.chara->skill.id)) >= 0;
    Fight().skillObjList.erase(queued);
    return true;
}

} // namespace game
