// When union bosses appear, as the three schedule replies tell it.
#pragma once

#include <cstdint>
#include <vector>

namespace game::UnionBattle {

// Unix seconds; in the weekly schedule, seconds from the start of the day.
struct UnionReceiveScheduleInfo {
    int unionId = 0;
    int64_t startTime = 0;
    int64_t endTime = 0;
};

struct UnionReceiveJoinInfo {
    int unionId = 0;
    int64_t waitTime = 0; // seconds until the boss opens; 0 or less when it is open
};

struct UnionReceiveWeeklyInfo {
    int intDayOfWeek = 0; // 0 is Sunday
    std::vector<UnionReceiveScheduleInfo> scheduleList;
};

} // namespace game::UnionBattle
