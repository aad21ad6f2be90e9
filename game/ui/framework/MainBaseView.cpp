/*
 * Each public call starts a task that changes the flags a page polls and shows or hides the
 * animated child. The base tasks change their flags before they first wait, so a polling page sees
 * them at once.
 */
#include "game/ui/framework/MainBaseView.h"

namespace game {

REGISTER(MainBaseView)

void MainBaseView::Initialize()
{
    if (!IsInit)
        Run(CoInitialize());
}

Task MainBaseView::CoInitialize()
{
    startPosition = anim->Host().WorldPosition();
    IsOpen = false;
    IsUninit = false;
    IsInit = true;
    co_await NextFrame();
    // The page may have seen IsInit and opened the view meanwhile.
    if (!IsOpen)
        Hide(anim);
}

void MainBaseView::OnOpen()
{
    if (IsOpen)
        return;
    anim->Host().SetWorldPosition(startPosition);
    Show(anim);
    Run(CoOpen());
}

Task MainBaseView::CoOpen()
{
    IsOpen = true;
    co_await NextFrame();
}

void MainBaseView::OnClose()
{
    if (!IsOpen)
        return;
    Show(anim);
    Run(CoClose());
}

Task MainBaseView::CoClose()
{
    Hide(anim);
    // The next opening starts with the content at its origin again, not where it was scrolled to.
    content->anchoredPosition.y = 0;
    IsOpen = false;
    co_await NextFrame();
}

void MainBaseView::Uninitialize()
{
    Show(anim);
    Run(CoUninitialize());
}

Task MainBaseView::CoUninitialize()
{
    IsOpen = false;
    IsUninit = true;
    co_await NextFrame();
}

} // namespace game
