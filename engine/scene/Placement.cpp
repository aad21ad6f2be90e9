/*
 * Derives sizes, positions and matrices from the placement fields by walking up `above`. Nothing
 * is cached, so a change to a parent shows in the next query, and the setters solve the same
 * formulas for one field under the parent as it is now. `WorldMatrix` builds the way out and
 * `ToLocal` undoes it step by step, so the two must agree on the order: scale, turn, position.
 */
#include "engine/scene/Placement.h"

#include <glm/matrix.hpp>

namespace engine {

Vec2 Placement::MeasuredSize() const
{
    // Equal anchors make the parent's size irrelevant, which ends the walk upwards early.
    // Otherwise anchors 0 to 1 with a size of -20 under a parent 100 wide give 80.
    if (anchorMin == anchorMax || !above)
        return size;
    return size + (anchorMax - anchorMin) * above->MeasuredSize();
}

void Placement::SetWidth(float width)
{
    // Anchors 0.25 to 0.75 under a parent 200 wide span 100, so a width of 120 stores 20.
    size.x = width - (anchorMax.x - anchorMin.x) * ParentRect().width;
}

void Placement::SetHeight(float height)
{
    size.y = height - (anchorMax.y - anchorMin.y) * ParentRect().height;
}

void Placement::FillParent()
{
    anchorMin = size = anchoredPosition = Vec2(0);
    anchorMax = Vec2(1);
}

void Placement::SetLocalPosition(Vec3 position)
{
    const Rect parent = ParentRect();
    anchoredPosition = Vec2(position) - (parent.Min() + parent.Size() * glm::mix(anchorMin, anchorMax, pivot));
    depth = position.z;
}

void Placement::SetWorldPosition(Vec3 position)
{
    SetLocalPosition(above ? above->ToLocal(position) : position);
}

Quat Placement::WorldRotation() const
{
    const Quat own = glm::normalize(rotation); // all zero becomes none
    return above ? above->WorldRotation() * own : own;
}

void Placement::SetWorldRotation(Quat wanted)
{
    rotation = above ? glm::inverse(above->WorldRotation()) * glm::normalize(wanted) : wanted;
}

void Placement::Turn(Vec3 ownAxis, float degrees)
{
    // Multiplying on the right turns about the object's own axis as it now stands; `ownAxis` must
    // be longer than 0.
    rotation = glm::normalize(rotation) * glm::angleAxis(glm::radians(degrees), glm::normalize(ownAxis));
}

void Placement::LookAt(Vec3 worldPoint)
{
    const Vec3 way = worldPoint - WorldPosition();
    // A point straight up, way (0, 5, 0), gives a pitch of -90 degrees and no turn about y.
    const float pitch = -std::atan2(way.y, std::hypot(way.x, way.z));
    SetWorldRotation(FromDegrees(glm::degrees(Vec3(pitch, std::atan2(way.x, way.z), 0))));
}

Vec3 Placement::WorldScale() const
{
    return above ? above->WorldScale() * scale : scale;
}

Mat4 Placement::WorldMatrix() const
{
    const Mat4 own = MatrixWithin(ParentRect());
    return above ? above->WorldMatrix() * own : own;
}

Vec3 Placement::ToWorld(Vec3 localPoint) const
{
    return WorldMatrix() * Vec4(localPoint, 1);
}

Vec3 Placement::ToLocal(Vec3 worldPoint) const
{
    // Axis by axis rather than by the inverse matrix, which an object scaled to 0 doesn't have.
    const Vec3 inParent = above ? above->ToLocal(worldPoint) : worldPoint;
    Vec3 point = glm::inverse(glm::normalize(rotation)) * (inParent - LocalPosition());
    for (int axis = 0; axis < 3; ++axis)
        point[axis] = scale[axis] != 0 ? point[axis] / scale[axis] : 0;
    return point;
}

Rect Placement::RectIn(const Placement& space) const
{
    const Rect own = LocalRect();
    // Starts inside out, so that the first corner replaces both bounds.
    Vec2 min(std::numeric_limits<float>::max()), max(std::numeric_limits<float>::lowest());
    for (const Vec2 corner : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 0), Vec2(1, 1)}) {
        const Vec2 point = space.ToLocal(ToWorld(Vec3(own.Min() + corner * own.Size(), 0)));
        min = glm::min(min, point);
        max = glm::max(max, point);
    }
    return Rect::Between(min, max);
}

Rect Placement::RectWithin(const Rect& parentRect) const
{
    const Vec2 measured = size + (anchorMax - anchorMin) * parentRect.Size();
    return {-pivot.x * measured.x, -pivot.y * measured.y, measured.x, measured.y};
}

Vec3 Placement::PositionWithin(const Rect& parentRect) const
{
    return {parentRect.Min() + parentRect.Size() * glm::mix(anchorMin, anchorMax, pivot) + anchoredPosition, depth};
}

Mat4 Placement::MatrixWithin(const Rect& parentRect) const
{
    Mat4 matrix = rotation.w == 1 ? Mat4(1) : glm::mat4_cast(glm::normalize(rotation));
    for (int axis = 0; axis < 3; ++axis)
        matrix[axis] *= scale[axis];
    matrix[3] = Vec4(PositionWithin(parentRect), 1);
    return matrix;
}

void Placement::CopyPlacement(const Placement& other)
{
    // Assignment would also take over the other's parent, while this object stays where it hangs.
    Placement* const own = above;
    *this = other;
    above = own;
}

} // namespace engine
