// Chooses a weapon and an accessory for each unit of a party from all that the player owns, whoever wears it now.
// Earlier slots choose first; of equals the rarer piece wins, and then the one owned longer. What a labyrinth unit has
// carried into a battle stays with it.
//
// A unit's id is its unique id, in the labyrinth its master id. One that names no unit is an empty slot.
#pragma once

#include "engine/base/OrderedMap.h"
#include "game/Prelude.h"

namespace game::EditEquip {

enum class Type { Normal, Labyrinth };
enum class IndexType { POWER, HP, ATTACK }; // what the election makes the most of

enum Slot { Weapon, Accessory };
using Equipment = std::array<int64_t, 2>; // unique ids by Slot; 0 for none

constexpr int64_t UNCHANGED = -1;
using Changes = OrderedMap<int, Equipment>; // by unit; a piece may be UNCHANGED

std::vector<Equipment> GetElectionResult(std::span<const int> targetUnits, IndexType indexType, Type editType);

// What the unit wears now.
Equipment GetByStock(int64_t uniqueId);
Equipment GetByLabyrinth(int masterId);

// The units for which `after` differs from `before`.
Changes GetChanges(std::span<const int> units, std::span<const Equipment> before, std::span<const Equipment> after);
// Followed by the other labyrinth units that lose a piece by them.
Changes GetChangedUnits(const Changes& changes);

} // namespace game::EditEquip
