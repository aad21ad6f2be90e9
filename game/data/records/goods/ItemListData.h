// A kind of consumable item. How many the player holds is in StockItemInfo.
#pragma once

#include "game/data/kinds/ItemUseType.h"
#include "game/data/kinds/SubPage.h"
#include "game/data/master/Record.h"

namespace game {

struct ItemListData : Record<ItemListData> {
    int id = 0;
    std::string name;
    std::string flavor_text;
    std::string atlas_name;
    int sort_rank = 0;
    int number = 0; // how much it gives: AP, technic, experience
    ItemUseType typeUse{};
    std::string keyword; // lets a feature find its item without knowing the id

    void Declare(Columns& columns);
};

namespace ItemParamExt {

// The page on which such items are used; Empty when there is none.
SubPage TransPage(ItemUseType useType);

} // namespace ItemParamExt

} // namespace game
