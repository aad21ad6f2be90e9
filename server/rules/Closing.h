// What ends at a set time. The first login after it closes it for all players at once, while everybody stands where the
// end found them: whoever has a place finds its reward in the present box, however late they return.
#pragma once

#include "server/rules/Call.h"

namespace server {

void CloseSeason(Call& call); // of the events, which begin anew, and events that end on a day of their own
bool IsOfTheSeason(Call& call, int64_t time); // of the one that runs, or is being closed
void ClosePowerRanking(Call& call); // of last week

} // namespace server
