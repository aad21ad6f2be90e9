/*
 * Keeps a texture for each surface, found by the surface's address, and sends what has changed
 * since the last Bind: all of a new or resized surface, otherwise just the changed rows. Sweep
 * deletes a texture once the weak pointer to its surface has expired. So a surface has to belong
 * to a shared_ptr, as the weak pointer of any other is empty and counts as expired.
 */
#include "engine/render/SurfaceCache.h"

#include "engine/graphics/Surface.h"

#include <GLES3/gl3.h>

namespace engine {
namespace {

bool IsCoverage(const Surface& surface)
{
    return surface.format == Surface::Format::Coverage;
}

// Works on the texture that is bound. The repeats are mirrored, so 1.25 reads the same place as
// 0.75.
void SetRepeating(bool repeats)
{
    for (const GLenum axis : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D, axis, repeats ? GL_MIRRORED_REPEAT : GL_CLAMP_TO_EDGE);
}

void UploadLevel(int number, Bitmap& level)
{
    glTexSubImage2D(
        GL_TEXTURE_2D, number, 0, 0, level.width, level.height, GL_RGBA, GL_UNSIGNED_BYTE, level.pixels.data());
    // Width and height stay, since Bind compares them to tell whether the driver has the picture.
    level.pixels = Bytes();
}

// Only a picture from a file stays as it is for long enough to be worth smaller levels. The driver doesn't make them,
// as a software one would first compile a program for it, in the middle of a frame.
void UploadWithLevels(Surface& surface)
{
    Bitmap& bitmap = surface.bitmap;
    // Three smaller levels make a storage of four, numbered 0 to 3. It must exist before
    // UploadLevel can fill it.
    glTexStorage2D(GL_TEXTURE_2D, int(surface.levels.size()) + 1, GL_RGBA8, bitmap.width, bitmap.height);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
    UploadLevel(0, bitmap);
    for (int number = 1; Bitmap& level : std::exchange(surface.levels, {}))
        UploadLevel(number++, level);
}

void UploadWhole(Surface& surface)
{
    surface.Decode();
    Bitmap& bitmap = surface.bitmap;
    if (!surface.file.empty())
        return UploadWithLevels(surface);
    glTexImage2D(GL_TEXTURE_2D, 0, IsCoverage(surface) ? GL_R8 : GL_RGBA8, bitmap.width, bitmap.height, 0,
        IsCoverage(surface) ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, bitmap.pixels.data());
    // The default filter expects smaller levels, and without them the texture would be incomplete
    // and read as black.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
}

void UploadChangedRows(const Surface& surface)
{
    const Bitmap& bitmap = surface.bitmap;
    // In bytes: a coverage of 8 by 8 has 64 / 8 = 8, so changed rows from 3 up to 5 are two rows
    // starting at byte 24.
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
    // Read after the upload, as decoding may only then have given the bitmap its size.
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
