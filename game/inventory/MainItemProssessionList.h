// The page ItemProssessionList: the player's consumable items, in the order of their table's ranks.
#pragma once

#include "game/ui/framework/LoadingPage.h"
#include "game/ui/icons/ItemIconParam.h"

namespace game {

class IconGrid;
class ItemDetailWindow;
class ItemEffectWindow;

class MainItemProssessionList : public LoadingPage {
public:
    void Dispose() override;

private:
    Task CoLoad(PageParam param) override;
    void SetItem();
    void OpenDetail(int index);

    std::vector<OtherItemIconParam> listItem;
    Ref<ItemDetailWindow> windowItemDetail;
    Ref<ItemEffectWindow> windowItemEffect;
    Ref<IconGrid> grid;

    DESCRIBE(MainItemProssessionList, (LoadingPage), grid)
};

} // namespace game
