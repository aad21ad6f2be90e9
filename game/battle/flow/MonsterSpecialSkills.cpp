// At each of two thresholds of its hit points a monster plays up to three skills in a row.
#include "game/battle/flow/MonsterBehaviour.h"

#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/data/records/battle/MonsterData.h"

namespace game {
namespace {

constexpr int REACH_CNT = 2;
constexpr int REACH_SKILL_CNT = 3;
constexpr float NOTICE_SECONDS = 3;

} // namespace

// And has not played it yet.
bool MonsterBehaviour::HasReached(int threshold) const
{
    return Stats().hp <= BattleUtils::WidePercent(Stats().hpMax, Row().GetReachHp(threshold))
        && !Stats().skill.isSpecialSkill[threshold];
}

void MonsterBehaviour::CheckMonsterspecialSkill()
{
    if (BattleUtils::IsQuest(QuestType::Raid) && !actor->GetBattle().raid->IsSetUpOk())
        return;
    // Each run plays one step, and the next starts only when it has ended, so the skills of a
    // threshold can't overlap.
    if (specialSkill.HasEnded() && (HasReached(0) || HasReached(1)))
        specialSkill = Run(CoSpecialSkill());
}

// One step of the sequence for each run.
Task MonsterBehaviour::CoSpecialSkill()
{
    BattleClass::Skill& skill = Stats().skill;
    for (int threshold = 0; threshold < REACH_CNT; ++threshold) {
        // Nothing is counted here, so a step that is held back by another skill is tried again by
        // a later run.
        if (!HasReached(threshold) || skill.entry || actor->isSkillNotice)
            continue;
        // Only the first step of a threshold saves the normal skills, for EndSpecialSkill to put
        // back after the last.
        if (skill.specialCntSkill == 0) {
            bufferSkillId = skill.id;
            bufferSkillNextId = skill.nextId;
            ResetCooltime(false);
        }
        if (skill.specialCntSkill >= REACH_SKILL_CNT)
            co_return EndSpecialSkill(threshold);

        // reachCnt, the number of thresholds done, picks the set, and specialCntSkill the skill in
        // it. With the ids 7, 9 and 0 two runs play a skill, and the third ends the threshold at
        // the 0.
        const int skillId = Row().GetReachSkillId(skill.reachCnt, skill.specialCntSkill);
        if (skillId >= 1) {
            SetReady(skillId, -1);
            co_await Seconds(NOTICE_SECONDS);
            co_await While([&] { return skill.entry; }); // a normal skill may have slipped in
            Enter(skillId, 1);
        }
        ++skill.specialCntSkill;
        if (skillId == 0)
            EndSpecialSkill(threshold);
    }
}

void MonsterBehaviour::EndSpecialSkill(int threshold)
{
    BattleClass::Skill& skill = Stats().skill;
    skill.isSpecialSkill[threshold] = true;
    // Back to 0, so that the next threshold starts with its first skill and saves the normal ones
    // afresh.
    skill.specialCntSkill = 0;
    ++skill.reachCnt;
    skill.id = bufferSkillId;
    skill.nextId = bufferSkillNextId;
    isMonsterSkillNotice = false;
}

void MonsterBehaviour::RaidEntrySpecialSkill()
{
    for (int threshold = 0; threshold < REACH_CNT; ++threshold) {
        if (HasReached(threshold))
            EndSpecialSkill(threshold);
    }
}

void MonsterBehaviour::LabyrinthResume()
{
    for (int threshold = 0; threshold < REACH_CNT; ++threshold) {
        if (HasReached(threshold)) {
            // Only the mark and the count change; skill.id, skill.nextId and specialCntSkill keep
            // their stored values.
            Stats().skill.isSpecialSkill[threshold] = true;
            ++Stats().skill.reachCnt;
        }
    }
}

} // namespace game
