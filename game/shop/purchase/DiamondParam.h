// A plain pack of diamonds as it is on offer now.
#pragma once

#include <string>

namespace game {

struct DiamondParam {
    static constexpr int UNLIMITED = -1;

    int purchaseId = 0;
    std::string productId;
    int num = 0; // all the diamonds it gives
    int diamond = 0, freeDiamond = 0;
    int price = 0; // yen
    bool isBuy = false; // the price fits what may still be spent this month
    int maxStockNum = UNLIMITED; // purchases for each player
    int stockNum = UNLIMITED; // of those, still open
    int imageNum = 1;
};

} // namespace game
