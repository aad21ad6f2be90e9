/*
 * Puts its object at a new random offset each update until the time is used up.
 */
#include "game/framework/kro/Shake.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/scene/Object.h"

namespace game::Kro {

REGISTER(Shake)

void Shake::Begin()
{
    Host().SetLocalPosition({});
    reach = range;
    lifeTime = time;
    start = true;
}

void Shake::OnUpdate()
{
    if (!start || Clock::Scale() == 0)
        return;
    // The time is tested before it is reduced, so the update after the last offset puts the object
    // back at the origin.
    start = lifeTime > 0;
    if (!start)
        return Host().SetLocalPosition({});
    lifeTime -= Clock::Delta();
    const float x = Random::Range(-reach, reach);
    const float y = Random::Range(-reach, reach);
    Host().SetLocalPosition({x, y, Host().depth});
}

} // namespace game::Kro
