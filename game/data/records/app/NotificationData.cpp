/*
 * Maps a reminder to its push_id, which must parse, and its message.
 */
#include "game/data/records/app/NotificationData.h"

#include "game/data/master/Columns.h"

namespace game {

void NotificationData::Declare(Columns& columns)
{
    columns.Strict("push_id", push_id);
    columns.Text("message", message);
}

} // namespace game
