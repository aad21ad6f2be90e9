/*
 * Gives the quest pages their common steps: entering with current progress, moving on and back,
 * playing an event's story and opening a weekly event with a key. The opening runs from
 * CoUnlockWeekEvent through a window that answers yes or no to CoOpenEvent, which acts on the
 * server's reply. CoEnter sets questParam, so it has to run before CoReload or anything else that
 * reads the progress.
 */
#include "game/quest/QuestPage.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/core/utils/Tutorial.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/EventListData.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/quest/QuestMessages.h"
#include "game/sound/SoundManager.h"
#include "game/spending/windows/UseItemWindow.h"
#include "game/ui/frame/UIFocus.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainBgManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/SubResultJudge.h"
#include "game/ui/global/Tell.h"
#include "game/ui/page_inputs/MainEvent.h"

namespace game {
namespace {

const std::string& KeyName(const EventListData& event)
{
    return Tables().GetItemListDataTable().At(event.open_item_id).name;
}

std::string QuotedName(const EventListData& event)
{
    return fmt::format("「<color=#189329FF>{}</color>」", event.event_name);
}

} // namespace

Task QuestPage::CoEnter(PageParam param, std::string bg, bool connect)
{
    InitStaging(bg);
    questParam = MainQuestData::GetData();
    co_await questParam->CoServer(param, connect);
    // The background may still be moving when the data has arrived, so the page waits for both.
    co_await While([this] { return Pages().bgManager->IsMoving(); });
}

Main& QuestPage::Pages() const
{
    return *mainManager->main;
}

void QuestPage::Go(SubPage id, FadeType fadeType) const
{
    PlaySound("OK2");
    Pages().SetPage(id, {}, fadeType);
}

void QuestPage::GoBack(SubPage otherwise, FadeType fadeType) const
{
    // The fallback is only for a page that was entered without a history.
    if (Pages().IsSetPageBefore())
        Pages().SetPageBefore(fadeType);
    else
        Pages().SetPage(otherwise, {}, fadeType, Main::HistoryType::None);
}

void QuestPage::OnClickBack()
{
    PlaySound("WindowClose");
    GoBack(SubPage::QuestHome);
}

void QuestPage::GuideTo(const std::string& focusKey, Callback<> onTap)
{
    // Outside that part of the tutorial this does nothing, and onTap is never called.
    if (Utils::IsTutorialQuestPart())
        mainManager->tutorialFocus->Enable(focusKey, Guard(this, [onTap] { onTap(); }));
}

Task QuestPage::CoReadScenario(const EventListData* event, std::vector<SubPage> history)
{
    co_await MainQuestData::CoEventScenarioRead(event->event_id);
    // The pages are added in the order given, and before the scene changes, so that they are in
    // the history when the story ends.
    for (const SubPage page : history)
        Pages().AddHistory(page);
    Pages().ChangeSceneAdv(event->scenario_key, "Main", PreparePageOf(*event), true);
}

SubPage QuestPage::PreparePageOf(const EventListData& event)
{
    if (event.event_type != EventDataType::RAID)
        return SubPage::QuestList;
    // A raid's event has to be stored here, as the returned page id doesn't say which event is
    // meant.
    MainEvent::Store(event.event_id);
    return SubPage::EventHome;
}

Task QuestPage::CoUnlockWeekEvent(const EventListData* event)
{
    // A refusal, or a window that could not be created, ends this without asking the server.
    if (co_await UnlockWeekEventWindow(event))
        co_await CoOpenEvent(event);
}

TaskOf<bool> QuestPage::UnlockWeekEventWindow(const EventListData* event)
{
    const Ref<UseItemWindow> window = co_await mainManager->mainShare->CoCreate<UseItemWindow>();
    if (!window)
        co_return false;
    const int stock = Utils::GetItemNum(event->open_item_id);
    // Having exactly the required number is enough. The flag also picks the colour of the stock,
    // green if it suffices and red if not.
    const bool isEnough = stock >= event->open_item_cnt;
    Signal<bool> answer;
    window->Open(
        {"鍵の使用", fmt::format("{}を1個使用して\n{}\nを30分間開放します", KeyName(*event), QuotedName(*event))},
        {event->open_item_id, fmt::format("<color={}>{}個</color>", isEnough ? "#0AC500FF" : "#FF1D1DFF", stock)},
        isEnough, answer);
    co_return co_await answer;
}

Task QuestPage::CoOpenEvent(const EventListData* event)
{
    SendQuestOpenLockedQuest request;
    request.event_id = event->event_id;
    const auto reply = co_await AskServer(request);
    if (reply->subResult == SubResult::SUCCESS) {
        // The reply carries the new stock as a total, so it is set and not subtracted.
        for (const auto& item : reply->itemList)
            Share::Get().param.SetStockItem(item->masterId, item->stockNum);
        // The reload waits until this message is done, whereas for an event that was already open
        // the reload comes first.
        co_await Tell(QuotedName(*event) + "\nを開放しました");
        co_await CoReload();
    } else if (reply->subResult == SubResult::ALREADY_EXECUTED) {
        co_await CoReload();
        Tell("既に開放されています");
    } else if (reply->subResult == SubResult::NO_ITEM) {
        Tell(KeyName(*event) + "を所持していません");
    } else {
        co_await CoJudge(reply->subResult);
    }
}

Task QuestPage::CoReload()
{
    // The progress is already held at this point, so connect is true to have it fetched again.
    co_await questParam->CoServer({}, true);
}

} // namespace game
