/*
 * Binds a crafting recipe to its columns and counts the material slots it uses.
 */
#include "game/data/records/goods/EquipRecipeData.h"

#include "game/data/master/Columns.h"

namespace game {

void EquipRecipeData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Named("equip_kind", equip_kind);
    columns.Strict("equip_id", equip_id);
    columns.Strict("create_gold", create_gold);
    Numbered(materials, 1, [&](int n, ItemInfo& material) {
        // The category comes first because it decides below whether the count is read or fixed at
        // 1.
        columns.Named({"mat{}_kind", n}, material.category);
        columns.Optional({"mat{}_id", n}, material.id);
        // Equipment is owned piece by piece, so one slot takes one piece.
        if (material.category == KindParam::Category::Weapon || material.category == KindParam::Category::Accessory)
            material.num = 1;
        else
            columns.Optional({"mat{}_cnt", n}, material.num);
    });
}

int EquipRecipeData::GetNeedMaterialCount() const
{
    // Counts slots, not pieces: with ids only in slots 1 and 3 the answer is 2, whatever their
    // counts.
    return static_cast<int>(std::ranges::count_if(materials, [](const ItemInfo& material) { return material.id > 0; }));
}

} // namespace game
