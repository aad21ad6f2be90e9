/*
 * Opens two dialogs with what the caller supplies and hands the player's choice back through the
 * caller's callback.
 */
#include "game/inventory/SaleWindows.h"

#include "engine/ui/Text.h"
#include "game/sound/SoundManager.h"
#include "game/ui/icons/ShowBadge.h"

namespace game {

REGISTER(LostWarningWindowB)
REGISTER(AutoChooseWindow)

void LostWarningWindowB::Open(
    const IconParamList& iconList, std::string strWarning, Callback<bool> callback, std::shared_ptr<Sprite> sprOKButton)
{
    if (sprOKButton)
        ShowBadge(*okButtonIcon, std::move(sprOKButton));
    warningText->text = std::move(strWarning);
    Ask("確認", iconList, {.level = true, .number = true, .rarity = true}, std::move(callback));
}

void AutoChooseWindow::Open(const std::string& openSound, Callback<Data> callback)
{
    this->callback = std::move(callback);
    soundOpen = openSound;
    UIWindowBase::Open({}, !openSound.empty());
}

void AutoChooseWindow::Answer(Data data)
{
    if (data.isOk)
        PlaySound("OK2");
    // The callback runs before Close, so the window is still open while the caller handles the
    // choice. A cancel arrives with all three flags false.
    callback(data);
    Close({}, !data.isOk);
}

} // namespace game
