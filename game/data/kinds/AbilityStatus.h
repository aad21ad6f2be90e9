// The sum of what equipment and abilities add to a unit's stats.
#pragma once

namespace game {

struct AbilityStatus {
    int hp = 0;
    int atk = 0;
    int speed = 0;

    bool operator==(const AbilityStatus&) const = default;
};

} // namespace game
