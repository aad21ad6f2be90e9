// A thing that the shop sells for gold, as it is on offer now.
#pragma once

#include "game/data/kinds/KindParam.h"

namespace game {

struct ShopGoldContentInfo {
    int shopId = 0;
    std::string name;
    int price = 0; // gold
    int stockNum = 0; // how often it can still be bought
    int totalStockNum = 0;
    KindParam::Category category{};
    int mId = 0;
    int sortNum = 0;
    int64_t endTime = 0;
    int userStockNum = 0; // how many the player holds

    bool isSoldOut() const { return stockNum < 1; }
};

} // namespace game
