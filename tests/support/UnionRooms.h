// Rooms on the local server, for tests, showcases and benchmarks of the union's screens.
#pragma once

#include "server/Server.h"
#include "server/rules/Rooms.h"

namespace game {

constexpr int DODON_NORMAL = 40010;

// Opens a private room, so that nobody comes unasked, and makes it the session's. The player has the first party and a
// support summon. `others` are sample players who are ready; for a guest the first of them is the host.
void SeatInRoom(server::Server& server, bool asHost, const std::vector<int>& others = {});

// The room of the session, as the server keeps it. Its members will read it anew.
void EditRoom(server::Server& server, const std::function<void(server::Room&)>& edit);

// The player has hosted a battle with three sample players and won it. Its result is still owed.
void WinUnionBattle(server::Server& server, int questId = DODON_NORMAL);

} // namespace game
