// Shows one pack and sells it: for diamonds through the CostManager, for money through the store. It has a face for
// packs with their contents, and one for the daily packs. A pack for money asks for the player's age first.
//
// The shop page holds one, and hears the store's results itself. The home page borrows the shared one for the daily
// packs, and there the window hears them.
#pragma once

#include "game/data/records/shop/LimitedShopData.h"
#include "game/shop/MainShopContensScroll.h"
#include "game/shop/purchase/Selling.h"
#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Image;
class Sprite;
class Text;
class TextureImage;
} // namespace engine

namespace game {

class MainManager;
class RewardIcon;

class LimitedShopWindow : public UIWindowBase, public Seller {
public:
    static constexpr SharedObject SHARED = SharedAs("LimitedShopWindow");
    static constexpr auto TEXT_SALE_OVER = "販売期間が終了しています。";

    using Pack = MainShopContensScroll::ShopContentInfo;

    // What the store is being asked for.
    struct Order {
        std::optional<int> diamonds; // of a plain pack
        std::string popUpMessage; // for any other
    };

    void Open(const Pack& pack, MainShopHome& shop);
    // `callBack` is told whether a purchase succeeded. `callBackClose` comes once, also when the window never showed.
    void Open(int id, bool isStock, MainManager& manager, Callback<bool> callBack, Callback<> callBackClose);
    // From the shop's list, without showing.
    void BuyDiamonds(const DiamondParam& product, MainShopHome& shop);

    void Close_Window(); // silently, if it is open
    // Negative if `a` comes first: what is in stock before what is sold out, then by id.
    static int CompareNode(const Pack& a, const Pack& b)
    {
        return a.isSoldOut() != b.isSoldOut() ? a.isSoldOut() - b.isSoldOut() : a.id - b.id;
    }
    void OnClickClose() override { CloseAndTell(true); }

    LimitedShopData row; // of the pack on show
    Ref<MainManager> mainManager;
    std::optional<Order> order;

private:
    Task CoOpen();
    void ShowPackFace();
    void ShowDailyFace();
    void ShowPrice();
    void OnUpdate() override;
    void CloseAndTell(bool sound);

    void OnClickBuyButton();
    void OnClick_Buy();
    void OnClick_BuyWithMoney();
    Task CoCheckBuyWithMoney(int purchaseId, std::string productId, Order wanted);
    void OnClick_BuyDiamond();
    void OnClick_Specific() { Selling::OpenTerms(agreementWindow, Host(), Selling::SPECIFIC_TERMS); }
    void OnClick_Funds() { Selling::OpenTerms(agreementWindow, Host(), Selling::FUNDS_TERMS); }
    Task CoClickIcon();

    void OpenSuccess(bool isRestoreProcess) override;
    void OpenFailed(IAPError::TYPE_PURCHASE error, bool isRestoreProcess) override;
    void OpenFailedInitialize(IAPError::TYPE_INIT error) override;

    Ref<Object> limitedWindow, dairyDiaWindow, compensationDiamondObj, legalButtons;
    Ref<Object> soldOutObj, diamondIcon, compensationIcon;
    Ref<Text> titleText, stockNumText, priceText, diaNum, freeDiaNum, compensationDiaNum;
    Ref<Text> totalText, breakDownText, descText;
    Ref<TextureImage> banner;
    Ref<InfiniteContent> contentsScroll;
    Ref<RewardIcon> rootIcon;
    Ref<ButtonEx> buyButton;
    std::shared_ptr<Sprite> diamondButton, compensationButton, moneyButton;

    Pack shopInfo;
    Ref<MainShopHome> mainShopHome; // empty on the home page
    Ref<AgreementViewWindow> agreementWindow;
    Callback<bool> callBack;
    Callback<> callbackClose;

    DESCRIBE(LimitedShopWindow, (UIWindowBase), limitedWindow, dairyDiaWindow, compensationDiamondObj, legalButtons,
        soldOutObj, diamondIcon, compensationIcon, titleText, stockNumText, priceText, diaNum, freeDiaNum,
        compensationDiaNum, totalText, breakDownText, descText, banner, contentsScroll, rootIcon, buyButton,
        diamondButton, compensationButton, moneyButton, OnClickBuyButton, OnClick_BuyDiamond, OnClick_Specific,
        OnClick_Funds, CoClickIcon)
};

// One of the things in a pack.
class LimitedShopNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    Task CoClickNode();

    Ref<LimitedShopWindow> limitedshopWindow;
    Ref<RewardIcon> rootIcon;
    Ref<Text> contentsText;

    DESCRIBE(LimitedShopNode, (InfiniteScrollItemBase), limitedshopWindow, rootIcon, contentsText, CoClickNode)
};

} // namespace game
