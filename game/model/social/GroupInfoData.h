// A guild and its members, as replies describe them. Values: whoever wants newer ones asks the server again.
// Numbers outside the enumerations are kept as they come; such a role grants nothing.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/KindParam.h"
#include "game/model/FriendShip.h"

namespace game {

ENUM(GroupMyselfState, Master, Leader, Member, Other)

struct GroupMemberInfoData {
    int64_t userId = 0;
    std::string userName;
    int userRank = 0;
    int64_t lastLoginUnixtime = 0;
    int partnerUnitId = 0;
    int summonId = 0;
    int summonArousal = 0;
    Relevance friendShip{};
    int degreeId = 0;
    int degreeOption = 0;
    int power = 0;
    GroupMyselfState myselfState = GroupMyselfState::Member; // this member's role

    bool IsMaster() const { return myselfState == GroupMyselfState::Master; }
    bool IsLeader() const { return myselfState == GroupMyselfState::Leader; }
    bool IsPermission() const { return IsMaster() || IsLeader(); }
};

struct GroupInfoData {
    static constexpr int groupUserMaxCount = 100;

    int groupId = 0; // 0 for no guild
    KindParam::Category groupIconCategory{}; // a unit or a summon; anything else shows no icon
    int groupIconId = 0;
    std::string groupName;
    int groupUserCount = 0;
    std::string groupLeaderUserName; // the master's
    int playStyleId1 = 1; // active time
    int playStyleId2 = 5; // mood
    int playStyleId3 = 9; // experience
    bool isApproval = true; // applicants get in without being approved by hand
    std::string comment;
    std::vector<GroupMemberInfoData> memberList;
    GroupMyselfState myselfState = GroupMyselfState::Member; // the viewer's role
    int64_t masterPower = 0;
    bool isRequestApply = false; // the viewer has applied

    // What a view shows while it has no guild.
    static GroupInfoData Placeholder();

    bool HasMaster() const { return myselfState == GroupMyselfState::Master; }
    bool HasLeader() const { return myselfState == GroupMyselfState::Leader; }
    bool HasPermission() const { return HasMaster() || HasLeader(); }

    // Each choice's position on the screens.
    int PlayStyleActiveTime() const;
    int PlayStyleProcess() const;
    int PlayStylePerson() const;
    int PlayStyleApproval() const { return isApproval ? 0 : 1; }
};

} // namespace game
