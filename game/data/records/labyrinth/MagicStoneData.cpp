/*
 * Loads the magic stones, their levels and their unit conditions, and finds the row for one level
 * of one stone. A stone refers to its conditions by id, while a level row points back to its stone
 * through magic_stone_id. Abilities, condition ids and up_values run in parallel: the same index
 * in each belongs to the same ability.
 */
#include "game/data/records/labyrinth/MagicStoneData.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Columns.h"

namespace game {

void MagicStoneListData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Text("name", name);
    columns.Text("description", description);
    columns.Lenient("max_level", max_level);
    columns.Lenient("magic_stone_type", magic_stone_type);
    columns.Lenient("rarity", rarity);
    columns.Text("atlas_name", atlas_name);
    // Columns count from 1 and the array from 0, so condition_ids[0] comes from condition_id1 and
    // condition_ids[2] from condition_id3.
    Numbered(condition_ids, 1, [&](int n, int& condition) { columns.Lenient({"condition_id{}", n}, condition); });
    Numbered(abilities, 1, [&](int n, SkillParam::StatusType& type) { columns.Lenient({"ability{}", n}, type); });
}

void MagicStoneEnhanceData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Lenient("magic_stone_id", magic_stone_id);
    columns.Lenient("level", level);
    Numbered(up_values, 1, [&](int n, float& value) { columns.Lenient({"up_value{}", n}, value); });
    // Three columns without a number fill the single use_item; the four enhance_items below have
    // numbered ones.
    columns.Lenient("use_item_type", use_item.category);
    columns.Lenient("use_item_id", use_item.id);
    columns.Lenient("use_item_num", use_item.num);
    columns.Items(enhance_items, "enhance_item_type{}", "enhance_item_id{}", "enhance_item_num{}");
}

void MagicStoneUnitConditionData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Lenient("condition_type", condition_type);
    columns.Text("value", value);
}

// The row id plays no part: stone and level must both match, so stone 7 at level 3 needs a row
// with exactly that pair. Should two rows share a pair, the first one wins.
const MagicStoneEnhanceData* Labyrinth::Utils::GetMagicStoneEnhanceData(int magicStoneId, int level)
{
    return Tables().GetTable<MagicStoneEnhanceData>().FindFirst(
        [&](const MagicStoneEnhanceData& row) { return row.magic_stone_id == magicStoneId && row.level == level; });
}

} // namespace game
