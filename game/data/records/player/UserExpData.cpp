/*
 * Binds the player ranks. The columns next_str and sum_str fill 64-bit numbers, not strings.
 */
#include "game/data/records/player/UserExpData.h"

#include "game/data/master/Columns.h"

namespace game {

void UserExpData::Declare(Columns& columns)
{
    columns.Strict("rank", rank);
    columns.Lenient("next_str", next);
    columns.Lenient("sum_str", sum);
    columns.Strict("ap_max", ap_max);
    columns.Strict("friend_max", friend_max);
}

} // namespace game
