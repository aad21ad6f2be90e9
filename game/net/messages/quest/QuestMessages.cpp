/*
 * Pairs the quest requests with their paths, unpacks the three replies that are read by hand and
 * writes a drop list as JSON text. None of these reads stops at a refusal.
 */
#include "game/net/messages/quest/QuestMessages.h"

#include "game/net/messages/base/Endpoints.h"
#include "game/net/messages/base/StockParsers.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Of<SendQuestStart>("/quest/start"),
    Endpoint::Repeatable<SendQuestBattle>("/quest/battle"),
    Endpoint::Of<SendQuestContinue>("/quest/continue"),
    Endpoint::Of<SendQuestOpenLockedQuest>("/quest/openLockedQuest"),
};

} // namespace

void ReceiveQuestStart::Read(const PackValue& body)
{
    Wire::Read(body, {subResult, {unixTime, maxAp, nowAp, costAp}, dropList});
}

std::string ReceiveQuestStart::ToJson(const SharedList<Drop>& dropList)
{
    // Each drop becomes a text of its own first, so that the join puts commas only between them:
    // two drops give [[1,2,0,3],[2,1,1,0]], and an empty list gives []. No element may be null.
    std::vector<std::string> drops;
    for (const auto& drop : dropList)
        drops.push_back(fmt::format("[{},{},{},{}]", drop->wave, drop->enemyNo, drop->droptype, drop->dropMotion));
    return fmt::format("[{}]", fmt::join(drops, ","));
}

void ReceiveQuestBattle::Read(const PackValue& body)
{
    Wire::Read(body, {subResult, {unixTime, maxAp, nowAp, costAp}});
}

void ReceiveQuestOpenLockedQuest::Read(const PackValue& body)
{
    Wire::Read(body, {subResult, {eventId, eventTime}, Wire::Each(itemList, ParseStockItem)});
}

} // namespace game
