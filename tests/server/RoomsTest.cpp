// The rooms, with two real players and the sample world's.

#include "server/rules/Rooms.h"
#include "tests/support/ServerDevice.h"

namespace server {
namespace {

// The positions are the numbers in the replies, so a new name may only go at the end, unless the
// server's numbers move with it.
enum { Success, Started, Dissolved, Full, NotFound, Kicked, NoDiamond }; // entries
enum { IsOpen, HasStarted, WasKicked, WasDissolved }; // statuses
constexpr int Normal = 40010;

// The inherited device plays the host and guest is a second account on the same server. Host
// remembers the room's number and session, which the helpers below then use.
class ServerRooms : public Playing {
protected:
    ServerRooms()
    {
        guest.CreateAccount();
        guest.Login();
    }

    // One unit in the first of six slots and a support. Its fourth number and hp count together
    // towards a room's limit: 120 and 2380 make 2500.
    static Value Party(int hp = 440)
    {
        return List(List(List(2, 1, 0, 120, hp), List(), List(), List(), List(), List()), List(List(), List(31, 3)));
    }

    Value Create(int quest, int limit, bool isPrivate, const std::string& comment = "どうぞ", int boost = 0)
    {
        return Ask("/room/create", List(quest, 0, limit, isPrivate, false, comment, 2, Party(), 1, boost));
    }

    // Keeps both names of the room: the number, by which a player finds it, and the session, which
    // later requests carry.
    void Host(bool isPrivate, int limit = 8)
    {
        const Value created = Create(Normal, limit, isPrivate);
        number = created[1];
        session = created[2];
    }

    Value Join(int hp = 440, int boost = 0) { return guest.Ask("/room/join", List(session, 2, Party(hp), boost))[0]; }
    Value Status(Device& member, int stamp = 0) { return member.Ask("/room/status", List(session, stamp))[0]; }
    Value Members() { return Ask("/room/get", List(session))[5]; }
    // A free slot appears as an empty list among the four.
    int64_t FreeSlots() { return std::ranges::count(Members().Items(), List()); }

    // Searches as the guest, because what a search shows depends on who asks.
    bool IsListed()
    {
        const Value rooms = guest.Ask("/room/find", List(List(1)));
        return std::ranges::any_of(rooms.Items(), [&](const Value& room) { return room[3] == session; });
    }

    Device guest{server};
    Value number, session;
};

TEST_F(ServerRooms, TwoPlayersMeetByNumberAndStartWhenBothAreReady)
{
    Host(true);
    EXPECT_FALSE(IsListed());
    EXPECT_EQ(guest.Ask("/room/findById", List(number))[0][3], session);
    EXPECT_EQ(Join(), Success);
    // The second field is the number of members that the host believes to be there. With the guest
    // it is 2, so 1 is out of date and gets another answer than a guest who is not ready.
    EXPECT_EQ(Ask("/room/close", List(session, 1)), List(4)) << "the host has not seen the guest";
    EXPECT_EQ(Ask("/room/close", List(session, 2)), List(2)) << "who is still choosing";

    EXPECT_EQ(guest.Ask("/room/setSupport", List(session, List(27, 40), 2)), List(Success));
    // The stamp goes along with a status request and shows up in the guest's entry, next to the 2
    // for being ready.
    Status(guest, 5);
    const Value shown = Members()[1];
    EXPECT_EQ(shown[0][0], guest.playerId);
    EXPECT_EQ(shown[1][1][1], List(27, 40));
    EXPECT_EQ(List(shown[2], shown[3]), List(5, 2));

    EXPECT_EQ(Ask("/room/close", List(session, 2)), List(0));
    EXPECT_EQ(Status(guest), HasStarted);
    // After the start there is no leaving; the 1 is the code for a started room.
    EXPECT_EQ(guest.Ask("/room/leave", List(session)), List(1));
}

TEST_F(ServerRooms, OnlyTheHostRunsTheRoomAndWhoWasKickedStaysOut)
{
    Host(false);
    Join();
    // Four requests that belong to the host, each sent by the guest with a valid session. The
    // sender alone makes them invalid.
    for (const auto& [path, body] : std::map<std::string, Value>{{"/room/kick", List(session, device.playerId)},
             {"/room/update", List(session, 0, true, "")}, {"/room/invite", List(session, List(2))},
             {"/room/close", List(session, 2)}})
        EXPECT_EQ(ErrorOf(guest.Send(path, body)), ErrorCode::InvalidData) << path;

    Ask("/room/kick", List(session, guest.playerId));
    EXPECT_EQ(Status(guest), WasKicked);
    // The kicked guest may still ask, but sees four empty slots, does not find the public room in
    // a search, and cannot come back.
    EXPECT_EQ(guest.Ask("/room/get", List(session))[5], List(List(), List(), List(), List()));
    EXPECT_FALSE(IsListed());
    EXPECT_EQ(Join(), Kicked);
}

TEST_F(ServerRooms, SamplePlayersFillAPublicRoomAndMakeWay)
{
    Host(true);
    Ask("/room/invite", List(session, List(3, 7)));
    // Invited sample players come in while the host keeps polling. Two were invited to the private
    // room and one came, which leaves 2 of 4 slots free.
    for (int poll = 0; poll < 8; ++poll)
        Status(device);
    EXPECT_EQ(Members()[1][0][1], "ユウヒ");
    EXPECT_EQ(FreeSlots(), 2) << "the other is no friend";

    Ask("/room/update", List(session, 8, false, "どうぞ"));
    // Now public, the room fills up with sample players while the host polls. The guest still gets
    // in, since one of them gives up a slot.
    for (int poll = 0; poll < 8; ++poll)
        Status(device);
    EXPECT_EQ(FreeSlots(), 0);
    EXPECT_TRUE(IsListed());
    EXPECT_EQ(Join(), Success);
}

TEST(Room, ASampleGuestMakesWayButNotASampleHost)
{
    Room room;
    // The first one admitted gets slot 0 and is the host. With the room full, admitting 99 has to
    // push out somebody, and that must not be number 1.
    for (int id = 1; id <= RoomSize; ++id)
        room.Admit({.id = id, .isSample = true});
    EXPECT_TRUE(room.Admit({.id = 99}));
    EXPECT_EQ(room.SlotOf(1), 0);
}

TEST_F(ServerRooms, WhoFallsSilentLosesTheSlotAndAHostTheRoom)
{
    Host(true);
    Join();
    // The limit for silence lies between 40 and 80 seconds. The host speaks up halfway and stays,
    // while the guest is silent for 80 and loses the slot.
    server.AdvanceClock(40);
    Status(device);
    server.AdvanceClock(40);
    EXPECT_EQ(FreeSlots(), 3);

    EXPECT_EQ(Join(), Success);
    // The same with the roles exchanged: the guest polls halfway and the host does not, and that
    // ends the room for both.
    server.AdvanceClock(40);
    Status(guest);
    server.AdvanceClock(40);
    EXPECT_EQ(Status(guest), WasDissolved);
    EXPECT_EQ(Join(), Dissolved);
}

TEST_F(ServerRooms, ConditionsAreChecked)
{
    // The guest is left without diamonds for the boost that is tried further down.
    server.EditPlayer([](Player& player) { player.freeDiamonds = player.paidDiamonds = 0; }, guest.playerId);
    EXPECT_EQ(Create(40013, 8, false)[0], SubResult::NoOpen) << "the rank";
    EXPECT_EQ(Create(Normal, 8, false, std::string(41, 'a'))[0], SubResult::BannedWord);
    // Growing the player removes the obstacle of rank, so the missing item 103 is what now stands
    // in the way.
    server.GrowPlayer(device.playerId);
    server.EditPlayer([](Player& player) { player.items.erase(103); }, device.playerId);
    EXPECT_EQ(Create(40012, 8, false)[0], SubResult::NoItem);

    Host(false, 7); // 2500 and more
    // With 120 added, 2379 makes 2499 and falls short by one, while 2380 is just enough and fails
    // only for want of diamonds. Without the boost the same party is let in.
    EXPECT_EQ(Join(2379), NotFound);
    EXPECT_EQ(Join(2380, 1), NoDiamond);
    EXPECT_EQ(guest.Ask("/room/autoJoin", List(List(1), List(0), 2, Party(2380), 0))[3], session);
}

} // namespace
} // namespace server
