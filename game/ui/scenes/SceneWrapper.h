// Loads one scene at a time, and can hold it back until its caller lets it in. A request while one runs is ignored.
#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Scenes.h"
#include "game/Prelude.h"

namespace game {

class SceneWrapper : public Component {
public:
    void ChangeSceneAsync(std::string sceneName, bool isLoadedWait)
    {
        Load(std::move(sceneName), Scenes::Mode::Replace, isLoadedWait);
    }
    void AddSceneAsync(std::string sceneName, bool isLoadedWait)
    {
        Load(std::move(sceneName), Scenes::Mode::Add, isLoadedWait);
    }
    void ChangeScene(std::string sceneName) { ChangeSceneAsync(std::move(sceneName), false); }
    void AddScene(std::string sceneName) { AddSceneAsync(std::move(sceneName), false); }

    // No load runs.
    bool IsReady() const { return !load || load->isDone; }
    // A scene is prepared and waits to be let in.
    bool IsReadyAsync() const { return !IsReady(); }
    void ChangeSceneAsyncRun();

private:
    void Load(std::string sceneName, Scenes::Mode mode, bool held);

    std::shared_ptr<SceneLoad> load;
};

} // namespace game
