#include "game/model/social/GroupInfoData.h"

#include "game/data/records/player/GuildData.h"

namespace game {

GroupInfoData GroupInfoData::Placeholder()
{
    // Fields not named here keep the header's defaults, such as groupId 0 and play styles 1, 5 and
    // 9.
    return {.groupIconCategory = KindParam::Category::Unit,
        .groupIconId = 2,
        .groupName = "グループ",
        .comment = "よろしくお願いします。",
        .myselfState = GroupMyselfState::Other};
}

int GroupInfoData::PlayStyleActiveTime() const
{
    return GroupUtils::ParsePlaystyleValue(playStyleId1);
}

int GroupInfoData::PlayStyleProcess() const
{
    return GroupUtils::ParsePlaystyleValue(playStyleId2);
}

int GroupInfoData::PlayStylePerson() const
{
    return GroupUtils::ParsePlaystyleValue(playStyleId3);
}

} // namespace game
