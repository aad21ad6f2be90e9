// A quest from its start to its last continue. A refusal still carries every position.
//
// `questType` is the server's numbering: 0 main, 1 main hard, 2 character, 3 event, 4 event hard.
#pragma once

#include "game/model/StockInfo.h"
#include "game/net/messages/base/Message.h"

namespace game {

struct QuestEntry {
    int questType = 0;
    int questId = 0;
    int partyNo = 0; // from 1
    int supportSummonMasterId = 0;
    int64_t supportUserId = 0;

    DESCRIBE(QuestEntry, (), questType, questId, partyNo, supportSummonMasterId, supportUserId)
};

struct QuestApReply : ReceiveServerClass {
    SubResult subResult{};
    int64_t unixTime = 0; // when the AP was `nowAp`
    int maxAp = 0;
    int nowAp = 0;
    int costAp = 0;
};

struct ReceiveQuestStart : QuestApReply {
    // One treasure box that a monster will drop.
    struct Drop {
        int wave = 0;
        int enemyNo = 0; // from 1
        int droptype = 0;
        int dropMotion = 0;

        DESCRIBE(Drop, (), wave, enemyNo, droptype, dropMotion)
    };

    SharedList<Drop> dropList;

    void Read(const PackValue& body);

    // The text of the battle's drop file: a JSON list of each drop's four numbers.
    static std::string ToJson(const SharedList<Drop>& dropList);
};

struct SendQuestStart : Trade<ConnectID::QUEST_START, ReceiveQuestStart>, QuestEntry {};

struct ReceiveQuestBattle : QuestApReply {
    void Read(const PackValue& body);
};

// Sent once, when the battle is first set up.
struct SendQuestBattle : Request<ConnectID::QUEST_BATTLE, ReceiveQuestBattle> {
    int questType = 0;
    int questId = 0;

    DESCRIBE(SendQuestBattle, (), questType, questId)
};

struct ReceiveQuestContinue : ReceiveServerClass {
    SubResult subResult{};
    int payDiamond = 0; // the new totals
    int freeDiamond = 0;
    int continueCount = 0; // continues left

    DESCRIBE(ReceiveQuestContinue, (), subResult, payDiamond, freeDiamond, continueCount)
};

struct SendQuestContinue : Request<ConnectID::QUEST_CONTINUE, ReceiveQuestContinue> {};

struct ReceiveQuestOpenLockedQuest : ReceiveServerClass {
    SubResult subResult{};
    int eventId = 0;
    int64_t eventTime = 0;
    SharedList<StockItemInfo> itemList;

    void Read(const PackValue& body);
};

struct SendQuestOpenLockedQuest : Trade<ConnectID::QUEST_OPEN_LOCKED_QUEST, ReceiveQuestOpenLockedQuest> {
    int event_id = 0;
    int item_id = 0; // the key

    DESCRIBE(SendQuestOpenLockedQuest, (), event_id, item_id)
};

} // namespace game
