/*
 * Registers the evolution tree requests and reads their replies: the get reply straight into its
 * fields, both set replies through one parser shared by way of EvolTreeReply.
 */
#include "game/net/messages/units/EvolTreeMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendEvolTreeGet>("/evoltree/get"),
    Endpoint::Of<SendEvolTreeSet>("/evoltree/set"),
    Endpoint::Of<SendEvolTreeSetAll>("/evoltree/setAll"),
};

} // namespace

void ReceiveEvolTreeGet::Read(const PackValue& body)
{
    Wire::Read(body, {evoltreeLv, Wire::Partial(acquires)});
}

auto EvolTree::Util::EvolTreeNetwork::Parse(const PackValue& body) -> Receive
{
    Receive info;
    // These names are references into info, so reading into them fills info.useDiamondInfo.
    auto& [paid, free, used, isUsed] = info.useDiamondInfo;
    // The three diamond counts form one nested group. Check isUseDiamond before using them, since
    // a count of 0 doesn't tell whether the group was set.
    Wire::Read(body, {info.evoltreeLv, info.acquires, info.useItemInfoList, Wire::IfAny(isUsed, {paid, free, used})});
    return info;
}

void EvolTreeReply::Read(const PackValue& body)
{
    info = EvolTree::Util::EvolTreeNetwork::Parse(body);
}

} // namespace game
