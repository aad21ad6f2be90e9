// A guild in one row: icon, name, master, number of members and comment.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/model/social/GroupInfoData.h"

namespace engine {
class Text;
} // namespace engine

namespace game {

class MainManager;
class PartySlot;
class RecordList;

class GroupBanner : public Component {
public:
    void SetParam(MainManager& manager, const GroupInfoData& group);

private:
    Ref<PartySlot> icon;
    Ref<Text> groupName, leaderName, memberNumText, comment;

    DESCRIBE(GroupBanner, (Component), icon, groupName, leaderName, memberNumText, comment)
};

// For a list made from "Prefab/Main/Group/GroupList".
void BindGroups(
    RecordList& list, MainManager& manager, const std::vector<GroupInfoData>& groups, Callback<GroupInfoData> onClick);

} // namespace game
