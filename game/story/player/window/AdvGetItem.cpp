/*
 * Fills the panel with picture and text, shows it and plays the named motion.
 */
#include "game/story/player/window/AdvGetItem.h"

#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/story/player/window/AdvUI.h"

namespace game::adv {

REGISTER(AdvGetItem)

void AdvGetItem::Open(const std::string& state, std::shared_ptr<engine::Texture> picture, std::string text)
{
    itemImage->texture = std::move(picture);
    itemImage->SetNativeSize();
    itemText->text = std::move(text);
    Show(obj);
    getItemAnim->Play(state);
}

void AdvGetItem::Close()
{
    Hide(obj);
}

void AdvGetItem::Onclick_GetItem()
{
    // A tap during the motion is dropped. A later one closes the panel and goes on to the window,
    // which also ends auto and skip.
    if (!getItemAnim->IsEndAnim())
        return;
    Close();
    ui->OnMessTap();
}

} // namespace game::adv
