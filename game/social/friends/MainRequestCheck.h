// The open friend requests, sent and received, to withdraw, approve or refuse. Both lists are fetched on entering and
// then changed in place; the footer's badge follows the number received.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/model/social/FriendNetParam.h"
#include "game/model/social/UserParams.h"
#include "game/social/common/UserLists.h"
#include "game/ui/framework/LoadingPage.h"

namespace engine {
class Text;
} // namespace engine

namespace game {

class ButtonEXToggleGroupSingle;
class ButtonEx;
class CountObject;
class PageSort;
class RecordList;

class MainRequestCheck : public LoadingPage {
public:
    enum class RequestType { APPLYING, APPROVAL_PENDING };

    struct Cookie {
        static constexpr auto KEY = SubPage::RequestCheck;

        RequestType typeRequest{};
    };

    void Exit(PageParam param) override;

private:
    struct Tab {
        UserBanners users; // as received
        float scrollPosition = 0;
    };

    Task CoLoad(PageParam param) override;
    Tab& CurrentTab() { return IsSentTab() ? applying : approval; }
    bool IsSentTab() const { return typeRequestCheck == RequestType::APPLYING; }
    void ShowTab(std::optional<float> position = {});
    void CallBackSort() { ShowTab(); }
    void OnChangeTab();

    Task CoCancel(UserBannerParam user);
    Task CoAnswer(UserBannerParam user);
    // Tells how it went. After a success, or one of the codes that say the request is no more, its row goes.
    void Conclude(const UserBannerParam& user, FriendNetParam::Response response, const char* successFormat,
        std::initializer_list<FriendNetParam::Response> gone = {});
    Task onClickFriendDeleteAll();

    RequestType typeRequestCheck{};
    Tab applying, approval;
    UserBanners shown;

    Ref<RecordList> list;
    Ref<PageSort> sort;
    Ref<CountObject> countObject;
    Ref<ButtonEXToggleGroupSingle> tabs;
    Ref<ButtonEx> deleteAll;
    Ref<Text> textApplyingBatch;

    DESCRIBE(MainRequestCheck, (LoadingPage), list, sort, countObject, tabs, deleteAll, textApplyingBatch, CallBackSort,
        OnChangeTab, onClickFriendDeleteAll)
};

} // namespace game
