// Every change of scene after boot. It passes through the empty scene "MemoryRelease", so that two scenes are never
// loaded at once; sounds and bundles are dropped there, and only the music plays on. Changes run one after the other.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class SceneManagerVeyra : public Component {
public:
    // With `isViewTips` the loading tips cover the change until the new scene calls `HideTips`.
    // `onComplete` comes just before the new scene does.
    void ChangeScene(std::string sceneName, bool isViewTips, Callback<> onComplete = {});
    void HideTips();
    // Ends when the tips cover the screen.
    Task CoShowTips();

    bool IsMoving() const override { return lastChange.IsRunning(); }

private:
    Task CoChangeScene(TaskHandle previous, std::string sceneName, bool isViewTips, Callback<> onComplete);
    void ReleaseSoundsAndBundles();

    TaskHandle lastChange;
};

// Through the one of `Share`.
void ChangeScene(std::string sceneName, bool isViewTips = false, Callback<> onComplete = {});

} // namespace game
