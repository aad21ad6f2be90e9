// Another player's unit, rebuilt from the figures that the server sends.
#pragma once

#include "game/model/UnitInfoBase.h"

namespace game {

struct OtherUnitInfo : UnitInfoBase {
    int partyPosition = 0; // counted from 1; 0 when unplaced

    void Clear() { *this = {}; }
    int PartyIndex() const;

    // Stores the figures and computes `chara` from them. A master id unknown to the tables is a data error and raises.
    void Set(int masterId, int lv, int64_t exp, int technic, int limit, int weaponMId, int weaponAbilityId,
        int weaponStrength, int accessoryMId, const EvolTreeInfo& evoltree, int partyPosition);
    void SetEmpty(int partyPosition); // leaves `chara` alone
};

} // namespace game
