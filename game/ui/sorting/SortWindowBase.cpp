/*
 * Carries settings into the window's buttons and, on OK, back again. OnClickSortWindow keeps the
 * settings and fills the buttons from them; until OK the player's choices live in the buttons
 * alone. OK runs GetSortData and then Exit, while closing runs Exit without reading anything. Exit
 * reports to the manager before the window closes. Derived windows take part through FiltersOf,
 * which pairs groups of boxes with filters.
 */
#include "game/ui/sorting/SortWindowBase.h"

#include "engine/layout/Layout.h"
#include "engine/ui/Image.h"
#include "game/sound/SoundManager.h"
#include "game/ui/sorting/SortData.h"
#include "game/ui/sorting/SortWindowManager.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(SortWindowBase)

using Order = SortData::Order;

void SortWindowBase::InitWindow()
{
    SetFiltersLayout(std::ssize(togglesingleContent->buttonEXGroup));
    togglesingleContent->buttonSE = togglesingleHoisting->buttonSE = seSelect;
}

void SortWindowBase::OnClickSortWindow(std::shared_ptr<SortData> settings)
{
    // This is the very object that the manager keeps for the place, not a copy, so GetSortData
    // writes straight into the kept settings.
    data = std::move(settings);
    Show(Host());
    ChangeSortData(*data);
    Open();
}

void SortWindowBase::ChangeSortData(SortData& newSort)
{
    for (const Filter& filter : FiltersOf(newSort))
        filter.boxes.ChangeButtonFlag(filter.setting.Boxes());
    togglesingleContent->ChangeButtonFlag(ContentOf(newSort), false);
    // A saved order can be some other number; whatever is not ASC selects the DES button, so the
    // group always gets a number it knows.
    togglesingleHoisting->ChangeButtonFlag(ToInt(newSort.order == Order::ASC ? Order::ASC : Order::DES), false);
}

void SortWindowBase::GetSortData()
{
    for (const Filter& filter : FiltersOf(*data))
        filter.setting.SetBoxes(filter.boxes.GetGroupFlag());
    data->SetContentNum(togglesingleContent->GetTrueNum());
    // The two direction buttons have to stand in the order of the Order enum, since their index is
    // taken as its value.
    data->order = static_cast<Order>(togglesingleHoisting->GetTrueNum());
    // Has to follow SetContentNum, because the icon is looked up by the content just chosen.
    data->sprButtonIcon = GetSortButtonData(*data).sprSort;
}

// The page's button looks like the content's own in this window.
SortButtonParam SortWindowBase::GetSortButtonData(SortData& settings) const
{
    const ButtonEx& button = *togglesingleContent->buttonEXGroup.at(ContentOf(settings));
    return {button.At<Image>("Icon").sprite, button.At<Text>("Label").text, settings.GetFilterUse()};
}

int SortWindowBase::ContentOf(const SortData& settings) const
{
    // Settings without contents give -1, and a number may exceed the buttons of this window; both
    // fall back to the first button. With 4 buttons, 3 stays 3, while 4 and -1 become 0.
    const int content = settings.GetContentNum();
    return content >= 0 && content < std::ssize(togglesingleContent->buttonEXGroup) ? content : 0;
}

void SortWindowBase::OnClickOkWindow()
{
    OnClickToggleButton();
    PlaySound("OK2");
}

void SortWindowBase::OnClickToggleButton()
{
    // The buttons are read first, because Exit hands the settings over to be shown, saved and
    // passed to the page.
    GetSortData();
    Exit(true);
}

void SortWindowBase::OnClickClose()
{
    Exit(false);
}

void SortWindowBase::Exit(bool confirmed)
{
    data->flagChange = confirmed;
    // The page's callback runs inside this call and may delete the window, which is why the host
    // is looked at afterwards.
    sortManager->ExitSortWindow(data);
    if (!Host().IsDoomed()) // else the closing would never end, and never let touches in again
        Close({}, !confirmed);
}

void SortWindowBase::OnClickClearBase()
{
    PlaySound("OK2");
    OnClickClear();
}

void SortWindowBase::OnClickClear()
{
    // The filters in the settings keep their flags until OK, so closing the window undoes the
    // clearing.
    for (const Filter& filter : FiltersOf(*data))
        filter.boxes.ResetButtonFlag(false);
}

void SortWindowBase::OnClickSortTab()
{
    Show(objSort);
    Hide(objFilter);
}

void SortWindowBase::OnClickFilterTab()
{
    Show(objFilter);
    Hide(objSort);
}

void SortWindowBase::SetFiltersLayout(int num)
{
    const Grid& grid = *gridContent;
    // Rounds up to whole rows: 7 buttons in 3 columns give (7 + 2) / 3 = 3 rows, with 2 gaps
    // between them in the height below.
    const int rows = (num + grid.columns - 1) / grid.columns;
    const float margins = grid.padding[1] + grid.padding[3];
    layoutFilters->height = margins + rows * grid.cell.y + (rows - 1) * grid.spacing.y;
}

} // namespace game
