// How rare a unit, summon, weapon, accessory or material is.
#pragma once

#include "engine/base/Enum.h"

namespace game::RarityParam {

ENUM(Rarity, NONE = -1, N, R, SR, SSR, UR, MAX)

} // namespace game::RarityParam
