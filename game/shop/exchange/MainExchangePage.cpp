/*
 * Runs a page of two layers: a list of exchange events, and the lineup of one of them.
 * ExchangeListNet fetches the entries into listExchangeNet and passes them to scrollEvent;
 * ShowLayer then picks the layer at once and refills the lineup from the event found there. Taps
 * and the back button go through ChangeState instead, which slides between the layers and lets one
 * slide run at a time, held in move.
 */
#include "game/shop/exchange/MainExchangePage.h"

#include "game/net/api/AskServer.h"
#include "game/shop/exchange/MainExchangeScrolls.h"
#include "game/shop/exchange/MainExchangeWindow.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"

namespace game {

REGISTER(MainExchangePage)

void MainExchangePage::Init(PageParam param)
{
    InitStaging("bac_026_03");
    RaiseUpper();
    Run(CoInit(std::move(param)));
}

Task MainExchangePage::CoInit(PageParam param)
{
    // A forward visit starts on the medal tab. On other visits the tab and isDirect stay as they
    // were.
    if (param->pageState == PageState::NEXT_PAGE) {
        scrollEvent->SelectTab(ExchangeParam::TabType::MEDAL);
        isDirect = false;
    }
    co_await ExchangeListNet();
    // This must follow the fetch, because the id is looked up in the events that scrollEvent now
    // holds.
    if (const auto* direct = param->As<ExchangePageParam>())
        CheckDirectEvent(direct->id);
    ShowLayer(pageState);
    BasePageStagind::Init(std::move(param));
}

void MainExchangePage::Exit(PageParam param)
{
    // A slide cut off here does no harm to the next visit: CoAnim sets pageState before it
    // animates, so ShowLayer puts up the layer that was being slid to.
    move.Stop();
    LowerUpper();
    BasePageStagind::Exit(std::move(param));
}

Task MainExchangePage::ExchangeListNet()
{
    listExchangeNet = (co_await AskServer(SendExchangeList{}))->listEvent;
    scrollEvent->SetEvent(listExchangeNet);
}

void MainExchangePage::CheckDirectEvent(int id)
{
    const ExchangeEventParam* event = scrollEvent->FindEvent(id);
    isDirect = event != nullptr;
    pageState = isDirect ? ExchangeState::LINEUP : ExchangeState::EVENT;
    if (!isDirect)
        return;
    scrollEvent->SelectTab(event->row.tab_type);
    scrollLineup->SetLineup(*event, false);
}

// The lines are made anew from the latest list. An exchange that is no longer in it has none to show.
void MainExchangePage::ShowLayer(ExchangeState layer)
{
    const ExchangeEventParam* event = scrollEvent->FindEvent(scrollLineup->paramEvent.row.id);
    // Without an event the list shows, whatever layer was asked for. So event is not null wherever
    // pageState is LINEUP below.
    pageState = event ? layer : ExchangeState::EVENT;
    SetActive(animEvent, pageState == ExchangeState::EVENT);
    SetActive(animLineup, pageState == ExchangeState::LINEUP);
    (pageState == ExchangeState::EVENT ? animEvent : animLineup)->Play("Layer@Show");
    if (pageState == ExchangeState::LINEUP)
        scrollLineup->SetLineup(*event, true);
}

void MainExchangePage::OpenLineup(const ExchangeEventParam& event)
{
    // ChangeState would refuse too, but by then SetLineup would have swapped the lines on a layer
    // still in motion.
    if (move.IsRunning())
        return;
    PlaySound("OK2");
    scrollLineup->SetLineup(event, false);
    ChangeState(ExchangeState::LINEUP);
}

void MainExchangePage::ChangeState(ExchangeState layer)
{
    if (!move.IsRunning())
        move = Run(CoAnim(layer));
}

Task MainExchangePage::CoAnim(ExchangeState layer)
{
    pageState = layer;
    const bool showsLines = layer == ExchangeState::LINEUP;
    const Ref<AnimatorWrapper> going = showsLines ? animEvent : animLineup,
                               coming = showsLines ? animLineup : animEvent;
    going->Play(animOut);
    co_await Until([&] { return going->IsEndAnim(); });
    Hide(going);
    Show(coming);
    coming->Play(animIn);
    co_await Until([&] { return coming->IsEndAnim(); });
}

void MainExchangePage::OnClickBack()
{
    // After a direct arrival the lineup is the entry point, so back leaves the page instead of
    // sliding to the list.
    if (isDirect || pageState == ExchangeState::EVENT)
        return BasePageStagind::OnClickBack();
    PlaySound("WindowClose");
    ChangeState(ExchangeState::EVENT);
}

void MainExchangePage::UpdateEventPage(int lineId, int stock)
{
    if (const ExchangeEventParam* event = scrollEvent->FindEvent(scrollLineup->paramEvent.row.id)) {
        for (const auto& product : event->listProduct) {
            if (product->id == lineId)
                product->stock = stock;
        }
    }
    // SetEvent rebuilds the events from listExchangeNet, so the new stock lasts only because it
    // was written through the product pointers. It also ends the life of the event pointer used
    // above.
    scrollEvent->SetEvent(listExchangeNet);
    ShowLayer(pageState);
}

Task MainExchangePage::CoReload()
{
    if (isDirect)
        co_return mainManager->main->SetPageBefore();
    co_await ExchangeListNet();
    ShowLayer(ExchangeState::EVENT);
}

} // namespace game
