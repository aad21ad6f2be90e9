#include "engine/graphics/Mesh.h"

#include <array>

namespace engine {
namespace {

std::array<float, 4> Cuts(float start, float length, float before, float after)
{
    const float room = before + after > length ? length / (before + after) : 1;
    return {start, start + before * room, start + length - after * room, start + length};
}

// A piece between two cuts along an axis: where it lies, and what it shows of the texture.
struct Strip {
    float start, end, uvStart, uvEnd;
};

// Where there is little room in the middle, less of it shows, at the borders' own scale: drawn smaller, it would come
// from a smaller level of the picture, and the edges that run through it would be blurred away.
std::array<Strip, 3> Strips(const std::array<float, 4>& cuts, const std::array<float, 4>& uv)
{
    const float borders = cuts[1] - cuts[0] + cuts[3] - cuts[2], uvOfBorders = uv[1] - uv[0] + uv[3] - uv[2];
    const float room = borders > 0 ? (cuts[2] - cuts[1]) * uvOfBorders / borders : uv[2] - uv[1];
    const float hidden = std::max(0.0f, uv[2] - uv[1] - room) / 2;
    return {{{cuts[0], cuts[1], uv[0], uv[1]}, {cuts[1], cuts[2], uv[1] + hidden, uv[2] - hidden},
        {cuts[2], cuts[3], uv[2], uv[3]}}};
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
    const auto columns = Strips(
        Cuts(rect.x, rect.width, borders.left, borders.right), Cuts(uv.x, uv.width, uvBorders.left, uvBorders.right));
    const auto rows = Strips(
        Cuts(rect.y, rect.height, borders.bottom, borders.top), Cuts(uv.y, uv.height, uvBorders.bottom, uvBorders.top));
    for (const Strip& y : rows) {
        for (const Strip& x : columns) {
            if (x.start >= x.end || y.start >= y.end)
                continue;
            // Neighbours must share their corners to the last bit, or a seam may show.
            vertices.insert(vertices.end(),
                {{{x.start, y.start}, {x.uvStart, y.uvStart}}, {{x.start, y.end}, {x.uvStart, y.uvEnd}},
                    {{x.end, y.end}, {x.uvEnd, y.uvEnd}}, {{x.end, y.start}, {x.uvEnd, y.uvStart}}});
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
