/*
 * Leads through the second tutorial battle one lesson at a time. NextPhase counts up, sets the
 * pause and the hand for the new phase and starts the lessons that open by themselves;
 * ElementTextOpen and EnemySkillEnd wait to be called from the battle. Each lesson calls NextPhase
 * when it is over, which also lifts the pause its window had set, unless the new phase wants one.
 * Init has to come before StartTutorial2, which sets up the windows it spawns.
 */
#include "game/battle/hud/tutorial/BattleTutorial2.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/scene/Template.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/hud/BaseBattleInfo.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/framework/kro/ObjectUtils.h"
#include "game/help/HelpWindow.h"
#include "game/net/api/Network.h"

namespace game {

REGISTER(BattleTutorial2)

namespace {

constexpr auto titleText = "タンデム", elementTitleText = "属性相性バトル";
constexpr int STEP_TANDEM_EXPLAINED = 190;
constexpr int STONES = 10, POINTS_OF_A_STONE = 100;
constexpr float WINDOW_SECONDS = 1.5f, AFTER_WINDOW = 0.5f, BEFORE_ELEMENT_TEXT = 0.5f, AFTER_ENEMY_SKILL = 2;

} // namespace

void BattleTutorial2::Init()
{
    helpWindow = Spawn<HelpWindow>(HelpWindow::SHARED.path, &Host());
    elementWindow = Spawn<HelpWindow>(HelpWindow::SHARED.path, &Host());
    Hide(helpWindow);
    Hide(elementWindow);
}

void BattleTutorial2::StartTutorial2()
{
    elementWindow->Init();
    helpWindow->Init();
}

void BattleTutorial2::OnUpdate()
{
    // Latched, so a tap during the opening animation isn't lost: the window then closes as soon as
    // it is open.
    isWindowClose |= phase == Tutorial2AutoBattleText && Kro::Utils::GetMouseButtonDown();
}

void BattleTutorial2::NextPhase()
{
    // After TandemRun there is nothing left to enter, so pause and hand stay as they are.
    if (++phase > Tutorial2TandemRun)
        return;
    Manager().gamePause = phase == Tutorial2SkillText || phase == Tutorial2TandemNavi;
    ShowHand(phase == Tutorial2TandemNavi);
    switch (phase) {
    case Tutorial2AutoBattleText: WindowOpen(); break;
    case Tutorial2EnemySkill: isEnemyskill = false; break; // an earlier skill doesn't count
    case Tutorial2SkillText: Run(CoTandemTextOpen()); break;
    }
}

void BattleTutorial2::WindowOpen()
{
    Run(CoWindowOpen());
}

Task BattleTutorial2::CoWindowOpen()
{
    Manager().gamePause = true;
    Show(autoBattleWindow);
    co_await autoBattleWindow->CoPlay("Open");
    const double end = Clock::Time() + WINDOW_SECONDS;
    co_await Until([&] { return isWindowClose || Clock::Time() >= end; });
    co_await autoBattleWindow->CoPlay("Close");
    Hide(autoBattleWindow);
    co_await Seconds(AFTER_WINDOW);
    NextPhase();
}

Task BattleTutorial2::CoShowHelp(Ref<HelpWindow> window, std::string title)
{
    Signal<bool> closed;
    Manager().gamePause = true;
    Show(window);
    window->CatIdZeroOpen(title, closed);
    co_await closed;
    NextPhase();
}

Task BattleTutorial2::ElementTextOpen()
{
    // Set before the first wait, so a second call can't open the window again while this one is
    // pending.
    if (std::exchange(isElementText, true))
        co_return;
    co_await Seconds(BEFORE_ELEMENT_TEXT);
    co_await CoShowHelp(elementWindow, elementTitleText);
}

Task BattleTutorial2::EnemySkillEnd()
{
    // The flag is set even in another phase, which is why NextPhase clears it on entering
    // Tutorial2EnemySkill.
    if (std::exchange(isEnemyskill, true) || phase != Tutorial2EnemySkill)
        co_return;
    co_await Seconds(AFTER_ENEMY_SKILL);
    // Ten times 100 points, 1000 in all, stock the links for the Tandem that is explained next.
    for (int stone = 0; stone < STONES; ++stone)
        Fight().footer->linkstock->Add(POINTS_OF_A_STONE);
    NextPhase();
}

Task BattleTutorial2::CoTandemTextOpen()
{
    // CoShowHelp has already moved on to Tutorial2TandemNavi when the step is sent, so the player
    // doesn't wait for the network.
    co_await CoShowHelp(helpWindow, titleText);
    co_await CoSendTutorialID(STEP_TANDEM_EXPLAINED);
}

void BattleTutorial2::ShowHand(bool isShown)
{
    SetActive(handImage.Get(), isShown);
    hint->SetActive(isShown);
    handImage->Host().SetWorldPosition(UnitAt(0).info->Host().WorldPosition());
}

void BattleTutorial2::CheckPress(bool isActive)
{
    // The phase is tested first, so isPress keeps its value outside the lesson. Within it the
    // animation starts only on a change: true on thirty calls in a row plays "Trace" once.
    if (phase == Tutorial2TandemNavi && std::exchange(isPress, isActive) != isActive)
        handImage->Play(isPress ? "Trace" : "Press");
}

void BattleTutorial2::MissionFlag()
{
    std::ranges::fill(Record().mission.isMissionSuccess, true);
    std::ranges::fill(Record().mission.isMissionClearOnce, false);
}

Task BattleTutorial2::CoSendTutorialID(int tutorialId)
{
    return Api().CoSendTutorialID(tutorialId, false);
}

} // namespace game
