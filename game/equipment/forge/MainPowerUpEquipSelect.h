// The page PowerUpEquipSelect: all weapons, with a mark on those that could be powered up now.
#pragma once

#include "game/equipment/OwnedEquipment.h"
#include "game/ui/framework/LoadingPage.h"

namespace game {

class IconGrid;
class IconGridCell;
class PageSort;

class MainPowerUpEquipSelect : public LoadingPage {
    Task CoLoad(PageParam param) override;
    Task CoEntered() override;
    void SortScrollData(float position);
    void CallBackSort() { SortScrollData(0); }
    void DrawCell(IconGridCell& cell);
    void OnClickNode(int index);
    void OnPressNode(int index);

    EquipList itemList;
    std::vector<bool> isPowup; // by place in it
    std::vector<int> scrollList; // the places of those on show

    Ref<IconGrid> grid;
    Ref<PageSort> sort;

    DESCRIBE(MainPowerUpEquipSelect, (LoadingPage), grid, sort, CallBackSort)
};

} // namespace game
