/*
 * Binds raid bosses, the raid map and the enemies on it to their columns. The map refers to its
 * four enemies by id, and each of these ids is the enemy_id of a RaidMapEnemyData. The enemy
 * record carries its own drops, quest and limits, so the map holds no copy of them.
 */
#include "game/data/records/events/RaidData.h"

#include "game/data/master/Columns.h"

namespace game {

// entry_user_max has no column here, so binding leaves it at its default, the largest int.
// RaidMapEnemyData does bind a column of that name.
void RaidBossData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Lenient("event_id", event_id);
    columns.Lenient("is_rare", is_rare);
    columns.Lenient("monster_id", monster_id);
    columns.Lenient("quest_id", quest_id);
    columns.Lenient("minute", minute);
    columns.Lenient("need_ap", need_ap);
    columns.Lenient("difficulty", difficulty);
    columns.Lenient("need_rank", need_rank);
}

void RaidMapData::Declare(Columns& columns)
{
    columns.Lenient("event_id", event_id);
    columns.Lenient("m_enemy_id", m_enemy_id);
    columns.Lenient("mr_enemy_id", mr_enemy_id);
    columns.Lenient("b_enemy_id", b_enemy_id);
    columns.Lenient("br_enemy_id", br_enemy_id);
    // Only the two rare kinds, mr and br, have a percentage.
    columns.Lenient("mr_percent", mr_percent);
    columns.Lenient("br_percent", br_percent);
    columns.Lenient("item_id", item_id);
    columns.Lenient("raid_item_id", raid_item_id);
    columns.Lenient("m_app_second", m_app_second);
    columns.Lenient("m_app_second_use_item", m_app_second_use_item);
    columns.Lenient("b_app_need_item", b_app_need_item);
    columns.Optional("rim_hex_color", rim_hex_color);
}

void RaidMapEnemyData::Declare(Columns& columns)
{
    columns.Lenient("enemy_id", enemy_id);
    columns.Named("raid_enemy_type", raid_enemy_type);
    columns.Text("name", name);
    columns.Optional("monster_id", monster_id);
    columns.Optional("monster_hp", monster_hp);
    // Slots count from 1 in the sheet: drop1_id fills drops[0].id and drop3_id fills drops[2].id.
    // A longer array needs a drop4 set of columns.
    Numbered(drops, 1, [&](int n, Drop& drop) {
        columns.Optional({"drop{}_category", n}, drop.category);
        columns.Optional({"drop{}_id", n}, drop.id);
        columns.Optional({"drop{}_count", n}, drop.count);
        columns.Optional({"drop{}_percent", n}, drop.percent);
    });
    columns.Optional("quest_id", quest_id);
    columns.Optional("minute_max", minute_max);
    columns.Optional("need_ep", need_ep);
    columns.Optional("entry_user_max", entry_user_max);
}

std::string_view RaidMapEnemyDataExt::RaidEnemyTypeName(RaidEnemyType type)
{
    // The texts mean "rare" and "normal". A value other than RARE is shown as normal.
    return type == RaidEnemyType::RARE ? "レア" : "ノーマル";
}

} // namespace game
