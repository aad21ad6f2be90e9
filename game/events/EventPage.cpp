/*
 * Gives event pages their common behaviour: access to the current event, leaving when it is over,
 * changing pages with a sound, and a help window. The event lives in a Main cookie, so the pages
 * share one MainEvent and an edit through CurrentEvent is seen by the others.
 */
#include "game/events/EventPage.h"

#include "game/help/HelpWindow.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

REGISTER(EventPage)

MainEvent& EventPage::CurrentEvent()
{
    return Main::EditCookie<MainEvent>();
}

Main& EventPage::Pages() const
{
    return *mainManager->main;
}

bool EventPage::CheckPhase(EventNet::Phase phase)
{
    if (phase != EventNet::Phase::END)
        return true;
    // The move home waits until the dialog is closed, after false has been returned. The caller
    // keeps running until then and has to stop by itself.
    const auto goHome = [this](ButtonResultID) { Pages().SetPage(SubPage::MypageHome, {}, FadeType::Screen); };
    CommonDialog().PresetOpenOk(
        Common::COMMON_TITLE, std::string(EventNetExt::DialogDesc(phase)), {.onClosed = Guard(this, goHome)});
    return false;
}

void EventPage::Go(SubPage page, FadeType fade, PageParam param)
{
    PlaySound("OK2");
    Pages().SetPage(page, std::move(param), fade);
}

void EventPage::Dispose()
{
    mainManager->mainShare->Release<HelpWindow>(true);
    BasePageStagind::Dispose();
}

void EventPage::OnClickBack()
{
    // The fading way back needs both the page's own setting and an earlier page to return to;
    // otherwise the base class decides.
    if (!backFades || !Pages().IsSetPageBefore())
        return BasePageStagind::OnClickBack();
    PlaySound("WindowClose");
    Pages().SetPageBefore(FadeType::Screen);
}

Task EventPage::CoOpenHelp(std::string title)
{
    const TouchHold hold;
    const Ref<HelpWindow> window = co_await mainManager->mainShare->CoCreate<HelpWindow>();
    window->Init();
    window->CatIdZeroOpen(title);
}

} // namespace game
