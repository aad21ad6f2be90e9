/*
 * Judges the battle's missions by the party and by the deeds noted in the save record. Init copies
 * the mission ids from the battle's row; SuccessCheck finds the row of one id, lets Holds decide
 * and stores the outcome. Holds looks at a required character first, then at the single ids, and
 * leaves the runs of jobs and elements to HoldsForParty. Party and deeds are read at the moment of
 * the call, so an outcome may change from one call to the next.
 */
#include "game/battle/flow/BattleQuestMission.h"

#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/quests/QuestMissionData.h"
#include "game/data/records/units/UnitListData.h"

namespace game::BattleQuestMission {
namespace {

// The ids of QuestMissionData. Those that begin a run have one for each job or element after them.
enum QuestMissionEnum {
    FIRST_TIME_CLEAR = 1,
    NO_DIE,
    NO_CONTINUE,
    NO_SUMMON,
    LESS_THAN_R_PARTY,
    LESS_THAN_SR_PARTY,
    KNIGHT_PARTY,
    // Knights have 7, so the jobs take 7 to 12, the elements 13 to 18, and ATTACK_SKILL_ONCE is
    // 19.
    FIRE_PARTY = KNIGHT_PARTY + 6,
    ATTACK_SKILL_ONCE = FIRE_PARTY + 6,
    HEAL_SKILL_ONCE,
    BUFF_SKILL_ONCE,
    DEBUFF_SKILL_ONCE,
    TRINARY_PARTY,
    QUADRUPLE_PARTY,
    QUINTUPLE_PARTY,
    SKILL_END,
    FIRE_ONLY_PARTY,
};

constexpr int RUN_LENGTH = 6;
constexpr int RARE_R = 1, RARE_SR = 2;

int Count(Side party, auto matches)
{
    // Slots without a unit or without its row are passed over, so `matches` may use `udata`
    // unchecked.
    return static_cast<int>(std::ranges::count_if(
        party, [&](const BattleCharaObj* unit) { return unit->IsFilled() && unit->udata && matches(*unit); }));
}

int CountRarer(Side party, int rarity)
{
    return Count(party, [=](const BattleCharaObj& unit) { return static_cast<int>(unit.udata->rarity) > rarity; });
}

bool HoldsForParty(int id, Side party)
{
    const auto isInRun = [id](int first) { return id >= first && id < first + RUN_LENGTH; };
    const auto countElement = [&](int first) {
        return Count(party, [=](const BattleCharaObj& unit) { return static_cast<int>(unit.element) == id - first; });
    };
    // One unit of the job is enough: id 9 asks for job 9 - 7 = 2. The elements below ask for four
    // units, or for six in the last run.
    if (isInRun(KNIGHT_PARTY))
        return Count(
            party, [=](const BattleCharaObj& unit) { return static_cast<int>(unit.job) == id - KNIGHT_PARTY; });
    if (isInRun(FIRE_PARTY))
        return countElement(FIRE_PARTY) >= 4;
    return isInRun(FIRE_ONLY_PARTY) && countElement(FIRE_ONLY_PARTY) >= 6;
}

bool Holds(const QuestMissionData& row, Side party)
{
    // A required character decides alone; the row's id is then not looked at.
    if (row.chara_id >= 1)
        return Count(party, [&](const BattleCharaObj& unit) { return unit.udata->chara_id == row.chara_id; }) > 0;

    const BattleClass::QuestMission& deeds = SaveQB().mission;
    const int size = Count(party, [](const BattleCharaObj&) { return true; });
    switch (row.id) {
    case FIRST_TIME_CLEAR: return !deeds.isClearQuest;
    case NO_DIE: return !deeds.isDie;
    case NO_CONTINUE: return !deeds.isContinue;
    case NO_SUMMON: return !deeds.isSummonUse;
    // Rarity R itself is still allowed, as just the units above it are counted.
    case LESS_THAN_R_PARTY: return CountRarer(party, RARE_R) == 0;
    case LESS_THAN_SR_PARTY: return CountRarer(party, RARE_SR) == 0;
    case ATTACK_SKILL_ONCE: return deeds.isAttackSkill;
    case HEAL_SKILL_ONCE: return deeds.isHealSkill;
    case BUFF_SKILL_ONCE: return deeds.isBuffSkill;
    case DEBUFF_SKILL_ONCE: return deeds.isDebuffSkill;
    case TRINARY_PARTY: return size <= 3;
    case QUADRUPLE_PARTY: return size <= 4;
    case QUINTUPLE_PARTY: return size <= 5;
    case SKILL_END: return deeds.isSkillEnd;
    default: return HoldsForParty(row.id, party);
    }
}

} // namespace

void Init()
{
    BattleClass::QuestMission& mission = SaveQB().mission;
    const QuestBattleData* battle = BattleUtils::GetBattleData();
    for (int index = 0; index < BattleClass::QuestMission::COUNT; ++index) {
        mission.missionId[index] = battle ? battle->GetMissionId(index) : 0;
        // Other outcomes stay as the record has them, which keeps those of a resumed battle.
        if (mission.missionId[index] == 0)
            mission.isMissionSuccess[index] = false;
    }
}

bool SuccessCheck(int index, Side party)
{
    BattleClass::QuestMission& mission = SaveQB().mission;
    // Here at() throws for a wrong index, before the unchecked accesses that follow.
    if (mission.isMissionClearOnce.at(index))
        return mission.isMissionSuccess[index] = true;
    const QuestMissionData* row = Tables().GetTable<QuestMissionData>().Find(mission.missionId[index]);
    return row && (mission.isMissionSuccess[index] = Holds(*row, party));
}

} // namespace game::BattleQuestMission
