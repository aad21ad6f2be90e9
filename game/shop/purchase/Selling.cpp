/*
 * Takes a selling screen through the steps before and after a payment. The screen is made the
 * purchase manager's listener and waits for the store, which is given one product for each row of
 * the purchase table. Then it can ask the server for the month's limit, the packs on offer and the
 * status of one product, through a shared helper that leaves the busy sign up. The failure dialogs
 * take that sign down again. Errors get their words here, but those in the range of server
 * responses use the text of the manager's latest answer.
 */
#include "game/shop/purchase/Selling.h"

#include "engine/io/Settings.h"
#include "engine/scene/Template.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Texts.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/app/AgreementData.h"
#include "game/data/records/shop/PurchaseProductData.h"
#include "game/framework/kro/Debug.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/shop/PurchaseMessages.h"
#include "game/ui/global/Tell.h"
#include "game/ui/windows/AgreementViewWindow.h"

namespace game::Selling {
namespace {

using IAPError::TYPE_INIT;
using IAPError::TYPE_PURCHASE;

// Statuses of the server's check that have words in RefusalMessage. For IAP_CHECK_OK, UNANSWERED
// and other statuses it gives the same empty string, so a caller must tell those apart by number.
constexpr int OVER_MONTHLY_LIMIT = 80000, OVER_DIAMOND_MAX = 80001, OVER_PURCHASE_COUNT = 80002;

std::vector<IAP::IAPProductItem> StoreProducts()
{
    std::vector<IAP::IAPProductItem> items;
    for (const PurchaseProductData& row : Tables().GetPurchaseProductDataTable()) {
        // The index is the size before the row goes in, so it equals the position: 0 for the first
        // row, 1 for the second. Fields left out take their defaults: the type is Consumable, and
        // storeIdList copies the productId set just before it.
        items.push_back({.index = static_cast<int>(items.size()),
            .productId = row.product_id,
            .purchaseId = row.id,
            .price = row.price});
    }
    return items;
}

// The sign stays up from one request to the next, so that it doesn't flicker.
template <class Send>
TaskOf<Network::ReplyTo<Send>> CoAskBehindSign(Send request)
{
    // The request was taken by value, so it lives in this coroutine while the caller waits.
    Api().Indicator(true);
    const auto reply = co_await AskServer(std::move(request), Network::CheckNoneFlags, Network::IndicatorId::NONE);
    Api().Indicator(true); // a request that had to be repeated has taken it down
    co_return reply;
}

std::string FailureMessage(TYPE_PURCHASE error)
{
    using enum TYPE_PURCHASE;
    // Ends in a line break; ALREADY_RUNNING adds another, which leaves a blank line before its
    // advice.
    constexpr auto STILL_OPEN =
        "新たに購入しようとしましたが、\n前回の購入が正常に\n完了していないため\n購入をすることができません。\n";
    // Compares by the order of the enumerators, so one added between these two also gets the
    // manager's Message. That text belongs to the latest receipt, so ask for it before another
    // answer arrives.
    if (error >= SERVER_RESPONSE_PERMISSION_UNCONFIRMED && error <= SERVER_RESPONSE_UNKNOWN)
        return IAPManager::Instance().Message + "\n";
    switch (error) {
    case LOCAL_CAN_MAKE_PAYMENTS:
        return "端末の設定で\n機能制限がされています。\n\n設定>一般>機能制限>"
               "App内課金で\nApp内課金が無効になっていないか\nご確認ください。";
    case PURCHASING_UNAVAILABLE:
        return "購入機能が利用できません。\nセキュリティ設定で無効、\nまたは課金システムが\n古い可能性があります。";
    case EXISTING_PURCHASE_PENDING: return STILL_OPEN;
    case PRODUCT_UNAVAILABLE: return "ストアで購入できる\n商品ではありません。";
    case SIGNATURE_INVALID: return "課金レシートの\n検証に失敗しました。";
    case USER_CANCELLED: return "購入をキャンセルしました。";
    case PAYMENT_DECLINED: return "支払いに問題が発生しました。";
    case DUPLICATE_TRANSACTION:
        return "アイテム購入処理が途中のため\n新たに購入ができません。\n\n時間を置いて\n通信状況の良い場所で\n再度、購"
               "入をお試しください。\n\n"
               "アプリケーションの\n再起動などもお試しください。";
    case NOT_CAN_MAKE_PAYMENTS: return "購入制限に達しています。";
    case ALREADY_RUNNING: return fmt::format("{}\nアプリケーションの\n再起動をお試しください。", STILL_OPEN);
    case UNKNOWN_RESTORE: return "購入の復元で失敗しました。";
    case UNKNOWN:
        return "購入機能が利用できません。\n\nアカウントの設定などを\nご確認ください。\n\nアプリケーションの\n再起動な"
               "どもお試しください。";
    default: Log::Error("課金エラーで拾えていないものがある。 _error = {}", fmt::underlying(error)); return "";
    }
}

// UNKNOWN and unlisted errors share the general words at the end, and only the unlisted ones are
// logged. So the dialog has a text in either case.
const char* FailureMessage(TYPE_INIT error)
{
    using enum TYPE_INIT;
    switch (error) {
    case APP_NOT_KNOWN: return "アプリケーションIDに\n誤りがあります。";
    case PURCHASING_UNAVAILABLE:
        return "購入機能が利用できません。\n\nセキュリティ設定で\n無効になっている\n可能性などがあります。\n\nアカウン"
               "トの設定を\nご確認ください。";
    case NO_PRODUCTS_AVAILABLE: return "購入可能な\nプロダクトがありません。";
    case NOT_REACHABLE: return "圏外になっています。\n通信環境のある状態で\n再度お試しください。";
    case UNKNOWN: break;
    default: Log::Error("課金初期化エラーで拾えていないものがある。 _error = {}", fmt::underlying(error));
    }
    return "不明なエラーです。";
}

} // namespace

TaskOf<bool> CoOpenStore(Ref<Seller> seller)
{
    IAPManager& manager = IAPManager::Instance();
    Referent& owner = *seller.Owner();
    // The listeners are in place before Initialize, so that a failure told during it reaches this
    // screen. The bound pointer is a plain one; it is the owner passed beside it that lets the
    // manager drop a listener whose screen has gone.
    manager.SetCallbackInitializeFailed(owner, std::bind_front(&Seller::OpenFailedInitialize, seller.Get()));
    manager.SetCallbackSuccess(owner, std::bind_front(&Seller::OpenSuccess, seller.Get()));
    manager.SetCallbackFailued(owner, std::bind_front(&Seller::OpenFailed, seller.Get()));
    Api().Indicator(true);
    manager.Initialize(StoreProducts(), Settings::Find("store.publicKey").value_or(""));
    // If the store was already open, Initialize has done nothing and there is nothing to wait for.
    co_await While([&] { return manager.IsInitializing(); });
    if (!Api().IsIndicatorDue()) // else the receipt of an earlier purchase is on its way
        Api().Indicator(false);
    co_return manager.IsInitialized();
}

TaskOf<std::optional<int>> CoSendGetLimit()
{
    const int limit = (co_await CoAskBehindSign(SendPurchaseGetLimit{}))->limitPrice;
    if (limit == ReceivePurchaseGetLimit::BIRTHDAY_UNKNOWN)
        co_return std::nullopt;
    // The server's own mark for no limit becomes 999999 here, so callers can compare prices with
    // the result as with an ordinary limit. A limit of 0 stays 0 and is distinct from the empty
    // result.
    co_return limit == ReceivePurchaseGetLimit::NO_LIMIT ? NO_LIMIT : limit;
}

TaskOf<std::vector<DiamondParam>> CoListDiamonds(int monthLimitPrice)
{
    const auto isPlain = [](const PurchaseProductData& row) { return row.purchase_type == 0 && row.shop_id == -1; };
    SendExecuteCheck request;
    for (const PurchaseProductData& row : Tables().GetPurchaseProductDataTable()) {
        if (isPlain(row))
            request.AddPurchaseID(row.id);
    }
    const auto reply = co_await CoAskBehindSign(request);

    std::vector<DiamondParam> packs;
    for (const auto& entry : reply->purchaceContentList) {
        const PurchaseProductData* row = Tables().GetPurchaseProductDataTable().Find(entry->id);
        // The reply is filtered again by table and kind, since its ids decide which rows are read.
        // A price over the limit doesn't drop the pack but only passes false: with 5000 left, a
        // pack of 5000 yen passes true and one of 5001 false.
        if (entry->status == IAP_CHECK_OK && row && isPlain(*row)) {
            packs.push_back({row->id, row->product_id, row->total_diamond, row->pay_diamond, row->free_diamond,
                row->price, row->price <= monthLimitPrice, row->stock, entry->num, row->image_num});
        }
    }
    co_return packs;
}

TaskOf<int> CoExecuteCheck(int purchaseId)
{
    SendExecuteCheck request;
    request.AddPurchaseID(purchaseId);
    const auto reply = co_await CoAskBehindSign(request);
    // Just one id was sent, so the first entry is taken as its answer without comparing ids.
    co_return reply->purchaceContentList.empty() ? UNANSWERED : reply->purchaceContentList.front()->status;
}

std::string RefusalMessage(int status)
{
    switch (status) {
    case OVER_MONTHLY_LIMIT: return "購入限度額を超えています。";
    case OVER_DIAMOND_MAX: return "ダイヤ所持上限に達する為、\n購入出来ません。";
    case OVER_PURCHASE_COUNT: return "購入回数上限に達した為、\n購入出来ません。";
    default: return "";
    }
}

std::string BoughtDiamondsMessage(int count)
{
    // The total is read from the shared state, so build this once the success has been told, when
    // the manager has brought the diamonds up to date.
    return fmt::format(
        "ダイヤを{0}個購入しました\n所持ダイヤ {1}個", count, Share::Get().param.userInfo.TotalDiamond());
}

void TellFailure(TYPE_PURCHASE error, bool isRestoreProcess, Callback<> onClosed)
{
    Debug::Log("[Purchase]callback OpenFailed().");
    Api().Indicator(false);
    // Only a new purchase that the player cancelled gets the neutral title. A failed restore keeps
    // the failure title, and one general text replaces the reason, even for a cancellation.
    const bool isCancelled = error == TYPE_PURCHASE::USER_CANCELLED && !isRestoreProcess;
    CommonDialog().PresetOpenOk(isCancelled ? Common::COMMON_TITLE : "購入処理に失敗",
        isRestoreProcess ? "前回の購入の\n復元処理に失敗しました。\n\n" : FailureMessage(error),
        {.onClosed = onClosed});
}

void TellFailure(TYPE_INIT error, Callback<> onClosed)
{
    Debug::Log("[Purchase]callback OpenFailedInitialize().");
    Api().Indicator(false);
    CommonDialog().PresetOpenOk("購入処理の初期化に失敗", FailureMessage(error), {.onClosed = onClosed});
}

int DisplayDiamond(int count)
{
    // Affects only what is shown: a negative count becomes 0, and one above the maximum becomes
    // the maximum.
    return std::clamp(count, 0, Common::MAX_STOCK_DIAMOND);
}

std::string DiamondCount(int count)
{
    return Utils::ToStringComma(DisplayDiamond(count)) + "個";
}

void OpenTerms(Ref<AgreementViewWindow>& viewer, Object& parent, int id)
{
    const AgreementData* terms = Tables().GetAgreementDataTable().Find(id);
    if (!terms)
        return Log::Warning("There are no terms {}", id);
    // Made at the first call and kept in the caller's reference, so later calls reuse the window.
    if (!viewer)
        viewer = Spawn<AgreementViewWindow>(AgreementViewWindow::SHARED.path, &parent);
    viewer->Open(*terms);
}

int DiamondTermsId()
{
    // Found by its exact title, so a changed title in the table gives 0 here. OpenTerms then logs
    // a warning, unless a row 0 exists.
    const AgreementData* terms = Tables().GetAgreementDataTable().FindFirst(
        [](const AgreementData& row) { return row.title == "ダイヤ利用規約"; });
    return terms ? terms->id : 0;
}

} // namespace game::Selling
