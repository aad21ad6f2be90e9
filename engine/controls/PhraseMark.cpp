#include "engine/controls/PhraseMark.h"

#include "engine/graphics/Painter.h"
#include "engine/scene/Object.h"
#include "engine/text/TextLayout.h"
#include "engine/ui/Text.h"

namespace engine {

REGISTER(PhraseMark);

namespace {

constexpr float THIN = 0.05f, THICK = 0.14f; // shares of the text's size
constexpr float DEPTH = 0.16f; // below the baseline

} // namespace

void PhraseMark::Draw(Painter& painter)
{
    Text& text = Host().At<Text>();
    Mesh& mesh = painter.BlankMesh();
    for (const PlacedGlyph& glyph : text.Layout().glyphs) {
        if (!phrase.Contains(glyph.index))
            continue;
        const float height = glyph.size * (converted.Contains(glyph.index) ? THICK : THIN);
        const Vec2 corner = text.LayoutOrigin() + Vec2(glyph.x, glyph.y - glyph.size * DEPTH - height);
        mesh.AddRectangle({corner.x, corner.y, glyph.advance, height});
    }
    painter.Draw(mesh, nullptr, text.color);
}

} // namespace engine
