// What lies behind the field: a picture that fills the screen, under a camera of its own that draws first.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class TextureImage;
class Material;
} // namespace engine

namespace game {

class BattleSky : public Component {
public:
    // Shows the material's texture; without one, the night.
    void Set(std::shared_ptr<Material> material);

    Ref<TextureImage> picture;

    DESCRIBE(BattleSky, (Component), picture)
};

} // namespace game
