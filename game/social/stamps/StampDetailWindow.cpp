/*
 * Shows the stamps of a series in a scroll view, ordered by subId, and keeps its image objects for
 * the next opening.
 */
#include "game/social/stamps/StampDetailWindow.h"

#include "engine/controls/ScrollView.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/player/StampData.h"
#include "game/social/stamps/Stamp.h"

namespace game {

REGISTER(StampDetailWindow)

namespace {

std::vector<Stamp> StampsOf(int seriesListId)
{
    std::vector<Stamp> stamps;
    for (const StampData& row : Tables().GetStampDataTable()) {
        if (row.series_list_id == seriesListId)
            stamps.emplace_back(row.stamp_id);
    }
    // Stamps with equal subId stay in table order.
    std::ranges::stable_sort(stamps, {}, &Stamp::subId);
    return stamps;
}

} // namespace

void StampDetailWindow::Open(int seriesListId)
{
    // The series must be in the table, unlike stamp ids, which may be unknown.
    textTitle->text = Tables().GetStampSeriesDataTable().At(seriesListId).series_name;
    scroll->SetOffset({0, 0});
    UIWindowBase::Open();

    const std::vector<Stamp> stamps = StampsOf(seriesListId);
    // Images are added when there are too few and are never removed. After a series of 12, one of
    // 8 makes no copies and hides the last four.
    while (listImage.size() < stamps.size())
        listImage.push_back(&Copy(*baseImage, scroll->content));
    for (size_t index = 0; index < listImage.size(); ++index) {
        SetActive(listImage[index], index < stamps.size());
        if (index < stamps.size())
            stamps[index].ShowOn(*listImage[index]);
    }
}

} // namespace game
