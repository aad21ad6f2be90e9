// Lets the master pick the guild's icon among the own units and summons. A tap sets it, a long press shows the details.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/data/kinds/SubPage.h"
#include "game/model/IconParam.h"
#include "game/ui/framework/LoadingPage.h"

namespace game {

class ButtonEXToggleGroupSingle;
class IconGrid;
class IconGridCell;
class PageSort;
class SummonDetailWindow;
class UnitDetailWindow;

class MainGroupIconList : public LoadingPage {
public:
    using Category = KindParam::Category;

    struct Cookie {
        static constexpr auto KEY = SubPage::GroupIconList;

        int groupId = 0;
        int currentIconId = 0;
        Category currentIconType{}; // anything but a summon opens the units
        int detailIconId = 0; // whose detail window has led to another page
        Category detailIconType{};
        bool isOpenDetailWindow = false;
    };

private:
    Task CoLoad(PageParam param) override;
    bool IsUnitTab() const { return currentTabCategory == Category::Unit; }
    void ShowTab(Category category);
    void UpdateSort();
    void CallBackSort();
    void OnClickTab();
    void DrawCell(IconGridCell& cell);
    Task SelectItem(int masterId);
    void OpenDetailWindow(int masterId);
    void SetDetailCookie(int masterId);

    Category currentTabCategory = Category::Unit;
    std::vector<std::shared_ptr<IconParam>> icons; // of that tab, filtered and sorted
    std::map<Category, float> scrollPositions;
    Ref<UnitDetailWindow> unitDetailWindow;
    Ref<SummonDetailWindow> summonDetailWindow;

    Ref<IconGrid> grid;
    Ref<PageSort> sort;
    Ref<ButtonEXToggleGroupSingle> tabs;

    DESCRIBE(MainGroupIconList, (LoadingPage), grid, sort, tabs, CallBackSort, OnClickTab)
};

} // namespace game
