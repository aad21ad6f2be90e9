// The page ItemMaterialProssessionList: the player's materials in stacks, to look at or to sell. A stack is sold whole.
#pragma once

#include "game/ui/framework/LoadingPage.h"
#include "game/ui/icons/ItemIconParam.h"

namespace game {

class BulkSell;
class IconGrid;
class IconGridCell;
class PageSort;

class MainMaterialProssessionList : public LoadingPage {
public:
    void Dispose() override;

private:
    Task CoLoad(PageParam param) override;
    void SetProssessionMaterial();
    void ShowList();
    void DrawCell(IconGridCell& cell);
    void OpenDetail(int indexId);

    void OnClickBulkSellButton();
    void OnClickBack() override;
    void OnSelectionChanged();
    Task CoSell();

    std::vector<std::shared_ptr<MaterialIconParam>> listMaterialProssession; // one that was sold leaves a gap
    std::vector<int> listScrollMaterial; // the places of those on show

    Ref<IconGrid> grid;
    Ref<PageSort> sort;
    Ref<BulkSell> bulkSell;

    DESCRIBE(MainMaterialProssessionList, (LoadingPage), grid, sort, bulkSell, ShowList, OnClickBulkSellButton,
        OnSelectionChanged, CoSell)
};

} // namespace game
