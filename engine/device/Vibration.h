// The device's vibration motor. A service with a recording side, see Device.h.
#pragma once

namespace engine {

class Vibration {
public:
    virtual ~Vibration() = default;

    // Does nothing where vibration is not supported.
    virtual void Pulse()
    {
        if (supported)
            ++pulses;
    }

    bool supported = true;
    int pulses = 0;
};

} // namespace engine
