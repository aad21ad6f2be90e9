/*
 * Stands in front of the battle with a single way out. Leaving resets the battle, reports the
 * tutorial step, darkens the screen and then changes to the Main scene, each step waiting for the
 * one before.
 */
#include "game/battle/hud/tutorial/StillToComeBattle.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/Fade.h"
#include "game/net/api/Network.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/TutorialSteps.h"
#include "game/ui/global/Bar.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {

REGISTER(StillToComeBattle)

void StillToComeBattle::OnStart()
{
    GlobalUI::Get().bar->Exit();
}

void StillToComeBattle::OnClickLeave()
{
    // Not set back, so a second tap can't report the step twice.
    if (std::exchange(isLeaving, true))
        return;
    PlaySound("OK2");
    Run(CoLeave());
}

Task StillToComeBattle::CoLeave()
{
    Param& param = Share::Get().param;
    Share::Get().BattleReset();
    co_await Api().CoSendTutorialID(TutorialStep::MOVIE, true); // or the Main scene would send the player straight back
    Signal dark;
    GlobalUI::Get().fade->Out(dark);
    co_await dark;
    param.gameToMain.Clear();
    ChangeScene("Main", true);
}

} // namespace game
