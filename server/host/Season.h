// The sample game's offers and events must be running whenever somebody starts it, and still show an end that is near.
// So the tables give all of them the one end `EndOfTheSeason`, and the server publishes a real date in its place. What
// ends a day earlier there does so here: an event's last day belongs to its final places and its closing story.
#pragma once

#include <cstdint>
#include <string>

namespace server {

constexpr int64_t EndOfTheSeason = 2'145'884'399; // late in 2037: good also for whoever reads the tables as they are

// The last second of next week's Sunday in Japan: from 7 to 14 days away.
int64_t SeasonEndAt(int64_t now);

// A workbook's text with `seasonEnd` in every cell that holds `EndOfTheSeason`, and the day before for the day before.
std::string Dated(std::string workbook, int64_t seasonEnd);

} // namespace server
