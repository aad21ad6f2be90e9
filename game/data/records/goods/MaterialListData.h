// A kind of material for crafting and for the evolution tree.
#pragma once

#include "engine/base/Enum.h"
#include "game/data/kinds/RarityParam.h"
#include "game/data/master/Record.h"

namespace game {

namespace MaterialParam {

ENUM(Category, EQUIP, SPECIAL1, SPECIAL2, ORE, WOOD, BONE, LEATHER, GEMSTONE, FABRIC, SUMMON, MAX)

} // namespace MaterialParam

namespace MaterialCategoryExt {

std::string_view NotationName(MaterialParam::Category category);

} // namespace MaterialCategoryExt

struct MaterialListData : Record<MaterialListData> {
    int id = 0;
    RarityParam::Rarity rarity{};
    std::string name;
    std::string flavor_text;
    int sell_price = 0;
    std::string atlas_name;
    int evoltree_diamond = 0; // the price of each piece that an evolution step lacks
    MaterialParam::Category category{};

    void Declare(Columns& columns);
};

} // namespace game
