/*
 * Fills the two scrolling layers of the exchange page and their rows. SetEvent sorts the server's
 * entries into dicEvent by tab, and the rows of the current tab read them back through Events() by
 * itemIndex. SetLineup does the like for the lines of one event, with listLineup. A tap on an
 * event goes to the page's OpenLineup, and one on a line opens the page's window.
 */
#include "game/shop/exchange/MainExchangeScrolls.h"

#include "engine/ui/Text.h"
#include "game/core/utils/Durations.h"
#include "game/data/master/CSVAccessor.h"
#include "game/shop/exchange/ExchangeViews.h"
#include "game/shop/exchange/MainExchangePage.h"
#include "game/shop/exchange/MainExchangeWindow.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(MainExchangeEventScroll)
REGISTER(MainExchangeEventNode)
REGISTER(MainExchangeLineupScroll)
REGISTER(MainExchangeLineupNode)

void MainExchangeEventScroll::SetEvent(const SharedList<ReceiveExchangeList::Param>& entries)
{
    // Pointers handed out by FindEvent and references from Events() end here, so callers must look
    // events up again after SetEvent.
    dicEvent.clear();
    for (const auto& entry : entries) {
        if (!Tables().GetExchangeEventDataTable().Find(entry->id))
            continue;
        ExchangeEventParam event(*entry);
        dicEvent[event.row.tab_type].push_back(std::move(event));
    }
    // Equal ranks keep the server's order: ranks 2, 1, 1 become the two 1s as they came, then the
    // 2.
    for (auto& [tab, events] : dicEvent)
        std::ranges::stable_sort(events, {}, [](const ExchangeEventParam& event) { return event.row.sort_rank; });
    ShowTab(List().GetScrollPosition());
}

const ExchangeEventParam* MainExchangeEventScroll::FindEvent(int id) const
{
    for (const auto& [tab, events] : dicEvent) {
        for (const ExchangeEventParam& event : events) {
            if (event.row.id == id)
                return &event;
        }
    }
    return nullptr;
}

void MainExchangeEventScroll::onChangeTab()
{
    SelectTab(static_cast<TabType>(singleTab->GetTrueNum()));
}

void MainExchangeEventScroll::SelectTab(TabType tab)
{
    // MAX is a bound and no tab. Choosing the current tab again does nothing, so the list neither
    // jumps nor replays its rise.
    if (tab == typeTab || tab < TabType::MEDAL || tab >= TabType::MAX)
        return;
    if (singleTab->GetTrueNum() != ToInt(tab))
        singleTab->ChangeButtonFlag(ToInt(tab), false);
    // The position must be saved before typeTab changes, as List() picks the scroll by typeTab. A
    // tab not opened before has no entry in dicScrollParam and starts at 0.
    dicScrollParam[typeTab] = List().GetScrollPosition();
    typeTab = tab;
    ShowTab(dicScrollParam[tab]);
    List().PlayRise();
}

InfiniteContent& MainExchangeEventScroll::List() const
{
    return typeTab == TabType::SUMMON ? *contentEventSummonScroll : *contentEventScroll;
}

void MainExchangeEventScroll::ShowTab(float position)
{
    objEventScroll->SetActive(typeTab != TabType::SUMMON);
    objEventSummonScroll->SetActive(typeTab == TabType::SUMMON);
    // The item template has one child for each event in a line, and needs at least one, as the
    // count is divided by it. The division rounds up: 5 events at 2 a line give (5 + 2 - 1) / 2 =
    // 3 lines.
    const int inALine = List().ItemBase().GetChildCount();
    List().SetItemCount((static_cast<int>(Events().size()) + inALine - 1) / inALine, position);
}

void MainExchangeEventNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    if (const ExchangeEventParam* event = ShowEntryOf(scrollEvent->Events()))
        heading->Set(*event);
}

void MainExchangeEventNode::onClickNode()
{
    scrollEvent->mainExchange->OpenLineup(scrollEvent->Events().at(itemIndex));
}

void MainExchangeLineupScroll::SetLineup(const ExchangeEventParam& event, bool isUpdate)
{
    // The copy outlives the events in dicEvent, and the page uses its id to find the event again
    // after a new fetch.
    paramEvent = event;
    heading->Set(event);
    listLineup.clear();
    for (const auto& product : event.listProduct) {
        // Products without a row in the lineup table are left out, so an index into listLineup
        // need not match one into listProduct.
        if (Tables().GetExchangeLineupDataTable().Find(product->id))
            listLineup.emplace_back(*product);
    }
    contentLineupScroll->SetItemCount(
        static_cast<int>(listLineup.size()), isUpdate ? contentLineupScroll->GetScrollPosition() : 0);
}

void MainExchangeLineupNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const ExchangeLineupParam* line = ShowEntryOf(scrollLineup->listLineup);
    if (!line)
        return;
    offer->Set(*scrollLineup->mainExchange->mainManager, *line, scrollLineup->paramEvent.unitTechnic);
    objRecommended->SetActive(line->row.recommended);
    buttonExchange->SetInteravtable(line->canBuy());
    // Despite its name, daysReset is taken as a number of seconds.
    ShowCountdown(scrollLineup->paramEvent.daysReset);
}

void MainExchangeLineupNode::ShowCountdown(int seconds)
{
    objResetDay->SetActive(seconds != ExchangeEventParam::NO_COUNTDOWN);
    const std::string text =
        "あと" + Utils::GetTimeDifference(seconds, {.flagAddFuturePast = false, .useMax = false, .useWeek = false});
    // Red starts below one hour; exactly HOUR_SEC is still plain.
    textResetDay->text = seconds < Utils::HOUR_SEC ? "<color=red>" + text + "</color>" : text;
}

void MainExchangeLineupNode::onClickNode()
{
    MainExchangePage& page = *scrollLineup->mainExchange;
    page.windowExchange->Open(page, scrollLineup->listLineup.at(itemIndex), scrollLineup->paramEvent);
}

} // namespace game
