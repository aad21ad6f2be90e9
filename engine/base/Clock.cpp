/*
 * Keeps the game's clocks in one shared Clocks service and converts between Unix seconds and
 * calendar dates. Advance moves the frame count, the scaled time and the real time together; the
 * other functions read them or change their settings. The wall clock comes from the system, or
 * once pinned from the real time, and local dates add the zone's offset to it.
 */
#include "engine/base/Clock.h"

#include "engine/base/Math.h"
#include "engine/base/Service.h"

#include <ctime>

namespace engine {
namespace {

namespace chrono = std::chrono;

constexpr int64_t DAY = 86400;
// The years 1 to 9999. Times come from outside, and the calendar must not overflow on them.
constexpr int64_t FIRST_SECOND = -62135596800, LAST_SECOND = 253402300799;

struct Clocks {
    int64_t frame = 0;
    double time = 0, realTime = 0;
    float delta = Clock::FRAME_SECONDS, smoothDelta = Clock::FRAME_SECONDS, realDelta = Clock::FRAME_SECONDS;
    float scale = 1;
    // The Unix time at which realTime was 0. While it is empty, the system's clock is used.
    std::optional<double> unixTimeAtStart;
    std::optional<int> zoneOffset;
};

chrono::sys_days DayOf(const DateTime& date)
{
    // The day is added as a count to the first of the month, so one past the end carries over:
    // April 31 becomes May 1.
    return chrono::sys_days(chrono::year(date.year) / chrono::month(date.month) / 1) + chrono::days(date.day - 1);
}

} // namespace

int DateTime::Weekday() const
{
    return static_cast<int>(chrono::weekday(DayOf(*this)).c_encoding());
}

DateTime DateTime::MonthsLater(int months) const
{
    const chrono::year_month moved = chrono::year(year) / chrono::month(month) + chrono::months(months);
    DateTime later = *this;
    later.year = static_cast<int>(moved.year());
    later.month = static_cast<int>(static_cast<unsigned>(moved.month()));
    // January 31 and one month gives February 28, or 29 in a leap year.
    later.day = std::min(day, DaysInMonth(later.year, later.month));
    return later;
}

int DateTime::DaysInMonth(int year, int month)
{
    return static_cast<int>(static_cast<unsigned>((chrono::year(year) / chrono::month(month) / chrono::last).day()));
}

DateTime DateTime::FromSeconds(int64_t seconds)
{
    const chrono::sys_seconds moment{chrono::seconds(std::clamp(seconds, FIRST_SECOND, LAST_SECOND))};
    // Rounds down, also before 1970: second -1 belongs to the day that starts at -86400, which
    // leaves a rest of 86399, or 23:59:59. Plain division would give a negative time of day.
    const auto midnight = chrono::floor<chrono::days>(moment);
    const chrono::year_month_day date(midnight);
    const int rest = static_cast<int>((moment - midnight).count());
    return {int(date.year()), int(unsigned(date.month())), int(unsigned(date.day())), rest / 3600, rest / 60 % 60,
        rest % 60};
}

int64_t DateTime::ToSeconds() const
{
    return DayOf(*this).time_since_epoch().count() * DAY + hour * int64_t{3600} + minute * int64_t{60} + second;
}

namespace Clock {

int64_t Frame()
{
    return Service<Clocks>().frame;
}

float Delta()
{
    return Service<Clocks>().delta;
}

float SmoothDelta()
{
    return Service<Clocks>().smoothDelta;
}

double Time()
{
    return Service<Clocks>().time;
}

float Scale()
{
    return Service<Clocks>().scale;
}

void SetScale(float scale)
{
    // A negative scale counts as 0, which stops the scaled time.
    Service<Clocks>().scale = std::max(scale, 0.0f);
}

float RealDelta()
{
    return Service<Clocks>().realDelta;
}

double RealTime()
{
    return Service<Clocks>().realTime;
}

int64_t UnixTime()
{
    return UnixMilliseconds() / 1000;
}

int64_t UnixMilliseconds()
{
    const Clocks& clocks = Service<Clocks>();
    // Rounded, not cut off: frame times add up to a hair less than a full second, and UnixTime
    // would then lag a second behind.
    if (clocks.unixTimeAtStart)
        return std::llround((*clocks.unixTimeAtStart + clocks.realTime) * 1000);
    return chrono::duration_cast<chrono::milliseconds>(chrono::system_clock::now().time_since_epoch()).count();
}

void PinUnixTime(int64_t seconds)
{
    // Pinned to 1000 when the real time is 20, this stores 980; five real seconds later the clock
    // shows 1005.
    Service<Clocks>().unixTimeAtStart = static_cast<double>(seconds) - RealTime();
}

int ZoneOffset(int64_t unixTime)
{
    if (const auto pinned = Service<Clocks>().zoneOffset)
        return *pinned;
    const std::time_t moment = unixTime;
    std::tm local{};
    return localtime_r(&moment, &local) ? static_cast<int>(local.tm_gmtoff) : 0;
}

void PinZoneOffset(int seconds)
{
    Service<Clocks>().zoneOffset = seconds;
}

DateTime ToLocal(int64_t unixTime)
{
    // Clamped before the zone is looked up; FromSeconds clamps once more, as the offset can push
    // the sum over the limit.
    unixTime = std::clamp(unixTime, FIRST_SECOND, LAST_SECOND);
    return DateTime::FromSeconds(unixTime + ZoneOffset(unixTime));
}

int64_t FromLocal(const DateTime& local)
{
    const int64_t seconds = local.ToSeconds();
    // The offset depends on the Unix time being sought, so a first guess finds it. Say the zone
    // goes from 3600 to 7200 at Unix time 10000. Local second 13000, looked up as it is, gives
    // 7200 and the guess 5800; there the offset is 3600, and the answer is 9400.
    return seconds - ZoneOffset(seconds - ZoneOffset(seconds));
}

DateTime Now()
{
    return ToLocal(UnixTime());
}

void Advance(double realSeconds)
{
    constexpr float SMOOTHING = 0.2f;
    Clocks& clocks = Service<Clocks>();
    ++clocks.frame;
    clocks.realTime += realSeconds;
    // Added up frame by frame, so that a new scale affects only the frames to come and the time
    // does not jump.
    clocks.time += realSeconds * clocks.scale;
    clocks.realDelta = static_cast<float>(realSeconds);
    clocks.delta = static_cast<float>(realSeconds * clocks.scale);
    // Goes a fifth of the way to the new delta: from 0.03 towards 0.08 it reaches 0.04.
    clocks.smoothDelta = Lerp(clocks.smoothDelta, clocks.delta, SMOOTHING);
}

} // namespace Clock
} // namespace engine
