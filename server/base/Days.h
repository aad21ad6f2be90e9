// Times are Unix seconds. The game's day changes at midnight in Japan.
#pragma once

#include <chrono>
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

// The next midnight.
constexpr int64_t EndOfDay(int64_t time)
{
    return (DayOf(time) + 1) * Day - JapanOffset;
}

// Months since the year 0.
constexpr int MonthOf(int64_t time)
{
    const std::chrono::year_month_day date{std::chrono::sys_days{std::chrono::days{DayOf(time)}}};
    return int{date.year()} * 12 + static_cast<int>(unsigned{date.month()}) - 1;
}

// The midnight with which the next month begins.
constexpr int64_t EndOfMonth(int64_t time)
{
    int64_t end = EndOfDay(time);
    while (MonthOf(end) == MonthOf(time))
        end += Day;
    return end;
}

// 0 is Sunday.
constexpr int64_t WeekdayOf(int64_t time)
{
    constexpr int FirstDayWasThursday = 4;
    return (DayOf(time) + FirstDayWasThursday) % 7;
}

// What counts until an end that the tables name goes on when they move that, unless it has come. 0 stands for none.
constexpr void MoveEnd(int64_t& end, int64_t newEnd, int64_t now)
{
    if (end == 0 || end > now)
        end = newEnd;
}

} // namespace server
