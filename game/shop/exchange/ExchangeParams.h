// An exchange and its lines as they are on offer now: the server's list joined with the tables.
#pragma once

#include "game/assets/PictureAddress.h"
#include "game/data/records/shop/ExchangeData.h"
#include "game/net/messages/shop/ExchangeMessages.h"

namespace game {

struct ExchangeEventParam {
    static constexpr int NO_COUNTDOWN = -1;

    ExchangeEventParam() = default;
    explicit ExchangeEventParam(const ReceiveExchangeList::Param& entry); // raises for an id without a row

    PictureAddress Banner() const;

    ExchangeEventData row;
    int daysReset = NO_COUNTDOWN; // seconds until the stocks are filled anew, or until the end
    int unitTechnic = 0; // with which units come
    SharedList<ReceiveExchangeList::Param::ProductParam> listProduct; // the reply's own
};

struct ExchangeLineupParam {
    static constexpr int UNLIMITED = -1;

    ExchangeLineupParam() = default;
    explicit ExchangeLineupParam(const ReceiveExchangeList::Param::ProductParam& entry); // likewise

    // How often the player can pay for it; UNLIMITED if it is free.
    int GetTradeMax() const;
    bool canBuy() const { return remaining != 0 && GetTradeMax() != 0; }
    std::string Amount(int64_t count) const; // with the product's counter word

    ExchangeLineupData row;
    std::string name;
    int remaining = 0;
};

} // namespace game
