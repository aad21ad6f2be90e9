/*
 * Acts on the flags and start-up moments of the two components. When AnimatorSound finds both
 * flags set in one frame, the stop is handled second and wins.
 */
#include "game/core/tasks/AnimatorCompanions.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "game/framework/kro/Debug.h"

namespace game {

REGISTER(AnimatorSound)
REGISTER(AnimatorStop)

void AnimatorSound::OnUpdate()
{
    // Reading the flag also clears it, so setting it once starts one play.
    if (std::exchange(play, false)) {
        Debug::Log("再生");
        Silence();
        playing = Run(CoPlay());
    }
    if (std::exchange(stop, false)) {
        Debug::Log("停止");
        Silence();
        if (Animator* animator = Find<Animator>())
            animator->Stop();
    }
}

// The task has to be stopped too, or a sound still waiting out delayTime would come after the
// stop.
void AnimatorSound::Silence()
{
    playing.Stop();
    if (AudioSource* source = Find<AudioSource>())
        source->Stop();
}

Task AnimatorSound::CoPlay()
{
    At<Animator>().Rebind();
    At<Animator>().Play(animeName);
    co_await Seconds(delayTime);
    // The audio source is added when a sound first needs it; Silence only looks for one.
    Host().FindOrAdd<AudioSource>().PlayOnce(audioClip);
}

void AnimatorStop::AnimeStop(Stop moment)
{
    if (Animator* animator = Find<Animator>(); animator && moment == stop)
        animator->Rebind();
}

} // namespace game
