#include "game/story/player/AdvManager.h"

#include "engine/scene/Template.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/ScenarioData.h"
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

void AdvManager::PlaceCharacters()
{
    const Vec3 feet = characterLayerPos * Vec3(1, SpriteCharacter::ShareOfStage(), 1);
    for (Layer layer : CHARACTER_LAYERS)
        cmdManager->objMgr->GetLayerObject(layer).SetRest(feet);
}

Task AdvManager::CoLoad(std::string scenario)
{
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
    if (loading.HasFailed())
        Stop();
    if (IsPlayEnd())
        return Destroy(Host());
    PlaceCharacters();
}

} // namespace game::adv
