// The page on which the player picks the piece that fills one slot of MainEquipMaterials. One tap picks it and goes
// back. What is locked, worn or picked already is shown but cannot be picked.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/data/kinds/SubPage.h"
#include "game/equipment/OwnedEquipment.h"
#include "game/ui/framework/LoadingPage.h"

namespace game {

class IconGrid;
class IconGridCell;
class PageSort;

struct EquipSelectPageParam {
    static constexpr auto KEY = SubPage::EquipSelectPage;

    KindParam::Category kind{}; // any but Weapon and Accessory lists nothing
    int buildIndex = 0; // the slot
    int buildMasterId = 0;
    int64_t selectUId = 0; // the weapon being improved, which is left out
};

class EquipSelectPage : public LoadingPage {
public:
    void Exit(PageParam param) override;

private:
    Task CoLoad(PageParam param) override;
    void SortScrollData();
    bool IsSorted() const { return parameter.kind == KindParam::Category::Weapon; }
    void DrawCell(IconGridCell& cell);
    void OnClickNode(int index);
    void OnPressNode(int index);

    EquipSelectPageParam parameter;
    EquipList itemList;
    std::vector<int> scrollList; // the places of those on show

    Ref<IconGrid> grid;
    Ref<PageSort> sort;

    DESCRIBE(EquipSelectPage, (LoadingPage), grid, sort, SortScrollData)
};

} // namespace game
