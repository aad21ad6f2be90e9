/*
 * Runs a sortable, scrolling grid of icons. CoInit ties the grid's sort button to the shared sort
 * manager and has to come first; SetCount turns a number of entries into rows, and each cell then
 * has the grid's drawCell fill its icon. The owner supplies drawCell and onSort, while the grid
 * itself keeps only the number of entries.
 */
#include "game/party/edit/CharaGrid.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/sorting/ListSort.h"
#include "game/ui/sorting/SortWindowManager.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(CharaGrid)
REGISTER(CharaGridCell)

Task CharaGrid::CoInit(Ref<MainManager> manager, SortPageType place)
{
    mainManager = manager;
    this->place = place;
    // Until SetCount is called, every cell finds itself out of range and stays hidden.
    count = 0;
    SortWindowManager& sorting = *manager->sortManager;
    // Awaited before the button is set up, because the button's data is asked for by the same
    // place.
    co_await sorting.CreateSortWindow(place);
    sorting.sortButton = sortButton;
    sortButton->SetSortButton(*sorting.GetSortButtonData(place));
    sortButton->buttonEx->onClick.Set([this] { OnClickSort(); });
}

void CharaGrid::Release()
{
    // Goes through mainManager, so CoInit must have run before.
    mainManager->sortManager->DeletePageSortData(place);
}

void CharaGrid::OnClickSort()
{
    // The window answers later, so the callback is guarded by this grid. onSort is called only if
    // the settings changed, which spares the owner a needless rebuild.
    mainManager->sortManager->SetSortWindow(place, Guard(this, [this](SortData& settings) {
        if (settings.flagChange)
            onSort();
    }));
}

std::vector<SummonIconParam> CharaGrid::SortedSummons() const
{
    ListSort::Rows<SummonSort> rows;
    for (const auto& owned : Share::Get().param.stockSummonInfoList) {
        const auto icon = std::make_shared<SummonIconParam>();
        icon->Set(*owned, false);
        rows.push_back(SummonSort::SortParam::Of(icon));
    }
    std::vector<SummonIconParam> sorted;
    // obj holds the shared pointer made above. The cast must name exactly that type, or any_cast
    // throws.
    for (const auto& row : ListSort::SortSummon(rows, mainManager->sortManager->SettingsAt<SummonSort>(place)))
        sorted.push_back(*std::any_cast<std::shared_ptr<SummonIconParam>>(row.obj));
    return sorted;
}

void CharaGrid::SetCount(int64_t entries, float scrollPosition)
{
    count = static_cast<int>(entries);
    // The row template's children are the columns, so the template needs at least one child or the
    // division below fails.
    const int columns = content->ItemBase().GetChildCount();
    // Rounds up, so that a partly filled last row counts: 10 entries in 4 columns give 13 / 4 = 3
    // rows, and 0 entries give 0.
    content->SetItemCount((count + columns - 1) / columns, scrollPosition);
}

void CharaGrid::Redraw()
{
    content->UpdateItem();
}

float CharaGrid::ScrollPosition() const
{
    return content->GetScrollPosition();
}

void CharaGridCell::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    CharaGrid& grid = Grid();
    // The last row can have more cells than entries: with 10 entries in 4 columns, cells 10 and 11
    // are hidden and drawCell isn't asked about them.
    const bool exists = count >= 0 && count < grid.count;
    Host().SetActive(exists);
    if (exists)
        grid.drawCell(count, grid.mainManager->poolManager->Keep(icon, Host()));
}

} // namespace game
