/*
 * Finds the boxes that a ray meets, by testing every live box in the world and sorting the hits by
 * distance. Solid and flat boxes are never mixed in one search. A flat search drops the ray's
 * depth, and a point is looked up as a ray without direction. Rays from the screen come from the
 * first camera, or from the interface's view if there is none.
 */
#include "engine/hits/HitBox.h"

#include "engine/base/Service.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/scene/World.h"

namespace engine {

REGISTER(HitBox)
REGISTER(FlatHitBox)

std::optional<float> HitBox::DistanceAlong(const Ray& ray) const
{
    const Object& host = Host();
    const bool coversRect = IsFlat() && size == Vec3(0);
    const Vec3 middle = coversRect ? Vec3(host.LocalRect().Center(), 0) : center;
    const Vec3 half = glm::abs(coversRect ? Vec3(host.MeasuredSize(), 0) : size) / 2.0f;
    // The step is not normalized, so distances stay those of the world: in an object scaled by 2
    // it is half as long, and a face 4 units away is reached at 8.
    const Vec3 start = host.ToLocal(ray.origin), step = host.ToLocal(ray.origin + ray.direction) - start;

    // The ray is inside while it is between both faces on every axis.
    float enters = 0, leaves = INFINITY;
    // If x is inside from 8 to 12 and y from 5 to 9, the box is entered at 8 and left at 9.
    // Starting at 0 gives 0 for a ray that begins inside, and a miss for a box behind it.
    for (int axis = 0; axis < (IsFlat() ? 2 : 3); ++axis) {
        const float offset = middle[axis] - start[axis];
        // A ray parallel to an axis never crosses its faces, so it must already be between them.
        if (host.WorldScale()[axis] == 0 || (step[axis] == 0 && std::abs(offset) > half[axis]))
            return std::nullopt;
        if (step[axis] != 0) {
            const float reach = half[axis] / std::abs(step[axis]);
            enters = std::max(enters, offset / step[axis] - reach);
            leaves = std::min(leaves, offset / step[axis] + reach);
        }
    }
    return enters <= leaves ? std::optional(enters) : std::nullopt;
}

namespace Hits {
namespace {

std::vector<HitBox*> Along(Ray ray, float length, bool flat)
{
    // Normalized again after losing z, so lengths are measured in the plane. A ray straight along
    // z keeps no direction and hits just the boxes around its start.
    ray.direction.z *= !flat;
    if (ray.direction != Vec3(0))
        ray.direction = glm::normalize(ray.direction);

    std::multimap<float, HitBox*> byDistance;
    const std::vector<HitBox*> boxes = World::Get().All<HitBox>();
    // Equal distances keep their order of insertion in a multimap, so going backwards puts the
    // later box first.
    for (auto box = boxes.rbegin(); box != boxes.rend(); ++box) {
        if (!(*box)->IsLive() || (*box)->Host().layer == Layer::NoHits || flat != bool(dynamic_cast<FlatHitBox*>(*box)))
            continue;
        if (const std::optional<float> distance = (*box)->DistanceAlong(ray); distance && *distance <= length)
            byDistance.emplace(*distance, *box);
    }
    std::vector<HitBox*> hit;
    for (const auto& [distance, box] : byDistance)
        hit.push_back(box);
    return hit;
}

HitBox* FirstOf(const std::vector<HitBox*>& boxes)
{
    return boxes.empty() ? nullptr : boxes.front();
}

} // namespace

std::vector<HitBox*> AllAlong(const Ray& ray, float length)
{
    return Along(ray, length, false);
}

HitBox* FirstAlong(const Ray& ray, float length)
{
    return FirstOf(AllAlong(ray, length));
}

FlatHitBox* FirstFlatAlong(const Ray& ray, float length)
{
    // The cast holds because a flat search collects nothing but FlatHitBox.
    return static_cast<FlatHitBox*>(FirstOf(Along(ray, length, true)));
}

FlatHitBox* FlatAt(Vec2 worldPoint)
{
    return FirstFlatAlong({Vec3(worldPoint, 0), {}});
}

Ray RayThrough(Vec2 screenPoint)
{
    const std::vector<Camera*> cameras = Camera::All();
    return (cameras.empty() ? View::OfInterface(Service<Screen>().Size()) : cameras.front()->OnScreen())
        .RayThrough(screenPoint);
}

} // namespace Hits
} // namespace engine
