#include "game/model/social/GroupInfoData.h"

namespace game {

GroupInfoData GroupInfoData::Placeholder()
{
    return {.groupIconCategory = KindParam::Category::Unit,
        .groupIconId = 2,
        .groupName = "グループ",
        .comment = "よろしくお願いします。",
        .myselfState = GroupMyselfState::Other};
}

} // namespace game
