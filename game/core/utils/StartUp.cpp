/*
 * Holds one start-up coroutine, a NOT_BUILT call followed by a false result.
 */
#include "game/core/utils/StartUp.h"

namespace game::Utils {

TaskOf<bool> CoLoadMasterData(bool updatedOnly)
{
    NOT_BUILT("loading the master data at start-up");
    co_return false;
}

} // namespace game::Utils
