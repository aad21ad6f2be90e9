// What a battle or an expedition gave, as its closing reply tells it. Times are Unix seconds.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/KindParam.h"
#include "game/model/SharedList.h"
#include "game/model/TreasureColor.h"

namespace game {

// Why a thing dropped.
ENUM(ResultSpecialDropType, NORMAL, MVP, HOST, TREASURE_HUNTER, PERFECT, TOP_RANK, FIRST, BOOST, FEST, RAID_JOIN, BEST3,
    RAID_CONTRIBUTION, TOUGH)

// One dropped thing. What its kind does not have stays 0.
struct DropNet {
    int64_t uniqueId = 0; // of a unit, weapon or accessory
    int masterId = 0;
    int64_t getTime = 0;
    int addVal = 0; // the count or amount
    int strVal = 0; // of a magic stone
    ResultSpecialDropType spType{};
    KindParam::Category dropType{};
    TreasureColor treasureColor{};
    bool isNew = false;
};

// A duplicate that grew the unit the player owns.
struct UnitGrowNet {
    int64_t uniqueId = 0;
    int masterId = 0;
    int newLimit = 0;
    int addLimit = 0;
    int newTechnic = 0;
    int addTechnic = 0;
    int addMedal = 0;
    int64_t getTime = 0;
    ResultSpecialDropType spType{};
    TreasureColor treasureColor{};
};

// The same for a summon.
struct SummongGrowNet {
    int masterId = 0;
    int newArousal = 0;
    int addArousal = 0;
    int addMedal = 0;
    int64_t getTime = 0;
    ResultSpecialDropType spType{};
    TreasureColor treasureColor{};
};

struct BootyNet {
    SharedList<DropNet> listDrop; // by category: units first, magic stones last
    SharedList<SummongGrowNet> listGrowSummon;
    SharedList<UnitGrowNet> listGrowUnit;
};

} // namespace game
