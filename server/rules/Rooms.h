// The rooms in which up to four players meet for a union battle: `call.commons.Edit<Rooms>()`.
//
// The host has slot 0. A started room never changes again and stays for a day, for its battle to read. Nothing is paid
// here: the room only checks that the host has the items, and everybody the diamonds for their drop boost.
#pragma once

#include "server/rules/Call.h"

namespace server {

constexpr int RoomSize = 4;
constexpr int AnyPower = 8; // the weakest power rank

struct BroughtSummon {
    int id = 0; // 0: none
    int arousal = 0;
    STORED(BroughtSummon, id, arousal)
};

struct RoomMember {
    int64_t id = 0; // 0: the slot is free
    bool isSample = false; // one of shared/users, whom the server plays
    std::string name;
    int partner = 0;
    int rank = 0;
    std::array<int, PartySize> units{}; // 0: none
    int hp = 0, attack = 0; // of the whole party
    BroughtSummon summon, support;
    int64_t lender = 0; // of the support
    int boost = 0; // the position in CoopBoost
    bool isReady = false;
    int stamp = 0;
    int stampPolls = 0; // of its sender, until it is taken down
    int64_t seen = 0;
    STORED(RoomMember, id, isSample, name, partner, rank, units, hp, attack, summon, support, lender, boost, isReady,
        stamp, stampPolls, seen)
};

struct Room {
    enum class State { Open, Started, Dissolved };

    int64_t session = 0;
    int number = 0; // what players tell each other
    int questId = 0;
    State state = State::Open;
    int limitPower = AnyPower;
    bool isPrivate = false, invitesFriends = false;
    std::string comment;
    std::array<RoomMember, RoomSize> members;
    std::set<int64_t> invited, kicked;
    int changes = 0;
    int polls = 0; // by real members; the sample players' clock
    int64_t opened = 0;

    RoomMember* Find(int64_t id); // null for who is no member
    int SlotOf(int64_t id) const; // -1 likewise
    int Size() const;
    bool IsEverybodyReady() const;

    // False when there is no free slot. A sample guest makes way for a real player.
    bool Admit(RoomMember member);
    bool HasPlaceForRealPlayer() const;
    void Remove(int64_t id); // the host takes the room along
    void Kick(int64_t id);
    void ShowStamp(RoomMember& member, int stamp); // at each of the member's polls; 0 lets the last one run out
    void Start();

    STORED(Room, session, number, questId, state, limitPower, isPrivate, invitesFriends, comment, members, invited,
        kicked, changes, polls, opened)
};

struct Rooms {
    static constexpr auto Name = "rooms";

    // The rooms, without the members who have fallen silent.
    static Rooms& Current(Call& call);

    Room* Find(int64_t session);
    Room* OpenRoomOf(int64_t playerId);
    Room& Open(Room room, int64_t now); // gives it a session and, if it has none, a number

    std::map<int64_t, Room> bySession;
    int64_t lastSession = 5000;
    STORED(Rooms, bySession, lastSession)
};

// For the battle. Refuses unless the room has started with the caller in it.
const Room& StartedRoom(Call& call, int64_t session);

// The items that a quest takes from its host, and the row of a boost with its `add_count` and `diamond`.
std::vector<Goods> EntryItems(Call& call, int questId);
const Row& BoostRow(Call& call, int boost);

int UnionOf(Call& call, int questId); // 0 for a quest that cannot be fought any more
bool IsScheduled(Call& call, int unionId);
int RoomInvitations(Call& call);

// The sample players (SampleRooms.cpp). Each of shared/rooms always has a room open.
RoomMember SampleMember(Call& call, int64_t id);
void OpenSampleRooms(Call& call, Rooms& rooms);
void LetSamplePlayersAct(Call& call, Room& room); // at each poll

} // namespace server
