/*
 * Fills the window with the item's name, text, stock and picture, and puts the question through
 * ConfirmWindow::Ask.
 */
#include "game/spending/windows/ApItemConfirmWindow.h"

#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"

namespace game {

REGISTER(ApItemConfirmWindow)

void ApItemConfirmWindow::Open(int masterId, Callback<bool> onResult)
{
    const int stock = Utils::GetItemNum(masterId);
    if (stock == 0) {
        // The answer comes before Open returns, so the caller must be ready for it by then.
        onResult(false);
        return;
    }
    const ItemListData& item = Tables().GetItemListDataTable().At(masterId);
    nameText->text = item.name;
    messageText->text = item.flavor_text;
    stockText->text = std::to_string(stock);
    // The zero stock case has left above, so OK can be enabled; the window opens without its
    // sound.
    Ask(std::move(onResult), true, false);
    ShowPicture(*image, PictureAddress::GetItemBodyURL(masterId));
}

} // namespace game
