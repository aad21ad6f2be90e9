/*
 * Lets the player page through stamps and pick one. ListStamp joins the recent and the owned ids,
 * and drawing, paging and picking all index that same list, so a cell and its id agree. Init must
 * come first, as it supplies the callbacks and the owned ids; Open then draws the current page.
 */
#include "game/social/stamps/StampWindow.h"

#include "engine/ui/Image.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/player/StampData.h"
#include "game/social/stamps/Stamp.h"
#include "game/sound/SoundManager.h"
#include "game/ui/gauges/MultiIconCounter.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(StampWindow)

StampWindow::StampParam StampWindow::GetStampParam(const StampData& row)
{
    const int seriesId = Tables().GetStampSeriesDataTable().At(row.series_list_id).series_id;
    // Series 3 with sub-stamp 7 gives "stamp03_07".
    return {row.stamp_id, row.sub_stamp_id, seriesId, row.series_list_id, row.stamp_name,
        fmt::format("stamp{:02}_{:02}", seriesId, row.sub_stamp_id)};
}

void StampWindow::CreateStampId()
{
    MyStamp& stamps = Share::Get().param.stamp;
    stamps.Clear();
    // Gives 10001 to 10009, 20001 to 20009 and 30001 to 30009, in place of what the player had.
    for (const int series : {10'000, 20'000, 30'000}) {
        for (int number = 1; number <= 9; ++number)
            stamps.haveStamp.push_back(series + number);
    }
}

void StampWindow::Init(Callback<int> onPicked, Callback<> onDismissed)
{
    closed = std::move(onPicked);
    dismissed = std::move(onDismissed);
    // The callbacks are replaced before this return, so a later owner gets its own while the owned
    // ids stay as first read.
    if (listHaveStamp)
        return;
    listHaveStamp = Share::Get().param.stamp.haveStamp;
    toggleStamp->Init(PageCount());
    SetActive(pageTurning, PageCount() > 1);
}

void StampWindow::Release()
{
    closed = {};
    dismissed = {};
    // The owned ids and the current page are kept for the next owner.
    isCloseFlag = {};
}

void StampWindow::Open()
{
    UIWindowBase::Open();
    ShowPage();
}

void StampWindow::OnClickClose()
{
    UIWindowBase::OnClickClose();
    dismissed();
}

void StampWindow::CheckOpenClose()
{
    if (GetState() == State::SHOW)
        OnClickClose();
    else
        Open();
}

std::vector<int> StampWindow::ListStamp() const
{
    const auto recent = Share::Get().param.stamp.RecentUseStamp();
    std::vector<int> ids = listHaveStamp.value_or(std::vector<int>());
    ids.insert(ids.begin(), recent.begin(), recent.end());
    return ids;
}

int StampWindow::PageCount() const
{
    // Rounds up: 24 ids make 2 pages, 25 make 3, and none make 0.
    return static_cast<int>(ListStamp().size() + VIEW_STAMP_NUM - 1) / VIEW_STAMP_NUM;
}

void StampWindow::ShowPage()
{
    const std::vector<int> ids = ListStamp();
    size_t place = currentPage * VIEW_STAMP_NUM;
    for (const Ref<ButtonEx>& cell : cells) {
        // Places past the end of the list get id 0, the empty stamp, and so a hidden cell.
        const Stamp stamp(place < ids.size() ? ids[place] : 0);
        SetActive(cell, !stamp.IsEmpty());
        stamp.ShowOn(cell->At<Image>("Picture"));
        ++place;
    }
    toggleStamp->SetNumber(currentPage);
    SetActive(objRecentUse, currentPage == 0);
}

void StampWindow::DrawingStamp(int cell)
{
    if (isCloseFlag && isCloseFlag())
        return;
    // Cell 3 on page 1 is place 15. The id is read before the use is noted, because that changes
    // the order of the list.
    const int id = ListStamp().at(currentPage * VIEW_STAMP_NUM + cell);
    closed(id);
    if (isSentAtOnce) {
        Share::Get().param.stamp.AddRecentUseStamp(id);
        Close();
    }
}

Task StampWindow::CoChangeStampPage(int step)
{
    const TouchHold hold;
    PlaySound("Swipe");
    animStamp->Play(step > 0 ? "Layer@OutLeft" : "Layer@OutRight");
    co_await Until([this] { return animStamp->IsEndAnim(); });

    // Adding the count keeps the remainder from going negative: of 3 pages, a step of -1 from page
    // 0 leads to page 2. The page changes between the two animations, once the old one is out.
    currentPage = (currentPage + step + PageCount()) % PageCount();
    ShowPage();
    animStamp->Play(step > 0 ? "Layer@InRight" : "Layer@InLeft");
    co_await Until([this] { return animStamp->IsEndAnim(); });
}

void StampWindow::CallbackSwipeAction(SwipeEx::Direction direction)
{
    // With no pages the remainder would divide by zero, and with one there is nowhere to turn.
    if (const int step = SwipeEx::PageStep(direction); step != 0 && PageCount() > 1)
        Run(CoChangeStampPage(step));
}

} // namespace game
