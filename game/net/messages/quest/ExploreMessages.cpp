/*
 * Pairs the five expedition requests with their paths and unpacks the result, whose values come in
 * nested groups.
 */
#include "game/net/messages/quest/ExploreMessages.h"

#include "game/net/messages/base/Endpoints.h"
#include "game/net/messages/base/RewardParsers.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendExploreList>("/explore/list"),
    Endpoint::Of<SendExploreStart>("/explore/start"),
    Endpoint::Of<SendExploreCancel>("/explore/cancel"),
    Endpoint::Of<SendExploreResult>("/explore/result"),
    Endpoint::Of<SendExploreFastEnd>("/explore/fastEnd"),
};

} // namespace

void ReceiveExploreResult::Read(const PackValue& body)
{
    // The groups must keep this order. The first rate is the one before the expedition, so 40 and
    // 15 mean 55 afterwards.
    Wire::Read(
        body, {{status, expeditionId, endUnixTime}, {nowAchiveRate, addAchiceRate}, Wire::By(bootyNet, ParseBooty)});
}

} // namespace game
