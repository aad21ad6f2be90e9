/*
 * Carries a story from the request to the return. A scene switch leaves the key and the return
 * scene in fields, from which the scene "Adv" starts the scenario. `EndCheck` then waits for the
 * end and fades out, and `CoReturn` tells the caller and changes the scene.
 */
#include "game/story/player/AdvPlayer.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/Fade.h"
#include "game/framework/kro/Debug.h"
#include "game/net/api/Network.h"
#include "game/sound/SoundManager.h"
#include "game/story/player/Adv.h"
#include "game/story/player/AdvManager.h"
#include "game/ui/framework/TutorialSteps.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game::advEx {
namespace {

constexpr auto FIRST_OPENING = "op_1_1"; // begins in silence

} // namespace

void AdvPlayer::ScenarioStartSwitchScene(std::string key, std::string returnScene, bool useAB, bool isTips)
{
    Share::Get().param.toAdv = {key, returnScene, useAB};
    sce = std::move(key);
    this->returnScene = std::move(returnScene);
    // Otherwise the scene's start would pass on the callback of an earlier story.
    playEndCallback = {};
    ChangeScene("Adv", isTips);
}

void AdvPlayer::ScenarioStart(std::string key, Adv& advClass, std::string returnScene, Callback<> callback)
{
    sce = std::move(key);
    this->returnScene = std::move(returnScene);
    playEndCallback = std::move(callback);
    if (sce == FIRST_OPENING)
        Share::Get().soundMgr->StopBgm();

    // Stopped before the old manager, or the old check would take its end for that of the new
    // story and fade out.
    endCheck.Stop();
    if (advMgr)
        advMgr->Stop();
    advMgr = adv::AdvManager::Load(advClass, sce, true);
    endCheck = Run(EndCheck(advClass));
}

void AdvPlayer::Do()
{
    if (IsLoading())
        Debug::LogError("londing now...");
    else
        advMgr->Do();
}

bool AdvPlayer::IsLoading() const
{
    // Counts as loading too while there is no manager, so `Do` never reaches an empty reference.
    return !advMgr || advMgr->IsLoading();
}

Task AdvPlayer::EndCheck(Ref<Adv> advClass)
{
    co_await Until([&] { return !advMgr || advMgr->IsPlayEnd(); });
    // A failed download takes the whole scene away, and leads to the title.
    if (!advClass) {
        Destroy(Host());
        co_return;
    }
    Signal dark;
    GlobalUI::Get().fade->Out(dark);
    co_await dark;
    advMgr = nullptr;
    // A task of its own, because the callback may call `ScenarioStart`, which stops `endCheck`.
    Run(CoReturn());
}

Task AdvPlayer::CoReturn()
{
    // Copied first, as the callback may start another story and overwrite the field.
    const std::string scene = returnScene;
    playEndCallback();
    if (scene.empty())
        co_return;

    const int step = Share::Get().param.tutorialId;
    // Only steps from SECOND_OPENING up to, but not including, HOME are moved on, so a later step
    // is never set back.
    if (step >= TutorialStep::SECOND_OPENING && step < TutorialStep::HOME)
        co_await Api().CoSendTutorialID(TutorialStep::HOME, false);
    ChangeScene(scene, true);
    // The next story in "Adv" still needs this object.
    if (scene != "Adv")
        Destroy(Host());
}

} // namespace game::advEx
