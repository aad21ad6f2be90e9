/*
 * Packs requests from their rows in the endpoint table and supplies the device data that some
 * bodies carry.
 */
#include "game/net/messages/base/SendServerClass.h"

#include "engine/device/Device.h"
#include "game/net/messages/base/Endpoints.h"

namespace game {

Bytes SendServerClass::Pack() const
{
    // `*this` gives the class of the actual request, not this base.
    const Endpoint* endpoint = FindEndpoint(typeid(*this));
    if (!endpoint)
        Raise("The request {} is not in the endpoint table", typeid(*this).name());
    // Fields are found from the start of the whole object, which need not be where this base lies.
    return Wire::PackRecord(dynamic_cast<const void*>(this), endpoint->requestFields(), endpoint->requestShape);
}

int SendServerClass::GetPlatform()
{
    constexpr int ANDROID = 2;
    return ANDROID;
}

std::string SendServerClass::GetDevice()
{
    const Device& device = Service<Device>();
    return fmt::format("{}+{}", device.model, device.system);
}

} // namespace game
