/*
 * Binds the limits on who may wear something.
 */
#include "game/data/records/goods/EquipConditionData.h"

#include "game/data/master/Columns.h"

namespace game {

void EquipConditionData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Lenient("element", element);
    columns.Lenient("unit_id", unit_id);
    columns.Lenient("technic", technic);
    // Sheets without a job column leave job at MAX, which allows any job.
    if (columns.Has("job"))
        columns.Lenient("job", job);
}

} // namespace game
