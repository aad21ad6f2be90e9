/*
 * Turns meshes and runs of glyphs, given in a graphic's own units, into vertices in pixels and
 * adds them to a draw list. Both ways of drawing read the matrix, opacity and effect set on the
 * painter, so these have to be in place before the call. Glyphs go straight onto the pixel grid
 * where the matrix only moves and evenly scales; otherwise their corners pass through the matrix
 * as a mesh's do. Each draw refills the same vertex buffer.
 */
#include "engine/graphics/Painter.h"

#include "engine/graphics/GlyphAtlas.h"
#include "engine/text/TextLayout.h"

namespace engine {
namespace {

constexpr float PEN_STEPS = 2; // of a pixel, across; each needs a rendering of its own
constexpr float NEARLY_NOTHING = 1e-3f;
// Larger glyphs are stretched, so that a text that flies at the viewer doesn't fill the atlas.
constexpr float LARGEST_GLYPH = 256;

// Halves go one way whatever error the matrices have added.
float Snap(float value)
{
    // With 0.51 both 2.495 and 2.5 become 3, so a tiny error below a half doesn't make
    // neighbouring glyphs jump apart.
    return std::floor(value + 0.51f);
}

} // namespace

Painter::Painter(DrawList& list, GlyphAtlas& glyphs) : list(list), atlas(glyphs) {}

Mesh& Painter::BlankMesh()
{
    mesh.vertices.clear();
    return mesh;
}

void Painter::Draw(const Mesh& shape, Surface* surface, Color tint)
{
    tint.a *= opacity;
    if (tint.a <= 0)
        return;
    vertices.clear();
    for (const Vertex& vertex : shape.vertices)
        vertices.push_back(Place(vertex.position, vertex.uv, ToVertexColor(vertex.color * tint)));
    // Vertices count in fours; an incomplete group at the end is dropped, so 10 become 8.
    vertices.resize(vertices.size() / 4 * 4);
    list.Add(surface, effect, vertices);
}

void Painter::Draw(std::span<const PlacedGlyph> glyphs, const GlyphPass& pass)
{
    // Written as a negation so that NaN is turned away as well as zero.
    if (pass.color.a * opacity <= 0 || !(pass.pixelsPerUnit > 0))
        return;
    vertices.clear();
    const bool upright = IsUprightAt(pass.pixelsPerUnit);
    for (const PlacedGlyph& glyph : glyphs) {
        if (pass.visibleLength < 0 || glyph.index < pass.visibleLength)
            AddGlyph(glyph, pass, upright && glyph.size * pass.pixelsPerUnit <= LARGEST_GLYPH);
    }
    list.Add(&atlas.GetSurface(), effect, vertices);
}

void Painter::AddGlyph(const PlacedGlyph& glyph, const GlyphPass& pass, bool sharp)
{
    // A glyph of 100 units at 4 pixels per unit would be 400 pixels high; 256 / 100 renders it at
    // 2.56 instead, and Place stretches it.
    const float scale = std::min(pass.pixelsPerUnit, LARGEST_GLYPH / glyph.size);
    const Vec2 pen = Vec2(glyph.x, glyph.y) + pass.offset;
    const DrawVertex pixel = Place(pen, {}, {});
    // Of a long text in a scroll view, only what shows is rendered.
    const float reach = (glyph.size * 2 + pass.outline) * scale;
    // Place leaves y undivided by w, so it compares with the clip only for sharp glyphs, whose w
    // is 1.
    if (sharp && (pixel.y < list.clip.bottom - reach || pixel.y > list.clip.top + reach))
        return;

    // A pen at 10.3 snaps to 10.5: the quad starts at pixel 10, and the atlas is asked for the
    // rendering shifted by 0.5. Only shifts of 0 and 0.5 occur.
    const float penX = Snap(pixel.x * PEN_STEPS) / PEN_STEPS;
    const Vec2 wholePen(std::floor(penX), Snap(pixel.y));
    const GlyphAtlas::Entry& entry = atlas.Find(
        *glyph.typeface, {glyph.id, glyph.size * scale, pass.outline * scale, sharp ? penX - wholePen.x : 0});
    if (entry.low == entry.high)
        return;

    const Color own = glyph.color && pass.takesTagColors ? *glyph.color : pass.color;
    // A tag's alpha counts even where its colour doesn't: 0.5 in the tag, 0.8 in the pass and an
    // opacity of 0.5 give 0.2, before the tint.
    const auto color =
        ToVertexColor(own.WithAlpha((glyph.color ? glyph.color->a : 1) * pass.color.a * opacity) * pass.tint);
    for (const Vec2& corner : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)}) {
        const Vec2 offset = glm::mix(entry.low, entry.high, corner), uv = glm::mix(entry.uvLow, entry.uvHigh, corner);
        // The entry's corners are in rendered pixels; dividing by the scale brings them back to
        // units for the matrix.
        vertices.push_back(sharp ? DrawVertex{wholePen.x + offset.x, wholePen.y + offset.y, 1, uv.x, uv.y, color}
                                 : Place(pen + offset / scale, uv, color));
    }
}

float Painter::PixelsPerUnit() const
{
    // The longer axis decides, so under uneven scaling glyphs are rendered for the larger of the
    // two.
    return std::max(glm::length(Vec2(toPixels[0])), glm::length(Vec2(toPixels[1]))) / toPixels[3].w;
}

DrawVertex Painter::Place(Vec2 position, Vec2 uv, std::array<uint8_t, 4> color) const
{
    // Shapes lie at z = 0, so the matrix's third column adds nothing.
    const Vec4 pixel = toPixels[0] * position.x + toPixels[1] * position.y + toPixels[3];
    return {pixel.x, pixel.y, pixel.w, uv.x, uv.y, color};
}

bool Painter::IsUprightAt(float pixelsPerUnit) const
{
    const Vec4 across = toPixels[0], up = toPixels[1];
    // Sums every departure from an even scale without turn, slant or perspective. A mirrored axis
    // fails too, being off by twice the scale.
    const float error = std::abs(across.x - pixelsPerUnit) + std::abs(across.y) + std::abs(across.w) + std::abs(up.x)
        + std::abs(up.y - pixelsPerUnit) + std::abs(up.w) + std::abs(toPixels[3].w - 1);
    return error < NEARLY_NOTHING;
}

} // namespace engine
