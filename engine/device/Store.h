// The shop of the phone's maker. This class is a sandbox, for the desktop and for tests alike: every purchase of a
// registered product is paid at once, with no money.
//
// The listener hears of everything in a later frame. A paid purchase stays open, also across runs, until the game
// confirms it, and is delivered again after each initialisation until then.
#pragma once

#include "engine/base/Ref.h"

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace engine {

class Store {
public:
    enum class ProductKind { Consumable, NonConsumable, Subscription };
    enum class InitFailure { PurchasingUnavailable, NoProducts, GameUnknown, Other };
    enum class PurchaseFailure {
        PurchasingUnavailable,
        EarlierPurchasePending,
        ProductUnavailable,
        SignatureInvalid,
        Cancelled,
        PaymentDeclined,
        DuplicateTransaction,
        Unknown
    };

    struct Product {
        std::string id;
        ProductKind kind = ProductKind::Consumable;
        std::map<std::string, std::string> idsByStore;
    };
    struct Purchase {
        std::string productId, transactionId;
        std::string receipt; // JSON with "Store", "TransactionID" and "Payload"
    };

    // To be implemented by a component or another Referent; once that has gone it is no longer told.
    class Listener {
    public:
        virtual ~Listener() = default;
        virtual void OnStoreReady() = 0;
        virtual void OnStoreUnavailable(InitFailure reason) = 0;
        virtual void OnPaid(const Purchase& purchase) = 0;
        virtual void OnNotPaid(const std::string& productId, PurchaseFailure reason) = 0;
    };

    virtual ~Store() = default;

    virtual void Initialize(const std::string& publicKey, std::vector<Product> products, Listener& listener);
    virtual void Buy(const std::string& productId);
    virtual void Confirm(const Purchase& purchase);

    std::vector<Purchase> OpenPurchases() const;

    std::string publicKey;
    std::vector<Product> products;
    // While set, these are the answers.
    std::optional<InitFailure> initFailure;
    std::optional<PurchaseFailure> purchaseFailure;

private:
    std::optional<PurchaseFailure> WhyNotSold(const std::string& productId) const;
    void Tell(std::function<void(Listener&)> news);

    Ref<Listener> listener;
    bool isReady = false;
};

} // namespace engine
