#include "game/events/box/MainEventGachaEffect.h"

#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(MainEventGachaEffect)

Task MainEventGachaEffect::CoStartEffect(EffectType type, std::string bgm)
{
    const std::string sound = "EffectGacha_" + NameOf(type);
    if (loadedSounds.insert(sound).second)
        co_await Share::Get().soundMgr->CoLoadOrDoWithout(sound);

    isSkip = false;
    Show(obj);
    Share::Get().soundMgr->PlayOneTimeBgm(sound);
    co_await CoPlay(animEffect, NameOf(type));
    Show(animWhiteIn);
    co_await CoPlay(animWhiteIn, "Cover");
    PlaySound(bgm);
    Hide(obj);
    animWhiteIn->Play("Clear");
}

Task MainEventGachaEffect::CoPlay(Ref<AnimatorWrapper> animation, std::string state)
{
    animation->Play(state);
    co_await Until([&] { return isSkip || animation->IsEndAnim(); });
}

void MainEventGachaEffect::Exit()
{
    Hide(obj);
    Hide(animWhiteIn);
    for (const std::string& sound : std::exchange(loadedSounds, {}))
        Share::Get().soundMgr->Unload(sound);
}

} // namespace game
