// The page StigmaEquip, which fills or empties one stigma slot of the party in MainLabyrinthEdit's cookie. A choice
// stores that whole party at the server, and goes back.
#pragma once

#include "game/labyrinth/magic_stones/OwnedStones.h"
#include "game/ui/framework/LoadingPage.h"

namespace game {

class IconGrid;
class IconGridCell;
class PageSort;

class MainStigmaEquip : public LoadingPage {
    struct Cookie {
        static constexpr auto KEY = SubPage::StigmaEquip;
        int detailId = 0; // the stone whose window has led to its enhancement
    };

    Task CoLoad(PageParam param) override;
    void SortScroll();
    void DrawCell(IconGridCell& cell) const;
    void OnClickNode(int index);
    void OnPressNode(int index);
    void OpenNodeDetail(int masterId);
    Task CoConnectExit(int masterId);

    StoneList nodeScrollList; // one of master id 0 takes the present stone off
    Ref<IconGrid> grid;
    Ref<PageSort> sort;

    DESCRIBE(MainStigmaEquip, (LoadingPage), grid, sort, SortScroll)
};

} // namespace game
