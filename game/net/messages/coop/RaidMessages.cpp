/*
 * Registers the requests of a raid event's pages and unpacks the top page and the boss list. Both
 * replies begin with the phase, which decides whether the rest is read.
 */
#include "game/net/messages/coop/RaidMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendRaidTop>("/raid/top"),
    Endpoint::Repeatable<SendRaidRanking>("/raid/ranking"),
    Endpoint::Repeatable<SendRaidList>("/raid/list"),
    Endpoint::Repeatable<SendRaidJoin>("/raid/join"),
};

std::shared_ptr<ReceiveRaidList::RaidListParam> ParseBoss(const PackValue& element)
{
    using enum RaidEnum::NodeState;
    auto boss = std::make_shared<ReceiveRaidList::RaidListParam>();
    bool isFighting = false, hasReward = false;
    Wire::Read(element,
        {boss->raidBossUniqueId, boss->raidBossDataId, boss->bossLv, boss->bossHp, boss->needAp, boss->joinNum,
            boss->isCondition, isFighting, hasReward});
    // A level below 1 is raised to 1.
    boss->bossLv = std::max(boss->bossLv, 1);
    // Remaining HP decides which flag counts. With 0 HP, `isFighting` is ignored: a reward gives
    // ACCEPTANCE, none gives GENERATING.
    if (boss->bossHp > 0)
        boss->stateNode = isFighting ? JOING : NORMAL;
    else
        boss->stateNode = hasReward ? ACCEPTANCE : GENERATING;
    return boss;
}

} // namespace

void ReceiveRaidTop::Read(const PackValue& body)
{
    Wire::Read(body, {Wire::StopAt(phase, EventNet::Phase::END), isFirst});
}

Bytes SendRaidRanking::Pack() const
{
    // `rankingTop` is not among the described fields, so it has to be passed on here.
    return PackRankingSlice(raidEventId, rankingTop);
}

void ReceiveRaidList::Read(const PackValue& body)
{
    // At END the list stays as it was, empty in a new reply.
    Wire::Read(body, {Wire::StopAt(phase, EventNet::Phase::END), Wire::Each(list, ParseBoss)});
}

} // namespace game
