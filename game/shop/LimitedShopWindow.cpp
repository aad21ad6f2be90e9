/*
 * Shows a pack and sells it by one of two routes, chosen by IsSoldForMoney. Both forms of Open
 * fill row, shopInfo and mainManager and then share CoOpen, which loads the banner, has the age
 * checked if money is asked, and picks the face. On the money route CoCheckBuyWithMoney keeps the
 * order and starts the payment, and the store's answer goes to the seller it was opened with.
 * Whether mainShopHome is set decides who that seller is and whether the diamond balance is shown.
 * The nodes read their contents from row.
 */
#include "game/shop/LimitedShopWindow.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/shop/PurchaseProductData.h"
#include "game/framework/kro/Date.h"
#include "game/net/api/Network.h"
#include "game/present/RewardDetail.h"
#include "game/present/RewardIcon.h"
#include "game/shop/MainShopHome.h"
#include "game/shop/Packs.h"
#include "game/sound/SoundManager.h"
#include "game/spending/CostManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game {
namespace {

constexpr int PRICE_ON_THE_HOME_PAGE = 600; // of every daily pack

} // namespace

REGISTER(LimitedShopWindow)
REGISTER(LimitedShopNode)

void LimitedShopWindow::Open(const Pack& pack, MainShopHome& shop)
{
    mainShopHome = shop;
    mainManager = shop.mainManager;
    shopInfo = pack;
    row = Tables().GetLimitedShopDataTable().At(pack.id);
    Run(CoOpen());
}

void LimitedShopWindow::Open(
    int id, bool isStock, MainManager& manager, Callback<bool> callBack, Callback<> callBackClose)
{
    // The id is looked up before any member is changed, so an unknown one reports the close at
    // once and leaves the window's state as it was.
    const LimitedShopData* found = Tables().GetLimitedShopDataTable().Find(id);
    if (!found) {
        Log::Warning("There is no daily pack {}", id);
        callBackClose();
        return;
    }
    mainManager = manager;
    this->callBack = std::move(callBack);
    callbackClose = std::move(callBackClose);
    row = *found;
    // The caller gives just an id and whether there is stock, so the pack is put together here,
    // with a stock of 1 or 0.
    shopInfo = {.id = id,
        .name = row.name,
        .saleType = SaleType::Daily,
        .price = PRICE_ON_THE_HOME_PAGE,
        .stockNum = isStock ? 1 : 0};
    Run(CoOpen());
}

Task LimitedShopWindow::CoOpen()
{
    {
        // The hold ends with this block. The age check below may need the player's touches, so it
        // must stay outside.
        const TouchHold hold;
        // With a shop page the store is not opened here, but when something is bought. Without one
        // this window is the seller.
        if (!mainShopHome && !co_await Selling::CoOpenStore(this))
            co_return;
        co_await CoShowPicture(banner, BannerOf(row));
    }
    if (IsSoldForMoney(shopInfo.saleType)) {
        Signal<bool> passed;
        mainManager->costManager->OpenCheckAgeWindow(passed);
        if (!co_await passed) {
            // The window has not opened yet, so no Close will come to report the end. It is
            // reported here.
            std::exchange(callbackClose, {})();
            co_return;
        }
    }
    Host().MoveToFront();
    UIWindowBase::Open();
    const bool isDaily = IsDailyPack(shopInfo.saleType);
    titleText->text = shopInfo.name;
    compensationDiamondObj->SetActive(mainShopHome);
    limitedWindow->SetActive(!isDaily);
    dairyDiaWindow->SetActive(isDaily);
    if (isDaily)
        ShowDailyFace();
    else
        ShowPackFace();
    ShowPrice();
    // Fills in the balance at once instead of at the next update. It has to follow the SetActive
    // above, because OnUpdate returns early while the balance is hidden.
    OnUpdate();
}

void LimitedShopWindow::ShowPackFace()
{
    // What is left over the full number: a stock of 3 in a row with num 5 reads 3/5.
    stockNumText->text = fmt::format("{0}/{1}", shopInfo.stockNum, row.num);
    contentsScroll->SetItemCount(static_cast<int>(row.itemInfoList.size()), 0);
}

void LimitedShopWindow::ShowDailyFace()
{
    // A pack without contents gets a default item, since front() on an empty list is undefined.
    const auto first = row.itemInfoList.empty() ? LimitedShopData::ShopItemInfo() : row.itemInfoList.front();
    rootIcon->UpdateIcon(*mainManager->poolManager, first.item_category_id, first.item_masterId);
    const DailyPackTexts texts = DailyPackTextsOf(shopInfo.name);
    totalText->text = texts.total;
    breakDownText->text = texts.breakDown;
    descText->text = texts.description;
}

void LimitedShopWindow::ShowPrice()
{
    const bool isMoney = IsSoldForMoney(shopInfo.saleType);
    // Money goes before compensation: a pack sold for money gets the money button even if
    // isCompensation is set, and ShowPrice then hides both diamond icons.
    buyButton->At<Image>().sprite = isMoney ? moneyButton
        : shopInfo.isCompensation           ? compensationButton
                                            : diamondButton;
    priceText->text = fmt::format("{}{}", isMoney ? "¥" : "", shopInfo.price);
    diamondIcon->SetActive(!isMoney);
    compensationIcon->SetActive(!isMoney && shopInfo.isCompensation);
    legalButtons->SetActive(isMoney);
    buyButton->SetInteravtable(!shopInfo.isSoldOut());
    soldOutObj->SetActive(shopInfo.isSoldOut());
}

void LimitedShopWindow::OnUpdate()
{
    if (!compensationDiamondObj->IsShown())
        return;
    const UserInfo& user = Share::Get().param.userInfo;
    diaNum->text = std::to_string(Selling::DisplayDiamond(user.TotalDiamond()));
    freeDiaNum->text = Selling::DiamondCount(user.freeDiamond);
    compensationDiaNum->text = Selling::DiamondCount(user.payDiamond);
}

void LimitedShopWindow::Close_Window()
{
    // In any other state nothing happens, so a dialog that is dismissed after the player has
    // closed the window does not start a second close.
    if (GetState() == State::OPEN || GetState() == State::SHOW)
        CloseAndTell(false);
}

void LimitedShopWindow::CloseAndTell(bool sound)
{
    // callbackClose is taken out before the call, so it comes once, and a new one set during the
    // call is kept.
    Close([this] { std::exchange(callbackClose, {})(); }, sound);
}

void LimitedShopWindow::OnClickBuyButton()
{
    if (IsSoldForMoney(shopInfo.saleType))
        OnClick_BuyWithMoney();
    else
        OnClick_Buy();
}

void LimitedShopWindow::OnClick_Buy()
{
    const Callback<> refresh = Guard(this, [this] {
        Close_Window();
        mainShopHome->shopContentScroll->Reload();
    });
    // Checked at the tap, because the window may have stood open past the end of the sale. An end
    // time equal to now already counts as over.
    if (shopInfo.endTime <= Kro::Date::GetUnixTime()) {
        CommonDialog().PresetOpenOk(Common::COMMON_TITLE, TEXT_SALE_OVER, {.onClosed = refresh});
        return;
    }
    PlaySound("WindowOpen");
    mainManager->costManager->BuyItem(
        {shopInfo.id, shopInfo.isCompensation, shopInfo.name, shopInfo.price, row.num, shopInfo.stockNum}, refresh);
}

void LimitedShopWindow::OnClick_BuyWithMoney()
{
    const PurchaseProductData* product = StoreProductOf(shopInfo.id);
    const std::string_view message = shopInfo.saleType == SaleType::StartDash
        ? "スタートダッシュセット\nを購入しました\nプレゼントボックスをご確認ください"
        : DailyPackTextsOf(shopInfo.name).bought;
    Run(CoCheckBuyWithMoney(
        product ? product->id : 0, product ? product->product_id : "", {.popUpMessage = std::string(message)}));
}

void LimitedShopWindow::BuyDiamonds(const DiamondParam& product, MainShopHome& shop)
{
    // Set first, since CoCheckBuyWithMoney picks the seller by it. row and shopInfo stay those of
    // the last pack on show.
    mainShopHome = shop;
    // The order carries an amount and no message, which marks it as a plain pack: 100 diamonds and
    // 20 free ones make 120.
    Run(CoCheckBuyWithMoney(product.purchaseId, product.productId, {product.diamond + product.freeDiamond}));
}

// The busy sign stays up until one of the store's results.
Task LimitedShopWindow::CoCheckBuyWithMoney(int purchaseId, std::string productId, Order wanted)
{
    const TouchHold hold;
    // The last order is dropped before anything is awaited, so a success that arrives in the
    // meantime is told as a restored purchase and not as that order.
    order.reset();
    // The cast gives both arms of the choice the same type, Seller*.
    if (!co_await Selling::CoOpenStore(mainShopHome ? static_cast<Seller*>(mainShopHome.Get()) : this))
        co_return;
    const int status = co_await Selling::CoExecuteCheck(purchaseId);
    if (status == Selling::IAP_CHECK_OK) {
        // Kept before the store is asked, since its answer is matched with this order.
        order = std::move(wanted);
        IAPManager::Instance().InitiatePurchase(productId);
        co_return;
    }
    Api().Indicator(false);
    if (const std::string message = Selling::RefusalMessage(status); !message.empty()) {
        // After a refusal of plain diamonds the shop page's OnClose runs when the dialog is
        // dismissed. For other packs nothing follows, and the window stays as it is.
        const Callback<> refreshDiamonds = Guard(mainShopHome, [shop = mainShopHome] { shop->OnClose(); });
        CommonDialog().PresetOpenOk(
            Common::COMMON_TITLE, message, {.onClosed = wanted.diamonds ? refreshDiamonds : Callback<>()});
    }
}

void LimitedShopWindow::OpenSuccess(bool isRestoreProcess)
{
    // Taking the order out makes it count for one success. A further one finds none and is told as
    // a restored purchase.
    const std::optional<Order> bought = std::exchange(order, std::nullopt);
    CommonDialog().PresetOpenOk(Common::COMMON_TITLE,
        bought ? bought->popUpMessage : "前回の課金の復元処理を行いました。\n",
        {.onClosed = Guard(this, [this] { Close_Window(); })});
    const PurchaseProductData* own = StoreProductOf(shopInfo.id);
    if (own && own->product_id == IAPManager::Instance().productId) // an earlier run may have paid for any other
        callBack(true);
}

void LimitedShopWindow::OpenFailed(IAPError::TYPE_PURCHASE error, bool isRestoreProcess)
{
    // Otherwise a later success could be told as the purchase that failed.
    order.reset();
    callBack(false);
    Selling::TellFailure(error, isRestoreProcess);
}

void LimitedShopWindow::OpenFailedInitialize(IAPError::TYPE_INIT error)
{
    callBack(false);
    // The store can fail in CoOpen, before the window shows, when no Close would report the end.
    // callbackClose is therefore handed on here, and emptied so that a later close does not call
    // it again.
    Selling::TellFailure(error, std::exchange(callbackClose, {}));
}

void LimitedShopWindow::OnClick_BuyDiamond()
{
    PlaySound("OK2");
    mainManager->costManager->OpenBuyDiamondWindow();
}

Task LimitedShopWindow::CoClickIcon()
{
    // The first thing in the pack stands for the whole, as on the icon that ShowDailyFace sets. An
    // empty pack has nothing to open.
    if (!row.itemInfoList.empty())
        co_await CoOpenRewardDetail(
            mainManager, row.itemInfoList[0].item_category_id, row.itemInfoList[0].item_masterId);
}

void LimitedShopNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    if (const LimitedShopData::ShopItemInfo* item = ShowEntryOf(limitedshopWindow->row.itemInfoList)) {
        rootIcon->UpdateIcon(*limitedshopWindow->mainManager->poolManager, item->item_category_id, item->item_masterId);
        contentsText->text = fmt::format("{0}  ×{1}", item->item_name, item->item_num);
    }
}

Task LimitedShopNode::CoClickNode()
{
    const LimitedShopData::ShopItemInfo& item = limitedshopWindow->row.itemInfoList.at(itemIndex);
    co_await CoOpenRewardDetail(limitedshopWindow->mainManager, item.item_category_id, item.item_masterId);
}

} // namespace game
