/*
 * Plays the reveal of the last draw and then moves the page on to the result. CoInit loads the
 * effect, clears the screen of status bar and frame, and starts CoPlay, which checks each frame
 * whether the player skips or the effect has ended. New SSR units that have an introduction are
 * then shown one by one.
 */
#include "game/gacha/result/MainGachaPhaseEffect.h"

#include "game/assets/ImageInfoManager.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/gacha/page/MainGachaHome.h"
#include "game/gacha/result/UnitIntroduce.h"
#include "game/gacha/reveal/EffectGacha.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/MainStatusBar.h"

namespace game {

REGISTER(MainGachaPhaseEffect)

Task MainGachaPhaseEffect::CoInit()
{
    co_await effect->CoLoad(orner->mainManager->imageInfoManager);
    GlobalUI::Get().statusBar->Show(false);
    Share::Get().soundMgr->SetBgmFadeTimeZero();
    orner->mainManager->main->ShowFrame(false, false);
    Show(obj);
    // Started without waiting, since touches stay held until CoInit ends and the reveal needs
    // taps.
    Run(CoPlay());
}

Task MainGachaPhaseEffect::CoPlay()
{
    isSkip = false;
    effect->Play(orner->localGacha.unitList, orner->lotParam);
    do {
        SetActive(skipButton, !effect->IsScreenshotWait());
        co_await NextFrame();
    } while (!isSkip && !effect->IsEnd());
    effect->Dispose();
    Hide(skipButton);
    co_await CoNewComer();
    orner->ChangePhase(MainGachaHome::PhaseID::PhaseResult);
}

Task MainGachaPhaseEffect::CoNewComer()
{
    // The loop runs over a copy because it pauses at each introduction, and the page may replace
    // or clear its list meanwhile.
    for (const GachaUnitParam& unit : std::vector(orner->localGacha.unitList)) {
        if (unit.isNewComer && unit.ShownAs() == RarityParam::Rarity::SSR
            && Tables().GetIntroduceDataTable().Contains(unit.id)) {
            PlaySound("Mypage");
            co_await introduce->CoIntroduce(orner->mainManager, unit.id, unit.Character);
        }
    }
}

void MainGachaPhaseEffect::OnTapSequence()
{
    if (!isSkip)
        effect->OnTap();
}

void MainGachaPhaseEffect::Exit()
{
    // CoPlay has disposed of the effect if the reveal ran to its end. This call covers a page that
    // is left in the middle of it.
    effect->Dispose();
    PagePhase::Exit();
}

} // namespace game
