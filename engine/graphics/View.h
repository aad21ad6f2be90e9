// How the world lands on a screen or a texture of some size, and the way back from a pixel.
#pragma once

#include "engine/base/Math.h"

namespace engine {

struct Ray {
    Vec3 origin, direction;
};

struct View {
    // The one of the interface: it looks at the origin along z, and sees at least 6.4 x 11.36 world units.
    static View OfInterface(Vec2 targetSize);

    // The z of a screen point is its distance ahead of the viewer.
    Vec3 ToScreen(Vec3 world) const;
    Vec3 ToWorld(Vec3 screen) const;
    Ray RayThrough(Vec2 screen) const;

    Mat4 toPixels = Mat4(1); // a world point lies at the pixel (x / w, y / w), z ahead of the viewer
    bool perspective = false;
};

// The point of an object's own plane that shows at a pixel; none if the plane is seen from its edge, or has no size.
// `toPixels` leads from the object's own units to pixels.
std::optional<Vec2> PointOnPlane(const Mat4& toPixels, Vec2 pixel);

} // namespace engine
