// The player's units as candidates for a party, in the order of the list, and which of them may be picked.
// A character stands in a party at most once.
#pragma once

#include "game/assets/AtlasAccessor.h"
#include "game/model/Party.h"
#include "game/party/edit/MainCharaEditUnitParam.h"

namespace game {

struct UnitSort;

class UnitChoices {
public:
    struct Look {
        bool isClick = true, isDark = false;
        AtlasAccessor::IconFrontInfo badge = AtlasAccessor::IconFrontInfo::NONE;
        int slotNumber = 0; // from 1; 0 shows none
    };

    void SetPossessionUnit();
    void SetCorpsUnit(); // those elected for the labyrinth, as they stand there
    void UpdateFavorites();
    // The party's own come first, in the order of their slots, unless the filter leaves them out.
    void Sort(const UnitSort& settings, const Party::Slots& party);
    // `editedSlot`: the one slot that is being changed; without it, all are.
    void Mark(const Party::Slots& party, std::optional<int> editedSlot);

    int Count() const { return static_cast<int>(listViewUnit.size()); }
    const MainCharaEditUnitParam& operator[](int index) const { return *listViewUnit.at(index); }
    const MainCharaEditUnitParam* Find(int64_t uniqueId) const; // also among those filtered out
    Look LookOf(int index) const;

private:
    std::vector<std::shared_ptr<MainCharaEditUnitParam>> listBaseUnit, listViewUnit;
    Party::Slots markedParty{};
    bool isOneSlot = false;
};

} // namespace game
