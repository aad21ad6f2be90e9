/*
 * Fills a unit's design values from its table row. Sex, element, job and rarity are read by name
 * into their enums, while the skill, the ability and the character are kept as plain ids, to be
 * looked up elsewhere.
 */
#include "game/data/records/units/UnitListData.h"

#include "game/data/master/Columns.h"

namespace game {

void UnitListData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Lenient("picture_book_id", picture_book_id);
    columns.Lenient("event_id", event_id);
    columns.Lenient("event_point_percent", event_point_percent);
    columns.Text("unit_name", unit_name);
    columns.Named("sex", sex);
    columns.Named("element", element);
    columns.Named("job", job);
    columns.Named("rarity", rarity);
    columns.Strict("base_hp", base_hp);
    columns.Strict("base_atk", base_atk);
    // Growth is held as a float, unlike the base values, so a level can add a fraction of a point.
    columns.Strict("gro_hp", gro_hp);
    columns.Strict("gro_atk", gro_atk);
    columns.Strict("speed", speed);
    columns.Strict("skill1", skill1);
    columns.Text("comment", comment);
    columns.Text("cv", cv);
    columns.Strict("chara_id", chara_id);
    columns.Strict("ability_id", ability_id);
    columns.Text("icon_atlas_name", icon_atlas_name);
    columns.Text("identification_name", identification_name);
    // These two flags are bound as plain bools, without the IsOne wrapper that the summon and
    // exchange records put around theirs.
    columns.Strict("is_chara_quest", is_chara_quest);
    columns.Strict("is_adv_download", is_adv_download);
}

} // namespace game
