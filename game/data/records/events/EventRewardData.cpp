/*
 * Gathers the rows of a sheet into one dictionary by Param::id and gives up at the first row that
 * cannot be added.
 */
#include "game/data/records/events/EventRewardData.h"

#include "game/data/master/Row.h"

namespace game {

void EventRewardData::Param::Declare(Columns& columns)
{
    constexpr int REWARD_SLOTS = 10;
    columns.Strict("id", id);
    columns.Lenient("event_id", event_id);
    columns.Blankable("upper_val", upper_val);
    columns.Strict("need_val", need_val);
    columns.List(listReward, REWARD_SLOTS, [&](int n, Reward& reward) {
        // False keeps an empty slot out of listReward.
        if (!reward.DeclareSlot(columns, n))
            return false;
        // The column has no slot number: all rewards of a row share one is_popup value.
        columns.Strict("is_popup", IsOne{reward.is_popup});
        return true;
    });
}

std::optional<EventRewardData> EventRewardData::Create(const Sheet& sheet)
{
    EventRewardData data;
    for (Row row(sheet); row.Next();) {
        if (!AddRow(row, &Param::id, data.dicEventReward))
            return std::nullopt;
    }
    return data;
}

} // namespace game
