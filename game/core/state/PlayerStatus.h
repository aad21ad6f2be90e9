// Keeps the player's AP and rank current between two replies of the server.
#pragma once

#include <cstdint>

namespace game::Utils {

// Takes the server's figures, adds what has come back since, and plans the notice for when AP is full.
void SetAp(int nowAp, int maxAp, int64_t unixTime);
// Adds the points regained since `apTime`; the time towards the next point carries over.
void UpdateAP();

void SetUserExp(int64_t userExp); // with the rank and the friend limit that follow

} // namespace game::Utils
