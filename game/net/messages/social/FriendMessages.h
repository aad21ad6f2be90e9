// Friends: listing and finding players, and making and answering requests.
#pragma once

#include "game/model/social/FriendNetParam.h"
#include "game/model/social/UserParams.h"
#include "game/net/messages/base/Message.h"

namespace game {

// Common to the replies that are nothing but a list of players; the types derived from it only
// give each request a reply type of its own.
struct UserListReply : ReceiveServerClass {
    static constexpr BodyShape SHAPE = BodyShape::List;

    SharedList<UserNetParam> listUser;

    void Log() const;
    DESCRIBE(UserListReply, (), listUser)
};

struct ReceiveFriendList : UserListReply {};

// One request for three lists; `type` picks which.
struct SendFriendList : Request<ConnectID::FRIEND_LIST, ReceiveFriendList> {
    // Counts from 0: FRIEND is 0, APPLYING 1 and APPROVAL_PENDING 2. The numbers of
    // SendFriendDeleteAll::ListType match these, so a change here has to be made there too.
    enum class ListType { FRIEND, APPLYING, APPROVAL_PENDING };

    // Left alone, this is 0 and asks for FRIEND.
    ListType type{};

    DESCRIBE(SendFriendList, (), type)
};

// The players met in recent union battles.
struct ReceiveFriendFindByHistory : UserListReply {};

struct SendFriendFindByHistory : Request<ConnectID::FRIEND_FIND_BY_HISTORY, ReceiveFriendFindByHistory> {};

struct ReceiveFriendFindById : ReceiveServerClass {
    // Not a field of the body: Read sets it from whether the body holds anything. Check it before
    // using `user`.
    bool result = false; // there is such a player
    UserNetParam user;

    void Read(const PackValue& body);
    void Log() const;
};

struct SendFriendFindById : Request<ConnectID::FRIEND_FINDBYID, ReceiveFriendFindById> {
    int64_t userId = 0; // the public id, as a profile shows it

    DESCRIBE(SendFriendFindById, (), userId)
};

struct ReceiveFriendCount : ReceiveServerClass {
    int count = 0;

    void Log() const;
    DESCRIBE(ReceiveFriendCount, (), count)
};

struct SendFriendCount : Request<ConnectID::FRIEND_COUNT, ReceiveFriendCount> {};

// A second base for requests that say nothing but which other player is meant. The blacklist's add
// and remove use it too.
struct OtherUser {
    int64_t userId = 0;

    DESCRIBE(OtherUser, (), userId)
};

// Common to the answers about one friendship: a single response code, and a log line under the
// title that the derived type passes to LogAs.
struct FriendReply : ReceiveServerClass {
    FriendNetParam::Response response{};

    DESCRIBE(FriendReply, (), response)

protected:
    // Protected, as it is meant for the Log of derived types, which know the title.
    void LogAs(std::string_view name) const;
};

struct ReceiveFriendApply : FriendReply {
    void Log() const { LogAs("フレンド申請通信"); }
};

struct SendFriendApply : Request<ConnectID::FRIEND_APPLY, ReceiveFriendApply>, OtherUser {};

struct ReceiveFriendCancel : FriendReply {
    void Log() const { LogAs("フレンド申請キャンセル通信"); }
};

// Takes back a request this player has sent; refusing one that came in is SendFriendDeny.
struct SendFriendCancel : Request<ConnectID::FRIEND_CANCEL, ReceiveFriendCancel>, OtherUser {};

struct ReceiveFriendAllow : FriendReply {
    void Log() const { LogAs("フレンド申請許可通信"); }
};

// Accepts a request that came in; userId is the player who asked.
struct SendFriendAllow : Request<ConnectID::FRIEND_ALLOW, ReceiveFriendAllow>, OtherUser {};

struct ReceiveFriendDeny : FriendReply {
    void Log() const { LogAs("フレンド申請拒否通信"); }
};

struct SendFriendDeny : Request<ConnectID::FRIEND_DENY, ReceiveFriendDeny>, OtherUser {};

struct ReceiveFriendLeave : FriendReply {
    void Log() const { LogAs("フレンドをやめる通信"); }
};

// Ends a friendship that exists, where cancel and deny deal with requests still open.
struct SendFriendLeave : Request<ConnectID::FRIEND_LEAVE, ReceiveFriendLeave>, OtherUser {};

// Has no fields of its own, so unlike a FriendReply it brings no response code.
struct ReceiveFriendDeleteAll : ReceiveServerClass {};

// Withdraws all requests sent, or refuses all that wait.
struct SendFriendDeleteAll : Request<ConnectID::FRIEND_DELETEALL, ReceiveFriendDeleteAll> {
    // Starts at 1 to keep the numbers of SendFriendList::ListType, where 0 is FRIEND. Friends
    // themselves cannot be named here.
    enum class ListType { APPLYING = 1, APPROVAL_PENDING };

    // Starts as 0, which is neither of the two lists, so the sender has to set it.
    ListType type{};

    DESCRIBE(SendFriendDeleteAll, (), type)
};

} // namespace game
