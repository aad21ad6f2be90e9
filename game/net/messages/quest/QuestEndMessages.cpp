/*
 * Pairs the two requests with their paths and reads the rewards that both replies share. A skip
 * reads the shared part first, then takes its tickets and AP from the positions behind it.
 */
#include "game/net/messages/quest/QuestEndMessages.h"

#include "game/net/messages/base/Endpoints.h"
#include "game/net/messages/base/RewardParsers.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Of<SendQuestEnd>("/quest/end"),
    Endpoint::Of<SendQuestSkip>("/quest/skip"),
};

} // namespace

void QuestRewardReply::Read(const PackValue& body)
{
    Wire::Read(body,
        {
            Wire::StopAtRefusal(result),
            mission,
            {nowExp, addExp},
            Wire::Each(partyExp, ParsePartyExp),
            {nowGold, addGold},
            Wire::IfAny({eventId, Wire::As<int32_t>(nowPoint1), Wire::As<int32_t>(addPoint1),
                Wire::As<int32_t>(nowPoint2), Wire::As<int32_t>(addPoint2)}),
            Wire::By(bootyNet, ParseBooty),
            support,
            canRetry,
            releaseHiddenID,
        });
}

void ReceiveQuestSkip::Read(const PackValue& body)
{
    // The shared reply fills positions 0 to 9, so these two follow it; a value added there would
    // move both.
    constexpr size_t TICKETS = 10, AP = 11;
    QuestRewardReply::Read(body);
    // Needs the result that the base call has just set. After a refusal the tickets are left
    // alone, but the AP is still read.
    if (result == SubResult::SUCCESS)
        Wire::ReadValue(body[TICKETS], ticketList);
    Wire::Read(body[AP], {unixTime, maxAp, nowAp, recoveryAp});
}

} // namespace game
