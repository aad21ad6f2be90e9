/*
 * Binds the titles. Two columns go to fields with other names: description to desc, and
 * achievement_max_count, the count to reach, to maxVal.
 */
#include "game/data/records/player/DegreeData.h"

#include "game/data/master/Columns.h"

namespace game {

void DegreeData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Text("asset_name", asset_name);
    columns.Lenient("end_time", end_time);
    columns.Strict("sort", sort);
    columns.Lenient("degree_tab", degree_tab);
    columns.Text("description", desc);
    columns.Strict("achievement_max_count", maxVal);
}

} // namespace game
