// Opens the exchange page straight at one exchange, if that is running. Its back button then leaves the page.
#pragma once

#include "game/model/BasePageParam.h"

namespace game {

struct ExchangePageParam : BasePageParam {
    explicit ExchangePageParam(int id = 0) : id(id) {}

    int id; // a row of ExchangeEventData
};

} // namespace game
