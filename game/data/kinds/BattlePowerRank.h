// The grades of a player's total battle power, best first.
#pragma once

#include "engine/base/Enum.h"

namespace game {

ENUM(BattlePowerRank, SS, S, A, B, C, D, E, F, G)

} // namespace game
