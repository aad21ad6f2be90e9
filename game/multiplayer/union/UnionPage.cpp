/*
 * Runs the entry and exit of a union page: the background first, then the derived page's CoLoad,
 * and only then the base class's Init.
 */
#include "game/multiplayer/union/UnionPage.h"

#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"

namespace game {

void UnionPage::Init(PageParam param)
{
    InitStaging(BACKGROUND);
    Run(CoInit(std::move(param)));
}

Task UnionPage::CoInit(PageParam param)
{
    // CoLoad may wait for the server, so what needs the loaded page has to follow it here, not in
    // Init.
    co_await CoLoad();
    RaiseUpper();
    BasePageStagind::Init(param);
}

void UnionPage::Exit(PageParam param)
{
    LowerUpper();
    BasePageStagind::Exit(std::move(param));
}

MainUnion& UnionPage::Room() const
{
    return MainUnion::Get(*mainManager->main);
}

void UnionPage::GoBackTo(SubPage page)
{
    PlaySound("WindowClose");
    mainManager->main->SetPage(page, {}, FadeType::Page);
}

} // namespace game
