// The ways into and out of a guild, and its roles. "Own" in a result is the caller's side: their guild where they act
// for it, and else themselves.
#include "server/rules/Guilds.h"
#include "server/rules/Users.h"

namespace server {
namespace {

using enum GuildResult;

constexpr size_t MostOpenRequests = 30; // of one player, in each direction
constexpr size_t MostApplicants = 100;

// The user acted on, second in the request after the guild's id.
int64_t Other(Call& call)
{
    return call.request[1].Long();
}

// Success, or what is full: the guild or the user's list of guilds.
GuildResult CheckRoom(Call& call, const Guild& guild, int64_t user)
{
    // Whose side is full depends on who asks. A player applying to a full guild hears
    // TheirSideFull, while a leader accepting someone into that same guild hears OwnSideFull.
    const bool isCaller = user == call.player.id;
    // Comes first, so that a member of a full guild is told of the membership and not of the lack
    // of room.
    if (guild.members.contains(user))
        return AlreadyJoined;
    if (guild.members.size() >= MostMembers)
        return isCaller ? TheirSideFull : OwnSideFull;
    if (Guilds::Current(call).IsInTooMany(user))
        return isCaller ? OwnSideFull : TheirSideFull;
    return Success;
}

GuildResult Admit(Call& call, Guild& guild, int64_t user)
{
    // Checked anew at each admission, since the guild or the user's list may have filled up after
    // the request was made.
    const GuildResult room = CheckRoom(call, guild, user);
    if (room == Success)
        guild.Admit(Users(call).At(user), call.now);
    return room;
}

// The member pointer picks the direction: applicants for what the user has sent, invited for what
// they have received. The count runs over all guilds, and with 30 open the next one is refused.
bool HasTooManyOpen(Call& call, std::map<int64_t, int64_t> Guild::* requests, int64_t user)
{
    return Guilds::Current(call).Count([&](const Guild& guild) { return (guild.*requests).contains(user); })
        >= MostOpenRequests;
}

// The time at which a sample player's answer falls due, or 0 if the answerer is no sample.
// AnswerRequests goes by this time when the guilds are next looked up.
int64_t AnswerTime(Call& call, int64_t answerer)
{
    return Users(call).At(answerer).isSample ? call.now + SampleAnswerSeconds : 0;
}

GuildResult Apply(Call& call, Guild& guild)
{
    const int64_t id = call.player.id;
    // An invited player is sent to the invitation, which Allow takes up, instead of leaving a
    // second request beside it.
    if (guild.invited.contains(id))
        return AskedByThem;
    // Stands before the limits on open requests, because admission at once leaves none open.
    if (guild.approvesAtOnce)
        return Admit(call, guild, id);
    if (guild.applicants.contains(id))
        return AlreadyAsked;
    if (HasTooManyOpen(call, &Guild::applicants, id))
        return OwnRequestsFull;
    if (guild.applicants.size() >= MostApplicants)
        return TheirRequestsFull;
    const GuildResult room = CheckRoom(call, guild, id);
    // Room is needed already when applying, though Admit looks again on acceptance. The guild's
    // master counts as the one who answers.
    if (room == Success)
        guild.applicants[id] = AnswerTime(call, guild.Master());
    return room;
}

GuildResult Join(Call& call, Guild& guild)
{
    return guild.approvesAtOnce ? Admit(call, guild, call.player.id) : NotAllowed;
}

GuildResult Accept(Call& call, Guild& guild)
{
    // The application may be gone because someone else has dealt with it. Membership tells how: a
    // member was accepted, and anyone else counts as rejected.
    if (!guild.applicants.contains(Other(call)))
        return guild.members.contains(Other(call)) ? AlreadyAccepted : AlreadyRejected;
    return Admit(call, guild, Other(call));
}

GuildResult Reject(Call& call, Guild& guild)
{
    if (guild.applicants.erase(Other(call)))
        return Success;
    return guild.members.contains(Other(call)) ? AlreadyAccepted : AlreadyRejected;
}

GuildResult RejectAll(Call&, Guild& guild)
{
    guild.applicants.clear();
    return Success;
}

Value ListApplicants(Call& call)
{
    const Guild* guild = Guilds::Current(call).Find(call.request[0].Int());
    // The reply is a bare list, so an unknown guild and a caller who doesn't manage it both get an
    // empty one.
    return guild && guild->IsManagedBy(call.player.id) ? Users(call).Records(KeysOf(guild->applicants)) : List();
}

GuildResult Invite(Call& call, Guild& guild)
{
    const int64_t user = Other(call);
    Require(Users(call).Find(user), "there is no such player to invite");
    // The mirror image of Apply: here the guild is the caller's side and the user the other, so
    // the results swap sides. The limit on open requests is that of the user invited, not of the
    // guild.
    if (guild.invited.contains(user))
        return AlreadyAsked;
    if (guild.applicants.contains(user))
        return AskedByThem;
    if (HasTooManyOpen(call, &Guild::invited, user))
        return TheirRequestsFull;
    const GuildResult room = CheckRoom(call, guild, user);
    if (room == Success)
        guild.invited[user] = AnswerTime(call, user);
    return room;
}

GuildResult Allow(Call& call, Guild& guild)
{
    // An invitation is a must even where the guild approves at once; Join is the way in without
    // one.
    return guild.invited.contains(call.player.id) ? Admit(call, guild, call.player.id) : NotAllowed;
}

Value Deny(Call& call)
{
    // A guild or an invitation that no longer exists makes no difference to the reply.
    if (Guild* guild = Guilds::Current(call).Find(call.request[0].Int()))
        guild->invited.erase(call.player.id);
    return List();
}

Value DenyAll(Call& call)
{
    for (auto& [id, guild] : Guilds::Current(call).all)
        guild.invited.erase(call.player.id);
    return List();
}

Value HasNew(Call& call)
{
    Guilds& guilds = Guilds::Current(call);
    const bool isInvited = guilds.Count([&](const Guild& guild) { return guild.invited.contains(call.player.id); }) > 0;
    // The insertion succeeds only the first time, so the second flag is true once for each player
    // and false from then on.
    return List(isInvited, guilds.visitors.insert(call.player.id).second);
}

GuildResult Leave(Call& call, Guild& guild)
{
    // The master has to appoint another or disband the guild, or it would be left without a
    // master.
    if (guild.RoleOf(call.player.id) == Role::Master)
        return NotAllowed;
    guild.members.erase(call.player.id);
    guild.Announce(call.player.name + "さんが退会しました。", call.now);
    return Success;
}

// Only a member of a lower role than the caller's can be acted on.
GuildResult CheckRank(Call& call, const Guild& guild)
{
    if (!guild.members.contains(Other(call)))
        return Kicked;
    // A lower value is a higher role. Equal roles don't pass, so a leader can't act on another
    // leader, nor the caller on themselves.
    return guild.RoleOf(call.player.id) < guild.RoleOf(Other(call)) ? Success : NotAllowed;
}

GuildResult Kick(Call& call, Guild& guild)
{
    const GuildResult result = CheckRank(call, guild);
    if (result == Success)
        guild.members.erase(Other(call));
    return result;
}

// Serves to grant and revoke leadership and to hand over the guild, depending on the role given.
template <Role NewRole>
GuildResult Appoint(Call& call, Guild& guild)
{
    if (const GuildResult result = CheckRank(call, guild); result != Success)
        return result;
    if (NewRole == Role::Master) {
        // Tested before any role changes, so a refusal leaves the caller as master.
        if (Guilds::Current(call).MastersTooMany(Other(call)))
            return TheirSideFull;
        // The caller steps down as the other steps up, which keeps the guild at one master.
        // Granting or revoking leadership leaves the caller's role alone.
        guild.members[call.player.id] = Role::Member;
    }
    guild.members[Other(call)] = NewRole;
    return Success;
}

} // namespace

// ListApplicants, Deny, DenyAll and HasNew stand without InGuild: their replies carry no
// GuildResult, and they look up the guilds themselves.
const Subject guildMemberRules({
    {"/guild_request/apply", InGuild<Role::Outsider, Apply>},
    {"/guild_request/applyList", ListApplicants},
    {"/guild_request/accept", InGuild<Role::Leader, Accept>},
    {"/guild_request/reject", InGuild<Role::Leader, Reject>},
    {"/guild_request/rejectAllApply", InGuild<Role::Leader, RejectAll>},
    {"/guild_request/invite", InGuild<Role::Leader, Invite>},
    {"/guild_request/allow", InGuild<Role::Outsider, Allow>},
    {"/guild_request/deny", Deny},
    {"/guild_request/rejectAllInvite", DenyAll},
    {"/guild_request/hasNew", HasNew},
    {"/guild_member/join", InGuild<Role::Outsider, Join>},
    {"/guild_member/leave", InGuild<Role::Member, Leave>},
    {"/guild_member/kick", InGuild<Role::Leader, Kick>},
    {"/guild_member/grant", InGuild<Role::Master, Appoint<Role::Leader>>},
    {"/guild_member/revoke", InGuild<Role::Master, Appoint<Role::Member>>},
    {"/guild_member/assignMaster", InGuild<Role::Master, Appoint<Role::Master>>},
});

} // namespace server
