// How a guild operation went, and the pieces that many guild messages are made of. Ids and fields say "group".
#pragma once

#include "game/net/messages/base/Message.h"

namespace game {

ENUM(GroupConst, SUCCESS, SELF_REQUEST_MAX, TARGET_REQUEST_MAX, SELF_GUILD_MAX, TARGET_GUILD_MAX, SELF_REQUESTED,
    TARGET_REQUESTED, ALREADY_ACCEPTED, ALREADY_REJECTED, ALREADY_JOINED, ALREADY_KICKED, DISBANDED, NOT_ALLOWED,
    CREATE_GUILD_MAX, SAME_NAME_EXISTS, CREATE_BOARD_MAX, BANNED_WORD, CHAT_MAINTENANCE, BLACKLIST_MAX)

// After a refusal nothing else is set.
struct GuildReply : ReceiveServerClass {
    static constexpr BodyShape SHAPE = BodyShape::StopsAtRefusal;

    GroupConst responseResult{};

    DESCRIBE(GuildReply, (), responseResult)
};

struct OfGuild {
    int groupId = 0;

    DESCRIBE(OfGuild, (), groupId)
};

struct OfGuildAndUser : OfGuild {
    int64_t userId = 0;

    DESCRIBE(OfGuildAndUser, (OfGuild), userId)
};

} // namespace game
