// Whether a party of the corps may go into a battle.
#pragma once

#include "game/model/labyrinth/LabyrinthPartyInfo.h"

namespace game {
struct LabyrinthTypeBattleData;
}

namespace game::Labyrinth {

// The first reason against it, in words for the player; empty if there is none. Ids that are no longer elected count
// as empty slots.
std::string ObjectionToSortie(const Party& party, const LabyrinthTypeBattleData& battle);
// Nobody wears anything, which is worth a question.
bool IsUnarmed(const Party& party);

} // namespace game::Labyrinth
