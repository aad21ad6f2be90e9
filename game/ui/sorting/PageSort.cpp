/*
 * Ties a page's sort button to the windows of the shared `SortWindowManager`. `CoInit` makes a
 * window for each place and must run first, `Select` points the button at one place, a click opens
 * that place's window, and `OnDisable` deletes them.
 */
#include "game/ui/sorting/PageSort.h"

#include "game/ui/framework/MainManager.h"

namespace game {

REGISTER(PageSort)

Task PageSort::CoInit(Ref<MainManager> manager, std::vector<SortPageType> places)
{
    sortManager = manager->sortManager;
    // Noted before the first wait, so that if the page is hidden while windows are still being
    // made, `OnDisable` knows which to look for.
    this->places = places;
    for (const SortPageType each : places)
        co_await sortManager->CreateSortWindow(each);
    sortManager->sortButton = sortButton;
    // `at` throws if `places` is empty, so a page must name at least one.
    Select(places.at(0));
}

void PageSort::Select(SortPageType newPlace)
{
    place = newPlace;
    sortButton->SetSortButton(sortManager->GetSortButtonData(place).value());
}

void PageSort::OnClickSortButton()
{
    sortManager->SetSortWindow(place, Guard(this, [this](SortData& data) {
        if (data.flagChange)
            onChange();
    }));
}

void PageSort::OnDisable()
{
    // The list is emptied as it is read, so a second call deletes nothing until `CoInit` has
    // filled it again.
    for (const SortPageType each : std::exchange(places, {})) {
        if (sortManager && sortManager->CheckSortWindow(each))
            sortManager->DeletePageSortData(each);
    }
}

} // namespace game
