// What a player has done, for the achievements. content/replies/shared/deeds.json says which counts what.
//
// A deed is the path of an endpoint, counted whenever it succeeds; or a name that a rule counts ("wins", "monster 107",
// "notified 17", "event 1 points", "raids"); or what can be read off the player ("always", "rank", "units", "party",
// "trees", "quest 5", "hard quest 5").
#pragma once

#include "server/rules/Call.h"

namespace server {

void CountDeed(Call& call, const std::string& deed, int times = 1);

// Has the rule answer, and counts its path if an achievement asks for that.
Value AnswerAndCount(Call& call, const std::string& path, Rule rule);

enum class Span { Season, Ever, Day };

int TimesEver(Call& call, const std::string& deed);
int ProgressOf(Call& call, int achievementId, Span span);

// For each player when the tables have changed: an older server kept the season's rewarded achievements with the others.
void FollowLimitedAchievements(Call& call);

// With a new season the limited achievements can be earned again. Rewards that still wait go into the present box.
void RenewLimitedAchievements(Call& call);

} // namespace server
