// The present and the previous step of a routine, and one value that belongs to the present step. Nothing in the game
// uses it yet.
#pragma once

#include <utility>

namespace game::Kro {

struct Phase {
    void Set(int next)
    {
        prevPhase = std::exchange(phase, next);
        localParam = 0;
    }

    int phase = 0;
    int prevPhase = 0;
    int localParam = 0;
};

} // namespace game::Kro
