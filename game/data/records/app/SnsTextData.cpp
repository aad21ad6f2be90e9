/*
 * Ties the columns of a sharing text to the record's fields by column name.
 */
#include "game/data/records/app/SnsTextData.h"

#include "game/data/master/Columns.h"

namespace game {

void SnsTextData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Text("text", text);
    columns.Text("url", url);
}

} // namespace game
