/*
 * Computes the season's end and writes it into the tables.
 */
#include "server/host/Season.h"

#include "server/base/Days.h"

#include <fmt/format.h>

namespace server {

int64_t SeasonEndAt(int64_t now)
{
    // On a Monday this adds 7 + 6 days to the day's end, on a Sunday 7.
    return EndOfDay(now) + (7 + (7 - WeekdayOf(now)) % 7) * Day - 1;
}

std::string Dated(std::string workbook, int64_t seasonEnd)
{
    for (const int64_t early : {int64_t{0}, Day}) {
        const std::string cell = fmt::format("\"{}\"", EndOfTheSeason - early);
        const std::string date = fmt::format("\"{}\"", seasonEnd - early);
        // Resuming behind the inserted date ends the search even if the date equals the cell.
        for (size_t at = workbook.find(cell); at != workbook.npos; at = workbook.find(cell, at + date.size()))
            workbook.replace(at, cell.size(), date);
    }
    return workbook;
}

} // namespace server
