// The player's twenty parties, as the server stores them, and the support summon chosen for the next battle.
// A party's number on the wire is its index plus 1.
#pragma once

#include "game/Prelude.h"

namespace game {

struct Party {
    static constexpr int MAX_DECK = 20;
    static constexpr int UNIT_SLOTS = 6;
    static constexpr int SUMMON_SLOT = UNIT_SLOTS;

    // The unique ids of six units, then the master id of a summon; 0 for an empty slot.
    using Slots = std::array<int64_t, UNIT_SLOTS + 1>;
    using Table = std::array<Slots, MAX_DECK>;
    using Names = std::array<std::string, MAX_DECK>;

    struct Support {
        int masterId = 0; // of the summon; 0 for none
        int arousal = 0;
        int64_t userId = 0; // who lends it
        bool isFriend = false;
        bool isGroupMember = false;
    };

    Table edit{};
    Names partyName;
    Support support;

    void Clear() { *this = {}; }
    void ClearSupport() { support = {}; }

    // The index of the selected party, always a valid one. It lives in the main save record, which the caller writes.
    int Current() const;
    void SetCurrent(int index); // also puts the party's first unit on the home page
};

} // namespace game
