// Where an object stands in its parent. The fields are the whole truth: write them freely, all else is worked out on
// demand. Every object has a rectangle; one that is only a point in space leaves its size 0. y grows upwards.
#pragma once

#include "engine/base/Math.h"

namespace engine {

class Placement {
public:
    // A part of the parent's rectangle, in shares from its lower left. Equal anchors are a point, others stretch.
    Vec2 anchorMin{0.5f}, anchorMax{0.5f};
    Vec2 pivot{0.5f}; // the point of the own rectangle that is placed, turned and scaled about
    Vec2 anchoredPosition; // of the pivot, from the same point between the anchors
    float depth = 0; // z
    Vec2 size; // beyond the span of the anchors
    Vec3 scale{1};
    Quat rotation{1, 0, 0, 0};

    Vec2 MeasuredSize() const;
    float Width() const { return MeasuredSize().x; }
    float Height() const { return MeasuredSize().y; }
    void SetWidth(float width);
    void SetHeight(float height);
    void FillParent();

    // The rectangle in its own space, where the pivot is the origin.
    Rect LocalRect() const { return RectWithin(ParentRect()); }

    // From the parent's pivot.
    Vec3 LocalPosition() const { return PositionWithin(ParentRect()); }
    void SetLocalPosition(Vec3 position);
    Vec3 WorldPosition() const { return ToWorld({}); }
    void SetWorldPosition(Vec3 position);

    Vec3 Degrees() const { return ToDegrees(rotation); }
    void SetDegrees(Vec3 degrees) { rotation = FromDegrees(degrees); }
    void SetAngle(float degreesAboutZ) { SetDegrees({0, 0, degreesAboutZ}); }
    Quat WorldRotation() const;
    void SetWorldRotation(Quat rotation);
    void Turn(Vec3 ownAxis, float degrees);
    void LookAt(Vec3 worldPoint);

    Vec3 WorldScale() const;

    Mat4 WorldMatrix() const;
    Vec3 ToWorld(Vec3 localPoint) const;
    Vec3 ToLocal(Vec3 worldPoint) const;
    // The upright box round this rectangle, in another object's space.
    Rect RectIn(const Placement& space) const;

    // For whoever walks the tree from the top and has the parent's rectangle at hand.
    Rect RectWithin(const Rect& parentRect) const;
    Vec3 PositionWithin(const Rect& parentRect) const;
    Mat4 MatrixWithin(const Rect& parentRect) const;

protected:
    Rect ParentRect() const { return above ? above->LocalRect() : Rect{}; }
    void CopyPlacement(const Placement& other);

    Placement* above = nullptr;
};

} // namespace engine
