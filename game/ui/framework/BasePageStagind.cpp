/*
 * Adds slides to a page's entry and exit. Init reports FinishInit at once and leaves the slide
 * running, while CoInitEnd reports it only after the slide. Exit always waits for the slide out
 * before BasePage::Exit hides the page and reports FinishExit.
 */
#include "game/ui/framework/BasePageStagind.h"

#include "game/framework/kro/Debug.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainBgManager.h"

namespace game {
namespace {

void WarnOfMissingBackground(bool result)
{
    if (!result)
        Debug::LogWarning("背景の設定に失敗しました");
}

// At once where a fade covers it.
Task CoSlide(Ref<AnimatorWrapper> anim, std::string state, bool isCovered)
{
    anim->Play(state, 1, 0, isCovered ? 1 : 0);
    co_await Until([&] { return anim->IsEndAnim(state); });
}

} // namespace

REGISTER(BasePageStagind)

void BasePageStagind::InitStaging(const std::string& bg, bool bgFade)
{
    Show(obj);
    if (!animHide.empty())
        anim->Play(animHide);
    if (bg.empty())
        return;
    MainBgManager& backgrounds = *mainManager->main->bgManager;
    if (bgFade)
        backgrounds.SetCrossFade(bg, WarnOfMissingBackground);
    else
        backgrounds.Set(bg, WarnOfMissingBackground);
}

void BasePageStagind::Init(PageParam param)
{
    isInAnim = false;
    BasePage::Init(param);
    slideIn = Run(CoInAnim());
}

Task BasePageStagind::CoInAnim()
{
    co_await CoSlide(anim, animIn, false);
    isInAnim = true;
}

Task BasePageStagind::CoInitEnd(PageParam param)
{
    isInAnim = false;
    // The state is still short of FinishInit here, so Main keeps waiting until the slide has
    // ended.
    co_await CoSlide(anim, animIn, mainManager->main->IsCovered());
    isInAnim = true;
    BasePage::Init(param);
}

void BasePageStagind::Exit(PageParam param)
{
    // The page may be left while it is still sliding in. Left running, CoInAnim would wait on a
    // clip that animOut replaces.
    slideIn.Stop();
    Run(CoExit(std::move(param)));
}

Task BasePageStagind::CoExit(PageParam param)
{
    co_await CoSlide(anim, animOut, mainManager->main->IsCovered());
    BasePage::Exit(param);
}

} // namespace game
