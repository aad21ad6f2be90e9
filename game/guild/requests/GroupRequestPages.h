// The two lists of open requests: the applications to a guild that the player manages, and the invitations to the
// player. Their templates start from "Prefab/Main/Group/RequestPage". After an answer the list stands as the server
// sent it, until it is next sorted.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/model/social/GroupInfoData.h"
#include "game/social/common/PopUpPage.h"
#include "game/social/common/UserLists.h"
#include "game/ui/sorting/SortPageType.h"

namespace game {

class ButtonEx;
class CountObject;
class MainGroupApprovalWindow;
class PageSort;
class RecordList;

class GroupRequestPage : public PopUpPage {
protected:
    virtual Task ConnectServer() = 0;
    virtual void UpdateSort() = 0;
    virtual int ReceivedCount() const = 0;

    Task CoLoadList(SortPageType place);
    Task UpdateScroll();
    void ShowList(std::optional<float> position);

    Ref<RecordList> list;
    Ref<PageSort> sort;
    Ref<MainGroupApprovalWindow> approvalWindow;

private:
    void CallBackSort();

    int maxCount = 0;
    std::string noneReceived; // said when there is none, also before the filter
    Ref<CountObject> countObject;
    Ref<ButtonEx> allDeleteButton;

    DESCRIBE(GroupRequestPage, (PopUpPage), list, sort, approvalWindow, maxCount, noneReceived, countObject,
        allDeleteButton, CallBackSort)
};

class MainGroupApplication : public GroupRequestPage {
public:
    struct Cookie {
        static constexpr auto KEY = SubPage::GroupApplication;

        GroupInfoData groupInfoData;
    };

private:
    Task CoLoad(PageParam param) override;
    Task ConnectServer() override;
    void UpdateSort() override;
    int ReceivedCount() const override { return static_cast<int>(userParamListRoot.size()); }
    Task AllReject();

    GroupInfoData groupParam;
    UserBanners userParamListRoot, userParamList; // as received, and as shown

    DESCRIBE(MainGroupApplication, (GroupRequestPage), AllReject)
};

class MainGroupInvite : public GroupRequestPage {
    Task CoLoad(PageParam param) override;
    Task ConnectServer() override;
    void UpdateSort() override;
    int ReceivedCount() const override { return static_cast<int>(groupParamListRoot.size()); }
    Task AllReject();

    std::vector<GroupInfoData> groupParamListRoot, groupParamList; // likewise

    DESCRIBE(MainGroupInvite, (GroupRequestPage), AllReject)
};

} // namespace game
