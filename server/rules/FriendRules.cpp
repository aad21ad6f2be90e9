// Friends, requests for friendship, and the block list.
#include "server/rules/Friends.h"
#include "server/rules/Guilds.h"
#include "server/rules/Users.h"

namespace server {
namespace {

// Holds for both sides: requests a player has sent, and requests that wait for a player.
constexpr size_t MostRequests = 30;
constexpr size_t MostBlocked = 200;

// The numbers are those of the request. ListFriends takes an unknown one for Friends, DeleteAll
// for Received.
enum class Listing { Friends, Sent, Received };
// Replies carry the number, so the order is fixed and a new answer belongs at the end.
enum class Answer {
    Success,
    OwnRequestsFull,
    TheirRequestsFull,
    OwnFriendsFull,
    TheirFriendsFull,
    AlreadyAsked,
    AskedByThem,
    AlreadyAllowed,
    AlreadyDenied,
    NotAsked,
    NotFriends,
    NotFound
};

// Goes through Friends::Current, so requests that have fallen due are friendships by the time a
// caller looks.
Ties& OwnTies(Call& call)
{
    return Friends::Current(call).ties[call.player.id];
}

// A sample player has room for everybody. Others are measured by their own rank.
bool HasAllFriends(Call& call, const User& user)
{
    return !user.isSample && Friends::Current(call).Of(user.id).friends.size() >= MostFriends(call, user.rank);
}

// When both lists are full, the answer speaks of the caller's own.
Answer CheckRoom(Call& call, const Users& users, int64_t other)
{
    if (HasAllFriends(call, users.At(call.player.id)))
        return Answer::OwnFriendsFull;
    return HasAllFriends(call, users.At(other)) ? Answer::TheirFriendsFull : Answer::Success;
}

Value ListFriends(Call& call)
{
    const Ties& own = OwnTies(call);
    // A request without arguments asks for the friends.
    switch (static_cast<Listing>(call.request.Size() > 0 ? call.request[0].Int() : 0)) {
    case Listing::Sent: return Users(call).Records(KeysOf(own.asked));
    case Listing::Received: return Users(call).Records(Friends::Current(call).Asking(call.player.id));
    default: return Users(call).Records({own.friends.begin(), own.friends.end()});
    }
}

Answer Ask(Call& call, int64_t other)
{
    const Users users(call);
    const Friends& society = Friends::Current(call);
    Ties& own = OwnTies(call);
    // Comes before the checks below, which rely on the other player being there.
    if (!users.Find(other) || other == call.player.id)
        return Answer::NotFound;
    if (own.asked.contains(other) || own.friends.contains(other))
        return Answer::AlreadyAsked;
    // With a request already waiting from the other side, the caller is to allow that one; two
    // crossing requests would stand for one friendship.
    if (society.Of(other).asked.contains(call.player.id))
        return Answer::AskedByThem;
    if (own.asked.size() >= MostRequests)
        return Answer::OwnRequestsFull;
    const bool isSample = users.Find(other)->isSample;
    // Requests to sample players don't wait for anybody to read them, so they have no such limit.
    if (!isSample && society.Asking(other).size() >= MostRequests)
        return Answer::TheirRequestsFull;

    const Answer room = CheckRoom(call, users, other);
    // A sample player gets the time of the answer, which Friends::Current carries out. A 0 waits
    // until the other player calls Allow or Deny.
    if (room == Answer::Success)
        own.asked[other] = isSample ? call.now + SampleAnswerSeconds : 0;
    return room;
}

Answer Cancel(Call& call, int64_t other)
{
    // This can accept a sample player's due answer first; the request is then gone, and the reply
    // is AlreadyAllowed.
    Ties& own = OwnTies(call);
    if (own.asked.erase(other))
        return Answer::Success;
    // With no request left, the friends tell whether it was accepted. If not, it counts as denied,
    // also when there never was one.
    return own.friends.contains(other) ? Answer::AlreadyAllowed : Answer::AlreadyDenied;
}

Answer Allow(Call& call, int64_t other)
{
    Friends& society = Friends::Current(call);
    // Without this, anybody could make themselves a friend of a player who never asked.
    if (!society.Of(other).asked.contains(call.player.id))
        return Answer::NotAsked;
    const Answer room = CheckRoom(call, Users(call), other);
    // Befriend also removes the request, so it no longer counts towards the limits.
    if (room == Answer::Success)
        society.Befriend(call.player.id, other);
    return room;
}

Answer Deny(Call& call, int64_t other)
{
    Friends& society = Friends::Current(call);
    // The test with contains comes first because ties[other] would add an entry for any number
    // sent.
    return society.ties.contains(other) && society.ties[other].asked.erase(call.player.id) ? Answer::Success
                                                                                           : Answer::NotAsked;
}

Answer Leave(Call& call, int64_t other)
{
    if (!OwnTies(call).friends.erase(other))
        return Answer::NotFriends;
    // Friendship is stored with both players, so it has to end on both sides.
    Friends::Current(call).ties[other].friends.erase(call.player.id);
    return Answer::Success;
}

// Turns a step that takes another player's id into a handler for the table below, which wants
// functions of the call alone.
template <Answer (*Step)(Call&, int64_t)>
Value WithUser(Call& call)
{
    return List(Step(call, call.request[0].Long()));
}

Value DeleteAll(Call& call)
{
    if (static_cast<Listing>(call.request[0].Int()) == Listing::Sent) {
        OwnTies(call).asked.clear();
    } else {
        // Asking returns a list of its own, so Deny can erase requests while the loop runs.
        for (const int64_t other : Friends::Current(call).Asking(call.player.id))
            Deny(call, other);
    }
    return List();
}

Value FindByHistory(Call& call)
{
    const std::vector<int64_t> met = OwnTies(call).met;
    // Until a first meeting is remembered, the list comes from the newcomer's file.
    return Users(call).Records(
        met.empty() ? Restore<std::vector<int64_t>>(call.File("/shared/newcomer").At("met")) : met);
}

Value Block(Call& call)
{
    const int64_t other = call.request[0].Long();
    // Blocking leaves friendship and requests between the two as they are.
    Require(other != call.player.id && Users(call).Find(other), "there is no such player to block");
    std::set<int64_t>& blocked = OwnTies(call).blocked;
    // Asked before the limit, so blocking somebody again gets the same answer when the list is
    // full.
    if (blocked.contains(other))
        return List(GuildResult::AlreadyJoined);
    if (blocked.size() >= MostBlocked)
        return List(GuildResult::BlockListFull);
    blocked.insert(other);
    return List(GuildResult::Success);
}

Value Unblock(Call& call)
{
    // An id that isn't blocked changes nothing.
    OwnTies(call).blocked.erase(call.request[0].Long());
    return List();
}

Value ListBlocked(Call& call)
{
    const std::set<int64_t>& blocked = OwnTies(call).blocked;
    return Users(call).Records({blocked.begin(), blocked.end()});
}

} // namespace

const Subject friendRules({
    {"/friend/list", ListFriends},
    {"/friend/count", [](Call& call) { return List(OwnTies(call).friends.size()); }},
    {"/friend/findById", [](Call& call) { return Users(call).Records({call.request[0].Long()}); }},
    {"/friend/findByHistory", FindByHistory},
    {"/friend/apply", WithUser<Ask>},
    {"/friend/cancel", WithUser<Cancel>},
    {"/friend/allow", WithUser<Allow>},
    {"/friend/deny", WithUser<Deny>},
    {"/friend/leave", WithUser<Leave>},
    {"/friend/deleteAll", DeleteAll},
    {"/blacklist/list", ListBlocked},
    {"/blacklist/add", Block},
    {"/blacklist/remove", Unblock},
});

} // namespace server
