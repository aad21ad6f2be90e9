/*
 * Reads a slice of the power ranking and marks the player's own row.
 */
#include "game/net/messages/events/PowerRankingMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendTotalPowerRanking>("/power/ranking"),
};

} // namespace

void ReceiveTotalPowerRanking::Read(const PackValue& body)
{
    auto& [self, rows, info] = param;
    // The phase leads while the rest of `info` comes last, so its fields are filled in two places.
    Wire::Read(body, {info.phase, self, rows, {info.openId, info.timeStart, info.timeEnd}});
    self.isSelf = true;
    // Compares places, so it has to run after the read.
    for (const auto& row : rows)
        row->isSelf = row->ranking == self.ranking;
}

} // namespace game
