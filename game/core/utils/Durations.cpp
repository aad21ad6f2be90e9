/*
 * Turns spans of seconds into Japanese text in two styles. InLargestUnit names a single unit and
 * serves the relative times and the functions ending in 2, while GetTimeString joins days, hours
 * and minutes. Functions that take two times first reduce them to a distance that can't overflow.
 */
#include "game/core/utils/Durations.h"

#include "engine/base/Clock.h"
#include "engine/format/Format.h"

namespace game::Utils {
namespace {

// Times come from the server, so the two may be any distance apart.
int64_t Distance(int64_t first, int64_t second)
{
    // Unsigned, because the gap between the two extremes of int64_t doesn't fit a signed number.
    // The next line caps it.
    uint64_t distance = static_cast<uint64_t>(std::max(first, second)) - static_cast<uint64_t>(std::min(first, second));
    return static_cast<int64_t>(std::min<uint64_t>(distance, INT64_MAX));
}

// Rounds down, so 7199 seconds are one hour and anything below 60 is 0 minutes. A unit that is
// switched off falls through to the next smaller: without hours, 7200 seconds are 120 minutes. As
// MAX_SEC equals a week, weeks show only with `useMax` off.
std::string InLargestUnit(int64_t seconds, TimeStyle style)
{
    if (style.useMax && seconds >= MAX_SEC)
        return std::string(MAX_TEXT);
    if (style.useWeek && seconds >= WEEK_SEC)
        return Format("{0}週間", seconds / WEEK_SEC);
    if (style.useDay && seconds >= DAY_SEC)
        return Format("{0}日", seconds / DAY_SEC);
    if (style.useHour && seconds >= HOUR_SEC)
        return Format("{0}時間", seconds / HOUR_SEC);
    return Format("{0}分", seconds / MINUTE_SEC);
}

std::string SeenFrom(int64_t now, int64_t time, TimeStyle style)
{
    std::string text = InLargestUnit(Distance(now, time), style);
    // Equal times count as the past.
    if (style.flagAddFuturePast)
        text += time > now ? "後" : "前";
    return text;
}

std::string UnlessZero(std::string_view pattern, int64_t count)
{
    return count > 0 ? Format(pattern, count) : "";
}

} // namespace

int ToWeek(int weekday)
{
    // Sunday goes from 0 to 6, and Monday from 1 to 0.
    return weekday > 0 ? weekday - 1 : 6;
}

int TodayInJapan()
{
    // The shift comes before the weekday is taken: at 16:00 UTC on a Sunday it is already Monday
    // in Japan, so the result is 0.
    constexpr int ZONE = 9 * HOUR_SEC;
    return ToWeek(DateTime::FromSeconds(Clock::UnixTime() + ZONE).Weekday());
}

std::string GetWeekDay(int weekday)
{
    // Anything outside 0 to 6 raises.
    return std::array{"日", "月", "火", "水", "木", "金", "土"}.at(weekday);
}

std::string GetTimeDifference(int64_t seconds, TimeStyle style)
{
    // Taken as the distance from `seconds` back to zero, which makes a positive number the past.
    return SeenFrom(seconds, 0, style);
}

std::string GetCurrentTimeDifferenceUnix(int64_t time, TimeStyle style)
{
    return SeenFrom(Clock::UnixTime(), time, style);
}

std::string GetTimeString(int64_t seconds)
{
    // Less than a minute would otherwise leave all three parts empty. Zero and negative spans do
    // give an empty text.
    if (seconds > 0 && seconds < MINUTE_SEC)
        return "0分";
    return UnlessZero("{0}日", seconds / DAY_SEC) + UnlessZero("{0}時間", seconds % DAY_SEC / HOUR_SEC)
        + UnlessZero("{0}分", seconds % HOUR_SEC / MINUTE_SEC);
}

std::string GetTimeDif(int64_t leftUnixTime, int64_t rightUnixTime)
{
    return GetTimeString(Distance(leftUnixTime, rightUnixTime));
}

std::string GetTimeString2(int64_t seconds)
{
    // Negative spans count as zero. With the two upper limits off, eight days stay eight days.
    return InLargestUnit(std::max<int64_t>(seconds, 0), {.useMax = false, .useWeek = false});
}

std::string GetTimeDif2(int64_t leftUnixTime, int64_t rightUnixTime)
{
    return GetTimeString2(Distance(leftUnixTime, rightUnixTime));
}

} // namespace game::Utils
