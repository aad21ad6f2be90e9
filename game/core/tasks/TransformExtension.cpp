/*
 * The position setters read the whole vector, exchange one component through With and write it
 * back through the placement's own setter. The scale is a plain field, so its axes are written
 * directly.
 */
#include "game/core/tasks/TransformExtension.h"

namespace game::TransformExtension {
namespace {

// The values double as indices into a Vec3.
enum Axis { X, Y, Z };

// Works on its own copy: (1, 2, 3) with Y and 5 gives (1, 5, 3).
Vec3 With(Vec3 point, Axis axis, float value)
{
    point[axis] = value;
    return point;
}

} // namespace

void LocalPositionX(Placement& placement, float x)
{
    placement.SetLocalPosition(With(placement.LocalPosition(), X, x));
}

void LocalPositionY(Placement& placement, float y)
{
    placement.SetLocalPosition(With(placement.LocalPosition(), Y, y));
}

void LocalPositionZ(Placement& placement, float z)
{
    placement.SetLocalPosition(With(placement.LocalPosition(), Z, z));
}

// Under a turned parent, a change of one world axis can change several local ones.
void PositionX(Placement& placement, float x)
{
    placement.SetWorldPosition(With(placement.WorldPosition(), X, x));
}

void PositionY(Placement& placement, float y)
{
    placement.SetWorldPosition(With(placement.WorldPosition(), Y, y));
}

void PositionZ(Placement& placement, float z)
{
    placement.SetWorldPosition(With(placement.WorldPosition(), Z, z));
}

void LocalScaleX(Placement& placement, float x)
{
    placement.scale.x = x;
}

void LocalScaleY(Placement& placement, float y)
{
    placement.scale.y = y;
}

void LocalScaleZ(Placement& placement, float z)
{
    placement.scale.z = z;
}

} // namespace game::TransformExtension
