/*
 * Drives the staging of one part of a result, from its turn's start to EXIT, as a task that can be
 * paused and skipped. StartStaging sets PLAY and runs CoRun, which awaits the subclass's CoStaging
 * and ends in EXIT even if that throws. The waits all check for a skip and then stand still while
 * the result is engulfed, so a skip never runs on beneath another content's window.
 */
#include "game/result/BaseResultContent.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "game/core/state/Share.h"
#include "game/result/ResultBase.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"

namespace game {

using enum BaseResultContent::StagingState;

REGISTER(BaseResultContent)

BaseResultContent::LoopingSound::LoopingSound(std::string key) : sounds(Share::Get().soundMgr), key(std::move(key))
{
    // The parameter of the same name has been moved from, hence this->key.
    sounds->Play(this->key, true);
}

BaseResultContent::LoopingSound::~LoopingSound()
{
    // The manager may be gone before this sound is.
    if (sounds)
        sounds->Stop(key);
}

void BaseResultContent::Rewind()
{
    // The task is stopped first, so that it can't set EXIT over the WAIT below.
    staging.Stop();
    stateStaging = WAIT;
    Hide(obj);
}

void BaseResultContent::StartStaging()
{
    // Set before the task is run: a staging that ended at once would otherwise have its EXIT
    // overwritten.
    stateStaging = PLAY;
    Show(obj);
    animWrapper->Play(nameMoveInAnim);
    staging = Run(CoRun());
}

// A staging that fails must not keep the player here.
Task BaseResultContent::CoRun()
{
    try {
        co_await CoStaging();
    } catch (...) {
        Log::CurrentException();
    }
    stateStaging = EXIT;
}

void BaseResultContent::Stop()
{
    staging.Stop();
    // A stopped task doesn't reach the end of CoRun, so EXIT is set here.
    stateStaging = EXIT;
}

bool BaseResultContent::Skip()
{
    // During its own window the state is ENGULF_PAUSE, so a tap then skips nothing.
    if (stateStaging != PLAY)
        return false;
    stateStaging = SKIP;
    return true;
}

bool BaseResultContent::IsMoving() const
{
    return (stateStaging == PLAY || stateStaging == SKIP) && !Result().IsEngulfed();
}

Task BaseResultContent::CoStaging()
{
    co_await CoDelay();
}

Task BaseResultContent::CoStandStill()
{
    co_await While([this] { return Result().IsEngulfed(); });
}

Task BaseResultContent::CoDelay(float seconds)
{
    // The end is fixed at the start, so time spent beneath another's window counts towards the
    // delay.
    const double end = Clock::Time() + seconds - Clock::TOLERANCE;
    co_await Until([&] { return IsSkipped() || Clock::Time() >= end; });
    co_await CoStandStill();
}

Task BaseResultContent::CoWaitFor(Ref<AnimatorWrapper> animation, float normalizedTime)
{
    co_await Until([&] {
        return IsSkipped() || animation->IsEndAnim() || animation->GetAnimator()->NormalizedTime() >= normalizedTime;
    });
    co_await CoStandStill();
}

Task BaseResultContent::CoCount(std::string sound, std::function<bool()> step)
{
    while (!IsSkipped()) {
        {
            // The inner block ends the sound before the wait below; it starts anew once the window
            // is gone. A skip ends the count without further steps, so the caller must set the
            // final value itself.
            const LoopingSound loop(sound);
            while (!IsSkipped() && !Result().IsEngulfed()) {
                if (!step())
                    co_return;
                co_await NextFrame();
            }
        }
        co_await CoStandStill();
    }
}

Task BaseResultContent::CoEngulf(Task window)
{
    co_await CoStandStill();
    // Claimed only after the wait, so two windows don't overlap. This also overwrites a SKIP, and
    // the staging goes on in PLAY afterwards.
    stateStaging = ENGULF_PAUSE;
    co_await std::move(window);
    stateStaging = PLAY;
}

ResultBase& BaseResultContent::Result() const
{
    return *Ref<ResultBase>(Host().FindAbove<ResultBase>());
}

MainManager& BaseResultContent::Manager() const
{
    return *Result().managerMain;
}

} // namespace game
