// What a duplicate gave a unit or summon that the player already owns.
#pragma once

namespace game {

struct UnitGrowParam {
    int masterId = 0;
    int beforeLimit = 0;
    int addLimit = 0;
    int beforeTechnic = 0;
    int addTechnic = 0;
    int addMedal = 0;
    int addTechItem = 0;
    int techItemMId = 0;

    // Also finds the item, if any were given.
    void Set(
        int masterId, int beforeLimit, int addLimit, int beforeTechnic, int addTechnic, int addMedal, int addTechItem);
    // The technic item of the unit's rarity. A table without one is a data error and raises.
    void SetTechnicItem();
};

struct SummonGrowParam {
    int summonMasterId = 0;
    int beforeArousal = 0;
    int addArousal = 0;
    int addMedal = 0;
};

} // namespace game
