#include "engine/graphics/Mesh.h"

#include <array>

namespace engine {
namespace {

std::array<float, 4> Cuts(float start, float length, float before, float after)
{
    const float room = before + after > length ? length / (before + after) : 1;
    return {start, start + before * room, start + length - after * room, start + length};
}

// Where a hand leaves the square from 0 to 1.
Vec2 PointOnSquare(float degrees)
{
    const Vec2 hand(std::sin(glm::radians(degrees)), std::cos(glm::radians(degrees)));
    return 0.5f + 0.5f * hand / std::max(std::abs(hand.x), std::abs(hand.y));
}

} // namespace

void Mesh::AddTriangle(const Vertex& a, const Vertex& b, const Vertex& c)
{
    vertices.insert(vertices.end(), {a, b, c, c});
}

void Mesh::AddRectangle(const Rect& rect, const Rect& uv, Color color)
{
    for (const Vec2& corner : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)})
        vertices.push_back({rect.Min() + rect.Size() * corner, uv.Min() + uv.Size() * corner, color});
}

void Mesh::AddSliced(const Rect& rect, Borders borders, const Rect& uv, const Borders& uvBorders)
{
    const auto x = Cuts(rect.x, rect.width, borders.left, borders.right);
    const auto y = Cuts(rect.y, rect.height, borders.bottom, borders.top);
    const auto u = Cuts(uv.x, uv.width, uvBorders.left, uvBorders.right);
    const auto v = Cuts(uv.y, uv.height, uvBorders.bottom, uvBorders.top);
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            if (x[column] >= x[column + 1] || y[row] >= y[row + 1])
                continue;
            // Neighbours must share their corners to the last bit, or a seam may show.
            for (const auto& [across, up] : {std::pair(0, 0), {0, 1}, {1, 1}, {1, 0}})
                vertices.push_back({{x[column + across], y[row + up]}, {u[column + across], v[row + up]}});
        }
    }
}

void Mesh::AddSector(const Rect& rect, const Rect& uv, float start, float sweep)
{
    const auto at = [&](Vec2 share) { return Vertex{rect.Min() + rect.Size() * share, uv.Min() + uv.Size() * share}; };
    float from = std::fmod(std::min(start, start + sweep), 360.0f);
    const float end = from + std::min(std::abs(sweep), 360.0f);
    for (float corner = std::floor((from - 45) / 90) * 90 + 135; from < end; corner += 90) {
        const float to = std::min(corner, end);
        AddTriangle(at({0.5f, 0.5f}), at(PointOnSquare(from)), at(PointOnSquare(to)));
        from = to;
    }
}

void Mesh::Shade(Vec2 from, Color fromColor, Vec2 to, Color toColor)
{
    const Vec2 way = to - from;
    for (Vertex& vertex : vertices) {
        const float share = glm::dot(vertex.position - from, way) / glm::dot(way, way);
        vertex.color = vertex.color * Lerp(fromColor, toColor, share);
    }
}

Rect FitInto(const Rect& room, Vec2 shape, Vec2 place)
{
    if (!(shape.x > 0 && shape.y > 0))
        return room;
    const Vec2 size = shape * std::min(room.width / shape.x, room.height / shape.y);
    const Vec2 low = room.Min() + (room.Size() - size) * place;
    return Rect::Between(low, low + size);
}

Rect ShareOf(const Rect& whole, const Rect& share)
{
    return Rect::Between(whole.Min() + whole.Size() * share.Min(), whole.Min() + whole.Size() * share.Max());
}

} // namespace engine
