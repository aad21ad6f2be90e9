/*
 * Pairs the six membership requests with their paths. All are entered with Of and none as
 * repeatable, as each changes who belongs to a guild or in which role.
 */
#include "game/net/messages/social/GuildMemberMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Of<SendGuildMemberJoin>("/guild_member/join"),
    Endpoint::Of<SendGuildMemberLeave>("/guild_member/leave"),
    Endpoint::Of<SendGuildMemberKick>("/guild_member/kick"),
    Endpoint::Of<SendGuildMemberGrant>("/guild_member/grant"),
    Endpoint::Of<SendGuildMemberRevoke>("/guild_member/revoke"),
    Endpoint::Of<SendGuildMemberAssignMaster>("/guild_member/assignMaster"),
};

} // namespace
} // namespace game
