// The copy of a party that the edit screens work on: its slots, each ready to be shown as an icon and to be ranked.
// A slot is empty, with master id 0, when it names nothing or what the player doesn't own.
#pragma once

#include "game/Prelude.h"
#include "game/model/CharaIconParam.h"
#include "game/model/Party.h"

namespace game {
struct LeaveUnitEditSort;
}

namespace game::PartyEdit {

struct PartyLocalUnit : UnitIconParam {
    PartyLocalUnit() = default;
    // `isEquip`: the figures include what the unit wears.
    PartyLocalUnit(StockUnitInfo* unit, int charaId, int index, bool isEquip);

    static PartyLocalUnit GetNull(int index) { return {nullptr, 0, index, false}; }
    static PartyLocalUnit Get(int64_t uniqueId, int index, bool isEquip);

    void SetReferenceValue(const LeaveUnitEditSort& sort);

    int64_t uniqueId = 0;
    int charaId = 0; // a character stands in a party at most once
    int index = 0;
    int sortValue = 0;
    bool flagFocas = false;
};

struct PartyLocalSummon : SummonIconParam {
    PartyLocalSummon() = default;
    PartyLocalSummon(const StockSummonInfo* summon, int index);

    static PartyLocalSummon GetNull(int index) { return {nullptr, index}; }
    static PartyLocalSummon Get(int masterId, int index);

    // Ranks it by what its treaty gives the party.
    void SetReferenceValue();

    int64_t uniqueId = 0;
    int index = 0;
    float sortValue = 0;
    bool flagFocas = false;
};

struct LocalParty {
    static LocalParty Of(const Party::Slots& ids); // with equipment
    Party::Slots Ids() const;
    int UnitCount() const;

    std::vector<PartyLocalUnit> listUnit; // in the order of the slots
    PartyLocalSummon summon;
};

} // namespace game::PartyEdit
