/*
 * Fills one guild's row and binds a whole list of such rows to a vector of guilds.
 */
#include "game/guild/GroupBanner.h"

#include "engine/ui/Text.h"
#include "game/party/windows/PartySlot.h"
#include "game/social/common/PlayerPictures.h"
#include "game/social/common/PlayerText.h"
#include "game/social/common/RecordList.h"
#include "game/ui/framework/MainManager.h"

namespace game {

REGISTER(GroupBanner)

void GroupBanner::SetParam(MainManager& manager, const GroupInfoData& group)
{
    ShowFace(*icon, manager, group.groupIconId, group.groupIconCategory);
    groupName->text = OneLine(group.groupName);
    leaderName->text = OneLine(group.groupLeaderUserName);
    memberNumText->text = fmt::format("{}/{}", group.groupUserCount, group.groupUserMaxCount);
    comment->text = OneLine(group.comment);
}

void BindGroups(
    RecordList& list, MainManager& manager, const std::vector<GroupInfoData>& groups, Callback<GroupInfoData> onClick)
{
    // The list draws rows after this call too: MainGroupList binds its vector while it is still
    // empty and refreshes later. So the manager, held here by reference, and the caller's vector
    // must outlive the binding.
    const auto draw = [&manager](GroupBanner& banner, const GroupInfoData& group) { banner.SetParam(manager, group); };
    list.Bind<GroupBanner>(groups, draw, std::move(onClick));
}

} // namespace game
