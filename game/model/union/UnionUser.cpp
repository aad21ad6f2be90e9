/*
 * Puts a unit, or a fresh empty one, into a party slot; `at` throws for an index out of range.
 */
#include "game/model/union/UnionUser.h"

namespace game::UnionBattle {

void RoomParty::SetOtherUnitInfo(std::shared_ptr<OtherUnitInfo> otherUnit, int index)
{
    if (!otherUnit || otherUnit->masterId == 0) {
        otherUnit = std::make_shared<OtherUnitInfo>();
        otherUnit->SetEmpty(index);
    }
    units.at(index) = std::move(otherUnit);
}

} // namespace game::UnionBattle
