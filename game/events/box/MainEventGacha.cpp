/*
 * Runs an event's box gacha against the server: it loads the box, draws, shows the result and
 * resets. Init finds the master row and CoInit asks for the contents. A draw goes from Draw to
 * CoDraw, which books the price, takes the prizes into the box and starts CoShowResult.
 * ChangeState switches the visible parts between line-up, reveal and result, and ends by
 * refreshing the buttons and counters. The server's reply decides the phase, the prizes and
 * whether a reset is allowed.
 */
#include "game/events/box/MainEventGacha.h"
#include "game/present/RewardDetail.h"

#include "engine/controls/ScrollView.h"
#include "engine/format/Format.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/PointEventData.h"
#include "game/events/top/EventHomePanels.h"
#include "game/net/api/AskServer.h"
#include "game/sound/SoundManager.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {
namespace {

using EffectType = MainEventGachaEffect::EffectType;

constexpr int RESULT_COLUMNS = 5;

} // namespace

REGISTER(MainEventGacha)

void MainEventGacha::Init(PageParam param)
{
    const PointEventData* dataPoint = Tables().GetPointEventDataTable().Find(CurrentEvent().Id);
    dataGacha = dataPoint ? Tables().GetPointGachaDataTable().Find(dataPoint->targetId) : nullptr;
    // An event without a box row is handled as one that has ended: the player gets the dialog, and
    // the base page is still initialised so that the page can open under it.
    if (!dataGacha) {
        CheckPhase(EventNet::Phase::END);
        InitStaging();
        return BasePageStagind::Init(param);
    }
    InitStaging(dataGacha->bg_name);
    mainManager->header->SetTitle(dataGacha->title);
    SetActive(objReset, dataGacha->can_reset);
    Run(CoInit(std::move(param)));
}

Task MainEventGacha::CoInit(PageParam param)
{
    SendEventPointBoxList request;
    request.eventId = CurrentEvent().Id;
    const auto reply = co_await AskServer(request);
    CheckPhase(reply->phase);
    // Starts from a new box, so that nothing of an earlier visit remains in its lists.
    box = {};
    box.Fill(reply->listProduct);
    canReset = reply->canReset;
    numLineup = reply->lineUpNum;
    // Needs the box, canReset and numLineup set above, since it sizes the line-up and refreshes
    // the counters from them.
    ChangeState(GachaState::TOP);
    contentGacha->ResetScrollPosition();
    BasePageStagind::Init(param);
}

void MainEventGacha::Exit(PageParam param)
{
    // The coroutine waits on the animation that Exit destroys, so it has to stop first.
    coEffect.Stop();
    effect->Exit();
    EventPage::Exit(std::move(param));
}

void MainEventGacha::ChangeState(GachaState state)
{
    stateGacha = state;
    SetActive(objTop, state == GachaState::TOP);
    SetActive(back, state == GachaState::TOP);
    SetActive(help, state == GachaState::TOP);
    SetActive(objResult, state == GachaState::RESULT);
    SetActive(objGachaInfo, state != GachaState::STAGING);
    // The frame hidden here comes back in OnClickTopButton. RESULT leaves objRootButton alone,
    // because CoShowResult shows it after the prizes have moved in.
    if (state == GachaState::STAGING) {
        Hide(objRootButton);
        Pages().ShowFrame(false, false);
    } else if (state == GachaState::TOP) {
        Hide(objRootButton);
        contentGacha->SetItemCount(static_cast<int>(box.listGacha.size()));
    }
    UpdateGachaInfo();
}

int MainEventGacha::PointStock() const
{
    return Utils::GetItemNum(dataGacha->currency_id);
}

PrizeBox::Counts MainEventGacha::Counts() const
{
    return box.CountsFor(PointStock(), dataGacha->gacha_price);
}

void MainEventGacha::DrawButton::Set(const PointGachaData& gacha, int count, bool isEmpty) const
{
    label->text = Format(gacha.draw_name, fmt::format("<size=34>{}</size>", count));
    // The price is for the whole draw: 10 draws at 30 each show 300個.
    price->text = fmt::format("{}個", count * gacha.gacha_price);
    button->SetInteravtable(!isEmpty);
    SetActive(dark, isEmpty);
}

void MainEventGacha::UpdateGachaInfo()
{
    const auto [numLow, numMulti] = Counts();
    once.Set(*dataGacha, numLow, box.TotalStock() < 1);
    multi.Set(*dataGacha, numMulti, box.TotalStock() < 1);
    // When both counts are equal, for example 1 and 1, the second button would repeat the first
    // and is hidden.
    SetActive(multi.button, numMulti != numLow);
    currency->Set(dataGacha->currency_id);
    textResetNum->text = std::to_string(numLineup);
    textSumStock->text = StockText(box.TotalStock(), box.TotalStockMax());
    buttonReset->SetInteravtable(canReset);
    buttonReset->ChangeImageColorWithChild(canReset ? Color{1, 1, 1, 1} : colorDark);
}

// A refusal means that the client's picture of the box is wrong, so it starts anew.
bool MainEventGacha::Accepts(EventNet::Phase phase, bool isSuccess)
{
    // An ended event has already opened its own dialog, so this returns before the error dialog
    // could open as well.
    if (!CheckPhase(phase))
        return false;
    if (!isSuccess) {
        const auto toTitle = [this](ButtonResultID) { Pages().ChangeScene("Title", false); };
        CommonDialog().PresetOpenOk(Common::COMMON_TITLE, UNEXPECTED_ERROR, {.onClosed = Guard(this, toTitle)});
    }
    return isSuccess;
}

void MainEventGacha::Draw(int count)
{
    // Having exactly the price is enough: 10 draws at 30 pass with 300 and are refused with 299,
    // before the server is asked.
    if (PointStock() < count * dataGacha->gacha_price) {
        Tell(GetRewardName(KindParam::Category::Item, dataGacha->currency_id) + "が不足しています");
        return;
    }
    PlaySound("OK2");
    Run(CoDraw(count));
}

Task MainEventGacha::CoDraw(int count)
{
    SendEventPointBoxExecute request;
    request.eventId = CurrentEvent().Id;
    request.num = count;
    const auto reply = co_await AskServer(request);
    if (!Accepts(reply->phase, reply->response == ReceiveEventPointBoxExecute::Response::SUCCESS))
        co_return;
    canReset = reply->canReset;
    // The client books the price itself once the server has accepted: 500 points less 10 draws at
    // 30 leave 200.
    Share::Get().param.SetStockItem(dataGacha->currency_id, PointStock() - count * dataGacha->gacha_price);
    // Has to precede the sizing of the result list and EffectFor, which both read listGetNode.
    box.Take(reply->listProduct);
    Show(objResult); // so that its cells are drawn, which tells their rarities
    // Rounds up to whole rows of five: 5 prizes give (5 - 1) / 5 + 1 = 1 row, 6 give 2.
    contentResult->SetItemCount((static_cast<int>(box.listGetNode.size()) - 1) / RESULT_COLUMNS + 1, 0);
    coEffect.Stop();
    coEffect = Run(CoShowResult(EffectFor(reply->listProduct)));
}

// Only as many draws are looked at as there are distinct prizes, so the show may be weaker than the best of them.
EffectType MainEventGacha::EffectFor(const std::vector<int>& drawnIds) const
{
    using RarityParam::Rarity;
    // The type can only rise: an SR after an SSR keeps SSR because of max. The prize named by
    // reset_id counts as SSR whatever its rarity.
    EffectType type = EffectType::R;
    for (size_t i = 0; i < box.listGetNode.size(); ++i) {
        const Rarity rarity = box.listGetNode[i].rarity;
        if (drawnIds[i] == dataGacha->reset_id || rarity >= Rarity::SSR)
            type = EffectType::SSR;
        else if (rarity == Rarity::SR)
            type = std::max(type, EffectType::SR);
    }
    return type;
}

Task MainEventGacha::CoShowResult(EffectType type)
{
    ChangeState(GachaState::STAGING);
    scrollPrize->vertical = false;
    // The effect returns while the white still covers the screen, so the change to RESULT is not
    // seen.
    co_await effect->CoStartEffect(type, Pages().GetBgmMypage());
    ChangeState(GachaState::RESULT);
    animPrize->Play("Prize@In");
    co_await Until([this] { return animPrize->IsEndAnim(); });
    Show(objRootButton);
    // Scrolling was locked since the start of the reveal and is freed with the buttons, once the
    // prizes stand still.
    scrollPrize->vertical = true;
}

Task MainEventGacha::CoClickReset()
{
    // Any answer but BUTTON_2 leaves the box as it is. The second text names the first reset that
    // needs an empty box: a maximum of 3 gives 4回目.
    if (co_await CommonDialog().PresetOpenCancelOkAddSub(Common::COMMON_TITLE,
            fmt::format("{}回目のリセットを行います\nBOX内のラインナップを\nリセットしますか？", numLineup),
            fmt::format("{}回目以降のリセットは\nBOX内全てを入手する必要があります", dataGacha->reset_id_reset_max + 1))
        != ButtonResultID::BUTTON_2)
        co_return;

    SendEventPointBoxReset request;
    request.eventId = CurrentEvent().Id;
    const auto reply = co_await AskServer(request);
    if (!Accepts(reply->phase, reply->response == ReceiveEventPointBoxReset::Response::SUCCESS))
        co_return;
    canReset = reply->canReset;
    numLineup = reply->numLineup;
    box.Fill(reply->listProduct);
    // Entering the current state again refreshes stock, counters and buttons, and in TOP also the
    // line-up, without leaving the view.
    ChangeState(stateGacha);
    Tell("BOXをリセットしました");
}

void MainEventGacha::OnClickTopButton()
{
    PlaySound("OK2");
    Pages().ShowFrame(true, true);
    ChangeState(GachaState::TOP);
}

void MainEventGacha::onClickHelpWindow()
{
    Run(CoOpenHelp(fmt::format("イベントBOXガチャ{}", CurrentEvent().Id)));
}

} // namespace game
