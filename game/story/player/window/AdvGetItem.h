// The panel on which a story shows a thing. Once its motion has ended, a tap closes it and counts as one on the window.
// On auto it closes as the story goes on.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace engine {
class Text;
class Texture;
class TextureImage;
} // namespace engine

namespace game {
class AnimatorWrapper;
}

namespace game::adv {

class AdvUI;

class AdvGetItem : public Component {
public:
    // `state` is "GetItem", "PopUpItem" or "PopUpItemAndText". The picture may be null.
    void Open(const std::string& state, std::shared_ptr<engine::Texture> picture, std::string text);
    void Close();

private:
    void Onclick_GetItem();

    Ref<AdvUI> ui;
    Ref<Object> obj;
    Ref<AnimatorWrapper> getItemAnim;
    Ref<engine::Text> itemText;
    Ref<TextureImage> itemImage;

    DESCRIBE(AdvGetItem, (Component), ui, obj, getItemAnim, itemText, itemImage, Onclick_GetItem)
};

} // namespace game::adv
