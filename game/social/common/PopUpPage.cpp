/*
 * Raises the page's upper windows on loading and lowers them on exit, and changes layers between
 * two animations.
 */
#include "game/social/common/PopUpPage.h"

#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

REGISTER(PopUpPage)

Task PopUpPage::CoLoad(PageParam param)
{
    RaiseUpper();
    co_return;
}

void PopUpPage::Exit(PageParam param)
{
    LowerUpper();
    LoadingPage::Exit(std::move(param));
}

Task PopUpPage::CoChangeLayer(LayerAnim motion, Callback<> change)
{
    // Held until the coroutine ends, so it covers both motions and the change between them, which
    // runs while the page is out.
    const TouchHold hold;
    anim->Play(motion.out);
    co_await Until([this] { return anim->IsEndAnim(); });
    change();
    anim->Play(motion.in);
    co_await Until([this] { return anim->IsEndAnim(); });
}

void PopUpPage::ShowTitle(std::string title)
{
    mainManager->header->SetTitleObject(!title.empty());
    mainManager->header->SetTitle(std::move(title));
}

} // namespace game
