// How a graphic's pixels are treated. A file reads <material effect="Grey" color="#fff"/>; all may be left out.
#pragma once

#include "engine/base/Math.h"
#include "engine/graphics/Effect.h"
#include "engine/scene/Asset.h"

namespace engine {

class Texture;

class Material : public Asset {
public:
    static constexpr AssetKind KIND = AssetKind::Material;

    Effect effect = Effect::None;
    Color color; // multiplies the graphic's
    std::shared_ptr<Texture> texture; // set by code: shows in place of a TextureImage's own
    Color rimColor = Color::Clear(); // of the light along a figure's outline

    DESCRIBE(Material, (), effect, color, rimColor)
};

} // namespace engine
