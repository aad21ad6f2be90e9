/*
 * Hands on the battery's state and level from the Power service without changing the numbers.
 */
#include "game/device/BatteryChecker.h"

#include "engine/device/Power.h"

namespace game {

Battery::State BatteryChecker::GetState() const
{
    // The service's numbers must match the enum, from -1 for UNKNOWN to 2 for FULL.
    return static_cast<Battery::State>(Service<Power>().BatteryState());
}

int BatteryChecker::GetLevel() const
{
    return Service<Power>().BatteryLevel();
}

} // namespace game
