#include "game/framework/kro/Date.h"

#include "engine/format/Dates.h"

namespace game::Kro::Date {
namespace {

struct Remembered {
    DateTime moment{.year = 1};
};

// Times come from the server: one beyond the calendar shows as its first or last day.
int64_t WithinCalendar(int64_t unixTime)
{
    return std::clamp(unixTime, DateTime{1, 1, 2}.ToSeconds(), DateTime{9999, 12, 31}.ToSeconds());
}

} // namespace

int64_t GetUnixTime()
{
    return Clock::UnixTime();
}

int64_t GetUnixTime(const DateTime& local)
{
    return Clock::FromLocal(local);
}

std::string GetDateTime(int64_t unixTime)
{
    return FormatDate(Clock::ToLocal(WithinCalendar(unixTime)), "yyyy/MM/dd HH:mm");
}

int64_t GetElapse(int64_t unixTime)
{
    return GetUnixTime() - WithinCalendar(unixTime);
}

void Set(int64_t unixTime)
{
    Service<Remembered>().moment = DateTime::FromSeconds(unixTime == 0 ? GetUnixTime() : WithinCalendar(unixTime));
}

DateTime Get()
{
    return Service<Remembered>().moment;
}

} // namespace game::Kro::Date
