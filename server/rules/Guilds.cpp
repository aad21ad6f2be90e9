/*
 * Keeps the guilds in the commons and brings them up to date whenever they are looked up.
 * Guilds::Current is the way in: it founds the guilds from a file on first use, places each new
 * player in their starting guilds, and lets in those whose requests have been answered, in that
 * order. Chat lines go through Guild::Append, which numbers them and trims the history. Counts
 * over the guilds serve both the limits on a user and the question of how two players are related.
 */
#include "server/rules/Guilds.h"

#include "server/base/Days.h"
#include "server/rules/Friends.h"
#include "server/rules/Users.h"

#include <fmt/chrono.h>

namespace server {
namespace {

constexpr size_t MostMastered = 5;

void Found(Call& call, Guilds& guilds)
{
    const Users users(call);
    // The file is held by name so that it outlives the loop over its items.
    for (const Value file = call.File("/shared/guilds"); const Value& entry : file.Items()) {
        Guild& guild = guilds.all[++guilds.lastId] = Restore<Guild>(entry);
        guild.id = guilds.lastId;
        // Relies on the file numbering its posts from 1 without gaps: after three posts, the next
        // gets 4.
        guild.lastPost = static_cast<int>(guild.board.size());
        // The chat is emptied and said again line by line, so that each line gets its serial and
        // its author's current name and partner. Lines without a known author become
        // announcements.
        for (const ChatLine& line : std::exchange(guild.chat, {})) {
            if (const User* author = users.Find(line.user))
                guild.Say(*author, line.text, line.stamp, line.time);
            else
                guild.Announce(line.text, line.time);
        }
    }
}

void Welcome(Call& call, Guilds& guilds)
{
    const Value start = call.File("/shared/newcomer");
    if (Guild* guild = guilds.Find(start.At("leaderIn").Int()); guild && guild->members.size() < MostMembers)
        guild->members.emplace(call.player.id, Role::Leader);
    if (Guild* guild = guilds.Find(start.At("invitedBy").Int()))
        guild->invited[call.player.id] = 0;
}

void AnswerRequests(Call& call, Guilds& guilds, Guild& guild)
{
    // The braces copy both lists. Admit erases from the originals, which would otherwise break the
    // loop over them.
    for (const auto& requests : {guild.applicants, guild.invited}) {
        for (const auto& [user, due] : requests) {
            // Whoever finds no room stays on the list and is tried again at the next lookup.
            if (HasAnswered(due, call.now) && guild.members.size() < MostMembers && !guilds.IsInTooMany(user))
                guild.Admit(Users(call).At(user), call.now);
        }
    }
}

} // namespace

Value ChatLine::Frame() const
{
    // The offset is added before formatting as UTC, which gives Japanese time whatever the
    // machine's time zone.
    const std::string date = fmt::format("{:%Y-%m-%d %H:%M:%S}", fmt::gmtime(time + JapanOffset));
    // The id is sent twice, the second time with negative ids raised to 0.
    return List(user, std::max<int64_t>(user, 0), name, icon, stamp, text, date);
}

int64_t Guild::Master() const
{
    const auto master = std::ranges::find_if(members, [](const auto& member) { return member.second == Role::Master; });
    return master != members.end() ? master->first : 0;
}

void Guild::Admit(const User& user, int64_t now)
{
    // Does nothing for someone who is a member already, so a leader keeps their role.
    members.emplace(user.id, Role::Member);
    applicants.erase(user.id);
    invited.erase(user.id);
    Announce(user.name + "さんが加入しました。", now);
}

void Guild::Say(const User& user, std::string text, int stamp, int64_t now)
{
    Append({user.id, user.name, user.partner, stamp, std::move(text), now});
}

void Guild::Announce(std::string text, int64_t now)
{
    Append({.text = std::move(text), .time = now});
}

void Guild::Append(ChatLine line)
{
    // Continues from the last serial and not from the size, which stops growing once the oldest
    // lines are dropped.
    line.serial = LastSerial() + 1;
    chat.push_back(std::move(line));
    if (chat.size() > ChatHistory)
        chat.erase(chat.begin());
}

Guilds& Guilds::Current(Call& call)
{
    Guilds& guilds = call.commons.Edit<Guilds>();
    // Ids start at 1 and the last one never goes down, so the guilds are not founded again even
    // when all have been disbanded.
    if (guilds.lastId == 0)
        Found(call, guilds);
    // True only at a player's first lookup. Must follow the founding, as the starting guilds are
    // found by their ids.
    if (guilds.welcomed.insert(call.player.id).second)
        Welcome(call, guilds);
    for (auto& [id, guild] : guilds.all)
        AnswerRequests(call, guilds, guild);
    return guilds;
}

size_t Guilds::Count(const std::function<bool(const Guild&)>& counts) const
{
    return std::ranges::count_if(all, [&](const auto& entry) { return counts(entry.second); });
}

bool Guilds::IsInTooMany(int64_t user) const
{
    return Count([user](const Guild& guild) { return guild.members.contains(user); }) >= MostGuilds;
}

bool Guilds::MastersTooMany(int64_t user) const
{
    return Count([user](const Guild& guild) { return guild.RoleOf(user) == Role::Master; }) >= MostMastered;
}

int RelationTo(Call& call, int64_t id)
{
    const auto holdsBoth = [&](const Guild& guild) {
        return guild.members.contains(id) && guild.members.contains(call.player.id);
    };
    // Players are not their own guild mates, though they share each of their guilds with
    // themselves.
    const bool isMate = id != call.player.id && Guilds::Current(call).Count(holdsBoth) > 0;
    return (RelevanceOf(call, id) == Relevance::Friend ? FriendBit : 0) | (isMate ? GuildMateBit : 0);
}

// The one that spoke last.
int HomeGuild(Call& call)
{
    std::pair<int64_t, int> latest{};
    for (const auto& [id, guild] : Guilds::Current(call).all) {
        // Pairs compare by time and then by id, so of two guilds that spoke in the same second the
        // higher id wins. A silent guild counts as time 0 and still beats the initial pair of
        // zeros by its id. Without a guild the result is 0.
        if (guild.members.contains(call.player.id))
            latest = std::max(latest, {guild.chat.empty() ? 0 : guild.chat.back().time, id});
    }
    return latest.second;
}

} // namespace server
