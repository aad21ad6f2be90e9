/*
 * Takes purchases from the store to the game's server and hands the outcome to listeners. After
 * Initialize, OnStoreReady sets Status to WAIT, and InitiatePurchase turns it to RUN while the
 * store is asked to sell. Purchases, new or restored, go through PurchaseProcess, which sends the
 * receipt; ProcessingVerificationResponse then confirms the purchase with the store if the code is
 * final, updates the diamonds and calls a listener. Each way a purchase can end here puts Status
 * back to WAIT, without which no other could start.
 */
#include "game/shop/purchase/IAPManager.h"

#include "engine/device/Analytics.h"
#include "engine/io/JsonRecords.h"
#include "engine/io/Settings.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/records/shop/ReceiptData.h"
#include "game/framework/kro/Debug.h"
#include "game/net/api/Network.h"
#include "game/net/messages/shop/PurchaseMessages.h"

namespace game::IAP::Veyra {
namespace {

using IAPError::TYPE_INIT;
using IAPError::TYPE_PURCHASE;
using Response = IAPManager::SERVER_RESPONSE;

constexpr auto EVENT_TOKEN = "analytics.purchaseToken"; // a setting

TYPE_INIT GetInitError(Store::InitFailure reason)
{
    switch (reason) {
    case Store::InitFailure::PurchasingUnavailable: return TYPE_INIT::PURCHASING_UNAVAILABLE;
    case Store::InitFailure::NoProducts: return TYPE_INIT::NO_PRODUCTS_AVAILABLE;
    case Store::InitFailure::GameUnknown: return TYPE_INIT::APP_NOT_KNOWN;
    default: return TYPE_INIT::UNKNOWN;
    }
}

TYPE_PURCHASE GetPurchaseError(Store::PurchaseFailure reason)
{
    using enum Store::PurchaseFailure;
    switch (reason) {
    case PurchasingUnavailable: return TYPE_PURCHASE::PURCHASING_UNAVAILABLE;
    case EarlierPurchasePending: return TYPE_PURCHASE::EXISTING_PURCHASE_PENDING;
    case ProductUnavailable: return TYPE_PURCHASE::PRODUCT_UNAVAILABLE;
    case SignatureInvalid: return TYPE_PURCHASE::SIGNATURE_INVALID;
    case Cancelled: return TYPE_PURCHASE::USER_CANCELLED;
    case PaymentDeclined: return TYPE_PURCHASE::PAYMENT_DECLINED;
    case DuplicateTransaction: return TYPE_PURCHASE::DUPLICATE_TRANSACTION;
    default: return TYPE_PURCHASE::UNKNOWN;
    }
}

// For refusals only, as the caller deals with SUCCESS and ALREADY_DONE itself. The server's own
// UNKNOWN code and a code not listed here give two different errors.
TYPE_PURCHASE GetPurchaseError(Response code)
{
    switch (code) {
    case Response::RECEIPT_UNCONFIRMED: return TYPE_PURCHASE::SERVER_RESPONSE_PERMISSION_UNCONFIRMED;
    case Response::RECEIPT_ITEM_NONE: return TYPE_PURCHASE::SERVER_RESPONSE_PERMISSION_ITEM_NONE;
    case Response::RECEIPT_DATA_ERROR: return TYPE_PURCHASE::SERVER_RESPONSE_PERMISSION_DATA_ERROR;
    case Response::MAINTENANCE: return TYPE_PURCHASE::SERVER_RESPONSE_MAINTENANCE;
    case Response::TIMEOUT: return TYPE_PURCHASE::SERVER_RESPONSE_TIMEOUT;
    case Response::UNKNOWN: return TYPE_PURCHASE::SERVER_RESPONSE_PERMISSION_UNKNOWN;
    default: return TYPE_PURCHASE::SERVER_RESPONSE_UNKNOWN;
    }
}

// After any other code the receipt is worth sending again.
bool IsFinal(Response code)
{
    using enum Response;
    // A code in this list gets the purchase confirmed with the store, even when it is a refusal
    // such as RECEIPT_DATA_ERROR. MAINTENANCE and TIMEOUT are absent, so those purchases stay
    // unconfirmed.
    constexpr std::array FINAL{
        SUCCESS, ALREADY_DONE, RECEIPT_UNCONFIRMED, RECEIPT_ITEM_NONE, RECEIPT_DATA_ERROR, TEST_0, TEST_1, UNKNOWN};
    return std::ranges::count(FINAL, code) > 0;
}

// The parser's complaint is dropped, as it may quote the receipt.
std::optional<std::string> PayloadOf(const Store::Purchase& purchase)
{
    try {
        return FromJson<ReceiptData>(purchase.receipt).Payload;
    } catch (const std::exception&) {
        return std::nullopt;
    }
}

} // namespace

void IAPManager::SetCallbackInitializeFailed(Referent& owner, EventErrorInit listener)
{
    initializeFailed = Guard(&owner, std::move(listener));
}

void IAPManager::SetCallbackSuccess(Referent& owner, EventSuccess listener)
{
    // The owner is kept beside the listener because ProcessingVerificationResponse tests it before
    // sending the revenue as well as before the call.
    successOwner = owner;
    successEvent = std::move(listener);
}

void IAPManager::SetCallbackFailued(Referent& owner, EventErrorPurchase listener)
{
    failuedEvent = Guard(&owner, std::move(listener));
}

void IAPManager::Initialize(const std::vector<IAPProductItem>& items, const std::string& publicKey)
{
    // A repeated call is ignored along with its items. After a failure both flags are false, so
    // another attempt can be made.
    if (isInitialized || isInitializing)
        return;
    Debug::Log("[IAP]call IAPManagerBase::Initialize().");
    productItems = items;
    std::vector<Store::Product> products;
    for (const IAPProductItem& item : items)
        products.push_back({item.productId, item.productType, item.storeIdList});
    // The flag and productItems are set before the store is called. If the store answered within
    // the call, a flag set afterwards would stay true and block a later attempt.
    isInitializing = true;
    Service<Store>().Initialize(publicKey, std::move(products), *this);
}

void IAPManager::OnStoreReady()
{
    Debug::Log("[IAP]call IAPManagerBase::OnInitialized().");
    Status = STATUS::WAIT;
    isInitializing = false;
    isInitialized = true;
}

void IAPManager::OnStoreUnavailable(Store::InitFailure reason)
{
    Debug::Log(fmt::format("[IAP]call IAPManagerBase::OnInitializeFailed(). _error = {}", fmt::underlying(reason)));
    isInitializing = false;
    initializeFailed(GetInitError(reason));
}

const IAPProductItem* IAPManager::GetProductItem(const std::string& productId) const
{
    // The pointer leads into productItems, so it must not be kept across a change of that list.
    const auto found = std::ranges::find(productItems, productId, &IAPProductItem::productId);
    return found == productItems.end() ? nullptr : &*found;
}

void IAPManager::InitiatePurchase(const std::string& productId)
{
    Debug::Log("[IAP]call IAPManagerBase::InitiatePurchase(). _productId = " + productId);
    // This also refuses purchases before the store is ready, with the same error. Status is left
    // alone, so a purchase under way is not disturbed.
    if (!isInitialized || Status != STATUS::WAIT) {
        failuedEvent(TYPE_PURCHASE::ALREADY_RUNNING, false);
        return;
    }
    Status = STATUS::RUN;
    // If Buy fails outright, OnNotPaid is called from here, or Status would stay at RUN and block
    // later purchases.
    if (!Try([&] { Service<Store>().Buy(productId); }))
        OnNotPaid(productId, Store::PurchaseFailure::Unknown);
}

void IAPManager::OnNotPaid(const std::string& productId, Store::PurchaseFailure reason)
{
    Debug::Log(
        fmt::format("[IAP]call IAPManagerBase::OnPurchaseFailed(). i = {} p = {}", productId, fmt::underlying(reason)));
    // The listener runs while Status is still unchanged, so a purchase started from inside it
    // after a failed one is refused as already running.
    failuedEvent(GetPurchaseError(reason), false);
    Status = STATUS::WAIT;
}

void IAPManager::RestoreProcess(const std::vector<Store::Purchase>& purchases)
{
    // The loop does not wait for the replies, so each request carries its own purchase.
    for (const Store::Purchase& purchase : purchases)
        PurchaseProcess(purchase, true);
}

// A purchase that cannot be sent stays with the store: later tables may know its product.
void IAPManager::PurchaseProcess(const Store::Purchase& purchase, bool isRestoreProcess)
{
    Debug::Log("[IAP]call IAPManager::PurchaseProcess(). _product = " + purchase.productId);
    const IAPProductItem* item = GetProductItem(purchase.productId);
    const std::optional<std::string> payload = PayloadOf(purchase);
    // An empty payload still counts as one and is sent; only a receipt that could not be parsed
    // has none.
    if (!item || !payload) {
        Log::Warning("The purchase of {} cannot be sent to the server", purchase.productId);
        // Resets Status and tests its old value in one step. The listener hears of it only if a
        // purchase was running; one delivered while idle is just logged.
        if (std::exchange(Status, STATUS::WAIT) == STATUS::RUN)
            failuedEvent(TYPE_PURCHASE::UNKNOWN, isRestoreProcess);
        return;
    }
    SendIAPReceipt request;
    request.purchaseId = item->purchaseId;
    request.payload = *payload;
    // Only the size of the payload is logged, which keeps the receipt itself out of the log.
    Debug::Log(fmt::format("[IAP]通信内容 : 'purchase_id'={}, 'payload'={} bytes", item->purchaseId, payload->size()));
    // The purchase is captured by copy, since the reply comes after this method's reference may
    // have ended.
    const auto onReply = [this, purchase, isRestoreProcess](std::shared_ptr<ReceiveIAPReceipt> reply) {
        Api().Indicator(false);
        ProcessingVerificationResponse(*reply, purchase, isRestoreProcess);
    };
    auto call = Network::MakeCall(
        std::move(request), Guard(this, onReply), Network::CheckNoneFlags, Network::IndicatorId::BLACK_ALL);
    // The reply confirms the purchase and frees Status, so it has to be handled even if the scene
    // changes meanwhile.
    call.outlivesScene = true;
    Api().Connect(std::move(call));
}

void IAPManager::ProcessingVerificationResponse(
    const ReceiveIAPReceipt& reply, const Store::Purchase& purchase, bool isRestoreProcess)
{
    Debug::Log(fmt::format("[IAP]resultCode = {}\n[IAP]message = {}\n[IAP]payDiamond = {}\n[IAP]freeDiamond = {}",
        reply.resultCode, reply.message, reply.payDiamond, reply.freeDiamond));
    // Stored before any listener is called, so that a listener can already read them.
    Message = reply.message;
    productId = purchase.productId;

    const auto code = static_cast<Response>(reply.resultCode);
    if (IsFinal(code)) {
        Try([&] { Service<Store>().Confirm(purchase); }); // or else it comes again, and is counted once
        Debug::Log("購入完了しました。");
    }
    if (code != Response::SUCCESS && code != Response::ALREADY_DONE) {
        failuedEvent(GetPurchaseError(code), isRestoreProcess);
    } else {
        // The server's figures are passed on as they are, with nothing added up here. This happens
        // even without an owner, when the revenue and the listener are skipped.
        Share::Get().param.userInfo.SetDiamonds(reply.payDiamond, reply.freeDiamond);
        if (successOwner) {
            SendRevenue(purchase);
            successEvent(isRestoreProcess);
        }
    }
    Status = STATUS::WAIT;
}

void IAPManager::SendRevenue(const Store::Purchase& purchase) const
{
    // The item is there: PurchaseProcess sends nothing for an unknown product, and Initialize does
    // not replace the list once the store is ready.
    const double price = GetProductItem(purchase.productId)->price;
    Service<Analytics>().Track({.token = Settings::Find(EVENT_TOKEN).value_or(""),
        .revenue = Analytics::Revenue{price, "JPY", purchase.transactionId}});
}

} // namespace game::IAP::Veyra
