/*
 * Clears the tips, the indicator, the touch block and the fade from the screen, then waits for the
 * player to leave. The click runs CoLeave, which settles the tutorial step, darkens the screen and
 * only then changes the scene.
 */
#include "game/battle/StillToComeBattle.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/Fade.h"
#include "game/net/api/Network.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/TutorialSteps.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {

REGISTER(StillToComeBattle)

void StillToComeBattle::OnStart()
{
    NOT_BUILT("the battle");
    Share::Get().sceneManagerVeyra->HideTips();
    Api().Indicator(false);
    BlockTouches(false);
    GlobalUI::Get().fade->In({}, true);
}

void StillToComeBattle::OnClickLeave()
{
    // Only the first click finds false here; later ones must not start a second CoLeave.
    if (std::exchange(isLeaving, true))
        return;
    PlaySound("OK2");
    Run(CoLeave());
}

Task StillToComeBattle::CoLeave()
{
    Param& param = Share::Get().param;
    // A step at or past MOVIE is not sent, so nobody is set back.
    if (param.tutorialId < TutorialStep::MOVIE) // or the Main scene would send the player straight back
        co_await Api().CoSendTutorialID(TutorialStep::MOVIE, true);
    Signal dark;
    GlobalUI::Get().fade->Out(dark);
    co_await dark;
    param.gameToMain.Clear();
    ChangeScene("Main", true);
}

} // namespace game
