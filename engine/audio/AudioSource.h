// Plays its clip, and any number of others once over it, all at one volume. It never starts by itself.
// Hiding it stops it; while the game is in the background it is held. The time scale does not concern it.
#pragma once

#include "engine/audio/Voice.h"
#include "engine/scene/Component.h"

namespace engine {

class AudioClip;

class AudioSource : public Component {
public:
    const std::shared_ptr<AudioClip>& Clip() const { return clip; }
    // Stops the earlier clip, but not what is played once.
    void SetClip(std::shared_ptr<AudioClip> clip);

    bool Loops() const { return loops; }
    void SetLoops(bool loops);
    float Volume() const { return volume; }
    void SetVolume(float volume); // kept within 0 to 1

    // From the beginning, or from where a position set since the last stop says.
    void Play();
    void PlayOnce(std::shared_ptr<AudioClip> other, float fromSecond = 0);
    void Stop();
    void Pause() { SetPaused(true); }
    void Resume() { SetPaused(false); }
    // Also true while paused.
    bool IsPlaying() const;

    // The position in the clip; one past the end becomes the last sample.
    int64_t Sample() const;
    void SetSample(int64_t sample);
    float Time() const;
    void SetTime(float seconds);

private:
    struct Playback {
        std::shared_ptr<AudioClip> clip;
        std::shared_ptr<Voice> voice;
        bool isOwnClip = false;

        bool IsOver() const;
    };

    void OnLateUpdate() override;
    void OnPause(bool away) override;
    void OnDisable() override { Stop(); }

    void Start(std::shared_ptr<AudioClip> sound, bool isOwnClip, int64_t fromSample);
    Voice* OwnVoice() const;
    void SetPaused(bool paused);

    std::shared_ptr<AudioClip> clip;
    bool loops = false;
    float volume = 1;
    bool isPaused = false, isAway = false;
    int64_t firstSample = 0;
    std::vector<Playback> playbacks;

    DESCRIBE(AudioSource, (Component), clip, loops, volume, Play, Stop)
};

} // namespace engine
