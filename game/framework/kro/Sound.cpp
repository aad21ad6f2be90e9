/*
 * Plays one audio source, with a task each for the delayed start, the wait for a clip and the
 * fade.
 */
#include "game/framework/kro/Sound.h"

#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"

namespace game::Kro {

void Sound::Create(Object* trans)
{
    audioSource = NewObject("Sound", trans).Add<AudioSource>();
}

void Sound::Play()
{
    audioSource->SetVolume(1);
    Restart(retrying, CoRetry());
}

void Sound::Play(float delay)
{
    Restart(delaying, CoDelay(delay));
}

void Sound::FadeIn()
{
    Play();
    // Must follow `Play`, which sets the volume to 1.
    audioSource->SetVolume(0);
    Fade(1);
}

void Sound::Fade(float direction)
{
    Restart(fading, CoFadeLoop(direction));
}

void Sound::Restart(TaskHandle& handle, Task task)
{
    // Stopping the former task first keeps two of the same kind from running side by side.
    handle.Stop();
    handle = Run(std::move(task));
}

Task Sound::CoDelay(float delay)
{
    co_await Seconds(delay);
    Play();
}

Task Sound::CoRetry()
{
    constexpr int LOOKS = 10;
    for (int look = 0; look < LOOKS && !audioSource->Clip(); ++look)
        co_await Seconds(0.5);
    audioSource->Play();
}

Task Sound::CoFadeLoop(float direction)
{
    for (;;) {
        audioSource->SetVolume(audioSource->Volume() + direction * speed);
        // This needs the volume to read back as exactly 0 or 1, so it relies on `SetVolume` to
        // keep it within those bounds.
        if (audioSource->Volume() == (direction > 0 ? 1 : 0))
            co_return;
        co_await Seconds(0.01);
    }
}

} // namespace game::Kro
