// The tabs of the title page.
#pragma once

#include "engine/base/Enum.h"

namespace game {

ENUM(DegreeType, NORMAL, BATTLE, EVENT)

} // namespace game
