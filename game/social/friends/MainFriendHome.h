// The way into the friends' pages, with the player's own id and number of friends.
#pragma once

#include "game/ui/framework/ButtonMenuPage.h"

namespace engine {
class Text;
} // namespace engine

namespace game {

class MainFriendHome : public ButtonMenuPage {
public:
    void Init(PageParam param) override;

private:
    Task CoCountFriends();

    Ref<Text> textMyFriendInfo;
    Ref<Object> objApprovalBadge;

    DESCRIBE(MainFriendHome, (ButtonMenuPage), textMyFriendInfo, objApprovalBadge)
};

} // namespace game
