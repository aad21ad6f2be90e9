/*
 * Registers the requests for push switches and feedback; no reply needs a reader here, as
 * PushConfig describes the switches.
 */
#include "game/net/messages/info/OptionMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendGetPushConfig>("/option/getPushConfig"),
    Endpoint::Repeatable<SendSetPushConfig>("/option/setPushConfig"),
    Endpoint::Of<SendOpinion>("/opinion/send"),
    Endpoint::Repeatable<SendOpinionShow>("/opinion/show"),
};

} // namespace
} // namespace game
