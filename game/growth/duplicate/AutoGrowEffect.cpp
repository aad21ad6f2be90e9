/*
 * Plays the flourish in two halves: CoFlourish loads sounds and picture, places the body and runs
 * the animation, then CoAwaitDismissal waits for a touch, fades everything out and clears the
 * pictures. Both listen to the one signal `touched`, which is reset at chosen points so that an
 * earlier touch doesn't count for a later wait.
 */
#include "game/growth/duplicate/AutoGrowEffect.h"

#include "engine/animation/Particles.h"
#include "engine/scene/Object.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/ImageInfoManager.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/FadeAway.h"

namespace game {
namespace {

constexpr auto BG_NAME = "std_bg_04";
constexpr auto ANIM_NAME = "Strengthen";
constexpr auto EFFECT_SOUND_KEY = "se_eff054", SKIP_EFFECT_SOUND_KEY = "se_eff056";
constexpr float LEAST_SECONDS = 0.15f, PARTICLES_SKIPPED = 5;
constexpr float UNIT_SCALE = 10; // against which a unit's scale on the home page counts little
constexpr float ENLARGED = 1.5f;

} // namespace

REGISTER(AutoGrowEffect)

Task AutoGrowEffect::CoPlayEffect(Ref<MainManager> manager, Kind kind, int masterId)
{
    co_await CoFlourish(manager, kind, masterId);
    co_await CoAwaitDismissal(kind);
}

Task AutoGrowEffect::CoFlourish(Ref<MainManager> manager, Kind kind, int masterId)
{
    SoundManager& sounds = *Share::Get().soundMgr;
    Show(obj);
    Hide(objTouch);
    Hide(anim);
    ShowPicture(*bg, PictureAddress::GetBgURL(BG_NAME));
    co_await sounds.CoLoadOrDoWithout(EFFECT_SOUND_KEY);
    co_await sounds.CoLoadOrDoWithout(SKIP_EFFECT_SOUND_KEY);
    touched = {};
    Place(*manager, kind, masterId);
    co_await CoShowPicture(body,
        kind == Kind::Summon ? PictureAddress::GetSummonBodyURL(masterId)
                             : PictureAddress::GetUnitWholeBodyURL(masterId),
        {.nativeSize = true});
    co_await CoAnimate(kind);
}

// A unit's scale is drawn towards 1: a stored 2 gives (2 + 10) / 11, about 1.09, and a missing
// entry, taken as 0, gives about 0.91. A summon uses its stored scale as it is, or 1 without an
// entry. Only units get the enlargement for listed ids.
void AutoGrowEffect::Place(const MainManager& manager, Kind kind, int masterId)
{
    using enum ImageInfoManager::ImageInfoType;
    const bool isSummon = kind == Kind::Summon;
    const ImageInfoParam* place =
        manager.imageInfoManager->GetList(isSummon ? SUMMON_DETAIL_VIEW_MODE : UNIT_MYPAGE, masterId);
    const Vec2 scale = place ? place->scl : Vec2(isSummon ? 1 : 0);
    const float enlarged = std::ranges::count(IMAGE_CHARACTER_DOUBLE_ID, masterId) ? ENLARGED : 1;
    body->Host().anchoredPosition = place ? place->pos : Vec2(0);
    body->Host().scale = Vec3(isSummon ? scale : (scale + UNIT_SCALE) / (1 + UNIT_SCALE) * enlarged, 1);
}

Task AutoGrowEffect::CoAwaitDismissal(Kind kind)
{
    SoundManager& sounds = *Share::Get().soundMgr;
    Show(objTouch);
    // Drops the touch that skipped the animation, so dismissal takes a new one.
    touched = {};
    co_await touched;
    if (kind != Kind::Summon) {
        sounds.Stop(EFFECT_SOUND_KEY);
        sounds.Stop(SKIP_EFFECT_SOUND_KEY);
    }
    co_await CoFadeAway(obj);
    // Cleared only after the fade, which still needs the pictures.
    ClearPicture(*body);
    ClearPicture(*bg);
}

Task AutoGrowEffect::CoAnimate(Kind kind)
{
    // The position in `effects` is read as a Kind, so the list must keep the enum's order.
    for (size_t index = 0; index < effects.size(); ++index)
        effects[index]->SetActive(static_cast<Kind>(index) == kind);
    Show(anim);
    anim->Play(ANIM_NAME);
    PlaySound(EFFECT_SOUND_KEY);
    co_await Seconds(LEAST_SECONDS);
    // Without heedsEarlyTouch, touches made while loading or in these first moments are forgotten;
    // otherwise one of them ends the wait below at once.
    if (!heedsEarlyTouch)
        touched = {};
    co_await Until([this] { return anim->IsEndAnim() || touched.HasCome(); });
    if (anim->IsEndAnim())
        co_return;

    Share::Get().soundMgr->Stop(EFFECT_SOUND_KEY);
    PlaySound(SKIP_EFFECT_SOUND_KEY);
    // A skip moves the animation to its end, and the particles are then advanced separately.
    anim->Seek(1);
    co_await NextFrame();
    for (Particles* particles : anim->Host().AllBelow<Particles>(Hidden::Skipped))
        particles->Simulate(PARTICLES_SKIPPED);
}

} // namespace game
