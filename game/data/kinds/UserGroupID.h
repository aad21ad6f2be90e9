// The groups into which players are split for events that open at different hours.
#pragma once

#include "engine/base/Enum.h"

namespace game {

ENUM(UserGroupID, A, B, C, D, E)

} // namespace game
