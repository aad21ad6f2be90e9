/*
 * Moves an object by its velocity and turns it by its spin, frame by frame.
 */
#include "engine/animation/FreeBody.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"

namespace engine {

REGISTER(FreeBody)
REGISTER(SteadyForce)

void FreeBody::AddTorque(Vec3 torque)
{
    spin += torque * float(Clock::FRAME_SECONDS);
}

void FreeBody::OnAnimate()
{
    const float seconds = Clock::Delta();
    const SteadyForce* push = Find<SteadyForce>();
    velocity += (push ? gravity + push->force : gravity) * seconds;
    Host().SetWorldPosition(Host().WorldPosition() + velocity * seconds);
    // Multiplied from the left, the turn is about the axes outside the object, not its own.
    Host().rotation = FromDegrees(spin * seconds) * Host().rotation;
}

} // namespace engine
