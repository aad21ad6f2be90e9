/*
 * Enters the three tutorial requests in the endpoint table as repeatable: they set a state or ask
 * for it.
 */
#include "game/net/messages/account/TutorialMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendTutorialSet>("/tutorial/set"),
    Endpoint::Repeatable<SendTutorialGetLatest>("/tutorial/getLatest"),
    Endpoint::Repeatable<SendSetPopUpStatus>("/tutorial/setPopUpStatus"),
};

} // namespace
} // namespace game
