/*
 * Loads the shared window, binds the blocked players to the rows of a list and fetches them from
 * the server. Tapping a player opens the window, whose callback runs the fetch again, so the page
 * shows the server's answer instead of editing its own copy. The window is held from CoLoad to
 * Dispose.
 */
#include "game/guild/block/MainBlackList.h"

#include "game/guild/block/BlackListWindow.h"
#include "game/model/social/UserParams.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/BlacklistMessages.h"
#include "game/social/common/RecordList.h"
#include "game/social/common/UserLists.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/gauges/CountObject.h"

namespace game {

REGISTER(MainBlackList)

namespace {

constexpr int BLACKLIST_MAX = 200;

} // namespace

Task MainBlackList::CoLoad(PageParam param)
{
    // Comes before the rows are bound, because their tap handler uses the window.
    blackListWindow = co_await mainManager->mainShare->CoCreate<BlackListWindow>();
    BindUsers(*list, *mainManager, blackList, [this](const UserBannerParam& user) {
        blackListWindow->OpenWindow(*mainManager, user, Guard(this, [this] { Run(ConnectServer()); }));
    });
    co_await ConnectServer();
}

Task MainBlackList::ConnectServer()
{
    blackList = BannersOf((co_await AskServer(SendBlacklist{}))->blacklist);
    countObject->Set(static_cast<int>(blackList.size()), BLACKLIST_MAX);
    // The rows were bound before the first fetch, so a new blackList shows only after this
    // refresh.
    list->Refresh(0);
}

void MainBlackList::Dispose()
{
    mainManager->mainShare->Release<BlackListWindow>();
    LoadingPage::Dispose();
}

} // namespace game
