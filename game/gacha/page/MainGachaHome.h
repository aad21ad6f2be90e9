// The page GachaHome. It owns what is on offer, the draw that is being prepared and the result of the last, and leads
// through its phases: the choice, the reveal, the result, and from there to one more reveal or back.
//
// Whatever a button begins (a question, a draw, a window) is an errand, and there is only one at a time: so two taps
// never make two draws, and the lock ends with the errand however that ends.
#pragma once

#include "game/gacha/page/GachaTerms.h"
#include "game/ui/framework/BasePageStagind.h"
#include "game/ui/page_inputs/GachaHomeInput.h"

namespace game {

class InfoWindow;
class MainGachaCheckWindow;
class MainGachaSelectWindow;
class MainGachaUnitListWindow;
class PagePhase;
class UnitDetailWindow;

class MainGachaHome : public BasePageStagind, public GachaHomeInput {
public:
    enum class PhaseID { PhaseSelect, PhaseEffect, PhaseResult };

    void Init(PageParam param) override;
    void Exit(PageParam param) override;
    void ExitPage(); // to the title

    bool LockButton() const { return errand.IsRunning(); }
    void RunErrand(Task task); // dropped while another runs
    void ChangePhase(PhaseID id) { errand = Run(CoChangePhase(id)); }
    PhaseID CurrentPhaseId() const { return currentPhaseId; }

    void OnClick_DiamondGacha(const GachaHeldParam& gacha, LotteryType type);
    void OnClick_TicketGacha(int ticketId);
    void OnClick_OneMoreGacha();

    Task CoShowRates(GachaData gacha, bool isClover);
    // False if the notice has ended, and the status was therefore fetched anew.
    TaskOf<bool> CoShowNotice(int infoId);
    // Says that the time is up, and starts over.
    void OpenUpdateGachaWindow();
    // The model leaves a draw's prize out until the result shows it.
    void RevealDiamonds();

    GachaOffers offers;
    LotteryParam lotParam;
    LocalGacha localGacha;
    Ref<UnitDetailWindow> detailWindow;

private:
    Task CoInit(PageParam param);
    Task CoChangePhase(PhaseID id);
    PagePhase& Phase() const;
    void LeaveTheShow();

    Task CoServerLotteryStatus();
    void TakeHoldings(const ReceiveLotteryStatus& status);
    Task CoUpdateStatus();
    Task CoStartOver(TaskHandle before);

    Task CoOffer(GachaTerms terms);
    Task CoChooseGacha(int ticketId);
    TaskOf<bool> CoConfirm(GachaTerms terms);
    Task CoServerLotteryExecute();
    Task CoApply(std::shared_ptr<ReceiveLotteryExecute> reply);

    PhaseID currentPhaseId = PhaseID::PhaseSelect;
    TaskHandle errand;
    int executeGachaId = 0;
    bool toldOfEnd = false; // the visit then goes on without what is over
    int addFreeDia = 0; // won, and not yet shown

    std::vector<Ref<PagePhase>> phases;
    Ref<MainGachaCheckWindow> checkWindow;
    Ref<MainGachaUnitListWindow> unitListWindow;
    Ref<MainGachaSelectWindow> selectWindow;
    Ref<Object> waiting;

    DESCRIBE(MainGachaHome, (BasePageStagind), phases, checkWindow, unitListWindow, selectWindow, waiting)
};

} // namespace game
