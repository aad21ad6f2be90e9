// The fourteen channels under `SoundManager`: twelve for effects and voices, and two on which music takes turns.
// It knows the loaded clips by key. Before Initialize, and for a key that is not loaded, nothing plays; what is asked
// about a key goes to the first channel that holds it, and is passed over when none does.
#pragma once

#include "game/sound/BgmPlayer.h"

#include <unordered_map>

namespace engine {
class AudioClip;
}

namespace game {

class Sound {
public:
    static constexpr int CHANNEL_MAX = 14;
    static constexpr int FIRST_BGM_CHANNEL = 12;
    // So many copies of an effect may be running when another starts.
    static constexpr int MAX_PLAYBACK_COUNT = 3;

    explicit Sound(BGM::Conductor& conductor) : conductor(conductor) {}

    void Initialize(Object& parent);
    void Finalize();
    bool IsInitialize() const { return isInitialize; }
    void Update();

    // The first clip of a key stays until it is unloaded, or destroyed with its bundle.
    void Load(const std::string& key, std::shared_ptr<AudioClip> clip);
    void Unload(const std::string& key);
    bool IsLoaded(const std::string& key) const;

    // Starts `time` seconds in. Dropped when all effect channels are sounding.
    void PlaySE(const std::string& key, bool isLoop, float volume, float time = 0);
    void PlayBGM(const std::string& key, bool isLoop, float fadeTime) { PlayBGMDouble(key, isLoop, fadeTime, false); }
    // With `isDouble` the present music goes on beside the new one.
    void PlayBGMDouble(const std::string& key, bool isLoop, float fadeTime, bool isDouble);
    // No channel holds the key from now on, though music is still heard while it fades.
    void Stop(const std::string& key, float fadeTime);

    void SeekBGM(const std::string& key, float second);
    void SeekBGMTimeSample(const std::string& key, int timeSample);
    void Pause(const std::string& key);
    void UnPause(const std::string& key);
    void SetVolume(const std::string& key, float volume);
    void SetVolumeBgm(float volume);
    void SetVolumeBgmDouble(float volume, int bgmNumber);

    bool IsPlaying(const std::string& key) const;
    bool IsFadingOut(const std::string& key) const;
    // Whether that music is still heard on a channel other than `except`.
    bool IsHeardElsewhere(const std::string& key, const AudioSource& except) const;

private:
    struct Channel {
        Ref<AudioSource> source;
        std::string key; // empty when it holds nothing
        bool isPlayOld = false;
    };
    struct OneShotSound {
        std::string key;
        float length = 0, time = 0;
    };

    std::shared_ptr<AudioClip> ClipOf(const std::string& key) const;
    AudioSource* SourceOf(const std::string& key) const;
    Channel* FreeEffectChannel();
    BGM::Player* PlayerOn(const AudioSource& source);
    void NoticeEndedMusic(Channel& channel);

    BGM::Conductor& conductor;
    bool isInitialize = false;
    std::vector<Channel> channels;
    int currentIdxBGM = FIRST_BGM_CHANNEL; // where the next music goes
    std::unordered_map<std::string, std::shared_ptr<AudioClip>> audioClips;
    std::optional<BGM::Player> curBGMPlayer, fadeOutBGMPlayer;
    std::vector<OneShotSound> oneShotList;
};

} // namespace game
