// The battle in progress. The battle works on this record in place and writes it often (Share::FileSaveQB), so that it
// can go on after the game was closed. Names, types and order of the fields are the file's format, and nothing in it
// may vary in size.
#pragma once

#include "game/data/kinds/QuestType.h"
#include "game/model/Chara.h"
#include "game/model/battle/BattleRecords.h"

namespace game {

struct SaveQuestBattle {
    enum class State { NONE, BATTLE, FINISH };
    static constexpr int UNIT_SLOTS = 6;
    static constexpr int MONSTER_SLOTS = 3;

    bool resumeReq = false; // a battle was running when this was written
    bool resultReq = false; // a battle has ended and its result has not been sent
    bool initOnce = false;
    bool isBattleContinue = false;
    State state = State::NONE;
    bool initFinish = false;
    bool waveFinish = false;
    CharaArray unitCharaArray{UNIT_SLOTS};
    CharaArray monsterCharaArray{MONSTER_SLOTS};
    int wave = 0;
    int battleId = 0;
    int questId = 0;
    bool isHard = false;
    int64_t unionSessionId = 0; // -1 for none
    int partyNo = 0;
    int seed = 0;
    int enemyTarget = 0;
    int treasure0Count = 0, treasure1Count = 0, treasure2Count = 0; // by grade
    BattleClass::Summon summon;
    float burstGauge = 0; // the Tandem gauge
    int tandemStock = 0;
    bool isTandemPossible = false;
    QuestType questType = QuestType::MainNormal;
    bool host = false;
    BattleClass::QuestMission mission;
    float suspendTime = 0;

    float cheerGauge = 0;
    int cheer0Count = 0, cheer1Count = 0, cheer2Count = 0, cheer3Count = 0; // by kind
    int summonCount = 0, tandemCount = 0, dieCount = 0; // since the other members were last told
    int continueCount = 0;
    int allDeadCount = 0;
    bool isContinue = false;
    bool isHostWait = false;
    bool isAllDead = false;
    int64_t lastSaveTime = 0; // Unix seconds

    int givenDamage = 0;
    int givenBreak = 0;
    int breakCount = 0;
    int totalPreventPoint = 0;
    int actionCount = 0;
    int knockDownCount = 0;
    int healPoint = 0;
    bool isFriendRelief = false;
    bool isAllRelief = false;
    int allReliefCount = 0;

    float loadingTimeDefault = 0, loadingTimeUnion = 0, loadingTimeRaid = 0; // running averages in seconds
    int questContinueCount = 0;
    BattleClass::Raid raid;
    BattleClass::Labyrinth labyrinth;
    std::array<int64_t, UNIT_SLOTS> unitHpMaxArray{};
    std::array<int, UNIT_SLOTS> unitAddDamageLog{};

    // Keeps the loading times. References to the fighters stay good.
    void Clear();

    // These two write the file.
    void NotifyCountClear();
    void ResumeClearSave(); // the battle is over and cannot be resumed

    // An index out of range reads 0 and sets nothing.
    int GetTreasureCount(int grade) const;
    int GetCheerCount(int kind) const;
    void SetCheerCount(int kind, int count);

    // Takes a loading that began at this real time into the average of the quest's type.
    void SetTime(float startTime);

    DESCRIBE(SaveQuestBattle, (), resumeReq, resultReq, initOnce, isBattleContinue, state, initFinish, waveFinish,
        unitCharaArray, monsterCharaArray, wave, battleId, questId, isHard, unionSessionId, partyNo, seed, enemyTarget,
        treasure0Count, treasure1Count, treasure2Count, summon, burstGauge, tandemStock, isTandemPossible, questType,
        host, mission, suspendTime, cheerGauge, cheer0Count, cheer1Count, cheer2Count, cheer3Count, summonCount,
        tandemCount, dieCount, continueCount, allDeadCount, isContinue, isHostWait, isAllDead, lastSaveTime,
        givenDamage, givenBreak, breakCount, totalPreventPoint, actionCount, knockDownCount, healPoint, isFriendRelief,
        isAllRelief, allReliefCount, loadingTimeDefault, loadingTimeUnion, loadingTimeRaid, questContinueCount, raid,
        labyrinth, unitHpMaxArray, unitAddDamageLog)
};

} // namespace game
