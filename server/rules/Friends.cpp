/*
 * Keeps the ties of all players in one shared record. Current is the way in: it settles a
 * newcomer, notes when the caller was last seen and turns due answers into friendships before
 * anything is read. A request is stored only with the player who asked, so Asking has to search
 * everybody's ties, while a friendship is stored with both, which Befriend sees to.
 */
#include "server/rules/Friends.h"

#include "server/rules/Levels.h"

namespace server {
namespace {

void Welcome(Call& call, Friends& society)
{
    const int64_t id = call.player.id;
    const Value start = call.File("/shared/newcomer");
    for (const Value& other : start.At("friends").Items())
        society.Befriend(id, other.Long());
    // The latest time that HasAnswered still waits for; anything later would count as answered at
    // once.
    for (const Value& other : start.At("asked").Items())
        society.ties[id].asked[other.Long()] = call.now + LongestDeliberation;
    for (const Value& other : start.At("askedBy").Items())
        society.ties[other.Long()].asked[id] = 0;
}

} // namespace

Friends& Friends::Current(Call& call)
{
    Friends& society = call.commons.Edit<Friends>();
    Ties& own = society.ties[call.player.id];
    // The lines below then set `seen`, so a newcomer is welcomed only once.
    if (own.seen == 0)
        Welcome(call, society);
    if (std::abs(call.now - own.seen) >= Minute)
        own.seen = call.now;
    // Over a copy, because Befriend erases from own.asked. The room is checked for each request,
    // and those that don't fit stay pending.
    for (const auto& [other, due] : std::map(own.asked)) {
        if (HasAnswered(due, call.now) && own.friends.size() < MostFriends(call, PlayerRank(call)))
            society.Befriend(call.player.id, other);
    }
    return society;
}

const Ties& Friends::Of(int64_t id) const
{
    // One lasting empty entry, so that a reference can be returned without adding unknown players.
    static const Ties none;
    return ties.contains(id) ? ties.at(id) : none;
}

std::vector<int64_t> Friends::Asking(int64_t id) const
{
    std::vector<int64_t> ids;
    for (const auto& [other, theirs] : ties) {
        if (theirs.asked.contains(id))
            ids.push_back(other);
    }
    return ids;
}

void Friends::Befriend(int64_t one, int64_t other)
{
    // Once in each direction, which also removes requests that crossed.
    for (const auto& [from, to] : {std::pair{one, other}, {other, one}}) {
        ties[from].friends.insert(to);
        ties[from].asked.erase(to);
    }
}

size_t MostFriends(Call& call, int rank)
{
    return call.tables.At(Master::PlayerRanks, rank).Int("friend_max");
}

Relevance RelevanceOf(Call& call, int64_t id)
{
    const Ties& own = Friends::Current(call).Of(call.player.id);
    if (id == call.player.id)
        return Relevance::Myself;
    if (own.friends.contains(id))
        return Relevance::Friend;
    return own.asked.contains(id) ? Relevance::Asked : Relevance::Stranger;
}

void RememberMeeting(Call& call, int64_t other)
{
    constexpr size_t MostMet = 20;
    if (other == 0 || other == call.player.id)
        return;
    std::vector<int64_t>& met = Friends::Current(call).ties[call.player.id].met;
    // Somebody met again moves to the front instead of standing there twice; beyond 20 the oldest
    // drop out.
    std::erase(met, other);
    met.insert(met.begin(), other);
    met.resize(std::min(met.size(), MostMet));
}

int FriendRequests(Call& call)
{
    return static_cast<int>(Friends::Current(call).Asking(call.player.id).size());
}

} // namespace server
