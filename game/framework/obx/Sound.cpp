/*
 * Plays one clip in a coroutine and fades it by a timer. Play and Stop each run a task of their
 * own; Stop ends the first, and the second runs the same timer backwards. Both finish in
 * CoUntilSilent, which destroys the host object once the source is silent.
 */
#include "game/framework/obx/Sound.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"

namespace game::Obx {

NormalSoundData::NormalSoundData(std::shared_ptr<AudioClip> clip) : audioClip(std::move(clip))
{
    if (audioClip)
        soundname = audioClip->name;
}

void Sound::Play(float waittime, float fadetime, bool isLoop)
{
    if (soundData && !IsPlaying())
        playTask = Run(CoPlay(waittime, fadetime, isLoop));
}

void Sound::Stop(float waittime, float fadetime)
{
    if (!playTask.IsRunning())
        return;
    // The play task has to end first, or both would move the timer and both would destroy the
    // host.
    playTask.Stop();
    stopTask = Run(CoStop(waittime, fadetime));
}

void Sound::SetPause(bool flag)
{
    isPause = flag;
    updateSoundSource();
}

void NormalSound::SetSoundData(std::shared_ptr<SoundData> data)
{
    // The cast to a reference throws on another type, before anything has changed.
    const std::shared_ptr<AudioClip>& clip = dynamic_cast<const NormalSoundData&>(*data).audioClip;
    source = Host().FindOrAdd<AudioSource>();
    if (source->Clip() != clip)
        source->SetClip(clip);
    soundData = std::move(data);
}

void NormalSound::UpdateVolume(float parentVolume)
{
    volume = Clamp01(parentVolume);
    if (source)
        source->SetVolume(CurrentVolume());
}

void NormalSound::updateSoundSource()
{
    if (source)
        IsPause() ? source->Pause() : source->Resume();
}

Task NormalSound::CoPlay(float waittime, float fadetime, bool isLoop)
{
    SetPause(false);
    source->SetLoops(isLoop);
    FadeTo(0, fadetime);
    if (waittime > 0)
        co_await Seconds(waittime);
    source->Play();
    // A pause set during the wait came before the source was started, so it is applied again now.
    updateSoundSource();
    co_await CoUntilSilent([=, this] {
        FadeTo(fadetimer + Clock::Delta(), fadetime);
        // Capping the timer lets a later fade-out begin at the end of the fade-in. Without a fade
        // it stays at 0, so the first step of CoStop falls below 0 and stops the source.
        fadetimer = std::min(fadetimer, fadetime);
    });
}

Task NormalSound::CoStop(float waittime, float fadetime)
{
    if (waittime > 0)
        co_await Seconds(waittime);
    co_await CoUntilSilent([=, this] {
        FadeTo(fadetimer - Clock::Delta(), fadetime);
        if (fadetimer < 0)
            source->Stop();
    });
}

Task NormalSound::CoUntilSilent(Callback<> step)
{
    while (source->IsPlaying()) {
        co_await NextFrame();
        // While paused no step runs, so a stop that is under way doesn't finish until the pause is
        // lifted.
        if (!IsPause())
            step();
    }
    Destroy(Host());
}

void NormalSound::FadeTo(float timer, float fadetime)
{
    fadetimer = timer;
    // One second into a fade of 4 gives 0.25. Without a fade the volume is 0 at a timer of 0 and
    // full above it.
    tempvolume = fadetime > 0 ? Clamp01(timer / fadetime) : static_cast<float>(timer > 0);
    source->SetVolume(CurrentVolume());
}

} // namespace game::Obx
