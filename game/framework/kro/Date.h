// Unix time, in whole seconds as the server sends it, and the device's calendar.
#pragma once

#include "engine/base/Clock.h"
#include "game/Prelude.h"

namespace game::Kro::Date {

int64_t GetUnixTime();
int64_t GetUnixTime(const DateTime& local);
std::string GetDateTime(int64_t unixTime); // "2018/02/09 15:00", in local time
int64_t GetElapse(int64_t unixTime); // seconds since then

// One remembered moment, kept in UTC, for the age check. 0 is now; before the first Set it is in the year 1.
void Set(int64_t unixTime = 0);
DateTime Get();

} // namespace game::Kro::Date
