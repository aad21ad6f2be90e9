// The battery as the status bar shows it. The platform's errors reach the caller.
#pragma once

#include "game/Prelude.h"

namespace game {

namespace Battery {

enum class State { UNKNOWN = -1, NO_CHARGE, CHARGE, FULL };

} // namespace Battery

class BatteryChecker {
public:
    Battery::State GetState() const;
    // In percent; -1 when unknown.
    int GetLevel() const;
};

} // namespace game
