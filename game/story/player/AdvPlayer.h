// The one way into a story and out of it, reached as `Share::Get().Adv()`. It changes to the scene "Adv", has a manager
// play the scenario there, fades out when that has ended, and goes on to the caller's scene, where it destroys itself.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {
class Adv;
}
namespace game::adv {
class AdvManager;
}

namespace game::advEx {

class AdvPlayer : public Component {
public:
    // Scripts always come from bundles, whatever `useAB` says.
    void ScenarioStartSwitchScene(std::string key, std::string returnScene, bool useAB, bool isTips);

    // Within the story's scene. With an empty `returnScene` it stays, and only the callback tells of the end.
    void ScenarioStart(std::string key, Adv& advClass, std::string returnScene, Callback<> callback = {});
    void ScenarioStart(Adv& advClass) { ScenarioStart(sce, advClass, returnScene, playEndCallback); }

    void Do();
    bool IsLoading() const;
    const std::string& Scenario() const { return sce; }

private:
    Task EndCheck(Ref<Adv> advClass);
    Task CoReturn();

    Ref<adv::AdvManager> advMgr;
    std::string sce, returnScene;
    Callback<> playEndCallback;
    TaskHandle endCheck;
};

} // namespace game::advEx
