/*
 * Opens the player's own profile, or hands the same parameter to the page as a command if it is on
 * the screen already.
 */
#include "game/ui/page_inputs/UserProfileParam.h"

#include "game/ui/framework/Main.h"

namespace game {

void ShowOwnProfile(Main& main, FadeType fadeType)
{
    const auto param = std::make_shared<UserProfileParam>();
    if (main.GetCurrentPageId() != SubPage::UserProfile) {
        main.SetPage(SubPage::UserProfile, param, fadeType);
        return;
    }
    param->pageState = PageState::NEXT_PAGE;
    main.CallFunction(param);
}

} // namespace game
