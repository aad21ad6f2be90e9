// The end of a quest, fought or skipped with tickets, and its rewards.
#pragma once

#include "game/model/result/BootyNet.h"
#include "game/model/result/ResultNet.h"
#include "game/net/messages/base/Message.h"
#include "game/net/messages/quest/QuestMessages.h"

namespace game {

// After a refusal there are no rewards. The "now" values are the player's new totals.
struct QuestRewardReply : ReceiveServerClass {
    struct MissionParam {
        bool clear = false;
        int getFreeDiamond = 0;

        DESCRIBE(MissionParam, (), clear, getFreeDiamond)
    };

    SubResult result{};
    std::array<MissionParam, 3> mission;
    int64_t nowExp = 0, addExp = 0;
    SharedList<PartyExpNet> partyExp;
    int nowGold = 0, addGold = 0;
    int eventId = 0; // the point event that the quest belongs to; 0 for none
    int64_t nowPoint1 = 0, addPoint1 = 0;
    int64_t nowPoint2 = 0, addPoint2 = 0;
    BootyNet bootyNet;
    ResultSupportNet support;
    bool canRetry = false;
    int releaseHiddenID = 0; // a hidden quest that has now appeared; 0 for none

    void Read(const PackValue& body);
};

struct ReceiveQuestEnd : QuestRewardReply {};

struct SendQuestEnd : Request<ConnectID::QUEST_END, ReceiveQuestEnd> {
    enum class Result { Cleared, GivenUp, Defeated };

    Result result{};
    std::deque<bool> newMissions; // achieved, in the missions' order

    DESCRIBE(SendQuestEnd, (), result, newMissions)
};

struct ReceiveQuestSkip : QuestRewardReply {
    struct Item {
        int masterId = 0;
        int count = 0; // what is left
        int usedCount = 0;

        DESCRIBE(Item, (), masterId, count, usedCount)
    };

    SharedList<Item> ticketList;

    // Set after a refusal too, so that the page can offer to recover AP.
    int64_t unixTime = 0;
    int maxAp = 0;
    int nowAp = 0;
    int recoveryAp = 0;

    void Read(const PackValue& body);
};

struct SendQuestSkip : Trade<ConnectID::QUEST_SKIP, ReceiveQuestSkip>, QuestEntry {
    int skipTicketCount = 0;

    DESCRIBE(SendQuestSkip, (QuestEntry), skipTicketCount)
};

} // namespace game
