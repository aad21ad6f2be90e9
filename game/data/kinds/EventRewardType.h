// The reward lists of an event, one sheet each.
#pragma once

#include "engine/base/Enum.h"

namespace game {

ENUM(EventRewardType, RANKING_POINT, ACHIVEMENT_POINT, ACHIVEMENT_TOTAL_DEFEAT, RANKING_TOTAL_DEFEAT,
    RANKING_SELF_CALL_DEFEAT, MAX)

} // namespace game
