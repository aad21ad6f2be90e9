/*
 * Starts skills as tasks, applies what summons do, and counts the points that break a boss. A
 * unit's or monster's skill is handed whole to a SkillRun, while a summon's work is split into
 * SummonCoSkill for statuses and healing and SummonCoSkillDamage for hits. Break points come in
 * through BreakUp, which adds them up by the kind of quest and passes on to BreakActivate once the
 * threshold is reached. The saved quest battle holds the running points and the break count, and
 * the state of breakMode keeps a boss from being broken again while a break is pending.
 */
#include "game/battle/skills/BattleCoSkill.h"

#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/MonsterBehaviour.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/BattleUnitInfo.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Defenses.h"
#include "game/battle/rules/SkillRecovery.h"
#include "game/battle/rules/SkillStatuses.h"
#include "game/battle/rules/StatusRules.h"
#include "game/battle/rules/Targets.h"
#include "game/battle/skills/SkillHits.h"
#include "game/battle/skills/SkillRun.h"
#include "game/battle/staging/BattleBreakGauge.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/battle/staging/SkillStaging.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/SkillData.h"

namespace game {

REGISTER(BattleCoSkill)

namespace {

using namespace BattleUtils;
using ModeState = BattleClass::Mode::State;

// Hits each unit with the full reflected amount, not a share of it. The blows run as tasks of the
// battle, so this one ends without waiting for them.
Task CoReflectOnParty(Ref<BattleCharaObj> monster, int reflected)
{
    co_await NextFrame();
    Battle& battle = monster->GetBattle();
    for (BattleCharaObj* unit : battle.Units())
        battle.Run(battle.CoAttack2(unit, monster, reflected));
}

// One summon hit on one monster: work out the damage, let the monster's reflection act on it, then
// deal it and send back what was reflected. The Blow names no attacker, so ElementDamage goes by
// the skill's element alone.
void CheckSummonDamage(const SummonHit& hit, BattleCharaObj& monster, bool isPartsAttack)
{
    if (!monster.IsAlive())
        return;
    BattleCoSkill& skills = *monster.GetBattle().skill;
    // The reflected amount starts at 0, and only DamageReflectionSkill can raise it; at 0 no
    // return blow is started.
    int damage = SummonSkillDamage(hit, monster, isPartsAttack), reflected = 0;
    DamageReflectionSkill(monster, damage, reflected, AttackKind::Summon);
    ElementDamage(hit.skill->element2, monster, damage, {.summon = true, .isPartsAttack = isPartsAttack});
    skills.UnionSummonDamage(AddSummonIndex(hit.summonSlot), damage);
    if (reflected > 0)
        skills.Run(CoReflectOnParty(monster, reflected));
}

// Each break of such a boss takes twice the points of the one before.
void CountTowardsNextBreak(BattleCharaObj& boss)
{
    // These points are a running total that isn't reset after a break. With two breaks behind it,
    // the boss is measured against the total for three.
    const int points = boss.chara->monster.breakMode.param, breaks = SaveQB().breakCount;
    boss.GetBattle().header->breakGauge->Set(points, boss.mdata->break_pt, breaks);
    if (points >= BattleBreakGauge::GetTotalPoint(boss.mdata->break_pt, breaks + 1))
        BattleCoSkill::BreakActivate(boss);
}

} // namespace

Task BattleCoSkill::Coroutine(
    Ref<BattleCharaObj> user, int targetIndex, int tandemSkillId, int counterSkillId, bool isCharge)
{
    // The run lives in this coroutine's frame, so it must be awaited here; ending earlier would
    // destroy it in mid-skill.
    SkillRun run(*user, targetIndex, tandemSkillId, counterSkillId, isCharge);
    co_await run.CoRun();
}

void BattleCoSkill::StopSkill(BattleCharaObj& actor)
{
    BattleClass::Skill& skill = actor.chara->skill;
    skill.entry = skill.play = skill.isChargeSkill = false;
    actor.isSkillNotice = false;
    // Units alone have this panel, hence the test before UnitInfo().
    if (actor.IsUnit())
        actor.UnitInfo().wait->SetActive(false);
}

Task BattleCoSkill::SummonCoSkill(const SkillData* skill, int summonSlot)
{
    Battle& battle = *manager->battle;
    // Chosen once, before the statuses are applied. The healing after the wait goes by the same
    // unit, even if another has the least HP by then.
    const Ref<BattleCharaObj> weakest = SearchMinHp(battle.Units());
    SkillStatuses::SummonStatusSkill(battle, *skill, AddSummonIndex(summonSlot), weakest);
    co_await EndOfFrame();
    if (skill->heal_percent > 0)
        Run(SkillRecovery::SummonRecovery(battle.Units(), skill, weakest));
}

Task BattleCoSkill::SummonCoSkillDamage(SummonHit hit)
{
    Battle& battle = *manager->battle;
    const SkillParam::TargetType target = hit.skill->target;
    const bool hasParts = battle.target->isBossParts;
    // Settled before the wait below, so a change of aim during that frame doesn't alter whether a
    // part is hit. An area skill counts as hitting the parts whenever the boss has them.
    const bool isPartsAttack = IsPartAimedAt(battle) || (hasParts && IsAreaTarget(target));
    co_await NextFrame();
    if (hit.baseAttack < 1 || !(IsAttackSkill(*hit.skill) || IsSupportSkill(*hit.skill)))
        co_return;

    // Collected so that counters come after the last hit, not between hits that are spread over
    // several frames.
    std::vector<Ref<BattleCharaObj>> struck;
    if (IsAreaTarget(target) || IsSexTarget(target) || IsElementTarget(target)) {
        for (const Ref<BattleCharaObj>& monster : battle.Monsters()) {
            // An element target filters the monsters by their element; area and sex targets take
            // them all.
            if (!IsElementTarget(target) || IsTargetElement(monster->element, target)) {
                struck.push_back(monster);
                CheckSummonDamage(hit, *monster, false);
                // With boss parts on the field the monster takes a second hit. CheckSummonDamage
                // drops it if the first one has already left the monster dead.
                if (hasParts)
                    CheckSummonDamage(hit, *monster, isPartsAttack);
            }
            co_await NextFrame();
        }
    } else if (BattleCharaObj* aimed = battle.target->Aimed()) {
        struck.push_back(aimed);
        CheckSummonDamage(hit, *aimed, isPartsAttack);
    }
    for (BattleCharaObj* monster : struck)
        CounterSkill(*monster, StatusType::SUMMON_COUNTER);
}

void BattleCoSkill::UnionSummonDamage(int giverIndex, int damage)
{
    if (!IsQuest(QuestType::Union))
        return;
    BattleCoUnion& exchange = *manager->battle->coUnion;
    // SummonButtonId1 writes to place 1 and any other giver to place 0. A new hit replaces the
    // damage in its place and doesn't add to it.
    BattleClass::SummonInfo& report = exchange.summonInfo[giverIndex == BattleClass::SummonButtonId1 ? 1 : 0];
    report.damage = damage;
    report.state = 1;
    exchange.isSummonLinkAdd = false;
}

void BattleCoSkill::RecoveryEffect(int heal, BattleCharaObj& target, int effectId, bool critical)
{
    // The effect is shown for the default id alone; with another id the healing still happens, but
    // nothing is shown here.
    if (effectId == HEAL_EFFECT)
        target.GetBattle().Effects().SetEffect(target.Host().WorldPosition(), effectId);
    target.GetBattle().Heal(target, heal, critical);
}

void BattleCoSkill::BreakUp(BattleCharaObj& monster, int points)
{
    const MonsterData* row = monster.mdata;
    BattleClass::Mode& mode = monster.chara->monster.breakMode;
    // Points are dropped while a break is requested or running, and for monsters whose row has no
    // break or no break time.
    if (!row || !monster.IsMonster() || mode.state != ModeState::NONE || !row->bb_flag || row->break_time < 1)
        return;
    Battle& battle = monster.GetBattle();
    // A reference into the saved battle, so the assignments below change the save as well.
    int& given = SaveQB().givenBreak;
    if (IsQuest(QuestType::Union)) { // the server says when it breaks
        AddSaturated(given, points);
        return battle.header->breakGauge->Set(mode.param, row->break_pt, battle.coUnion->breakCount);
    }
    const bool isRaid = IsQuest(QuestType::Raid);
    // In a raid the saved total is the base, elsewhere the monster's own. With 300 saved, 0 on the
    // monster and 50 new points, a raid sets both to 350 and another quest sets both to 50.
    given = mode.param = Sum(isRaid ? given : mode.param, points);
    if (isRaid || (battle.specialMap && monster.selfIndex == BOSS_SLOT)) {
        CountTowardsNextBreak(monster);
    } else if (mode.param >= row->break_pt) {
        // Capped so that the gauge stands at exactly full: 180 + 50 against a break_pt of 200 is
        // stored as 200.
        mode.param = row->break_pt;
        BreakActivate(monster);
    }
}

// Requests the break and applies its immediate effects. The monster must have its mdata and
// behaviour, which aren't checked here.
void BattleCoSkill::BreakActivate(BattleCharaObj& monster)
{
    BattleClass::Monster& modes = monster.chara->monster;
    if (modes.breakMode.state != ModeState::NONE)
        return;
    // Set before the rest, so a further call returns at the guard above and the break is counted
    // once.
    modes.breakMode.state = ModeState::REQUEST;
    monster.behaviour->BossBerserkClear();
    for (const MonsterData::Effect& effect : monster.mdata->breakEffects) {
        if (effect.type == MonsterBBParam::StatusType::DEBUFF_AILMENT_CLEAR) {
            StatusRules::DebuffClear(monster);
            StatusRules::AilmentClear(monster);
        }
        // Or-ed in, so a later effect of another kind doesn't take the silence away again.
        modes.silent |= effect.type == MonsterBBParam::StatusType::SILENT;
    }
    // In a Union quest the count comes from coUnion, as BreakUp shows, so the local one is left
    // alone.
    if (!IsQuest(QuestType::Union))
        ++SaveQB().breakCount;
    monster.GetBattle().header->breakGauge->Break();
}

bool BattleCoSkill::IsUnionAction(const BattleCharaObj& user)
{
    return IsCoop() && user.IsUnit() && user.IsAlive() && user.GetBattle().Boss().IsAlive();
}

} // namespace game
