// The exchange lists, where items buy goods. What is exchanged goes to the present box.
#pragma once

#include "game/net/messages/base/Message.h"

namespace game {

struct ReceiveExchangeList : ReceiveServerClass {
    static constexpr BodyShape SHAPE = BodyShape::List;

    enum class DaysType { NONE, RESET, END };

    struct Param {
        struct ProductParam {
            int id = 0;
            int stock = 0; // exchanges still open; -1 for no limit

            DESCRIBE(ProductParam, (), id, stock)
        };

        DaysType typeDays{}; // what `days` counts down to
        int id = 0;
        int days = 0; // in seconds
        SharedList<ProductParam> listProduct;

        DESCRIBE(Param, (), typeDays, id, days, listProduct)
    };

    SharedList<Param> listEvent;

    DESCRIBE(ReceiveExchangeList, (), listEvent)
};

struct SendExchangeList : Request<ConnectID::EXCHANGE_LIST, ReceiveExchangeList> {};

struct ReceiveExchangeExcute : ReceiveServerClass {
    static constexpr BodyShape SHAPE = BodyShape::StopsAtRefusal;

    enum class Response { SUCCESS, NOT_START, END, NOT_NOUGH, EXCHANGE_OVER, MAX };

    Response response{};
    int stock = 0; // exchanges still open after this one

    DESCRIBE(ReceiveExchangeExcute, (), response, stock)
};

struct SendExchangeExcute : Trade<ConnectID::EXCHANGE_EXECUTE, ReceiveExchangeExcute> {
    int id = 0;
    int num = 0;

    DESCRIBE(SendExchangeExcute, (), id, num)
};

} // namespace game
