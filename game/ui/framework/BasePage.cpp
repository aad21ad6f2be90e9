/*
 * Gives the plain form of each step in a page's life. Init, Exit and Dispose each end by setting
 * the state that Main reads to know how far the page has come.
 */
#include "game/ui/framework/BasePage.h"

#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"

namespace game {

REGISTER(BasePage)

void BasePage::Init(PageParam param)
{
    Show(obj);
    state = State::FinishInit;
}

Task BasePage::CoCheckExit(PageParam param)
{
    // Leaves the state alone, so a page that has not locked itself lets the change go on.
    co_await NextFrame();
}

void BasePage::Exit(PageParam param)
{
    Hide(obj);
    state = State::FinishExit;
}

void BasePage::Dispose()
{
    state = State::FinishDispose;
}

void BasePage::OnClickBack()
{
    PlaySound("WindowClose");
    Main& main = *mainManager->main;
    if (main.IsSetPageBefore())
        main.SetPageBefore();
    else
        main.SetPage(SubPage::MypageHome);
}

void BasePage::RaiseUpper()
{
    upper->SetParent(mainManager->main->pageUpper);
}

void BasePage::LowerUpper()
{
    upper->SetParent(obj);
}

} // namespace game
