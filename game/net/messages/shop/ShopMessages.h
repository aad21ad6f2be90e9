// The shop's products and buying them with diamonds or gold. `num` is how many the player may still buy.
#pragma once

#include "game/net/messages/base/Message.h"

namespace game {

struct ReceiveShopList : ReceiveServerClass {
    struct ReceiveShopListParam {
        int id = 0;
        int num = 0;
        int64_t endTime = 0;

        DESCRIBE(ReceiveShopListParam, (), id, num, endTime)
    };

    struct ReceiveGoldShopListParam {
        int id = 0;
        int lineUpId = 0;
        int num = 0;
        int64_t endTime = 0;
        int stockNum = 0; // how many the player holds

        DESCRIBE(ReceiveGoldShopListParam, (), id, lineUpId, num, endTime, stockNum)
    };

    struct ReceiveDailyShopListParam {
        int id = 0;
        int num = 0;
        int daysLeft = 0; // of a pack that was bought

        DESCRIBE(ReceiveDailyShopListParam, (), id, num, daysLeft)
    };

    SharedList<ReceiveShopListParam> shopParamList;
    SharedList<ReceiveGoldShopListParam> goldShopParamList;
    SharedList<ReceiveDailyShopListParam> dailyShopParamList;
    bool diaSaleFlag = false;

    DESCRIBE(ReceiveShopList, (), shopParamList, goldShopParamList, dailyShopParamList, diaSaleFlag)
};

struct SendShopList : Request<ConnectID::SHOP_LIST, ReceiveShopList> {};

// The player's new totals.
struct ReceiveShopBuy : ReceiveServerClass {
    int freeDiamondNum = 0;
    int CompensationDiamondNum = 0; // the paid ones
    int goldNum = 0;

    DESCRIBE(ReceiveShopBuy, (), freeDiamondNum, CompensationDiamondNum, goldNum)
};

struct SendShopBuy : Trade<ConnectID::SHOP_BUY, ReceiveShopBuy> {
    int id = 0;
    int num = 0;

    DESCRIBE(SendShopBuy, (), id, num)
};

struct ReceiveShopStatus : ReceiveServerClass {
    bool shopStatus = false;

    DESCRIBE(ReceiveShopStatus, (), shopStatus)
};

struct SendShopStatus : Request<ConnectID::SHOP_STATUS, ReceiveShopStatus> {};

struct ReceiveShopNotifyStartDash : ReceiveServerClass {};

struct SendShopNotifyStartDash : Request<ConnectID::SHOP_NOTIFYSTARTDASH, ReceiveShopNotifyStartDash> {
    bool doPopup = false; // the pop-up may show again

    DESCRIBE(SendShopNotifyStartDash, (), doPopup)
};

} // namespace game
