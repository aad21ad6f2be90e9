// The files that textures, sprites, materials and fonts are made from.
#include "engine/base/Error.h"
#include "engine/graphics/Font.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/Template.h"

namespace engine {
namespace {

// In pixels, from the texture's lower left corner.
struct SpriteFile {
    std::shared_ptr<Texture> texture;
    float x = 0, y = 0, width = 0, height = 0;
    float left = 0, top = 0, right = 0, bottom = 0;

    DESCRIBE(SpriteFile, (), texture, x, y, width, height, left, top, right, bottom)
};

// Material's own description leaves the texture out, so a file is read into this record, which has
// it, and then copied over.
struct MaterialFile {
    Effect effect = Effect::None;
    Color color, rimColor = Color::Clear();
    std::shared_ptr<Texture> texture;

    // ReadXmlRecord gets the record's type along with its address, so a new field has to be listed
    // here as well as declared, and then copied in DecodeMaterial.
    DESCRIBE(MaterialFile, (), effect, color, rimColor, texture)
};

std::shared_ptr<Asset> DecodeTexture(const std::string& path, Bytes bytes, AssetSource&)
{
    // The bytes are moved on, so a large picture file is not held twice.
    return Texture::FromFile(path, std::move(bytes));
}

std::shared_ptr<Asset> DecodeSprite(const std::string& path, Bytes bytes, AssetSource& source)
{
    SpriteFile file;
    ReadXmlRecord(&file, TypeOf<SpriteFile>(), path + ".sprite", std::string(AsText(bytes)), source);
    // A file that names no texture leaves the pointer null, and there would be nothing to cut the
    // sprite from.
    if (!file.texture)
        Raise("it has no texture");
    // The borders go in the sequence left, top, right, bottom, the same as the fields of Borders.
    return Sprite::Cut(file.texture, {file.x, file.y, file.width, file.height}, Vec2(0.5f),
        {file.left, file.top, file.right, file.bottom});
}

std::shared_ptr<Asset> DecodeMaterial(const std::string& path, Bytes bytes, AssetSource& source)
{
    MaterialFile file;
    ReadXmlRecord(&file, TypeOf<MaterialFile>(), path + ".material", std::string(AsText(bytes)), source);
    auto material = std::make_shared<Material>();
    material->effect = file.effect;
    material->color = file.color;
    material->rimColor = file.rimColor;
    material->texture = file.texture;
    return material;
}

std::shared_ptr<Asset> DecodeFont(const std::string& path, Bytes bytes, AssetSource&)
{
    return std::make_shared<Font>(path, std::move(bytes));
}

// Files with different endings can share a decoder, because DecodeTexture and DecodeFont pass the
// bytes on without looking at the format.
const AssetDecoder DECODERS[] = {
    {".png", AssetKind::Texture, DecodeTexture, true},
    {".webp", AssetKind::Texture, DecodeTexture, true},
    {".sprite", AssetKind::Sprite, DecodeSprite},
    {".material", AssetKind::Material, DecodeMaterial},
    {".otf", AssetKind::Font, DecodeFont, true},
    {".ttf", AssetKind::Font, DecodeFont, true},
};

// The value matters less than the call: its initialiser registers the decoders when the program's
// statics are set up. DECODERS must stand above it, and all_of would stop at the first
// registration that answers false.
const bool registered = std::ranges::all_of(DECODERS, RegisterDecoder);

} // namespace
} // namespace engine
