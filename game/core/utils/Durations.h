// Spans of time and days of the week, as the player reads them. Times are Unix seconds.
#pragma once

#include "game/Prelude.h"

namespace game::Utils {

constexpr int MINUTE_SEC = 60;
constexpr int HOUR_SEC = 60 * MINUTE_SEC;
constexpr int DAY_SEC = 24 * HOUR_SEC;
constexpr int WEEK_SEC = 7 * DAY_SEC;
constexpr int MAX_SEC = WEEK_SEC;
constexpr std::string_view MAX_TEXT = "7日以上";

int ToWeek(int weekday); // from Sunday first to Monday first
int TodayInJapan(); // 0 is Monday. The server opens the quests of the weekdays by it, wherever the phone is.
std::string GetWeekDay(int weekday); // 0 is Sunday

struct TimeStyle {
    bool flagAddFuturePast = true; // "前" for the past, "後" for the future
    bool useMax = true; // MAX_TEXT from a week on
    bool useWeek = true;
    bool useDay = true;
    bool useHour = true;
};

// In the largest unit allowed, at least minutes: "3時間前". The past is positive.
std::string GetTimeDifference(int64_t seconds, TimeStyle style = {});
std::string GetCurrentTimeDifferenceUnix(int64_t time, TimeStyle style = {});

// In days, hours and minutes: "1日1分". Empty for no time at all.
std::string GetTimeString(int64_t seconds);
std::string GetTimeDif(int64_t leftUnixTime, int64_t rightUnixTime);

// Only the largest of the three.
std::string GetTimeString2(int64_t seconds);
std::string GetTimeDif2(int64_t leftUnixTime, int64_t rightUnixTime);

} // namespace game::Utils
