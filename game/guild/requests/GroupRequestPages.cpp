/*
 * Loads, sorts and shows the applications to a guild and the player's invitations in the same
 * steps. A derived CoLoad binds its list and then calls CoLoadList, which drives ConnectServer,
 * UpdateSort and ShowList. Each page keeps the rows as received beside the rows as shown: counts
 * come from the first, the list draws the second. An answer in the approval window fetches again
 * through UpdateScroll, while a new sort setting only sorts and redraws.
 */
#include "game/guild/requests/GroupRequestPages.h"

#include "game/guild/GroupBanner.h"
#include "game/guild/GroupPages.h"
#include "game/guild/requests/MainGroupApprovalWindow.h"
#include "game/model/social/UserParams.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/GroupConst.h"
#include "game/net/messages/social/GuildMessages.h"
#include "game/net/messages/social/GuildRequestMessages.h"
#include "game/social/common/Confirm.h"
#include "game/social/common/RecordList.h"
#include "game/social/common/Requests.h"
#include "game/social/common/UserLists.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/gauges/CountObject.h"
#include "game/ui/sorting/ListSort.h"
#include "game/ui/sorting/PageSort.h"
#include "game/ui/sorting/SocialSorts.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {
namespace {

// Said when requests did arrive but the filter lets none through.
constexpr auto NONE_SHOWN = "この絞り込みでは見つからないよ\n条件を変えてみてね";

} // namespace

REGISTER(MainGroupApplication)
REGISTER(MainGroupInvite)

Task GroupRequestPage::CoLoadList(SortPageType place)
{
    RaiseUpper();
    // Has to come before UpdateSort, which reads its settings.
    co_await sort->CoInit(mainManager, {place});
    co_await ConnectServer();
    UpdateSort();
    ShowList(0);
}

Task GroupRequestPage::UpdateScroll()
{
    co_await ConnectServer();
    ShowList(0);
}

void GroupRequestPage::ShowList(std::optional<float> position)
{
    // Counts what was received, not what is shown. With 5 received and all filtered out, the text
    // is NONE_SHOWN, the counter still says 5 and the delete button stays on.
    list->SetEmptyText(ReceivedCount() == 0 ? noneReceived : NONE_SHOWN);
    list->Refresh(position);
    countObject->Set(ReceivedCount(), maxCount);
    allDeleteButton->SetInteravtable(ReceivedCount() > 0);
}

void GroupRequestPage::CallBackSort()
{
    UpdateSort();
    ShowList({});
}

Task MainGroupApplication::CoLoad(PageParam param)
{
    // Read first, since ConnectServer needs the group's id.
    groupParam = Main::EditCookie<Cookie>().groupInfoData;
    BindUsers(*list, *mainManager, userParamList, [this](const UserBannerParam& applicant) {
        PlaySound("OK2");
        approvalWindow->OpenApplication(groupParam, applicant, *mainManager, [this] { Run(UpdateScroll()); });
    });
    co_await CoLoadList(SortPageType::GroupApplication_User);
}

Task MainGroupApplication::ConnectServer()
{
    const auto reply = co_await AskServer(ForGroup<SendGuildRequestApplyList>(groupParam.groupId));
    // Both copies take the whole reply, so UpdateScroll can show it without sorting.
    userParamList = userParamListRoot = BannersOf(reply->userParamList);
}

void MainGroupApplication::UpdateSort()
{
    // Starts from the received rows each time, so loosening a filter brings the hidden ones back.
    userParamList = SortedUsers(userParamListRoot, sort->Settings<UserSort>());
}

Task MainGroupApplication::AllReject()
{
    // The number includes rows hidden by the filter, as the request covers all applications: with
    // 5 received and 2 shown it asks about 5.
    if (!co_await CoConfirm(fmt::format("{}件の加入申請を\n一括削除します\nよろしいですか？", ReceivedCount())))
        co_return;
    const GroupConst result =
        (co_await AskServer(ForGroup<SendGuildRequestRejectAllApply>(groupParam.groupId)))->responseResult;
    if (result == GroupConst::NOT_ALLOWED) {
        co_await CoJudgeOrLeave(mainManager, groupParam.groupId, result);
    } else if (result == GroupConst::SUCCESS) {
        // Both copies are emptied here instead of fetching again; ShowList then says noneReceived
        // and turns the delete button off.
        userParamList = userParamListRoot = {};
        ShowList({});
    }
}

Task MainGroupInvite::CoLoad(PageParam param)
{
    // Needs no cookie, since the invitations are the player's own and not tied to one guild.
    BindGroups(*list, *mainManager, groupParamList, [this](const GroupInfoData& group) {
        approvalWindow->OpenInvite(group, *mainManager, [this] { Run(UpdateScroll()); });
    });
    co_await CoLoadList(SortPageType::GroupInvite_Group);
}

Task MainGroupInvite::ConnectServer()
{
    constexpr int INVITING_GUILDS = 1;
    SendGuildList request;
    request.listType = INVITING_GUILDS;
    groupParamList = groupParamListRoot = (co_await AskServer(request))->infoDataList;
}

void MainGroupInvite::UpdateSort()
{
    // The sorter sees only the numbers beside each guild, and the whole record travels along in
    // the row.
    ListSort::Rows<GroupSort> rows;
    for (const GroupInfoData& group : groupParamListRoot)
        rows.push_back({group, group.groupId, group.groupUserCount, group.masterPower, group.PlayStyleApproval()});
    groupParamList.clear();
    // The cast needs the exact type that was put in; std::any_cast throws if obj holds anything
    // but a GroupInfoData.
    for (const GroupSort::SortParam& row : ListSort::SortGroup(rows, sort->Settings<GroupSort>()))
        groupParamList.push_back(std::any_cast<GroupInfoData>(row.obj));
}

Task MainGroupInvite::AllReject()
{
    if (!co_await CoConfirm(fmt::format("{}件のグループ招待を\n一括削除します\nよろしいですか？", ReceivedCount())))
        co_return;
    co_await AskServer(SendGuildRequestRejectAllInvite{});
    groupParamList = groupParamListRoot = {};
    ShowList({});
}

} // namespace game
