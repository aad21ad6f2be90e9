// The players whom the player has blocked. A tap offers to lift the block.
#pragma once

#include "game/social/common/UserLists.h"
#include "game/ui/framework/LoadingPage.h"

namespace game {

class BlackListWindow;
class CountObject;
class RecordList;

class MainBlackList : public LoadingPage {
public:
    void Dispose() override;

private:
    Task CoLoad(PageParam param) override;
    Task ConnectServer();

    UserBanners blackList;
    Ref<BlackListWindow> blackListWindow;

    Ref<RecordList> list;
    Ref<CountObject> countObject;

    DESCRIBE(MainBlackList, (LoadingPage), list, countObject)
};

} // namespace game
