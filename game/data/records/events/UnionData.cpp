/*
 * Binds union bosses, their schedule and the boost prices to their columns. A schedule row names
 * its bosses by union_id.
 */
#include "game/data/records/events/UnionData.h"

#include "game/data/master/Columns.h"

namespace game {

void UnionBattleBossListData::Declare(Columns& columns)
{
    columns.Lenient("union_id", union_id);
    columns.Optional("group_type", group_type);
    columns.Text("summon_name", summon_name);
    columns.Optional("use_item_id", use_item_id);
    columns.Optional("use_item_id2", use_item_id2);
    columns.Optional("draw_order", draw_order);
    columns.Optional("restriction_id", restriction_id);
}

void UnionScheduleListData::Declare(Columns& columns)
{
    constexpr int BOSS_SLOTS = 3;
    columns.Optional("id", id);
    columns.Optional("start_time", start_time);
    columns.Optional("end_time", end_time);
    // Only slots with an id are kept, so the list may be shorter than three: the ids 5, 0 and 0
    // leave one entry.
    columns.List(unionIds, BOSS_SLOTS, [&](int n, int& unionId) {
        columns.Optional({"union_id{}", n}, unionId);
        return unionId != 0;
    });
}

void CoopBoostData::Declare(Columns& columns)
{
    columns.Lenient("add_count", add_count);
    columns.Lenient("diamond", diamond);
    // id has no column of its own and must be copied after add_count is bound.
    id = add_count;
}

} // namespace game
