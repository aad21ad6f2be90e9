/*
 * Puts a question to the player and sends the answer for an application to a guild or an
 * invitation from one. Both openers end in OpenWith, and from then on the presence of userParam
 * decides which request a button leads to. The window closes first, and the request runs from the
 * callback given to Close. The four request coroutines end in CoReport, which shows the outcome
 * and decides whether callBack runs.
 */
#include "game/guild/requests/MainGroupApprovalWindow.h"

#include "engine/ui/Text.h"
#include "game/guild/GroupPages.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/GuildRequestMessages.h"
#include "game/social/common/PlayerText.h"
#include "game/social/common/Requests.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/Tell.h"

namespace game {

REGISTER(MainGroupApprovalWindow)

using enum GroupConst;

void MainGroupApprovalWindow::OpenApplication(
    const GroupInfoData& group, const UserBannerParam& applicant, MainManager& manager, Callback<> reload)
{
    userParam = applicant;
    messageText->text = fmt::format("{}\nからの加入申請を承認しますか？", Named(applicant.name));
    OpenWith(group, manager, std::move(reload));
}

void MainGroupApprovalWindow::OpenInvite(const GroupInfoData& group, MainManager& manager, Callback<> reload)
{
    // Without the reset, an applicant left from an earlier opening would make the buttons answer
    // an application.
    userParam.reset();
    messageText->text = fmt::format("{}\nからの招待を承認しますか？", Named(group.groupName));
    OpenWith(group, manager, std::move(reload));
}

void MainGroupApprovalWindow::OpenWith(const GroupInfoData& group, MainManager& manager, Callback<> reload)
{
    // Kept as a copy, because the request coroutines read it long after the caller's reference may
    // have ended.
    groupInfoData = group;
    mainManager = &manager;
    callBack = std::move(reload);
    Open();
}

void MainGroupApprovalWindow::OnClick_Approval()
{
    Close([this] { Run(userParam ? ApprovalApplication() : ApprovalInvite()); }, false);
}

void MainGroupApprovalWindow::OnClick_Reject()
{
    Close([this] { Run(userParam ? RejectApplication() : DenyInvite()); }, false);
}

Task MainGroupApprovalWindow::ApprovalInvite()
{
    const auto reply = co_await AskServer(ForGroup<SendGuildRequestAllow>(groupInfoData.groupId));
    // SELF is the side that sends the request: here the joining player, with the guild as TARGET.
    // In ApprovalApplication the two are swapped, and so are the texts.
    co_await CoReport(reply->responseResult, fmt::format("{}\nに加入しました", Named(groupInfoData.groupName)),
        {{SELF_GUILD_MAX, "", "これ以上グループに参加できません"},
            {TARGET_GUILD_MAX, "", "グループの人数がいっぱいです"}, {DISBANDED}});
}

Task MainGroupApprovalWindow::DenyInvite()
{
    co_await AskServer(ForGroup<SendGuildRequestDeny>(groupInfoData.groupId));
    co_await CoReport(SUCCESS, "招待を拒否しました", {});
}

Task MainGroupApprovalWindow::ApprovalApplication()
{
    const auto reply = co_await AskServer(ForMember<SendGuildRequestAccept>(groupInfoData.groupId, userParam->userId));
    co_await CoReport(reply->responseResult,
        fmt::format("{}を\n{}に追加しました", Named(userParam->name), Named(groupInfoData.groupName)),
        {{SELF_GUILD_MAX, "", "グループの人数がいっぱいです"}, {TARGET_GUILD_MAX, "", "相手の参加枠がいっぱいです"},
            {ALREADY_ACCEPTED}, {ALREADY_REJECTED}});
}

Task MainGroupApprovalWindow::RejectApplication()
{
    const auto reply = co_await AskServer(ForMember<SendGuildRequestReject>(groupInfoData.groupId, userParam->userId));
    co_await CoReport(reply->responseResult, "加入申請を拒否しました", {{ALREADY_ACCEPTED}, {ALREADY_REJECTED}});
}

// Text and refusals come by value, so they live in the coroutine's frame across the awaits.
Task MainGroupApprovalWindow::CoReport(GroupConst response, std::string success, GroupConstJudge::OverWritings refusals)
{
    if (response == SUCCESS) {
        co_await Tell(success);
        callBack();
    } else if (std::ranges::count(refusals, response, &GroupConstJudge::OverWriting::constValue) > 0) {
        co_await CoJudgeGroup(response, refusals);
        callBack();
    } else if (response == NOT_ALLOWED && userParam) {
        // Applies to applications alone, as an invitation has no userParam. This branch does not
        // run callBack.
        co_await CoJudgeOrLeave(mainManager, groupInfoData.groupId, response);
    }
}

} // namespace game
