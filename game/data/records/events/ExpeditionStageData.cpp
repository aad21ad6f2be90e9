/*
 * Binds a stage's fields and its ten numbered drop slots to their columns.
 */
#include "game/data/records/events/ExpeditionStageData.h"

#include "game/data/master/Columns.h"

namespace game {

void ExpeditionStageData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Strict("stage_id", stage_id);
    columns.Text("stage_title", stage_title);
    columns.Strict("release_criteria", release_criteria);
    columns.Strict("time_required", time_required);
    columns.Strict("release_item_id", release_item_id);
    // Slots count from 1 in the sheet and from 0 in the array: drop1_id fills drops[0].id,
    // drop10_id fills drops[9].id.
    Numbered(drops, 1, [&](int n, Drop& drop) {
        columns.Named({"drop{}_category_id", n}, drop.category_id);
        columns.Strict({"drop{}_id", n}, drop.id);
        columns.Strict({"drop{}_rate", n}, drop.rate);
    });
}

} // namespace game
