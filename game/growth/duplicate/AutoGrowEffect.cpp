#include "game/growth/duplicate/AutoGrowEffect.h"

#include "engine/animation/Particles.h"
#include "engine/scene/Object.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/sound/SoundManager.h"

namespace game {
namespace {

constexpr auto BG_NAME = "std_bg_04";
constexpr auto ANIM_NAME = "Strengthen";
constexpr auto EFFECT_SOUND_KEY = "se_eff054", SKIP_EFFECT_SOUND_KEY = "se_eff056";
constexpr float LEAST_SECONDS = 0.15f, PARTICLES_SKIPPED = 5;

} // namespace

REGISTER(AutoGrowEffect)

Task AutoGrowEffect::CoPlayEffect(Kind kind, PictureAddress picture)
{
    co_await CoFlourish(kind, picture);
    co_await CoAwaitDismissal(kind);
}

Task AutoGrowEffect::CoFlourish(Kind kind, PictureAddress picture)
{
    SoundManager& sounds = *Share::Get().soundMgr;
    Show(obj);
    Hide(objTouch);
    Hide(anim);
    ShowPicture(*bg, PictureAddress::GetBgURL(BG_NAME));
    co_await sounds.CoLoadFromAssetBundle(EFFECT_SOUND_KEY);
    co_await sounds.CoLoadFromAssetBundle(SKIP_EFFECT_SOUND_KEY);
    touched = {};
    co_await CoShowPicture(body, picture, {.nativeSize = true});
    co_await CoAnimate(kind);
}

Task AutoGrowEffect::CoAwaitDismissal(Kind kind)
{
    SoundManager& sounds = *Share::Get().soundMgr;
    Show(objTouch);
    touched = {};
    co_await touched;
    if (kind != Kind::Summon) {
        sounds.Stop(EFFECT_SOUND_KEY);
        sounds.Stop(SKIP_EFFECT_SOUND_KEY);
    }
    ClearPicture(*body);
    ClearPicture(*bg);
    Hide(obj);
}

Task AutoGrowEffect::CoAnimate(Kind kind)
{
    for (size_t index = 0; index < effects.size(); ++index)
        effects[index]->SetActive(static_cast<Kind>(index) == kind);
    Show(anim);
    anim->Play(ANIM_NAME);
    PlaySound(EFFECT_SOUND_KEY);
    co_await Seconds(LEAST_SECONDS);
    if (!heedsEarlyTouch)
        touched = {};
    co_await Until([this] { return anim->IsEndAnim() || touched.HasCome(); });
    if (anim->IsEndAnim())
        co_return;

    Share::Get().soundMgr->Stop(EFFECT_SOUND_KEY);
    PlaySound(SKIP_EFFECT_SOUND_KEY);
    anim->Seek(1);
    co_await NextFrame();
    for (Particles* particles : anim->Host().AllBelow<Particles>(Hidden::Skipped))
        particles->Simulate(PARTICLES_SKIPPED);
}

} // namespace game
