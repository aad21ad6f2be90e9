// Another player, as the lists of friends, applicants and blocked players know them. Times are Unix seconds.
#pragma once

#include "game/Prelude.h"
#include "game/model/FriendShip.h"

namespace game {

// As the friend replies carry them.
struct UserNetParam {
    int userId = 0;
    std::string name;
    int rank = 0;
    std::string comment;
    int64_t timeLogin = 0;
    int partnerMId = 0;
    int lendMId = 0;
    int lendArousal = 0;
    Relevance relevance{};
    int degreeId = 0;
    int degreeVal = 0;
    int power = 0;

    DESCRIBE(UserNetParam, (), userId, name, rank, comment, timeLogin, partnerMId, lendMId, lendArousal, relevance,
        degreeId, degreeVal, power)
};

// As a row of a list shows them.
struct UserBannerParam {
    int64_t userId = 0; // the id that requests take, not the public one
    int summonMId = 0;
    int summonArousal = 0;
    std::string name;
    int rank = 0;
    int degreeId = 0;
    int degreeVal = 0; // 0 shows none
    int power = 0; // a negative one is hidden
    int64_t lastLogin = 0;
    int partnerId = 0;
    Relevance relevance{};

    void Set(const UserNetParam& user);
};

} // namespace game
