// A pack of the limited shop as it is on offer now.
#pragma once

#include <string>

namespace game {

struct LimitedShopInfo {
    int id = 0;
    bool isCompensation = false; // for paid diamonds only
    std::string name;
    int price = 0; // diamonds
    int totalStockNum = 0;
    int stockNum = 0; // how often it can still be bought
};

} // namespace game
