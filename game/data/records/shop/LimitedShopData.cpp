/*
 * Fills a limited pack from its table row, the contents coming from up to ten numbered groups of
 * four columns.
 */
#include "game/data/records/shop/LimitedShopData.h"

#include "game/data/master/Columns.h"

namespace game {

void LimitedShopData::Declare(Columns& columns)
{
    constexpr int ITEM_SLOTS = 10;
    columns.Strict("id", id);
    columns.Text("is_compensation", is_compensation);
    columns.Text("name", name);
    columns.Strict("start_time", start_time);
    columns.Strict("end_time", end_time);
    columns.Strict("num", num);
    columns.Strict("price", price);
    columns.Strict("priority", priority);
    columns.Strict("sale_type", sale_type);
    columns.Text("asset_name", asset_name);
    columns.List(itemInfoList, ITEM_SLOTS, [&](int n, ShopItemInfo& item) {
        columns.Named({"item{}_category_id", n}, item.item_category_id);
        columns.Lenient({"item{}_masterId", n}, item.item_masterId);
        columns.Text({"item{}_name", n}, item.item_name);
        columns.Lenient({"item{}_num", n}, item.item_num);
        // The master id alone tells whether the slot holds an item; a category, name or number
        // without one does not count. The test has to follow the read of that id.
        return item.item_masterId != 0;
    });
}

} // namespace game
