/*
 * Brings a menu page in behind its background and plays its buttons in and out. CoInit waits for
 * the background, reports the page ready through BasePage::Init and only then plays the buttons;
 * CoExit plays them out before BasePage::Exit hides the page.
 */
#include "game/ui/framework/ButtonMenuPage.h"

#include "engine/scene/Waits.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainBgManager.h"
#include "game/ui/framework/MainManager.h"

namespace game {

REGISTER(ButtonMenuPage)

namespace {

constexpr auto ANIM_IN = "ButtonLayer5@In";
constexpr auto ANIM_OUT = "ButtonLayer5@Out";

} // namespace

Task ButtonMenuPage::CoInit(PageParam param)
{
    Hide(obj);
    Signal<bool> background;
    mainManager->main->bgManager->SetCrossFade("std_bg_01", background);
    // The answer is not looked at: the page opens with false as with true.
    co_await background;
    BasePage::Init(param);
    co_await CoAppear();
}

Task ButtonMenuPage::CoAppear()
{
    anim->Play(ANIM_IN);
    co_await Until([this] { return anim->IsEndAnim(ANIM_IN); });
}

void ButtonMenuPage::Exit(PageParam param)
{
    // Ends a CoInit that is still playing the buttons in. It must come before Run, or it would
    // stop CoExit as well.
    StopTasks();
    Run(CoExit(std::move(param)));
}

Task ButtonMenuPage::CoExit(PageParam param)
{
    anim->Play(ANIM_OUT);
    co_await Until([this] { return anim->IsEndAnim(ANIM_OUT); });
    BasePage::Exit(param);
}

void ButtonMenuPage::GoTo(SubPage id)
{
    PlaySound("OK2");
    mainManager->main->SetPage(id);
}

} // namespace game
