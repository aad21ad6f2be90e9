// The shadow of the next graphic on its object, in this one's colour. A text has a `shadow` of its own.
//
//     <ShadowEx name="Crest" effectDistance="0 -4" color="#00000066"><Image sprite="ui/rhomb"/></ShadowEx>
#pragma once

#include "engine/graphics/Mesh.h"
#include "engine/ui/Graphic.h"
#include "game/Prelude.h"

namespace game {

class ShadowEx final : public Graphic {
public:
    ShadowEx() { color = Color::Black(); }

    void Draw(Painter& painter) override;
    // Turns those vertices into a shadow, in which each quadrangle but the last is larger by `shadowScale`, and appends
    // them as they were.
    void ApplyShadowEx(std::vector<Vertex>& verts, Color shade, int start, int end, float x, float y) const;

    Vec2 effectDistance = {0, 0};
    float shadowScale = 1;
    bool useGraphicAlpha = true;

    DESCRIBE(ShadowEx, (Graphic), effectDistance, shadowScale, useGraphicAlpha)
};

} // namespace game
