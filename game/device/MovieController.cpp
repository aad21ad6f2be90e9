/*
 * Downloads queued movie files behind a progress bar and plays one movie at a time. Add fills the
 * queue and CoGetMovieFile empties it, reporting through access and isLoadFile. Play starts the
 * player, whose events lead through OnEnd or GiveUp to Complete, which calls the caller's
 * callback. The owner has to call UpdateMe regularly, since it steps the player and counts down
 * the delay after a pause.
 */
#include "game/device/MovieController.h"

#include "engine/base/Clock.h"
#include "engine/base/Math.h"
#include "engine/scene/Waits.h"
#include "engine/ui/TextureImage.h"
#include "engine/video/VideoPlayer.h"
#include "game/core/state/FileLoader.h"
#include "game/core/state/Share.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/ProgressBar.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {

REGISTER(MovieController)

namespace {

constexpr const char* DIALOG_TITLE = "確認";
constexpr const char* ERROR_MESSAGE = "お使いの端末には対応していないため\n再生できません";
constexpr const char* RETRY_MESSAGE = "サーバーとの通信が切れました\n(エラー番号:2097168)\n\nリトライしますか？";
constexpr float PROGRESS_OF_FILE = 100;
constexpr float maxResumeTime = 1.5f;

void ShowProgress(bool show)
{
    GlobalUI::Get().progressBar->Set(show, "Loading...", 0);
}

} // namespace

// Hooks up the player's events on the first call only, or each would be handled several times.
// Play passes true and so leaves the result of an earlier download in isLoadFile.
void MovieController::Init(bool isPlay)
{
    if (!std::exchange(isOnce, true)) {
        media->onReady.Add(Guard(this, [this] { OnReady(); }));
        media->onEnd.Add(Guard(this, [this] { OnEnd(); }));
        media->onError.Add(Guard(this, [this](int, int) { OnVideoError(); }));
    }
    if (!isPlay)
        isLoadFile = false;
    isPlayed = false;
    access = NetworkAccess::Ready;
}

void MovieController::Add(const std::string& file)
{
    Init(false);
    waitList.push_back(file);
}

void MovieController::Add(const std::vector<std::string>& files)
{
    for (const std::string& file : files)
        Add(file);
}

// An empty name fetches just what is already queued, which is how a retry goes on. The task may
// end with the retry dialog open, so isLoadFile, not the end of the task, tells that the download
// is settled.
Task MovieController::CoGetMovieFile(std::string file)
{
    Init(false);
    if (!file.empty())
        waitList.push_back(file);
    if (waitList.empty()) {
        isLoadFile = true;
        co_return;
    }

    access = NetworkAccess::Loading;
    ShowProgress(true);
    bool isFetched = co_await CoFetchQueue();
    ShowProgress(false);
    if (isFetched || !asksToRetry) {
        access = isFetched ? NetworkAccess::Success : NetworkAccess::Failed;
        isLoadFile = true;
    } else {
        AskToRetry();
    }
}

// A file that fails stays first in the queue.
TaskOf<bool> MovieController::CoFetchQueue()
{
    // The count is fixed here so that the bar keeps its scale while the queue shrinks. After a
    // retry it covers only the files still left.
    size_t count = waitList.size();
    for (size_t done = 0; done < count && !waitList.empty(); ++done) {
        // Each file is worth 100. With the second of four files half loaded, the bar stands at
        // (100 + 50) / 400 = 0.375.
        TaskHandle report = Run(CoReportProgress(done * PROGRESS_OF_FILE, count * PROGRESS_OF_FILE));
        bool isFetched = co_await Share::Get().fileLoader.CoLoad(waitList.front(), true);
        report.Stop();
        if (!isFetched)
            co_return false;
        // The queue is tested again because Complete may have cleared it during the download.
        if (!waitList.empty())
            waitList.pop_front();
        SetProgress(0, count, done + 1);
    }
    co_return true;
}

Task MovieController::CoReportProgress(float before, float fullScale)
{
    for (;;) {
        co_await NextFrame();
        SetProgress(0, fullScale, before + Share::Get().fileLoader.progress);
    }
}

void MovieController::SetProgress(float min, float max, float value)
{
    // max must differ from min. It does here, since CoGetMovieFile returns before this when the
    // queue is empty.
    progress = Clamp01((value - min) / (max - min));
    GlobalUI::Get().progressBar->Set(progress);
}

void MovieController::AskToRetry()
{
    auto onAnswer = [this](ButtonResultID answer) {
        if (answer == ButtonResultID::BUTTON_2) {
            Run(CoGetMovieFile(""));
            return;
        }
        // Every other answer gives up. isLoadFile is set here too, so that whoever waits for it
        // does not wait forever.
        ChangeScene("Title");
        access = NetworkAccess::Failed;
        isLoadFile = true;
    };
    CommonDialog().PresetOpenTitleRetry(DIALOG_TITLE, RETRY_MESSAGE, {.onClosed = Guard(this, onAnswer)});
}

void MovieController::Play(const std::string& file, Callback<> onComplete, float wantedVolume)
{
    // Volume and callback are stored first: without an address GiveUp calls the callback before
    // Play returns, and OnReady needs the volume later.
    volume = wantedVolume;
    onFinishMovie = std::move(onComplete);
    Init(true);
    std::string address = Share::Get().fileLoader.GetUrl(file, false, true);
    if (address.empty())
        return GiveUp();
    media->autoPlay = true;
    media->Load(address);
}

void MovieController::Skip()
{
    media->Stop();
    OnEnd();
}

void MovieController::OnReady()
{
    seek = 0;
    isPlayed = true;
    isPause = isResume = false;
    media->SetVolume(volume);
}

void MovieController::OnEnd()
{
    // Unloading comes before Complete, whose callback may start another movie on the same player.
    media->Unload();
    Complete();
}

void MovieController::OnVideoError()
{
    // Ends a pending countdown, so that WaitResume does not start the player behind the dialog.
    isResume = false;
    CommonDialog().PresetOpenOk(DIALOG_TITLE, ERROR_MESSAGE, {.onClosed = Guard(this, [this] { GiveUp(); })});
}

void MovieController::GiveUp()
{
    // A movie that could not be shown counts as played, so the game moves on.
    isPlayed = true;
    Complete();
}

void MovieController::Complete()
{
    movieImage->texture = nullptr;
    // Before the callback, which may queue the next movie.
    waitList.clear();
    onFinishMovie();
}

void MovieController::UpdateMe()
{
    WaitResume();
    media->Step();
}

void MovieController::OnApplicationPauseMe(bool paused)
{
    // Only the first of several pauses stores the position. A pause during the countdown therefore
    // keeps the old one and merely stops the count.
    if (paused && !std::exchange(isPause, true)) {
        seek = media->Position();
        media->Pause();
    }
    resumeTime = 0;
    isResume = !paused;
}

void MovieController::WaitResume()
{
    if (!isResume)
        return;
    // Waits more than 1.5 in real time before playing again. At 0.5 a call, four calls bring the
    // sum to 2.0 and the fifth resumes.
    if (resumeTime <= maxResumeTime) {
        resumeTime += Clock::RealDelta();
        return;
    }
    if (isPause)
        media->Seek(seek);
    media->SetVolume(volume);
    media->Play();
    resumeTime = 0;
    isPause = isResume = false;
}

} // namespace game
