// Paying for a continue, in each kind of battle. A refused one revives nobody.
#include "game/battle/hud/windows/BattleContinueWindow.h"

#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/PaidContinue.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/BattleLog.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleStamp.h"
#include "game/battle/hud/coop/BattleUnionAction.h"
#include "game/battle/hud/coop/UnionBattleRetire.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/battle/hud/windows/BattleMenuWindow.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/CoopMessages.h"
#include "game/net/messages/coop/RaidBattleMessages.h"
#include "game/net/messages/quest/QuestMessages.h"
#include "game/ui/global/ErrorDialog.h"

namespace game {

Task BattleContinueWindow::CoQuestContinue()
{
    // Noted before the request goes out. A refusal settles the note below.
    PaidContinue::Note();
    const auto reply = co_await AskServer(SendQuestContinue{}, Network::CheckNoneFlags);
    // The balance is taken over before the result is looked at, so a refused request also updates
    // it and frees the buttons from the request under way.
    ReceiveDiamond(reply->payDiamond, reply->freeDiamond);
    // Once unlimited, the count stays so. Otherwise the reply is held to -1 or more: 2 stays 2,
    // and -3 becomes -1.
    if (Record().questContinueCount != UNLIMITED)
        Record().questContinueCount = std::max(reply->continueCount, UNLIMITED);
    if (reply->subResult != SubResult::SUCCESS)
        co_return PaidContinue::Settle();
    // The units' hp is not touched here, unlike in the union and raid continues, which go through
    // Revive.
    Defeated().ClearDefeat();
    OnContinued(true);
}

Task BattleContinueWindow::CoUnionContinue(bool isAnyTimeContinue)
{
    BattleCoUnion& coUnion = *Fight().coUnion;
    // Must come before isDefeated is cleared below, as it counts the case of a player who
    // continues from the menu while the own party is not marked as defeated. The save record gets
    // the raised number.
    if (isAnyTimeContinue && !Defeated().isDefeated)
        Record().allDeadCount = ++coUnion.allDeadCount;
    Defeated().isDefeated = false;
    UnionBattleRetireWindow->ResetUnionBattleRetireWindow();
    coUnion.stamp->StampWindowHide(true);
    Fight().header->monsterDeck.unionAction->Clear();
    Fight().log->Clear();

    SendCoopContinue request;
    request.sessionId = Record().unionSessionId;
    const auto reply = co_await AskServer(request, Network::CheckNoneFlags);
    ReceiveDiamond(reply->payDiamond, reply->freeDiamond);
    Defeated().userContinueCnt = reply->continueCount;
    isHostRetireWait = coUnion.isContinue = Record().isContinue = false;
    Fight().menu->battleMenuWindow->CloseWindow();
    // The balance, the count and the waiting flags are up to date by now, but nobody is revived
    // into a battle that is over.
    if (coUnion.unionState != BattleCoUnion::UnionState::Battle) // the exchange has heard of the end first
        co_return;
    if (reply->subResult == SubResult::SUCCESS) {
        Revive();
        // The battle is not restarted from here, because a union continue takes effect through the
        // exchange.
        OnContinued(false);
    } else if (reply->subResult != SubResult::NO_OPEN) {
        UnionContinueTimeUp();
    } else if (reply->unionState == ReceiveCoopUpdate::UnionState::Success) {
        OnAlreadyWon();
    }
}

Task BattleContinueWindow::CoRaidContinue()
{
    using RaidState = ReceiveRaidBattleUpdate::RaidState;
    SendRaidBattleContinue request;
    request.raidBossUniqueId = Record().raid.sessionId;
    PaidContinue::Note();
    const auto reply = co_await AskServer(request, Network::CheckNoneFlags);
    ReceiveDiamond(reply->payDiamond, reply->freeDiamond);
    // Settled before the check for a victory, so that the early return cannot leave a refused
    // payment noted.
    if (reply->subResult != SubResult::SUCCESS)
        PaidContinue::Settle();
    if (Fight().raid->isCoWin) // the exchange has heard of the victory first, and ends the battle
        co_return;
    if (reply->subResult == SubResult::SUCCESS) {
        Revive();
        OnContinued(true);
    } else if (reply->subResult == SubResult::NO_OPEN && reply->raidState == RaidState::Success) {
        // NO_OPEN with a won raid goes to the results, like the union's case.
        OnAlreadyWon();
    } else if (reply->subResult == SubResult::ALREADY_EXECUTED) {
        // The party is stood up and the window closed without a restart, and then the raid is
        // ended here. The flag is set before End is called.
        Revive();
        Fight().raid->isCoWin = true;
        EndWindow(false);
        Fight().End(true, false);
    }
}

void BattleContinueWindow::ReceiveDiamond(int payDiamond, int freeDiamond)
{
    Share::Get().param.userInfo.SetDiamonds(payDiamond, freeDiamond);
    GetDiamondcount();
    // Ends the request in all three kinds of battle. It has to run for refusals too, or the window
    // would go on taking a request to be under way.
    isContinue = false;
}

// So that the exchange with the server no longer reports a fallen party.
void BattleContinueWindow::Revive()
{
    Defeated().ClearDefeat();
    Manager().gamePause = true;
    for (BattleCharaObj* unit : Fight().Units()) {
        // Empty slots have no character to heal. The others come back with full hp, whatever they
        // had left.
        if (unit->IsFilled())
            unit->chara->hp = unit->chara->hpMax;
    }
}

void BattleContinueWindow::OnContinued(bool isExit)
{
    // Both marks go into the save record before the window ends, as a restart may follow from it.
    Record().mission.isDie = Record().mission.isContinue = true;
    CoEndWindow(isExit);
}

void BattleContinueWindow::OnAlreadyWon()
{
    // Nothing was paid, but the party is still revived, so that the defeat's flags and the fallen
    // units do not stand in the way of the victory.
    Revive();
    Share::Get().errorDialog->OpenOK("バトルは終了しています\nダイヤは消費されません\n結果画面へ遷移します");
    Fight().Boss().Model2NotActive(); // not the actor, whose death the victory waits for
    CoEndWindow(false);
}

} // namespace game
