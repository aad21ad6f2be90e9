/*
 * Draws the graphic that follows on the same object once more, shifted and in the shadow's colour.
 * The graphic is changed only for that one drawing.
 */
#include "game/ui/widgets/ShadowEx.h"

#include "engine/graphics/Painter.h"
#include "engine/scene/Object.h"

namespace game {

REGISTER(ShadowEx)

namespace {

Graphic* GraphicAfter(const Component& component)
{
    const auto& all = component.Host().Components();
    for (Component* later : std::ranges::subrange(std::ranges::find(all, &component) + 1, all.end())) {
        if (auto* graphic = dynamic_cast<Graphic*>(later))
            return graphic;
    }
    return nullptr;
}

} // namespace

void ShadowEx::Draw(Painter& painter)
{
    Graphic* caster = GraphicAfter(*this);
    if (!caster || !caster->IsEnabled())
        return;
    // The caster's own colour and tint are kept here and must be put back after drawing, or it
    // would appear in the shadow's.
    const Color own = caster->color, ownTint = std::exchange(caster->tint, color);
    caster->color = Color::White().WithAlpha(useGraphicAlpha ? own.a : 1);
    painter.toPixels[3] = painter.toPixels * Vec4(effectDistance, 0, 1);
    caster->Draw(painter);
    caster->color = own;
    caster->tint = ownTint;
}

void ShadowEx::ApplyShadowEx(std::vector<Vertex>& verts, Color shade, int start, int end, float x, float y) const
{
    constexpr int CORNERS = 4;
    constexpr Vec2 OUTWARDS[CORNERS] = {{-1, 1}, {1, 1}, {1, -1}, {-1, -1}};
    for (int i = start; i < end; ++i) {
        // The copy at the end keeps the vertex as it was, while the one at `i` becomes the shadow.
        // The reference is taken afterwards, as `push_back` may move the vertices.
        verts.push_back(Vertex(verts.at(i)));
        Vertex& vertex = verts[i];
        // Spreads the corners of each quad but the last, which is only shifted. `start` must be a
        // multiple of 4 for the corners to match.
        vertex.position += Vec2(x, y) + (i < end - CORNERS ? OUTWARDS[i % CORNERS] * shadowScale : Vec2(0));
        vertex.color = shade.WithAlpha(shade.a * (useGraphicAlpha ? vertex.color.a : 1));
    }
}

} // namespace game
