// Asks before something is spent: it shows what the player has, what it costs, and either a value before and after or
// a count to choose. It spends nothing and changes nothing; being short of diamonds only changes what its button says.
#pragma once

#include "game/model/LimitedShopInfo.h"
#include "game/model/ShopGoldContentInfo.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {

class ButtonLooks;

class CompareWindow : public UIWindowBase {
public:
    static constexpr const char* PATH = "Prefab/Main/Common/Window/CompareWindow";

    enum class ButtonLabelId { OK, CANCEL, CLOSE, SHOP, ADMIT, DENIAL, RECOVERY, ADD_STOCK };
    enum class ButtonFrameId { BLUE, RED, GREEN, GRAY, BLUE_DECO, GRAY_DECO };
    enum class BuyCategory { COMPENSATION, FREE, GOLD }; // paid diamonds, any diamonds, gold

    // Inside the press. `index` is 0 for the close button or the background, else the button's number; of a preset's
    // two the first refuses. `num` is the count of a purchase.
    using OnClose = Callback<int /*index*/, int /*num*/>;

    struct ButtonParam {
        bool enable = false;
        ButtonLabelId label = ButtonLabelId::OK;
        ButtonFrameId frame = ButtonFrameId::BLUE;
        std::string sound;
    };

    struct Param {
        std::string titleText, topMessageText, leftText, rightText, diaText, stockText, bottomMessageText;
        std::string openSound = "WindowOpen", closeSound = "WindowClose";
        ButtonParam button1{.sound = "WindowClose"}, button2{.sound = "OK2"};
    };

    void Open(Param param, OnClose onClose);

    // `isLessMessage` adds that AP is short.
    void PresetOpenRecoveryAP(bool isLessMessage, OnClose onClose);
    void PresetOpenAddStockEquip(OnClose onClose);
    // `num` is the count to begin with.
    void PresetOpenBuyCompensationItem(const LimitedShopInfo& product, int num, OnClose onClose);
    void PresetOpenBuyItem(const LimitedShopInfo& product, int num, OnClose onClose);
    void PresetOpenBuyGoldItem(const ShopGoldContentInfo& product, OnClose onClose);

    void OnClickClose() override { OnButton(0); }

private:
    struct Purchase {
        BuyCategory category = BuyCategory::FREE;
        std::string name;
        int price = 0, stockNum = 0, totalStockNum = 0;
    };

    void OpenComparison(Param param, int cost, ButtonLabelId action, OnClose onClose);
    void OpenPurchase(Purchase offer, int num, OnClose onClose);
    void SetLayout(bool isPurchase, BuyCategory currency);
    void UpdateUI();
    void Fill();
    void Dress(ButtonEx& button, const ButtonParam& param) const;

    void OnButton(int index);
    void OnStep(int step);
    Task CoRepeatStep(int step);

    Param currentParam;
    OnClose onClose;
    Purchase purchase;
    int buyNum = 1;

    Ref<Text> titleText, topMessageText, leftText, rightText, diaText, stockText, bottomMessageText;
    Ref<Text> buyNumText, remainingNumText;
    Ref<ButtonEx> button1, button2, plusButton, minusButton;
    Ref<Object> compareObj, buyNumObj;
    Ref<Image> iconImage;
    std::shared_ptr<Sprite> diamondSprite, goldSprite;
    Ref<ButtonLooks> buttonLooks;
    float normalHeight = 0, buyHeight = 0;

    DESCRIBE(CompareWindow, (UIWindowBase), titleText, topMessageText, leftText, rightText, diaText, stockText,
        bottomMessageText, buyNumText, remainingNumText, button1, button2, plusButton, minusButton, compareObj,
        buyNumObj, iconImage, diamondSprite, goldSprite, buttonLooks, normalHeight, buyHeight, OnButton, OnStep,
        CoRepeatStep)
};

} // namespace game
