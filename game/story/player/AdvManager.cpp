/*
 * Spawns a manager for one scenario, loads the script and then what its commands need, and hands
 * the commands to the player. Each late update turns a failed load into a stop, and an ended story
 * into the destruction of the object. Until then it places the characters again.
 */
#include "game/story/player/AdvManager.h"

#include "engine/graphics/Screen.h"
#include "engine/scene/Template.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/ScenarioData.h"
#include "game/story/player/script/CmdStr.h"
#include "game/story/player/script/CommandManager.h"
#include "game/story/player/script/CommandPlayer.h"
#include "game/story/player/stage/ObjectManager.h"
#include "game/story/player/stage/SpriteCharacter.h"
#include "game/story/player/window/AdvUI.h"

namespace game::adv {

REGISTER(AdvManager)

AdvManager& AdvManager::Load(Adv& advClass, std::string scenario, bool isAutoDo)
{
    auto& manager = Spawn<AdvManager>("Prefab/Adv/AdvManager");
    manager.isAutoDo = isAutoDo;
    manager.cmdManager->Init(advClass);
    manager.PlaceCharacters();
    // The command manager hosts the task, so that stopping the story ends it.
    manager.loading = manager.cmdManager->Run(manager.CoLoad(std::move(scenario)));
    return manager;
}

// On a long phone the stage grows with its height. There they shrink together, towards the lower edge, or whoever stands
// at a side would lose what he holds.
void AdvManager::PlaceCharacters()
{
    const Vec2 ratio = Service<Screen>().Size() / Cmn::DispSize;
    // Never above 1. Ratios of 1.0 and 1.25 give 0.8: the layers shrink to 0.8, and the feet stand
    // at 0.8 of their usual height above the lower edge.
    const float size = std::min(ratio.x / ratio.y, 1.0f);
    Vec3 feet = characterLayerPos * Vec3(1, SpriteCharacter::ShareOfStage(), 1);
    feet.y = std::lerp(-Cmn::DispSize.y / 2, feet.y, size);
    for (Layer layer : CHARACTER_LAYERS) {
        LayerObject& layerObject = cmdManager->objMgr->GetLayerObject(layer);
        layerObject.SetRest(feet);
        layerObject.Host().scale = {size, size, 1};
    }
}

Task AdvManager::CoLoad(std::string scenario)
{
    // A scenario without a row leaves the window's mode as it was.
    if (const ScenarioData* row = Tables().GetScenarioDataTable().Find(scenario))
        cmdManager->objMgr->GetAdvUI().mode = row->mode;
    co_await cmdManager->SrcLoad(scenario);
    if (!cmdManager->GetCommands().HasRows(scenario)) {
        Log::Warning("The scenario {} has nothing to play", scenario);
        Stop();
        co_return;
    }
    co_await cmdManager->CmdLoad();
    cmdManager->cmdPlayer->SetCmd(cmdManager->GetCommands());
    if (isAutoDo)
        cmdManager->cmdPlayer->Do();
}

void AdvManager::Do()
{
    // With `isAutoDo` the story starts itself after loading, so a call from outside must not start
    // it a second time.
    if (!isAutoDo)
        cmdManager->cmdPlayer->Do();
}

void AdvManager::Stop()
{
    cmdManager->StopAll();
}

bool AdvManager::IsPlayEnd() const
{
    return cmdManager->IsEnd();
}

void AdvManager::OnLateUpdate()
{
    // A load that failed never reaches the start of the story, so nothing else would bring it to
    // an end.
    if (loading.HasFailed())
        Stop();
    if (IsPlayEnd())
        return Destroy(Host());
    // Repeated so that the characters follow a change of the screen's size.
    PlaceCharacters();
}

} // namespace game::adv
