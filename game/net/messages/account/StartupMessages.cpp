/*
 * Enters the title's version, maintenance, terms and bundle requests in the endpoint table;
 * serving one of them twice makes no difference.
 */
#include "game/net/messages/account/StartupMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendVersionGet>("/version/get"),
    Endpoint::Repeatable<SendMaintenanceGet>("/maintenance/get"),
    Endpoint::Repeatable<SendAgreementAgree>("/agreement/agree"),
    Endpoint::Repeatable<SendBundleSet>("/bundle/set"),
};

} // namespace
} // namespace game
