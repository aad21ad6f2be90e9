/*
 * Treats the graphics below an object as one flat figure: lists them, measures them in the world
 * and changes their materials. Pieces serves the others and leaves out touch areas; BoundsOf
 * narrows its list to enabled body pieces, while SetMaterial widens it to hidden ones.
 */
#include "engine/ui/Figure.h"

#include "engine/animation/Particles.h"

namespace engine::Figure {
namespace {

bool IsBody(const Graphic* piece)
{
    return !dynamic_cast<const Particles*>(piece);
}

} // namespace

std::vector<Graphic*> Pieces(const Object& model, Hidden hidden)
{
    std::vector<Graphic*> pieces = model.AllBelow<Graphic>(hidden);
    std::erase_if(pieces, [](const Graphic* piece) { return dynamic_cast<const TouchArea*>(piece); });
    // Must be stable, or the drawing order within each group could be lost.
    std::ranges::stable_partition(pieces, IsBody);
    return pieces;
}

Bounds BoundsOf(const Object& model)
{
    std::optional<Bounds> bounds;
    for (const Graphic* piece : Pieces(model)) {
        if (!IsBody(piece) || !piece->IsEnabled())
            continue;
        const Rect rect = piece->Host().LocalRect();
        for (const Vec2 corner : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 0), Vec2(1, 1)}) {
            // A turned piece may reach farthest with any of its corners, so all four count.
            const Vec3 point = piece->Host().ToWorld(Vec3(rect.Min() + corner * rect.Size(), 0));
            bounds = bounds ? Bounds{glm::min(bounds->min, point), glm::max(bounds->max, point)} : Bounds{point, point};
        }
    }
    return bounds.value_or(Bounds{model.WorldPosition(), model.WorldPosition()});
}

Material& OwnMaterial(Graphic& piece)
{
    // The count is 0 for an empty slot and above 1 for a shared material; both need a new one.
    if (piece.material.use_count() != 1)
        piece.material = piece.material ? std::make_shared<Material>(*piece.material) : std::make_shared<Material>();
    return *piece.material;
}

void SetMaterial(const Object& model, const std::shared_ptr<Material>& material)
{
    for (Graphic* piece : Pieces(model, Hidden::Included))
        piece->material = material;
}

} // namespace engine::Figure
