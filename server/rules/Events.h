// What point events and raid events share, and what the other subjects need of them and of expeditions.
//
// When an event's end has come its ranking is counted for an hour, and its epilogue lasts until a day has passed. Then,
// or with the next season, its places are paid and it begins anew. What an event gives away goes into the present box.
#pragma once

#include "server/rules/Call.h"

namespace server {

enum class Phase { InSession, Aggregating, Epilogue, End = 9 };

// The sheets of the event workbook that list rewards.
enum class RewardSheet { PointRanking = 6, Points, RaidRanking, RaidsWon = 10, PowerRanking };

Phase PhaseOf(Call& call, int eventId); // End for an event that the tables lack

int EventCurrency(Call& call, int eventId); // what its box or its exchange takes; 0 for an event without points

// The ranking of battle power belongs to event 0.
void RewardPlace(Call& call, RewardSheet sheet, int eventId, int place, const std::string& reason);

// The rewards of the steps that a count has reached by rising from `before` to `after`.
void RewardSteps(Call& call, RewardSheet sheet, int eventId, int before, int after);

// For winning a quest so many times: [event, points, added, currency, added], or nothing outside a point event.
Value EarnEventPoints(Call& call, const Row& quest, int ap, const Party& party, int times);

// [status, place, end] of the expedition that is under way.
Value ExpeditionRecord(Call& call);

} // namespace server
