/*
 * Runs the opening as one coroutine of checks, in which a failed check ends it before the window
 * shows, and takes a purchase from the tap on a pack to the store's answer. CoPriceStore notes the
 * pack in paramDiamond and hands over to the store, whose answer arrives in OpenSuccess,
 * OpenFailed or OpenFailedInitialize. These lead to Finish, which closes the window if it is up
 * and calls onComplete. The nodes read their packs from ListParam, so it is filled before the item
 * count is set.
 */
#include "game/shop/BuyDiamondWindow.h"

#include "engine/scene/Template.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/framework/kro/Debug.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/shop/PurchaseMessages.h"
#include "game/shop/purchase/CheckAgeWindow.h"
#include "game/shop/purchase/DiamondFace.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game {
namespace {

constexpr int NODE_LINE_NUM = 2;

} // namespace

REGISTER(BuyDiamondWindow)
REGISTER(BuyDiamondWindowNode)

void BuyDiamondWindow::Open(Callback<> onComplete)
{
    this->onComplete = std::move(onComplete);
    // A pack left from an earlier opening would make OpenSuccess announce the wrong amount.
    paramDiamond.reset();
    // An opening still under way is stopped first, so that two coroutines do not fill the list and
    // show the window side by side.
    opening.Stop();
    opening = Run(CoOpen());
}

Task BuyDiamondWindow::CoOpen()
{
    if (!co_await CoCheckAge())
        co_return Finish();
    // The age check has to come first, because it sets the monthLimitPrice that this listing
    // takes.
    ListParam = co_await Selling::CoListDiamonds(monthLimitPrice);
    const auto status = co_await AskServer(
        SendPurchaseGetStatus{}, Network::CheckNoneFlags, Network::IndicatorId::NONE);
    if (!status->isEnable)
        co_return TellAndFinish(status->message);
    if (!co_await Selling::CoOpenStore(this))
        co_return;

    const UserInfo& user = Share::Get().param.userInfo;
    tollDiamondText->text = Selling::DiamondCount(user.payDiamond);
    freeDiamondText->text = Selling::DiamondCount(user.freeDiamond);
    UIWindowBase::Open();
    // The count is in lines, rounded up: 5 packs give (5 + 2 - 1) / 2 = 3 lines, and no packs give
    // 0.
    infinite->SetItemCount((static_cast<int>(ListParam.size()) + NODE_LINE_NUM - 1) / NODE_LINE_NUM, 0);
}

void BuyDiamondWindow::OpenCheckAgeWindow(Callback<bool> onResult)
{
    Run(CoOpenCheckAgeWindow(std::move(onResult)));
}

Task BuyDiamondWindow::CoOpenCheckAgeWindow(Callback<bool> onResult)
{
    const bool isKnown = co_await CoCheckAge();
    Api().Indicator(false);
    onResult(isKnown);
}

// With true the busy sign is still up.
TaskOf<bool> BuyDiamondWindow::CoCheckAge()
{
    // Asks for the limit until there is one. Without one the player enters a year and month, they
    // are sent, and the next round asks again, so a refused entry leads back to the question.
    // Leaving the age window without an entry ends the loop with false.
    for (;;) {
        if (const std::optional<int> limit = co_await Selling::CoSendGetLimit()) {
            monthLimitPrice = *limit;
            co_return true;
        }
        Api().Indicator(false);
        if (!windowCheckAge)
            windowCheckAge = Spawn<CheckAgeWindow>(CheckAgeWindow::PATH, &Host());
        Signal<CheckAgeWindow::CallbackData> entered;
        windowCheckAge->Open(entered);
        const auto [isSuccess, year, month] = co_await entered;
        if (!isSuccess)
            co_return false;
        co_await CoSendSetBirthday(year, month);
    }
}

// Only a refusal is waited for.
Task BuyDiamondWindow::CoSendSetBirthday(int year, int month)
{
    SendPurchaseSetBirthday request;
    request.year = year;
    request.month = month;
    if ((co_await AskServer(request, Network::CheckNoneFlags))->isSuccess) {
        Tell("生年月を登録しました");
        co_return;
    }
    // The wait keeps the loop in CoCheckAge from opening the age window again under this dialog.
    co_await CommonDialog().PresetOpenOk(Common::COMMON_ERROR_TITLE, "生年月の登録に失敗しました");
}

// The busy sign stays up until one of the results.
Task BuyDiamondWindow::CoPriceStore(DiamondParam pack)
{
    const int status = co_await Selling::CoExecuteCheck(pack.purchaseId);
    if (status != Selling::IAP_CHECK_OK) {
        const std::string message = Selling::RefusalMessage(status);
        // A status that has no message of its own is shown by its number.
        TellAndFinish(message.empty() ? fmt::format("ダイヤの購入が行えない状態です。\nエラー:{}", status) : message);
        co_return;
    }
    // Noted before the store is asked, since OpenSuccess reads the amount from it, and after the
    // check, so that a refused pack is not noted.
    paramDiamond = pack;
    IAPManager::Instance().InitiatePurchase(pack.productId);
}

void BuyDiamondWindow::OpenSuccess(bool isRestoreProcess)
{
    Debug::Log("[Purchase]callback OpenSuccess().");
    TellAndFinish(
        paramDiamond ? Selling::BoughtDiamondsMessage(paramDiamond->num) : "前回の購入の復元処理を行いました。");
}

void BuyDiamondWindow::OpenFailed(IAPError::TYPE_PURCHASE error, bool isRestoreProcess)
{
    Selling::TellFailure(error, isRestoreProcess, Guard(this, [this] { Finish(); }));
}

void BuyDiamondWindow::OpenFailedInitialize(IAPError::TYPE_INIT error)
{
    Selling::TellFailure(error, Guard(this, [this] { Finish(); }));
}

void BuyDiamondWindow::TellAndFinish(std::string message)
{
    Api().Indicator(false);
    CommonDialog().PresetOpenOk(
        Common::COMMON_TITLE, std::move(message), {.onClosed = Guard(this, [this] { Finish(); })});
}

void BuyDiamondWindow::OnClickClose()
{
    PlaySound(soundClose);
    Finish();
}

// The opener hears of it when the window has gone, so that it may open its own, or hide this one's host.
void BuyDiamondWindow::Finish()
{
    // onComplete is taken out before it is called, so it may open this window again and set a new
    // one.
    const auto report = [this] { std::exchange(onComplete, {})(); };
    if (GetState() == State::HIDE || !Host().IsShown()) // a battle hides it when it ends during a payment
        report();
    else
        Close(report, false);
}

void BuyDiamondWindow::OnClickDiaAgreementButton()
{
    Selling::OpenTerms(windowAgreement, Host(), Selling::DiamondTermsId());
}

void BuyDiamondWindowNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    // Null when the node has no pack to show, as the second node of the last line when the number
    // of packs is odd.
    if (const DiamondParam* pack = ShowEntryOf(buyDiamond->ListParam)) {
        // Both kinds of diamonds are counted together: 100 and 20 free ones read as 120.
        face->Set(*pack, fmt::format("ダイヤ {0}個", pack->diamond + pack->freeDiamond),
            pack->maxStockNum != DiamondParam::UNLIMITED);
    }
}

void BuyDiamondWindowNode::OnClickBuyButton()
{
    if (const DiamondParam& pack = buyDiamond->ListParam.at(itemIndex); pack.isBuy)
        buyDiamond->OpenPriceStore(pack);
}

} // namespace game
