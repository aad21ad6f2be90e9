/*
 * Scales the root bone's box to world units, positive even when mirrored.
 */
#include "engine/ui/FigureBody.h"

#include "engine/scene/Object.h"

namespace engine {

REGISTER(FigureBody)

Vec3 FigureBody::WorldSize() const
{
    return glm::abs(size * (rootBone ? *rootBone : Host()).WorldScale());
}

} // namespace engine
