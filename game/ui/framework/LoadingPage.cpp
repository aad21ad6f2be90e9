/*
 * Runs a page's entry in order: CoLoad, the slide in, then CoEntered once the change of page is
 * over.
 */
#include "game/ui/framework/LoadingPage.h"

#include "engine/scene/Waits.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"

namespace game {

REGISTER(LoadingPage)

Task LoadingPage::CoInit(PageParam param)
{
    co_await CoLoad(param);
    BasePageStagind::Init(param);
    // The second condition ends the wait if the page is already being left, when its state moves
    // on from FinishInit.
    co_await While([this] { return mainManager->main->IsMoving() && state == State::FinishInit; });
    co_await CoEntered();
}

void LoadingPage::OnClickBack()
{
    if (!mainManager->main->IsSetPageBefore())
        return BasePageStagind::OnClickBack();
    PlaySound(backSound);
    mainManager->main->SetPageBefore(backFades ? FadeType::Page : FadeType::None);
}

} // namespace game
