/*
 * Binds the columns of the entry restrictions and the sortie limits to their records. The two
 * tables are read independently of each other.
 */
#include "game/data/records/labyrinth/LabyrinthRestrictionData.h"

#include "game/data/master/Columns.h"

namespace game {

void LabyrinthRestrictionData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Text("name", name);
    columns.Lenient("condition_type", condition_type);
    // Kept as text because the digits count by position: as a number, "0011" would lose its
    // leading zeros.
    columns.Text("value", value);
}

void LabyrinthSortieData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Lenient("evoltree_level", evoltree_level);
    columns.Lenient("sortie_count", sortie_count);
}

} // namespace game
