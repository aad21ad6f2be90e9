// The sample players in the rooms. They go by the polls of the real members, so they wait while nobody looks.

#include "server/rules/Forces.h"
#include "server/rules/Rooms.h"
#include "server/rules/Users.h"

#include <utility>

namespace server {
namespace {

constexpr std::array Greetings = {1, 5};
// Polls of all real members are counted together, so two who poll reach this sooner than one.
constexpr int PollsUntilASampleHostStarts = 8;

// Whoever was invited, and else anybody if the room is public. 0 for nobody.
int64_t NextGuest(Call& call, Room& room)
{
    // Remembers the first uninvited candidate while the search goes on, since an invited one
    // further down takes precedence.
    int64_t uninvited = 0;
    for (const User& user : SampleUsers(call)) {
        if (room.Find(user.id) || room.kicked.contains(user.id))
            continue;
        if (room.invited.contains(user.id))
            return user.id;
        if (uninvited == 0 && !room.isPrivate)
            uninvited = user.id;
    }
    return uninvited;
}

// The greeting tells the others of the change.
void GetReady(Room& room)
{
    for (RoomMember& member : room.members) {
        // The exchange gives the old state: who was not ready greets now, and who already was
        // passes 0, so the greeting runs out.
        if (member.isSample)
            room.ShowStamp(member, std::exchange(member.isReady, true) ? 0 : Greetings[member.id % Greetings.size()]);
    }
}

} // namespace

RoomMember SampleMember(Call& call, int64_t id)
{
    // The support is borrowed from the sample player with the next id.
    const User user = SampleUser(call, id), lender = SampleUser(call, id + 1);
    RoomMember member{.id = user.id,
        .isSample = true,
        .name = user.name,
        .partner = user.partner,
        .rank = user.rank,
        .summon = {user.summon, user.arousal},
        .support = {lender.summon, lender.arousal},
        .lender = lender.id,
        .isReady = true};
    Player player = SamplePlayer(call, member.rank, member.partner);
    const Strength strength = StrengthOf(call, player);
    member.hp = strength.hp;
    member.attack = strength.attack;
    std::ranges::copy(player.parties[0].units, member.units.begin());
    return member;
}

void OpenSampleRooms(Call& call, Rooms& rooms)
{
    for (const Value samples = call.File("/shared/rooms"); const Value& sample : samples.Items()) {
        const int number = sample.At("number").Int();
        const auto isIt = [&](const auto& entry) {
            // A started or dissolved room does not count, so a new one opens under the same
            // number.
            return entry.second.number == number && entry.second.state == Room::State::Open;
        };
        if (std::ranges::any_of(rooms.bySession, isIt))
            continue;
        Room& room = rooms.Open(Restore<Room>(sample), call.now);
        // The first player listed takes slot 0 and so becomes the host.
        for (const Value& id : sample.At("players").Items())
            room.Admit(SampleMember(call, id.Long()));
    }
}

void LetSamplePlayersAct(Call& call, Room& room)
{
    // Comes before a new guest is admitted, so that one is seen choosing until the next poll.
    GetReady(room);
    ++room.polls;
    // At most one guest comes at every second poll. If the room is full, Admit turns a sample
    // guest away.
    if (const int64_t id = NextGuest(call, room); id != 0 && room.polls % 2 == 0) {
        RoomMember guest = SampleMember(call, id);
        guest.isReady = false;
        room.Admit(guest);
    }
    // A guest who came at poll 8 is not ready yet, so the room starts at poll 9 if the others are
    // ready.
    if (room.members[0].isSample && room.polls >= PollsUntilASampleHostStarts && room.IsEverybodyReady())
        room.Start();
}

} // namespace server
