// The Main scene's one way to spend AP and diamonds, and to get more of them: `mainManager->costManager`.
//
// Each operation is a short chain of windows with at most one request, and calls back when the chain has ended.
// The model only ever takes what the server has granted; after a lost line nothing is called.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/model/LimitedShopInfo.h"
#include "game/model/ShopGoldContentInfo.h"
#include "game/ui/framework/SharedObject.h"

namespace game {

class ApItemConfirmWindow;
class BuyDiamondWindow;
class CompareWindow;
class MainManager;
class SelectItemWindow;

class CostManager : public Component {
public:
    using GoldProduct = ShopGoldContentInfo;

    static constexpr SharedObject SHARED = SharedAs("CostManager");
    static constexpr int AP_HARF_RECOVERY_ITEM_ID = 11, AP_MAX_RECOVERY_ITEM_ID = 12;
    static constexpr auto TEXT_OVER_AP_MAX = "APのMAX値よりも消費APが多い\nクエストを遊ぶことはできません";

    Task CoInit();

    // Whether the player has that much AP, if need be after a recovery.
    void CheckCostAP(int costAp, Callback<bool> onResult = {});
    // For a cost that the server has refused. On a phone whose clock runs ahead there may seem to be AP enough: then it
    // only tells of the shortage.
    Task CoExplainShortage(int costAp);
    // Whether there is room for equipment and enough AP. If not it offers help, and answers false whatever came of it.
    void CheckQuest(int costAp, Callback<bool> onResult);

    // With an item if the player has one, else with diamonds. `isLessMessage` says that AP is short.
    static bool HasApRecovery();
    void RecoveryAP(bool isLessMessage, Callback<> onComplete = {});
    void RecoveryAPDiamond(bool isLessMessage, Callback<> onComplete);
    Task CoRecoveryAP(bool isLessMessage);
    Task CoRecoveryAPDiamond(bool isLessMessage);
    // Without asking. Tells the player the new AP or the refusal, and answers whether it worked.
    // Items that the server doesn't know of lead back to the title, and the task then never ends.
    TaskOf<bool> CoUseApItem(int itemId, int count);

    // Answers 1 if the equipment box has grown, else 0.
    void AddEquipMax(Callback<int> onResult);

    // `onComplete` comes only after a purchase. `num` is the count to begin with.
    void BuyItem(const LimitedShopInfo& product, Callback<> onComplete)
    {
        BuyItemRun(product, 1, std::move(onComplete));
    }
    void BuyItemRun(const LimitedShopInfo& product, int num, Callback<> onComplete);
    void BuyGoldItem(const GoldProduct& product, Callback<> onComplete);

    void OpenBuyDiamondWindow();
    // For when the purchase window has finished. Every change of page clears it.
    void SetBuyDiaComplete(Callback<> onComplete) { buyDiaComplete = std::move(onComplete); }
    void OpenCheckAgeWindow(Callback<bool> onResult);
    int monthLimitPrice() const;

private:
    TaskOf<bool> CoCheckCostAP(int costAp);
    TaskOf<bool> CoCheckQuest(int costAp);
    Task CoMakeRoom();
    void OfferRecovery(Task recovery, Callback<> onComplete);
    TaskOf<int> CoChooseApItem(bool isLessMessage);
    Task CoBuyAp();
    TaskOf<bool> CoAddEquipMax();
    TaskOf<bool> CoExpand();
    Task CoBuyItem(LimitedShopInfo product, int num, Callback<> onComplete);
    Task CoBuyGoldItem(GoldProduct product, Callback<> onComplete);
    Task ConnectServerBuyItem(int id, std::string name, int num);
    Task CoBuyDiamonds();

    Ref<MainManager> mainManager;
    Ref<BuyDiamondWindow> buyDiamondWindow;
    Ref<SelectItemWindow> selectItemWindow;
    Ref<ApItemConfirmWindow> apItemConfirmWindow;
    Ref<CompareWindow> compareWindow;
    Callback<> buyDiaComplete;

    DESCRIBE(CostManager, (Component), buyDiamondWindow, apItemConfirmWindow, compareWindow)
};

} // namespace game
