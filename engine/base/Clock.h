// Every clock of the game. They move only when the world steps, so a test passes a thousand frames without waiting.
// The wall clock is the machine's until a test pins it; pinned, it moves with the frames too.
#pragma once

#include <cstdint>
#include <optional>

namespace engine {

// A moment in the local calendar.
struct DateTime {
    int year = 1970, month = 1, day = 1;
    int hour = 0, minute = 0, second = 0;

    int Weekday() const; // 0 is Sunday
    DateTime MonthsLater(int months) const; // the day is kept within the month
    static int DaysInMonth(int year, int month);

    // The same, without any zone: the date that `seconds` after 1970-01-01 00:00 has, and back.
    static DateTime FromSeconds(int64_t seconds);
    int64_t ToSeconds() const;

    auto operator<=>(const DateTime&) const = default;
};

namespace Clock {

constexpr int FRAME_RATE = 30;
constexpr double FRAME_SECONDS = 1.0 / FRAME_RATE;
constexpr double TOLERANCE = 1e-5; // for comparing times: thirty frames don't add up to exactly one second

int64_t Frame(); // frames since the start

// Scaled: these drive animations, particles and `Seconds`.
float Delta();
float SmoothDelta();
double Time();
float Scale();
void SetScale(float scale);

float RealDelta();
double RealTime();

int64_t UnixTime();
int64_t UnixMilliseconds();
void PinUnixTime(int64_t seconds);

int ZoneOffset(int64_t unixTime); // seconds east of Greenwich
void PinZoneOffset(int seconds);
DateTime ToLocal(int64_t unixTime);
int64_t FromLocal(const DateTime& local);
DateTime Now();

// The world calls this once a frame.
void Advance(double realSeconds);

} // namespace Clock
} // namespace engine
