/*
 * Gives the tabbed page its two sort places and keeps its view in a cookie: Exit stores it, and
 * CoLoad reads it only on the way back, otherwise starting from the default view.
 */
#include "game/units/MainCharaProssessionList.h"

#include "game/ui/framework/Main.h"
#include "game/ui/sorting/SortPageType.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(MainCharaProssessionList)

Task MainCharaProssessionList::CoLoad(PageParam param)
{
    const View view = param->pageState == PageState::BACK_PAGE ? Main::EditCookie<Cookie>() : Cookie{};
    co_await CoLoadTabs({SortPageType::UnitProssessionList_Unit, SortPageType::UnitProssessionList_Summon}, view);
}

void MainCharaProssessionList::Exit(PageParam param)
{
    Main::SetCookie(Cookie{PresentView()});
    CharaTabsPage::Exit(std::move(param));
}

} // namespace game
