// The continue of a union battle, and its host's minute to decide.
#include "game/battle/hud/windows/BattleContinueWindow.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleStamp.h"
#include "game/battle/hud/coop/UnionBattleRetire.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/battle/hud/windows/BattleMenuWindow.h"
#include "game/battle/hud/windows/DiamondConfirmWindow.h"
#include "game/battle/hud/windows/GiveUpWindow.h"
#include "game/core/state/SaveQuestBattle.h"

namespace game {

using Notice = UnionBattleRetire::Notice;

// While isFromMenuWindow is set, the way back leads to the any-time offer instead of the ordinary
// continue window. CloseAnyTimeOffer clears the flag, so a host's offer opened after it is the
// ordinary one.
void BattleContinueWindow::OpenUnionContinueWindow()
{
    if (isFromMenuWindow)
        return AnyTimeContinueWindowActive(true);
    SetButtonsUsable(true);
    ShowContinueWindow();
}

void BattleContinueWindow::UnionAnnihilation()
{
    HidePanels();
    Hide(backdrop);
}

void BattleContinueWindow::ShowUnionNotice(Notice notice)
{
    CloseDiamondShop();
    Show(backdrop);
    UnionBattleRetireWindow->ShowNotice(notice);
}

// Runs when the give-up question closes in a union battle, and sorts out what the player should
// see. The backdrop is hidden first and comes back only if everybody is dead and this player's
// units are still down. A player who has been raised gets the battle and its display back.
void BattleContinueWindow::UnionBattleContinue()
{
    Clock::SetScale(1);
    UnionAnnihilation();
    SetActive(backdrop, Defeated().isAllDead && AreUnitsDown());
    if (!AreUnitsDown()) {
        Defeated().ClearDefeat();
        Manager().gamePause = false;
        Fight().UiShow(true);
    }
    if (Defeated().isDefeated)
        UnionBattleRetireWindow->OpenUnionBattleRetireWindow();
}

void BattleContinueWindow::UnionContinueGuest()
{
    BattleDefeated& defeated = Defeated();
    // Only a guest with continues left pays one here: 3 becomes 2, while 0 stays 0 and a negative
    // count is left as it is.
    if (!defeated.isUnionHost && defeated.userContinueCnt > 0)
        --defeated.userContinueCnt;
    defeated.ClearDefeat();
    // Each of the two flags is cleared in its live holder and in the record together, so that the
    // two do not disagree.
    UnionBattleRetireWindow->isHostWait = Record().isHostWait = false;
    Fight().coUnion->isContinue = Record().isContinue = false;
    EndWindow(true);
    postingConfirmWindow->CloseWindow();
    Fight().menu->battleMenuWindow->CloseWindow();
    UnionBattleRetireWindow->ResetUnionBattleRetireWindow();
    Fight().coUnion->stamp->StampWindowHide(true);
}

void BattleContinueWindow::UnionAllRetire()
{
    Fight().menu->battleMenuWindow->CloseWindow();
    UnionBattleRetireWindow->UnionDefaultObjHide();
    ShowUnionNotice(Notice::WaitHost);
}

// The offer itself opens when the server's count-down has begun.
void BattleContinueWindow::UnionAllRetireHost()
{
    // From here on OnUpdate does its work. Setting continueTime to exactly CONTINUE_SECONDS is
    // also the mark by which WaitServerContinueTime knows that the count-down has not begun.
    isHostRetireWait = true;
    Defeated().continueTime = CONTINUE_SECONDS;
    HidePanels();
    CloseAnyTimeOffer();
    // The forced close skips the callback of the ordinary one, which would run UnionBattleContinue
    // in the middle of these steps.
    giveUpWindow->CloseForce();
    Fight().menu->battleMenuWindow->CloseWindow();
    UnionBattleRetireWindow->UnionDefaultObjHide();
    Show(backdrop);
}

void BattleContinueWindow::OnUpdate()
{
    if (!isHostRetireWait || isRetire)
        return;
    // The order of the cases matters. Time is up only when both clocks agree: at -0.1 here and 2
    // on the server, the count goes on. A failure without continues left comes before the wait and
    // the count, so that neither can bring the offer back.
    const BattleDefeated& defeated = Defeated();
    if (defeated.continueTime < 0 && Fight().coUnion->continueTime <= 0)
        UnionContinueTimeUp();
    else if (defeated.isFailure && defeated.userContinueCnt == 0)
        obj->CloseWindow();
    else if (WaitServerContinueTime())
        AwaitServerCountDown();
    else
        CountDown();
}

bool BattleContinueWindow::WaitServerContinueTime() const
{
    // The exact comparison works because UnionAllRetireHost assigns this very constant and nothing
    // is subtracted until the server's time is above 0. Once a frame's time has been taken off, a
    // server time of 0 no longer leads back into the wait.
    return Defeated().continueTime == CONTINUE_SECONDS && Fight().coUnion->continueTime <= 0;
}

// Repeated on each frame of the wait, so the wait window follows the flags as they change. It goes
// away once not everybody is dead, and it is not brought up after a failure or when time has run
// out.
void BattleContinueWindow::AwaitServerCountDown()
{
    const BattleDefeated& defeated = Defeated();
    obj->CloseWindow();
    if (!defeated.isAllDead)
        WaitWindowHide();
    else if (!defeated.isFailure && !defeated.isWaitTimeUp && !defeated.isTimeUpTest)
        Show(WaitWindow);
}

void BattleContinueWindow::ShowWaitWindow(bool isShown)
{
    SetActive(WaitWindow, isShown);
}

void BattleContinueWindow::CloseAnyTimeOffer()
{
    anyTimeContinueWindow->CloseWindow();
    isFromMenuWindow = false;
}

bool BattleContinueWindow::IsAnyTimeOfferShown() const
{
    return anyTimeContinueWindow->IsShown();
}

void BattleContinueWindow::CountDown()
{
    // The offer opens once and not on each frame. It also stays closed while the give-up question
    // is shown, since that question has taken its place.
    if (!obj->IsShown() && !giveUpWindow->IsShown()) {
        Show(backdrop);
        OpenUnionContinueWindow();
    }
    WaitWindowHide();
    // Subtract, correct, then write: the number shown is the corrected one.
    Defeated().continueTime -= Clock::Delta();
    CorrectContinueTime();
    numberText->text = CountTimeCorrect();
}

void BattleContinueWindow::CorrectContinueTime()
{
    const BattleCoUnion& coUnion = *Fight().coUnion;
    float& time = Defeated().continueTime;
    // A server time of 0 or less is not taken over. Copying it could hold the local time at 0 for
    // good, and OnUpdate needs it to fall below 0 before time is up.
    if (coUnion.continueTime > 0
        && BattleUtils::CheckServerTimeDifference(time, coUnion.continueTime, 2 * coUnion.intervalTime))
        time = coUnion.continueTime;
}

std::string BattleContinueWindow::CountTimeCorrect() const
{
    // Half a second is added so that the number is rounded: 12.6 becomes 13.1 and shows 13. The
    // divisor is one more than CONTINUE_SECONDS, so the full time plus a half does not wrap round
    // to 0.5. Times below zero keep their sign in fmod and are raised to 0 by max.
    return std::to_string(std::max(ToInt(std::fmod(Defeated().continueTime + 0.5f, CONTINUE_SECONDS + 1)), 0));
}

void BattleContinueWindow::UnionContinueTimeUp()
{
    // OnUpdate comes here on each frame after the time is up, and the exchanged flag lets only the
    // first one through. PostingConfirmWindow reads the same flag as a sign that the union battle
    // is over.
    if (std::exchange(Defeated().isWaitTimeUp, true))
        return;
    giveUpWindow->CloseForce();
    CoEndWindow(false);
    ShowUnionNotice(Notice::ContinueTimeUp);
}

} // namespace game
