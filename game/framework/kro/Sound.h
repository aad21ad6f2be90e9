// The framework's simplest player: one audio source, a delay and fades in fixed steps, all in game time.
// The game's own sounds are in game/sound.
#pragma once

#include "engine/audio/AudioSource.h"
#include "game/Prelude.h"

namespace game::Kro {

class Sound : public Component {
public:
    void Create(Object* trans = nullptr); // a source on an object of its own
    void SetClip(std::shared_ptr<AudioClip> clip) { audioSource->SetClip(std::move(clip)); }
    void SetLoop(bool flag) { audioSource->SetLoops(flag); }

    // At full volume. Without a clip it waits five seconds for one.
    void Play();
    void Play(float delay);
    void Stop() { audioSource->Stop(); }
    void Pause() { audioSource->Pause(); }
    void FadeIn(); // plays, from silence
    void FadeOut() { Fade(-1); } // it plays on, unheard

    Ref<AudioSource> audioSource;
    float speed = 0.03f; // volume a step

private:
    void Fade(float direction);
    void Restart(TaskHandle& handle, Task task);
    Task CoDelay(float delay);
    Task CoRetry();
    Task CoFadeLoop(float direction);

    TaskHandle delaying, retrying, fading;
};

} // namespace game::Kro
