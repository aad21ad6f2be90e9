/*
 * Turns a request for a key into sound, loading the clip first where needed. Begin filters the
 * request; a built-in sound is loaded and started in the same call, while any other waits in
 * CoPlay with an entry in requestPlayKeyList. Removing that entry is how the stop methods cancel a
 * play whose clip is still on its way. Sound does the playing and reports through OnMusicOver when
 * music has ended, and Unload then gives the bundle back, unless the music is wanted again. The
 * catalog decides whether a key is music, effect or voice, and so which volume and channels it
 * gets.
 */
#include "game/sound/SoundManager.h"

#include "engine/assets/Bundle.h"
#include "engine/audio/AudioClip.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Waits.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/core/utils/CrashReport.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/app/SoundData.h"

namespace game {

namespace {

// Two tracks were recorded more quietly than the rest.
float GetVolumeBgmAdd(const std::string& key)
{
    // Multiplied with GetVolumeBgm in GetVolumeFromKey: at full volume 0.4 * 2.5 = 1.
    if (key == "Battle_PM_Inst")
        return 2.5f;
    return key == "Battle_PM_Vocal" ? 25 : 1;
}

} // namespace

void PlaySound(const std::string& key)
{
    Share::Get().soundMgr->Play(key);
}

void SoundManager::Initialize()
{
    const auto& config = Share::Get().save.config;
    volumeBgm = config.bgmVolume;
    volumeSe = config.seVolume;
    volumeVoice = config.voiceVolume;
    // Calling this again renews the volumes above but keeps the channels that exist.
    sound.Initialize(Host());
}

void SoundManager::LoadSoundMasterData()
{
    std::vector<SoundCatalog::Row> rows;
    for (const SoundData& row : Tables().GetSoundDataTable())
        rows.push_back({row.key, row.type, row.bundle_name, row.asset_name});
    catalog.SetTable(rows);
}

void SoundManager::Play(const std::string& key, bool isLoop, bool bgmLoopOverwrite, float time)
{
    // With the defaults music loops and an effect plays once; PlayOneTimeBgm passes false twice,
    // so its music ends by itself.
    Begin({.key = key, .isLoop = isLoop || (bgmLoopOverwrite && CheckBgm(key)), .time = time});
}

void SoundManager::PlayDouble(const std::string& key, bool isLoop, bool bgmLoopOverwrite, float time)
{
    Begin({.key = key, .isLoop = isLoop || (bgmLoopOverwrite && CheckBgm(key)), .isDouble = true, .time = time});
}

void SoundManager::Begin(const Request& request)
{
    const std::string& key = request.key;
    if (key == currentBgm || doneWithout.contains(key))
        return;
    // Set before the clip has come, so asking for the same music again while it loads is ignored
    // by the test above.
    if (CheckBgm(key))
        currentBgm = key;
    // Music asked for earlier must not win by arriving later.
    if (CheckBgm(key) && !request.isDouble)
        DropPending(&SoundCatalog::IsBgm);

    if (IsInApplication(key)) {
        LoadFromResource(key);
        Start({.key = key, .isLoop = request.isLoop, .time = request.time});
    } else {
        // Entered before CoPlay runs, which looks for it, and after DropPending, which would have
        // removed it.
        requestPlayKeyList.push_back(key);
        Run(CoPlay(request));
    }
}

Task SoundManager::CoPlay(Request request)
{
    co_await CoLoadFromAssetBundle(request.key);
    // The entry is gone if a stop or newer music dropped it during the load. Two waiting plays of
    // one effect have two entries, and each takes out one, so both start.
    auto entry = std::ranges::find(requestPlayKeyList, request.key);
    if (entry == requestPlayKeyList.end())
        co_return;
    requestPlayKeyList.erase(entry);
    bool isAlreadySpeaking = !request.isDouble && IsVoice(request.key) && IsPlaying(request.key);
    if (!isAlreadySpeaking)
        Start(request);
}

void SoundManager::Start(const Request& request)
{
    if (CheckBgm(request.key))
        sound.PlayBGMDouble(request.key, request.isLoop, bgmFadeTime, request.isDouble);
    else
        sound.PlaySE(request.key, request.isLoop, GetVolumeFromKey(request.key), request.time);
}

Task SoundManager::CoPlayTitleCall(std::string key)
{
    co_await CoLoadFromAssetBundle(key);
    // The setting may have changed during the load; this renews volumeVoice, which
    // GetVolumeFromKey reads next.
    SetVolumeVoice(Share::Get().save.config.voiceVolume);
    sound.PlaySE(key, false, GetVolumeFromKey(key));
}

Task SoundManager::CoLoadFromAssetBundle(std::string key)
{
    Signal<> ended;
    Fetch(key, ended);
    co_await ended;
}

Task SoundManager::CoLoadOrDoWithout(std::string key)
{
    // A new attempt lifts the silence from an earlier failure, which would otherwise make Begin
    // refuse the key for good.
    doneWithout.erase(key);
    Signal<> ended;
    Fetch(key, ended, Guard(this, [this, key, ended] {
        doneWithout.insert(key);
        ended();
    }));
    co_await ended;
}

// Unless `failed` hears of it, a bundle that never comes is for the data loader to report, and leads back to the title.
void SoundManager::Fetch(const std::string& key, Signal<> ended, Callback<> failed)
{
    const std::optional<SoundBundleInfo> info = GetAssetBundleInfo(key);
    // Nothing will be loaded, so the waiting task has to be released here.
    if (!info)
        return ended();
    const auto onSuccess = [this, key, asset = info->assetName, ended](const LoadResult& result) {
        ended();
        if (std::shared_ptr<AudioClip> clip = result.at(asset)->Load<AudioClip>(asset))
            sound.Load(key, std::move(clip));
        else
            Utils::CrashReport("CoLoadFromAssetBundle()", "key=" + key);
    };
    // Asked before `failed` is moved away in the call below.
    const bool leadsToTitle = !failed;
    Share::Get().dataloader->LoadRequest(
        info->assetName, info->bundleName, Guard(this, onSuccess), std::move(failed), leadsToTitle);
}

std::optional<SoundBundleInfo> SoundManager::GetAssetBundleInfo(const std::string& key) const
{
    try {
        return catalog.Resolve(key);
    } catch (const std::exception& error) {
        // An unknown key or a malformed voice key becomes a report and an empty result, so the
        // exception doesn't reach the task that waits.
        Utils::CrashReport("GetAssetBundleInfo()", "key=" + key, error.what());
        return std::nullopt;
    }
}

void SoundManager::LoadFromResource(const std::string& key)
{
    const SoundCatalog::FileInfo* file = SoundCatalog::FindBuiltIn(key);
    if (file && !sound.IsLoaded(key))
        sound.Load(key, Resources::Load<AudioClip>(std::string(file->resourcePath)));
}

void SoundManager::Stop(const std::string& key)
{
    if (CheckBgm(key))
        currentBgm.clear();
    sound.Stop(key, bgmFadeTime);
    std::erase(requestPlayKeyList, key);
}

void SoundManager::StopBgm(float fadeTime)
{
    // The title's music is in no list until the table has come.
    sound.Stop(std::exchange(currentBgm, ""), fadeTime);
    for (const std::string& key : catalog.Keys(Kind::Bgm))
        sound.Stop(key, fadeTime);
    // Dropped before the fades end, or OnMusicOver would take a waiting play for a reason to keep
    // the clip. UnloadBgm comes last, so that it finds the fades begun and passes over them.
    DropPending(&SoundCatalog::IsBgm);
    UnloadBgm();
}

void SoundManager::StopSe()
{
    // Effect channels have no player, so the fade time has no effect on them and they stop at
    // once.
    for (const std::string& key : catalog.EffectKeys())
        sound.Stop(key, bgmFadeTime);
    DropPending(&SoundCatalog::IsEffect);
}

void SoundManager::StopVoice()
{
    for (const std::string& key : catalog.Keys(Kind::Voice))
        sound.Stop(key, bgmFadeTime);
    DropPending(&SoundCatalog::IsVoice);
}

bool SoundManager::IsPending(const std::string& key) const
{
    return std::ranges::count(requestPlayKeyList, key) > 0;
}

void SoundManager::DropPending(bool (SoundCatalog::*isOfKind)(const std::string&) const)
{
    // The loads themselves go on; CoPlay finds no entry afterwards and ends without a sound.
    std::erase_if(requestPlayKeyList, [&](const std::string& key) { return (catalog.*isOfKind)(key); });
}

void SoundManager::OnMusicOver(const std::string& key, const AudioSource& channel)
{
    // If a piece fades out on one channel while it plays anew on the other, unloading now would
    // take the clip from the second. The hold on the bundle is noted instead, and the next Unload
    // of the key gives it back.
    if (IsPending(key) || sound.IsHeardElsewhere(key, channel))
        postponedReleases.push_back(key);
    else
        Unload(key);
}

void SoundManager::Unload(const std::string& key)
{
    // Pieces of music may share a bundle, and each gives back only what it holds.
    const bool holdsBundle = sound.IsLoaded(key) || !CheckBgm(key);
    // Must follow the IsLoaded test above, which would always be false after it.
    sound.Unload(key);
    std::optional<std::string> bundle = catalog.CheckBundle(key);
    // One hold for the clip, if any, plus one for each postponed entry: a loaded piece with two
    // entries makes three requests. Without a row nothing is given back, but the entries are still
    // erased.
    for (size_t holds = holdsBundle + std::erase(postponedReleases, key); bundle && holds > 0; --holds)
        Share::Get().dataloader->UnLoadRequest(*bundle, true);
}

void SoundManager::UnloadBgm()
{
    for (const std::string& key : catalog.Keys(Kind::Bgm)) {
        if (!sound.IsFadingOut(key))
            Unload(key);
    }
}

void SoundManager::UnloadSe()
{
    for (const std::string& key : catalog.EffectKeys())
        Unload(key);
}

void SoundManager::UnloadVoice()
{
    for (const std::string& key : catalog.Keys(Kind::Voice))
        Unload(key);
}

void SoundManager::UnloadAll()
{
    // Goes by rows, so unlike UnloadBgm it also takes music that is fading out.
    for (const std::string& key : catalog.TableKeys())
        Unload(key);
}

float SoundManager::MusicLevel() const
{
    // Read from the settings on each call and not from volumeBgm, which the setters below can
    // change on its own.
    return Share::Get().save.config.bgmVolume * VOLUME_MAX_BGM;
}

void SoundManager::SetVolumeBgm(float volume, bool)
{
    volumeBgm = volume;
    sound.SetVolumeBgm(GetVolumeBgm());
}

void SoundManager::SetVolumeBgmDouble(float volume, bool isMute, int bgmNumber)
{
    volumeBgm = volume;
    // Muting silences the channel only; volumeBgm keeps the volume that was passed.
    sound.SetVolumeBgmDouble(isMute ? 0 : GetVolumeBgm(), bgmNumber);
}

void SoundManager::SetVolumeSe(float volume, bool isTitle)
{
    volumeSe = volume;
    // Reads the fixed list, so it works before the table has come, when EffectKeys is still empty.
    if (isTitle)
        return SetBuiltInVolumes(Kind::Common, volume);
    for (const std::string& key : catalog.EffectKeys())
        sound.SetVolume(key, volume);
}

void SoundManager::SetVolumeVoice(float volume, bool isTitle)
{
    volumeVoice = volume;
    if (isTitle)
        return SetBuiltInVolumes(Kind::Voice, volume);
    for (const std::string& key : catalog.TableKeys()) {
        if (IsVoice(key))
            sound.SetVolume(key, volume);
    }
}

void SoundManager::SetBuiltInVolumes(Kind kind, float volume)
{
    for (const SoundCatalog::FileInfo& file : SoundCatalog::BuiltIns()) {
        if (file.kind == kind)
            sound.SetVolume(std::string(file.key), volume);
    }
}

void SoundManager::SetVolume(const std::string& key, float volume)
{
    // Music is set by channel, so this reaches both music channels, whichever piece the key names.
    if (CheckBgm(key))
        sound.SetVolumeBgm(volume * VOLUME_MAX_BGM);
    else if (catalog.IsEffect(key) || IsVoice(key))
        sound.SetVolume(key, volume);
}

void SoundManager::SetupVolume(const std::string& key)
{
    // SetVolume scales music itself. GetVolumeFromKey would bring the factor in twice, making 0.4
    // * 0.4 = 0.16 of full volume.
    SetVolume(key, CheckBgm(key) ? volumeBgm : GetVolumeFromKey(key));
}

float SoundManager::GetVolumeFromKey(const std::string& key) const
{
    if (CheckBgm(key))
        return GetVolumeBgm() * GetVolumeBgmAdd(key);
    // A key that is neither music nor effect gets the voice volume, even if the catalog doesn't
    // know it.
    return catalog.IsEffect(key) ? volumeSe : volumeVoice;
}

} // namespace game
