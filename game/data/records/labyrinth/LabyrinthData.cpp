/*
 * Binds labyrinths, their icons and the lines between icons to their columns.
 */
#include "game/data/records/labyrinth/LabyrinthData.h"

#include "game/data/master/Columns.h"

namespace game {

void LabyrinthMasterData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Text("name", name);
}

void LabyrinthIconData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    // An icon names its labyrinth by id.
    columns.Lenient("labyrinth_id", labyrinth_id);
    columns.Text("name", name);
    columns.Lenient("labyrinth_icon_type", labyrinth_icon_type);
    columns.Lenient("icon_target_id", icon_target_id);
    columns.Lenient("is_hidden", is_hidden);
}

void LabyrinthIconLineData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    // A line has no labyrinth_id; its labyrinth can be found only through the icons at its two
    // ends.
    columns.Lenient("from_icon_id", from_icon_id);
    columns.Lenient("to_icon_id", to_icon_id);
}

} // namespace game
