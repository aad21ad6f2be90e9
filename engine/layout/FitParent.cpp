/*
 * Scales its object by the smaller ratio of parent to own size: 720 by 1064 around 360 by 266
 * gives 2.
 */
#include "engine/layout/FitParent.h"

#include "engine/scene/Object.h"

namespace engine {

REGISTER(FitParent)

void FitParent::OnLateUpdate()
{
    const Vec2 room = Host().Parent()->MeasuredSize() / Host().MeasuredSize();
    Host().scale = Vec3(std::min(room.x, room.y));
}

} // namespace engine
