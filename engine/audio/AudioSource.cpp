/*
 * Turns calls on a scene component into voices of the Mixer. Play and PlayOnce both go through
 * Start, which adds a playback that owns its voice; erasing the playback ends the sound, as the
 * Mixer holds voices only weakly. Volume and pause reach all playbacks, loops and position only
 * that of the own clip. OnLateUpdate clears out what is over.
 */
#include "engine/audio/AudioSource.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/Mixer.h"
#include "engine/base/Math.h"
#include "engine/base/Service.h"

namespace engine {

REGISTER(AudioSource)

bool AudioSource::Playback::IsOver() const
{
    return voice->HasEnded() || clip->IsDestroyed();
}

void AudioSource::SetClip(std::shared_ptr<AudioClip> newClip)
{
    std::erase_if(playbacks, std::mem_fn(&Playback::isOwnClip));
    clip = std::move(newClip);
    firstSample = 0;
}

void AudioSource::SetLoops(bool wanted)
{
    loops = wanted;
    if (Voice* voice = OwnVoice())
        voice->SetLoops(loops);
}

void AudioSource::SetVolume(float wanted)
{
    // Written so that NaN becomes 0, which std::clamp would pass on.
    volume = wanted > 0 ? std::min(wanted, 1.0f) : 0;
    for (const Playback& playback : playbacks)
        playback.voice->SetVolume(volume);
}

void AudioSource::Play()
{
    std::erase_if(playbacks, std::mem_fn(&Playback::isOwnClip));
    Start(clip, true, firstSample);
    firstSample = 0;
}

void AudioSource::PlayOnce(std::shared_ptr<AudioClip> other, float fromSecond)
{
    const int64_t fromSample = other ? ToInt(std::max(fromSecond, 0.0f) * float(other->Format().rate)) : 0;
    Start(std::move(other), false, fromSample);
}

void AudioSource::Start(std::shared_ptr<AudioClip> sound, bool isOwnClip, int64_t fromSample)
{
    if (!sound || sound->IsDestroyed())
        return;
    // Starting a sound also resumes those that were paused. isAway still counts, so a sound
    // started in the background is held until the game returns.
    SetPaused(false);
    Voice::Setup setup{
        .firstSample = fromSample, .volume = volume, .loops = isOwnClip && loops, .paused = isAway};
    // Capturing by reference will do, as the Mixer calls the opener before Start returns or not at
    // all.
    auto voice = Service<Mixer>().Start(sound->Format(), [&] { return sound->Open(); }, setup);
    playbacks.push_back({sound, voice, isOwnClip});
}

void AudioSource::Stop()
{
    playbacks.clear();
    firstSample = 0;
}

void AudioSource::SetPaused(bool paused)
{
    isPaused = paused;
    for (const Playback& playback : playbacks)
        playback.voice->SetPaused(isPaused || isAway);
}

void AudioSource::OnPause(bool away)
{
    // isPaused stays as it was, so a source that was paused before the game went away is still
    // paused afterwards.
    isAway = away;
    SetPaused(isPaused);
}

bool AudioSource::IsPlaying() const
{
    return !std::ranges::all_of(playbacks, &Playback::IsOver);
}

int64_t AudioSource::Sample() const
{
    Voice* voice = OwnVoice();
    // Without a living voice this is where the next Play begins: 0 after a clip has ended, unless
    // a position was set since.
    return voice ? voice->Position() : firstSample;
}

void AudioSource::SetSample(int64_t sample)
{
    if (!clip)
        return;
    // In a clip of 44100 samples, 50000 becomes 44099.
    sample = std::clamp<int64_t>(sample, 0, clip->Format().samples - 1);
    if (Voice* voice = OwnVoice())
        voice->Seek(sample);
    else
        firstSample = sample;
}

float AudioSource::Time() const
{
    return clip ? float(Sample()) / float(clip->Format().rate) : 0;
}

void AudioSource::SetTime(float seconds)
{
    if (clip)
        SetSample(ToInt(seconds * float(clip->Format().rate)));
}

void AudioSource::OnLateUpdate()
{
    std::erase_if(playbacks, std::mem_fn(&Playback::IsOver));
}

Voice* AudioSource::OwnVoice() const
{
    // There is at most one, since Play drops the earlier playback before it starts another.
    auto found = std::ranges::find(playbacks, true, &Playback::isOwnClip);
    return found == playbacks.end() || found->IsOver() ? nullptr : found->voice.get();
}

} // namespace engine
