// The page ItemEquipProssessionList: all weapons, all accessories, or both for sale. Each of the three views has its
// own sorting and its own scroll position.
#pragma once

#include "game/equipment/OwnedEquipment.h"
#include "game/ui/framework/LoadingPage.h"

namespace game {

class BulkSell;
class ButtonEXToggleGroupSingle;
class CountObject;
class IconGrid;
class IconGridCell;
class PageSort;

class MainEquipProssessionList : public LoadingPage {
public:
    void Dispose() override;

private:
    enum ProssessionType { WEAPON, ACCESSORY, SELL, MAX };

    Task CoLoad(PageParam param) override;
    void SetProssessionEquo();
    void SetView(ProssessionType view);
    void ShowList();
    void DrawCell(IconGridCell& cell);
    void OpenDetail(int indexId);

    void OnTab();
    void OnClickBulkSellButton();
    void OnClickBack() override;
    void OnSelectionChanged();
    Task CoSell();

    EquipList listEquipProssession; // weapons, then accessories; one that was sold leaves a gap
    std::vector<int> listScroll; // the places of those on show
    ProssessionType typeProssession = WEAPON;
    std::array<float, MAX> posScroll{};

    Ref<IconGrid> grid;
    Ref<PageSort> sort;
    Ref<BulkSell> bulkSell;
    Ref<ButtonEXToggleGroupSingle> tabs;
    Ref<CountObject> stockCountObject;

    DESCRIBE(MainEquipProssessionList, (LoadingPage), grid, sort, bulkSell, tabs, stockCountObject, ShowList, OnTab,
        OnClickBulkSellButton, OnSelectionChanged, CoSell)
};

} // namespace game
