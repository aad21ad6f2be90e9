/*
 * Writes and reads dates by walking a pattern one run of equal letters at a time. FieldOf links a
 * letter to a member of DateTime for writing and reading alike, and Take cuts pieces off the front
 * of a view. Both forms of ParseDate end in IfValid, which refuses days such as 30 February.
 */
#include "engine/format/Dates.h"

#include "engine/format/Numbers.h"

#include <curl/curl.h>

namespace engine {
namespace {

constexpr std::string_view DIGITS = "0123456789";
constexpr int CENTURY = 2000;

int DateTime::* FieldOf(char letter)
{
    switch (letter) {
    case 'y': return &DateTime::year;
    case 'M': return &DateTime::month;
    case 'd': return &DateTime::day;
    case 'H': return &DateTime::hour;
    case 'm': return &DateTime::minute;
    case 's': return &DateTime::second;
    default: return nullptr;
    }
}

std::string_view Take(std::string_view& text, size_t length)
{
    // A length of npos takes all that is left, so the results of find can be passed on unchecked.
    const std::string_view taken = text.substr(0, length);
    text.remove_prefix(taken.size());
    return taken;
}

// The repeats of the pattern's first letter.
std::string_view TakeRun(std::string_view& pattern)
{
    return Take(pattern, pattern.find_first_not_of(pattern[0]));
}

std::optional<DateTime> IfValid(const DateTime& date)
{
    const bool valid = date.year >= 1 && date.year <= 9999 && date.month >= 1 && date.month <= 12 && date.day >= 1
        && date.day <= DateTime::DaysInMonth(date.year, date.month) && date.hour < 24 && date.minute < 60
        && date.second < 60;
    return valid ? std::optional(date) : std::nullopt;
}

} // namespace

std::string FormatDate(const DateTime& date, std::string_view pattern, int milliseconds)
{
    std::string text;
    while (!pattern.empty()) {
        const std::string_view run = TakeRun(pattern);
        // The run's length is the least width, padded with zeros: February is "2" for M and "02"
        // for MM, and 2018 is "18" for yy.
        if (const auto field = FieldOf(run[0]))
            text += fmt::format("{:0{}}", run == "yy" ? date.year % 100 : date.*field, run.size());
        else if (run[0] == 'f')
            text += fmt::format("{:03}", milliseconds).substr(0, run.size());
        else
            text += run;
    }
    return text;
}

std::optional<DateTime> ParseDate(std::string_view text, std::string_view pattern)
{
    DateTime date;
    while (!pattern.empty()) {
        const std::string_view run = TakeRun(pattern);
        const auto field = FieldOf(run[0]);
        if (!field && run[0] != 'f') {
            if (Take(text, run.size()) != run)
                return {};
            continue;
        }
        // Takes at most two digits, or as many as the run is long if that is more: M reads "2" or
        // "12", and yyyyMMdd splits "20180209" into 2018, 02 and 09.
        const auto digits = Take(text, std::min(text.find_first_not_of(DIGITS), std::max<size_t>(run.size(), 2)));
        if (digits.size() < run.size())
            return {};
        if (field)
            date.*field = ParseInt(digits).value_or(0) + (run == "yy" ? CENTURY : 0);
    }
    return text.empty() ? IfValid(date) : std::nullopt;
}

std::optional<DateTime> ParseDate(std::string_view text)
{
    // IfValid refuses day 0, so a text that stops after the month, such as "2018/2", gives
    // nothing.
    DateTime date{.day = 0};
    Take(text, text.find_first_not_of(' '));
    for (char letter : std::string_view("yMdHms")) {
        if (text.empty())
            break;
        const auto number = ParseInt(Take(text, text.find_first_not_of(DIGITS)));
        if (!number)
            return {};
        date.*FieldOf(letter) = *number;
        Take(text, text.find_first_of(DIGITS));
    }
    return IfValid(date);
}

std::optional<int64_t> ParseHttpDate(const std::string& text)
{
    // curl answers -1 for a text it can't read; times before 1970 are negative too and also give
    // nothing.
    const time_t time = curl_getdate(text.c_str(), nullptr);
    return time < 0 ? std::nullopt : std::optional<int64_t>(time);
}

} // namespace engine
