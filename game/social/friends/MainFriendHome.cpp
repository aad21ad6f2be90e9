/*
 * Fills the friends' menu in two steps: the badge for waiting requests comes at once from shared
 * state, the friend count once the server has answered.
 */
#include "game/social/friends/MainFriendHome.h"

#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/FriendMessages.h"

namespace game {

REGISTER(MainFriendHome)

void MainFriendHome::Init(PageParam param)
{
    SetActive(objApprovalBadge, Share::Get().param.numFrendRequest > 0);
    ButtonMenuPage::Init(std::move(param));
    Run(CoCountFriends());
}

Task MainFriendHome::CoCountFriends()
{
    const auto reply = co_await AskServer(SendFriendCount{});
    // Only the count is fetched; 12 friends with a friendMax of 50 give "12/50".
    textMyFriendInfo->text = fmt::format("{}/{}", reply->count, Share::Get().param.userInfo.friendMax);
}

} // namespace game
