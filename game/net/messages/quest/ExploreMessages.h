// Expeditions, of which one at most runs at a time. Times are Unix seconds.
#pragma once

#include "game/model/result/BootyNet.h"
#include "game/net/messages/base/Message.h"

namespace game {

struct ReceiveExploreList : ReceiveServerClass {
    struct ExploreListParam {
        int id = 0;
        int achievementRate = 0; // in percent
        int status = 0; // 0 open, 1 not yet open, 2 newly opened
        int remainingNum = 0; // how often it may still be finished early

        DESCRIBE(ExploreListParam, (), id, achievementRate, status, remainingNum)
    };

    struct ExploringParam {
        static constexpr int IDLE = 100, RUNNING = 101, COMPLETED = 102;

        int status = IDLE;
        int id = 0;
        int64_t endTime = 0;
        int costDiamond = 0; // of finishing at once

        DESCRIBE(ExploringParam, (), status, id, endTime, costDiamond)
    };

    SharedList<ExploreListParam> listParam; // one for each stage, in the order of the ids
    ExploringParam exploringParam;

    DESCRIBE(ReceiveExploreList, (), listParam, exploringParam)
};

struct SendExploreList : Request<ConnectID::EXPLORE_LIST, ReceiveExploreList> {};

struct ReceiveExploreStart : ReceiveServerClass {
    bool isSuccess = false;
    int costItemNum = 0; // what is left of the item that the stage consumes
    int64_t endTime = 0;

    DESCRIBE(ReceiveExploreStart, (), isSuccess, costItemNum, endTime)
};

struct SendExploreStart : Trade<ConnectID::EXPLORE_START, ReceiveExploreStart> {
    int id = 0;

    DESCRIBE(SendExploreStart, (), id)
};

struct ReceiveExploreCancel : ReceiveServerClass {
    bool isSuccess = false;

    DESCRIBE(ReceiveExploreCancel, (), isSuccess)
};

struct SendExploreCancel : Trade<ConnectID::EXPLORE_CANCEL, ReceiveExploreCancel> {};

struct ReceiveExploreResult : ReceiveServerClass {
    int status = 0;
    int expeditionId = 0;
    int64_t endUnixTime = 0;
    int nowAchiveRate = 0; // before this expedition
    int addAchiceRate = 0;
    BootyNet bootyNet;

    void Read(const PackValue& body);
};

struct SendExploreResult : Trade<ConnectID::EXPLORE_RESULT, ReceiveExploreResult> {};

struct ReceiveExploreFastEnd : ReceiveServerClass {
    int freeDiamond = 0; // the new totals
    int diamond = 0;
    SubResult subResult{}; // ALREADY_EXECUTED: it had ended by itself

    DESCRIBE(ReceiveExploreFastEnd, (), freeDiamond, diamond, subResult)
};

struct SendExploreFastEnd : Trade<ConnectID::EXPLORE_FASTEND, ReceiveExploreFastEnd> {
    int CostDiamond = 0; // the price that the player accepted

    DESCRIBE(SendExploreFastEnd, (), CostDiamond)
};

} // namespace game
