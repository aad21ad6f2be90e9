#include "game/gacha/reveal/EffectGachaSound.h"

#include "engine/animation/Animator.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/sound/SoundManager.h"

namespace game {

constexpr float SAMPLES_A_SECOND = 44100;

Task EffectGachaSound::CoLoad()
{
    for (const std::string& key : EffectGachaCommon::AllSoundKeys())
        co_await Share::Get().soundMgr->CoLoadOrDoWithout(key);
}

void EffectGachaSound::Play(EffectGachaCommon::TypeStart start, bool isNew)
{
    SoundManager& sounds = *Share::Get().soundMgr;
    opening = "Start" + NameOf(start);
    currentPlayKey = SearchSoundKey(start, isNew);
    if (!sounds.IsPlaying(currentPlayKey)) // it may have rung out, and would then not be started again
        sounds.StopBgm(0);
    sounds.PlayOneTimeBgm(currentPlayKey);
}

// A jump in every frame would be heard as a rattle. At normal speed the two keep step by themselves; after a hurried
// stretch the music catches up once.
void EffectGachaSound::Update(const Animator& effect, bool isHurried)
{
    const std::string state(effect.StateName());
    const bool isHurryOver = std::exchange(wasHurried, isHurried) && !isHurried;
    if (std::exchange(lastState, state) == state && !isHurryOver)
        return;
    const float fanfare = effect.LengthOf(opening), length = effect.LengthOf(state);
    const bool isUnit = EffectGachaCommon::IsUnitReveal(state);
    if (!isUnit && state != opening && !state.starts_with("Connector"))
        return;
    const float seconds = (isUnit ? fanfare : fanfare - length) + effect.NormalizedTime() * length;
    Share::Get().soundMgr->SeekBGMTimeSample(currentPlayKey, static_cast<int>(seconds * SAMPLES_A_SECOND));
}

void EffectGachaSound::Mute(bool flag)
{
    if (std::exchange(isMuted, flag) != flag)
        Share::Get().soundMgr->SetVolumeBgm(flag ? 0 : Share::Get().save.config.bgmVolume);
}

void EffectGachaSound::Dispose()
{
    Share::Get().soundMgr->StopBgm(0);
    Mute(false);
    for (const std::string& key : EffectGachaCommon::AllSoundKeys())
        Share::Get().soundMgr->Unload(key);
}

} // namespace game
