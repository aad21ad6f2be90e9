#include "engine/render/SurfaceCache.h"

#include "engine/graphics/Surface.h"

#include <GLES3/gl3.h>

#include <bit>

namespace engine {
namespace {

// In further levels, neighbours in an atlas would run into each other.
constexpr int MOST_LEVELS = 4;

bool IsCoverage(const Surface& surface)
{
    return surface.format == Surface::Format::Coverage;
}

void SetRepeating(bool repeats)
{
    for (const GLenum axis : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D, axis, repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE);
}

// Only a picture from a file stays as it is for long enough to be worth smaller levels.
void UploadWithLevels(Bitmap& bitmap)
{
    const int levels = std::min<int>(std::bit_width(unsigned(std::max(bitmap.width, bitmap.height))), MOST_LEVELS);
    glTexStorage2D(GL_TEXTURE_2D, levels, GL_RGBA8, bitmap.width, bitmap.height);
    glTexSubImage2D(
        GL_TEXTURE_2D, 0, 0, 0, bitmap.width, bitmap.height, GL_RGBA, GL_UNSIGNED_BYTE, bitmap.pixels.data());
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
    glGenerateMipmap(GL_TEXTURE_2D);
    bitmap.pixels = Bytes();
}

void UploadWhole(Surface& surface)
{
    surface.Decode();
    Bitmap& bitmap = surface.bitmap;
    if (!surface.file.empty())
        return UploadWithLevels(bitmap);
    glTexImage2D(GL_TEXTURE_2D, 0, IsCoverage(surface) ? GL_R8 : GL_RGBA8, bitmap.width, bitmap.height, 0,
        IsCoverage(surface) ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, bitmap.pixels.data());
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
}

void UploadChangedRows(const Surface& surface)
{
    const Bitmap& bitmap = surface.bitmap;
    const size_t rowSize = bitmap.pixels.size() / bitmap.height;
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, surface.firstChangedRow, bitmap.width,
        surface.endOfChangedRows - surface.firstChangedRow, IsCoverage(surface) ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE,
        &bitmap.pixels[surface.firstChangedRow * rowSize]);
}

} // namespace

void SurfaceCache::Bind(Surface& surface)
{
    Copy& copy = copies[&surface];
    const bool isNew = !copy.name;
    if (isNew) {
        copy.surface = surface.weak_from_this();
        glGenTextures(1, &copy.name);
    }
    glBindTexture(GL_TEXTURE_2D, copy.name);
    if (isNew || copy.repeats != surface.repeats)
        SetRepeating(surface.repeats);

    if (isNew || copy.width != surface.bitmap.width || copy.height != surface.bitmap.height)
        UploadWhole(surface);
    else if (surface.firstChangedRow < surface.endOfChangedRows)
        UploadChangedRows(surface);
    surface.firstChangedRow = surface.endOfChangedRows = 0;
    copy.width = surface.bitmap.width;
    copy.height = surface.bitmap.height;
    copy.repeats = surface.repeats;
}

void SurfaceCache::Sweep()
{
    std::erase_if(copies, [](const auto& entry) {
        const Copy& copy = entry.second;
        if (copy.surface.expired())
            glDeleteTextures(1, &copy.name);
        return copy.surface.expired();
    });
}

} // namespace engine
