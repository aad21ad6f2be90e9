/*
 * Registers the requests of a raid battle, from start to rewards, and handles the bodies that
 * contain nested arrays or need parsers. The single and the multiple result fill the same fields,
 * but differ in two places: how a rank row is read and whether the support may be empty.
 */
#include "game/net/messages/coop/RaidBattleMessages.h"

#include "game/net/messages/base/Endpoints.h"
#include "game/net/messages/base/RewardParsers.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendRaidBattleStart>("/raid_battle/start"),
    Endpoint::Repeatable<SendRaidBattleUpdate>("/raid_battle/update"), // it tells totals
    Endpoint::Repeatable<SendRaidBattleSendRelief>("/raid_battle/sendRelief"),
    Endpoint::Of<SendRaidBattleGetRelief>("/raid_battle/getRelief"),
    Endpoint::Of<SendRaidBattleContinue>("/raid_battle/continue"),
    Endpoint::Repeatable<SendRaidBattlePullout>("/raid_battle/pullout"),
    Endpoint::Of<SendRaidBattleResult>("/raid_battle/result"),
    Endpoint::Of<SendRaidBattleMultiResult>("/raid_battle/multiResult"),
};

std::shared_ptr<ResultRankNet::User> ParseRank(const PackValue& element)
{
    auto user = std::make_shared<ResultRankNet::User>();
    Wire::Read(element, {user->id, user->name, user->rank, user->relevance, user->point});
    return user;
}

std::shared_ptr<ResultRankNet::User> ParseMultiRank(const PackValue& element)
{
    auto user = std::make_shared<ResultRankNet::User>();
    // The third position, which the single result reads as `rank`, must be present but is dropped.
    // Without the skip, `relevance` would be read from it.
    Wire::Read(element, {user->id, user->name, Wire::Skip(), user->relevance, user->point});
    return user;
}

ResultSupportNet ParseSupportIfAny(const PackValue& element)
{
    ResultSupportNet support{.relevance = Relevance::FRIEND};
    // An empty array keeps the defaults set above; anything longer must be a whole record, or
    // reading raises.
    if (element.Size() > 0)
        Wire::ReadValue(element, support);
    return support;
}

} // namespace

void ReceiveRaidBattleStart::Read(const PackValue& body)
{
    Wire::Read(body, {serverResult, {apUnixTime, apMax, apCurrent, apUse}});
}

Bytes SendRaidBattleStart::Pack() const
{
    // The body has three positions: boss, party and a nested array of the three support values.
    // Both bodies are temporaries that die with this statement, so keep the chain in one piece.
    return Wire::Body()
        .Add(raidBossUniqueId, partyNo)
        .Nest(Wire::Body().Add(supportSummonUserId, supportSummonMasterId, supportSummonArousal))
        .Pack();
}

void ReliefReply::Read(const PackValue& body)
{
    // Serves the replies to both relief requests; the two waiting times share one nested array.
    Wire::Read(body, {subResult, {allCoolSecondTime, friendCoolSecondTime}});
}

void ReceiveRaidBattleResult::Read(const PackValue& body)
{
    Wire::Read(body, {Wire::By(bootyNet, ParseBooty), support, Wire::Each(battleRank.ranks, ParseRank)});
}

void ReceiveRaidBattleMultiResult::Read(const PackValue& body)
{
    Wire::Read(body,
        {Wire::By(bootyNet, ParseBooty), Wire::By(support, ParseSupportIfAny),
            Wire::Each(battleRank.ranks, ParseMultiRank)});
}

} // namespace game
