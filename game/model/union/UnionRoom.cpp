/*
 * Overwrites the whole kept detail, costs included, for a host; for another role it changes
 * nothing.
 */
#include "game/model/union/UnionRoom.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"

namespace game::UnionBattle {

void RoomDetail::Save(MyselfInfo::State state) const
{
    if (state == MyselfInfo::State::HOST)
        Share::Get().param.unionRoom.detail = *this;
}

} // namespace game::UnionBattle
