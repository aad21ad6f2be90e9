// The player's standing in each achievement, and the rewards already collected.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/AchievementTab.h"

namespace game::Achievement::Common {

struct BaseData {
    int achievementId = 0;
    int64_t unixTime = 0; // when a limited achievement ends; in the history, when the reward was received
    Tab tab{}; // told by the list that the entry came in
};

struct ListData : BaseData {
    int progress = 0;

    DESCRIBE(ListData, (), achievementId, progress, unixTime)
};

struct HistoryData : BaseData {
    DESCRIBE(HistoryData, (), achievementId, unixTime)
};

} // namespace game::Achievement::Common
