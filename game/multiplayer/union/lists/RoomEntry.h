// Entering another player's room. A task that answers true has written the room into the session; one that answers
// false has told the player why, and ends when that dialog has gone.
#pragma once

#include "game/multiplayer/union/net/RoomRequests.h"

namespace game {

class Main;

namespace RoomEntry {

// Who was invited needs no strength.
bool CheckJoin(UnionBattle::MyselfInfo::State role, int totalPower, int powerRank);

TaskOf<bool> CoJoin(Ref<Main> main, MainUnionRoomFindParam room, int totalPower);
TaskOf<bool> CoAutoJoin(Ref<Main> main, std::vector<int> unionIds, UnionBattle::BitDifficulty bit);

// On to the support summons and from there to the lobby, watching the room meanwhile.
void GoChooseSupport(Main& main);

} // namespace RoomEntry
} // namespace game
