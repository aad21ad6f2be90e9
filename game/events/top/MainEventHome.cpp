/*
 * Sets up the top page by the event's kind and by what the server says of its phase. CoInit first
 * hides both panels, then runs the one request that fits; each of the two tasks shows and fills
 * its own panel and returns a Standing, so the steps after it need not know the kind. The phase
 * then governs the ranking button and, together with isFirst, whether the help opens by itself.
 */
#include "game/events/top/MainEventHome.h"

#include "engine/base/Clock.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Durations.h"
#include "game/events/top/EventHomePanels.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/RaidMessages.h"
#include "game/net/messages/events/EventPointMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/page_inputs/ExchangePageParam.h"
#include "game/ui/page_inputs/QuestListInput.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {
namespace {

// Without a row in the tables the event is of no kind, so this is false for every type asked.
bool IsOfKind(EventDataType type)
{
    const auto& row = EventPage::CurrentEvent().eventListData;
    return row && row->event_type == type;
}

// The time is made local before it is split. The fifth of March at 9:05 gives 03月05日, the weekday
// in brackets, then 09:05.
std::string EndText(int64_t time)
{
    const DateTime end = Clock::ToLocal(time);
    return fmt::format("{:02}月{:02}日({}){:02}:{:02}まで", end.month, end.day, Utils::GetWeekDay(end.Weekday()),
        end.hour, end.minute);
}

} // namespace

REGISTER(MainEventHome)

void MainEventHome::Init(PageParam param)
{
    InitStaging(CurrentEvent().BgName());
    mainManager->header->SetTitle(CurrentEvent().TitleName());
    Run(CoInit(std::move(param)));
}

Task MainEventHome::CoInit(PageParam param)
{
    const bool isPoint = IsOfKind(EventDataType::POINT), isRaid = IsOfKind(EventDataType::RAID);
    ShowBanner(isRaid);
    SetActive(buttonRanking, isPoint);
    SetActive(buttonReward, isPoint);
    SetActive(buttonBack, !isPoint);
    // Both stay hidden until a reply is here, so a panel is not seen with values that are not yet
    // filled in.
    Hide(pointUI);
    Hide(raidUI);

    // Stands as it is for an event of another kind, for which no request is sent. isFirst is then
    // false, so the help does not open by itself.
    Standing standing{CurrentEvent().eventListData ? EventNet::Phase::IN_SESSION : EventNet::Phase::END};
    if (isPoint || isRaid)
        standing = co_await (isPoint ? EventTopPointNet() : EventTopRaidNet());
    const bool isCounting = standing.phase == EventNet::Phase::AGGREGATING;
    buttonRanking->SetInteravtable(!isCounting);
    buttonRanking->ChangeImageColorWithChild(isCounting ? colorDark : Color{1, 1, 1, 1});

    BasePageStagind::Init(param);
    // CheckPhase stands first in the test, so it is called on every entry and not just on a first
    // visit.
    if (CheckPhase(standing.phase) && standing.isFirst)
        OnClickHowToPlayButton();
}

void MainEventHome::ShowBanner(bool isRaid)
{
    const MainEvent& event = CurrentEvent();
    if (event.eventListData) {
        ShowPicture(*rawimageTopBanner,
            PictureAddress::In(fmt::format("image/event/{}", event.Id), EventTopData::ASSET_TOP_BANNER));
    }
    SetActive(eventEnd, isRaid);
    // isRaid is true only if eventListData is set, so its end time can be read here without
    // another test.
    if (isRaid)
        eventEndText->text = EndText(event.eventListData->end_time);
}

TaskOf<MainEventHome::Standing> MainEventHome::EventTopPointNet()
{
    SendEventPointTop request;
    request.eventId = CurrentEvent().Id;
    const auto reply = co_await AskServer(request);
    // The ranking page shows this total from Share and does not fetch it. The raid reply leaves it
    // alone.
    Share::Get().param.userInfo.eventTotalPoint = reply->pointA;
    Show(pointUI);
    pointUI->SetUI(CurrentEvent(), *reply);
    co_return {reply->phase, reply->isFirst};
}

TaskOf<MainEventHome::Standing> MainEventHome::EventTopRaidNet()
{
    SendRaidTop request;
    request.raidEventId = CurrentEvent().Id;
    const auto reply = co_await AskServer(request);
    Show(raidUI);
    raidUI->SetUI(CurrentEvent(), reply->phase);
    co_return {reply->phase, reply->isFirst};
}

void MainEventHome::OnClickExchange()
{
    const auto& top = CurrentEvent().eventTopData;
    // Without top data the exchange page is opened with id 0.
    Go(SubPage::ExchangePage, FadeType::Page, std::make_shared<ExchangePageParam>(top ? top->exchange_id : 0));
}

void MainEventHome::OnClickEventQuest()
{
    PlaySound("OK2");
    // If the player came from the quest list, this steps back to it; opening it anew would pile up
    // the same two pages in the history.
    if (Pages().GetBeforeHistory() == SubPage::QuestList)
        return Pages().SetPageBefore(FadeType::Page);
    QuestListInput::SetParamEventQuest(*mainManager, 0, CurrentEvent().Id, false, true);
    Pages().SetPage(SubPage::QuestList, {}, FadeType::Page);
}

// Its button shows only for an event that has one.
void MainEventHome::OnClickEpilogue()
{
    PlaySound("OK2");
    // value() throws without top data; OffersEpilogue has tested for it before the button was
    // shown.
    Pages().ChangeSceneAdv(CurrentEvent().eventTopData.value().end_scenario_id, "Main", SubPage::EventHome, true);
}

void MainEventHome::OnClickHowToPlayButton()
{
    // The help is found by kind and event id: raid event 12 asks for レイド12, and an event of
    // another kind for the bare number.
    const char* kind = IsOfKind(EventDataType::POINT) ? "ポイント" : IsOfKind(EventDataType::RAID) ? "レイド" : "";
    Run(CoOpenHelp(kind + std::to_string(CurrentEvent().Id)));
}

} // namespace game
