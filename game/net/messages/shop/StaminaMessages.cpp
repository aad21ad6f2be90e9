/*
 * Pairs the two ways of recovering AP with their paths and reads their replies, which begin alike
 * and differ in the last group, what was spent.
 */
#include "game/net/messages/shop/StaminaMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Of<SendStaminaDiamond>("/stamina/diamond"),
    Endpoint::Of<SendStaminaItem>("/stamina/item"),
};

} // namespace

void ReceiveStaminaDiamond::Read(const PackValue& body)
{
    // The braces nest as the body does, so a field must stay in its group.
    Wire::Read(body, {subResult, {unixTime, maxAp, nowAp, recoveryAp}, {payDiamond, freeDiamond, usedDiamond}});
}

void ReceiveStaminaItem::Read(const PackValue& body)
{
    Wire::Read(body, {subResult, {unixTime, maxAp, nowAp, recoveryAp}, {usedItemMasterId, itemCount, usedCount}});
}

} // namespace game
