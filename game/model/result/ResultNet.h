// Who took part in a battle and what it did for them, as its closing reply tells it.
#pragma once

#include "game/Prelude.h"
#include "game/model/FriendShip.h"
#include "game/model/SharedList.h"

namespace game {

struct PartyExpNet {
    int64_t uniqueId = 0;
    int masterId = 0;
    int64_t nowExp = 0; // after the battle
    int64_t riseExp = 0;
    int posId = 0; // the unit's slot in the party
};

// The player who lent the support summon.
struct ResultSupportNet {
    int userId = 0;
    std::string name;
    int rank = 0;
    int partnerId = 0;
    int degreeId = 0;
    int degreeVal = 0;
    Relevance relevance{};
    int lendId = 0;
    int lendArousal = 0;
    int64_t lastLogin = 0;

    DESCRIBE(ResultSupportNet, (), userId, name, rank, partnerId, degreeId, degreeVal, relevance, lendId, lendArousal,
        lastLogin)
};

// The battle points of everyone in a union or raid battle.
struct ResultRankNet {
    struct User {
        int id = 0;
        std::string name;
        Relevance relevance{};
        int point = 0;
        int rank = 0; // only the raid's result tells it
    };

    SharedList<User> ranks;
};

} // namespace game
