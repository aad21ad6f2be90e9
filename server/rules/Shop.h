// What the home page needs to know of the shop.
#pragma once

#include "server/rules/Call.h"

namespace server {

// Of a daily pack, after today; 0 for one that is not running.
int DaysLeft(const Call& call, int packId);
// Sends what the daily packs bring each day from 4:00. Answers those that have run out, and forgets them.
std::set<int> DeliverDailyPacks(Call& call);

bool IsStartDashOnOffer(Call& call);

} // namespace server
