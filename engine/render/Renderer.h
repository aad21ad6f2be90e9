// Makes pictures of the world as it is now: Service<Renderer>(). The cameras draw in their order, then the plain
// interface. Only a picture needs the graphics driver, which the first one starts.
#pragma once

#include "engine/graphics/Bitmap.h"
#include "engine/graphics/DrawList.h"
#include "engine/graphics/GlyphAtlas.h"

namespace engine {

class Camera;
class Texture;

class Renderer {
public:
    // Into the window; the main loop then presents it.
    void DrawFrame();
    Bitmap CaptureScreen();
    // What one camera sees, enabled or not. Where it clears nothing, the texture is transparent.
    std::shared_ptr<Texture> DrawToTexture(const Camera& camera, int width, int height);

    // What the driver would be given for the screen; good until the next picture.
    const DrawList& ComposeScreen();
    const DrawList& LastPicture() const { return list; }

private:
    void Compose(std::span<const Camera* const> turns, Vec2 size, Color background);
    void DrawTurn(const Camera* camera, Vec2 size);

    GlyphAtlas glyphs;
    DrawList list;
};

} // namespace engine
