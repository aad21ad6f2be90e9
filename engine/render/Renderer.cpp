/*
 * Composes a draw list from the turns of the cameras and the interface, and gives it to the Gpu
 * for the window, a bitmap or a texture. All pictures share one list and one glyph atlas, so each
 * Compose overwrites what the last one left, also when it is for a texture.
 */
#include "engine/render/Renderer.h"

#include "engine/base/Service.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/Texture.h"
#include "engine/render/Gpu.h"
#include "engine/ui/UiTree.h"

namespace engine {

void Renderer::DrawFrame()
{
    // So the first frame pays for the large atlas, and not the first with a text.
    Service<Gpu>().Upload(glyphs.GetSurface());
    Service<Gpu>().Draw(ComposeScreen());
}

Bitmap Renderer::CaptureScreen()
{
    return Service<Gpu>().DrawToBitmap(ComposeScreen());
}

std::shared_ptr<Texture> Renderer::DrawToTexture(const Camera& camera, int width, int height)
{
    Compose({{&camera}}, Vec2(width, height), Color::Clear());
    return Texture::FromPixels("Camera", Service<Gpu>().DrawToBitmap(list));
}

const DrawList& Renderer::ComposeScreen()
{
    Compose(UiTree::Turns(), Service<Screen>().Size(), Color::Black());
    return list;
}

void Renderer::Compose(std::span<const Camera* const> turns, Vec2 size, Color background)
{
    const auto compose = [&] {
        list.Reset(ToInt(size.x), ToInt(size.y));
        list.background = background;
        for (const Camera* camera : turns)
            DrawTurn(camera, size);
    };
    // If the atlas then makes room, the list is composed once more from its Reset, as its glyphs
    // were placed before that.
    compose();
    if (glyphs.MakeRoom())
        compose();
}

void Renderer::DrawTurn(const Camera* camera, Vec2 size)
{
    // Set in each turn, also without a camera, or the filter of the turn before would carry over.
    list.filter = camera ? camera->filter : Effect::None;
    if (camera && camera->clears == Camera::Clears::All)
        list.Fill(BoundsOf(camera->PixelsOf(size)), camera->background);
    Painter painter(list, glyphs);
    // Measured by the list and not by the window, so a texture of another size gets a scale of its
    // own.
    painter.restingPixelsPerUnit = Screen{list.width, list.height}.PixelsPerInterfaceUnit();
    UiTree(camera, size, UiTree::Purpose::Drawing).Draw(painter);
}

} // namespace engine
