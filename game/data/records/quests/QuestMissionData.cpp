/*
 * Binds the missions and the entry restrictions of quests. They are separate tables, and a
 * restriction's value stays text so that leading zeros among its binary digits survive.
 */
#include "game/data/records/quests/QuestMissionData.h"

#include "game/data/master/Columns.h"

namespace game {

void QuestMissionData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Text("text", text);
    columns.Lenient("chara_id", chara_id);
}

void QuestRestrictionData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Text("name", name);
    columns.Lenient("condition_type", condition_type);
    columns.Lenient("match_unit_count_min", match_unit_count_min);
    columns.Text("value", value);
}

} // namespace game
