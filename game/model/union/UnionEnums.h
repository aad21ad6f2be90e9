// The enumerations of union battles and co-op rooms. The numbers are those of the wire.
#pragma once

namespace game::UnionBattle {

enum class EntryResult {
    SUCCESS,
    STARTED,
    LEAVED, // the room has been dissolved
    FULL,
    NOTFOUND, // the conditions were not met, or no room matched
    BAN,
    NODIAMOND, // too few for the chosen drop boost
};

enum class InRoomStatus { ACCEPTING, STARTED, BAN, HOST_LEAVE, TIME_OUT };

// The answer to the host's request to start.
enum class CloseResult {
    SUCCESS,
    SUCCESS2, // accepted; polling goes on
    WAIT, // not everyone is ready
    UNKOWN_ROOM,
    DIFF_ENTRY_NUM, // the server counts other members
};

enum class UserStatus { HOST, SUPPORT_SELECT, READY };

enum class FindRoomStatus { NONE = -1, AUTO_ENTRY_OK, AUTO_ENTRY_NG, ENTRY_NG, FRIEND_ENTRY_OK };

// Which bosses the co-op list shows: one group, or the player's selection.
enum class ListType { DEFAULT, FILTER };

namespace Room {
// How far the lobby is with starting the battle: the host has asked to close the room, or the move is under way.
enum class BattleStartInfo { None, OnButton, Start };
} // namespace Room

} // namespace game::UnionBattle
