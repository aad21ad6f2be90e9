/*
 * Changes scenes one after another, with an emptying step in between. Each call starts a task that
 * first waits for the one before it, so requests made in quick succession are carried out in
 * order. On the way to the new scene the task goes through "MemoryRelease", where sounds and
 * bundles are let go.
 */
#include "game/boot/SceneManagerVeyra.h"

#include "engine/scene/Resources.h"
#include "game/assets/DataLoader.h"
#include "game/boot/SceneWrapper.h"
#include "game/core/state/AppSetting.h"
#include "game/core/state/Share.h"
#include "game/net/api/Network.h"
#include "game/sound/SoundManager.h"

namespace game {

void SceneManagerVeyra::ChangeScene(std::string sceneName, bool isViewTips, Callback<> onComplete)
{
    // The old handle is passed on before the new one replaces it, so the task waits for its
    // predecessor and not for itself.
    lastChange = Run(CoChangeScene(lastChange, std::move(sceneName), isViewTips, std::move(onComplete)));
}

void SceneManagerVeyra::HideTips()
{
    NOT_BUILT("SceneManagerVeyra: hiding the tips");
}

Task SceneManagerVeyra::CoChangeScene(
    TaskHandle previous, std::string sceneName, bool isViewTips, Callback<> onComplete)
{
    Share& share = Share::Get();
    SceneWrapper& wrapper = *share.sceneWrapper;
    const auto isReady = [&] { return wrapper.IsReady(); };
    co_await previous;
    co_await Until(isReady);

    share.network->ClearOnNotice();
    share.appSetting->SleepEnable();
    if (isViewTips)
        co_await CoShowTips();

    co_await Until(isReady);
    wrapper.ChangeScene("MemoryRelease");
    co_await Until(isReady);
    // Done between the two scenes, when the old one has given way and the new one has not yet
    // asked for its own.
    ReleaseSoundsAndBundles();

    wrapper.ChangeScene(sceneName);
    NOT_BUILT("SceneManagerVeyra: the status bar shows unless the scene is Title or DownloadAssetBundle");
    Resources::ReleaseUnused();
    // Called once the change has been requested, not when the new scene is ready. Who needs the
    // scene itself has to wait further.
    onComplete();
    // Keeps this task, and with it the next change in line, from finishing before the scene is
    // there.
    co_await Until(isReady);
}

Task SceneManagerVeyra::CoShowTips()
{
    NOT_BUILT("SceneManagerVeyra: showing the tips");
    co_return;
}

void SceneManagerVeyra::ReleaseSoundsAndBundles()
{
    // Playback is stopped before the unloading, so that no sound is taken away while it plays.
    SoundManager& sound = *Share::Get().soundMgr;
    sound.StopSe();
    sound.StopVoice();
    sound.UnloadSe();
    sound.UnloadVoice();
    Share::Get().dataloader->UnLoadRequestAllExclusionBGM();
}

void ChangeScene(std::string sceneName, bool isViewTips, Callback<> onComplete)
{
    Share::Get().sceneManagerVeyra->ChangeScene(std::move(sceneName), isViewTips, std::move(onComplete));
}

} // namespace game
