/*
 * Sets its object's rotation from three angles on every OnAnimate.
 */
#include "engine/animation/Gimbal.h"

#include "engine/scene/Object.h"

namespace engine {

REGISTER(Gimbal)

void Gimbal::OnAnimate()
{
    Host().SetDegrees({pitch, yaw, roll});
}

} // namespace engine
