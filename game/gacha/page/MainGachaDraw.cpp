// The road of a draw, from the tap to the reveal.

#include "engine/scene/Resources.h"
#include "game/gacha/page/GachaDownload.h"
#include "game/gacha/page/MainGachaHome.h"
#include "game/gacha/reveal/EffectGachaSound.h"
#include "game/gacha/select/MainGachaCheckWindow.h"
#include "game/gacha/select/MainGachaSelectWindow.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/gacha/LotteryExecuteMessages.h"
#include "game/sound/SoundManager.h"
#include "game/spending/CostManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

namespace {

using enum LotteryType;

std::string ReasonOf(LotteryStatus status)
{
    // Any status without a case here gives an empty reason, and the dialog then shows its heading
    // alone.
    switch (status) {
    case LotteryStatus::SHORTAGE: return "チケットがない、もしくはダイヤが不足しています";
    case LotteryStatus::NUM_LIMIT: return "回数制限に達しています";
    case LotteryStatus::CLOSE: return "開催期間外です";
    default: return "";
    }
}

// Dims the page and says that the draw goes on.
class WaitingSign {
public:
    explicit WaitingSign(Ref<Object> sign) : sign(sign) { Show(sign); }
    // A copy would hide the sign as soon as it died, while the first one still needs it.
    WaitingSign(const WaitingSign&) = delete;
    ~WaitingSign() { Hide(sign); }

private:
    Ref<Object> sign;
};

bool LetsChoose(int ticketId)
{
    return ticketId == CLOVER_TICKET_ID || ticketId == COLLABO_TICKET_ID;
}

} // namespace

void MainGachaHome::OnClick_DiamondGacha(const GachaHeldParam& gacha, LotteryType type)
{
    PlaySound("OK2");
    RunErrand(CoOffer(GachaTerms::OfButton(gacha, type, offers)));
}

void MainGachaHome::OnClick_TicketGacha(int ticketId)
{
    // RunErrand would drop the task anyway. Asking first also keeps the sound from playing for a
    // tap that does nothing.
    if (LockButton())
        return;
    PlaySound("OK2");
    const GachaTicketParam* ticket = offers.FindTicket(ticketId);
    if (ticket && ticket->gacha && ticket->stockNum > 0)
        RunErrand(LetsChoose(ticketId) ? CoChooseGacha(ticketId) : CoOffer(GachaTerms::OfTicketGacha(*ticket->gacha)));
}

void MainGachaHome::OnClick_OneMoreGacha()
{
    // A draw from a ticket's own gacha goes back through the ticket's handler, which looks at the
    // stock again before it asks.
    if (lotParam.type == TYPE1_ITEM)
        return OnClick_TicketGacha(lotParam.ticketId);
    const GachaHeldParam* gacha = offers.Find(lotParam.masterId);
    if (!gacha)
        return;
    if (lotParam.IsTicketOnly()) {
        PlaySound("OK2");
        return RunErrand(CoOffer(GachaTerms::OfChoice(*gacha, lotParam.ticketId)));
    }
    const LotteryType type = lotParam.type;
    // OfButton expects the button's type and works out by itself whether a draw is free. So a
    // finished TYPE1_FREE goes in as TYPE1_DIA, and comes out as free again only if the status
    // still allows it, otherwise as a ticket or diamond draw.
    OnClick_DiamondGacha(*gacha, type == TYPE1_FREE ? TYPE1_DIA : type == TYPE2_FREE ? TYPE2_DIA : type);
}

Task MainGachaHome::CoOffer(GachaTerms terms)
{
    if (co_await CoConfirm(std::move(terms)))
        co_await CoServerLotteryExecute();
}

Task MainGachaHome::CoChooseGacha(int ticketId)
{
    using Wish = MainGachaSelectWindow::Wish;
    if (!selectWindow->OpenGachaSelectWindow(offers, ticketId))
        co_return;
    while (true) {
        const auto [wish, gacha] = co_await selectWindow->NextChoice();
        if (wish == Wish::Rates) {
            co_await CoShowRates(gacha.data, ticketId == CLOVER_TICKET_ID);
        } else if (wish == Wish::Draw) {
            PlaySound("OK2");
            // After a refusal the loop goes on with the select window still open, so the player
            // can choose another gacha.
            if (co_await CoConfirm(GachaTerms::OfChoice(gacha, ticketId)))
                break;
        } else if (wish == Wish::Leave || !co_await CoShowNotice(gacha.status.info_id)) {
            // Reached on Leave, or when the notice asked for has ended. In that case CoShowNotice
            // has already fetched a new status, and the window closes rather than go on with
            // choices made from the old one.
            selectWindow->Close();
            co_return;
        }
    }
    // The draw starts after the select window has reported that it is closed, so the two do not
    // overlap.
    Signal<> closed;
    selectWindow->Close(closed, false);
    co_await closed;
    co_await CoServerLotteryExecute();
}

TaskOf<bool> MainGachaHome::CoConfirm(GachaTerms terms)
{
    const bool agrees = co_await checkWindow->Ask(terms, offers.TicketStock(terms.lottery.ticketId));
    // Agreeing to a draw that the player can't pay for leads to the purchase window. The answer is
    // still false, so no draw follows from this question.
    if (agrees && terms.isShortage)
        mainManager->costManager->OpenBuyDiamondWindow();
    if (!agrees || terms.isShortage)
        co_return false;
    // Set after consent only. A refused question therefore leaves the last draw in place, and the
    // result page's button for one more still refers to it.
    lotParam = terms.lottery;
    co_return true;
}

Task MainGachaHome::CoServerLotteryExecute()
{
    // The question is asked whatever the status is. A draw that isn't open ends here with its
    // reason, before anything is sent.
    if (lotParam.status != LotteryStatus::LOTTERY) {
        co_await CommonDialog().PresetOpenOk("ガチャステータスエラー", ReasonOf(lotParam.status));
        co_return;
    }
    if (!offers.CheckDuration(lotParam)) {
        // The handle is empty because this code already runs inside the errand. Waiting for the
        // errand here would be waiting for itself.
        co_await CoStartOver({});
        co_return;
    }
    // Both guards live until the coroutine ends, through the request, the downloads and the phase
    // change. They let go in reverse order: the sign is hidden first, then touches are released.
    const TouchHold hold;
    const WaitingSign sign(waiting);
    SendLotteryExecute request;
    // The id is kept before the reply is handled, since CoApply leads to TakeHoldings, which
    // passes it on to Follow.
    request.id = executeGachaId = lotParam.masterId;
    request.type_Id = lotParam.TypeToSend();
    co_await CoApply(co_await AskServer(request));
    Resources::ReleaseUnused();
    const TaskHandle music = Run(EffectGachaSound::CoLoad()); // meanwhile, since a draw can do without
    // The list that the download returns replaces the booked one before the reveal begins, as the
    // effect phase plays from localGacha.
    const std::vector<GachaUnitParam> units = co_await CoDownLoadAssetBundles(localGacha.unitList);
    localGacha.unitList = units;
    co_await music;
    co_await CoChangePhase(PhaseID::PhaseEffect);
}

Task MainGachaHome::CoApply(std::shared_ptr<ReceiveLotteryExecute> reply)
{
    localGacha = LocalGacha::Book(*reply);
    // Must be set before TakeHoldings, which takes it off the new balance. A negative number
    // counts as 0, or the subtraction would raise the balance instead.
    addFreeDia = std::max(reply->diamondParsm.addNum, 0);
    std::shared_ptr<ReceiveLotteryStatus> status = reply->status;
    // A reply may come without a status or with an empty list. The status is then asked for
    // separately, so that offers and holdings are renewed in either case.
    if (!status || status->statusList.empty())
        status = co_await AskServer(SendLotteryStatus{}, Network::TradeFlags); // a part of the draw
    offers.Update(status->statusList);
    TakeHoldings(*status);
}

} // namespace game
