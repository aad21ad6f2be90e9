// A guild's notice board.
#pragma once

#include "game/net/messages/base/Message.h"
#include "game/net/messages/social/GroupConst.h"

namespace game {

struct ReceiveGuildBoardList : ReceiveServerClass {
    struct Board {
        // The id that SendGuildBoardEdit and SendGuildBoardDelete ask for.
        int boardId = 0;
        std::string title;
        std::string message;

        DESCRIBE(Board, (), boardId, title, message)
    };

    SharedList<Board> boardList;
    bool isMaxBoard = false; // the board is full

    DESCRIBE(ReceiveGuildBoardList, (), boardList, isMaxBoard)
};

struct SendGuildBoardList : Request<ConnectID::GROUP_BOARD_LIST, ReceiveGuildBoardList>, OfGuild {};

// Tells only how it went, not the new notice's id; that comes with the next ReceiveGuildBoardList.
struct ReceiveGuildBoardCreate : GuildReply {};

struct SendGuildBoardCreate : Request<ConnectID::GROUP_BOARD_CREATE, ReceiveGuildBoardCreate> {
    int groupId = 0;
    std::string title;
    std::string message;

    DESCRIBE(SendGuildBoardCreate, (), groupId, title, message)
};

struct ReceiveGuildBoardEdit : GuildReply {};

// Carries title and message together, so to change one, send the other along as it was.
struct SendGuildBoardEdit : Request<ConnectID::GROUP_BOARD_EDIT, ReceiveGuildBoardEdit> {
    int boardId = 0;
    int groupId = 0;
    std::string title;
    std::string message;

    // boardId goes before groupId, though create begins with groupId. Keep the order, in the
    // delete below as well.
    DESCRIBE(SendGuildBoardEdit, (), boardId, groupId, title, message)
};

struct ReceiveGuildBoardDelete : GuildReply {};

// A notice is named by its own id and its guild's, so both have to be set; 0 is only the starting
// value.
struct SendGuildBoardDelete : Request<ConnectID::GROUP_BOARD_DELETE, ReceiveGuildBoardDelete> {
    int boardId = 0;
    int groupId = 0;

    DESCRIBE(SendGuildBoardDelete, (), boardId, groupId)
};

} // namespace game
