// The player's friends, in the chosen order. A tap opens the profile.
#pragma once

#include "game/social/common/UserLists.h"
#include "game/ui/framework/LoadingPage.h"

namespace game {

class CountObject;
class PageSort;
class RecordList;

class MainFriendList : public LoadingPage {
    Task CoLoad(PageParam param) override;
    void CallBackSort();

    UserBanners listFriend, listScrollFriend; // as received, and as shown

    Ref<RecordList> list;
    Ref<PageSort> sort;
    Ref<CountObject> countObject;

    DESCRIBE(MainFriendList, (LoadingPage), list, sort, countObject, CallBackSort)
};

} // namespace game
