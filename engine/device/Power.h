// The device's battery. A service with a recording side, see Device.h.
#pragma once

namespace engine {

class Power {
public:
    enum class State { Unknown = -1, NotCharging, Charging, Full };

    virtual ~Power() = default;

    virtual State BatteryState() { return state; }
    // 0 to 100, or -1 when unknown.
    virtual int BatteryLevel() { return level; }

    State state = State::NotCharging;
    int level = 80;
};

} // namespace engine
