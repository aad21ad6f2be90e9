/*
 * Ties the guild request messages to their server paths and unpacks the one reply that has a
 * reader of its own, the list of applicants.
 */
#include "game/net/messages/social/GuildRequestMessages.h"

#include "game/net/messages/base/Endpoints.h"
#include "game/net/messages/social/BlacklistMessages.h"

namespace game {
namespace {

// Each request type needs its row here to be given a path. Reading and mass rejection are
// Repeatable, and so is deny; apply, accept, reject, invite and allow are not.
const EndpointRows rows{
    Endpoint::Of<SendGuildRequestApply>("/guild_request/apply"),
    Endpoint::Repeatable<SendGuildRequestApplyList>("/guild_request/applyList"),
    Endpoint::Of<SendGuildRequestAccept>("/guild_request/accept"),
    Endpoint::Of<SendGuildRequestReject>("/guild_request/reject"),
    Endpoint::Repeatable<SendGuildRequestRejectAllApply>("/guild_request/rejectAllApply"),
    Endpoint::Of<SendGuildRequestInvite>("/guild_request/invite"),
    Endpoint::Repeatable<SendGuildRequestHasNew>("/guild_request/hasNew"),
    Endpoint::Of<SendGuildRequestAllow>("/guild_request/allow"),
    Endpoint::Repeatable<SendGuildRequestDeny>("/guild_request/deny"),
    Endpoint::Repeatable<SendGuildRequestRejectAllInvite>("/guild_request/rejectAllInvite"),
};

} // namespace

void ReceiveGuildRequestApplyList::Read(const PackValue& body)
{
    // The body itself is the list, so each element goes straight to ParseUserBanner.
    Wire::ReadEach(body, userParamList, ParseUserBanner);
}

} // namespace game
