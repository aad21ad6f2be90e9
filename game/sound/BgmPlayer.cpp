/*
 * Plays one piece of looping music on its own channel, with fades. Play, Stop and Pause change the
 * state, and Update must keep being called for a fade to advance. A finished fade-out returns to
 * Wait and tells the conductor.
 */
#include "game/sound/BgmPlayer.h"

#include "engine/audio/AudioSource.h"
#include "engine/base/Clock.h"
#include "engine/scene/Object.h"

namespace game::BGM {

Player::Player(Conductor& conductor, AudioSource& channel, std::string key)
    : source(channel), key(std::move(key)), conductor(&conductor)
{
    source->SetLoops(true);
}

void Player::Play(float fadeTime)
{
    if (!source)
        return;
    fadeInTime = fadeTime;
    if (state == State::Wait) {
        Begin();
    } else if (state == State::Pause) {
        // Resuming goes on with an interrupted fade where it stood, as t is kept.
        state = preState;
        source->Resume();
    }
}

void Player::Begin()
{
    state = fadeInTime > 0 ? State::FadeIn : State::Playing;
    t = 0;
    hasFadeOut = false;
    source->SetVolume(state == State::FadeIn ? 0 : conductor->MusicLevel());
    source->Play();
}

void Player::Stop(float fadeTime)
{
    if (!source)
        return;
    fadeOutTime = fadeTime;
    if (state == State::Wait || state == State::FadeOut)
        return;
    state = State::FadeOut;
    t = 0;
    // Fading from the present volume avoids a jump when a fade-in is cut short.
    initVolume = source->Volume();
}

void Player::Pause()
{
    if (!source || state == State::Wait || state == State::Pause)
        return;
    preState = std::exchange(state, State::Pause);
    source->Pause();
}

void Player::Update()
{
    if (source && state == State::FadeIn)
        StepFadeIn();
    else if (source && state == State::FadeOut)
        StepFadeOut();
}

void Player::StepFadeIn()
{
    t += Clock::RealDelta();
    if (t >= fadeInTime)
        state = State::Playing;
    bool isFull = state == State::Playing || conductor->BgmFadeTime() == 0;
    source->SetVolume((isFull ? 1 : t / fadeInTime) * conductor->MusicLevel());
}

void Player::StepFadeOut()
{
    t += Clock::RealDelta();
    // From volume 0.6, one second into four gives 0.45. A fade time of 0 skips this division and
    // ends at the first update.
    if (t < fadeOutTime)
        return source->SetVolume(initVolume * (1 - t / fadeOutTime));

    source->SetVolume(0);
    source->Stop();
    source->SetClip(nullptr);
    state = State::Wait;
    hasFadeOut = true;
    conductor->OnMusicOver(key, *source);
}

void Player::Destory()
{
    // Clearing source turns later calls to Play, Stop, Pause and Update into no-ops.
    if (source)
        Destroy(std::exchange(source, nullptr)->Host());
}

} // namespace game::BGM
