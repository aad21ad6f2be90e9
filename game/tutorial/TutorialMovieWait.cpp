/*
 * Runs the movie screen from the start prompt to the end callback. Open shows the prompt, the
 * start button launches CoLoadAndPlay, and both a failed fetch and the end of playback lead to
 * Complete. The movie controller has no update of its own here; OnUpdate and OnPause drive it.
 */
#include "game/tutorial/TutorialMovieWait.h"

#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "engine/ui/Group.h"
#include "game/device/MovieController.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(TutorialMovieWait)

namespace {

constexpr auto MOVIE = "tutorial.mp4";
constexpr float VOLUME = 0.4f, FADE_STEP = 0.1f;

} // namespace

void TutorialMovieWait::Open(Callback<> onEnd)
{
    onComplete = std::move(onEnd);
    canvasGroup->alpha = 1;
    Show(obj);
    Show(checkObject);
    Hide(movieObject);
}

void TutorialMovieWait::OnClickStart()
{
    // Locked first, since a second tap would start a second load.
    changeButton->SetInteravtable(false);
    Run(CoLoadAndPlay());
}

Task TutorialMovieWait::CoLoadAndPlay()
{
    for (; canvasGroup->alpha > FADE_STEP; canvasGroup->alpha -= FADE_STEP)
        co_await NextFrame();
    Hide(checkObject);
    Show(movieObject);

    Run(movieController->CoGetMovieFile(MOVIE));
    // The failure is looked at only after isLoadFile is set, so that flag has to come in both
    // cases.
    co_await Until([&] { return movieController->isLoadFile; });
    if (movieController->access == MovieController::NetworkAccess::Failed)
        co_return Complete();
    Show(closeButton);
    movieController->Play(MOVIE, Guard(this, [this] { Complete(); }), VOLUME);
}

void TutorialMovieWait::OnClickSkip()
{
    movieController->Skip();
}

void TutorialMovieWait::Complete()
{
    Hide(obj);
    // Emptied before the call, so that a callback which opens the screen again keeps its new one.
    std::exchange(onComplete, {})();
}

void TutorialMovieWait::Release()
{
    onComplete = {};
}

void TutorialMovieWait::OnUpdate()
{
    if (obj->IsActive())
        movieController->UpdateMe();
}

void TutorialMovieWait::OnPause(bool paused)
{
    movieController->OnApplicationPauseMe(paused);
}

} // namespace game
