/*
 * Fills a store product from its table row, but reads no further than the platform when the row
 * belongs to another one.
 */
#include "game/data/records/shop/PurchaseProductData.h"

#include "game/data/master/Columns.h"

namespace game {

void PurchaseProductData::Declare(Columns& columns)
{
    columns.Lenient("platform_type", platform_type);
    // IsWanted looks at platform_type, so that column has to be read first. In a row for platform
    // 1 the other fields keep their defaults.
    if (!IsWanted())
        return;
    columns.Lenient("id", id);
    columns.Lenient("pay_diamond", pay_diamond);
    columns.Lenient("free_diamond", free_diamond);
    columns.Lenient("total_diamond", total_diamond);
    columns.Lenient("price", price);
    columns.Text("product_id", product_id);
    columns.Lenient("purchase_type", purchase_type);
    columns.Lenient("shop_id", shop_id);
    columns.Lenient("stock", stock);
    columns.Lenient("image_num", image_num);
}

} // namespace game
