#include "game/story/player/stage/SpriteTexture.h"

#include "engine/graphics/Sprite.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/Template.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "game/story/player/StoryAssets.h"
#include "game/story/player/script/CmdStr.h"

namespace game::adv {

REGISTER(SpriteTexture)

namespace {

constexpr float MARGIN = 48; // more than the strongest shake throws the stage

} // namespace

TaskOf<Ref<Object>> SpriteTexture::Load(std::string objectName, std::string pictureName)
{
    const auto sprite = co_await CoLoadSprite(PictureAddress::GetBgURL(pictureName), Cmn::DispSize, pictureName);
    if (!sprite)
        co_return nullptr;
    auto& picture = Spawn<SpriteTexture>("Prefab/Adv/Texture");
    picture.Host().name = objectName;
    // A shake would bare its edges, so it goes on beyond them as its own mirror image.
    sprite->texture->SetRepeating(true);
    sprite->region = Rect::Between(Vec2(-MARGIN), Cmn::DispSize + MARGIN);
    picture.Host().size = sprite->region.Size();
    picture.drawImage->sprite = sprite;
    co_return picture.Host();
}

} // namespace game::adv
