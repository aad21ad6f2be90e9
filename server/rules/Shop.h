// What others need to know of the shop and the exchange.
#pragma once

#include "server/rules/Call.h"

namespace server {

// Of a daily pack, after today; 0 for one that is not running.
int DaysLeft(const Call& call, int packId);
// Sends what the daily packs bring each day from 4:00. Answers those that have run out, and forgets them.
std::set<int> DeliverDailyPacks(Call& call);

bool IsStartDashOnOffer(Call& call);

// A pack of the shop, or an exchange. An `end_time` of 0 never comes.
bool HasEnded(const Call& call, const Row& sale);

// For each player when the tables have changed: what was bought of a running sale counts until its new end.
void FollowSales(Call& call);
void FollowExchanges(Call& call);

} // namespace server
