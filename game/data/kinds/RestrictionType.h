// What a quest, a labyrinth battle or a magic stone asks of a unit.
#pragma once

#include "engine/base/Enum.h"

namespace game {

ENUM(RestrictionType, None, Element, Rarity, Job, PurelyOnly)

} // namespace game
