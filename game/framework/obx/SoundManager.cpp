/*
 * Finds or makes the one sound for a type and name, sets its volume and starts it. The playing
 * methods all go through Prepare, which looks in `sounds` and makes a new object below its channel
 * when none is usable. Music is also held in `soundBGM`, so that a new piece can replace the old.
 * Init has to come first, since it creates the channels that the others look up with `at`.
 */
#include "game/framework/obx/SoundManager.h"

#include "engine/scene/Object.h"
#include "game/framework/kro/Debug.h"
#include "game/framework/obx/ResourceUtil.h"
#include "game/framework/obx/StringExtensions.h"

namespace game::Obx::Manager {

using enum SoundType;

std::string SoundManager::GetSoundDataPath(std::string_view filepath, bool isStreaming)
{
    return isStreaming ? fmt::format("{}/{}", ResourceUtil::StreamingAssetsUrl(), filepath)
                       : StringExtensions::UrlCombine(ResourceUtil::PlatformLocalPath(), filepath);
}

Sound& SoundManager::CreateSound(Object* parent)
{
    return NewObject("Sound", parent).Add<NormalSound>();
}

void SoundManager::Init()
{
    for (const SoundType type : {BGM, SE, AMBIENCE, VOICE}) {
        // A second Init finds the channel objects by name and uses them again, but their volumes
        // go back to 1.
        Object* parent = Host().FindChild(NameOf(type));
        channels[type] = {parent ? *parent : NewObject(NameOf(type), &Host())};
    }
    masterVolume = 1;
    sounds.clear();
    poolNum.clear();
    isAutoDestroy = true;
}

void SoundManager::SetMasterVolume(float volume)
{
    masterVolume = Clamp01(volume);
    for (const auto& [key, sound] : sounds) {
        if (sound)
            sound->UpdateVolume(GetVolume(sound->soundType));
    }
}

void SoundManager::SetVolume(SoundType type, float volume)
{
    channels.at(type).volume = Clamp01(volume);
    // Setting the master to its present value is how the new channel volume reaches the sounds
    // that exist.
    SetMasterVolume(masterVolume);
}

float SoundManager::GetVolume(SoundType type) const
{
    // A master of 0.5 and a channel of 0.4 give 0.2. A type without a channel counts as 1.
    return masterVolume * (channels.contains(type) ? channels.at(type).volume : 1);
}

int SoundManager::GetObjectPoolNum(const std::string& key, SoundType type) const
{
    return IsObjectPooling(key, type) ? poolNum.at({type, key}) : 1;
}

Sound* SoundManager::Prepare(const Data& data, SoundType type)
{
    const std::string& name = data->soundname;
    Ref<Sound>& sound = sounds[{type, name}];
    // A sound that is marked for destruction can still be reached during this frame, but must not
    // be used again.
    if (!sound || sound->Host().IsDoomed()) {
        // The limit matters only when a new object is needed, and only below 1: a name without a
        // limit counts as 1 and passes.
        if (!isAutoDestroy && GetObjectPoolNum(name, type) < 1) {
            Debug::LogError("GetSoundObject failed...:" + NameOf(type) + name);
            return nullptr;
        }
        sound = CreateSound(channels.at(type).parent);
    }
    // This writes into the caller's own data, which the sound then shares.
    data->isAutoDestroy = isAutoDestroy && !IsObjectPooling(name, type);
    // The data goes first, because it gives the sound its source; the volume can then be applied
    // to that source at once.
    sound->SetSoundData(data);
    sound->soundType = type;
    sound->UpdateVolume(GetVolume(type));
    return sound;
}

Sound* SoundManager::PlayBGM(Data sounddata, float fadetime, bool fadein, bool fadeout, bool loop)
{
    // The same piece goes on as it is, and the new fade and loop arguments are ignored.
    if (soundBGM && !soundBGM->Host().IsDoomed() && soundBGM->soundData->soundname == sounddata->soundname)
        return soundBGM;
    StopBGM(fadetime, fadeout);
    if ((soundBGM = Prepare(sounddata, BGM)))
        soundBGM->Play(0, fadein ? fadetime : 0, loop);
    return soundBGM;
}

void SoundManager::StopBGM(float fadetime, bool fadeout)
{
    const Ref<Sound> music = std::exchange(soundBGM, nullptr);
    if (!music)
        return;
    // A paused sound would hold its fade and never finish stopping.
    music->SetPause(false);
    music->Stop(0, fadeout ? fadetime : 0);
    const Key key{BGM, music->soundData->soundname};
    // Once it is out of the map, the old music can fade by itself while PlayBGM makes a new
    // object, even for the same name.
    sounds.erase(key);
    if (isAutoDestroy)
        poolNum.erase(key);
}

void SoundManager::PauseBGM(bool ispause)
{
    if (soundBGM)
        soundBGM->SetPause(ispause);
}

SoundManager::Sounds SoundManager::PlaySpaced(const Data& data, SoundType type, int count, float distance)
{
    Sounds played;
    for (int index = 0; index < count; ++index) {
        // A refusal from Prepare adds nothing, so the list may be shorter than `count`, or empty.
        if (Sound* sound = Prepare(data, type))
            played.emplace_back(sound)->Play(static_cast<float>(index) * distance);
    }
    return played;
}

SoundManager::Sounds SoundManager::PlaySE(Data sounddata, int count, float distance)
{
    // The limit is tested once, before the call starts anything: 19 objects in the channel let it
    // through, 20 give an empty list.
    return channels.at(SE).parent->ChildCount() < MAX_SE_NUM ? PlaySpaced(sounddata, SE, count, distance) : Sounds();
}

SoundManager::Sounds SoundManager::PlayAMBIENCE(Data sounddata, int count, float distance)
{
    return PlaySpaced(sounddata, AMBIENCE, count, distance);
}

Sound* SoundManager::PlayVOICE(Data sounddata)
{
    const Sounds played = PlaySpaced(sounddata, VOICE, 1, 0);
    return played.empty() ? nullptr : played.front().Get();
}

void SoundManager::Clear(SoundType type)
{
    // The entries in `sounds` stay behind; Prepare replaces them when their names are asked for
    // again.
    DestroyChildren(*channels.at(type).parent);
}

void SoundManager::ClearAll()
{
    for (const auto& [type, channel] : channels)
        Clear(type);
    // Here the entries go as well, together with the limits, while the channels and their volumes
    // remain.
    sounds.clear();
    poolNum.clear();
}

} // namespace game::Obx::Manager
