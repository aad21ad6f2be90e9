/*
 * Offers ways on from the current page. A page jump happens in the callback handed to Close, while
 * the player's own closing uses that callback to release the window. The buttons act through
 * `mainManager`, so it must be set before they are pressed.
 */
#include "game/ui/frame/MainMenuWindow.h"

#include "game/social/LinkCollectionWindow.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/page_inputs/OptionHomeInput.h"
#include "game/ui/page_inputs/StoryHomeInput.h"
#include "game/ui/page_inputs/UserProfileParam.h"

namespace game {

REGISTER(MainMenuWindow)

void MainMenuWindow::OpenWindow(bool isFriendBadge)
{
    objFriendBadge->SetActive(isFriendBadge);
    Open();
}

void MainMenuWindow::OnClickClose()
{
    Close([this] { ReleaseMainShareCache(); });
}

void MainMenuWindow::ReleaseMainShareCache()
{
    mainManager->mainShare->Release<MainMenuWindow>();
}

void MainMenuWindow::ButtonClick(SubPage page, FadeType fade)
{
    PlaySound("OK2");
    // `page` and `fade` are captured by value, so the callback doesn't depend on this call's
    // arguments still existing.
    Close([this, page, fade] { mainManager->main->SetPage(page, {}, fade); }, false);
}

void MainMenuWindow::onClickProfileButton()
{
    PlaySound("OK2");
    Close([this] { ShowOwnProfile(*mainManager->main, FadeType::None); }, false);
}

void MainMenuWindow::onClickStoryButton()
{
    // Set before the jump, so that the page finds default values and not those of an earlier
    // visit.
    Main::SetCookie(StoryHomeInput::Cookie{});
    OnClickPage(SubPage::StoryHome);
}

void MainMenuWindow::onClickOptionButton()
{
    Main::SetCookie(OptionHomeInput::Cookie{});
    OnClickPage(SubPage::OptionHome);
}

void MainMenuWindow::onClickTitleButton()
{
    PlaySound("OK2");
    mainManager->main->ChangeScene("Title", false);
}

void MainMenuWindow::onClickLinkButton()
{
    // The callbacks hold `share` and not `this`, so they work even if the menu is gone by then.
    const Ref<MainShareManager> share = mainManager->mainShare;
    share->Create<LinkCollectionWindow>([share](Ref<LinkCollectionWindow> window) {
        window->Open([share] { share->Release<LinkCollectionWindow>(); });
    });
}

} // namespace game
