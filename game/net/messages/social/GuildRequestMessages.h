// The two ways into a guild: a player applies and the guild accepts or rejects; or the guild invites and the player
// allows or denies.
#pragma once

#include "game/model/social/UserParams.h"
#include "game/net/messages/base/Message.h"
#include "game/net/messages/social/GroupConst.h"

namespace game {

struct ReceiveGuildRequestApply : GuildReply {};

// Adds no fields of its own; what it sends comes from OfGuild.
struct SendGuildRequestApply : Request<ConnectID::GROUP_REQUEST_APPLY, ReceiveGuildRequestApply>, OfGuild {};

// Has a Read in place of a DESCRIBE list because every element must pass through ParseUserBanner.
struct ReceiveGuildRequestApplyList : ReceiveServerClass {
    SharedList<UserBannerParam> userParamList;

    void Read(const PackValue& body);
};

struct SendGuildRequestApplyList : Request<ConnectID::GROUP_REQUET_APPLY_LIST, ReceiveGuildRequestApplyList>,
                                   OfGuild {};

struct ReceiveGuildRequestAccept : GuildReply {};

// A guild may have several applicants, so the one accepted has to be named along with the guild.
// Reject does the same.
struct SendGuildRequestAccept : Request<ConnectID::GROUP_REQUET_ACCEPT, ReceiveGuildRequestAccept>, OfGuildAndUser {};

struct ReceiveGuildRequestReject : GuildReply {};

struct SendGuildRequestReject : Request<ConnectID::GROUP_REQUET_REJECT, ReceiveGuildRequestReject>, OfGuildAndUser {};

struct ReceiveGuildRequestRejectAllApply : GuildReply {};

// Covers the applicants of the guild as a whole, hence OfGuild without a user.
struct SendGuildRequestRejectAllApply
    : Request<ConnectID::GROUP_REQUET_REJECT_ALL_APPLY, ReceiveGuildRequestRejectAllApply>,
      OfGuild {};

struct ReceiveGuildRequestInvite : GuildReply {};

// Sent from the guild's side, so the invited player is named too.
struct SendGuildRequestInvite : Request<ConnectID::GROUP_REQUEST_INVITE, ReceiveGuildRequestInvite>, OfGuildAndUser {};

// Both flags start as false, so a reply object that hasn't been filled reports no news.
struct ReceiveGuildRequestHasNew : ReceiveServerClass {
    bool hasNew = false; // invitations wait for the player
    bool firstAccess = false; // to the guild pages

    DESCRIBE(ReceiveGuildRequestHasNew, (), hasNew, firstAccess)
};

// Empty on purpose: the question concerns the sender, so neither a guild nor a user is named.
struct SendGuildRequestHasNew : Request<ConnectID::GROUP_REQUET_HAS_NEW, ReceiveGuildRequestHasNew> {};

struct ReceiveGuildRequestAllow : GuildReply {};

// The player answers in person and names only the guild whose invitation is taken up.
struct SendGuildRequestAllow : Request<ConnectID::GROUP_REQUET_ALLOW, ReceiveGuildRequestAllow>, OfGuild {};

// Derives from ReceiveServerClass directly, so unlike the reply to allow it has no GuildReply
// part.
struct ReceiveGuildRequestDeny : ReceiveServerClass {};

struct SendGuildRequestDeny : Request<ConnectID::GROUP_REQUET_DENY, ReceiveGuildRequestDeny>, OfGuild {};

struct ReceiveGuildRequestRejectAllInvite : ReceiveServerClass {};

// Names no guild, where deny names the one it turns down.
struct SendGuildRequestRejectAllInvite
    : Request<ConnectID::GROUP_REQUET_REJECT_ALL_INVITE, ReceiveGuildRequestRejectAllInvite> {};

} // namespace game
