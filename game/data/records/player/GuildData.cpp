/*
 * Converts between a play style's row id and its position among the rows of its type. Both
 * directions build the same sorted list, which keeps them inverse to each other. With ids 4, 7 and
 * 9 in one type, id 7 gives position 1 and position 1 gives id 7.
 */
#include "game/data/records/player/GuildData.h"

#include "game/Prelude.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Columns.h"

namespace game {
namespace {

std::vector<int> SortedIds(GroupPlaystyle type)
{
    std::vector<int> ids;
    for (const GuildData_playstyle& style : Tables().GetGuildData_playstyleDataTable()) {
        if (style.playstyle_type == type)
            ids.push_back(style.id);
    }
    // Positions follow the ids, not the order of rows in the table.
    std::ranges::sort(ids);
    return ids;
}

} // namespace

void GuildData_playstyle::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Strict("playstyle_type", playstyle_type);
    columns.Text("name", name);
}

int GroupUtils::ParsePlaystyleValue(int playstyleId)
{
    // The row supplies its own type, so its id is in the list that is searched.
    const auto ids = SortedIds(Tables().GetGuildData_playstyleDataTable().At(playstyleId).playstyle_type);
    return static_cast<int>(std::ranges::find(ids, playstyleId) - ids.begin());
}

int GroupUtils::ParsePlaystyleId(GroupPlaystyle target, int playstyleValue)
{
    const auto ids = SortedIds(target);
    // Must come before the fallback below, since front() on an empty vector is undefined.
    if (ids.empty())
        Raise("there is no play style of type {}", static_cast<int>(target));
    // With ids 4, 7 and 9, positions -1 and 3 both fall back to 4.
    return playstyleValue >= 0 && playstyleValue < std::ssize(ids) ? ids[playstyleValue] : ids.front();
}

} // namespace game
