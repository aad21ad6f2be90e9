/*
 * Binds an accessory's fields to their columns, among them two abilities, each a type with its
 * base value.
 */
#include "game/data/records/goods/AccessoryListData.h"

#include "game/data/master/Columns.h"

namespace game {

// The column names are texts of their own, so renaming a field does not change what the sheet must
// contain.
void AccessoryListData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Strict("picture_book_id", picture_book_id);
    columns.Lenient("event_id", event_id);
    columns.Lenient("event_point_percent", event_point_percent);
    columns.Text("name", name);
    columns.Named("rarity", rarity);
    columns.Lenient("ability1", ability1);
    columns.Lenient("ability1_base", ability1_base);
    columns.Lenient("ability2", ability2);
    columns.Lenient("ability2_base", ability2_base);
    // The default is 1, while the other numbers start at 0.
    columns.Optional("condition_id", condition_id);
    columns.Strict("sell_price", sell_price);
    columns.Text("atlas_name", atlas_name);
}

} // namespace game
