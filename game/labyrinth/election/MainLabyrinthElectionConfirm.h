// The page LabyrinthUnitElectionConfirm: the elected units with their hit points and sorties. It changes nothing.
#pragma once

#include "game/party/edit/UnitChoices.h"
#include "game/ui/framework/LoadingPage.h"

namespace game {

class IconGrid;
class IconGridCell;
class PageSort;
class UnitDetailWindow;

class MainLabyrinthElectionConfirm : public LoadingPage {
    struct Cookie {
        static constexpr auto KEY = SubPage::LabyrinthUnitElectionConfirm;
        int detailUnitId = 0; // whose window has led to another page
    };

    Task CoLoad(PageParam param) override;
    void SortScroll();
    void DrawCell(IconGridCell& cell) const;
    void OpenUnitDetail(int masterId);

    UnitChoices units;
    Ref<UnitDetailWindow> unitDetailWindow;
    Ref<IconGrid> grid;
    Ref<PageSort> sort;

    DESCRIBE(MainLabyrinthElectionConfirm, (LoadingPage), grid, sort, SortScroll)
};

} // namespace game
