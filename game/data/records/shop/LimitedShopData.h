// A pack that the shop sells for a time. The period that counts is the one in the server's shop list.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/data/master/Record.h"

namespace game {

struct LimitedShopData : Record<LimitedShopData> {
    struct ShopItemInfo {
        KindParam::Category item_category_id{};
        int item_masterId = 0;
        std::string item_name;
        int item_num = 0;
    };

    int id = 0;
    std::string is_compensation; // "1": for paid diamonds only
    std::string name; // the daily packs and the start-dash set are known by it
    int64_t start_time = 0;
    int64_t end_time = 0;
    int num = 0; // the whole stock
    int price = 0; // diamonds
    int priority = 0;
    int sale_type = 0;
    std::string asset_name;
    std::vector<ShopItemInfo> itemInfoList;

    void Declare(Columns& columns);
};

} // namespace game
