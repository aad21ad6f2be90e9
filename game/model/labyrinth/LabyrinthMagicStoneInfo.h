// A magic stone that the player owns. There is one of each master id.
#pragma once

#include <cstdint>

namespace game::Labyrinth {

struct LabyrinthMagicStoneInfo {
    int masterId = 0;
    int level = 0;
    int64_t unixGetTime = 0;

    void Clear() { *this = {}; }
};

} // namespace game::Labyrinth
