/*
 * Binds three linked records to their columns: the event's way of spending points, the box gacha
 * and the prizes in its box.
 */
#include "game/data/records/events/PointEventData.h"

#include "game/data/master/Columns.h"

namespace game {

void PointEventData::Declare(Columns& columns)
{
    columns.Lenient("event_id", event_id);
    columns.Named("point_type", point_type);
    columns.Lenient("target_id", targetId);
}

void PointGachaData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Lenient("currency_id", currency_id);
    columns.Strict("reset_id", reset_id);
    columns.Strict("reset_id_reset_max", reset_id_reset_max);
    columns.Strict("gacha_price", gacha_price);
    columns.Text("title", title);
    columns.Text("draw_name", draw_name);
    columns.Text("bg_name", bg_name);
    columns.Strict("can_reset", can_reset);
}

void PointGachaLineupData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    // The column and the field differ in name; both mean the id of the PointGachaData that holds
    // this prize.
    columns.Lenient("point_lottery_id", event_id);
    columns.Strict("stock", stock);
    columns.Named("product_type", product_type);
    // product_type must be bound before this test. Gold and diamonds need no id, so for them the
    // column is not looked at and product_mid stays 0.
    if (product_type != KindParam::Category::Gold && product_type != KindParam::Category::Diamond)
        columns.Strict("product_mid", product_mid);
    columns.Text("desc", desc);
    columns.Strict("product_num", product_num);
}

} // namespace game
