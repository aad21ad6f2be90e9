#include "game/battle/hud/tutorial/BattleTutorial.h"

#include "engine/scene/Object.h"

namespace game {

REGISTER(BattleTutorial)

} // namespace game
