// One sound of the framework's manager, on an object of its own, which it destroys when it has ended.
// Delays and fades count game time, and a pause holds the fades.
#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "game/Prelude.h"

namespace game::Obx {

ENUM(SoundType, NONE, BGM, SE, AMBIENCE, VOICE, MAX, ALL = 5)

struct SoundData {
    virtual ~SoundData() = default;

    std::string soundname; // its key in the manager
    bool isAutoDestroy = true;
};

struct NormalSoundData : SoundData {
    explicit NormalSoundData(std::shared_ptr<AudioClip> clip = {});

    std::shared_ptr<AudioClip> audioClip;
};

class Sound : public Component {
public:
    virtual void SetSoundData(std::shared_ptr<SoundData> data) = 0;
    virtual void UpdateVolume(float parentVolume) = 0;

    // Playing is refused while it plays or stops, stopping unless it plays.
    void Play(float waittime = 0, float fadetime = 0, bool isLoop = false);
    // The fade runs back from where the fade-in has left it: without one the sound stops at once.
    void Stop(float waittime = 0, float fadetime = 0);
    bool IsPlaying() const { return playTask.IsRunning() || stopTask.IsRunning(); }
    bool IsPause() const { return isPause; }
    void SetPause(bool flag);

    std::shared_ptr<SoundData> soundData;
    SoundType soundType{};

protected:
    virtual void updateSoundSource() = 0;
    virtual Task CoPlay(float waittime, float fadetime, bool isLoop) = 0;
    virtual Task CoStop(float waittime, float fadetime) = 0;
    float CurrentVolume() const { return isMute ? 0 : tempvolume * volume; }

    float volume = 0; // of its channel
    float fadetimer = 0, tempvolume = 0;
    bool isMute = false;

private:
    bool isPause = false;
    TaskHandle playTask, stopTask;
};

class NormalSound : public Sound {
public:
    void SetSoundData(std::shared_ptr<SoundData> data) override; // raises unless it is a NormalSoundData
    void UpdateVolume(float parentVolume) override;

    Ref<AudioSource> source;

private:
    void updateSoundSource() override;
    Task CoPlay(float waittime, float fadetime, bool isLoop) override;
    Task CoStop(float waittime, float fadetime) override;
    Task CoUntilSilent(Callback<> step);
    void FadeTo(float timer, float fadetime);
};

// For a game that plays its sounds by id.
class SoundPlayer : public Component {
public:
    virtual std::vector<Ref<Sound>> PlaySE(int id) = 0;
    virtual Ref<Sound> PlayBGM(int id, bool loop = true) = 0;
    virtual void Pause(bool ispause) = 0;
    virtual void Pause(float fadetime = 0, bool fadeout = false) = 0;
    virtual void Clear(SoundType type) = 0;
};

} // namespace game::Obx
