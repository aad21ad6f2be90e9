/*
 * Spans a box's eight corners, returns their extent once turned, and keeps them unturned for
 * PositionY, which without an earlier Size sees eight zeros.
 */
#include "game/battle/flow/BattleMeasure.h"

#include "engine/scene/Object.h"

namespace game {

REGISTER(BattleMeasure)

Vec3 BattleMeasure::Size(Vec3 boxSize, Vec3 offset, Quat rotation)
{
    Host().SetWorldRotation(rotation);
    Vec3 lowest{0}, highest{0};
    for (size_t index = 0; index < corners.size(); ++index) {
        // Bits 0, 1 and 2 pick the side in x, y and z, with y reversed: index 0 is (-1, 1, -1).
        const Vec3 direction{index & 1 ? 1 : -1, index & 2 ? -1 : 1, index & 4 ? 1 : -1};
        corners[index] = offset + direction * boxSize / 2.0f;
        const Vec3 turned = Host().rotation * corners[index];
        lowest = glm::min(lowest, turned);
        highest = glm::max(highest, turned);
    }
    return size = highest - lowest;
}

Vec3 BattleMeasure::PositionY() const
{
    Vec3 highest = Host().ToWorld(corners.front());
    for (Vec3 corner : corners) {
        const Vec3 point = Host().ToWorld(corner);
        if (point.y > std::max(highest.y, 0.0f))
            highest = point;
    }
    return highest;
}

} // namespace game
