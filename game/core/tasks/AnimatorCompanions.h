// Two small components for templates that have an animator on the same object. Nothing in the game uses them yet.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class AudioClip;
class AudioSource;
} // namespace engine

namespace game {

// Plays a state from its start and, a little later, a sound. It acts on its flags in the next frame and clears them.
class AnimatorSound : public Component {
public:
    std::string animeName;
    std::shared_ptr<AudioClip> audioClip;
    float delayTime = 0;
    bool play = false;
    bool stop = false;

private:
    void OnUpdate() override;
    void Silence();
    Task CoPlay();

    TaskHandle playing;
    DESCRIBE(AnimatorSound, (Component), animeName, audioClip, delayTime, play, stop)
};

// Keeps the animator from playing by itself.
class AnimatorStop : public Component {
public:
    NESTED_ENUM(Stop, AWAKE, START)

    Stop stop = Stop::START; // when it is created, or just before its first frame

private:
    void OnCreate() override { AnimeStop(Stop::AWAKE); }
    void OnStart() override { AnimeStop(Stop::START); }
    void AnimeStop(Stop moment);

    DESCRIBE(AnimatorStop, (Component), stop)
};

} // namespace game
