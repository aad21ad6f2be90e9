/*
 * Runs the shop page: it opens the store, loads the list, switches tabs and reacts when a purchase
 * for money ends. Tab changes from the toggles and from code meet in SelectTab. The diamond tab
 * goes through an age check and a fetch of its products before it is shown, the others are shown
 * directly. The purchase in progress lies in limitedShopWindow->order, which success and failure
 * both empty.
 */
#include "game/shop/MainShopHome.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/net/api/Network.h"
#include "game/shop/LimitedShopWindow.h"
#include "game/shop/MainShopContensScroll.h"
#include "game/sound/SoundManager.h"
#include "game/spending/CostManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/Tell.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(MainShopHome)

void MainShopHome::Init(PageParam param)
{
    InitStaging("bac_026_04");
    RaiseUpper();
    Run(CoInit(std::move(param)));
}

// The steps wait for each other: the list is requested once the attempt to open the store has
// ended, and the base page is initialised last.
Task MainShopHome::CoInit(PageParam param)
{
    ListParam.clear();
    togglesingleScroll->ChangeButtonFlag(ToInt(saleTabCategory), false);
    co_await Selling::CoOpenStore(this);
    co_await shopContentScroll->CoInit();
    BasePageStagind::Init(std::move(param));
}

void MainShopHome::Exit(PageParam param)
{
    LowerUpper();
    BasePageStagind::Exit(std::move(param));
}

void MainShopHome::OnChangeTab()
{
    SelectTab(static_cast<SaleCategory>(togglesingleScroll->GetTrueNum()));
}

void MainShopHome::SelectTab(SaleCategory tab)
{
    // Stores the new tab and leaves if it was chosen already. If setting the toggles below calls
    // OnChangeTab in turn, that call ends here.
    if (std::exchange(saleTabCategory, tab) == tab)
        return;
    // Needed when the change comes from code, such as the way back to Limited after the age check;
    // after a touch the toggles agree already.
    if (togglesingleScroll->GetTrueNum() != ToInt(tab))
        togglesingleScroll->ChangeButtonFlag(ToInt(tab), false);
    if (tab == SaleCategory::Diamond)
        Run(CoOpenDiamondTab());
    else
        shopContentScroll->ShowTab(tab);
}

Task MainShopHome::CoOpenDiamondTab()
{
    Signal<bool> passed;
    mainManager->costManager->OpenCheckAgeWindow(passed);
    // Without a pass the page returns to Limited, and no diamonds are fetched.
    if (!co_await passed)
        co_return SelectTab(SaleCategory::Limited);
    // Kept in a member because OnClose lists the diamonds again without another age check.
    monthLimitPrice = mainManager->costManager->monthLimitPrice();
    co_await CreateDiamondParamList();
}

Task MainShopHome::CreateDiamondParamList()
{
    ListParam = co_await Selling::CoListDiamonds(monthLimitPrice);
    Api().Indicator(false);
    shopContentScroll->ShowTab(SaleCategory::Diamond);
}

// Without a purchase under way it is that of an earlier run.
Task MainShopHome::CoOpenSuccess()
{
    // Taken out before the first wait, so that the order is no longer pending while the dialog is
    // open.
    const auto order = std::exchange(limitedShopWindow->order, std::nullopt);
    co_await Tell(!order      ? "前回の購入の\n復元処理を行いました。\n"
            : order->diamonds ? Selling::BoughtDiamondsMessage(*order->diamonds)
                              : order->popUpMessage);
    if (order) // only now, as the reply may bring a new day, which leads to the title
        co_await shopContentScroll->CoInit();
    OnClose();
}

void MainShopHome::OpenFailed(IAPError::TYPE_PURCHASE error, bool isRestoreProcess)
{
    // A failed order must not stay behind, or a later restored purchase would be announced with
    // its message.
    limitedShopWindow->order.reset();
    Selling::TellFailure(error, isRestoreProcess);
}

void MainShopHome::OnClose()
{
    limitedShopWindow->Close_Window();
    // Diamonds lie in ListParam, which the scroll's CoInit does not fill, so they are fetched anew
    // here while their tab is chosen.
    if (saleTabCategory == SaleCategory::Diamond)
        Run(CreateDiamondParamList());
}

void MainShopHome::onClickSaleDiamond()
{
    mainManager->costManager->SetBuyDiaComplete({});
    mainManager->costManager->OpenBuyDiamondWindow();
}

void MainShopHome::onClickAPRecovery()
{
    mainManager->costManager->RecoveryAPDiamond(false, {});
}

void MainShopHome::onClickEquipExpansion()
{
    PlaySound("WindowOpen");
    if (Share::Get().param.stockEquipMax < Common::MAX_STOCK_EQUIP_ITEM())
        mainManager->costManager->AddEquipMax({});
    else
        Tell("これ以上枠を拡張することは\nできません");
}

void MainShopHome::onClickExchangePage()
{
    PlaySound("OK2");
    mainManager->main->SetPage(SubPage::ExchangePage);
}

void MainShopHome::OnClick_Contract()
{
    Selling::OpenTerms(agreementWindow, *upper, Selling::DiamondTermsId());
}

} // namespace game
