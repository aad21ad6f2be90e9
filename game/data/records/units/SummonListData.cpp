/*
 * Fills a summon from its table row: first its looks, timing and sounds, then two numbered groups
 * of columns for the skills and four for the treaty. Both groups count from 0, so a column's
 * number is also the index that the accessors take.
 */
#include "game/data/records/units/SummonListData.h"

#include "game/data/master/Columns.h"

namespace game {

void SummonListData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Strict("picture_book_id", picture_book_id);
    columns.Strict("cutin_id", cutin_id);
    columns.Strict("model_id", model_id);
    columns.Text("summon_name", summon_name);
    columns.Named("rarity", rarity);
    columns.Optional("is_upper", IsOne{is_upper});
    columns.Lenient("is_rare", IsOne{is_rare});
    columns.Named("element", element);
    columns.Strict("summon_time", summon_time);
    columns.Lenient("camera_type", camera_type);
    columns.Optional("effect_name", effect_name);
    columns.Optional("play_time", play_time);
    columns.Optional("hit_time", hit_time);
    columns.Optional("se_skip_time", se_skip_time);
    columns.Optional("se_name", se_name);
    columns.Text("atlas_name", atlas_name);
    columns.Text("skill_name", skill_name);
    columns.Text("skill_description", skill_description);
    // The columns of one skill go by two prefixes: skills[1] takes its id from skill1_id, but its
    // gains from status1_arousal and status1_arousal2.
    Numbered(skills, 0, [&](int n, Skill& skill) {
        columns.Strict({"skill{}_id", n}, skill.id);
        columns.Lenient({"status{}_arousal", n}, skill.arousal);
        columns.Lenient({"status{}_arousal2", n}, skill.arousal2);
    });
    columns.Text("treaty_name", treaty_name);
    columns.Text("treaty_description", treaty_description);
    // Counting from 0 also keeps the bonuses in step with the places {0} to {3} in
    // treaty_description: treaty2_base belongs to {2}.
    Numbered(treaties, 0, [&](int n, Treaty& treaty) {
        columns.Strict({"treaty{}_id", n}, treaty.skill_id);
        columns.Lenient({"treaty{}_base", n}, treaty.base);
        columns.Lenient({"treaty{}_arousal", n}, treaty.arousal);
    });
}

} // namespace game
