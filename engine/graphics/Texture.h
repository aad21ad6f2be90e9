// A picture, from a PNG or WebP file or from pixels made in code. It needs no graphics driver until it is drawn.
#pragma once

#include "engine/base/Math.h"
#include "engine/graphics/Bitmap.h"
#include "engine/scene/Asset.h"

namespace engine {

class Surface;

class Texture : public Asset {
public:
    static constexpr AssetKind KIND = AssetKind::Texture;

    // Any thread. A damaged file raises, with the name. The pixels are decoded by Prepare or the first drawing.
    static std::shared_ptr<Texture> FromFile(const std::string& name, Bytes file);
    static std::shared_ptr<Texture> FromPixels(const std::string& name, Bitmap bitmap, float density = 1);

    void Prepare() override; // decodes the pixels
    // For movies: each frame's picture, which may have another size.
    void SetPixels(Bitmap bitmap);
    Bitmap Pixels() const;
    // Whether the picture goes on beyond its edges, for regions that reach there.
    void SetRepeating(bool repeats);

    int Width() const { return info.width; }
    int Height() const { return info.height; }
    float Density() const { return info.density; } // pixels per interface unit
    Vec2 Size() const { return Vec2(info.width, info.height) / info.density; } // in interface units

    Surface& GetSurface() const { return *surface; }

private:
    static std::shared_ptr<Texture> Blank(const std::string& name);

    PictureInfo info;
    std::shared_ptr<Surface> surface;
};

} // namespace engine
