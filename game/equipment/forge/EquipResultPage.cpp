/*
 * Stages a forged piece as one chain of coroutines. CoInit hides the result, takes the picture and
 * sound from Prepare, loads both sounds and hands over to CoEffect, which plays the effect and
 * then uncovers the result. A tap reaches that chain through effectState alone: OnClickBack writes
 * Ending, and CoEffect, which waits on the state, does the stopping itself.
 */
#include "game/equipment/forge/EquipResultPage.h"

#include "engine/scene/Waits.h"
#include "game/core/state/Share.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainBgManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/FadeAway.h"

namespace game {

REGISTER(EquipResultPage)

namespace {

constexpr auto SKIP_EFFECT_SOUND_KEY = "se_eff028";
constexpr double SECONDS_UNTIL_SKIP = 0.15, SECONDS_UNTIL_LEAVE = 0.5;

} // namespace

Task EquipResultPage::CoInit(PageParam param)
{
    effectState = EffectState::Starting;
    Show(obj);
    Hide(resultUI);
    anim->Play("Layer@Hide");
    Signal<bool> background;
    mainManager->main->bgManager->Set("std_bg_01", background);

    const Staging staging = Prepare();
    co_await effect->CoSet(staging.body);
    co_await Share::Get().soundMgr->CoLoadOrDoWithout(staging.soundKey);
    co_await Share::Get().soundMgr->CoLoadOrDoWithout(SKIP_EFFECT_SOUND_KEY);
    // Asked for before the other loads and awaited after them, so the page does not appear ahead
    // of its background.
    co_await background;
    anim->Play("Layer@Show");
    BasePage::Init(param);
    co_await CoEffect(staging.soundKey);
}

Task EquipResultPage::CoExit(PageParam param)
{
    co_await CoFadeAway(obj);
    BasePage::Exit(std::move(param));
}

Task EquipResultPage::CoEffect(std::string soundKey)
{
    PlaySound(soundKey);
    TaskHandle playing = Run(effect->CoPlay());
    co_await Seconds(SECONDS_UNTIL_SKIP);
    effectState = EffectState::Playing;
    // Two things end this wait, and the handle tells them apart: after a tap the effect is still
    // running and has to be stopped.
    co_await While([&] { return playing.IsRunning() && effectState == EffectState::Playing; });
    if (playing.IsRunning()) {
        playing.Stop();
        Share::Get().soundMgr->Stop(soundKey);
        PlaySound(SKIP_EFFECT_SOUND_KEY);
        effect->SkipToEnd();
    }
    effectState = EffectState::Ending;
    Show(resultUI);
    co_await Seconds(SECONDS_UNTIL_LEAVE);
    effectState = EffectState::Finished;
}

void EquipResultPage::OnClickBack()
{
    if (effectState == EffectState::Playing)
        effectState = EffectState::Ending;
    else if (effectState == EffectState::Finished)
        Leave();
}

} // namespace game
