// A texture, or a region of one, in its object's rectangle; without one, a plain rectangle.
#pragma once

#include "engine/graphics/Texture.h"
#include "engine/ui/Graphic.h"

namespace engine {

class TextureImage : public Graphic {
public:
    // Gives the object the region's size. Without a texture nothing happens.
    void SetNativeSize();
    void Draw(Painter& painter) override;

    std::shared_ptr<Texture> texture;
    Rect region = {0, 0, 1, 1}; // shares of the texture, from its lower left corner
    bool keepAspect = false; // the whole region, as large as fits
    bool cover = false; // the middle of the region, as much as fits without stretching
    bool repeats = false; // mirrored, where the region reaches beyond the texture; else its edges are drawn out
    bool hiddenWhenEmpty = false; // for a picture that arrives late

    DESCRIBE(TextureImage, (Graphic), texture, region, keepAspect, cover, repeats, hiddenWhenEmpty)

private:
    Vec2 NativeSize() const;
};

} // namespace engine
