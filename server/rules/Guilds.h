// The guilds, with their members, open requests, boards and chats. They begin as shared/guilds has them.
//
// The server plays the sample players: they accept invitations, and applications to their guilds, after a short while.
// A newcomer is a leader in one guild and invited by another (shared/newcomer).
#pragma once

#include "server/rules/Call.h"

namespace server {

class Users;
struct User;

constexpr size_t MostMembers = 100;
constexpr size_t MostGuilds = 20; // of one player
constexpr size_t ChatHistory = 100;
constexpr int64_t SystemUser = -1;
constexpr int NoStamp = -1;

enum class Role { Master, Leader, Member, Outsider };
enum class GuildResult {
    Success,
    OwnRequestsFull,
    TheirRequestsFull,
    OwnSideFull,
    TheirSideFull,
    AlreadyAsked,
    AskedByThem,
    AlreadyAccepted,
    AlreadyRejected,
    AlreadyJoined,
    Kicked,
    Disbanded,
    NotAllowed,
    MastersTooMany,
    SameName,
    BoardFull,
    BannedWord,
    ChatMaintenance,
    BlockListFull
};

struct Post {
    std::string title, message;

    STORED(Post, title, message)
};

struct ChatLine {
    int64_t user = SystemUser;
    std::string name;
    int icon = 0;
    int stamp = NoStamp;
    std::string text; // empty for a stamp
    int64_t time = 0;
    int64_t serial = 0;

    Value Frame() const;

    STORED(ChatLine, user, name, icon, stamp, text, time, serial)
};

struct Guild {
    Role RoleOf(int64_t user) const { return members.contains(user) ? members.at(user) : Role::Outsider; }
    bool IsManagedBy(int64_t user) const { return RoleOf(user) <= Role::Leader; }
    int64_t Master() const;

    void Admit(const User& user, int64_t now);
    void Say(const User& user, std::string text, int stamp, int64_t now);
    void Announce(std::string text, int64_t now);
    int64_t LastSerial() const { return chat.empty() ? 0 : chat.back().serial; }

    int id = 0;
    std::string name, comment;
    Kind iconKind = Kind::Unit;
    int icon = 2;
    std::array<int, 3> playStyles{};
    bool approvesAtOnce = true;
    std::map<int64_t, Role> members;
    std::map<int64_t, int64_t> applicants, invited; // who, and when a sample player will say yes; 0 for never
    std::map<int, Post> board;
    int lastPost = 0;
    std::vector<ChatLine> chat; // the latest, oldest first
    std::map<int64_t, int64_t> historyGiven; // by member, up to which serial

    STORED(Guild, id, name, comment, iconKind, icon, playStyles, approvesAtOnce, members, applicants, invited, board,
        lastPost, chat, historyGiven)

private:
    void Append(ChatLine line);
};

struct Guilds {
    static constexpr auto Name = "guilds";

    // With the caller settled in, and the sample players' answers that are due.
    static Guilds& Current(Call& call);

    Guild* Find(int id) { return all.contains(id) ? &all.at(id) : nullptr; }
    size_t Count(const std::function<bool(const Guild&)>& counts) const;
    bool IsInTooMany(int64_t user) const;
    bool MastersTooMany(int64_t user) const;

    std::map<int, Guild> all;
    int lastId = 0;
    std::set<int64_t> welcomed, visitors; // the latter have opened the guilds' page

    STORED(Guilds, all, lastId, welcomed, visitors)
};

// A rule about the guild at a position of the request, for callers of at least that role.
template <Role Needed, GuildResult (*Step)(Call&, Guild&), size_t Position = 0>
Value InGuild(Call& call)
{
    Guild* guild = Guilds::Current(call).Find(call.request[Position].Int());
    if (!guild)
        return List(GuildResult::Disbanded);
    return List(guild->RoleOf(call.player.id) <= Needed ? Step(call, *guild) : GuildResult::NotAllowed);
}

// To the caller: 1 for a friend, 2 for a member of one of their guilds, or both.
constexpr int FriendBit = 1, GuildMateBit = 2;
int RelationTo(Call& call, int64_t id);
// The guild whose chat the home page leads to; 0 for none.
int HomeGuild(Call& call);

} // namespace server
