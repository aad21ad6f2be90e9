#include "game/battle/hud/tutorial/BattleTutorial2.h"

#include "engine/scene/Object.h"

namespace game {

REGISTER(BattleTutorial2)

} // namespace game
