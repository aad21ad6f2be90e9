// Settles one application to a guild, or one invitation from it: it asks, sends the answer and reports. Where the
// owner's list may have changed it then calls back.
#pragma once

#include "game/guild/GroupConstJudge.h"
#include "game/model/social/GroupInfoData.h"
#include "game/model/social/UserParams.h"
#include "game/net/messages/social/GroupConst.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Text;
} // namespace engine

namespace game {

class MainManager;

class MainGroupApprovalWindow : public UIWindowBase {
public:
    void OpenApplication(
        const GroupInfoData& group, const UserBannerParam& applicant, MainManager& manager, Callback<> reload);
    void OpenInvite(const GroupInfoData& group, MainManager& manager, Callback<> reload);

private:
    void OpenWith(const GroupInfoData& group, MainManager& manager, Callback<> reload);
    void OnClick_Approval();
    void OnClick_Reject();

    Task ApprovalInvite();
    Task DenyInvite();
    Task ApprovalApplication();
    Task RejectApplication();
    // `refusals` are those after which the list is fetched again.
    Task CoReport(GroupConst response, std::string success, GroupConstJudge::OverWritings refusals);

    std::optional<UserBannerParam> userParam; // the applicant; none for an invitation
    GroupInfoData groupInfoData;
    Ref<MainManager> mainManager;
    Callback<> callBack;

    Ref<Text> messageText;

    DESCRIBE(MainGroupApprovalWindow, (UIWindowBase), messageText, OnClick_Approval, OnClick_Reject)
};

} // namespace game
