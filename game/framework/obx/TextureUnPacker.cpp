/*
 * Sprites are cut from a texture into `metaList`, and each `SpriteInfo` then looks its own up by
 * name. `CreateSpriteAll` must run before the update, because `Find` hands out whatever sprite is
 * stored, even an empty one.
 */
#include "game/framework/obx/TextureUnPacker.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"

namespace game::Obx {

REGISTER(TextureUnPacker)
REGISTER(SpriteInfo)

void TextureUnPacker::CreateSpriteAll(const std::shared_ptr<Texture>& texture)
{
    // Cutting again replaces the stored sprites, but images change only at their next
    // `UpdateSprite`.
    for (Meta& meta : metaList)
        meta.sprite = Sprite::Cut(texture, meta.rect, {0, 0});
}

std::shared_ptr<Sprite> TextureUnPacker::Find(std::string_view fileName) const
{
    const auto meta = std::ranges::find(metaList, fileName, &Meta::fileName);
    return meta == metaList.end() ? nullptr : meta->sprite;
}

void TextureUnPacker::UpdateSpriteAll(const Object& object)
{
    for (SpriteInfo* info : object.AllBelow<SpriteInfo>(Hidden::Skipped))
        info->UpdateSprite();
}

void SpriteInfo::UpdateSprite()
{
    if (!textureUnPacker)
        return;
    Image& image = At<Image>();
    image.sprite = textureUnPacker->Find(spriteName);
    // Comes after the assignment, as the size is that of the new sprite.
    image.SetNativeSize();
}

void SpriteInfo::RemoveSprite()
{
    At<Image>().sprite = nullptr;
}

} // namespace game::Obx
