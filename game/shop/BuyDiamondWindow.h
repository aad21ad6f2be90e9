// The window that sells diamonds wherever they run short. The CostManager owns the Main scene's; a battle makes its
// own.
//
// Before it shows, the server must know the month of birth, allow purchases and name the packs, and the store must be
// open. Any result of a purchase, good or bad, ends the opening.
#pragma once

#include "game/shop/purchase/Selling.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Text;
}

namespace game {

class CheckAgeWindow;
class DiamondFace;
class InfiniteContent;

class BuyDiamondWindow : public UIWindowBase, public Seller {
public:
    using DiamondParam = game::DiamondParam;

    // `onComplete` comes once, however the opening ends: also when the window never showed.
    void Open(Callback<> onComplete);
    // The age check alone, for the other screens that sell. False if the player declined it.
    void OpenCheckAgeWindow(Callback<bool> onResult);
    void OpenPriceStore(const DiamondParam& pack) { Run(CoPriceStore(pack)); }
    void OnClickClose() override;

    std::vector<DiamondParam> ListParam; // what the server allows now
    int monthLimitPrice = 0; // what may still be spent this month

private:
    Task CoOpen();
    Task CoOpenCheckAgeWindow(Callback<bool> onResult);
    TaskOf<bool> CoCheckAge();
    Task CoSendSetBirthday(int year, int month);
    Task CoPriceStore(DiamondParam pack);
    void OnClickDiaAgreementButton();
    void Finish();
    void TellAndFinish(std::string message);

    void OpenSuccess(bool isRestoreProcess) override;
    void OpenFailed(IAPError::TYPE_PURCHASE error, bool isRestoreProcess) override;
    void OpenFailedInitialize(IAPError::TYPE_INIT error) override;

    Ref<Text> tollDiamondText, freeDiamondText;
    Ref<InfiniteContent> infinite;

    Ref<CheckAgeWindow> windowCheckAge;
    Ref<AgreementViewWindow> windowAgreement;
    Callback<> onComplete;
    TaskHandle opening;
    std::optional<DiamondParam> paramDiamond; // being bought; without one a success is that of an earlier run

    DESCRIBE(BuyDiamondWindow, (UIWindowBase), tollDiamondText, freeDiamondText, infinite, OnClickDiaAgreementButton)
};

class BuyDiamondWindowNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    void OnClickBuyButton();

    Ref<BuyDiamondWindow> buyDiamond;
    Ref<DiamondFace> face;

    DESCRIBE(BuyDiamondWindowNode, (InfiniteScrollItemBase), buyDiamond, face, OnClickBuyButton)
};

} // namespace game
