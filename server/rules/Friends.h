// Who is whose friend, who has asked to be, and who has blocked whom.
//
// A newcomer finds the friends and requests of shared/newcomer. Sample players accept a request after a short while.
#pragma once

#include "server/base/Days.h"
#include "server/rules/Call.h"

namespace server {

enum class Relevance { Myself, Friend, Stranger, Asked };

struct Ties {
    std::set<int64_t> friends, blocked;
    std::map<int64_t, int64_t> asked; // whom, and when a sample player will accept; 0 for a real one
    int64_t seen = 0; // last, roughly; 0 for a newcomer
    std::vector<int64_t> met; // in union battles that were won, the latest first

    STORED(Ties, friends, blocked, asked, seen, met)
};

struct Friends {
    static constexpr auto Name = "friends";

    // With the caller settled in, and the answers that are due to them.
    static Friends& Current(Call& call);

    const Ties& Of(int64_t id) const;
    std::vector<int64_t> Asking(int64_t id) const; // those whose requests wait for this player
    void Befriend(int64_t one, int64_t other);

    std::map<int64_t, Ties> ties;

    STORED(Friends, ties)
};

// Whether a sample player who answers at that time has done so. A time further off was set by a clock that was ahead.
constexpr int64_t LongestDeliberation = Day;
constexpr bool HasAnswered(int64_t due, int64_t now)
{
    return due != 0 && (due <= now || due > now + LongestDeliberation);
}

size_t MostFriends(Call& call, int rank);

// To the caller.
Relevance RelevanceOf(Call& call, int64_t id);
int FriendRequests(Call& call);
void RememberMeeting(Call& call, int64_t other);

} // namespace server
