/*
 * Binds one numbered prize slot and reports whether it is in use.
 */
#include "game/data/records/events/RankingReward.h"

#include "game/data/master/Columns.h"

namespace game {

bool RankingReward::DeclareSlot(Columns& columns, int n)
{
    const Column typeColumn{"reward_type{}", n};
    // Without the column a new reward's type is still None, so the slot counts as empty.
    if (columns.Has(typeColumn))
        columns.Blankable(typeColumn, type);
    if (type == KindParam::Category::None)
        return false;
    columns.Blankable({"reward_mid{}", n}, mid);
    columns.Strict({"reward_num{}", n}, num);
    return true;
}

} // namespace game
