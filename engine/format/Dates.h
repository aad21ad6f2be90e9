// Dates as text. A pattern is made of yyyy, yy, MM, M, dd, d, HH, H, mm, m, ss, s and ff (hundredths); all else in it
// stands for itself. Reading answers nothing for a text that isn't a date, or names a day that doesn't exist.
#pragma once

#include "engine/base/Clock.h"

#include <string>
#include <string_view>

namespace engine {

std::string FormatDate(const DateTime& date, std::string_view pattern, int milliseconds = 0);

std::optional<DateTime> ParseDate(std::string_view text, std::string_view pattern);
// Year, month and day, then perhaps hour, minute and second, with any marks between: "2018/2/9", "2018-02-09 15:00".
std::optional<DateTime> ParseDate(std::string_view text);

// The Unix time of a header such as "Fri, 09 Feb 2018 06:00:00 GMT".
std::optional<int64_t> ParseHttpDate(const std::string& text);

} // namespace engine
