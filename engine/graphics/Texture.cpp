/*
 * Joins a picture's dimensions and density with the surface that holds its pixels. For a file only
 * the dimensions are read at first, and the bytes wait in the surface until something decodes
 * them; pixels made in code go in at once and are marked for the driver.
 */
#include "engine/graphics/Texture.h"

#include "engine/base/Error.h"
#include "engine/graphics/Surface.h"

namespace engine {

std::shared_ptr<Texture> Texture::Blank(const std::string& name)
{
    auto texture = std::make_shared<Texture>();
    texture->name = name;
    texture->kind = KIND;
    texture->surface = std::make_shared<Surface>();
    texture->surface->name = name;
    return texture;
}

std::shared_ptr<Texture> Texture::FromFile(const std::string& name, Bytes file)
{
    auto texture = Blank(name);
    try {
        texture->info = InspectPicture(file);
    } catch (const Error& error) {
        Raise("The picture {} is damaged: {}", name, error.what());
    }
    // Handed over only after the inspection, which needs the bytes and settles the size before any
    // decoding.
    texture->surface->file = std::move(file);
    return texture;
}

std::shared_ptr<Texture> Texture::FromPixels(const std::string& name, Bitmap bitmap, float density)
{
    auto texture = Blank(name);
    // SetPixels replaces only width and height, so the density set here stays.
    texture->info.density = density;
    texture->SetPixels(std::move(bitmap));
    return texture;
}

void Texture::Prepare()
{
    surface->Decode();
}

void Texture::SetPixels(Bitmap bitmap)
{
    // Sides below 1 are ruled out first, and the product is taken in size_t, where large sides
    // don't overflow an int.
    if (bitmap.width < 1 || bitmap.height < 1 || bitmap.pixels.size() != size_t(bitmap.width) * bitmap.height * 4)
        Raise("{} bytes are no picture of {} x {} for {}", bitmap.pixels.size(), bitmap.width, bitmap.height, name);
    // The driver's copy of a file has smaller levels, which would keep the old picture.
    if (!surface->file.empty())
        surface = Blank(name)->surface;
    info.width = bitmap.width;
    info.height = bitmap.height;
    surface->bitmap = std::move(bitmap);
    surface->MarkChanged(0, info.height);
}

Bitmap Texture::Pixels() const
{
    // Once the pixels have been dropped, each call decodes the file anew and keeps nothing of it.
    return surface->bitmap.pixels.empty() ? DecodePicture(surface->file) : surface->bitmap;
}

void Texture::SetRepeating(bool repeats)
{
    surface->repeats = repeats;
}

} // namespace engine
