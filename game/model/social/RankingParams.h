// Slices of the rankings of events, raids and battle power. Times are Unix seconds.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/EventNet.h"
#include "game/model/SharedList.h"

namespace game {

struct EventRankingParam {
    int64_t ranking = 0; // the place, from 1; 0 for none
    int64_t targetValue = 0; // what is ranked
    int64_t userID = 0;
    std::string name;
    int rank = 0; // the player's own level
    int partnerMId = 0;
    int degreeId = 0;
    int degreeVal = 0;

    DESCRIBE(EventRankingParam, (), ranking, targetValue, userID, name, rank, partnerMId, degreeId, degreeVal)
};

struct EventRankingNetParam {
    EventNet::Phase phase{};
    int myRank = 0; // the player's place; 0 for none
    SharedList<EventRankingParam> listRank;
};

struct BattlePowerRankingParam : EventRankingParam {
    bool isSelf = false;
};

struct BattlePowerRankingNetParam {
    NESTED_ENUM(Phase, IN_HOLDING, IN_AGGREGATE, END_AGGREGATE, PRIVATE, MAX)

    struct Info {
        Phase phase{};
        int openId = 0; // the ranking's serial number
        int64_t timeStart = 0;
        int64_t timeEnd = 0;
    };

    BattlePowerRankingParam self;
    SharedList<BattlePowerRankingParam> listRank;
    Info info;
};

} // namespace game
