// A sorted grid of units or summons to pick from, with its sort button. The page keeps the entries and draws each
// into the icon that it is handed; the grid knows only their number.
#pragma once

#include "game/ui/lists/InfiniteScrollItemBase.h"
#include "game/ui/sorting/SortPageType.h"

namespace game {

class CharaIcon;
class InfiniteContent;
class MainManager;
class SortButton;
struct SummonIconParam;

class CharaGrid : public Component {
public:
    Task CoInit(Ref<MainManager> manager, SortPageType place);
    void Release(); // takes the sort window away

    // The player's summons, by the place's settings.
    std::vector<SummonIconParam> SortedSummons() const;

    void SetCount(int64_t entries, float scrollPosition);
    void Redraw();
    float ScrollPosition() const;

    Callback<int, CharaIcon&> drawCell;
    Callback<int> onClick, onPress;
    Callback<> onSort; // the player has confirmed other settings

private:
    friend class CharaGridCell;

    void OnClickSort();

    Ref<InfiniteContent> content;
    Ref<SortButton> sortButton;

    Ref<MainManager> mainManager;
    SortPageType place{};
    int count = 0;

    DESCRIBE(CharaGrid, (Component), content, sortButton)
};

class CharaGridCell : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    CharaGrid& Grid() const { return *Host().FindAbove<CharaGrid>(); }
    void OnClick() { Grid().onClick(itemIndex); }
    void OnPress() { Grid().onPress(itemIndex); }

    Ref<CharaIcon> icon;

    DESCRIBE(CharaGridCell, (InfiniteScrollItemBase), OnClick, OnPress)
};

} // namespace game
