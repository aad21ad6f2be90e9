// What the home page needs to know of the shop.
#pragma once

#include "server/rules/Call.h"

namespace server {

// Of a daily pack, after today; 0 for one that is not running.
int DaysLeft(const Call& call, int packId);
// Sends what a daily pack brings each day.
void SendDailyBatch(Call& call, int packId);

bool IsStartDashOnOffer(Call& call);

} // namespace server
