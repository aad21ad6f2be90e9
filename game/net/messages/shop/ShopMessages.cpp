#include "game/net/messages/shop/ShopMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Of<SendShopList>("/shop/list"),
    Endpoint::Of<SendShopBuy>("/shop/buy"),
    Endpoint::Of<SendShopStatus>("/shop/status"),
    Endpoint::Of<SendShopNotifyStartDash>("/shop/notifyStartDash"),
};

} // namespace
} // namespace game
