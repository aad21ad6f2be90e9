/*
 * Sets the message itself and leaves title, icons and answer to Ask, with only the rarity detail
 * on.
 */
#include "game/ui/windows/IconListDialog.h"

#include "engine/ui/Text.h"

namespace game {

REGISTER(IconListDialog)

void IconListDialog::Open(
    const std::string& title, std::string message, const IconParamList& iconList, Callback<bool> callback)
{
    textMessage->text = std::move(message);
    Ask(title, iconList, {.rarity = true}, std::move(callback));
}

} // namespace game
