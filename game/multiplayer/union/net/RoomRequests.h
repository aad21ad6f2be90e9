// The room requests that need more than `AskServer`: those that carry the player's party, explain a refusal, or are
// turned into rows. A task that explains ends when its dialog has gone.
#pragma once

#include "game/model/union/UnionRoom.h"
#include "game/net/api/Network.h"
#include "game/net/messages/coop/RoomEntryMessages.h"

namespace game {

// A room as the lists show it.
struct MainUnionRoomFindParam {
    int64_t sessionId = 0;
    int questId = 0, unionId = 0;
    UnionBattle::Difficulty difficulty{};
    std::string bossName;
    int needRank = 0;
    int userNum = 0;
    int powerRank = 0; // the weakest that may enter
    std::string comment;
    std::string userName; // of the host
    int charaMasterId = 0;
    FriendShip ship{};
};

using FoundRooms = std::vector<MainUnionRoomFindParam>;

namespace UnionBattle {

// In the server's order, without the rooms whose quest or boss the tables lack.
TaskOf<FoundRooms> CoSendRoomFind(std::vector<int> unionIds);
TaskOf<FoundRooms> CoSendRoomFindById(int roomId);
TaskOf<FoundRooms> CoSendRoomInvited();

// With the current party. Only creating sends the support summon along.
TaskOf<std::shared_ptr<ReceiveUnionRoomCreate>> CoSendRoomCreate(RoomData roomData);
// Answers the room's number, or explains why not.
TaskOf<std::optional<int>> CoCheckEntryRoom(int64_t sessionId);
// Leaves out the bosses that don't admit the party.
TaskOf<std::shared_ptr<ReceiveUnionRoomAutoJoin>> CoSendRoomAutoJoin(std::vector<int> unionIds, BitDifficulty bit);
// Names the chosen support summon, or explains why the room is no longer to be had.
TaskOf<bool> CoSendRoomSetSupport(int64_t sessionId);

} // namespace UnionBattle
} // namespace game
