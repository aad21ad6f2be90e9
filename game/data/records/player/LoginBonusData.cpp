/*
 * Binds the login calendars. Each of the ten gifts is spread over three columns, category, id and
 * amount, which share the gift's number and end up in one ItemInfo.
 */
#include "game/data/records/player/LoginBonusData.h"

#include "game/data/master/Columns.h"

namespace game {

void LoginBonusData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Lenient("roop", IsOne{roop});
    columns.Text("frame_type", frame_type);
    columns.Lenient("priority", priority);
    columns.Lenient("num_of_day", num_of_day);
    columns.Text("stamp_name", stamp_name);
    columns.Text("stamp_sound", stamp_sound);
    columns.Items(items, "item{}_category_id", "item{}_id", "item{}_num");
}

} // namespace game
