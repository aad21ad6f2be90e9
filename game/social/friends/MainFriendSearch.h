// Finds a player by the public id, or among those met in union battles.
#pragma once

#include "game/social/common/UserLists.h"
#include "game/ui/framework/LoadingPage.h"

namespace engine {
class InputField;
} // namespace engine

namespace game {

class ButtonEXToggleGroupSingle;
class ButtonEx;
class RecordList;
class UserBanner;

class MainFriendSearch : public LoadingPage {
    enum class FriendSearchType { ID_SEARCH, UB_HISTORY };

    Task CoLoad(PageParam param) override;
    Task CoChangeTab();
    void CheckStringLength();
    Task onClickIDSearch();
    void ShowResult(bool isFound);
    void onClickResultNodeButton();

    int64_t foundUserId = 0;
    UserBanners listHistory;
    bool isHistoryInit = false; // it has been fetched during this visit

    Ref<ButtonEXToggleGroupSingle> tabs;
    Ref<Object> objIDSearch, objSearchBefore, objSearchResult;
    Ref<InputField> inputfieldId;
    Ref<ButtonEx> searchButton;
    Ref<UserBanner> iconUser;
    Ref<RecordList> history;

    DESCRIBE(MainFriendSearch, (LoadingPage), tabs, objIDSearch, objSearchBefore, objSearchResult, inputfieldId,
        searchButton, iconUser, history, CoChangeTab, CheckStringLength, onClickIDSearch, onClickResultNodeButton)
};

} // namespace game
