/*
 * Reads an ability's texts and its value ranges by level, and turns a level into the values to use
 * or show. Both getters go through LevelOf, and Describe goes through the getters, so one rule for
 * levels out of range holds for numbers and text alike.
 */
#include "game/data/records/battle/AbilityData.h"

#include "engine/format/Format.h"
#include "game/data/kinds/Slots.h"
#include "game/data/master/Columns.h"

namespace game {
namespace {

const AbilityData::Level& LevelOf(const AbilityData& ability, int lv)
{
    // Levels count from 1 and the array from 0. With four levels, lv 3 gives index 2, lv 9 is cut
    // to 4 and gives index 3, and lv 0 or less gives -1, which has no slot and so yields zeros.
    return Slot(ability.levels, std::clamp<int>(lv, 0, ability.levels.size()) - 1);
}

} // namespace

void AbilityData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Named("ability_type", ability_type);
    columns.Text("name", name);
    columns.Strict("status_id", status_id);
    columns.Text("format", format);
    columns.Text("description", description);
    columns.Text("description_minus", description_minus);
    // Fills levels[0] to levels[3] from min_lv1 and max_lv1 up to min_lv4 and max_lv4.
    Numbered(levels, 1, [&](int n, Level& level) {
        columns.Strict({"min_lv{}", n}, level.min);
        columns.Strict({"max_lv{}", n}, level.max);
    });
}

int AbilityData::GetMinValue(int lv) const
{
    return LevelOf(*this, lv).min;
}

int AbilityData::GetMaxValue(int lv) const
{
    return LevelOf(*this, lv).max;
}

std::string AbilityData::Describe(int lv) const
{
    return engine::Format(description, GetMinValue(lv), GetMaxValue(lv));
}

} // namespace game
