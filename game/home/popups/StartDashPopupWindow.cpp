/*
 * Shows the offer's picture, and on closing tells the server whether to offer it again before it
 * leads to the shop or just reports. Open stores the manager and the callback for CloseWindow,
 * which runs as a task of its own.
 */
#include "game/home/popups/StartDashPopupWindow.h"

#include "engine/controls/Toggle.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/shop/LimitedShopData.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/shop/ShopMessages.h"
#include "game/shop/Packs.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/page_inputs/ShopHomeInput.h"

namespace game {
namespace {

int StartDashId()
{
    // Stays 0 if no pack bears the name. The loop goes on after a match, so of several the last
    // one counts.
    int id = 0;
    for (const LimitedShopData& pack : Tables().GetLimitedShopDataTable()) {
        if (pack.name == START_DASH_NAME)
            id = pack.id;
    }
    return id;
}

} // namespace

REGISTER(StartDashPopupWindow)

void StartDashPopupWindow::Open(MainManager& manager, Callback<bool> callback)
{
    mainManager = manager;
    callbackClose = std::move(callback);
    Run(CoOpen());
}

Task StartDashPopupWindow::CoOpen()
{
    const TouchHold hold;
    co_await CoShowPicture(mainImage, PictureAddress::In("image/startdash/0001", "0001"));
    UIWindowBase::Open();
}

Task StartDashPopupWindow::CloseWindow(bool isGoShop)
{
    PlaySound(soundClose);
    SendShopNotifyStartDash request;
    // A ticked box declines further pop-ups, hence the negation.
    request.doPopup = !checkBox->IsOn();
    // The window starts to close only after the reply.
    co_await AskServer(request);
    Signal closed;
    Close(closed, false);
    co_await closed;
    if (isGoShop) {
        // Stored ahead of the page change, so that the id is there when the shop opens.
        Main::SetCookie(ShopHomeInput::Cookie{.id = StartDashId()});
        mainManager->main->SetPage(SubPage::ShopHome);
    }
    callbackClose(true);
}

} // namespace game
