/*
 * Moves the given objects onto its own canvas, takes a sharp picture, then takes that picture
 * again through the blurring material and copies the pixels into one lasting texture. Both
 * pictures take their size from that texture, so one passed to SetRenderTexture has to be there
 * before SetBlur runs.
 */
#include "game/ui/effects/BlurManager.h"

#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/render/Renderer.h"
#include "engine/ui/TextureImage.h"

namespace game {

REGISTER(BlurManager)

std::shared_ptr<Texture> BlurManager::SetBlur(Object& parent, const std::vector<Object*>& objList)
{
    for (Object* object : objList)
        object->SetParent(canvas);
    // This also makes `renderTex` where there was none, and the copy below relies on it.
    const std::shared_ptr<Texture> sharp = TakePicture();
    for (Object* object : objList)
        object->SetParent(&parent);

    // As large as what the picture shows, which the canvas is only on a screen of the same shape.
    blur->Host().size = Screen{sharp->Width(), sharp->Height()}.SizeInInterfaceUnits();
    blur->texture = sharp;
    // Taken with the objects back under `parent`, so that the blurred image is pictured without
    // them.
    renderTex->SetPixels(TakePicture()->Pixels());
    blur->texture = nullptr;
    return renderTex;
}

const std::shared_ptr<Texture>& BlurManager::RenderTex()
{
    if (!renderTex) {
        constexpr int BYTES_PER_PIXEL = 4;
        const int width = ToInt(INTERFACE_SIZE.x), height = ToInt(INTERFACE_SIZE.y);
        renderTex = Texture::FromPixels("Blur", {width, height, Bytes(width * height * BYTES_PER_PIXEL)});
    }
    return renderTex;
}

std::shared_ptr<Texture> BlurManager::TakePicture()
{
    const Texture& target = *RenderTex();
    return Service<Renderer>().DrawToTexture(*blurCamera, target.Width(), target.Height());
}

} // namespace game
