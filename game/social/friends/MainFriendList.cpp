/*
 * Fetches the friends once on loading and keeps them in the order received, while a sorted copy
 * feeds the list. Each change of the sort settings rebuilds that copy without asking the server
 * again.
 */
#include "game/social/friends/MainFriendList.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/model/social/UserParams.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/FriendMessages.h"
#include "game/social/common/RecordList.h"
#include "game/social/common/UserLists.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/gauges/CountObject.h"
#include "game/ui/sorting/PageSort.h"
#include "game/ui/sorting/SocialSorts.h"
#include "game/ui/sorting/SortPageType.h"

namespace game {

REGISTER(MainFriendList)

Task MainFriendList::CoLoad(PageParam param)
{
    BindUsers(*list, *mainManager, listScrollFriend,
        [this](const UserBannerParam& user) { OpenProfile(*mainManager, user.userId); });
    // Must finish before CallBackSort below, which reads the settings from `sort`.
    co_await sort->CoInit(mainManager, {SortPageType::FriendList_User});
    listFriend = BannersOf((co_await AskServer(SendFriendList{}))->listUser);
    countObject->Set(static_cast<int>(listFriend.size()), Share::Get().param.userInfo.friendMax);
    CallBackSort();
}

void MainFriendList::CallBackSort()
{
    // Assigns into the vector that CoLoad bound, so the list needs only a refresh.
    listScrollFriend = SortedUsers(listFriend, sort->Settings<UserSort>());
    list->Refresh();
}

} // namespace game
