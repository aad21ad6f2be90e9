#include "game/net/messages/account/TutorialMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Of<SendTutorialSet>("/tutorial/set"),
    Endpoint::Repeatable<SendTutorialGetLatest>("/tutorial/getLatest"),
    Endpoint::Of<SendSetPopUpStatus>("/tutorial/setPopUpStatus"),
};

} // namespace
} // namespace game
