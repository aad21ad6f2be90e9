// The framework's sound manager: four channels, each an object below this one, with a volume each and a master's.
// A name has one sound at a time, so asking for one that plays leaves it playing. Call `Init` first.
// The game's own manager, in game/sound, is another class.
#pragma once

#include "game/framework/obx/Sound.h"

#include <map>

namespace game::Obx::Manager {

class SoundManager : public Component {
public:
    using Data = std::shared_ptr<SoundData>;
    using Sounds = std::vector<Ref<Sound>>;

    static constexpr int MAX_SE_NUM = 20;

    static std::string GetSoundDataPath(std::string_view filepath, bool isStreaming);

    static Sound& CreateSound(Object* parent); // on an object of its own

    void Init();

    // Kept within 0 to 1.
    void SetMasterVolume(float volume);
    void SetBgmVolume(float volume) { SetVolume(SoundType::BGM, volume); }
    void SetSeVolume(float volume) { SetVolume(SoundType::SE, volume); }
    void SetAmbienceVolume(float volume) { SetVolume(SoundType::AMBIENCE, volume); }
    void SetVoiceVolume(float volume) { SetVolume(SoundType::VOICE, volume); }
    float GetVolume(SoundType type) const; // times the master's

    // The limits count only while `isAutoDestroy` is off.
    void SetObjectPoolNum(const std::string& key, SoundType type, int num) { poolNum[{type, key}] = num; }
    int GetObjectPoolNum(const std::string& key, SoundType type) const;
    bool IsObjectPooling(const std::string& key, SoundType type) const { return poolNum.contains({type, key}); }

    Sound* PlayBGM(Data sounddata, float fadetime = 0, bool fadein = false, bool fadeout = false, bool loop = true);
    void StopBGM(float fadetime = 0, bool fadeout = false);
    void PauseBGM(bool ispause);
    Sounds PlaySE(Data sounddata, int count = 1, float distance = 1); // none while the channel is full
    Sounds PlayAMBIENCE(Data sounddata, int count = 1, float distance = 1);
    Sound* PlayVOICE(Data sounddata);

    void ClearAll();
    void ClearBGM() { Clear(SoundType::BGM); }
    void ClearSE() { Clear(SoundType::SE); }
    void ClearAMBIENCE() { Clear(SoundType::AMBIENCE); }
    void ClearVOICE() { Clear(SoundType::VOICE); }

    bool isAutoDestroy = true;

private:
    using Key = std::pair<SoundType, std::string>;

    struct Channel {
        Ref<Object> parent;
        float volume = 1;
    };

    void SetVolume(SoundType type, float volume);
    void Clear(SoundType type);
    Sound* Prepare(const Data& data, SoundType type);
    Sounds PlaySpaced(const Data& data, SoundType type, int count, float distance);

    float masterVolume = 0;
    std::map<SoundType, Channel> channels;
    std::map<Key, Ref<Sound>> sounds;
    std::map<Key, int> poolNum;
    Ref<Sound> soundBGM;
};

} // namespace game::Obx::Manager
