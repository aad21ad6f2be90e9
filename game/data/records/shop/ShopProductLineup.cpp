/*
 * Fills one gold shop offer from its table row, with the product's category read by name and the
 * rest as numbers.
 */
#include "game/data/records/shop/ShopProductLineup.h"

#include "game/data/master/Columns.h"

namespace game {

void ShopProductLineup::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Named("product_type", product_type);
    columns.Lenient("product_mid", product_mid);
    columns.Lenient("product_stock", product_stock);
    columns.Lenient("price", price);
}

} // namespace game
