// The two places in which a unit wears something.
#pragma once

#include "game/Prelude.h"

namespace game {

ENUM(EquipType, WEAPON, ACCESSORY)

} // namespace game
