#include "game/story/player/AdvPlayer.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/net/api/Network.h"
#include "game/ui/framework/TutorialSteps.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game::advEx {

void AdvPlayer::ScenarioStartSwitchScene(std::string key, std::string returnScene, bool useAB, bool isTips)
{
    Share::Get().param.toAdv = {key, returnScene, useAB};
    NOT_BUILT("playing the scenario " + key);
    Run(CoEndScenario(std::move(returnScene), isTips));
}

Task AdvPlayer::CoEndScenario(std::string returnScene, bool isTips)
{
    const int step = Share::Get().param.tutorialId;
    if (step >= TutorialStep::SECOND_OPENING && step < TutorialStep::HOME)
        co_await Api().CoSendTutorialID(TutorialStep::HOME, false);
    ChangeScene(returnScene, isTips);
}

} // namespace game::advEx
