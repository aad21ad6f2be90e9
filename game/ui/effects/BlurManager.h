// Takes one blurred picture of some interface objects, for use as a backdrop. Its template is "Prefab/BlurManager",
// which brings an interface root of its own and so must not stand below another.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Camera;
class Texture;
class TextureImage;
} // namespace engine

namespace game {

class BlurManager final : public Component {
public:
    // The objects end up under `parent`. Every call draws into the same texture, and answers it.
    std::shared_ptr<Texture> SetBlur(Object& parent, const std::vector<Object*>& objList);

    void SetRenderTexture(std::shared_ptr<Texture> tex) { renderTex = std::move(tex); }
    // Unless one was given, a texture of the interface's size.
    const std::shared_ptr<Texture>& RenderTex();

private:
    std::shared_ptr<Texture> TakePicture();

    std::shared_ptr<Texture> renderTex;

    Ref<Camera> blurCamera;
    Ref<Object> canvas;
    Ref<TextureImage> blur; // shows the sharp picture through the blurring material

    DESCRIBE(BlurManager, (Component), blurCamera, canvas, blur)
};

} // namespace game
