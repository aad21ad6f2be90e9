/*
 * Asks whether to use an item, sends the use to the server and writes the outcome into the local
 * stock. An opening goes through Begin, which resets the question; the forms with a target then
 * add its name, icon and expected change. OK picks the request by the item's use type, and a
 * refused one closes the window with false. After a success the caller's callback gets true, but
 * only once the result window or, for some AP items, a common dialog has been closed.
 */
#include "game/inventory/ItemEffectWindow.h"

#include "engine/format/Format.h"
#include "engine/ui/Text.h"
#include "game/core/rules/UnitParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/PlayerStatus.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/Chara.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/shop/StaminaMessages.h"
#include "game/net/messages/units/UnitGrowthMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/SubResultJudge.h"
#include "game/ui/gauges/MultiIconCounter.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/icons/ItemIcon.h"

namespace game {

REGISTER(ItemEffectResultWindow)
REGISTER(ItemEffectWindow)

namespace {

using enum ItemUseType;

constexpr auto FORMAT_TARGET = "{0}を\n{1}に使用しますか？";
constexpr auto FORMAT_SINGLE = "{0}を使用しますか？";
constexpr auto WARNING_DEFAULT = "※使用したアイテムは消費されます";
constexpr auto WARNING_EVOL_RESET = "※使用したアイテムは消費され\n振り分けた分のスキルポイントは戻ってきます";
constexpr auto FORMAT_STOCK = "所持数 {0}";
constexpr auto FORMAT_VAL_TITLE = "{0}：";
constexpr auto FORMAT_LIMIT_RESULT = "{0}を使用しました\n{1}が限界突破しました";
constexpr auto FORMAT_TECHNIC_RESULT = "{0}を使用しました\n{1}の技量が上昇しました";
constexpr auto FORMAT_AROUSAL_RESULT = "{0}を使用しました\n{1}の覚醒値が上昇しました";
constexpr auto FORMAT_AP_RESULT = "APを回復しました\nAP  <color=#00911f>{0}</color>/{1}";

// A left of -1 takes one off the local count, so 5 becomes 4; another value replaces the count. An
// item that the stock lacks is left alone.
void SubItemStock(int itemId, int left)
{
    constexpr int ONE_LESS = -1;
    Param& model = Share::Get().param;
    if (model.GetStockItemInfo(itemId))
        model.SetStockItem(itemId, left == ONE_LESS ? Utils::GetItemNum(itemId) - 1 : left);
}

} // namespace

void ItemEffectResultWindow::Open(
    std::string message, std::string valTitle, std::string beforeVal, std::string afterVal, Callback<bool> call)
{
    this->call = std::move(call);
    objResultParamArea->SetActive(!beforeVal.empty() || !afterVal.empty());
    textResultMessage->text = std::move(message);
    textResultValTitle->text = std::move(valTitle);
    textResultBeforeVal->text = std::move(beforeVal);
    textResultAfterVal->text = std::move(afterVal);
    UIWindowBase::Open({}, false);
}

void ItemEffectResultWindow::OnClickClose()
{
    // This window opens only after a use has gone through, so closing it reports true.
    Close([this] { call(true); }, false);
}

void ItemEffectWindow::Open(const StockItemInfo& stockItem, Callback<bool> call, bool sound)
{
    Begin(stockItem, std::move(call), sound);
    // The preview has no cap: 30 AP and an item of 50 show 30 and 80, whatever the maximum.
    if (Item().typeUse == AP_RECOVERY)
        ShowChange("AP", Share::Get().param.userInfo.ap, Item().number);
}

void ItemEffectWindow::Open(const StockItemInfo& stockItem, Callback<bool> call, const Chara& target, bool sound)
{
    // The target is known by master id here, but the request needs the owned unit. Without one the
    // window stays shut and the caller still hears false.
    const auto unit = Share::Get().param.FindUnitByMasterId(target.masterId);
    if (!unit) {
        Log::Warning("対象のユニットを所持していませんでした");
        call(false);
        return;
    }
    Open(stockItem, std::move(call), *unit, sound);
}

void ItemEffectWindow::Open(const StockItemInfo& stockItem, Callback<bool> call, StockUnitInfo& target, bool sound)
{
    // Has to come first: it runs Begin, which clears targetId and hides the target parts that are
    // filled below.
    Open(stockItem, std::move(call), sound);
    const ItemUseType use = Item().typeUse;
    if (use != LIMIT_BREAK && use != TECHNIC_RISE && use != EVOL_RESET)
        return;
    targetId = target.uniqueId;
    ShowTarget(Tables().GetUnitListDataTable().At(target.masterId).unit_name);

    UnitIconParam icon;
    icon.Set(target, false, true);
    iconTarget->ChangeShowUpUI(use != LIMIT_BREAK);
    iconTarget->UpdateIcon(icon);
    iconTarget->ChangeUPUIUnit(use == TECHNIC_RISE ? UnitSortStatus::SKILL : UnitSortStatus::LV);
    if (use == TECHNIC_RISE)
        ShowChange("技量", icon.technic, Item().number);
    if (use == LIMIT_BREAK) {
        // The limit is shown rising by one, so 2 becomes 3, whatever the item's number.
        ShowChange("限界突破", target.limit, 1);
        Show(countLimit);
        countLimit->SetAddNumber(target.limit, 1);
    }
}

void ItemEffectWindow::Open(
    const StockItemInfo& stockItem, Callback<bool> call, const StockSummonInfo& target, bool sound)
{
    Open(stockItem, std::move(call), sound);
    if (Item().typeUse != AROUSAL_RISE)
        return;
    // A master id, where the form for units keeps a unique id. CoUseOnSummon sends it as such.
    targetId = target.masterId;
    ShowTarget(Tables().GetSummonListDataTable().At(target.masterId).summon_name);
    ShowChange("覚醒値", target.arousal, 1);

    SummonIconParam icon;
    icon.Set(target, false);
    iconTarget->ChangeShowUpUI(false);
    iconTarget->UpdateIcon(icon);
}

bool ItemEffectWindow::CheckApRoom(Callback<> onTold)
{
    const UserInfo& user = Share::Get().param.userInfo;
    // At 99 of 100 there is room; at 100 or 120 of 100 there is none. False is returned at once,
    // with the dialog still up, and onTold runs when that has closed.
    if (user.ap < user.apMax)
        return true;
    CommonDialog().PresetOpenOk("確認", "APが最大のため\n使用することができません",
        {.onClosed = [onTold](ButtonResultID) { onTold(); }, .openSound = ""});
    return false;
}

void ItemEffectWindow::Begin(const StockItemInfo& stockItem, Callback<bool> call, bool sound)
{
    callback = std::move(call);
    // Set before the first call of Item(), which finds its row by it.
    itemId = stockItem.masterId;
    targetId = 0;
    textMessage->text = Format(FORMAT_SINGLE, Item().name);
    textStock->text = Format(FORMAT_STOCK, stockItem.stockNum);
    textWarning->text = Item().typeUse == EVOL_RESET ? WARNING_EVOL_RESET : WARNING_DEFAULT;
    for (Object* part : {objArrow, objTarget, objParamArea})
        Hide(part);
    Hide(countLimit);
    Host().MoveToFront();
    UIWindowBase::Open({}, sound);

    OtherItemIconParam icon;
    icon.SetIcon(itemId, 0, false);
    iconItem->UpdateIcon(icon);
}

void ItemEffectWindow::ShowTarget(const std::string& name)
{
    targetName = name;
    textMessage->text = Format(FORMAT_TARGET, Item().name, name);
    Show(objArrow);
    Show(objTarget);
}

void ItemEffectWindow::ShowChange(const std::string& title, int before, int rise)
{
    Show(objParamArea);
    textValTitle->text = Format(FORMAT_VAL_TITLE, title);
    textBeforeVal->text = std::to_string(before);
    // Added in 64 bits, so 2147483647 and a rise of 1 give 2147483648 instead of overflowing an
    // int.
    textAfterVal->text = std::to_string(int64_t{before} + rise);
}

const ItemListData& ItemEffectWindow::Item() const
{
    return Tables().GetItemListDataTable().At(itemId);
}

// Serves both requests for units: after points to the reply's field with the new value, and value
// to the field of the owned unit that takes it. The server's figure is stored, not the one
// foretold on screen.
template <class Send, class Reply>
Task ItemEffectWindow::CoUseOnUnit(int Reply::* after, int StockUnitInfo::* value, const char* format)
{
    Send request;
    request.targetUId = targetId;
    const auto reply = co_await AskServer(request);
    if (!co_await CoJudge(reply->subResult))
        co_return Finish(false, false);
    // Looked up by the reply's id after the wait, as the stock may have changed meanwhile. If the
    // unit is gone, the item count is still updated and the result shown.
    if (const auto unit = Share::Get().param.GetStockUnitInfo(reply->targetUId))
        (*unit).*value = (*reply).*after;
    else
        Log::Warning("対象のユニットを所持していませんでした");
    SubItemStock(reply->itemMId, reply->itemStack);
    ResultOpen(Format(format, Item().name, targetName));
}

Task ItemEffectWindow::CoClickOK()
{
    PlaySound("OK2");
    const ItemUseType use = Item().typeUse;
    if (use == LIMIT_BREAK) {
        co_await CoUseOnUnit<SendUnitBreak>(&ReceiveUnitBreak::afterLimit, &StockUnitInfo::limit, FORMAT_LIMIT_RESULT);
    } else if (use == TECHNIC_RISE) {
        co_await CoUseOnUnit<SendUnitTechnic>(
            &ReceiveUnitTechnic::afterTechnic, &StockUnitInfo::technic, FORMAT_TECHNIC_RESULT);
    } else if (use == AROUSAL_RISE) {
        co_await CoUseOnSummon();
    } else if (use == AP_RECOVERY && CheckApRoom(Guard(this, [this] { Finish(false, false); }))) {
        // With the AP full no request goes out, and the window closes with false once the dialog
        // has been closed.
        co_await CoRecoverAp();
    }
}

Task ItemEffectWindow::CoUseOnSummon()
{
    SendBeastEnhance request;
    request.targetMId = static_cast<int>(targetId);
    const auto reply = co_await AskServer(request);
    if (!co_await CoJudge(reply->subResult))
        co_return Finish(false, false);
    if (const auto summon = Share::Get().param.GetStockSummonInfo(reply->targetMId))
        summon->arousal = reply->afterArousal;
    else
        Log::Warning("対象の神獣を所持していませんでした");
    SubItemStock(reply->itemMId, reply->itemStack);
    ResultOpen(Format(FORMAT_AROUSAL_RESULT, Item().name, targetName));
}

Task ItemEffectWindow::CoRecoverAp()
{
    SendStaminaItem request;
    request.itemMasterId = itemId;
    const auto reply = co_await AskServer(request);
    // ALREADY_EXECUTED skips CoJudge and counts as done: the AP and the item count of the reply
    // are taken over as after a first use.
    if (reply->subResult != SubResult::ALREADY_EXECUTED && !co_await CoJudge(reply->subResult))
        co_return Finish(false, false);
    Utils::SetAp(reply->nowAp, reply->maxAp, reply->unixTime);
    // Kept from going below 0, since -1 would make SubItemStock take one off the local count
    // instead of setting it.
    SubItemStock(reply->usedItemMasterId, std::max(reply->itemCount, 0));
    // Other amounts end in the result window, with the sum that ShowChange foretold. For 50 and
    // 100 the dialog below tells the AP as SetAp left it.
    if (Item().number != 50 && Item().number != 100)
        co_return ResultOpen("\n\n" + textValTitle->text + textAfterVal->text);

    const UserInfo& user = Share::Get().param.userInfo;
    co_await CommonDialog().PresetOpenOk("確認", Format(FORMAT_AP_RESULT, user.ap, user.apMax));
    Finish(true, false);
}

void ItemEffectWindow::ResultOpen(std::string message)
{
    // The value texts are read when this window closes, so they must still hold what ShowChange
    // wrote. The callback is handed on, and the result window calls it in place of this one.
    Close([this, message] {
        windowResult->Open(message, textValTitle->text, textBeforeVal->text, textAfterVal->text, callback);
    });
}

void ItemEffectWindow::Finish(bool result, bool sound)
{
    Close([this, result] { callback(result); }, sound);
}

} // namespace game
