// Something the gold shop may offer.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/data/master/Record.h"

namespace game {

struct ShopProductLineup : Record<ShopProductLineup> {
    int id = 0;
    KindParam::Category product_type{};
    int product_mid = 0;
    int product_stock = 0;
    int price = 0;

    void Declare(Columns& columns);
};

} // namespace game
