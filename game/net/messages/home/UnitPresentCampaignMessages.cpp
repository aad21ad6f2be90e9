/*
 * Registers the campaign's requests and reads the draw's reply, the one reply here whose success
 * arrives as a number.
 */
#include "game/net/messages/home/UnitPresentCampaignMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendUnitPresentCampaignIsLotteryPulled>("/unit_present_campaign/isLotteryPulled"),
    Endpoint::Of<SendUnitPresentCampaignPullLottery>("/unit_present_campaign/pullLottery"),
    Endpoint::Of<SendUnitPresentCampaignReceiveShareDia>("/unit_present_campaign/receiveShareDia"),
};

} // namespace

void ReceiveUnitPresentCampaignPullLottery::Read(const PackValue& body)
{
    // Only 1 counts as success; 0, 2 or any other number leaves sucsess false.
    int outcome = 0;
    Wire::Read(body, {outcome, listId});
    sucsess = outcome == 1;
}

} // namespace game
