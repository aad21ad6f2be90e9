// The offer, at the start of the game, to go on with a battle that was left unfinished.
#pragma once

#include "engine/scene/Task.h"
#include "game/Prelude.h"

namespace game::Utils {

// True: the player wants to go on, and the battle's save record is untouched. False: there was nothing to resume, or
// the battle has been given up with the server and its record cleared and written.
TaskOf<bool> CoBattleResume();

} // namespace game::Utils
