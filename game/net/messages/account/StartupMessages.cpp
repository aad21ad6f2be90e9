#include "game/net/messages/account/StartupMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Of<SendVersionGet>("/version/get"),
    Endpoint::Of<SendMaintenanceGet>("/maintenance/get"),
    Endpoint::Of<SendAgreementAgree>("/agreement/agree"),
    Endpoint::Of<SendBundleSet>("/bundle/set"),
};

} // namespace
} // namespace game
