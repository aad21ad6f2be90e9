/*
 * Converts between world points and pixels with one matrix, whose w divides x and y while z stays
 * the distance ahead. The way back inverts that matrix, and rays are drawn between two points
 * found so.
 */
#include "engine/graphics/View.h"

#include "engine/graphics/Screen.h"

namespace engine {

View View::OfInterface(Vec2 targetSize)
{
    const Vec2 fit = targetSize / INTERFACE_SIZE;
    View view;
    // A target of 1280 x 1136 fits 2 and 1 times; the smaller gives 100 pixels per world unit, and
    // the extra width shows more.
    view.toPixels[0].x = view.toPixels[1].y = std::min(fit.x, fit.y) * INTERFACE_UNITS_PER_WORLD_UNIT;
    view.toPixels[3] = Vec4(targetSize / 2.0f, 0, 1);
    return view;
}

Vec3 View::ToScreen(Vec3 world) const
{
    const Vec4 pixel = toPixels * Vec4(world, 1);
    return {pixel.x / pixel.w, pixel.y / pixel.w, pixel.z};
}

Vec3 View::ToWorld(Vec3 screen) const
{
    // In perspective w is z once more, so the first three rows say it all.
    Mat4 firstRows = toPixels;
    // Two equal rows would leave the matrix without an inverse, so the last becomes 0, 0, 0, 1.
    for (int column = 0; column < 4; ++column)
        firstRows[column].w = column == 3 ? 1 : 0;
    // Undoes the division by w: pixel 100 at distance 5 was 500.
    const float w = perspective ? screen.z : 1;
    return glm::inverse(firstRows) * Vec4(screen.x * w, screen.y * w, screen.z, 1);
}

Ray View::RayThrough(Vec2 screen) const
{
    const Vec3 origin = ToWorld({screen, 0});
    return {origin, glm::normalize(ToWorld({screen, 1}) - origin)};
}

std::optional<Vec2> PointOnPlane(const Mat4& toPixels, Vec2 pixel)
{
    const auto column = [&](int index) { return glm::dvec3(toPixels[index].x, toPixels[index].y, toPixels[index].w); };
    // On the plane z is 0, so three columns are enough, with w as the third row.
    const glm::dmat3 planeToPixels(column(0), column(1), column(3));
    if (glm::determinant(planeToPixels) == 0)
        return {};
    const glm::dvec3 point = glm::inverse(planeToPixels) * glm::dvec3(pixel, 1);
    // This z is 1 / w, so it is positive only for points ahead of the viewer.
    return point.z > 0 ? std::optional(Vec2(point / point.z)) : std::nullopt;
}

} // namespace engine
