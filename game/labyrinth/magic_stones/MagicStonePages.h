// The two pages that list the player's stones under the tabs of stigmas and runes: StigmaList, to look at them, and
// StigmaSelect, to pick one to enhance. A return to either finds the tab that was left last.
#pragma once

#include "game/labyrinth/magic_stones/OwnedStones.h"
#include "game/ui/framework/LoadingPage.h"
#include "game/ui/sorting/SortPageType.h"

namespace game {

class ButtonEXToggleGroupSingle;
class IconGrid;
class IconGridCell;
class PageSort;

class MagicStoneTabsPage : public LoadingPage {
public:
    enum PossessionType { STIGMA, RUNE };

    struct Cookie {
        static constexpr auto KEY = SubPage::StigmaList;

        PossessionType typePossession = STIGMA;
        int leftFrom = 0; // the stone whose window has led to another page
    };

protected:
    Task CoLoadStones(SortPageType place, bool cameBack);
    virtual void DrawCell(IconGridCell& cell);
    virtual void OnClickNode(int index) { OnPressNode(index); }
    virtual void OnPressNode(int index);

    StoneList shown;

private:
    void ShowList();

    Ref<IconGrid> grid;
    Ref<PageSort> sort;
    Ref<ButtonEXToggleGroupSingle> tabs;

    DESCRIBE(MagicStoneTabsPage, (LoadingPage), grid, sort, tabs, ShowList)
};

class MainLabyrinthMagicStoneList : public MagicStoneTabsPage {
    Task CoLoad(PageParam param) override;
    void OnPressNode(int index) override { Open(shown.at(index).masterId); }
    void Open(int stone);

    DESCRIBE(MainLabyrinthMagicStoneList, (MagicStoneTabsPage))
};

class MainLabyrinthMagicStoneEnhanceSelect : public MagicStoneTabsPage {
    Task CoLoad(PageParam param) override;
    void DrawCell(IconGridCell& cell) override;
    void OnClickNode(int index) override;

    DESCRIBE(MainLabyrinthMagicStoneEnhanceSelect, (MagicStoneTabsPage))
};

} // namespace game
