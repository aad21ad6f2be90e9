/*
 * Joins the player's standing in an achievement with the master rows of that achievement and its
 * reward, giving a row ready for display. Both Parse methods go through Join, then mark which view
 * the row belongs to. The caller looks up the master rows and must pass those that match the
 * entry.
 */
#include "game/model/present/AchievementEntries.h"

#include "game/core/rules/Rewards.h"
#include "game/data/records/player/AchievementData.h"
#include "game/model/present/AchievementParam.h"

namespace game::Achievement::Common {
namespace {

AchievementParam Join(
    const BaseData& entry, int progress, const AchievementData& data, const AchievementRewardData& rewardData)
{
    // With a max_count of 10, progress 9 leaves flagAchievement false and 10 sets it. progressNow
    // is not clamped, so it can exceed progressMax.
    return {.achievementId = entry.achievementId,
        .achievementRewardId = rewardData.id,
        .helpDataId = data.help_data_id,
        .name = data.achievement_name,
        .description = data.description,
        .sortNumber = data.sort_number,
        .progressNow = progress,
        .progressMax = data.max_count,
        .unixTime = entry.unixTime,
        .flagAchievement = progress >= data.max_count,
        .objectType = rewardData.objectType,
        .objectId = rewardData.objectId,
        .objectNum = rewardData.objectNum,
        .objectParam = BaseData::GetObjectParam(rewardData.objectType, rewardData.objectId),
        .tab = entry.tab,
        .link = data.link};
}

} // namespace

std::shared_ptr<IconParam> BaseData::GetObjectParam(KindParam::Category objectType, int masterId)
{
    using KindParam::Category;
    // An automatic item borrows the icon of the plain item category under the same id.
    return Utils::GetSimpleIconParam(objectType == Category::AutoItem ? Category::Item : objectType, masterId);
}

AchievementParam ListData::Parse(
    const AchievementData& data, const AchievementRewardData& rewardData, bool flagBeginner) const
{
    AchievementParam row = Join(*this, progress, data, rewardData);
    row.current = Current::CHALLENGE;
    row.flagBeginner = flagBeginner;
    return row;
}

AchievementParam HistoryData::Parse(const AchievementData& data, const AchievementRewardData& rewardData) const
{
    // A history entry stores no progress, so max_count takes its place: the row looks full and
    // flagAchievement comes out true.
    AchievementParam row = Join(*this, data.max_count, data, rewardData);
    row.current = Current::HISTORY;
    return row;
}

} // namespace game::Achievement::Common
