// What a graphic draws with: it takes shapes and glyphs in the graphic's own units and puts them on a draw list.
#pragma once

#include "engine/graphics/DrawList.h"
#include "engine/graphics/Mesh.h"

namespace engine {

class GlyphAtlas;
struct PlacedGlyph;

// One pass over the glyphs of a text: its shadow, its outline or its fill.
struct GlyphPass {
    Color color;
    bool takesTagColors = false; // else only their alpha
    Color tint; // multiplies either
    float outline = 0;
    Vec2 offset = {0, 0};
    int visibleLength = -1;
    float pixelsPerUnit = 1; // at which the glyphs are rendered; at the painter's own they are sharp to the pixel
};

class Painter {
public:
    Painter(DrawList& list, GlyphAtlas& glyphs);

    // An empty mesh, good until the next call.
    Mesh& BlankMesh();
    // Without a surface the mesh is plain.
    void Draw(const Mesh& mesh, Surface* surface, Color tint);
    void Draw(std::span<const PlacedGlyph> glyphs, const GlyphPass& pass);

    // How large a unit is at the graphic's origin.
    float PixelsPerUnit() const;

    // Set for each graphic before it draws.
    Mat4 toPixels = Mat4(1); // to x / w and y / w
    float opacity = 1;
    Effect effect = Effect::None;
    float restingPixelsPerUnit = 1; // of an object that is not scaled

    DrawList& list;

private:
    DrawVertex Place(Vec2 position, Vec2 uv, std::array<uint8_t, 4> color) const;
    bool IsUprightAt(float pixelsPerUnit) const;
    void AddGlyph(const PlacedGlyph& glyph, const GlyphPass& pass, bool sharp);

    GlyphAtlas& atlas;
    Mesh mesh;
    std::vector<DrawVertex> vertices;
};

} // namespace engine
