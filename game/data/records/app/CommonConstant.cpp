/*
 * Maps a row to its text key and a number that must parse.
 */
#include "game/data/records/app/CommonConstant.h"

#include "game/data/master/Columns.h"

namespace game {

void CommonConstant::Declare(Columns& columns)
{
    columns.Text("key", key);
    columns.Strict("value", val);
}

} // namespace game
