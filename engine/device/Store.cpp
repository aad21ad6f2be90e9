/*
 * Sells without money by keeping each open purchase as a file until it is confirmed. Buy writes
 * the file and reports payment, Confirm deletes it, and Initialize reports those that are still
 * there. Answers to the listener go through Tell, which posts them to the main thread. Until an
 * Initialize succeeds, Buy is refused.
 */
#include "engine/device/Store.h"

#include "engine/base/MainThread.h"
#include "engine/io/Crypto.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"

namespace engine {

namespace {

// An open purchase is a file in here, named after its transaction, that holds the product's id.
std::string Folder()
{
    return Files::SavedFolder() + "/store";
}

Store::Purchase MakePurchase(const std::string& productId, const std::string& transactionId)
{
    // The payload is itself JSON held as a string, so its quotes are escaped once more; the
    // transaction's id stands in both layers.
    std::string order = JsonQuote(transactionId);
    std::string payload = fmt::format(R"({{"orderId":{},"productId":{}}})", order, JsonQuote(productId));
    return {productId, transactionId,
        fmt::format(R"({{"Store":"Sandbox","TransactionID":{},"Payload":{}}})", order, JsonQuote(payload))};
}

} // namespace

void Store::Initialize(const std::string& key, std::vector<Product> offered, Listener& newListener)
{
    publicKey = key;
    products = std::move(offered);
    listener = newListener;

    std::optional<InitFailure> failure = products.empty() ? InitFailure::NoProducts : initFailure;
    isReady = !failure;
    if (failure)
        return Tell([failure](Listener& game) { game.OnStoreUnavailable(*failure); });

    Tell([](Listener& game) { game.OnStoreReady(); });
    for (const Purchase& purchase : OpenPurchases())
        Tell([purchase](Listener& game) { game.OnPaid(purchase); });
}

void Store::Buy(const std::string& productId)
{
    if (auto failure = WhyNotSold(productId))
        return Tell([productId, failure](Listener& game) { game.OnNotPaid(productId, *failure); });

    Purchase purchase = MakePurchase(productId, Crypto::UniqueId());
    // The file is written before the news is posted, so a run that ends in between delivers the
    // purchase after the next Initialize.
    Files::WriteText(Folder() + "/" + purchase.transactionId, productId);
    Tell([purchase](Listener& game) { game.OnPaid(purchase); });
}

void Store::Confirm(const Purchase& purchase)
{
    // The id becomes part of a path, so one that isn't a plain name deletes nothing.
    if (Files::IsPlainName(purchase.transactionId))
        Files::Delete(Folder() + "/" + purchase.transactionId);
}

std::vector<Store::Purchase> Store::OpenPurchases() const
{
    std::vector<Purchase> open;
    for (const std::string& path : Files::List(Folder()))
        open.push_back(MakePurchase(Files::ReadText(path).value_or(""), std::filesystem::path(path).filename()));
    return open;
}

std::optional<Store::PurchaseFailure> Store::WhyNotSold(const std::string& productId) const
{
    if (!isReady)
        return PurchaseFailure::PurchasingUnavailable;
    if (std::ranges::count(products, productId, &Product::id) == 0)
        return PurchaseFailure::ProductUnavailable;
    if (std::ranges::count(OpenPurchases(), productId, &Purchase::productId) > 0)
        return PurchaseFailure::EarlierPurchasePending;
    return purchaseFailure;
}

void Store::Tell(std::function<void(Listener&)> news)
{
    // The Ref is copied into the task, so the news goes to the listener of the moment it was
    // posted, even if Initialize sets another before it runs.
    MainThread::Post([listener = listener, news = std::move(news)] {
        if (listener)
            news(*listener);
    });
}

} // namespace engine
