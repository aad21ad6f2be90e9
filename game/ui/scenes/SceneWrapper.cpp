/*
 * Keeps the latest load, and clears its `held` mark when the caller lets the scene in.
 */
#include "game/ui/scenes/SceneWrapper.h"

namespace game {

void SceneWrapper::ChangeSceneAsyncRun()
{
    if (load)
        load->held = false;
}

void SceneWrapper::Load(std::string sceneName, Scenes::Mode mode, bool held)
{
    // Replacing `load` here would lose the one that `ChangeSceneAsyncRun` has to let in.
    if (!IsReady())
        return;
    load = Scenes::Load(std::move(sceneName), mode);
    load->held = held;
}

} // namespace game
