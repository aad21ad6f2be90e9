/*
 * Takes a movie from queue to close. Play clears the main frame away and starts a coroutine that
 * fetches what AddFile has queued, then hands the named file to the controller. The controller's
 * completion callback leads to OnClose, which takes the layer down and puts the frame back. Files
 * have to be queued before Play, since the fetch started here adds none itself.
 */
#include "game/device/MovieManager.h"

#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "game/device/MovieController.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/MainStatusBar.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(MovieManager)

namespace {

void ShowFrame(const MainManager& mainManager, bool flag)
{
    mainManager.main->ShowFrame(flag, flag);
    GlobalUI::Get().statusBar->Show(flag);
}

} // namespace

void MovieManager::Init(bool isShowSkipButton)
{
    closeButton->Host().SetActive(isShowSkipButton);
    isMovieEnd = false;
    // Only the first call closes the layer, so a later Init can reset the state without hiding a
    // layer that is open.
    if (!std::exchange(once, true))
        SetActive(false);
}

void MovieManager::SetActive(bool flag)
{
    obj->SetActive(flag);
}

void MovieManager::AddFile(const std::string& file)
{
    movieController->Add(file);
}

void MovieManager::AddFile(const std::vector<std::string>& files)
{
    movieController->Add(files);
}

void MovieManager::Play(const std::string& fileName, Ref<MainManager> main, bool isShowSkipButton, float volume)
{
    // The skip button stays hidden during the download; CoPlay applies the caller's choice once
    // the files are there.
    Init(false);
    mainManager = main;
    if (mainManager)
        ShowFrame(*mainManager, false);
    SetActive(true);
    Run(CoPlay(fileName, isShowSkipButton, volume));
}

Task MovieManager::CoPlay(std::string fileName, bool isShowSkipButton, float volume)
{
    if (!co_await CoLoad())
        co_return;
    closeButton->Host().SetActive(isShowSkipButton);
    movieController->Play(fileName, Guard(this, [this] { OnClose(); }), volume);
}

TaskOf<bool> MovieManager::CoLoad()
{
    // The empty name adds nothing to the queue. The fetch runs as a task of its own, and
    // isLoadFile is what tells that it has ended, for better or worse.
    Run(movieController->CoGetMovieFile(""));
    co_await Until([&] { return movieController->isLoadFile; });
    co_return movieController->access != MovieController::NetworkAccess::Failed;
}

void MovieManager::OnClose()
{
    SetActive(false);
    if (mainManager) {
        ShowFrame(*mainManager, true);
        PlaySound(mainManager->main->GetBgmMypage());
    }
    isMovieEnd = true;
}

void MovieManager::OnSkip()
{
    movieController->Skip();
}

bool MovieManager::IsPlayFile() const
{
    return movieController->isPlayed;
}

void MovieManager::OnUpdate()
{
    movieController->UpdateMe();
}

void MovieManager::OnPause(bool paused)
{
    movieController->OnApplicationPauseMe(paused);
}

} // namespace game
