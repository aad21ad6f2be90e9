/*
 * Advertises the event with the first reward still ahead of the player, and on closing passes the
 * player's choices on to the server and the page. Open keeps the event's id and the callback,
 * since CloseWindow needs them long after CoOpen has ended. The callback is called by CoOpen if no
 * reward qualifies, and otherwise as the last act of CloseWindow.
 */
#include "game/home/popups/MypageEventPopup.h"

#include "engine/controls/Toggle.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/EventRewardData.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/home/HomeMessages.h"
#include "game/present/RewardIcon.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/page_inputs/MainEvent.h"

namespace game {
namespace {

std::optional<EventRewardData::Param> NextReward(const EventListData& event, int point)
{
    const EventRewardType kind = event.event_type == EventDataType::RAID ? EventRewardType::ACHIVEMENT_TOTAL_DEFEAT
                                                                         : EventRewardType::ACHIVEMENT_POINT;
    // The first match in the table's order is taken, so it is the nearest one only if the steps
    // are listed by rising need_val. With 150 points, steps at 100 and 200 give the one at 200;
    // with exactly 200 points that one is passed as well. Only the first reward of a step decides
    // whether it may be shown.
    for (const EventRewardData::Param& step : Tables().GetEventRewardData().At(kind).dicEventReward) {
        if (step.event_id == event.event_id && step.need_val > point && !step.listReward.empty()
            && step.listReward.front().is_popup)
            return step;
    }
    return std::nullopt;
}

} // namespace

REGISTER(MypageEventPopup)

void MypageEventPopup::Open(MainManager& manager, int eventId, bool isNew, int point, Callback<bool> callback)
{
    mainManager = manager;
    this->eventId = eventId;
    callbackClose = std::move(callback);
    Run(CoOpen(isNew, point));
}

Task MypageEventPopup::CoOpen(bool isNew, int point)
{
    const EventListData& event = Tables().GetEventListDataTable().At(eventId);
    const auto step = NextReward(event, point);
    if (!step) {
        // Whoever opened the window waits for this report, so it has to come even though nothing
        // was shown.
        callbackClose(true);
        co_return;
    }
    mainText->text = fmt::format(" 現在、『{0}』を開催中！ \nイベントに参加して豪華報酬をゲット！！", event.event_name);
    // Above 0, because NextReward only answers steps beyond the player's points: 200 - 150 leaves
    // 50.
    nextRewardPointText->text = fmt::format("あと\n{}pt", step->need_val - point);
    newObj->SetActive(isNew);

    const TouchHold hold;
    co_await CoShowPicture(
        mainImage, PictureAddress::In(fmt::format("image/event/{}", eventId), fmt::format("quest_banner_{}", eventId)));
    UIWindowBase::Open();
    iconRoot->UpdateIcon(*mainManager->poolManager, step->listReward.front().type, step->listReward.front().mid);
}

Task MypageEventPopup::CloseWindow(bool isGoEventPage)
{
    Signal closed;
    Close(closed);
    // The server and the page change wait until the window has closed.
    co_await closed;
    if (checkBox->IsOn())
        co_await AskServer(SendHideEventPopup{});
    if (isGoEventPage) {
        MainEvent::Store(eventId);
        mainManager->main->SetPage(SubPage::EventHome, {}, FadeType::Page);
    }
    callbackClose(true);
}

} // namespace game
