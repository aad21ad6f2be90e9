// The operations of MainGroupInfoLayout that change who belongs to the guild, and in which role.
#include "game/data/kinds/SubPage.h"
#include "game/guild/GroupConstJudge.h"
#include "game/guild/info/MainGroupInfoLayout.h"
#include "game/model/BasePageParam.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/GroupConst.h"
#include "game/net/messages/social/GuildMemberMessages.h"
#include "game/net/messages/social/GuildRequestMessages.h"
#include "game/social/common/Confirm.h"
#include "game/social/common/Requests.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/Tell.h"

namespace game {

using enum GroupConst;

Task MainGroupInfoLayout::RequestGroup()
{
    const GroupConst result =
        (co_await AskServer(ForGroup<SendGuildRequestApply>(groupInfoData.groupId)))->responseResult;
    // These results get words that fit an application; the same codes mean something else in
    // AssignMaster.
    const GroupConstJudge::OverWritings words{
        {SELF_REQUEST_MAX, "", "申請枠がいっぱいです"},
        {TARGET_REQUEST_MAX, "", "相手グループの申請枠が\nいっぱいです"},
        {TARGET_GUILD_MAX, "", "相手グループの人数が\nいっぱいです"},
        {SELF_GUILD_MAX, "", "これ以上グループに\n参加できません"},
        {ALREADY_JOINED, "", "このグループには\n既に加入しています"},
        {SELF_REQUESTED, "", "このグループには\n既に加入申請を送っています"},
        {TARGET_REQUESTED, "", "このグループからは\n既に招待されています"},
    };
    if (co_await CoJudgeGroup(result, words))
        co_await Tell("申請しました");
    // ALREADY_JOINED also reloads, since the page was still offering an application to a member.
    if (result == SUCCESS || result == ALREADY_JOINED)
        co_await CoReload();
}

// Nothing is sent unless the player confirms. After leaving, the page is left for the group home
// instead of being reloaded; a refusal is told and the page stays as it is.
Task MainGroupInfoLayout::LeaveGroup()
{
    if (!co_await CoConfirm("グループを退会しますか？"))
        co_return;
    const auto reply = co_await AskServer(ForGroup<SendGuildMemberLeave>(groupInfoData.groupId));
    if (!co_await CoJudgeGroup(reply->responseResult))
        co_return;
    co_await Tell("退会しました");
    mainManager->main->SetPage(SubPage::GroupHome, {}, FadeType::Page);
}

template <class Send>
Task MainGroupInfoLayout::CoChangeMember(
    int64_t userId, std::string question, std::string success, GroupConstJudge::OverWritings overWritings)
{
    if (!co_await CoConfirm(question))
        co_return;
    const GroupConst result = (co_await AskServer(ForMember<Send>(groupInfoData.groupId, userId)))->responseResult;
    if (co_await CoJudgeGroup(result, overWritings))
        co_await Tell(success);
    // NOT_ALLOWED reloads as well, because the roles on the page may be out of date. Other
    // refusals changed nothing here, so the page is kept.
    if (result == SUCCESS || result == NOT_ALLOWED)
        co_await CoReload();
}

Task MainGroupInfoLayout::ExpelMember(int64_t userId)
{
    // Without overWritings a refusal is told in the usual words of CoJudgeGroup.
    return CoChangeMember<SendGuildMemberKick>(
        userId, "選択したメンバーを\nグループから除名しますか？", "除名しました");
}

Task MainGroupInfoLayout::AppointmentLeader(int64_t userId)
{
    return CoChangeMember<SendGuildMemberGrant>(
        userId, "選択したメンバーを\nリーダーに任命しますか？", "リーダーに任命しました");
}

Task MainGroupInfoLayout::DeprivationLeader(int64_t userId)
{
    return CoChangeMember<SendGuildMemberRevoke>(
        userId, "選択したメンバーの\nリーダー権限を解除しますか？", "リーダー権限を解除しました");
}

Task MainGroupInfoLayout::AssignMaster(int64_t userId)
{
    // The limits here concern the new master's number of guilds and the player's own, not the
    // number of members as in RequestGroup, so both are reworded.
    return CoChangeMember<SendGuildMemberAssignMaster>(userId, "選択したメンバーに\nマスターを委譲しますか？",
        "マスターを委譲しました",
        {{TARGET_GUILD_MAX, "", "相手のマスター登録数がいっぱいです"},
            {SELF_GUILD_MAX, "", "グループ参加上限に達するため\nマスターを委譲できません"}});
}

Task MainGroupInfoLayout::NoPermission()
{
    // Tells of a missing permission without asking the server, then reloads so that the page shows
    // the current roles.
    co_await CoJudgeGroup(NOT_ALLOWED);
    co_await CoReload();
}

} // namespace game
