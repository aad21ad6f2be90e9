// Finding a union room, and getting into it or making one.
#pragma once

#include "game/model/union/UnionSchedule.h"
#include "game/model/union/UnionUser.h"
#include "game/net/messages/base/Message.h"
#include "game/net/messages/coop/OfSession.h"

namespace game {

// The body is itself the list, one entry for each unionId with its waitTime. Read hands it to a
// parser for the elements, so there is no DESCRIBE.
struct ReceiveUnionRoomJoinCoopList : ReceiveServerClass {
    std::vector<UnionBattle::UnionReceiveJoinInfo> coopList;

    void Read(const PackValue& body);
};

struct SendUnionRoomJoinCoopList : Request<ConnectID::UNION_ROOM_JOIN_COOP_LIST, ReceiveUnionRoomJoinCoopList> {};

struct ReceiveUnionRoomWeeklySchedule : ReceiveServerClass {
    std::vector<UnionBattle::UnionReceiveWeeklyInfo> weeklyList;

    void Read(const PackValue& body);
};

struct SendUnionRoomWeeklySchedule : Request<ConnectID::UNION_ROOM_WEEKLY_SCHEDULE, ReceiveUnionRoomWeeklySchedule> {};

struct ReceiveUnionRoomSchedulesTime : ReceiveServerClass {
    std::vector<UnionBattle::UnionReceiveScheduleInfo> scheduleList;

    void Read(const PackValue& body);
};

struct SendUnionRoomSchedulesTime : Request<ConnectID::UNION_ROOM_SCHEDULE_TIME, ReceiveUnionRoomSchedulesTime> {};

// Shared by the replies that bring rooms: find, findById and invited. They derive from it without
// adding anything, so one Read serves all three, and a change to the room format is made once.
struct ReceiveUnionBaseClass : ReceiveServerClass {
    SharedList<UnionBattle::FindRoom> roomList;

    void Read(const PackValue& body);
};

struct ReceiveUnionRoomFind : ReceiveUnionBaseClass {};

struct SendUnionRoomFind : Request<ConnectID::UNION_ROOM_FIND, ReceiveUnionRoomFind> {
    std::vector<int> unionIdList; // the bosses

    DESCRIBE(SendUnionRoomFind, (), unionIdList)
};

struct ReceiveUnionRoomFindById : ReceiveUnionBaseClass {};

// The answer is a list even though a single id is asked for, so the caller has to look into
// roomList and be ready for it to be empty.
struct SendUnionRoomFindById : Request<ConnectID::UNION_ROOM_FINDBYID, ReceiveUnionRoomFindById> {
    int roomId = 0;

    DESCRIBE(SendUnionRoomFindById, (), roomId)
};

struct ReceiveUnionRoomInvited : ReceiveUnionBaseClass {};

struct SendUnionRoomInvited : Request<ConnectID::UNION_ROOM_INVITED, ReceiveUnionRoomInvited> {};

struct ReceiveUnionRoomHasInvited : ReceiveServerClass {
    // Just a number; the rooms themselves come with SendUnionRoomInvited.
    int hasInvitedNum = 0;

    DESCRIBE(ReceiveUnionRoomHasInvited, (), hasInvitedNum)
};

struct SendUnionRoomHasInvited : Request<ConnectID::UNION_ROOM_HASINVITED, ReceiveUnionRoomHasInvited> {};

struct ReceiveUnionRoomCreate : ReceiveServerClass {
    SubResult subResult{};
    // The two ids serve different requests: roomId is what SendUnionRoomFindById asks with, while
    // sessionId is what SendUnionRoomJoin packs.
    int roomId = 0;
    int64_t sessionId = 0;

    DESCRIBE(ReceiveUnionRoomCreate, (), subResult, roomId, sessionId)
};

// What the player brings into a room.
struct RoomEntrant {
    int partnerUnitMId = 0;
    // Units, summon and support may each be absent; Pack sends an empty list in their place.
    UnionBattle::SendParty party;
    int boostSelect = 0;
};

// Packs by hand, because the party has to be flattened first and the inherited fields go after the
// room's own settings.
struct SendUnionRoomCreate : Request<ConnectID::UNION_ROOM_CREATE, ReceiveUnionRoomCreate>, RoomEntrant {
    int questId = 0;
    UnionBattle::Difficulty difficulty{};
    int limitPower = 0;
    bool isPrivateRoom = false;
    bool isBulkInvite = false; // of all friends
    std::string comment;
    int64_t supportUserUId = 0; // who lends the support summon

    Bytes Pack() const override;
};

// Brings no sessionId, since the sender named the session in its request.
struct ReceiveUnionRoomJoin : ReceiveServerClass {
    UnionBattle::EntryResult result{};
    int roomId = 0;
    int mySelfIndex = 0;

    DESCRIBE(ReceiveUnionRoomJoin, (), result, roomId, mySelfIndex)
};

struct SendUnionRoomJoin : Request<ConnectID::UNION_ROOM_JOIN, ReceiveUnionRoomJoin>, OfSession, RoomEntrant {
    Bytes Pack() const override;
};

// The request names only candidates, so the reply also tells which session, difficulty and quest
// the player ended up in.
struct ReceiveUnionRoomAutoJoin : ReceiveServerClass {
    UnionBattle::EntryResult result{};
    int roomId = 0;
    int mySelfIndex = 0;
    int64_t sessionId = 0;
    UnionBattle::Difficulty difficulty{};
    int questId = 0;

    DESCRIBE(ReceiveUnionRoomAutoJoin, (), result, roomId, mySelfIndex, sessionId, difficulty, questId)
};

struct SendUnionRoomAutoJoin : Request<ConnectID::UNION_ROOM__AUTO_JOIN, ReceiveUnionRoomAutoJoin>, RoomEntrant {
    // Several bosses may be named at once; the reply's questId and difficulty show what was
    // chosen.
    std::vector<int> unionIdList;
    // A set of flags, one for each acceptable difficulty. Left at its default of zero, it is sent
    // as an empty list.
    UnionBattle::BitDifficulty bit{};

    Bytes Pack() const override;
};

} // namespace game
