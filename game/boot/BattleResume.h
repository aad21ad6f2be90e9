// The offer, at the start of the game, to go on with a battle that was left unfinished.
#pragma once

#include "engine/scene/Task.h"
#include "game/Prelude.h"

namespace game::Utils {

// True: the player wants to go on, and the battle's save record is untouched. False: there was nothing to resume, or
// the battle has been given up with the server and its record cleared and written.
TaskOf<bool> CoBattleResume();

// For a battle that the player goes on with. True: it is still to be fought. False: it is over, and the Main scene has
// been told to open with its result page.
bool PrepareResumedBattle();

// Tells the server that the quest under way is given up. The caller hides the indicator.
Task CoGiveUpQuest();

} // namespace game::Utils
