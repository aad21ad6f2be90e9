// The shop's list is not built yet. This is what the purchase window needs to know of its entries.
#pragma once

#include <string>

namespace game {

class MainShopContensScroll {
public:
    struct ShopGoldContentInfo {
        int shopId = 0;
        std::string name;
        int price = 0; // gold
        int stockNum = 0; // how often it can still be bought
        int totalStockNum = 0;
    };
};

} // namespace game
