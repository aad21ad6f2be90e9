/*
 * Carries a player out of a battle. Opening the window clears the panels of the continue and, in
 * most cases, holds the battle; the button then starts ChangeScene, unless a party that has just
 * fallen is still owed its continue. From there one coroutine sends the battle data, then the
 * request that fits the kind of battle, and only after that ends the saved battle, fades out and
 * moves on.
 */
#include "game/battle/hud/windows/PostingConfirmWindow.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/UnionBattleRetire.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/Fade.h"
#include "game/labyrinth/LabyrinthQuestEnd.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/CoopMessages.h"
#include "game/net/messages/coop/RaidBattleMessages.h"
#include "game/net/messages/quest/QuestEndMessages.h"
#include "game/present/AchievementNotify.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/ReturnPages.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {

REGISTER(PostingConfirmWindow)

void PostingConfirmWindow::OpenPostingWindow(RetireType type)
{
    // Kept for the later press of the button, which decides by it.
    retireType = type;
    ContinueWindow().HidePanels();
    ContinueWindow().UnionBattleRetireWindow->ResetUnionBattleRetireWindow();
    Open();
    if (!IsUnion() || type == RetireType::Other) // the host's continue may yet raise a fallen member who has given up
        HoldBattle();
}

// So that neither a late blow nor an answer of the server leads elsewhere.
void PostingConfirmWindow::HoldBattle()
{
    // Union and raid battles are stopped through their own objects; gamePause is used for the
    // other kinds only.
    if (IsUnion())
        Fight().coUnion->Stop();
    else if (IsRaid())
        Fight().raid->Stop();
    else
        Manager().gamePause = true;
}

void PostingConfirmWindow::OnclickCancelButton()
{
    // A party that has fallen behind this window is offered its continue first. Only a quest's can.
    const bool isJustDown = retireType == RetireType::Other && AreUnitsDown() && !Defeated().isOpenContinue;
    // Lifting the pauses undoes HoldBattle, so the battle can run on to the offer. A player who
    // gave up, or whose continue has already been opened, goes straight to ChangeScene.
    if (isJustDown && !CheckEndUnionBattle())
        Manager().menuPause = Manager().gamePause = false;
    else
        ChangeScene();
}

bool PostingConfirmWindow::CheckEndUnionBattle() const
{
    const BattleDefeated& defeated = Defeated();
    return defeated.isFailure || defeated.isWaitTimeUp || defeated.isTimeUpTest || defeated.isHostRetire;
}

void PostingConfirmWindow::ChangeScene()
{
    // Leave lets one way out through. A second press, or another exit that came first, ends here,
    // so no second coroutine sends its requests.
    if (!Fight().Leave())
        return;
    // For a union member who gave up, the opening left the battle running, and this is where it
    // stops.
    HoldBattle();
    Show(Host());
    Fight().Run(CoLeave());
}

Task PostingConfirmWindow::CoLeave()
{
    co_await Share::Get().achievementNotify->CoSendBattleData();
    if (IsUnion())
        co_await EndUnionBattleNetwork();
    else if (IsRaid())
        co_await EndRaidBattleNetwork();
    else
        co_await (IsLabyrinth() ? CoLabyrinthEnd() : CoQuestEnd());
    co_await ChangeScene2();
}

Task PostingConfirmWindow::CoQuestEnd()
{
    SendQuestEnd request;
    request.result = SendQuestEnd::Result::GivenUp;
    // One entry for each mission of the battle, all left at their default value.
    request.newMissions.resize(Record().mission.isMissionSuccess.size());
    co_await AskServer(request, Network::CheckNoneFlags);
}

Task PostingConfirmWindow::CoLabyrinthEnd()
{
    using enum SendLabyrinthQuestEnd::State;
    // Fallen units are tested before the clock: a party that is down when gameTime is 0 reports
    // GameOver, not TimeOver. Retire remains for a party that still stands with time left.
    co_await CoLabyrinthQuestEnd(AreUnitsDown() ? GameOver : Record().labyrinth.gameTime == 0 ? TimeOver : Retire);
}

Task PostingConfirmWindow::EndUnionBattleNetwork()
{
    SendCoopRetire request;
    request.sessionId = Record().unionSessionId;
    co_await AskServer(request, Network::CheckNoneFlags);
}

Task PostingConfirmWindow::EndRaidBattleNetwork()
{
    SendRaidBattlePullout request;
    request.raidBossUniqueId = Record().raid.sessionId;
    co_await AskServer(request, Network::CheckNoneFlags);
}

Task PostingConfirmWindow::ChangeScene2()
{
    GameToMain& handOver = Share::Get().param.gameToMain;
    Record().ResumeClearSave();
    // Cleared before subpage is written, or the page to return to would be lost as well.
    handOver.Clear();
    handOver.subpage = RestartQuestByBattle(Record().questId);
    PlaySound("OK2");
    // Back to normal speed before the fade, so that a changed time scale is not carried into the
    // next scene.
    Clock::SetScale(1);

    // The scene is changed only after the fade has raised this signal, so the player does not see
    // the switch.
    Signal dark;
    GlobalUI::Get().fade->Out(dark, true);
    co_await dark;
    // A raid goes on to its result, the other kinds return to the Main scene.
    if (IsRaid())
        Fight().OnResult();
    else
        game::ChangeScene("Main", true);
}

} // namespace game
