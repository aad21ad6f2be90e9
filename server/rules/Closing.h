// What ends at a set time. The first login after it closes it for all players at once, while everybody stands where the
// end found them: whoever has a place finds its reward in the present box, however late they return.
#pragma once

#include "server/rules/Call.h"

namespace server {

void FollowEvents(Call& call); // when the tables have changed: they may move the end of the season or an event
void CloseSeason(Call& call); // and the events that have ended; they begin anew
void ClosePowerRanking(Call& call); // of last week

} // namespace server
