// The nine parties of the labyrinth's corps. Slots hold master ids, 0 for an empty one.
#pragma once

#include "game/Prelude.h"

namespace game::Labyrinth {

struct Party {
    static constexpr int STIGMA_SLOTS = 3;

    int partyIndex = 0; // the party's number on the wire is this plus 1
    std::array<int, 6> units{};
    int summon = 0;
    std::array<int, STIGMA_SLOTS> stigmata{};
    std::string partyName;

    void Clear() { *this = {}; }
};

struct LabyrinthPartyInfo {
    std::array<Party, 9> parties;
    int currentPartyIndex = 0;

    LabyrinthPartyInfo() { Clear(); }
    void Clear(); // empty parties with their default names
    Party& Current() { return parties.at(currentPartyIndex); }
};

} // namespace game::Labyrinth

namespace game::LabyrinthPartyExtension {

// Whether units, summon or stigmata differ; name and index don't count.
bool IsChanged(const Labyrinth::Party& target, const Labyrinth::Party& changed);

} // namespace game::LabyrinthPartyExtension
