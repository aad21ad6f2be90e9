/*
 * Changes scenes in a chain of coroutines. Each change waits for the one before it and for the
 * wrapper, covers the screen if asked to, goes through the empty scene, drops sounds and bundles
 * there, and only then loads the new scene. The free function at the end joins the same chain
 * through `Share`.
 */
#include "game/ui/scenes/SceneManagerVeyra.h"

#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/AppSetting.h"
#include "game/core/state/Share.h"
#include "game/help/TipsView.h"
#include "game/net/api/Network.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/MainStatusBar.h"
#include "game/ui/scenes/SceneWrapper.h"

namespace game {

void SceneManagerVeyra::ChangeScene(std::string sceneName, bool isViewTips, Callback<> onComplete)
{
    if (sceneName == "main") // as the story page spells it
        sceneName = "Main";
    // The old handle goes in as the task to wait for and the new one takes its place, so a third
    // call waits for the second.
    lastChange = Run(CoChangeScene(lastChange, std::move(sceneName), isViewTips, std::move(onComplete)));
}

void SceneManagerVeyra::HideTips()
{
    GlobalUI::Get().tipsView->Hide();
}

Task SceneManagerVeyra::CoChangeScene(
    TaskHandle previous, std::string sceneName, bool isViewTips, Callback<> onComplete)
{
    Share& share = Share::Get();
    SceneWrapper& wrapper = *share.sceneWrapper;
    const auto isReady = [&] { return wrapper.IsReady(); };
    co_await previous;
    // The wrapper ignores a request while a load runs, so a change asked for without this wait
    // could be lost.
    co_await Until(isReady);

    share.network->ClearOnNotice();
    share.appSetting->SleepEnable();
    if (isViewTips)
        co_await CoShowTips();

    // Showing the tips takes time in which another load may have begun, so this is checked again.
    co_await Until(isReady);
    wrapper.ChangeScene("MemoryRelease");
    co_await Until(isReady);
    ReleaseSoundsAndBundles();

    // To release the old scene, to read the new one and to copy it each takes a good part of a frame.
    co_await NextFrame();
    // Held until the coroutine ends, so the template is still in use when `ReleaseUnused` runs
    // below.
    const std::shared_ptr<Template> scene = Resources::Load<Template>("Scene/" + sceneName);
    co_await NextFrame();
    wrapper.ChangeScene(sceneName);
    GlobalUI::Get().statusBar->Show(sceneName != "Title" && sceneName != "DownloadAssetBundle");
    Resources::ReleaseUnused();
    onComplete();
    // Keeps this task running until the new scene is in, since `IsMoving` and the next change go
    // by its end.
    co_await Until(isReady);
}

Task SceneManagerVeyra::CoShowTips()
{
    TipsView& tips = *GlobalUI::Get().tipsView;
    co_await tips.Init();
    Signal covered;
    tips.Show(covered);
    co_await covered;
}

void SceneManagerVeyra::ReleaseSoundsAndBundles()
{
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
