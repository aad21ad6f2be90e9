/*
 * Checks AP and equipment room, and leads the player through recovery, expansion and purchases.
 * The callback methods start a coroutine with Run, mostly wrapped in CoReport, which passes the
 * result on at the end; the Co methods do the work and await one another. A diamond chain opens a
 * window, awaits its signal and compares the balance with the price; if that falls short it opens
 * the diamond window and asks again, else it sends the request. Balances live in the shared Param
 * and are overwritten from the reply, so they are read again after a wait. CoInit must finish
 * before an item can be chosen.
 */
#include "game/spending/CostManager.h"

#include "game/core/state/Param.h"
#include "game/core/state/PlayerStatus.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/equipment/EquipmentMessages.h"
#include "game/net/messages/shop/ShopMessages.h"
#include "game/net/messages/shop/StaminaMessages.h"
#include "game/shop/BuyDiamondWindow.h"
#include "game/sound/SoundManager.h"
#include "game/spending/windows/ApItemConfirmWindow.h"
#include "game/spending/windows/SelectItemWindow.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/SubResultJudge.h"
#include "game/ui/global/ErrorDialog.h"
#include "game/ui/global/Tell.h"
#include "game/ui/windows/CompareWindow.h"

namespace game {

REGISTER(CostManager)

namespace {

constexpr int ACCEPT = 2; // of the comparison window's buttons

// How the comparison window was left.
struct Choice {
    bool accepted = false;
    int num = 0;
};

CompareWindow::OnClose Into(Signal<Choice> choice)
{
    // The lambda holds a copy of the signal while the caller awaits its own, so both copies must
    // share one state. A button other than ACCEPT counts as a refusal.
    return [choice](int button, int num) { choice({button == ACCEPT, num}); };
}

UserInfo& User()
{
    return Share::Get().param.userInfo;
}

bool IsApFull()
{
    // AP above the maximum counts as full too.
    return User().ap >= User().apMax;
}

bool IsEquipmentFull()
{
    return Share::Get().param.StockEquipListCount() >= Share::Get().param.stockEquipMax;
}

bool IsGranted(const StaminaReply& reply)
{
    // ALREADY_EXECUTED counts as granted, so the callers copy the reply's balances into the model
    // just as after a success.
    return reply.subResult == SubResult::SUCCESS || reply.subResult == SubResult::ALREADY_EXECUTED;
}

Task CoTellApIsFull()
{
    co_await Tell("APはすでに満タンです", {.openSound = ""});
}

Task CoTellRecovery()
{
    co_await Tell(fmt::format("APが回復しました\nAP  <color=#00911f>{0}</color>/{1}", User().ap, User().apMax));
}

Task CoTellRefusal(SubResult refusal)
{
    if (refusal == SubResult::NO_ITEM) {
        ReturnToTitleAfterError();
        // Nothing else holds this new signal, so it never fires. The chain stops here, and neither
        // CoJudge nor the caller's callback runs while the game returns to the title.
        co_await Signal();
    }
    co_await CoJudge(refusal);
}

// The chain and the callback are taken by value, so that the coroutine itself owns them for as
// long as it waits.
Task CoReport(Task chain, Callback<> onComplete)
{
    co_await std::move(chain);
    onComplete();
}

Task CoReport(TaskOf<bool> chain, Callback<bool> onResult)
{
    onResult(co_await std::move(chain));
}

} // namespace

Task CostManager::CoInit()
{
    mainManager = Host().FindAbove<MainManager>();
    // Unlike the windows listed in DESCRIBE, this one is created here, so CoChooseApItem must not
    // run before CoInit has finished.
    selectItemWindow = co_await mainManager->mainShare->CoCreate<SelectItemWindow>();
}

void CostManager::CheckCostAP(int costAp, Callback<bool> onResult)
{
    Run(CoReport(CoCheckCostAP(costAp), std::move(onResult)));
}

TaskOf<bool> CostManager::CoCheckCostAP(int costAp)
{
    // No recovery is offered for a cost above the maximum: with apMax 50, a cost of 60 ends here.
    if (User().apMax < costAp) {
        co_await Tell(TEXT_OVER_AP_MAX);
        co_return false;
    }
    if (User().ap < costAp)
        co_await CoRecoveryAP(true);
    // AP is read again because the recovery may have been declined or refused, or may have given
    // too little: 10 AP raised to 30 still fails a cost of 40.
    co_return User().ap >= costAp;
}

Task CostManager::CoExplainShortage(int costAp)
{
    // The answer of the check is dropped: this method explains and offers a recovery, but doesn't
    // repeat what was refused.
    if (User().ap < costAp)
        co_await CoCheckCostAP(costAp);
    else
        co_await CoJudge(SubResult::NO_STAMINA);
}

void CostManager::CheckQuest(int costAp, Callback<bool> onResult)
{
    Run(CoReport(CoCheckQuest(costAp), std::move(onResult)));
}

TaskOf<bool> CostManager::CoCheckQuest(int costAp)
{
    // Room is checked before AP, so a player who lacks both is only helped with the equipment box
    // in this call.
    if (IsEquipmentFull()) {
        co_await CoMakeRoom();
        co_return false;
    }
    if (User().ap >= costAp)
        co_return true;
    // CoChooseApItem opens its window with an empty sound name, so the opening sound is played
    // here.
    PlaySound("WindowOpen");
    co_await CoRecoveryAP(true);
    co_return false;
}

Task CostManager::CoMakeRoom()
{
    const int slots = Share::Get().param.stockEquipMax;
    // At the upper limit no more slots can be bought, so the player is only told to tidy up, and
    // no expansion is offered.
    if (slots >= Common::MAX_STOCK_EQUIP_ITEM()) {
        co_await Tell("装備品の所持枠上限に\n達しています\n装備品売却を行い\n装備品を整理してください");
        co_return;
    }
    const std::string message = fmt::format("所持数が上限に達しています\n\n装備品  <color=#f50304ff>{0}</color> / {1}",
        Share::Get().param.StockEquipListCount(), slots);
    // BUTTON_2 leads to the expansion, and any other button ends the loop. An expansion that was
    // declined or refused brings this dialog back; one that worked ends the loop, so the numbers
    // in the message stay right.
    for (;;) {
        if (co_await CommonDialog().PresetOpenStock(Common::COMMON_TITLE, message) != ButtonResultID::BUTTON_2
            || co_await CoAddEquipMax())
            co_return;
    }
}

bool CostManager::HasApRecovery()
{
    return Utils::GetItemNum(AP_HARF_RECOVERY_ITEM_ID) > 0 || Utils::GetItemNum(AP_MAX_RECOVERY_ITEM_ID) > 0;
}

void CostManager::RecoveryAP(bool isLessMessage, Callback<> onComplete)
{
    OfferRecovery(CoRecoveryAP(isLessMessage), std::move(onComplete));
}

void CostManager::RecoveryAPDiamond(bool isLessMessage, Callback<> onComplete)
{
    OfferRecovery(CoRecoveryAPDiamond(isLessMessage), std::move(onComplete));
}

void CostManager::OfferRecovery(Task recovery, Callback<> onComplete)
{
    PlaySound("WindowOpen");
    // With full AP the recovery passed in is dropped. This relies on a Task not starting before it
    // is awaited, or its windows would open all the same. The callback comes in either case, also
    // when the player declines.
    Run(CoReport(IsApFull() ? CoTellApIsFull() : std::move(recovery), std::move(onComplete)));
}

Task CostManager::CoRecoveryAP(bool isLessMessage)
{
    // Items go first; diamonds are offered only when neither recovery item is in stock.
    if (!HasApRecovery()) {
        co_await CoRecoveryAPDiamond(isLessMessage);
        co_return;
    }
    const int itemId = co_await CoChooseApItem(isLessMessage);
    // AP may have filled up while the windows stood open. Checking again here keeps the item from
    // being spent for nothing.
    if (itemId != 0 && IsApFull())
        co_await CoTellApIsFull();
    else if (itemId != 0)
        co_await CoUseApItem(itemId, 1);
}

// 0 for none.
TaskOf<int> CostManager::CoChooseApItem(bool isLessMessage)
{
    // A no in the confirmation returns to the list. Only UseItem carries an id, so every other way
    // of leaving the list ends the choice with 0. The signals are made anew in each round, so an
    // old answer can't end a later wait.
    for (;;) {
        Signal<SelectItemWindow::Result> selection;
        selectItemWindow->Open(SelectItemWindow::ItemTypeID::APITEM, isLessMessage, "", selection);
        const int itemId = (co_await selection).itemId;
        if (itemId == 0)
            co_return 0;
        Signal<bool> confirmed;
        // For an item out of stock the window answers inside Open, before the wait below begins,
        // so the signal has to keep its answer.
        apItemConfirmWindow->Open(itemId, confirmed);
        if (co_await confirmed)
            co_return itemId;
    }
}

TaskOf<bool> CostManager::CoUseApItem(int itemId, int count)
{
    SendStaminaItem request;
    request.itemMasterId = itemId;
    request.itemCount = count;
    const auto reply = co_await AskServer(request);
    if (!IsGranted(*reply)) {
        co_await CoTellRefusal(reply->subResult);
        co_return false;
    }
    Utils::SetAp(reply->nowAp, reply->maxAp, reply->unixTime);
    Share::Get().param.SetStockItem(reply->usedItemMasterId, reply->itemCount);
    mainManager->main->CallFunction();
    // The message reads AP from the model, so it must come after SetAp.
    co_await CoTellRecovery();
    co_return true;
}

Task CostManager::CoRecoveryAPDiamond(bool isLessMessage)
{
    // After a visit to the diamond window the question is put again, so diamonds are spent only on
    // an acceptance given with enough of them in hand.
    for (;;) {
        Signal<Choice> choice;
        compareWindow->PresetOpenRecoveryAP(isLessMessage, Into(choice));
        if (!(co_await choice).accepted)
            co_return;
        if (User().TotalDiamond() >= Common::STAMINA_DIAMOND_COST())
            break;
        co_await CoBuyDiamonds();
    }
    // AP is checked once more, as it may have filled up during the windows above; then no request
    // is sent and no diamonds are spent.
    co_await (IsApFull() ? CoTellApIsFull() : CoBuyAp());
}

Task CostManager::CoBuyAp()
{
    const auto reply = co_await AskServer(SendStaminaDiamond{});
    if (!IsGranted(*reply)) {
        co_await CoTellRefusal(reply->subResult);
        co_return;
    }
    Utils::SetAp(reply->nowAp, reply->maxAp, reply->unixTime);
    User().SetDiamonds(reply->payDiamond, reply->freeDiamond);
    co_await CoTellRecovery();
}

void CostManager::AddEquipMax(Callback<int> onResult)
{
    Run(CoReport(CoAddEquipMax(), [onResult](bool hasGrown) { onResult(hasGrown ? 1 : 0); }));
}

TaskOf<bool> CostManager::CoAddEquipMax()
{
    for (;;) {
        Signal<Choice> choice;
        compareWindow->PresetOpenAddStockEquip(Into(choice));
        if (!(co_await choice).accepted)
            co_return false;
        // The balance is checked only after the player accepts, so the offer is also shown to
        // those who can't pay yet.
        if (User().TotalDiamond() >= Common::EQUIPMENT_DIAMOND_COST())
            co_return co_await CoExpand();
        co_await CoBuyDiamonds();
    }
}

// A refusal is waited for, as the caller's next dialog would take its place.
TaskOf<bool> CostManager::CoExpand()
{
    const auto reply = co_await AskServer(SendEquipmentExpand{});
    switch (reply->subResult) {
    case SubResult::SUCCESS:
        Share::Get().param.stockEquipMax = reply->stockEquipMax;
        User().SetDiamonds(reply->diamond, reply->freeDiamond);
        co_await Tell(
            fmt::format("装備品所持枠の最大数が\n<color=#00911f>{0}</color>になりました", reply->stockEquipMax));
        co_return true;
    case SubResult::NO_DIAMOND: co_await Tell(SubResultJudge::MESSAGE_NO_DIAMOND); break;
    case SubResult::SYSTEM_MAX: co_await Tell("これ以上枠を拡張することは\nできません。"); break;
    // An unlisted result is logged without a dialog, and the caller gets false as for the other
    // refusals.
    default: Log::Error("APIに記載されていない返り値: {}", NameOf(reply->subResult));
    }
    co_return false;
}

void CostManager::BuyItemRun(const LimitedShopInfo& product, int num, Callback<> onComplete)
{
    Run(CoBuyItem(product, num, std::move(onComplete)));
}

// The product is copied into the coroutine, because the reference given to BuyItemRun may be gone
// by the time a window answers.
Task CostManager::CoBuyItem(LimitedShopInfo product, int num, Callback<> onComplete)
{
    for (;;) {
        Signal<Choice> choice;
        if (product.isCompensation)
            compareWindow->PresetOpenBuyCompensationItem(product, num, Into(choice));
        else
            compareWindow->PresetOpenBuyItem(product, num, Into(choice));
        if (!(co_await choice).accepted)
            co_return;
        // The chosen count is kept, so that the window opens with it again after a visit to the
        // diamond window.
        num = choice.Result().num;
        // A compensation product can be paid from payDiamond alone: 3 at a price of 100 need 300
        // there, even if the total is 500. The product is widened to 64 bits, as price times count
        // could overflow an int.
        if ((product.isCompensation ? User().payDiamond : User().TotalDiamond()) >= int64_t{product.price} * num)
            break;
        co_await CoBuyDiamonds();
    }
    co_await ConnectServerBuyItem(product.id, product.name, num);
    onComplete();
}

void CostManager::BuyGoldItem(const GoldProduct& product, Callback<> onComplete)
{
    Run(CoBuyGoldItem(product, std::move(onComplete)));
}

Task CostManager::CoBuyGoldItem(GoldProduct product, Callback<> onComplete)
{
    Signal<Choice> choice;
    compareWindow->PresetOpenBuyGoldItem(product, Into(choice));
    const auto [accepted, num] = co_await choice;
    // Gold has no purchase window to lead to, so too little of it ends the chain like a refusal,
    // without onComplete.
    if (!accepted || User().Gold() < int64_t{product.price} * num)
        co_return;
    co_await ConnectServerBuyItem(product.shopId, product.name, num);
    onComplete();
}

// Serves diamond and gold purchases alike, so both balances are taken from the reply, whichever
// was spent.
Task CostManager::ConnectServerBuyItem(int id, std::string name, int num)
{
    SendShopBuy request;
    request.id = id;
    request.num = num;
    const auto reply = co_await AskServer(request, Network::CheckNoneFlags);
    User().SetDiamonds(reply->CompensationDiamondNum, reply->freeDiamondNum);
    User().SetGold(reply->goldNum);
    co_await Tell(fmt::format("{0}\nを購入しました\nプレゼントボックスをご確認ください", name));
}

// Returns when the window closes, whether or not anything was bought. Callers must therefore check
// the balance again.
Task CostManager::CoBuyDiamonds()
{
    Signal closed;
    buyDiamondWindow->Open(closed);
    co_await closed;
}

void CostManager::OpenBuyDiamondWindow()
{
    Host().MoveToFront(); // of the shared window that asks
    buyDiamondWindow->Open(Guard(this, [this] { buyDiaComplete(); })); // of the page that is open by then
}

void CostManager::OpenCheckAgeWindow(Callback<bool> onResult)
{
    Host().MoveToFront();
    buyDiamondWindow->OpenCheckAgeWindow(std::move(onResult));
}

int CostManager::monthLimitPrice() const
{
    return buyDiamondWindow->monthLimitPrice;
}

} // namespace game
