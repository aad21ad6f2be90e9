/*
 * Runs one window over two lists, friends and guilds, by swapping the base class's inviteList.
 * CoChangeList stores the list being left and brings in the other from the dictionary or the
 * server; CoOpen and CoClickTab then redraw. The opener's action sends the invitation and reports
 * back who was invited.
 */
#include "game/social/invite/InviteWindow2.h"

#include "game/model/social/GroupInfoData.h"
#include "game/model/social/UserParams.h"
#include "game/net/api/AskServer.h"
#include "game/net/api/Network.h"
#include "game/net/messages/social/FriendMessages.h"
#include "game/net/messages/social/GuildMessages.h"
#include "game/social/common/RecordList.h"
#include "game/social/common/UserLists.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(InviteWindow2)

void InviteWindow2::Init(MainManager& manager)
{
    InviteWindowBase::Init(manager);
    isInvited.clear();
}

void InviteWindow2::Open(Tab tab, InviteAction action, bool isInvitedFriend, bool isInvitedGroup)
{
    // An empty map means that this is the first opening since Init; later flags are ignored.
    if (isInvited.empty())
        isInvited = {{Tab::Friend, isInvitedFriend}, {Tab::Group, isInvitedGroup}};
    inviteAction = std::move(action);
    Run(CoOpen(tab));
}

Task InviteWindow2::CoOpen(Tab tab)
{
    // Waits for the list before opening, so the window appears with its rows ready.
    co_await CoChangeList(tab);
    UIWindowBase::Open();
    tabGroup->ChangeButtonFlag(static_cast<int>(tab), false);
    DrawUpdate(0);
}

Task InviteWindow2::CoClickTab()
{
    co_await CoChangeList(static_cast<Tab>(tabGroup->GetTrueNum()));
    DrawUpdate(0);
}

Task InviteWindow2::CoChangeList(Tab tab)
{
    // Saves ticks and marks before inviteList is overwritten. Reopening on the same tab stores the
    // list and reads the same one back.
    if (currentTab)
        inviteDictionary[*currentTab] = inviteList;
    inviteList = inviteDictionary.contains(tab) ? inviteDictionary.at(tab) : co_await CoFetch(tab);
    currentTab = tab;

    // Guilds allow a single choice, so select-all has no use there, and ApplySort can read only
    // users and would throw on a guild.
    SetActive(allSelectButton, tab == Tab::Friend);
    SetActive(sortButton, tab == Tab::Friend);
    list->SetEmptyText(tab == Tab::Friend ? "フレンドがいません" : "グループがありません");
}

TaskOf<std::vector<InviteParam>> InviteWindow2::CoFetch(Tab tab)
{
    std::vector<InviteParam> nodes;
    if (tab == Tab::Friend) {
        const auto reply = co_await AskServer(SendFriendList{}, Network::CheckNoneFlags);
        // A set flag marks each fetched row as already invited, which makes it impossible to
        // choose.
        for (const UserBannerParam& user : BannersOf(reply->listUser))
            nodes.push_back({user, isInvited[tab]});
    } else {
        const auto reply = co_await AskServer(SendGuildList{}, Network::CheckNoneFlags);
        for (const GroupInfoData& group : reply->infoDataList)
            nodes.push_back({group, isInvited[tab]});
    }
    co_return nodes;
}

void InviteWindow2::SelectItem(int64_t id)
{
    if (currentTab == Tab::Friend)
        return InviteWindowBase::SelectItem(id);
    // Unticks the rest while toggling the tapped guild: with 5 ticked, a tap on 7 leaves only 7,
    // and another tap on 7 leaves none.
    for (InviteParam& node : inviteList)
        node.isNowSelect = node.Id() == id && !node.isNowSelect;
}

void InviteWindow2::Invite(std::vector<int64_t> ids)
{
    inviteAction(std::move(ids), *currentTab, Guard(this, [this](std::vector<int64_t> users, int groupId) {
        // Guild rows are known by guild id, not by user ids. If guild 7 brings 20 users, the
        // message says 20 and row 7 is marked.
        ShowInvited(users.size(), currentTab == Tab::Group ? std::vector<int64_t>{groupId} : users);
    }));
}

} // namespace game
