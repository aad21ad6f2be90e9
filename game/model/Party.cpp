#include "game/model/Party.h"

#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"

namespace game {

int Party::Current() const
{
    // A saved 25 gives 19, and -3 gives 0.
    return std::clamp(Share::Get().save.lastSelectPartyCurrentId, 0, MAX_DECK - 1);
}

void Party::SetCurrent(int index)
{
    Save& save = Share::Get().save;
    save.lastSelectPartyCurrentId = index;
    // Asks Current() rather than using `index`, which was stored unchecked, so the lookup gets a
    // valid party.
    save.mypageStandCharaIndex = Utils::GetNextPartyUnitIndex(Current(), 0, true);
}

} // namespace game
