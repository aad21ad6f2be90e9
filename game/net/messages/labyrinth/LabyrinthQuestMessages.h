// A battle or a story at an icon of the labyrinth. The hit points of units and monsters carry over between battles.
#pragma once

#include "game/model/labyrinth/LabyrinthBonusInfo.h"
#include "game/model/labyrinth/LabyrinthNet.h"
#include "game/net/messages/base/Message.h"
#include "game/net/messages/quest/QuestEndMessages.h"

namespace game {

struct LabyrinthUnitHp {
    int id = 0; // the master id
    int64_t maxHp = 0;
    int64_t hp = 0;

    DESCRIBE(LabyrinthUnitHp, (), id, maxHp, hp)
};

struct LabyrinthWave {
    int wave = 0; // 0: the battle starts afresh
    int hp1 = 0, hp2 = 0, hp3 = 0; // of its monsters; -1 for a beaten one

    DESCRIBE(LabyrinthWave, (), wave, hp1, hp2, hp3)
};

struct ReceiveLabyrinthQuestStart : ReceiveServerClass {
    struct Unit {
        int id = 0;
        int maxHp = 0;
        int hp = 0;

        DESCRIBE(Unit, (), id, maxHp, hp)
    };

    SubResult subResult{};
    SharedList<Unit> unitList;
    SharedList<ReceiveQuestStart::Drop> dropList;

    DESCRIBE(ReceiveLabyrinthQuestStart, (), subResult, unitList, dropList)
};

struct SendLabyrinthQuestStart : Trade<ConnectID::LABYRINTH_QUEST_START, ReceiveLabyrinthQuestStart> {
    using Unit = LabyrinthUnitHp;

    int iconId = 0;
    int partyId = 0; // from 1
    std::vector<Unit> unitList;

    DESCRIBE(SendLabyrinthQuestStart, (), iconId, partyId, unitList)
};

struct ReceiveLabyrinthQuestBattle : ReceiveServerClass {
    using Monster = LabyrinthWave;

    SubResult subResult{};
    Monster monster;

    DESCRIBE(ReceiveLabyrinthQuestBattle, (), subResult, monster)
};

struct SendLabyrinthQuestBattle : Request<ConnectID::LABYRINTH_QUEST_BATTLE, ReceiveLabyrinthQuestBattle> {
    int iconId = 0;

    DESCRIBE(SendLabyrinthQuestBattle, (), iconId)
};

// After a refusal nothing else is set. It is unreadable while the item table lacks the labyrinth's two items.
struct ReceiveLabyrinthQuestEnd : ReceiveServerClass {
    struct PassItem {
        KindParam::Category category{}; // a material or an item
        int id = 0;
        int num = 0; // now owned
        int sub = 0;

        DESCRIBE(PassItem, (), category, id, num, sub)
    };

    SubResult subResult{};
    std::array<ReceiveQuestEnd::MissionParam, 3> mission;
    int64_t nowExp = 0, addExp = 0;
    std::vector<PartyLabyrinthNet> partyList;
    int nowGold = 0, addGold = 0;
    SharedList<PassItem> listPassItem;
    BootyNet bootyNet;
    LabyrinthDropNet labyrinthDropNet;
    Labyrinth::LabyrinthBonusInfo bonusNet;
    bool isGetBonus = false;

    void Read(const PackValue& body);
};

struct SendLabyrinthQuestEnd : Request<ConnectID::LABYRINTH_QUEST_END, ReceiveLabyrinthQuestEnd> {
    enum class State { None, Clear, GameOver, TimeOver, Retire };
    using Unit = LabyrinthUnitHp;
    using Monster = LabyrinthWave;

    int iconId = 0;
    State state{};
    int partyNo = 0; // from 1
    std::vector<Unit> unitList;
    Monster monster;
    std::array<bool, 3> mission{};

    DESCRIBE(SendLabyrinthQuestEnd, (), iconId, state, partyNo, unitList, monster, mission)
};

struct ReceiveLabyrinthQuestScenario : ReceiveServerClass {
    SubResult subResult{};
    int getDiamond = 0;

    void Read(const PackValue& body);
};

struct SendLabyrinthQuestScenario : Trade<ConnectID::LABYRINTH_QUEST_SCENARIO, ReceiveLabyrinthQuestScenario> {
    int labyrinthIconDataId = 0;

    DESCRIBE(SendLabyrinthQuestScenario, (), labyrinthIconDataId)
};

} // namespace game
