// The shop: five tabs over one list, and the receiver of the results of what is bought there for money. If the store
// cannot be opened the player is told so, and the rest of the shop works.
#pragma once

#include "game/shop/SaleType.h"
#include "game/shop/purchase/Selling.h"
#include "game/ui/framework/BasePageStagind.h"
#include "game/ui/page_inputs/ShopHomeInput.h"

namespace game {

class ButtonEXToggleGroupSingle;
class LimitedShopWindow;
class MainShopContensScroll;

class MainShopHome : public BasePageStagind, public Seller, public ShopHomeInput {
public:
    using SaleType = game::SaleType;
    using SaleCategory = game::SaleCategory;

    void Init(PageParam param) override;
    void Exit(PageParam param) override;

    void SelectTab(SaleCategory tab);
    // After the dialog that ends a purchase for money.
    void OnClose();

    Ref<MainShopContensScroll> shopContentScroll;
    Ref<LimitedShopWindow> limitedShopWindow;
    SaleCategory saleTabCategory = SaleCategory::Limited;
    std::vector<DiamondParam> ListParam; // of the tab of diamonds, once that is chosen

private:
    Task CoInit(PageParam param);
    void OnChangeTab();
    Task CoOpenDiamondTab();
    Task CreateDiamondParamList();
    Task CoOpenSuccess();

    void OpenSuccess(bool isRestoreProcess) override { Run(CoOpenSuccess()); }
    void OpenFailed(IAPError::TYPE_PURCHASE error, bool isRestoreProcess) override;
    void OpenFailedInitialize(IAPError::TYPE_INIT error) override { Selling::TellFailure(error); }

    void onClickSaleDiamond();
    void onClickAPRecovery();
    void onClickEquipExpansion();
    void onClickExchangePage();
    void OnClick_Contract();

    Ref<ButtonEXToggleGroupSingle> togglesingleScroll;
    Ref<AgreementViewWindow> agreementWindow;
    int monthLimitPrice = 0;

    DESCRIBE(MainShopHome, (BasePageStagind), shopContentScroll, limitedShopWindow, togglesingleScroll, OnChangeTab,
        onClickSaleDiamond, onClickAPRecovery, onClickEquipExpansion, onClickExchangePage, OnClick_Contract)
};

} // namespace game
