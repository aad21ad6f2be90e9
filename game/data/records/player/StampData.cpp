/*
 * Binds the stamps and their series. Both tables carry series_list_id, which leads from a stamp to
 * the name of its series; series_id is a separate number and does not link them.
 */
#include "game/data/records/player/StampData.h"

#include "game/data/master/Columns.h"

namespace game {

void StampData::Declare(Columns& columns)
{
    columns.Lenient("stamp_id", stamp_id);
    columns.Lenient("series_list_id", series_list_id);
    columns.Lenient("sub_stamp_id", sub_stamp_id);
    columns.Text("stamp_name", stamp_name);
}

void StampSeriesData::Declare(Columns& columns)
{
    columns.Lenient("series_list_id", series_list_id);
    columns.Lenient("series_id", series_id);
    columns.Text("series_name", series_name);
}

} // namespace game
