/*
 * Enters the transfer and link requests in the endpoint table and packs by hand the two
 * activations, whose bodies hold device data.
 */
#include "game/net/messages/account/TransferMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

// The two checks only ask, so they are the only `Repeatable` rows here.
const EndpointRows rows{
    Endpoint::Of<SendTransferCreate>("/transfer/create"),
    Endpoint::Of<SendTransferNewExcute>("/transfer/newExecute"),
    Endpoint::Of<SendTransferExcute>("/transfer/existExecute"),
    Endpoint::Of<SendTransferActivation>("/transfer/activation"),
    Endpoint::Of<SendLinkCreate>("/link/create"),
    Endpoint::Repeatable<SendLinkNewExecuteCheck>("/link/newExecuteCheck"),
    Endpoint::Repeatable<SendLinkExecuteCheck>("/link/existExecuteCheck"),
    Endpoint::Of<SendLinkNewExecute>("/link/newExecute"),
    Endpoint::Of<SendLinkExecute>("/link/existExecute"),
    Endpoint::Of<SendLinkActivate>("/link/activate"),
};

} // namespace

// Device and platform are no fields of the request, hence the override; their order is the body's.
Bytes SendTransferActivation::Pack() const
{
    return Wire::Body().Add(GetDevice(), GetPlatform(), notificationToken).Pack();
}

Bytes SendLinkActivate::Pack() const
{
    return Wire::Body().Add(GetDevice(), GetPlatform()).Pack();
}

} // namespace game
