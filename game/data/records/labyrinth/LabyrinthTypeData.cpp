/*
 * Binds battle icons and save points to their records. Both use the same item column names and
 * differ in the number of slots, which the length of each array sets: five for a battle, one for a
 * save point.
 */
#include "game/data/records/labyrinth/LabyrinthTypeData.h"

#include "game/data/master/Columns.h"

namespace game {

void LabyrinthTypeBattleData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Lenient("labyrinth_battle_type", labyrinth_battle_type);
    columns.Lenient("restriction_id", restriction_id);
    columns.Lenient("battle_limit_sec", battle_limit_sec);
    // The field is a bool, so IsOne stands between it and the number in the cell.
    columns.Lenient("consume_type", IsOne{consume_type});
    columns.Items(items, "item_type{}", "item_id{}", "item_num{}");
}

void LabyrinthTypeSaveData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Items(items, "item_type{}", "item_id{}", "item_num{}");
}

} // namespace game
