// The records that belong to a battle as a whole. Times are seconds. Stored in the battle's save file.
#pragma once

#include "game/Prelude.h"

namespace game::BattleClass {

// What a Tandem and a summon add, during a boss's countdown, towards preventing its special action.
constexpr int PreventPointTandem = 100;
constexpr int PreventPointSummon = 30;

// Slot 0 is the player's summon, slot 1 the friend's.
struct Summon {
    std::array<int, 2> masterIdArray{}; // 0 for none
    std::array<float, 2> gaugeArray{}; // ready from 1
    std::array<float, 2> timeArray{}; // for the gauge to fill
    std::array<int, 2> arousalArray{};
    bool entry = false; // a summon is being carried out

    void Clear() { *this = {}; }
    DESCRIBE(Summon, (), masterIdArray, gaugeArray, timeArray, arousalArray, entry)
};

struct QuestMission {
    static constexpr int COUNT = 3;

    std::array<int, COUNT> missionId{}; // 0 for none
    std::array<bool, COUNT> isMissionClearOnce{}; // in an earlier play
    std::array<bool, COUNT> isMissionSuccess{}; // in this one
    std::array<int, COUNT> param{};
    bool isClearQuest = false;
    bool isDie = false;
    bool isContinue = false;
    bool isSummonUse = false;
    bool isSkillEnd = false; // a unit's skill finished a monster off
    bool isAttackSkill = false, isHealSkill = false, isBuffSkill = false, isDebuffSkill = false;

    void Clear() { *this = {}; }
    DESCRIBE(QuestMission, (), missionId, isMissionClearOnce, isMissionSuccess, param, isClearQuest, isDie, isContinue,
        isSummonUse, isSkillEnd, isAttackSkill, isHealSkill, isBuffSkill, isDebuffSkill)
};

// The steps of a raid boss's special action.
enum class SpecialActionState { None, Init, Idle, Start, Warning, Skill };

struct Raid {
    SpecialActionState state = SpecialActionState::None;
    float intervalTime = 0; // until the next special action
    float preventTime = 0; // left to prevent it
    float skillTime = 0; // left of it
    int auraCount = 0; // special actions begun
    int number = 0; // special actions not prevented
    int64_t sessionId = 0; // -1 for none
    int bossLv = 0;
    int bossDataId = 0;

    void Clear() { *this = {.sessionId = -1}; }
    DESCRIBE(Raid, (), state, intervalTime, preventTime, skillTime, auraCount, number, sessionId, bossLv, bossDataId)
};

struct Labyrinth {
    enum class SubQuestType { None, LabyrinthBoss };

    int iconId = 0; // -1 for none
    SubQuestType subQuestType = SubQuestType::None;
    float gameTime = 0; // left of the time limit

    void Clear() { *this = {.iconId = -1}; }
    DESCRIBE(Labyrinth, (), iconId, subQuestType, gameTime)
};

} // namespace game::BattleClass
