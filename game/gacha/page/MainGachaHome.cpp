/*
 * Runs the gacha page: it fetches the lottery status, spreads it over offers, model and footer,
 * and switches between the phases. Work started by a button is kept in one errand handle, which
 * also serves as the lock. Each status passes through TakeHoldings, which holds back diamonds that
 * were won but not yet shown; RevealDiamonds adds them later. A phase change loads the new view
 * before the old one goes, and a return to the selection fetches the status first.
 */
#include "game/gacha/page/MainGachaHome.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/gacha/info/MainGachaUnitListWindow.h"
#include "game/gacha/page/PagePhase.h"
#include "game/gacha/select/MainGachaCheckWindow.h"
#include "game/gacha/select/MainGachaSelectWindow.h"
#include "game/help/notices/InfoWindow.h"
#include "game/inventory/ItemEffectWindow.h"
#include "game/net/api/AskServer.h"
#include "game/sound/SoundManager.h"
#include "game/spending/CostManager.h"
#include "game/ui/frame/MainFooter.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/MainStatusBar.h"
#include "game/ui/global/Tell.h"
#include "game/ui/global/TouchBlock.h"
#include "game/units/detail/UnitDetailWindow.h"

namespace game {

REGISTER(MainGachaHome)

void MainGachaHome::Init(PageParam param)
{
    InitStaging("std_bg_04");
    RaiseUpper();
    mainManager->header->SetTitle("ガチャ");
    mainManager->costManager->SetBuyDiaComplete(Guard(this, [this] { errand = Run(CoUpdateStatus()); }));
    // The phases reach offers, windows and results through this pointer, so it is set before the
    // first CoInit can run.
    for (const auto& phase : phases)
        phase->orner = this;
    errand = Run(CoInit(std::move(param)));
}

Task MainGachaHome::CoInit(PageParam param)
{
    detailWindow = co_await UnitDetailWindow::CoCreate(mainManager);
    co_await CoServerLotteryStatus();
    currentPhaseId = PhaseID::PhaseSelect;
    co_await Phase().CoInit();
    BasePageStagind::Init(param);
}

void MainGachaHome::Exit(PageParam param)
{
    // Tasks stop before the state is cleared, so that none goes on with a half-emptied page.
    // LeaveTheShow then also adds a prize that the player left without seeing.
    StopTasks();
    Phase().Exit();
    LeaveTheShow();
    lotParam = {};
    executeGachaId = 0;
    toldOfEnd = false;
    mainManager->mainShare->Release<ItemEffectWindow>();
    LowerUpper();
    BasePageStagind::Exit(std::move(param));
}

void MainGachaHome::ExitPage()
{
    mainManager->main->ChangeScene("Title", false);
}

void MainGachaHome::RunErrand(Task task)
{
    if (!LockButton())
        errand = Run(std::move(task));
}

PagePhase& MainGachaHome::Phase() const
{
    // The entries of `phases` must stand in the order of PhaseID. With an entry missing, at()
    // throws instead of reading past the end.
    return *phases.at(static_cast<size_t>(currentPhaseId));
}

Task MainGachaHome::CoChangePhase(PhaseID id)
{
    const TouchHold hold;
    if (id == PhaseID::PhaseSelect) {
        // The status still has the unseen prize taken off. LeaveTheShow adds it afterwards, so it
        // counts once.
        co_await CoServerLotteryStatus();
        LeaveTheShow();
    }
    // The old view stays up while the next one loads.
    PagePhase& before = Phase();
    currentPhaseId = id;
    // When a phase is entered anew, its Exit has to come before CoInit. Afterwards it would hide
    // the view that CoInit has just shown.
    if (&before == &Phase())
        before.Exit();
    co_await Phase().CoInit();
    if (&before != &Phase())
        before.Exit();
}

void MainGachaHome::LeaveTheShow()
{
    GlobalUI::Get().statusBar->Show(true);
    Share::Get().soundMgr->SetBgmFadeTimeDefault();
    RevealDiamonds();
    localGacha = {};
}

Task MainGachaHome::CoServerLotteryStatus()
{
    const auto status = co_await AskServer(SendLotteryStatus{});
    offers.Build(status->statusList, toldOfEnd);
    TakeHoldings(*status);
}

void MainGachaHome::TakeHoldings(const ReceiveLotteryStatus& status)
{
    Param& model = Share::Get().param;
    // With 350 free diamonds on the server and 50 of them just won, the model gets 300, and
    // RevealDiamonds brings it to 350.
    model.userInfo.SetDiamonds(status.diamond, int64_t{status.freeDiamond} - addFreeDia);
    for (const auto& ticket : status.ticketList) {
        // A ticket that the model has no stock entry for is passed over; none is created here.
        if (model.GetStockItemInfo(ticket->masterId))
            model.SetStockItem(ticket->masterId, ticket->stockNum);
    }
    mainManager->footer->SetGachaBadge();
    offers.CountTickets();
    GachaOffers::Follow(lotParam, executeGachaId, status.statusList);
    // Comes after the model has its new balance, which the result view reads for its text.
    Phase().ShowDiamonds();
}

void MainGachaHome::RevealDiamonds()
{
    // The amount is set to 0 as it is given. Both the result view and LeaveTheShow call this, and
    // the second call adds nothing.
    Utils::Give({.category = KindParam::Category::Diamond, .num = std::exchange(addFreeDia, 0)});
}

Task MainGachaHome::CoUpdateStatus()
{
    co_await CoServerLotteryStatus();
    Phase().UpdatePage();
}

void MainGachaHome::OpenUpdateGachaWindow()
{
    // The running errand is handed over before the new one takes its place in `errand`, so
    // CoStartOver can let it finish first.
    errand = Run(CoStartOver(errand));
}

Task MainGachaHome::CoStartOver(TaskHandle before)
{
    co_await before;
    co_await While([this] { return mainManager->main->IsMoving(); });
    co_await Tell("開催期間が終了しています。");
    // Has to be set before the phase change, because the status fetched there passes this flag to
    // offers.Build.
    toldOfEnd = true;
    co_await CoChangePhase(PhaseID::PhaseSelect);
}

Task MainGachaHome::CoShowRates(GachaData gacha, bool isClover)
{
    PlaySound("OK2");
    co_await unitListWindow->CoShow(std::move(gacha), isClover, detailWindow);
}

TaskOf<bool> MainGachaHome::CoShowNotice(int infoId)
{
    const Ref<InfoWindow> window = co_await mainManager->mainShare->CoCreate<InfoWindow>();
    Signal<bool> wasShown;
    window->MainMgr = mainManager;
    window->Open(wasShown, infoId);
    if (co_await wasShown)
        co_return true;
    co_await CoUpdateStatus();
    co_return false;
}

} // namespace game
