// Times are Unix seconds. The game's day changes at midnight in Japan.
#pragma once

#include <cstdint>

namespace server {

constexpr int64_t Minute = 60;
constexpr int64_t Hour = 60 * Minute;
constexpr int64_t Day = 24 * Hour;
constexpr int64_t JapanOffset = 9 * Hour;

constexpr int64_t DayOf(int64_t time)
{
    return (time + JapanOffset) / Day;
}

// 0 is Sunday.
constexpr int64_t WeekdayOf(int64_t time)
{
    constexpr int FirstDayWasThursday = 4;
    return (DayOf(time) + FirstDayWasThursday) % 7;
}

} // namespace server
