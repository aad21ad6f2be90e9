/*
 * Pairs the notice board's requests with their paths; create, the one change that names no
 * boardId, is also the one not entered as repeatable.
 */
#include "game/net/messages/social/GuildBoardMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendGuildBoardList>("/guild_board/list"),
    Endpoint::Of<SendGuildBoardCreate>("/guild_board/create"),
    Endpoint::Repeatable<SendGuildBoardEdit>("/guild_board/edit"),
    Endpoint::Repeatable<SendGuildBoardDelete>("/guild_board/delete"),
};

} // namespace
} // namespace game
