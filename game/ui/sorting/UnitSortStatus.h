// What a list of units is sorted by, also known as UnitSort::Status. The numbers stand in the saved sort settings.
#pragma once

#include "engine/base/Enum.h"

namespace game {

ENUM(UnitSortStatus, GET_ORDER, RARITY, LV, POWER, HP, ATK, SPEED, SKILL, EVOLTREE, LIMIT, ELEMENT, CLASS, MAX)

} // namespace game
