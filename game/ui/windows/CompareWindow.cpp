/*
 * Fills one window in two layouts: a value before and after, or a purchase with a count that can
 * be stepped. The presets gather texts and prices and go through OpenComparison or OpenPurchase to
 * Open, which keeps the Param in currentParam and has Fill copy it to the widgets. A purchase also
 * keeps its offer and buyNum, from which UpdateUI works out the cost, the texts and the buttons
 * anew whenever the count moves. A press closes the window and then hands its index and buyNum to
 * the callback.
 */
#include "game/ui/windows/CompareWindow.h"

#include "engine/format/Format.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/Common.h"
#include "game/sound/SoundManager.h"
#include "game/ui/widgets/ButtonLooks.h"

namespace game {

REGISTER(CompareWindow)

namespace {

using BuyCategory = CompareWindow::BuyCategory;
using ButtonLabelId = CompareWindow::ButtonLabelId;

// Seconds between the first step of a held button and the repeated ones, which then come every
// frame.
constexpr double KEY_REPEAT = 0.15;

// `balance` formats the amount owned; `purchase` takes the product's name as {0} and the whole
// cost as {1}.
struct Wording {
    const char *balanceName, *balance, *purchase, *shortage;
};

// By BuyCategory.
constexpr Wording WORDINGS[] = {
    {"有償ダイヤ数", "{0}個", "{0}\n有償ダイヤを{1}個消費して購入します",
        "<color=#f50304ff>※有償ダイヤが不足しています</color>"},
    {"所持ダイヤ数", "{0}個", "{0}\nダイヤを{1}個消費して購入します",
        "<color=#f50304ff>※ダイヤが不足しています</color>"},
    {"所持ゴールド", "{0:#,0}", "{0}\nゴールドを{1:#,0}消費して購入します",
        "<color=#f50304ff>※ゴールドが不足しています</color>"},
};

// FREE counts all diamonds but COMPENSATION only the paid ones, so at the same price a player may
// afford the one and not the other.
int Balance(BuyCategory currency)
{
    const UserInfo& user = Share::Get().param.userInfo;
    if (currency == BuyCategory::GOLD)
        return user.Gold();
    return currency == BuyCategory::FREE ? user.TotalDiamond() : user.payDiamond;
}

// Writes the balance, the warning and the buttons. Diamonds that are lacking can be had in the shop.
void SetCost(CompareWindow::Param& param, BuyCategory currency, int64_t cost, ButtonLabelId action)
{
    const Wording& wording = WORDINGS[ToInt(currency)];
    const bool isGold = currency == BuyCategory::GOLD;
    const int balance = Balance(currency);
    param.diaText = wording.balanceName;
    // Only the number on display is clamped; the comparisons with the cost use the balance itself.
    param.stockText =
        Format(wording.balance, std::clamp(balance, 0, isGold ? UserInfo::MAX_GOLD : Common::MAX_STOCK_DIAMOND));
    param.bottomMessageText = balance < cost ? wording.shortage : "";

    // A ButtonParam starts disabled, and Dress hides a button that isn't enabled.
    param.button1.enable = param.button2.enable = true;
    param.button1.label = ButtonLabelId::CANCEL;
    param.button1.frame = CompareWindow::ButtonFrameId::RED;
    // With 200 diamonds and a cost of 300 the button reads SHOP; with 300 the balance isn't below
    // the cost and `action` stays. Short of gold it keeps `action`, and UpdateUI makes it
    // unpressable instead.
    param.button2.label = balance < cost && !isGold ? ButtonLabelId::SHOP : action;
}

} // namespace

void CompareWindow::Open(Param param, OnClose onClose)
{
    currentParam = std::move(param);
    this->onClose = std::move(onClose);
    Fill();
    soundOpen = currentParam.openSound;
    UIWindowBase::Open({}, !soundOpen.empty());
}

void CompareWindow::PresetOpenRecoveryAP(bool isLessMessage, OnClose onClose)
{
    const UserInfo& user = Share::Get().param.userInfo;
    const int cost = Common::STAMINA_DIAMOND_COST();
    // The recovery is a full bar or the constant, whichever is larger, and it may pass the
    // maximum: with 20 of 100 AP and a constant of 50 the gain is 100, shown as 120/100.
    const int64_t gain = std::max(user.apMax, Common::GetCommonConstant("STAMINA_DIAMOND_MIN_RECOVER"));
    const char* shortage = isLessMessage ? "<color=#f50304ff>APが不足しています</color>" : "";
    const Param param = {
        .titleText = "AP回復",
        .topMessageText = Format("{1}\nダイヤを{0}個消費して、APを回復できます", cost, shortage),
        .leftText = Format("AP  {0}/{1}", user.ap, user.apMax),
        .rightText = Format("<color=#00911f>{0}</color>/{1}", user.ap + gain, user.apMax),
    };
    OpenComparison(param, cost, ButtonLabelId::RECOVERY, std::move(onClose));
}

void CompareWindow::PresetOpenAddStockEquip(OnClose onClose)
{
    const int cost = Common::EQUIPMENT_DIAMOND_COST();
    const int slots = Share::Get().param.stockEquipMax;
    const int gain = Common::EQUIPMENT_EXPAND_SIZE();
    const Param param = {
        .titleText = "確認",
        .topMessageText = Format("ダイヤを{0}個消費して、\n保有できる装備品の上限を{1}枠拡張できます", cost, gain),
        .leftText = Format("装備品  {0}", slots),
        .rightText = Format("<color=#00911f>{0}</color>", slots + gain),
    };
    OpenComparison(param, cost, ButtonLabelId::ADD_STOCK, std::move(onClose));
}

void CompareWindow::PresetOpenBuyCompensationItem(const LimitedShopInfo& product, int num, OnClose onClose)
{
    // The values go in by position, in the order of Purchase's fields. Price and the two stock
    // numbers are all ints, so swapping them would still compile.
    OpenPurchase({BuyCategory::COMPENSATION, product.name, product.price, product.stockNum, product.totalStockNum}, num,
        std::move(onClose));
}

void CompareWindow::PresetOpenBuyItem(const LimitedShopInfo& product, int num, OnClose onClose)
{
    OpenPurchase({BuyCategory::FREE, product.name, product.price, product.stockNum, product.totalStockNum}, num,
        std::move(onClose));
}

void CompareWindow::PresetOpenBuyGoldItem(const ShopGoldContentInfo& product, OnClose onClose)
{
    OpenPurchase({BuyCategory::GOLD, product.name, product.price, product.stockNum, product.totalStockNum}, 1,
        std::move(onClose));
}

void CompareWindow::OpenComparison(Param param, int cost, ButtonLabelId action, OnClose onClose)
{
    SetLayout(false, BuyCategory::FREE);
    // Before Open, because Fill copies the texts and buttons from there.
    SetCost(param, BuyCategory::FREE, cost, action);
    param.openSound.clear();
    Open(std::move(param), std::move(onClose));
    // The window is reused, and a gold purchase that was too dear may have left this button
    // unpressable.
    button2->SetInteractable(true);
}

void CompareWindow::OpenPurchase(Purchase offer, int num, OnClose onClose)
{
    purchase = std::move(offer);
    buyNum = num;
    SetLayout(true, purchase.category);
    remainingNumText->text = Format("{0}/{1}", purchase.stockNum, purchase.totalStockNum);

    Param param = {.titleText = "確認"};
    if (purchase.category != BuyCategory::GOLD)
        param.openSound.clear();
    Open(std::move(param), std::move(onClose));
    // Only after Open, which replaces currentParam and would wipe out the cost texts and buttons
    // written here.
    UpdateUI();
}

void CompareWindow::SetLayout(bool isPurchase, BuyCategory currency)
{
    obj->SetHeight(isPurchase ? buyHeight : normalHeight);
    SetActive(buyNumObj, isPurchase);
    SetActive(compareObj, !isPurchase);
    iconImage->sprite = currency == BuyCategory::GOLD ? goldSprite : diamondSprite;
}

void CompareWindow::UpdateUI()
{
    // Widened before multiplying: a price of 1,000,000 times 3,000 is 3,000,000,000, more than a
    // 32-bit int holds.
    const int64_t total = int64_t{purchase.price} * buyNum;
    currentParam.topMessageText = Format(WORDINGS[ToInt(purchase.category)].purchase, purchase.name, total);
    SetCost(currentParam, purchase.category, total, ButtonLabelId::OK);
    Fill();

    buyNumText->text = std::to_string(buyNum);
    // Lacking diamonds leave the button pressable, since it then leads to the shop; lacking gold
    // blocks it.
    button2->SetInteractable(purchase.category != BuyCategory::GOLD || Balance(BuyCategory::GOLD) >= total);
    plusButton->SetInteractable(buyNum < purchase.stockNum);
    minusButton->SetInteractable(buyNum > 1);
}

void CompareWindow::Fill()
{
    titleText->text = currentParam.titleText;
    topMessageText->text = currentParam.topMessageText;
    leftText->text = currentParam.leftText;
    rightText->text = currentParam.rightText;
    diaText->text = currentParam.diaText;
    stockText->text = currentParam.stockText;
    bottomMessageText->text = currentParam.bottomMessageText;
    Dress(*button1, currentParam.button1);
    Dress(*button2, currentParam.button2);
}

void CompareWindow::Dress(ButtonEx& button, const ButtonParam& param) const
{
    SetActive(&button, param.enable);
    buttonLooks->Dress(button, ToInt(param.label), ToInt(param.frame));
}

void CompareWindow::OnButton(int index)
{
    // Ignores presses unless the window is fully shown, so a second press while it closes doesn't
    // answer twice.
    if (GetState() != State::SHOW)
        return;
    soundClose = std::array{currentParam.closeSound, currentParam.button1.sound, currentParam.button2.sound}.at(index);
    Close({}, !soundClose.empty()); // first, so that the callback may open the window again
    onClose(index, buyNum);
}

void CompareWindow::OnStep(int step)
{
    // At either end nothing happens, not even the sound. This also covers a stock of 0, where the
    // count stays at 1.
    if (step > 0 ? buyNum >= purchase.stockNum : buyNum <= 1)
        return;
    PlaySound("Swipe");
    // A step that overshoots stops at the end: from 95 of 99, +10 gives 99; from 5, -10 gives 1.
    buyNum = std::max(std::min(buyNum + step, purchase.stockNum), 1);
    UpdateUI();
}

Task CompareWindow::CoRepeatStep(int step)
{
    const Ref<ButtonEx> held = step > 0 ? plusButton : minusButton;
    OnStep(step);
    co_await Seconds(KEY_REPEAT);
    // Letting go or closing ends the repetition; at either end of the range OnStep simply does
    // nothing.
    while (held->IsPressed() && GetState() == State::SHOW) {
        OnStep(step);
        co_await NextFrame();
    }
}

} // namespace game
