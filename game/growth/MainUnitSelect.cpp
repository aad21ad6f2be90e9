/*
 * Stores a new cookie with the unit, leaving the rest default.
 */
#include "game/growth/MainUnitSelect.h"

#include "game/ui/framework/Main.h"

namespace game {

void MainUnitSelect::SetChara(int64_t uniqueId)
{
    Main::SetCookie(Cookie{.uniqueId = uniqueId});
}

} // namespace game
