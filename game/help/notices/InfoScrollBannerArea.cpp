#include "game/help/notices/InfoScrollBannerArea.h"

#include "engine/base/Clock.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/utils/Durations.h"
#include "game/help/notices/InfoListArea.h"
#include "game/ui/gauges/MultiIconCounter.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/lists/SnapScrollRectEx.h"

namespace game {

REGISTER(InfoScrollBannerArea)
REGISTER(InfoBanner)

namespace {

// A date that the notice doesn't give is left out.
std::string PeriodOf(const InfomationData& notice)
{
    const auto day = [](const DateTime& date) {
        return fmt::format("{}月{}日({})", date.month, date.day, Utils::GetWeekDay(date.Weekday()));
    };
    const DateTime start = Clock::ToLocal(notice.banner_start), end = Clock::ToLocal(notice.banner_end);
    return "開催日時：" + (notice.banner_start != 0 ? day(start) : "") + "〜"
        + (notice.banner_end != 0 ? fmt::format("{} {:02}:{:02}", day(end), end.hour, end.minute) : "");
}

} // namespace

void InfoScrollBannerArea::Clear()
{
    Hide(strip);
    banners.clear();
}

Task InfoScrollBannerArea::InitializeBannerArea()
{
    const InfoCatalog::Indices indices = listArea->notices.Banners();
    Host().SetActive(!indices.empty());
    for (int index : indices) {
        const int id = listArea->notices.At(index).banner_id;
        if (const Picture picture = co_await CoLoadPicture(PictureAddress::GetInfoBannerURL(id)))
            banners.push_back({index, picture.texture});
    }
    const int count = static_cast<int>(banners.size());
    Host().SetActive(count > 0);
    if (count == 0)
        co_return;

    Show(strip);
    SetActive(arrows, count > 1);
    content->SetItemCount(count, 0);
    snapScroll->PageNumChange(count, true);
    snapScroll->SetPage(1, 0);
    markerArea->Init(count);
    OnChangePage(0);
}

void InfoScrollBannerArea::OnChangePage(int page)
{
    markerArea->SetNumber(page);
    timeAutoScroll = timeAutoScrollInterval;
}

void InfoScrollBannerArea::OnUpdate()
{
    if (!strip->IsActive() || banners.size() < 2)
        return;
    timeAutoScroll = snapScroll->IsDragged() ? timeAutoScrollInterval : timeAutoScroll - Clock::Delta();
    if (timeAutoScroll > 0)
        return;
    timeAutoScroll = timeAutoScrollInterval;
    snapScroll->moveRight();
}

void InfoBanner::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const InfoScrollBannerArea::Banner* banner = ShowEntryOf(bannerArea->banners);
    if (!banner)
        return;
    const InfomationData& notice = listArea->notices.At(banner->index);
    infoImage->texture = banner->picture;
    textPeriod->text = PeriodOf(notice);
    SetActive(textPeriod, notice.banner_start != 0 || notice.banner_end != 0);
}

void InfoBanner::OnOpenDescription()
{
    listArea->OnOpenDescription(bannerArea->banners.at(itemIndex).index);
}

} // namespace game
