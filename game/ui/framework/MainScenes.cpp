// How the Main scene is left.
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/Fade.h"
#include "game/help/TipsView.h"
#include "game/story/player/AdvPlayer.h"
#include "game/ui/framework/BasePage.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {

void Main::ChangeScene(std::string sceneName, bool isTips)
{
    Run(CoChangeScene(std::move(sceneName), isTips));
}

Task Main::CoChangeScene(std::string sceneName, bool isTips)
{
    if (co_await CoEndMain())
        game::ChangeScene(sceneName, isTips);
}

void Main::ChangeSceneAdv(std::string scenarioKey, std::string returnSceneName, SubPage beginPage, bool isTips)
{
    Run(CoChangeSceneAdv(std::move(scenarioKey), std::move(returnSceneName), beginPage, isTips));
}

Task Main::CoChangeSceneAdv(std::string scenarioKey, std::string returnSceneName, SubPage beginPage, bool isTips)
{
    if (!co_await CoEndMain())
        co_return;
    Share::Get().param.gameToMain.subpage = beginPage;
    Share::Get().Adv()->ScenarioStartSwitchScene(scenarioKey, returnSceneName, true, isTips);
}

TaskOf<bool> Main::CoEndMain()
{
    if (std::exchange(isChangeScene, true))
        co_return false;

    Fade& fade = *GlobalUI::Get().fade;
    Signal dark;
    fade.Out(dark, fade.IsOut()); // from a dark screen, the page would flash up again
    // A change of page would take the fade over, or leave the same page a second time.
    pageChange.Stop();
    co_await dark;
    if (isChange)
        EndChange();
    StopEntry();
    try {
        co_await CoLeavePage(std::make_shared<BasePageParam>());
    } catch (...) {
        Log::CurrentException(); // the page goes with the scene all the same
    }
    co_return true;
}

// A page that still loads would say that it has come when it is already being left, and the scene would wait for ever.
void Main::StopEntry()
{
    if (BasePage* page = GetCurrentPage(); page && page->state == BasePage::State::None)
        page->StopTasks();
}

void Main::ChangeSceneBattle(const QuestStartData& startData)
{
    SetBattleData(startData);
    ChangeScene("Battle", true);
}

void Main::ChangeSceneAdvBattle(const QuestStartData& startData, std::string scenarioKey)
{
    SetBattleData(startData);
    ChangeSceneAdv(std::move(scenarioKey), "Battle", SubPage::Empty, true);
}

void Main::ChangeSceneUnionBattle(const QuestStartData& startData, int64_t sessionId, bool isHost)
{
    SetBattleData(startData);
    MainToGame& toGame = Share::Get().param.mainToGame;
    toGame.unionSessionId = sessionId;
    toGame.unionHost = isHost;
    GlobalUI::Get().tipsView->isUnion = true;
    LeaveForBattleWithoutItemQuest();
}

void Main::ChangeSceneRaidBattle(
    const QuestStartData& startData, int64_t bossUniqueId, int bossLv, int bossDataId, SubPage pageAfter)
{
    SetBattleData(startData);
    Share::Get().param.mainToGame.raid = {bossUniqueId, bossLv, bossDataId, pageAfter};
    GlobalUI::Get().tipsView->isUnion = false;
    LeaveForBattleWithoutItemQuest();
}

void Main::ChangeSceneLabyrinthBattle(const QuestStartData& startData, int iconId, int battleLimitSec)
{
    SetLabyrinthBattleData(startData);
    Share::Get().param.mainToGame.labyrinth = {.afterSubPage = currentPageId, .iconId = iconId, .time = battleLimitSec};
    LeaveForBattleWithoutItemQuest();
}

void Main::LeaveForBattleWithoutItemQuest()
{
    Share::Get().save.questItemId = 0;
    Share::Get().FileSave();
    ChangeScene("Battle", true);
}

} // namespace game
