#include "game/help/notices/InfoScrollBannerArea.h"

#include "engine/base/Clock.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/AtlasAccessor.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Durations.h"
#include "game/help/notices/InfoListArea.h"
#include "game/ui/gauges/MultiIconCounter.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/lists/SnapScrollRectEx.h"

namespace game {

REGISTER(InfoScrollBannerArea)
REGISTER(InfoBanner)

namespace {

constexpr char PERIOD_FORMAT[] = "開催日時：{0}月{1}日({2})〜{3}月{4}日({5}) {6:02}:{7:02}";

// The bundle is given back at once, also when nobody waits any more.
Signal<std::shared_ptr<Texture>> FetchPicture(int bannerId)
{
    Signal<std::shared_ptr<Texture>> picture;
    Share::Get().dataloader->Atlas().GetInfoBanner(bannerId, [=](const AtlasAccessor::Param& loaded) {
        picture(loaded.AsTexture());
        Share::Get().dataloader->Atlas().UnloadInfoBanner(bannerId);
    });
    return picture;
}

std::string PeriodOf(const InfomationData& notice)
{
    const DateTime start = Clock::ToLocal(notice.banner_start);
    const DateTime end = Clock::ToLocal(notice.banner_end);
    return fmt::format(PERIOD_FORMAT, start.month, start.day, Utils::GetWeekDay(start.Weekday()), end.month, end.day,
        Utils::GetWeekDay(end.Weekday()), end.hour, end.minute);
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
    if (indices.empty())
        co_return;
    for (int index : indices) {
        auto picture = co_await FetchPicture(listArea->notices.At(index).banner_id);
        banners.push_back({index, std::move(picture)});
    }

    const int count = static_cast<int>(banners.size());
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
