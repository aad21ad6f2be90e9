/*
 * Binds achievements and their rewards. A reward names its achievement through achievement_id, so
 * the two tables load apart and are joined later by that id.
 */
#include "game/data/records/player/AchievementData.h"

#include "game/data/master/Columns.h"

namespace game {

void AchievementData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Lenient("sort_number", sort_number);
    columns.Lenient("achievement_tab", tab);
    columns.Text("achievement_name", achievement_name);
    columns.Text("description", description);
    columns.Lenient("achievement_max_count", max_count);
    columns.Lenient("link", link);
    columns.Optional("help_data_id", help_data_id);
}

void AchievementRewardData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Lenient("achievement_id", achievement_id);
    // Columns and fields differ in name here: reward_type, target_mid and reward_num together
    // describe one object by category, id and amount.
    columns.Lenient("reward_type", objectType);
    columns.Lenient("target_mid", objectId);
    columns.Lenient("reward_num", objectNum);
}

} // namespace game
