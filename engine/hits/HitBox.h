// Boxes that rays and points can hit: flat ones on interface objects, solid ones on models. There is no other physics.
// Only live boxes count, and none on the layer NoHits. Sizes are in the object's own units.
#pragma once

#include "engine/graphics/View.h"
#include "engine/scene/Component.h"

namespace engine {

class HitBox : public Component {
public:
    // How far along the ray it is entered; 0 if the ray starts inside.
    std::optional<float> DistanceAlong(const Ray& ray) const;

    Vec3 center;
    Vec3 size{1};

    DESCRIBE(HitBox, (Component), center, size)

protected:
    virtual bool IsFlat() const { return false; }
};

// Depth plays no part. Without a size it covers its object's rectangle.
class FlatHitBox final : public HitBox {
public:
    FlatHitBox() { size = {}; }

private:
    bool IsFlat() const override { return true; }

    DESCRIBE(FlatHitBox, (HitBox))
};

namespace Hits {

// Solid boxes, the nearest first.
std::vector<HitBox*> AllAlong(const Ray& ray, float length = INFINITY);
HitBox* FirstAlong(const Ray& ray, float length = INFINITY);

// Flat boxes, by the x and y of the ray. Of several that are equally near, the one drawn last.
FlatHitBox* FirstFlatAlong(const Ray& ray, float length = INFINITY);
FlatHitBox* FlatAt(Vec2 worldPoint);

// The ray through a pixel, of the first camera or else of the plain interface.
Ray RayThrough(Vec2 screenPoint);

} // namespace Hits
} // namespace engine
