/*
 * Plays the reveal of a draw by rarity: a sound and an animation, both named after the type, then
 * a white cover and the page's music again. CoStartEffect loads what is lacking and runs the steps
 * in order, and CoPlay waits for an animation's end or a skip. Exit gives back what was loaded.
 */
#include "game/events/box/MainEventGachaEffect.h"

#include "engine/assets/Bundle.h"
#include "engine/scene/Preparer.h"
#include "engine/scene/Template.h"
#include "engine/scene/Waits.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(MainEventGachaEffect)

Task MainEventGachaEffect::CoLoad()
{
    const std::string name = BundleName("effect/gacha/prefab");
    Signal<std::shared_ptr<Template>> loaded;
    const auto take = [name, loaded](std::shared_ptr<Bundle> bundle) {
        loaded(bundle->Load<Template>("event_ef_effect_gacha"));
        Share::Get().dataloader->UnLoadRequest(name);
    };
    // Failure signals null, so that the wait below ends instead of hanging.
    Share::Get().dataloader->LoadRequest(name, take, [loaded] { loaded(nullptr); }, false);
    if (const std::shared_ptr<Template> effect = co_await loaded) {
        co_await Until([&] { return IsPrepared(*effect); });
        animEffect = Copy(effect->Root(), stage).At<AnimatorWrapper>();
    }
}

Task MainEventGachaEffect::CoStartEffect(EffectType type, std::string bgm)
{
    if (!animEffect)
        co_await CoLoad();
    // Still nothing after loading: the reveal is left out, and the caller goes straight on to the
    // result.
    if (!animEffect)
        co_return;
    const std::string sound = "EffectGacha_" + NameOf(type);
    // insert reports true just for a new name, so a sound is requested once until Exit empties the
    // set.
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
    // isSkip is reset only at the next start, so one tap ends the wait for the reveal and for the
    // cover too.
    co_await Until([&] { return isSkip || animation->IsEndAnim(); });
}

void MainEventGachaEffect::Exit()
{
    Hide(obj);
    Hide(animWhiteIn);
    // The field is emptied along with the object, so the next start loads the animation again.
    if (animEffect)
        Destroy(std::exchange(animEffect, {})->Host());
    for (const std::string& sound : std::exchange(loadedSounds, {}))
        Share::Get().soundMgr->Unload(sound);
}

} // namespace game
