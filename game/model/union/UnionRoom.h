// The room the player is in, the player's part in it, and the settings that outlive it.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/UnionParam.h"
#include "game/model/union/UnionEnums.h"

namespace game::UnionBattle {

constexpr BitDifficulty ALL_DIFFICULTIES{31};

struct MyselfInfo {
    enum class State { NONE, NORMAL_GUEST, INVITED_GUEST, FIND_GUEST, HOST };

    State state = State::NONE;
    int index = 0; // the player's member slot, 0 to 3
    int boostSelectIndex = 0;

    bool IsHost() const { return state == State::HOST; }
};

struct RoomDetail {
    static constexpr int ANY_POWER = 8; // the lowest battle power rank

    int useAp = 0;
    int itemId = 0, itemId2 = 0;
    int itemNum = 0, itemNum2 = 0;
    int limitPower = ANY_POWER; // the rank that a member's party must reach
    std::string comment;
    bool isPrivateRoom = false;
    bool isBulkInviteFriend = false;
    bool isBulkInviteGroup = false;

    // A host's settings are kept in the game model for the next room.
    void Save(MyselfInfo::State state) const;
};

struct RoomData {
    int roomId = 0; // the number that players see
    int64_t sessionId = 0; // the key of requests; 0 for no room
    int questId = 0;
    int unionId = 0;
    std::string title;
    Difficulty difficulty = Difficulty::NONE;
    RoomDetail detail;
};

// Held by the game model for the whole run; a new login doesn't reset it.
struct UnionRoom {
    RoomDetail detail; // of the last room hosted
    BitDifficulty bit = ALL_DIFFICULTIES; // the filter of the room search
    int boostSelect = 0; // 0 for no drop boost
    std::vector<int> openUnionIdList;
    std::vector<int> selectUnionIdList;
    bool hasFilter = false; // the selection was chosen; otherwise it follows what is open
};

} // namespace game::UnionBattle
