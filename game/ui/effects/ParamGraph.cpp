/*
 * Turns six values into the corners of a hexagon and, as a chart, draws it as six triangles around
 * the middle.
 */
#include "game/ui/effects/ParamGraph.h"

#include "engine/graphics/Painter.h"

namespace game {

REGISTER(ParamGraph)

void ParamGraph::Set(float fire, float water, float wind, float light, float dark, float none)
{
    fireElement = fire;
    waterElement = water;
    windElement = wind;
    lightElement = light;
    darkElement = dark;
    noneElement = none;
}

std::array<Vec2, 6> ParamGraph::Points() const
{
    // The sine of 60 degrees, which gives the slanted axes the same length as the upright ones.
    constexpr float SIDE = 0.866f;
    // Half of `maxElement` lies halfway out: 50 units at a `graphLangth` of 100.
    const auto along = [this](
                           Vec2 axis, float value) { return axis * graphLangth * InverseLerp(0, maxElement, value); };
    return {along({0, 1}, fireElement), along({-SIDE, 0.5f}, windElement), along({-SIDE, -0.5f}, lightElement),
        along({0, -1}, noneElement), along({SIDE, -0.5f}, darkElement), along({SIDE, 0.5f}, waterElement)};
}

void ParamGraph::Draw(Painter& painter)
{
    if (!asChart)
        return TextureImage::Draw(painter);
    const std::array points = Points();
    Mesh& mesh = painter.BlankMesh();
    // The modulo closes the ring: at i = 5 the triangle runs from water back to fire.
    for (size_t i = 0; i < points.size(); ++i)
        mesh.AddTriangle({points[i], {0, 0}}, {points[(i + 1) % points.size()], {1, 1}}, {{0, 0}, {0, 1}});
    painter.Draw(mesh, texture ? &texture->GetSurface() : nullptr, Tinted(color));
}

} // namespace game
