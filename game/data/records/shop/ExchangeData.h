// The exchange: its lists, and the lines that the server puts on them. Only materials and items serve as currency.
#pragma once

#include "game/data/kinds/ExchangeParam.h"
#include "game/data/kinds/ItemInfo.h"
#include "game/data/master/Record.h"

namespace game {

struct ExchangeEventData : Record<ExchangeEventData> {
    int id = 0;
    int64_t timeEnd = 0; // by the server's clock
    int currency_id = 0; // 0 unless currency_type is a currency
    KindParam::Category currency_type{};
    int sort_rank = 0;
    ExchangeParam::TabType tab_type{};
    int banner_id = 0;

    void Declare(Columns& columns);
};

struct ExchangeLineupData : Record<ExchangeLineupData> {
    static constexpr int MAX_CURRENCY = 4;
    using CurrencyParam = ItemInfo;

    int id = 0;
    KindParam::Category product_type{};
    int product_mid = 0; // 0 for gold and diamonds
    int product_num = 0;
    std::vector<CurrencyParam> listCurrency;
    bool recommended = false;

    void Declare(Columns& columns);
};

} // namespace game
