/*
 * Plays an actor's break animation through a camera that is shown for its length. CoPlay loads the
 * effect if the actor holds none, places it at the camera, waits frame by frame for its end, then
 * destroys it.
 */
#include "game/battle/staging/BattleBreakCutin.h"

#include "engine/graphics/Camera.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/staging/Stagehands.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(BattleBreakCutin)

constexpr int OVER_MENU = 8, UNDER_MENU = 7;

Task BattleBreakCutin::CoPlay(Ref<BattleCharaObj> charaObj)
{
    if (!charaObj->breakCutinAnimatorWrapper) {
        const Ref<Object> loaded = co_await Stagehands::CoLoadCopy("effect/battle/break", Stagehands::Field().field);
        // Leaves before the camera is shown, so there is nothing to undo.
        if (!loaded)
            co_return;
        loaded->SetLayerBelow(Layer::CutinEffect);
        charaObj->breakCutinAnimatorWrapper = &loaded->FindOrAdd<AnimatorWrapper>();
    }
    const Ref<AnimatorWrapper> animation = charaObj->breakCutinAnimatorWrapper;
    Show(cam);
    cam->fieldOfView = BattleUtils::FOV(60);
    animation->Host().SetWorldPosition(cam->Host().WorldPosition());
    Show(animation);
    PlaySound("Break");
    while (!animation->IsEndAnim()) {
        // Chosen anew each frame, so a pause menu opened midway takes effect at once.
        cam->order = BattleUtils::IsPauseMenuShow(Stagehands::Manager()) ? UNDER_MENU : OVER_MENU;
        co_await NextFrame();
    }
    Hide(cam);
    Destroy(animation->Host());
    // Cleared so that the next break loads a new copy.
    charaObj->breakCutinAnimatorWrapper = nullptr;
}

} // namespace game
