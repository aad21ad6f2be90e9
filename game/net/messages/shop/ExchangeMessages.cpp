/*
 * Pairs the exchange list, which is repeatable, and the exchange itself, which is not, with their
 * paths.
 */
#include "game/net/messages/shop/ExchangeMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendExchangeList>("/exchange/list"),
    Endpoint::Of<SendExchangeExcute>("/exchange/execute"),
};

} // namespace
} // namespace game
