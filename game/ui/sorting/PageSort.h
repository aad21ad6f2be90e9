// A list page's sort button with all that goes with it: "Prefab/SortButton/PageSort". It opens the window of the
// present place, tells `onChange` when the player has confirmed it, and takes the windows away when it is hidden.
//
//     co_await sort->CoInit(mainManager, {SortPageType::PartnerSelect_Unit});
//     ListSort::SortUnit(rows, sort->Settings<UnitSort>());
#pragma once

#include "engine/base/Event.h"
#include "game/ui/sorting/SortWindowManager.h"

namespace game {

class MainManager;

class PageSort : public Component {
public:
    // On every entry of the page, which must be shown. The first place is the present one.
    Task CoInit(Ref<MainManager> manager, std::vector<SortPageType> places);
    void Select(SortPageType newPlace);

    // Good until the window is next confirmed.
    template <class T = SortData>
    T& Settings() const
    {
        return sortManager->SettingsAt<T>(place);
    }

    Event<> onChange;

private:
    void OnClickSortButton();
    void OnDisable() override;

    Ref<SortWindowManager> sortManager;
    std::vector<SortPageType> places;
    SortPageType place = SortPageType::MAX;
    Ref<SortButton> sortButton;

    DESCRIBE(PageSort, (Component), onChange, sortButton, OnClickSortButton)
};

} // namespace game
