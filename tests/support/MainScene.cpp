/*
 * Takes a logged-in game into the scene "Main" and from page to page, and finds the scene's hub
 * for the tests. The sound and bundle data must be ready before the scene is entered, so Start
 * loads them first.
 */
#include "tests/support/MainScene.h"

#include "engine/scene/Scenes.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Param.h"
#include "game/sound/SoundManager.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {

void BeforeMainScene::Start()
{
    OnlineGame::Start();
    AddBlankPages();
    Share& share = Share::Get();
    share.soundMgr->LoadSoundMasterData();
    share.dataloader->Initialize();
    StepUntil([&] { return share.dataloader->IsInitialize(); });
}

void BeforeMainScene::EnterMain(SubPage first)
{
    // Becomes null once the old hub is gone. Without it the wait below could end at once with the
    // hub of the scene being left.
    const Ref<MainManager> earlier = FindHub();
    Model().gameToMain.subpage = first;
    ChangeScene("Main");
    StepUntil([&] { return !earlier && FindHub() && Pages().GetCurrentPage(); });
    Settle();
}

void BeforeMainScene::Open(SubPage id, PageParam param)
{
    Pages().SetPage(id, std::move(param));
    Settle();
}

MainManager* BeforeMainScene::FindHub()
{
    const Object* root = Share::Get().Find("/MainManager");
    return root ? root->Find<MainManager>() : nullptr;
}

MainManager& BeforeMainScene::Hub()
{
    return *Ref<MainManager>(FindHub());
}

void MainScene::Start()
{
    BeforeMainScene::Start();
    EnterMain(firstPage);
    // The login has already cleared its own, so this drops what was sent on the way into the
    // scene.
    server.ForgetRequests();
}

} // namespace game
