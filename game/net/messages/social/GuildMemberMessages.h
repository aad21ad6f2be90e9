// Who belongs to a guild, and in which role.
#pragma once

#include "game/net/messages/base/Message.h"
#include "game/net/messages/social/GroupConst.h"

namespace game {

// This and the other replies here add nothing to GuildReply; each request still gets a type of its
// own to name as its answer.
struct ReceiveGuildMemberJoin : GuildReply {};

// Names only the guild, as the one who joins is the player who sends it.
struct SendGuildMemberJoin : Request<ConnectID::GROUP_MEMBER_JOIN, ReceiveGuildMemberJoin>, OfGuild {};

struct ReceiveGuildMemberLeave : GuildReply {};

struct SendGuildMemberLeave : Request<ConnectID::GROUP_MEMBER_LEAVE, ReceiveGuildMemberLeave>, OfGuild {};

struct ReceiveGuildMemberKick : GuildReply {};

// Needs a userId besides the guild, unlike leaving, because it removes somebody else.
struct SendGuildMemberKick : Request<ConnectID::GROUP_MEMBER_KICK, ReceiveGuildMemberKick>, OfGuildAndUser {};

struct ReceiveGuildMemberGrant : GuildReply {};

// Makes a member a leader.
struct SendGuildMemberGrant : Request<ConnectID::GROUP_MEMBER_GRANT, ReceiveGuildMemberGrant>, OfGuildAndUser {};

struct ReceiveGuildMemberRevoke : GuildReply {};

// The reverse of SendGuildMemberGrant: the member stays in the guild but is no longer a leader.
struct SendGuildMemberRevoke : Request<ConnectID::GROUP_MEMBER_REVOKE, ReceiveGuildMemberRevoke>, OfGuildAndUser {};

struct ReceiveGuildMemberAssignMaster : GuildReply {};

// userId is the member who becomes the guild's master.
struct SendGuildMemberAssignMaster : Request<ConnectID::GROUP_MEMBER_ASSIGN_MASTER, ReceiveGuildMemberAssignMaster>,
                                     OfGuildAndUser {};

} // namespace game
