// The one way to play music, effects and voices, each named by a key. Lives under the object of `Share`.
//
// The eleven sounds that ship with the game play at once, all others when their bundle has come. A key that the sound
// table doesn't know sends a crash report and plays nothing. For the usual case there is `PlaySound("OK2")`.
#pragma once

#include "engine/scene/Component.h"
#include "game/sound/Sound.h"
#include "game/sound/SoundCatalog.h"

namespace game {

// Plays through the sound manager of `Share`: music loops, anything else plays once.
void PlaySound(const std::string& key);

class SoundManager : public Component, private BGM::Conductor {
public:
    static constexpr float BGM_DEFAULT_FADE_TIME = 2.0f;
    static constexpr float VOLUME_MAX_BGM = 0.4f;

    // Takes the volumes from the player's settings and makes the channels.
    void Initialize();
    bool IsInitialize() const { return sound.IsInitialize(); }
    void Finalize() { sound.Finalize(); }
    void LoadSoundMasterData();

    // `bgmLoopOverwrite` makes music loop whatever `isLoop` says. The music last asked for is not started again.
    // Effects and voices start `time` seconds in, music always at its beginning.
    void Play(const std::string& key, bool isLoop = false, bool bgmLoopOverwrite = true, float time = 0);
    // Music starts beside the present one instead of in its place.
    void PlayDouble(const std::string& key, bool isLoop = false, bool bgmLoopOverwrite = true, float time = 0);
    void PlayOneTimeBgm(const std::string& key) { Play(key, false, false); }
    void PlayTitleCall(const std::string& key) { Run(CoPlayTitleCall(key)); }

    // Ends when the key is ready to play, or is found to have no clip.
    Task CoLoadFromAssetBundle(std::string key);
    // For a staging that goes on without its sound: a clip that can't be had only keeps `Play` silent.
    Task CoLoadOrDoWithout(std::string key);
    void LoadFromResource(const std::string& key);

    // These also drop plays that still wait for their clip.
    void Stop(const std::string& key);
    void StopBgm(float fadeTime = BGM_DEFAULT_FADE_TIME);
    void StopSe();
    void StopVoice();

    void SeekBGM(const std::string& key, float second) { sound.SeekBGM(key, second); }
    void SeekBGMTimeSample(const std::string& key, int timeSample) { sound.SeekBGMTimeSample(key, timeSample); }
    void Pause(const std::string& key) { sound.Pause(key); }
    void UnPause(const std::string& key) { sound.UnPause(key); }

    void Unload(const std::string& key);
    // Music that is fading out is left until its fade ends.
    void UnloadBgm();
    void UnloadSe();
    void UnloadVoice();
    void UnloadAll();

    // Volumes are 0 to 1. With `isTitle` only the built-in sounds are touched.
    void SetVolumeBgm(float volume, bool isTitle = false);
    void SetVolumeBgmDouble(float volume, bool isMute, int bgmNumber);
    void SetVolumeSe(float volume, bool isTitle = false);
    void SetVolumeVoice(float volume, bool isTitle = false);
    void SetVolume(const std::string& key, float volume);
    void SetupVolume(const std::string& key);
    float GetVolumeBgm() const { return volumeBgm * VOLUME_MAX_BGM; }
    float GetVolumeSe() const { return volumeSe; }
    float GetVolumeVoice() const { return volumeVoice; }
    float GetVolumeFromKey(const std::string& key) const;

    void SetBgmFadeTimeZero() { bgmFadeTime = 0; }
    void SetBgmFadeTimeDefault() { bgmFadeTime = BGM_DEFAULT_FADE_TIME; }
    float BgmFadeTime() const override { return bgmFadeTime; }

    // The music last asked for, until it is stopped.
    const std::string& CurrentBgm() const { return currentBgm; }
    bool IsPlaying(const std::string& key) const { return sound.IsPlaying(key); }
    bool IsLoaded(const std::string& key) const { return sound.IsLoaded(key); }
    bool IsVoice(const std::string& key) const { return catalog.IsVoice(key); }
    bool IsVoiceExists(const std::string& key) const { return catalog.ListedKind(key) == Kind::Voice; }
    bool CheckBgm(const std::string& key) const { return catalog.IsBgm(key); }
    bool CheckSe(const std::string& key) const { return catalog.IsListedEffect(key); }
    bool IsInApplication(const std::string& key) const { return SoundCatalog::FindBuiltIn(key); }
    std::string GetBgm(int index) const { return catalog.Keys(Kind::Bgm).at(index); }
    std::string GetSeSkill(int index) const { return catalog.Keys(Kind::Skill).at(index); }
    std::string GetSeSummon(int summonId) const { return catalog.SummonKey(summonId); }

private:
    using Kind = SoundCatalog::Kind;

    struct Request {
        std::string key;
        bool isLoop = false;
        bool isDouble = false;
        float time = 0;
    };

    void OnUpdate() override { sound.Update(); }
    float MusicLevel() const override;
    void OnMusicOver(const std::string& key, const AudioSource& channel) override;

    void Fetch(const std::string& key, Signal<> ended, Callback<> failed = {});
    void Begin(const Request& request);
    void Start(const Request& request);
    Task CoPlay(Request request);
    Task CoPlayTitleCall(std::string key);
    std::optional<SoundBundleInfo> GetAssetBundleInfo(const std::string& key) const;
    bool IsPending(const std::string& key) const;
    void DropPending(bool (SoundCatalog::*isOfKind)(const std::string&) const);
    void SetBuiltInVolumes(Kind kind, float volume);

    SoundCatalog catalog;
    Sound sound{*this};
    std::string currentBgm;
    std::set<std::string> doneWithout;
    float bgmFadeTime = BGM_DEFAULT_FADE_TIME;
    float volumeBgm = 1, volumeSe = 1, volumeVoice = 1;
    std::vector<std::string> requestPlayKeyList; // an entry for each play that waits for its clip
    // Music that ended while it was wanted again, once for each hold on its bundle that is still to be given back.
    std::vector<std::string> postponedReleases;
};

} // namespace game
