// Inside a union room: polling it, changing it, inviting, leaving and starting. Rooms have no socket.
// A reply's `arrayIndex` does not travel: it is for the sender to note which of its requests this answers.
#pragma once

#include "game/model/union/UnionRoom.h"
#include "game/model/union/UnionUser.h"
#include "game/net/messages/base/Message.h"
#include "game/net/messages/coop/OfSession.h"

namespace game {

struct UnionReceiveRoomInfo {
    UnionBattle::InRoomStatus roomStatus{};
    float updateTime = 0; // seconds until the next poll
    int updateCount = 0; // grows with every change

    // A status reply leaves these alone.
    int mySelfIndex = 0;
    UnionBattle::RoomDetail roomDetail;
    std::vector<UnionBattle::ReceiveUser> receiveUserList; // by slot; an empty one has the user id 0
};

struct RoomReply : ReceiveServerClass {
    int arrayIndex = 0;
};

struct ReceiveUnionRoomGet : RoomReply {
    UnionReceiveRoomInfo receiveRoomInfo;

    void Read(const PackValue& body);
};

struct SendUnionRoomGet : Request<ConnectID::UNION_ROOM_GET, ReceiveUnionRoomGet>, OfSession {};

struct ReceiveUnionRoomStatus : RoomReply {
    UnionReceiveRoomInfo receiveRoomInfo;

    void Read(const PackValue& body);
};

struct SendUnionRoomStatus : Request<ConnectID::UNION_ROOM_STATUS, ReceiveUnionRoomStatus>, OfSession {
    int stampId = 0; // 0 for none

    DESCRIBE(SendUnionRoomStatus, (OfSession), stampId)
};

struct ReceiveUnionRoomUpdate : RoomReply {
    SubResult subResult{};
    int roomId = 0; // 0 for unchanged
    int64_t sessionId = 0;

    DESCRIBE(ReceiveUnionRoomUpdate, (), subResult, roomId, sessionId)
};

struct SendUnionRoomUpdate : Request<ConnectID::UNION_ROOM_UPDATE, ReceiveUnionRoomUpdate>, OfSession {
    int limitPower = 0;
    bool isKey = false; // the room is private
    std::string comment;

    DESCRIBE(SendUnionRoomUpdate, (OfSession), limitPower, isKey, comment)
};

struct InviteReply : ReceiveServerClass {
    static constexpr BodyShape SHAPE = BodyShape::List;

    std::vector<int64_t> inviteList; // the users who were invited

    DESCRIBE(InviteReply, (), inviteList)
};

struct ReceiveUnionRoomInvite : InviteReply {};

struct SendUnionRoomInvite : Request<ConnectID::UNION_ROOM_INVITE, ReceiveUnionRoomInvite>, OfSession {
    std::vector<int64_t> inviteList;

    DESCRIBE(SendUnionRoomInvite, (OfSession), inviteList)
};

struct ReceiveUnionRoomInviteGuild : InviteReply {};

struct SendUnionRoomInviteGuild : Request<ConnectID::UNION_ROOM_INVITE_GUILD, ReceiveUnionRoomInviteGuild>, OfSession {
    int inviteId = 0; // the guild

    DESCRIBE(SendUnionRoomInviteGuild, (OfSession), inviteId)
};

struct ReceiveUnionRoomSetSupport : ReceiveServerClass {
    UnionBattle::EntryResult result{};

    DESCRIBE(ReceiveUnionRoomSetSupport, (), result)
};

struct SendUnionRoomSetSupport : Request<ConnectID::UNION_ROOM_SETSUPPORT, ReceiveUnionRoomSetSupport>, OfSession {
    Party::Support support;

    Bytes Pack() const override;
};

struct ReceiveUnionRoomLeave : RoomReply {
    enum class Result { SUCCESS, ERROR };

    Result result{}; // ERROR: the host has started already

    DESCRIBE(ReceiveUnionRoomLeave, (), result)
};

struct SendUnionRoomLeave : Request<ConnectID::UNION_ROOM_LEAVE, ReceiveUnionRoomLeave>, OfSession {};

struct ReceiveUnionRoomKick : RoomReply {};

struct SendUnionRoomKick : Request<ConnectID::UNION_ROOM_KICK, ReceiveUnionRoomKick>, OfSession {
    int64_t userUId = 0;

    DESCRIBE(SendUnionRoomKick, (OfSession), userUId)
};

struct ReceiveUnionRoomClose : RoomReply {
    UnionBattle::CloseResult result{};

    DESCRIBE(ReceiveUnionRoomClose, (), result)
};

// The host starts the battle.
struct SendUnionRoomClose : Request<ConnectID::UNION_ROOM_CLOSE, ReceiveUnionRoomClose>, OfSession {
    int entryUserNum = 0; // the members that the host sees

    DESCRIBE(SendUnionRoomClose, (OfSession), entryUserNum)
};

} // namespace game
