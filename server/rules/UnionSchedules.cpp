// When the union bosses appear: all through the periods of the schedule table.

#include "server/base/Days.h"
#include "server/rules/Rooms.h"

namespace server {
namespace {

// Tells which union bosses are there now, in the coming week and on each of its days, and lets
// other rules ask about a single one. All of it rests on Periods, which filters the table by a
// span of time; the callers differ in the span and in how they cut the result. Days begin at
// midnight in Japan.
constexpr Table Schedules{"UnionScheduleListData"};

struct Period {
    int unionId;
    int64_t start, end;
};

// Those that touch the time from `from` to `until`.
std::vector<Period> Periods(Call& call, int64_t from, int64_t until)
{
    std::vector<Period> periods;
    for (const auto& [id, row] : call.tables.Rows(Schedules)) {
        for (const char* column : {"union_id1", "union_id2", "union_id3"}) {
            const Period period{row.Int(column), row.Long("start_time"), row.Long("end_time")};
            // `until` belongs to the span, but a period's end does not belong to the period: one
            // that ends exactly at `from` is left out.
            if (period.unionId != 0 && period.start <= until && period.end > from)
                periods.push_back(period);
        }
    }
    return periods;
}

// The game shows no year, so a long period is told week by week.
Value Running(Call& call)
{
    const int64_t sunday = (DayOf(call.now) - WeekdayOf(call.now)) * Day - JapanOffset;
    return ListOf(Periods(call, call.now, call.now), [sunday](const Period& each) {
        return List(each.unionId, std::max(each.start, sunday), std::min(each.end, sunday + 7 * Day - 1));
    });
}

Value RunningAndComing(Call& call)
{
    return ListOf(Periods(call, call.now, call.now + 7 * Day),
        [&](const Period& each) { return List(each.unionId, std::max<int64_t>(each.start - call.now, 0)); });
}

Value Week(Call& call)
{
    Value days = List();
    for (int ahead = 0; ahead < 7; ++ahead) {
        const int64_t midnight = (DayOf(call.now) + ahead) * Day - JapanOffset;
        const auto withinDay = [midnight](const Period& each) {
            // Seconds since that day's midnight: a period from 18:00 the day before until 06:00
            // becomes 0 to 21600.
            return List(each.unionId, std::max<int64_t>(each.start - midnight, 0), std::min(each.end - midnight, Day));
        };
        // The span ends a second early, or a period that starts at the next midnight would show on
        // both days.
        days.Add(List(WeekdayOf(midnight), ListOf(Periods(call, midnight, midnight + Day - 1), withinDay)));
    }
    return days;
}

const Subject unionSchedules(
    {{"/room/schedulesTime", Running}, {"/room/joinCoopList", RunningAndComing}, {"/room/weeklySchedule", Week}});

} // namespace

bool IsScheduled(Call& call, int unionId)
{
    return std::ranges::count(Periods(call, call.now, call.now), unionId, &Period::unionId) > 0;
}

} // namespace server
