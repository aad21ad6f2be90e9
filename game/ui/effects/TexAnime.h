// A flip book: shows its frames in turn on a TextureImage, from the first whenever it is enabled. Without `isLoop` it
// hides its object after one pass. Without frames it does nothing.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Material;
class Texture;
class TextureImage;
} // namespace engine

namespace game {

class TexAnime final : public Component {
    void OnEnable() override;
    void OnUpdate() override;
    void ShowFrame();

    std::vector<std::shared_ptr<Texture>> tex;
    float totalTime = 1;
    bool isLoop = false;
    bool isOriginalChange = false; // the frames go into the material, and so to all that share it
    std::shared_ptr<Material> originalMat; // without one, the image's
    Ref<TextureImage> image;

    float curTime = 0;

    DESCRIBE(TexAnime, (Component), tex, totalTime, isLoop, isOriginalChange, originalMat, image)
};

} // namespace game
