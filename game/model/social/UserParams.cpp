/*
 * Converts a player from a friend reply into a list row, replacing the whole row so that a reused
 * one keeps nothing of its previous player.
 */
#include "game/model/social/UserParams.h"

namespace game {

void UserBannerParam::Set(const UserNetParam& user)
{
    *this = {.userId = user.userId,
        .summonMId = user.lendMId,
        .summonArousal = user.lendArousal,
        .name = user.name,
        .rank = user.rank,
        .degreeId = user.degreeId,
        .degreeVal = user.degreeVal,
        .power = user.power,
        .lastLogin = user.timeLogin,
        .partnerId = user.partnerMId,
        .relevance = user.relevance};
}

} // namespace game
