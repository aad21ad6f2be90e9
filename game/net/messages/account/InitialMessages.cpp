#include "game/net/messages/account/InitialMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendInitialCreateSession>("/initial/createSession"),
    Endpoint::Of<SendInitialCreate>("/initial/create"),
    Endpoint::Of<SendInitialActivate>("/initial/activate"),
};

// No request goes to these two: the download of the tables builds its own address.
const EndpointRows masterDataRows{
    {ConnectID::MASTER_DATA, "/api/master_data/download/?version=", detail::ReadReply<ReceiveInitialCreateSession>,
        "masterData.url"},
    {ConnectID::DEV_MASTER_DATA, "/master_data/download/?version=", detail::ReadReply<ReceiveInitialCreateSession>,
        "masterData.devUrl"},
};

} // namespace

Bytes SendInitialCreate::Pack() const
{
    return Wire::Body().Add(GetDevice(), GetPlatform(), notificationToken).Pack();
}

} // namespace game
