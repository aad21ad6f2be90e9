// Lets an object fall and spin. It has a mass of 1 and hits nothing. All is in world units and seconds.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace engine {

class FreeBody final : public Component {
public:
    // As if it acted for one frame.
    void AddTorque(Vec3 torque);

    Vec3 gravity = {0, -9.81f, 0};
    Vec3 velocity = {0, 0, 0};
    Vec3 spin = {0, 0, 0}; // degrees a second about each axis

private:
    void OnAnimate() override;

    DESCRIBE(FreeBody, (Component), gravity, velocity, spin)
};

// Pushes the FreeBody on its object for as long as it is there.
class SteadyForce final : public Component {
public:
    Vec3 force = {0, 0, 0};

    DESCRIBE(SteadyForce, (Component), force)
};

} // namespace engine
