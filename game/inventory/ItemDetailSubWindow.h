// A box of the item detail window: one ability, or a description. Filling it shows it.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/kinds/SkillParam.h"

namespace engine {
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {

class ItemDetailSubWindow : public Component {
public:
    // Without an ability the box hides.
    void SetAbilityWindow(std::shared_ptr<Sprite> sprTitle, SkillParam::StatusType ability, int value);
    void SetDescWindow(std::string desc);

private:
    Ref<Object> heading;
    Ref<Image> imageAbilityTitle;
    Ref<Text> textAbilityName, textAbilityDesc, textDesc;

    DESCRIBE(ItemDetailSubWindow, (Component), heading, imageAbilityTitle, textAbilityName, textAbilityDesc, textDesc)
};

} // namespace game
