/*
 * Plays clips on a fixed row of channels: effects take the first free one of the lower twelve,
 * music takes the upper two in turn, led by a BGM::Player that does its fades. Update has to run
 * each frame, as it moves the players on, notices music that ended by itself and ages the
 * one-shots that PlaySE counts. The key on a channel ties this together: starting a sound writes
 * it, Stop clears it, and seeking, pausing and volume look it up. Finalize empties the channel
 * list, so code that indexes it asks isInitialize first.
 */
#include "game/sound/Sound.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "game/core/utils/CrashReport.h"

namespace game {

// A copy that starts less than 0.05 s after another of its key gets a fifth of its volume. Four at
// once then add up to 1 + 3 * 0.2 = 1.6 times one copy.
constexpr float ECHO_SECONDS = 0.05f, ECHO_LEVEL = 0.2f;

void Sound::Initialize(Object& parent)
{
    // A second call must not append fourteen more channels. Finalize resets the flag, so they can
    // be made anew.
    if (std::exchange(isInitialize, true))
        return;
    // Finalize leaves clips and players as they are; what an earlier run left is dropped here.
    audioClips.clear();
    curBGMPlayer.reset();
    fadeOutBGMPlayer.reset();
    currentIdxBGM = FIRST_BGM_CHANNEL;
    for (int number = 0; number < CHANNEL_MAX; ++number)
        channels.push_back({.source = NewObject(fmt::format("Channel_{}", number), &parent).Add<AudioSource>()});
}

void Sound::Finalize()
{
    isInitialize = false;
    for (const Channel& channel : std::exchange(channels, {}))
        Destroy(channel.source->Host());
}

void Sound::Update()
{
    if (!isInitialize)
        return;
    if (fadeOutBGMPlayer)
        fadeOutBGMPlayer->Update();
    if (curBGMPlayer)
        curBGMPlayer->Update();
    for (Channel& channel : std::span(channels).subspan(FIRST_BGM_CHANNEL))
        NoticeEndedMusic(channel);

    for (OneShotSound& oneShot : oneShotList)
        oneShot.time += Clock::RealDelta();
    std::erase_if(oneShotList, [](const OneShotSound& oneShot) { return oneShot.time >= oneShot.length; });
}

void Sound::NoticeEndedMusic(Channel& channel)
{
    // The old state is renewed on each call, so the change from playing to silent shows in one
    // frame only and an end is told once.
    bool wasPlaying = std::exchange(channel.isPlayOld, channel.source->IsPlaying());
    // Without a clip it has faded out, and its player has said so already.
    if (wasPlaying && !channel.isPlayOld && !channel.key.empty() && !channel.source->Loops() && channel.source->Clip())
        conductor.OnMusicOver(channel.key, *channel.source);
}

void Sound::Load(const std::string& key, std::shared_ptr<AudioClip> clip)
{
    if (isInitialize && !ClipOf(key))
        audioClips[key] = std::move(clip);
}

void Sound::Unload(const std::string& key)
{
    audioClips.erase(key);
}

bool Sound::IsLoaded(const std::string& key) const
{
    return ClipOf(key) != nullptr;
}

void Sound::PlaySE(const std::string& key, bool isLoop, float volume, float time)
{
    std::shared_ptr<AudioClip> clip = ClipOf(key);
    Channel* channel = FreeEffectChannel();
    // Here the key has an entry whose clip is null or destroyed. A key without an entry is passed
    // over with no report.
    if (!clip && channel && audioClips.contains(key))
        Utils::CrashReport("PlaySE()", fmt::format("key={},source={},clip=", key, channel->source->Host().name));
    // The list holds one-shots only, so running loops don't count. With three entries a fourth
    // copy still starts; with four the next is dropped.
    if (!clip || !channel || std::ranges::count(oneShotList, key, &OneShotSound::key) > MAX_PLAYBACK_COUNT)
        return;

    // Copies that start together would not sound like more, only up to four times as loud.
    const bool isEcho = std::ranges::any_of(oneShotList,
        [&](const OneShotSound& oneShot) { return oneShot.key == key && oneShot.time < ECHO_SECONDS; });
    channel->key = key;
    AudioSource& source = *channel->source;
    source.Stop();
    // A one-shot goes to PlayOnce instead, and clearing the clip removes a loop this channel may
    // have held before.
    source.SetClip(isLoop ? clip : nullptr);
    source.SetLoops(isLoop);
    source.SetVolume(isEcho ? volume * ECHO_LEVEL : volume);
    if (isLoop) {
        source.SetTime(time);
        return source.Play();
    }
    // Counts what is left to hear: a 2 s clip started 0.5 s in stays listed for 1.5 s.
    oneShotList.push_back({key, clip->Length() - time});
    source.PlayOnce(clip, time);
}

void Sound::PlayBGMDouble(const std::string& key, bool isLoop, float fadeTime, bool isDouble)
{
    std::shared_ptr<AudioClip> clip = ClipOf(key);
    if (!isInitialize || !clip)
        return;
    Channel& channel = channels[currentIdxBGM];
    currentIdxBGM = currentIdxBGM + 1 < CHANNEL_MAX ? currentIdxBGM + 1 : FIRST_BGM_CHANNEL;

    // The copy is made after Stop, so it carries the fade on when curBGMPlayer is replaced below.
    // With `isDouble` the present music loses its player and plays on without one. The reset below
    // matters when A fades on 12 while B plays on 13, and C then starts with `isDouble` on 12.
    if (curBGMPlayer && !isDouble) {
        curBGMPlayer->Stop(fadeTime);
        fadeOutBGMPlayer = curBGMPlayer;
    }
    // An older fade on this channel would take the new music down with it.
    if (fadeOutBGMPlayer && fadeOutBGMPlayer->source == channel.source)
        fadeOutBGMPlayer.reset();

    channel.key = key;
    channel.source->SetClip(clip);
    curBGMPlayer.emplace(conductor, *channel.source, key);
    channel.source->SetLoops(isLoop);
    curBGMPlayer->Play(fadeTime);
}

void Sound::Stop(const std::string& key, float fadeTime)
{
    // Found before the loop, because the loop clears the keys that SourceOf searches by. An empty
    // key gives null, and nothing is stopped.
    AudioSource* first = SourceOf(key);
    for (Channel& channel : channels) {
        if (!first || channel.key != key)
            continue;
        // Cleared even while the fade still runs; IsFadingOut therefore asks the players, which
        // have a key of their own.
        channel.key.clear();
        if (BGM::Player* player = PlayerOn(*channel.source)) {
            player->Stop(fadeTime);
            continue;
        }
        // Further copies of an effect ring out; losing the clip ends only what loops.
        if (channel.source == first)
            first->Stop();
        channel.source->SetClip(nullptr);
    }
}

void Sound::SeekBGM(const std::string& key, float second)
{
    if (AudioSource* source = SourceOf(key))
        source->SetTime(second);
}

void Sound::SeekBGMTimeSample(const std::string& key, int timeSample)
{
    if (AudioSource* source = SourceOf(key))
        source->SetSample(timeSample);
}

void Sound::Pause(const std::string& key)
{
    if (AudioSource* source = SourceOf(key))
        source->Pause();
}

void Sound::UnPause(const std::string& key)
{
    if (AudioSource* source = SourceOf(key))
        source->Resume();
}

void Sound::SetVolume(const std::string& key, float volume)
{
    if (AudioSource* source = SourceOf(key))
        source->SetVolume(volume);
}

void Sound::SetVolumeBgm(float volume)
{
    for (int number = 0; number < CHANNEL_MAX - FIRST_BGM_CHANNEL; ++number)
        SetVolumeBgmDouble(volume, number);
}

void Sound::SetVolumeBgmDouble(float volume, int bgmNumber)
{
    if (!isInitialize)
        return;
    // Number 0 is channel 12 and number 1 is channel 13; for 2, index 14, at() throws.
    Channel& channel = channels.at(FIRST_BGM_CHANNEL + bgmNumber);
    // A fade sets the volume anew in the next frame; until then the jump would be heard.
    BGM::Player* player = PlayerOn(*channel.source);
    bool fades =
        player && (player->CurrentState() == BGM::State::FadeIn || player->CurrentState() == BGM::State::FadeOut);
    if (!channel.key.empty() && !fades)
        channel.source->SetVolume(volume);
}

bool Sound::IsPlaying(const std::string& key) const
{
    AudioSource* source = SourceOf(key);
    return source && source->IsPlaying();
}

bool Sound::IsFadingOut(const std::string& key) const
{
    auto fadesOut = [&](const std::optional<BGM::Player>& player) {
        return player && player->key == key && player->CurrentState() == BGM::State::FadeOut;
    };
    return fadesOut(curBGMPlayer) || fadesOut(fadeOutBGMPlayer);
}

bool Sound::IsHeardElsewhere(const std::string& key, const AudioSource& except) const
{
    return IsFadingOut(key) || std::ranges::any_of(channels, [&](const Channel& channel) {
        return channel.key == key && channel.source != &except && channel.source->IsPlaying();
    });
}

std::shared_ptr<AudioClip> Sound::ClipOf(const std::string& key) const
{
    auto found = audioClips.find(key);
    return found != audioClips.end() && found->second && !found->second->IsDestroyed() ? found->second : nullptr;
}

AudioSource* Sound::SourceOf(const std::string& key) const
{
    auto found = std::ranges::find(channels, key, &Channel::key);
    // Channels that hold nothing have an empty key, so a search for "" could find one of them and
    // must be refused.
    return key.empty() || found == channels.end() ? nullptr : found->source.Get();
}

Sound::Channel* Sound::FreeEffectChannel()
{
    for (int number = 0; isInitialize && number < FIRST_BGM_CHANNEL; ++number) {
        // A channel keeps its key after its effect has ended, so silence frees it as well as an
        // empty key.
        if (channels[number].key.empty() || !channels[number].source->IsPlaying())
            return &channels[number];
    }
    return nullptr;
}

BGM::Player* Sound::PlayerOn(const AudioSource& source)
{
    for (std::optional<BGM::Player>* player : {&curBGMPlayer, &fadeOutBGMPlayer}) {
        // The result points into the member itself, so it is good only until that player is
        // replaced or reset.
        if (*player && (*player)->source == &source)
            return &**player;
    }
    return nullptr;
}

} // namespace game
