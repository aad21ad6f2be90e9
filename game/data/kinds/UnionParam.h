// Difficulties of a union battle, singly and as a set of bits, and the tabs under which the bosses are listed.
#pragma once

#include "engine/base/Enum.h"

namespace game::UnionBattle {

ENUM(Difficulty, NONE = -1, NORMAL, HARD, EXPERT, MASTER)

ENUM(BitDifficulty, NONE = 1, NORMAL = 2, HARD = 4, EXPERT = 8, MASTER = 16)

ENUM(Group, EVENT, FIRE, WATER, EARTH, WIND, LIGHT, DARK)

} // namespace game::UnionBattle
