// Buying diamonds in the platform's store: the checks before, and the receipt after. A receipt is a secret.
#pragma once

#include "game/net/messages/base/Message.h"

namespace game {

struct ReceivePurchaseGetLimit : ReceiveServerClass {
    static constexpr int NO_LIMIT = -1;
    static constexpr int BIRTHDAY_UNKNOWN = -2;

    int limitPrice = 0; // the yen left to spend this month, or one of the above

    DESCRIBE(ReceivePurchaseGetLimit, (), limitPrice)
};

struct SendPurchaseGetLimit : Request<ConnectID::PURCHASE_GET_LIMIT, ReceivePurchaseGetLimit> {};

struct ReceivePurchaseGetStatus : ReceiveServerClass {
    bool isEnable = false;
    std::string message; // why not

    DESCRIBE(ReceivePurchaseGetStatus, (), isEnable, message)
};

struct SendPurchaseGetStatus : Request<ConnectID::PURCHASE_GET_STATUS, ReceivePurchaseGetStatus> {};

struct ReceivePurchaseSetBirthday : ReceiveServerClass {
    bool isSuccess = false;

    DESCRIBE(ReceivePurchaseSetBirthday, (), isSuccess)
};

struct SendPurchaseSetBirthday : Request<ConnectID::PURCHASE_SET_BIRTHDAY, ReceivePurchaseSetBirthday> {
    int year = 0;
    int month = 0;

    DESCRIBE(SendPurchaseSetBirthday, (), year, month)
};

struct ReceiveExecuteCheck : ReceiveServerClass {
    struct PurchaceContent {
        int id = 0;
        int status = 0; // 0: it may be bought
        int num = 0; // how many more times

        DESCRIBE(PurchaceContent, (), id, status, num)
    };

    SharedList<PurchaceContent> purchaceContentList;

    void Read(const PackValue& body);
};

struct SendExecuteCheck : Request<ConnectID::EXECUTE_CHECK, ReceiveExecuteCheck> {
    std::vector<int> purchaseIDs;

    void AddPurchaseID(int id) { purchaseIDs.push_back(id); }
    Bytes Pack() const override;
};

struct ReceiveIAPReceipt : ReceiveServerClass {
    static constexpr int UNKNOWN = 99999;

    int resultCode = UNKNOWN;
    std::string message; // with the code in a line before it
    int payDiamond = 0;
    int freeDiamond = 0;

    void Read(const PackValue& body);
};

struct SendIAPReceipt : Request<ConnectID::IAP_RECEIPT, ReceiveIAPReceipt> {
    int purchaseId = -1;
    std::string payload; // the store's receipt

    Bytes Pack() const override;
};

} // namespace game
