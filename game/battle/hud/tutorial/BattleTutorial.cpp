#include "game/battle/hud/tutorial/BattleTutorial.h"

#include "engine/scene/Object.h"

namespace game {

REGISTER(BattleTutorial)

Task BattleTutorial::CoBeginTutorial()
{
    Show(At("StillToCome"));
    co_await Signal();
}

} // namespace game
