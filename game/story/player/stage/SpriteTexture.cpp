#include "game/story/player/stage/SpriteTexture.h"

#include "engine/scene/Template.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "game/story/player/StoryAssets.h"
#include "game/story/player/script/CmdStr.h"

namespace game::adv {

REGISTER(SpriteTexture)

TaskOf<Ref<Object>> SpriteTexture::Load(std::string objectName, std::string pictureName)
{
    const auto sprite = co_await CoLoadSprite(PictureAddress::GetBgURL(pictureName), Cmn::DispSize, pictureName);
    if (!sprite)
        co_return nullptr;
    auto& picture = Spawn<SpriteTexture>("Prefab/Adv/Texture");
    picture.Host().name = objectName;
    picture.drawImage->sprite = sprite;
    co_return picture.Host();
}

} // namespace game::adv
