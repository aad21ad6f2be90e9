/*
 * Fills one carousel entry with its picture and, for the event that is open now, with a countdown
 * or an ended label. UpdateItem copies the entry from EventBanner and may start the countdown; a
 * tap hands the copy back to EventBanner.
 */
#include "game/events/BannerNode.h"

#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Durations.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/EventListData.h"
#include "game/framework/kro/Date.h"

namespace game {

REGISTER(BannerNode)

void BannerNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    // The same node can be updated for another entry, so the old countdown must stop before it
    // writes into the new one's label.
    countdown.Stop();
    paramBanner.reset();
    const EventBanner::Param* entry = ShowEntryOf(banner->ListBanner());
    // Before IsInit the picture map may lack this id, and at() would throw. EventBanner updates
    // the items again once loading is done.
    if (!entry || !banner->IsInit())
        return;
    paramBanner = *entry;
    imageBanner->texture = banner->textureBanners.at(entry->id);
    Hide(eventLimitText->Host().Parent());
    Hide(eventStateText->Host().Parent());
    if (entry->transPage == SubPage::EventHome && entry->sub_id == Share::Get().param.openEventId)
        ShowPeriod();
}

void BannerNode::ShowPeriod()
{
    const EventListData* event = Tables().GetEventListDataTable().Find(paramBanner->sub_id);
    if (!event)
        return;
    // At the exact end second this is still false: with end and now both 1000 the countdown
    // starts, skips its loop and leaves 0分.
    if (Share::Get().param.eventEndTime < Kro::Date::GetUnixTime()) {
        Show(eventStateText->Host().Parent());
        eventStateText->text = event->event_type == EventDataType::POINT ? "交換期間" : "終了";
    } else {
        Show(eventLimitText->Host().Parent());
        countdown = Run(CoUpdateLimit());
    }
}

Task BannerNode::CoUpdateLimit()
{
    const int64_t end = Share::Get().param.eventEndTime;
    while (Kro::Date::GetUnixTime() < end) {
        eventLimitText->text = Utils::GetTimeDif2(Kro::Date::GetUnixTime(), end);
        co_await Seconds(1);
    }
    eventLimitText->text = "0分";
}

void BannerNode::onClickBannerNode()
{
    if (paramBanner)
        banner->invokeTapBanner(*paramBanner);
}

} // namespace game
