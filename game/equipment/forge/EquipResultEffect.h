// What the forge shows: the materials circle the piece and melt into it, and it shines.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/kinds/ItemInfo.h"

namespace engine {
class Animator;
class TextureImage;
} // namespace engine

namespace game {

struct PictureAddress;

class EquipResultEffect : public Component {
public:
    struct Cookie {
        static constexpr auto KEY = "_EquipResultEffectCookie";

        std::vector<ItemInfo> dataList; // the slots of the last MainEquipMaterials
    };

    // Shows the piece, and spreads the cookie's materials evenly round it.
    Task CoSet(PictureAddress body);
    Task CoPlay();
    void SkipToEnd(); // for when that task has been stopped

private:
    Ref<Animator> anim;
    Ref<TextureImage> bodyImage;
    std::vector<Ref<Object>> arms; // each turns about the middle, and holds an "Item"
    Ref<Object> flare;

    DESCRIBE(EquipResultEffect, (Component), anim, bodyImage, arms, flare)
};

} // namespace game
