#include "game/battle/hud/coop/BattleCoRaid.h"

#include "engine/scene/Object.h"

namespace game {

REGISTER(BattleCoRaid)

Task BattleCoRaid::CoStart()
{
    NOT_BUILT("a raid's exchange with the server");
    co_return;
}

} // namespace game
