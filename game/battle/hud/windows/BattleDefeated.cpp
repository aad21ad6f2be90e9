/*
 * Chooses what the player sees once a battle is lost. Open clears the menu and the posting window
 * out of the way and branches on the kind of battle. A union battle passes on to OpenUnion, which
 * tests the shared flags in a fixed order and ends in a notice, the continue offer or the choices
 * after a wipe-out. The windows themselves belong to BattleContinueWindow, and ClearDefeat resets
 * the flags of the defeat once the party is up again.
 */
#include "game/battle/hud/windows/BattleDefeated.h"

#include "engine/scene/Template.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleStamp.h"
#include "game/battle/hud/coop/UnionBattleCheer.h"
#include "game/battle/hud/coop/UnionBattleRetire.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/battle/hud/windows/BattleMenuWindow.h"
#include "game/battle/hud/windows/PostingConfirmWindow.h"
#include "game/battle/tandem/BattleTouchObj.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(BattleDefeated)

using Notice = UnionBattleRetire::Notice;

// A template of its own, for the same reason as the menu's.
void BattleDefeated::OnCreate()
{
    battleContinueWindow = Spawn<BattleContinueWindow>("Prefab/Battle/Window/Continue", &Host());
}

void BattleDefeated::Init()
{
    isOpenContinue = true;
    isUnionBattle = IsUnion();
    isRaidBattle = IsRaid();
    isLabyrinthBattle = IsLabyrinth();
}

void BattleDefeated::Open()
{
    BattleContinueWindow& window = *battleContinueWindow;
    Init();
    PlaySound("WindowOpen");
    // Closing the menu also lifts its pause and enables the deck's touch object, which is then
    // cleared below.
    Fight().menu->battleMenuWindow->CloseWindow();
    window.postingConfirmWindow->CloseWindow();
    window.SetButtonsUsable(true);
    Fight().footer->unitDeck.touchObj->Clear();

    // A labyrinth battle with no game time left is reported as a time-up. Raids take the last
    // branch, together with quests.
    if (isLabyrinthBattle)
        window.LabyrinthRetire(Record().labyrinth.gameTime <= 0);
    else if (isUnionBattle)
        OpenUnion();
    else
        window.OpenContinueWindow();
}

void BattleDefeated::OpenUnion()
{
    // The order ranks the causes: for a guest, the host's retirement outweighs a time-up, and both
    // outweigh a failure. The two death flags count only when none of these applies.
    if (isHostRetire && !isUnionHost) {
        HostRetireGuestEnd();
    } else if (isTimeUpTest) {
        battleContinueWindow->UnionAnnihilation();
        battleContinueWindow->ShowUnionNotice(Notice::TimeUp);
    } else if (isFailure) {
        UnionFailure();
    } else if (isHostDead && isAllDead) {
        AllDead();
    } else if (isHostDead) {
        UnionContinueWindow();
    } else {
        UnionNormalDead();
    }
}

void BattleDefeated::UnionNormalDead()
{
    // A count of 1 is handled as a wipe-out: both flags are set before AllDead runs, and the save
    // record learns of it through SetAllDead. With a count of 2 the player gets the continue
    // window instead.
    if (Fight().coUnion->CheckAliveUser() == 1) {
        isDefeated = true;
        SetAllDead(true);
        return AllDead();
    }
    Fight().coUnion->stamp->StampWindowShowHide(false);
    Fight().coUnion->stamp->StampWindowHide(true);
    UnionContinueWindow();
}

void BattleDefeated::UnionContinueWindow()
{
    isDefeated = true;
    battleContinueWindow->UnionBattleRetireWindow->cheer->Init();
    battleContinueWindow->UnionBattleContinue();
}

void BattleDefeated::AllDead()
{
    // After the host has retired there is nothing left to offer: the host's default objects are
    // only hidden, while a guest gets the notice as well.
    if (!isHostRetire)
        return AllAnnihilation();
    Fight().coUnion->stamp->StampWindowHide(false);
    battleContinueWindow->UnionBattleRetireWindow->UnionDefaultObjHide();
    if (!isUnionHost)
        HostRetireGuestEnd();
}

void BattleDefeated::AllAnnihilation()
{
    battleContinueWindow->UnionAnnihilation();
    // Only an exact 0 means that no continue is left, so -1, for any number, goes on to the
    // choices below. Setting isFailure makes a later OpenUnion show the failure again.
    if (userContinueCnt == 0) {
        isFailure = true;
        UnionFailure();
    } else if (isUnionHost) {
        battleContinueWindow->UnionAllRetireHost();
    } else {
        battleContinueWindow->UnionAllRetire();
    }
}

// Makes the same choice as AllAnnihilation, but can be entered while a decision is pending. A host
// whose count-down runs is left alone, and a guest who already waits for the host gets that window
// back.
void BattleDefeated::CoUnionContinueWindow()
{
    BattleContinueWindow& window = *battleContinueWindow;
    const UnionBattleRetire& retire = *window.UnionBattleRetireWindow;
    Fight().coUnion->stamp->StampWindowHide(false);
    if (userContinueCnt == 0) {
        window.ShowUnionNotice(Notice::NoContinue);
    } else if (isUnionHost) {
        if (!window.isHostRetireWait)
            window.UnionAllRetireHost();
    } else if (retire.isHostWait) {
        window.UnionBattleRetireWindow->WaitHostReOpen();
    } else {
        window.UnionAllRetire();
    }
}

void BattleDefeated::UnionFailure()
{
    battleContinueWindow->UnionAnnihilation();
    battleContinueWindow->ShowUnionNotice(Notice::Failure);
}

void BattleDefeated::HostRetireGuestEnd()
{
    // The notice on display is compared first, so repeated calls do not open it again.
    if (battleContinueWindow->UnionBattleRetireWindow->notice != Notice::HostRetire)
        battleContinueWindow->ShowUnionNotice(Notice::HostRetire);
}

void BattleDefeated::SetAllDead(bool value)
{
    isAllDead = Record().isAllDead = value;
}

void BattleDefeated::ClearDefeat()
{
    isDefeated = isWaitTimeUp = isHostRetire = isHostDead = isOpenContinue = false;
    battleContinueWindow->isHostRetireWait = battleContinueWindow->isRetire = false;
    SetAllDead(false);
}

} // namespace game
