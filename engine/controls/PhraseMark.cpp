/*
 * Draws a flat bar beneath each glyph whose index lies in the phrase, in the text's own colour and
 * as wide as the glyph's advance.
 */
#include "engine/controls/PhraseMark.h"

#include "engine/graphics/Painter.h"
#include "engine/scene/Object.h"
#include "engine/text/TextLayout.h"
#include "engine/ui/Text.h"

namespace engine {

REGISTER(PhraseMark);

namespace {

constexpr float THICKNESS = 0.05f, DEPTH = 0.16f; // shares of the text's size, the latter below the baseline
constexpr float TIMES_CONVERTED = 2.8f;

} // namespace

void PhraseMark::Draw(Painter& painter)
{
    Text& text = Host().At<Text>();
    Mesh& mesh = painter.BlankMesh();
    for (const PlacedGlyph& glyph : text.Layout().glyphs) {
        if (!phrase.Contains(glyph.index))
            continue;
        const float thin = std::max(glyph.size * THICKNESS, 1 / painter.PixelsPerUnit()); // in a small window, too
        const float height = thin * (converted.Contains(glyph.index) ? TIMES_CONVERTED : 1);
        // The bar's top stays put and a thicker bar grows downwards: at size 40 and one pixel a
        // unit the top is 6.4 below the baseline, the bar 2 high, or 5.6 if converted.
        const Vec2 corner = text.LayoutOrigin() + Vec2(glyph.x, glyph.y - glyph.size * DEPTH - height);
        mesh.AddRectangle({corner.x, corner.y, glyph.advance, height});
    }
    painter.Draw(mesh, nullptr, text.color);
}

} // namespace engine
