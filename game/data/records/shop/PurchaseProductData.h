// A product sold for money through the platform's store. The table holds only those of this platform.
#pragma once

#include "game/data/master/Record.h"

namespace game {

struct PurchaseProductData : Record<PurchaseProductData> {
    static constexpr int CURRENT_PLATFORM_TYPE = 2;

    int id = 0;
    int pay_diamond = 0;
    int free_diamond = 0;
    int total_diamond = 0;
    int price = 0; // yen
    std::string product_id; // the store's name for it
    int platform_type = 0;
    int purchase_type = 0; // 0: a plain pack of diamonds
    int shop_id = 0; // the LimitedShopData it sells; -1 for a plain pack
    int stock = 0; // purchases per player; -1: any number
    int image_num = 0;

    bool IsWanted() const { return platform_type == CURRENT_PLATFORM_TYPE; }
    void Declare(Columns& columns);
};

} // namespace game
