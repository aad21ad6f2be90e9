#include "game/battle/hud/coop/BattleCoUnion.h"

#include "engine/scene/Object.h"
#include "game/battle/hud/coop/BattleStamp.h"
#include "game/battle/hud/coop/BattleUnionAction.h"

namespace game {

REGISTER(BattleCoUnion)
REGISTER(BattleStamp)
REGISTER(BattleUnionAction)

Task BattleCoUnion::CoStart()
{
    NOT_BUILT("a union battle's exchange with the server");
    startOK = true;
    co_return;
}

} // namespace game
