/*
 * Ties the requests around a union battle to their paths and unpacks the two replies that are not
 * simply their fields in order. The start reply carries a whole poll body, so the battle gets its
 * first state together with the start. The result reply mixes nested groups with lists that have
 * their own parsers.
 */
#include "game/net/messages/coop/CoopMessages.h"

#include "game/net/messages/base/Endpoints.h"
#include "game/net/messages/base/RewardParsers.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendCoopReady>("/coop/ready"),
    Endpoint::Repeatable<SendCoopStart>("/coop/start"),
    Endpoint::Of<SendCoopContinue>("/coop/continue"),
    Endpoint::Repeatable<SendCoopRetire>("/coop/retire"),
    Endpoint::Of<SendCoopResult>("/coop/result"),
};

ReceiveCoopUpdate ParseUpdate(const PackValue& body)
{
    ReceiveCoopUpdate update;
    update.Read(body);
    return update;
}

std::shared_ptr<ResultRankNet::User> ParseRank(const PackValue& element)
{
    auto user = std::make_shared<ResultRankNet::User>();
    // No position carries a place number here, so `rank` keeps its default.
    Wire::Read(element, {user->id, user->name, user->relevance, user->point});
    return user;
}

} // namespace

void ReceiveCoopStart::Read(const PackValue& body)
{
    Wire::Read(body, {selfIndex, userInfoList, Wire::By(update, ParseUpdate), countinueCount, stamina});
}

void ReceiveCoopStart::PrintList(std::string_view label, std::span<const std::string> list)
{
    // An empty list prints the label alone, without a line break.
    Log::Message("<color=yellow>[{}]</color>{}{}", label, fmt::join(list, "\n"), list.empty() ? "" : "\n");
}

void ReceiveCoopResult::Read(const PackValue& body)
{
    // An empty event group leaves the id and points at 0 in a new reply. Points are kept in 64
    // bits but must fit 32: 2147483648 raises.
    Wire::Read(body,
        {
            {updateTime, maxAp, nowAp, usedAp},
            {nowExp, addExp},
            Wire::Each(partyExp, ParsePartyExp),
            {nowGold, addGold},
            listPassItem,
            Wire::IfAny({eventId, Wire::As<int32_t>(nowPoint1), Wire::As<int32_t>(addPoint1),
                Wire::As<int32_t>(nowPoint2), Wire::As<int32_t>(addPoint2)}),
            Wire::By(bootyNet, ParseBooty),
            support,
            Wire::Each(battleRank.ranks, ParseRank),
        });
}

} // namespace game
