// Asks whether to use one AP item. For an item that the player lacks it answers no without opening.
#pragma once

#include "game/spending/windows/ConfirmWindow.h"

namespace engine {
class Text;
class TextureImage;
} // namespace engine

namespace game {

class ApItemConfirmWindow : public ConfirmWindow {
public:
    void Open(int masterId, Callback<bool> onResult);

private:
    Ref<TextureImage> image;
    Ref<Text> nameText, stockText, messageText;

    DESCRIBE(ApItemConfirmWindow, (ConfirmWindow), image, nameText, stockText, messageText)
};

} // namespace game
