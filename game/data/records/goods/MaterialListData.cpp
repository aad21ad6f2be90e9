/*
 * Binds a material's fields to their columns and gives each material category its Japanese display
 * name.
 */
#include "game/data/records/goods/MaterialListData.h"

#include "game/data/kinds/Slots.h"
#include "game/data/master/Columns.h"

namespace game {

void MaterialListData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Named("rarity", rarity);
    columns.Text("name", name);
    columns.Text("flavor_text", flavor_text);
    columns.Strict("sell_price", sell_price);
    columns.Text("atlas_name", atlas_name);
    columns.Optional("evoltree_diamond", evoltree_diamond);
    columns.Named("material_category", category);
}

std::string_view MaterialCategoryExt::NotationName(MaterialParam::Category category)
{
    // The names stand in the order of MaterialParam::Category: ORE, the fourth, gives the fourth
    // name. A category added before MAX needs its name at the same place.
    static constexpr std::array<std::string_view, 10> NAMES{
        "装備素材", "特殊1", "特殊2", "鉱石", "木材", "骨材", "皮", "原石", "織物", "神獣素材"};
    return Slot(NAMES, category);
}

} // namespace game
