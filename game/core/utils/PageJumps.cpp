/*
 * The entry points for jumps from the detail views of units, summons and items to other pages;
 * each body is a single NOT_BUILT call that names the jump, and the arguments are not read.
 */
#include "game/core/utils/PageJumps.h"

#include "game/Prelude.h"

namespace game::Utils {

void TransPageByUnitDetail(MainManager& manager, int64_t uniqueId, UnitDetailTransition type, bool isAutoFade)
{
    NOT_BUILT("going from a unit's details to its equipment, tree and training pages");
}

void TransPageBySummonDetail(MainManager& manager, int masterId, SummonDetailTransition type, bool isFade)
{
    NOT_BUILT("going from a summon's details to its training page");
}

void TransPageByItemDetail(MainManager& manager, int masterId, ItemDetailType type)
{
    NOT_BUILT("going from an item's details to the page that uses it");
}

} // namespace game::Utils
