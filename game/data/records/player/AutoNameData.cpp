/*
 * Binds the id and the text of each name on offer.
 */
#include "game/data/records/player/AutoNameData.h"

#include "game/data/master/Columns.h"

namespace game {

void AutoNameData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Text("name", name);
}

} // namespace game
