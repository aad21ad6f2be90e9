/*
 * Brings the present world to a player logged in at a local server, and can then open a page of
 * the Main scene. The steps build on one another: settings, tables, their dates, blank pages, an
 * account, and last the login. Login and page change are coroutines, and StepThrough runs the
 * world's frames until such a task has ended, so a caller gets control back with everything in
 * place.
 */
#include "tests/support/SampleGame.h"

#include "engine/base/MainThread.h"
#include "engine/io/Files.h"
#include "engine/scene/World.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveLogin.h"
#include "game/data/master/Catalogue.h"
#include "game/net/api/Credentials.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "server/host/Season.h"
#include "tests/support/BlankPages.h"
#include "tests/support/Online.h"
#include "tests/support/SampleTables.h"

namespace game {
namespace {

// The account is taken by value, so that it lives in the coroutine's frame while the login is
// awaited.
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

Task CoEnterMain(SubPage id)
{
    Share::Get().param.gameToMain.subpage = id;
    ChangeScene("Main");
    const Ref<Main> main = co_await Until([] { return World::Get().Find<Main>(); });
    // That Main exists is not enough: its first page may still be loading or sliding in.
    co_await Until([&] { return main->GetCurrentPage() && !World::Get().IsAnythingMoving(); });
}

// As the title would download them.
void DateTables(int64_t now)
{
    for (const MasterFile& file : MasterFiles()) {
        const std::string path = fmt::format("{}/host/master/{}.json", Files::PackagedFolder(), file.name);
        const std::string text = Files::ReadText(path).value_or("");
        // Files that the dating leaves unchanged keep the tables which LoadSampleTables has just
        // stored.
        if (const std::string dated = server::Dated(text, server::SeasonEndAt(now)); dated != text)
            Tables().LoadFile(file, dated);
    }
}

void PrepareSampleGame(bool isGrown)
{
    server::Server& server = Service<server::Server>();
    LoadSettingsFor(server);
    Share::Get();
    LoadSampleTables();
    DateTables(server.Now());
    AddBlankPages();
    const server::Account account = server.CreateAccount();
    if (isGrown)
        isSamplePlayerMaxedOut ? server.MaxOutPlayer() : server.GrowPlayer();
    StepThrough(CoLogIn(account));
}

} // namespace

void PrepareSampleGame()
{
    PrepareSampleGame(false);
}

void PrepareGrownSampleGame()
{
    PrepareSampleGame(true);
}

void ShowPage(SubPage id, const std::function<PageParam()>& prepare)
{
    PrepareGrownSampleGame();
    // Stored before Main is entered; without `prepare` the parameter stays as it was.
    if (prepare)
        Share::Get().param.gameToMain.param = prepare();
    StepThrough(CoEnterMain(id));
}

void StepThrough(Task task)
{
    // A minute of game time, after which a task that waits for something that does not come ends
    // in an error.
    constexpr int MOST_FRAMES = 60 * Clock::FRAME_RATE;
    const TaskHandle running = RunDetached(std::move(task));
    for (int frame = 0; running.IsRunning(); ++frame) {
        if (frame > MOST_FRAMES)
            Raise("The sample game does not come to rest");
        // Slow loading gets up to 100 ms of real time before each frame, and so uses up fewer of
        // the frames allowed.
        MainThread::AwaitPendingWork(std::chrono::milliseconds(100));
        World::Get().Step();
    }
}

} // namespace game
