// A flat shape of quadrangles in an object's own units, and the usual ways of making one from a picture.
#pragma once

#include "engine/base/Math.h"

#include <vector>

namespace engine {

struct Vertex {
    Vec2 position;
    Vec2 uv; // from 0 to 1 across the texture, from its lower left corner
    Color color;
};

struct Borders {
    float left = 0, top = 0, right = 0, bottom = 0;

    bool operator==(const Borders&) const = default;
    Borders Scaled(Vec2 scale) const { return {left * scale.x, top * scale.y, right * scale.x, bottom * scale.y}; }
};

struct Mesh {
    void AddTriangle(const Vertex& a, const Vertex& b, const Vertex& c);
    void AddRectangle(const Rect& rect, const Rect& uv = {0, 0, 1, 1}, Color color = {});
    // Only what lies between the borders stretches, and shows less of itself where there is little room. Borders that
    // have no room give way.
    void AddSliced(const Rect& rect, Borders borders, const Rect& uv, const Borders& uvBorders);
    // What a hand sweeps over from the middle. Degrees run clockwise from the top, and `sweep` may be negative.
    void AddSector(const Rect& rect, const Rect& uv, float start, float sweep);

    // Multiplies the colours by one that changes evenly between two points.
    void Shade(Vec2 from, Color fromColor, Vec2 to, Color toColor);

    std::vector<Vertex> vertices; // four to a quadrangle
};

// The largest rectangle of that shape within `room`; `place` shares out what is left over.
Rect FitInto(const Rect& room, Vec2 shape, Vec2 place = {0.5f, 0.5f});
// `share` runs from 0 to 1 across `whole`.
Rect ShareOf(const Rect& whole, const Rect& share);

} // namespace engine
