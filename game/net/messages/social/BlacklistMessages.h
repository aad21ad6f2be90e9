// The players whose chat messages this player does not want to see.
#pragma once

#include "game/net/messages/base/Message.h"
#include "game/net/messages/social/FriendMessages.h"
#include "game/net/messages/social/GroupConst.h"

namespace game {

// A user record as a list's row. Also reads a guild's applicants.
std::shared_ptr<UserBannerParam> ParseUserBanner(const PackValue& element);

struct ReceiveBlacklist : ReceiveServerClass {
    SharedList<UserBannerParam> blacklist;

    void Read(const PackValue& body);
};

struct SendBlacklist : Request<ConnectID::BLACKLIST, ReceiveBlacklist> {};

// ALREADY_JOINED means on the list already.
struct ReceiveAddBlacklist : GuildReply {};

struct SendAddBlacklist : Request<ConnectID::BLACKLIST_ADD, ReceiveAddBlacklist>, OtherUser {};

struct ReceiveRemoveBlacklist : ReceiveServerClass {};

struct SendRemoveBlacklist : Request<ConnectID::BLACKLIST_REMOVE, ReceiveRemoveBlacklist>, OtherUser {};

} // namespace game
