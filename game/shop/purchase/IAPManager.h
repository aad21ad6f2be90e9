// Stands between the screens that sell for money and the phone's store. There is one for the whole run.
//
// A paid purchase goes to the game server as a receipt, and is finished in the store only when the server has given a
// final answer. Until then the store keeps it, and delivers it again after the next start's initialisation; the server
// counts a receipt once. So money is neither lost nor paid twice. A receipt is never logged.
//
// The player's diamonds are brought up to date before a success is told, whatever was paid for.
// Results go to the listeners set last. One whose owner has gone counts as none.
#pragma once

#include "engine/device/Store.h"
#include "game/Prelude.h"
#include "game/shop/purchase/IAPError.h"

namespace game {
struct ReceiveIAPReceipt;
}

namespace game::IAP {

struct IAPProductItem {
    int index = 0;
    std::string productId; // the store's name for it
    Store::ProductKind productType = Store::ProductKind::Consumable;
    int purchaseId = 0; // its row of PurchaseProductData
    int price = 0; // yen
    std::map<std::string, std::string> storeIdList{{"GooglePlay", productId}};
};

namespace Veyra {

class IAPManager final : public Referent, public Store::Listener {
public:
    enum class STATUS { WAIT, RUN };
    enum class SERVER_RESPONSE {
        NONE = 0,
        SUCCESS = 10000,
        ALREADY_DONE = 20000,
        MAINTENANCE = 30000,
        RECEIPT_UNCONFIRMED = 40000,
        RECEIPT_ITEM_NONE = 40001,
        RECEIPT_DATA_ERROR = 40002,
        TIMEOUT = 60000,
        TEST_0 = 80000,
        TEST_1 = 80001,
        UNKNOWN = 99999,
    };

    using EventErrorInit = Callback<IAPError::TYPE_INIT>;
    using EventSuccess = Callback<bool /*isRestoreProcess*/>;
    using EventErrorPurchase = Callback<IAPError::TYPE_PURCHASE, bool /*isRestoreProcess*/>;

    static IAPManager& Instance() { return Service<IAPManager>(); }

    void SetCallbackInitializeFailed(Referent& owner, EventErrorInit listener);
    void SetCallbackSuccess(Referent& owner, EventSuccess listener);
    void SetCallbackFailued(Referent& owner, EventErrorPurchase listener);

    // Does nothing while the store is being asked, or once it has said yes.
    void Initialize(const std::vector<IAPProductItem>& items, const std::string& publicKey);
    bool IsInitializing() const { return isInitializing; }
    bool IsInitialized() const { return isInitialized; }

    void InitiatePurchase(const std::string& productId);
    const IAPProductItem* GetProductItem(const std::string& productId) const; // or null

    // For a store that hands over earlier purchases on request.
    void RestoreProcess(const std::vector<Store::Purchase>& purchases);
    void RestoreFailed() { failuedEvent(IAPError::TYPE_PURCHASE::UNKNOWN_RESTORE, true); }

    STATUS Status = STATUS::WAIT; // stays RUN if the answer to a receipt never comes

    std::string Message, productId; // of the latest answer to a receipt

private:
    void OnStoreReady() override;
    void OnStoreUnavailable(Store::InitFailure reason) override;
    void OnPaid(const Store::Purchase& purchase) override { PurchaseProcess(purchase, false); }
    void OnNotPaid(const std::string& productId, Store::PurchaseFailure reason) override;

    void PurchaseProcess(const Store::Purchase& purchase, bool isRestoreProcess);
    void ProcessingVerificationResponse(
        const ReceiveIAPReceipt& reply, const Store::Purchase& purchase, bool isRestoreProcess);
    void SendRevenue(const Store::Purchase& purchase) const;

    std::vector<IAPProductItem> productItems;
    bool isInitializing = false, isInitialized = false;
    EventErrorInit initializeFailed;
    EventSuccess successEvent;
    EventErrorPurchase failuedEvent;
    Ref<Referent> successOwner;
};

} // namespace Veyra
} // namespace game::IAP
