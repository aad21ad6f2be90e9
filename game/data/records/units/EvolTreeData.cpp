/*
 * Fills the records of the evolution trees and answers lookups on them. The path runs from a
 * unit's tree level to a map id, from a position on that map to an icon id, and from the icon to
 * its costs. Two further records describe the stat bonuses and name the sprites.
 */
#include "game/data/records/units/EvolTreeData.h"

#include "game/data/master/Columns.h"

namespace game {

void EvolTreeUnitData::Declare(Columns& columns)
{
    columns.Lenient("unit_id", unit_id);
    // Columns count from 1 and the array from 0, so map_id1 lands in map_ids[0].
    Numbered(map_ids, 1, [&](int n, int& id) { columns.Lenient({"map_id{}", n}, id); });
}

int EvolTreeUnitData::GetMapId(int evolTreeLevel) const
{
    // Level 1 is entry 0. Level 0 also gives entry 0, and level 12 becomes 10 and gives entry 9,
    // so the array is not overrun.
    return map_ids[std::clamp(evolTreeLevel, 1, MAP_COUNT) - 1];
}

void EvolTreeMapData::Declare(Columns& columns)
{
    columns.Lenient("map_id", map_id);
    Numbered(icon_ids, 1, [&](int n, int& id) { columns.Lenient({"icon_id{}", n}, id); });
}

int EvolTreeMapData::GetIconId(int index) const
{
    // Unlike the tree level, the index counts from 0: index 0 is the icon from icon_id1, and 12
    // becomes 11.
    return icon_ids[std::clamp(index, 0, ICON_COUNT - 1)];
}

void EvolTreeIconData::Declare(Columns& columns)
{
    columns.Lenient("icon_id", icon_id);
    columns.Named("icon_type", icon_type);
    columns.Lenient("master_data_id", master_data_id);
    columns.Lenient("next_level", next_level);
    columns.Lenient("need_level", need_level);
    columns.Lenient("need_technic", need_technic);
    Numbered(items, 1, [&](int n, ItemInfo& item) {
        columns.Named({"item_type{}", n}, item.category);
        columns.Lenient({"item_id{}", n}, item.id);
        columns.Lenient({"item_num{}", n}, item.num);
    });
}

std::array<ItemInfo, 4> EvolTreeIconData::GetItemInfoArray() const
{
    // Works on a copy, so the record keeps the categories as they were read.
    auto costs = items;
    for (ItemInfo& cost : costs) {
        if (cost.id == 0)
            cost.category = KindParam::Category::None;
    }
    return costs;
}

void EvolTreeStatusData::Declare(Columns& columns)
{
    columns.Strict("id", status_id);
    columns.Named("evol_type", iconStatus);
    columns.Text("name", name);
    columns.Strict("value", value);
    columns.Text("description", description);
}

void EvolTreeIconNameData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Lenient("ability_type", ability_type);
    columns.Lenient("evol_type", evol_type);
    columns.Text("identifier", identifier);
    columns.Lenient("number", number);
}

std::string EvolTreeIconNameData::GetIconName() const
{
    // The number is padded to three digits: identifier "atk" with number 7 gives
    // ui_btn_tree_atk_007.
    return fmt::format("ui_btn_tree_{}_{:03}", identifier, number);
}

} // namespace game
