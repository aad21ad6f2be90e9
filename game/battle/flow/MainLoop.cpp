// The main loop. It doesn't step the actors: it saves, starts deaths, drains the action queue, and decides when a wave
// is over.
#include "game/battle/flow/Battle.h"

#include "engine/scene/Object.h"
#include "game/assets/DataLoader.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/flow/TreasureBoxes.h"
#include "game/battle/hud/BaseBattleInfo.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleStamp.h"
#include "game/battle/hud/coop/BattleUnionAction.h"
#include "game/battle/hud/tutorial/BattleTutorial.h"
#include "game/battle/hud/tutorial/BattleTutorial2.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/battle/hud/windows/BattleMenuWindow.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/battle/staging/BattleKamera.h"
#include "game/battle/staging/SkillStaging.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/net/api/Network.h"

namespace game {
namespace {

using namespace BattleUtils;
using UnionState = BattleCoUnion::UnionState;
using RaidState = BattleCoRaid::RaidState;

enum class Outcome { Open, Won, Lost };

// Both count passes of CoFight that aren't paused: the first save falls on the 10th such pass, and
// later ones come 200 passes apart.
constexpr int STEPS_BETWEEN_SAVES = 200, STEPS_TO_FIRST_SAVE = 10;
constexpr float LONGEST_OPENING_WAIT = 1.4f;

void ReleaseActors(Battle& battle)
{
    battle.UiShow(true);
    battle.coUnion->stamp->ButtonShowHide(true);
    for (BattleCharaObj* actor : battle.charaObjList) {
        if (actor->IsAlive()) {
            actor->info->DispObj(true);
            actor->startFlag = true;
        }
    }
    if (battle.IsSingleBoss() || battle.manager->isTutorial)
        Show(battle.header->monsterDeck.unionStatus.obj);
    if (battle.IsSingleBoss())
        battle.header->monsterDeck.unionAction->Init(battle.Boss());
    if (IsQuest(QuestType::Raid) || battle.IsLabyrinthBoss())
        battle.raid->Setup();
}

// Runs after CoMainLoop has cleared gamePause; the other way round, that reset would undo the
// pause set here.
Task CoOpenTutorial(Battle& battle)
{
    battle.manager->gamePause = true;
    battle.tutorial->Play();
    battle.tutorial->PlayCameraCut();
    co_await battle.tutorial->FadeIn();
}

void Aim(const Battle& battle)
{
    battle.target->SetShow(true);
    battle.target->Next();
    if (SaveQB().wave > 1) {
        battle.Cameras().kamera->SetFix();
        battle.Cameras().camera->CameraChangeCullingMask();
    }
}

// A battle that is resumed may be over already.
Outcome JudgeOpening(const Battle& battle)
{
    if (battle.IsLabyrinthTimeUp())
        return Outcome::Lost;
    if (!IsQuest(QuestType::Union))
        return Outcome::Open;
    if (battle.coUnion->unionState == UnionState::Success) {
        for (BattleCharaObj* monster : battle.Monsters())
            monster->Model2NotActive();
        return Outcome::Won;
    }
    if (CheckAnnihilation(battle.Units())) {
        // A fallen party ends the battle unless isContinue is set. In that case the continue
        // window is told and the verdict stays Open, so CoFight still starts.
        if (!battle.coUnion->isContinue)
            return Outcome::Lost;
        battle.defeated->battleContinueWindow->UnionContinueGuest();
    }
    return Outcome::Open;
}

bool IsHeldByError(const Battle& battle)
{
    return (IsCoop() && Api().ErrorFlag()) || battle.coUnion->retireBack || Share::Get().dataloader->IsShowErrorPop();
}

// Counts a defeat once: isDefeated is set at the end, so a second call skips the count and the
// save. A battle already marked as timed out or failed isn't counted either.
void NoteUnionPartyDown(const Battle& battle)
{
    BattleDefeated& defeated = *battle.defeated;
    if (!defeated.isDefeated && !defeated.isTimeUpTest && !defeated.isFailure) {
        SaveQB().allDeadCount = ++battle.coUnion->allDeadCount;
        Share::Get().FileSaveQB();
    }
    defeated.isDefeated = true;
}

// The union's state is asked before the local party, so Success wins even when the units here are
// all down. The cases that break end in Lost, having noted in battle.defeated which kind of loss
// it was.
Outcome JudgeUnion(Battle& battle)
{
    switch (battle.coUnion->unionState) {
    case UnionState::Success: return Outcome::Won;
    case UnionState::Failure: battle.defeated->isFailure = true; break;
    case UnionState::Timeout: battle.defeated->isTimeUpTest = true; break;
    case UnionState::HostRitere:
    case UnionState::HostTimeout: battle.defeated->isHostRetire = true; break;
    default:
        if (!CheckAnnihilation(battle.Units()))
            return Outcome::Open;
        // A Lost verdict ends CoFight's loop, whose own call to Dead won't come round again, so
        // deaths since the last pass are started here.
        battle.Dead();
        NoteUnionPartyDown(battle);
    }
    return Outcome::Lost;
}

Outcome JudgeRaid(const Battle& battle)
{
    if (battle.raid->raidState == RaidState::Success)
        return Outcome::Won;
    // A state other than Success or Battle counts as a loss, and so does a fallen party while the
    // raid is still in Battle.
    const bool goesOn = battle.raid->raidState == RaidState::Battle && !CheckAnnihilation(battle.Units());
    return goesOn ? Outcome::Open : Outcome::Lost;
}

// When both sides are finished, the player has won.
Outcome Judge(Battle& battle)
{
    // No verdict falls during a summon, even if one side is already down; the loop asks again
    // after its next pass.
    if (battle.IsSummonPlaying())
        return Outcome::Open;
    if (IsCoop())
        return IsQuest(QuestType::Union) ? JudgeUnion(battle) : JudgeRaid(battle);
    if (!IsStoryType())
        return Outcome::Open;
    if (IsWaveEnd(battle.Monsters()))
        return Outcome::Won;
    return IsWaveEnd(battle.Units()) || battle.IsLabyrinthTimeUp() ? Outcome::Lost : Outcome::Open;
}

// The body runs once before the first Judge, because Judge sits in the loop's step and comes after
// NextFrame.
TaskOf<Outcome> CoFight(Battle& battle)
{
    BattleManager& manager = *battle.manager;
    Outcome outcome = Outcome::Open;
    for (int stepsToSave = STEPS_TO_FIRST_SAVE; outcome == Outcome::Open; outcome = Judge(battle)) {
        // An error can raise the pause but not lift it: this line leaves gamePause set after the
        // error has gone.
        manager.gamePause |= IsHeldByError(battle);
        if (!manager.IsPause() && --stepsToSave == 0) {
            Share::Get().FileSaveQB();
            stepsToSave = STEPS_BETWEEN_SAVES;
        }
        battle.Dead();
        manager.isMonsterAnnihilation = CheckAnnihilation(battle.Monsters());
        co_await battle.CoQuickEntry();
        co_await NextFrame();
    }
    if (IsCoop() && outcome == Outcome::Won)
        co_await battle.CoEndMotion();
    co_return outcome;
}

} // namespace

void Battle::StartMainLoop()
{
    // The old task is stopped first, so two loops can't drive the same battle. While isLeaving is
    // set, this amounts to a plain stop.
    mainLoopTask.Stop();
    if (!isLeaving)
        mainLoopTask = Run(CoMainLoop());
}

// The task is cut off before it can clear mainLoop or call End, hence the flag is dropped by hand.
void Battle::StopMainLoop()
{
    mainLoop = false;
    mainLoopTask.Stop();
}

Task Battle::CoMainLoop()
{
    isEnding = activeTimePause = manager->gamePause = SaveQB().waveFinish = false;
    mainLoop = true;
    skillCharaObj = nullptr;
    ReleaseActors(*this);
    if (manager->isTutorial)
        co_await CoOpenTutorial(*this);
    Aim(*this);
    if (manager->isTutorial2)
        tutorial2->NextPhase();

    // Taken before the fight, as the units' state changes during it. End gets true if a union
    // party was down on entry and is still down afterwards; a party revived in between and still
    // standing gives false.
    const bool resumeHp0 =
        IsQuest(QuestType::Union) && coUnion->unionState != UnionState::Success && CheckAnnihilation(Units());
    Outcome outcome = JudgeOpening(*this);
    if (outcome == Outcome::Open) {
        TimeLeap(LONGEST_OPENING_WAIT);
        outcome = co_await CoFight(*this);
    }

    const bool win = outcome == Outcome::Won;
    if (IsCoop())
        Api().Indicator(false);
    WindowClose();
    mainLoop = false;
    // The condition is asked anew while waiting, so an effect begun in the meantime also holds End
    // back.
    co_await While([&] { return DropWait(win) > 0 || Effects().playEffectNum > 0; });
    End(win, resumeHp0 && CheckAnnihilation(Units()));
}

// Shortens a long first wait. With 3.0 and 5.0 left and time at 1.4, both gauges gain 3.0, leaving
// 0 and 2.0, so the gap between the actors is kept. With 1.0 as the shortest, nobody gains
// anything: time is the threshold, not the amount added.
void Battle::TimeLeap(float time)
{
    if (manager->isTutorial)
        return;
    float soonest = 0; // an actor with exactly nothing left is passed over
    for (const BattleCharaObj* actor : charaObjList) {
        const float left = actor->chara->atb.timeMax - actor->chara->atb.time;
        if (actor->IsAlive() && (soonest == 0 || left < soonest))
            soonest = left;
    }
    for (const BattleCharaObj* actor : charaObjList) {
        if (actor->IsAlive() && soonest > time)
            actor->chara->atb.time += soonest;
    }
}

// A loss answers 0 whatever is still falling, so CoMainLoop then waits for effects alone.
int Battle::DropWait(bool win) const
{
    int falling = 0;
    for (const BattleCharaObj* monster : Monsters())
        falling += win ? monster->tresure->FallingCount() : 0;
    return falling;
}

void Battle::UiShow(bool on)
{
    header->ShowHide(on);
    footer->ShowHide(on);
}

void Battle::WindowClose()
{
    menu->battleMenuWindow->OnClickBackButton();
    target->CloseDetailWindow();
}

bool Battle::IsMenuPause() const
{
    return manager->menuPause && !IsQuest(QuestType::Union);
}

void Battle::EndCamera()
{
    Cameras().kamera->run = false;
    Cameras().camera->unionSummonCamera.fov = 45;
    skill->staging->ZoomCancel(true);
    Cameras().camera->SetCamera(true);
}

} // namespace game
