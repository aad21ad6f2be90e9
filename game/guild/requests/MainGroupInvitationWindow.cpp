/*
 * Lists the viewer's guilds for which HasPermission holds and sends an invitation to the one
 * picked. Open stores its arguments and binds the list, then CoOpenInit loads the guilds and shows
 * the window. DrawNode and NetInvitation work together through the shared profile's listGroup: an
 * id added there dims its guild at the next refresh.
 */
#include "game/guild/requests/MainGroupInvitationWindow.h"

#include "game/guild/GroupBanner.h"
#include "game/guild/GroupConstJudge.h"
#include "game/guild/MainGroupList.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/GroupConst.h"
#include "game/net/messages/social/GuildMessages.h"
#include "game/net/messages/social/GuildRequestMessages.h"
#include "game/social/common/Confirm.h"
#include "game/social/common/PlayerText.h"
#include "game/social/common/RecordList.h"
#include "game/social/common/Requests.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/gauges/CountObject.h"
#include "game/ui/global/Tell.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(MainGroupInvitationWindow)

void MainGroupInvitationWindow::Open(
    MainManager& manager, int64_t invitedUserId, std::shared_ptr<ReceiveProfileGet> theirProfile)
{
    mainManager = &manager;
    userId = invitedUserId;
    profile = std::move(theirProfile);
    list->Bind<GroupBanner>(
        groupParamList, [this](GroupBanner& banner, const GroupInfoData& group) { DrawNode(banner, group); },
        [this](const GroupInfoData& group) { Run(NetInvitation(group)); });
    Run(CoOpenInit());
}

Task MainGroupInvitationWindow::CoOpenInit()
{
    co_await NetList();
    // The class's own Open hides the base one, hence the qualified call. It waits for NetList, so
    // the window comes up with the guilds already loaded.
    UIWindowBase::Open();
    list->Refresh(0);
}

Task MainGroupInvitationWindow::NetList()
{
    groupParamList = (co_await AskServer(SendGuildList{}))->infoDataList;
    std::erase_if(groupParamList, [](const GroupInfoData& group) { return !group.HasPermission(); });
    // Counts after the filter: with five guilds and permission in two, it shows 2.
    countObject->Set(static_cast<int>(groupParamList.size()), MainGroupList::MAX_GROUP);
}

void MainGroupInvitationWindow::DrawNode(GroupBanner& banner, const GroupInfoData& group) const
{
    const bool isDark = std::ranges::count(profile->listGroup, group.groupId) > 0;
    banner.SetParam(*mainManager, group);
    // Both states are written at each draw, so a banner that showed a dimmed guild is restored
    // when it draws another.
    banner.At("ObjDark").SetActive(isDark);
    banner.Host().FindAbove<ButtonEx>()->SetInteravtable(!isDark);
}

// Takes the guild by value, since NetList replaces groupParamList and a reference to a row would
// not outlast that.
Task MainGroupInvitationWindow::NetInvitation(GroupInfoData group)
{
    using enum GroupConst;
    if (!co_await CoConfirm(fmt::format("{}を{}に招待しますか？", Named(profile->name), Named(group.groupName))))
        co_return;
    const GroupConst result =
        (co_await AskServer(ForMember<SendGuildRequestInvite>(group.groupId, userId)))->responseResult;
    const GroupConstJudge::OverWritings words{
        {SELF_REQUEST_MAX, "", "招待枠がいっぱいです"},
        {TARGET_REQUEST_MAX, "", "相手の招待枠がいっぱいです"},
        {SELF_GUILD_MAX, "", "これ以上招待できません"},
        {TARGET_GUILD_MAX, "", "相手の参加枠がいっぱいです"},
        {SELF_REQUESTED, "", "既に招待済みです"},
        {TARGET_REQUESTED, "", "このユーザーからは既に申請が届いています"},
        {ALREADY_JOINED, "", "このユーザーは既にグループに加入しています"},
    };
    if (co_await CoJudgeGroup(result, words))
        Tell("招待しました。");
    // The two refusals count like a success because the invitation or the membership already
    // exists. The id must be added before the refresh below, which redraws from it. A duplicate id
    // does no harm, as DrawNode asks only whether the count is above zero.
    if (result == SUCCESS || result == SELF_REQUESTED || result == ALREADY_JOINED)
        profile->listGroup.push_back(group.groupId);
    co_await NetList();
    list->Refresh();
}

} // namespace game
