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
};

struct SummonGrowParam {
    int summonMasterId = 0;
    int beforeArousal = 0;
    int addArousal = 0;
    int addMedal = 0;
};

} // namespace game
