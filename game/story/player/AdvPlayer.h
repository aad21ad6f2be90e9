// Plays the scenarios of the story. Reached as Share::Get().Adv().
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game::advEx {

class AdvPlayer : public Component {
public:
    // Plays the scenario in a scene of its own, and then changes to `returnScene`.
    void ScenarioStartSwitchScene(std::string key, std::string returnScene, bool useAB, bool isTips);

private:
    Task CoEndScenario(std::string returnScene, bool isTips);
};

} // namespace game::advEx
