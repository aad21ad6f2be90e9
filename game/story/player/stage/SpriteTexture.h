// A picture that fills the stage, "Prefab/Adv/Texture": a background, or a cover.
#pragma once

#include "game/story/player/stage/AdvBaseObject.h"

namespace game::adv {

class SpriteTexture : public AdvBaseObject {
public:
    // None if the content host lacks that background.
    static TaskOf<Ref<Object>> Load(std::string objectName, std::string pictureName);

    DESCRIBE(SpriteTexture, (AdvBaseObject))
};

} // namespace game::adv
