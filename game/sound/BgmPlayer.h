// Drives one piece of music on one channel: fades it in, holds it, pauses it and fades it out.
// Fades run on real time, like the sound itself. Once its channel has gone a player does nothing.
#pragma once

#include "game/Prelude.h"

namespace engine {
class AudioSource;
}

namespace game::BGM {

enum class State { Wait, FadeIn, Playing, Pause, FadeOut };

// What a player needs to know of the game, and tells it.
class Conductor {
public:
    virtual ~Conductor() = default;

    // The volume that music is to have now.
    virtual float MusicLevel() const = 0;
    virtual float BgmFadeTime() const = 0;
    // The music has faded out or reached its end on that channel.
    virtual void OnMusicOver(const std::string& key, const AudioSource& channel) = 0;
};

class Player {
public:
    Player(Conductor& conductor, AudioSource& source, std::string key);

    // Starts, or goes on after a pause.
    void Play(float fadeTime);
    // During a fade-out this only changes its length.
    void Stop(float fadeTime);
    void Pause();
    void Update();
    void Destory();

    State CurrentState() const { return state; }

    Ref<AudioSource> source;
    std::string key;
    bool hasFadeOut = false;

private:
    void Begin();
    void StepFadeIn();
    void StepFadeOut();

    Conductor* conductor;
    State state = State::Wait;
    State preState = State::Wait;
    float fadeInTime = 0, fadeOutTime = 0;
    float t = 0; // into the running fade
    float initVolume = 0; // where the fade-out began
};

} // namespace game::BGM
