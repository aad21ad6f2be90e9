/*
 * Pairs the four shop requests with their paths; SendShopBuy, the one Trade among them, is also
 * the one not entered as repeatable.
 */
#include "game/net/messages/shop/ShopMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendShopList>("/shop/list"),
    Endpoint::Of<SendShopBuy>("/shop/buy"),
    Endpoint::Repeatable<SendShopStatus>("/shop/status"),
    Endpoint::Repeatable<SendShopNotifyStartDash>("/shop/notifyStartDash"),
};

} // namespace
} // namespace game
