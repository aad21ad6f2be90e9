#include "tests/support/SampleGame.h"

#include "engine/base/MainThread.h"
#include "engine/scene/World.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/SaveLogin.h"
#include "game/net/api/Credentials.h"
#include "game/sound/SoundManager.h"
#include "tests/support/Online.h"
#include "tests/support/SampleTables.h"

namespace game {
namespace {

Task CoLogIn(server::Account account)
{
    Share& share = Share::Get();
    share.saveLogin.publicUserId = account.id;
    share.saveLogin.loginKey = ToLoginKey(account.loginKey).value();
    if (!co_await Api().CoLogin(true))
        Raise("The login failed");
    Api().Indicator(false);
    share.soundMgr->LoadSoundMasterData();
    share.dataloader->Initialize();
    co_await Until([&] { return share.dataloader->IsInitialize(); });
}

} // namespace

void PrepareSampleGame()
{
    server::Server& server = Service<server::Server>();
    LoadSettingsFor(server);
    Share::Get();
    LoadSampleTables();
    for (const TaskHandle login = RunDetached(CoLogIn(server.CreateAccount())); login.IsRunning(); World::Get().Step())
        MainThread::AwaitPendingWork(std::chrono::milliseconds(100));
}

} // namespace game
