// The footer's menu: the ways to all that has no button of its own there. Closed by the player, it releases itself;
// after a jump it is only hidden, and serves again.
#pragma once

#include "game/model/BasePageParam.h"
#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace game {

class MainManager;

class MainMenuWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("MainMenuWindow");

    void OpenWindow(bool isFriendBadge);
    void OnClickClose() override;

    Ref<MainManager> mainManager; // set before every opening

private:
    void ReleaseMainShareCache();
    void ButtonClick(SubPage page, FadeType fade);
    void OnClickPage(SubPage page) { ButtonClick(page, FadeType::None); }
    void OnClickPageWithFade(SubPage page) { ButtonClick(page, FadeType::Page); }
    void onClickProfileButton();
    void onClickStoryButton();
    void onClickOptionButton();
    void onClickTitleButton();
    void onClickLinkButton();

    Ref<Object> objFriendBadge;

    DESCRIBE(MainMenuWindow, (UIWindowBase), objFriendBadge, OnClickPage, OnClickPageWithFade, onClickProfileButton,
        onClickStoryButton, onClickOptionButton, onClickTitleButton, onClickLinkButton)
};

} // namespace game
