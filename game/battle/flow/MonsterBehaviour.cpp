// Drawing, announcing and entering skills. Special skills and the modes have files of their own.
#include "game/battle/flow/MonsterBehaviour.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/hud/BattleLog.h"
#include "game/battle/hud/tutorial/BattleTutorial.h"
#include "game/battle/hud/tutorial/BattleTutorial2.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/StatusRules.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/staging/SkillStaging.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/framework/kro/ParticleFade.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(MonsterBehaviour)

namespace {

using SkillParam::StatusType;

// Phases 0 and 1 hold three slots each, 0 to 2 and 3 to 5, and phase 2 holds four, 6 to 9.
constexpr int SLOT_COUNT = 10;
constexpr int SLOTS_PER_PHASE = 3;

// One of a phase's three or four slots; the earlier, the likelier.
int SearchSkillRandom(int size)
{
    const std::array weights = size == SLOTS_PER_PHASE ? std::array{50, 30, 20, 0} : std::array{40, 30, 20, 10};
    int rest = BattleUtils::RandomInt(0, 100);
    for (int offset = 0; offset < size; ++offset) {
        // With three slots, a draw of 75 leaves 25 after the first weight and falls below 0 at the
        // second, so offset 1 is taken.
        if ((rest -= weights[offset]) < 0)
            return offset;
    }
    return size - 1;
}

} // namespace

Chara& MonsterBehaviour::Stats() const
{
    return *actor->chara;
}

const MonsterData& MonsterBehaviour::Row() const
{
    return *actor->mdata;
}

bool MonsterBehaviour::IsBelow(int percent) const
{
    return Stats().hp < BattleUtils::WidePercent(Stats().hpMax, percent);
}

void MonsterBehaviour::Tell(const std::string& particle, const std::string& text) const
{
    actor->GetBattle().log->Add(actor, actor->charaName + particle, text, BattleLog::Priority::High);
}

void MonsterBehaviour::Clear()
{
    // Tasks go first, since a decision or chain still waiting could write to the fields reset
    // below.
    StopTasks();
    HideModeEffects();
    isInitSkill = isMonsterSkillNotice = isWaitSkillRun = false;
    prePhase = 0;
    preDecisionSkillIndex = decisionSkillIndex = -1;
    actor->isSkillNotice = actor->isChainSkill = false;
}

void MonsterBehaviour::StartWave()
{
    BattleClass::Skill& skill = Stats().skill;
    skill.play = false;
    isMonsterSkillNotice = false;
    // A nextId that is already there counts as the first draw, so DecideFirst leaves it queued.
    // Taking over the phase likewise keeps CheckRemainHp from seeing a change where there was
    // none.
    isInitSkill = skill.nextId != 0;
    prePhase = skill.phase;
    // They aren't stored, and a special sequence that was cut short must have something to return to.
    bufferSkillId = skill.id;
    bufferSkillNextId = skill.nextId;
}

void MonsterBehaviour::DecideFirst()
{
    if (!isInitSkill)
        HpPhase(false);
}

void MonsterBehaviour::Step()
{
    CountBreak();
    CountBerserk();
    if (!Stats().monster.silent && !BattleUtils::IsSkillNG(Stats()))
        Decide();
    CheckModes();
}

void MonsterBehaviour::Decide()
{
    // An announced or entered skill goes through before the phase may change, as NextPhase would
    // clear its entry and reset the cool times.
    if (!isMonsterSkillNotice && !Stats().skill.entry)
        CheckRemainHp();
    CheckMonsterspecialSkill();
    ChargeSkillCoolTime();

    float& coolTime = Stats().monster.coolTime;
    coolTime += Clock::Delta();
    if (coolTime >= Row().cool_time) {
        coolTime = 0;
        CheckMonsterspecialSkill();
        HpPhase(false);
    }
}

void MonsterBehaviour::CheckRemainHp()
{
    // With limits of 70 and 30, 80 percent of hp gives phase 0, 50 gives 1 and 20 gives 2. Healing
    // can lead back to an earlier phase, and that runs NextPhase too.
    const int phase = !IsBelow(Row().phase0_hp) ? 0 : IsBelow(Row().phase1_hp) ? 2 : 1;
    Stats().skill.phase = static_cast<int8_t>(phase);
    if (std::exchange(prePhase, phase) != phase)
        NextPhase();
}

// Two draws push the old phase's skills out of the queue.
void MonsterBehaviour::NextPhase()
{
    // Decide adds the frame's time after this and so reaches the limit in the same step, which
    // brings a regular draw.
    Stats().monster.coolTime = Row().cool_time;
    for (int draw = 0; draw < 2; ++draw) {
        // HpPhase drops a draw while entry is set, and CoDecisionSkill gives up unless the drawn
        // slot is fully charged; these two lines clear the way for both.
        Stats().skill.entry = false;
        ResetCooltime(true);
        HpPhase(true);
    }
    ResetCooltime(false);
    Stats().skill.entry = false;
}

// The fourth slot opens below phase1_hp, the same limit that gives phase 2. If the two drifted
// apart, offset 3 in phase 0 would reach slot 3, which belongs to phase 1.
int MonsterBehaviour::SlotsInPhase() const
{
    return IsBelow(Row().phase1_hp) ? SLOTS_PER_PHASE + 1 : SLOTS_PER_PHASE;
}

void MonsterBehaviour::HpPhase(bool reset)
{
    const int slot = SearchSkillRandom(SlotsInPhase()) + SLOTS_PER_PHASE * Stats().skill.phase;
    const int skillId = Row().GetSkillId(slot);
    BattleClass::Skill& skill = Stats().skill;
    // The first draw just fills nextId; it enters nothing, and the cool times start from 0.
    if (!std::exchange(isInitSkill, true)) {
        skill.nextId = skillId;
        if (preDecisionSkillIndex == -1)
            preDecisionSkillIndex = slot;
        return ResetCooltime(false);
    }
    if (skillId < 1 || skill.entry)
        return;
    // An empty queue is filled without entering anything. A draw that comes while a notice is
    // being waited out is lost.
    if (skill.nextId == 0)
        QueueSkill(slot);
    else if (!isWaitSkillRun)
        Run(CoDecisionSkill(slot, reset));
}

// The drawn slot only becomes the next skill. What is announced and entered is the one that was queued before it.
Task MonsterBehaviour::CoDecisionSkill(int slot, bool reset)
{
    if (IsDueForNotice(slot) && !actor->isSkillNotice && !reset) {
        SetReady(Stats().skill.nextId, slot);
        isWaitSkillRun = true;
        if (preDecisionSkillIndex == -1)
            preDecisionSkillIndex = slot;
        // The wait belongs to the queued skill being announced, so it is looked up by the slot
        // drawn earlier and not by the new one.
        co_await Seconds(Row().GetSkillCountDown(preDecisionSkillIndex));
    }
    isWaitSkillRun = false;
    co_await CoAwaitCharge();
    // If the drawn slot isn't charged, nothing is entered and the queue stays as it is.
    if (Stats().monster.coolTimeArray[slot] < Row().GetSkillCt(slot))
        co_return;

    // Must precede QueueSkill, which overwrites nextId.
    Enter(Stats().skill.nextId, 1);
    QueueSkill(slot);
    decisionSkillIndex = -1;
    preDecisionSkillIndex = slot;
}

// Holds the decision until chargeSkillWaitTime drops below 0 or isChargeSkill is cleared. Death or
// IsSkillNG breaks the charge off, but the caller still carries on with its own checks.
Task MonsterBehaviour::CoAwaitCharge()
{
    BattleClass::Skill& skill = Stats().skill;
    while (skill.isChargeSkill && skill.chargeSkillWaitTime >= 0) {
        if (!actor->IsAlive() || BattleUtils::IsSkillNG(Stats())) {
            skill.chargeSkillWaitTime = 0;
            BattleCoSkill::StopSkill(*actor);
            StatusRules::ChargeSkillIconStop(*actor);
            break;
        }
        co_await NextFrame();
    }
    skill.isChargeSkill = false;
}

void MonsterBehaviour::QueueSkill(int slot)
{
    Stats().skill.nextId = Row().GetSkillId(slot);
    auto& coolTimes = Stats().monster.coolTimeArray;
    // With a cool time of 10, a slot at 10 starts over and one at 6 keeps its 6; the queued slot
    // starts over in either case.
    for (int other = 0; other < SLOT_COUNT; ++other) {
        if (other == slot || coolTimes[other] >= Row().GetSkillCt(other))
            coolTimes[other] = 0;
    }
    isMonsterSkillNotice = false;
}

void MonsterBehaviour::Enter(int skillId, float fadeTime)
{
    Stats().skill.id = skillId;
    Stats().skill.entry = true;
    if (actor->readyEffect)
        Run(actor->readyEffect->CoFade(fadeTime));
}

// A slot with a cool time of 20 and a countdown of 3 is due from 17 on.
bool MonsterBehaviour::IsDueForNotice(int slot) const
{
    return Stats().monster.coolTimeArray[slot] >= Row().GetSkillCt(slot) - Row().GetSkillCountDown(slot);
}

void MonsterBehaviour::SetReady(int skillId, int slot)
{
    const SkillData& row = BattleUtils::FindSkill(skillId);
    actor->isSkillNotice = true;
    if (!actor->manager->isTutorial)
        Tell("は", row.name + "の構え!");

    if (const int index = BattleUtils::CompareSkillStatusIndex(row, StatusType::CHARGE_SKILL); index != -1) {
        BattleClass::Skill& skill = Stats().skill;
        skill.isChargeSkill = true;
        skill.chargeSkillWaitTime = static_cast<float>(row.GetTime(index));
        skill.chargeSkillCountMax = row.GetParam(index);
        skill.chargeSkillCount = 0;
        skill.chargeSkillCutinTime = actor->GetBattle().skill->staging->SetSkillCutin(*actor, row);
        StatusRules::ChargeSkillIconStore(*actor, row, index);
    }
    if (actor->readyEffect)
        actor->readyEffect->SetActive(true);
    PlaySound("Monster_Skill_Charge");
    // Keeps ChargeSkillCoolTime from announcing again, and Decide from changing the phase, until
    // QueueSkill clears it.
    isMonsterSkillNotice = true;
    decisionSkillIndex = slot;
}

void MonsterBehaviour::ResetCooltime(bool isFull)
{
    for (int slot = 0; slot < SLOT_COUNT; ++slot)
        Stats().monster.coolTimeArray[slot] = isFull ? Row().GetSkillCt(slot) : 0;
}

void MonsterBehaviour::ChargeSkillCoolTime()
{
    if (!FollowTutorial())
        return;
    const int nextId = Stats().skill.nextId;
    for (int slot = 0; slot < SLOT_COUNT; ++slot) {
        float& coolTime = Stats().monster.coolTimeArray[slot];
        if (Row().GetSkillId(slot) > 0)
            coolTime = std::min(coolTime + Clock::Delta(), Row().GetSkillCt(slot));
        // decisionSkillIndex may outlast the skill it stood for, so the slot must still hold the
        // queued id.
        const bool isReserved = slot == decisionSkillIndex && nextId != 0 && nextId == Row().GetSkillId(slot);
        if (isReserved && !isMonsterSkillNotice && IsDueForNotice(slot))
            SetReady(nextId, slot);
    }
}

// The tutorials let a monster use one skill, on their cue. False while its cool times must stand still.
bool MonsterBehaviour::FollowTutorial()
{
    const auto cue = [this](bool& isCued, std::optional<int> slot) {
        // The flag makes a cue fire once, though this is asked again at each step that charges the
        // slots.
        if (std::exchange(isCued, true))
            return;
        TutorialResetCooltime();
        if (slot)
            Stats().skill.id = Stats().skill.nextId = Row().GetSkillId(*slot);
    };
    const Battle& battle = actor->GetBattle();
    if (BattleTutorial* first = battle.tutorial) {
        const bool isSummonDue = first->phase == BattleTutorial::BlackSummon && !first->isBlackSummonSkill;
        const bool isSkillDue = first->phase == BattleTutorial::EnemySkill && !first->isEnemyskill;
        if (isSummonDue && actor->selfIndex == 0)
            cue(first->isBlackSummonOnce, 0);
        if (isSkillDue)
            cue(first->isEnemyskillOnce, {});
        // In the first tutorial, cool times move while one of its two skills is due and stand
        // still otherwise.
        return isSummonDue || isSkillDue;
    }
    if (BattleTutorial2* second = battle.tutorial2; second && second->phase == BattleTutorial2::Tutorial2EnemySkill) {
        if (second->isEnemyskill)
            return false;
        cue(second->isEnemyskillOnce, SLOT_COUNT - 1);
    }
    return true;
}

// Slots end up 1 short of full and the draw timer 1.2 short, so the filled slots are charged by
// the time the draw comes, as CoDecisionSkill requires.
void MonsterBehaviour::TutorialResetCooltime()
{
    for (int slot = 0; slot < SLOT_COUNT; ++slot)
        Stats().monster.coolTimeArray[slot] = Row().GetSkillCt(slot) - 1;
    Stats().monster.coolTime = Row().cool_time - 1.2f;
}

void MonsterBehaviour::MonsterChainSkill(int nowSkillId)
{
    if (BattleUtils::HasAbility(*actor, StatusType::CHAIN_SKILL) && !std::exchange(actor->isChainSkill, true))
        Run(CoMonsterChainSkill(nowSkillId));
}

Task MonsterBehaviour::CoMonsterChainSkill(int nowSkillId)
{
    BattleClass::Skill& skill = Stats().skill;
    co_await While([&] { return skill.entry; });

    const int size = SlotsInPhase(), first = SLOTS_PER_PHASE * skill.phase;
    int offset = SearchSkillRandom(size);
    // A repeat moves on to the neighbouring slot; with three slots, offset 2 wraps round to 0.
    if (Row().GetSkillId(first + offset) == nowSkillId)
        offset = (offset + 1) % size;
    const int chained = Row().GetSkillId(first + offset);
    if (chained < 1) {
        actor->isChainSkill = false;
        co_return;
    }

    // The chained skill just borrows id. Both ids are put back once the queue has taken it, so the
    // skill that was queued before is still the next one.
    const int id = skill.id, nextId = skill.nextId;
    Enter(chained, 0.5f);
    co_await Seconds(0.5f);
    co_await While([&] { return skill.entry && !skill.play; }); // until the queue has taken it
    skill.id = id;
    skill.nextId = nextId;
}

} // namespace game
