// The window in which the player chooses a list's content, direction and filters. The settings change only on OK.
//
// Each kind of list has a class in SortWindows.h and a template that starts from "Prefab/SortWindow/Parts/Window", with
// a button for each content in the order of their numbers, and a group of boxes for each filter.
#pragma once

#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/sorting/SortButton.h"

namespace engine {
class Grid;
class LayoutItem;
} // namespace engine

namespace game {

class ButtonEXToggleGroupMulti;
class ButtonEXToggleGroupSingle;
class SortData;
class SortWindowManager;
struct SortFilter;

class SortWindowBase : public UIWindowBase {
public:
    void InitWindow();
    // Opens the window to edit these settings.
    void OnClickSortWindow(std::shared_ptr<SortData> settings);
    void ChangeSortData(SortData& newSort);
    SortButtonParam GetSortButtonData(SortData& settings) const;

    Ref<SortWindowManager> sortManager; // is told when the window closes

protected:
    struct Filter {
        ButtonEXToggleGroupMulti& boxes;
        SortFilter& setting;
    };
    using Filters = std::vector<Filter>;

    virtual Filters FiltersOf(SortData& settings) const { return {}; }

private:
    void OnClickOkWindow();
    void OnClickToggleButton();
    void OnClickClose() override;
    void OnClickClearBase();
    void OnClickClear(); // the boxes only
    void OnClickSortTab();
    void OnClickFilterTab();

    void GetSortData(); // from the buttons into `data`
    void Exit(bool confirmed);
    void SetFiltersLayout(int num);
    int ContentOf(const SortData& settings) const;

    std::shared_ptr<SortData> data;

    Ref<ButtonEXToggleGroupSingle> togglesingleContent, togglesingleHoisting;
    Ref<LayoutItem> layoutFilters;
    Ref<Grid> gridContent;
    Ref<Object> objSort, objFilter;
    std::string seSelect = "OK2";

    DESCRIBE(SortWindowBase, (UIWindowBase), togglesingleContent, togglesingleHoisting, layoutFilters, gridContent,
        objSort, objFilter, seSelect, OnClickOkWindow, OnClickToggleButton, OnClickClearBase, OnClickSortTab,
        OnClickFilterTab)
};

} // namespace game
