/*
 * Pairs the blacklist requests with their paths and turns the list's body into user records, one
 * ParseUserBanner call for each row.
 */
#include "game/net/messages/social/BlacklistMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendBlacklist>("/blacklist/list"),
    Endpoint::Of<SendAddBlacklist>("/blacklist/add"),
    Endpoint::Repeatable<SendRemoveBlacklist>("/blacklist/remove"),
};

} // namespace

std::shared_ptr<UserBannerParam> ParseUserBanner(const PackValue& element)
{
    auto user = std::make_shared<UserBannerParam>();
    // Fields are matched by position. Skip passes over the fourth, which is not kept; without it
    // lastLogin and all after it would take their neighbour's value.
    Wire::Read(element,
        {user->userId, user->name, user->rank, Wire::Skip(), user->lastLogin, user->partnerId, user->summonMId,
            user->summonArousal, user->relevance, user->degreeId, user->degreeVal, user->power});
    return user;
}

void ReceiveBlacklist::Read(const PackValue& body)
{
    Wire::ReadEach(body, blacklist, ParseUserBanner);
}

} // namespace game
