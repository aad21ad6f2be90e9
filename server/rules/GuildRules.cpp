// Founding, finding, reading, changing and disbanding guilds; their boards; and the way into their chats.
#include "server/rules/Friends.h"
#include "server/rules/Guilds.h"
#include "server/rules/Users.h"
#include "server/rules/Words.h"

namespace server {
namespace {

using enum GuildResult;

constexpr Table PlayStyles{"GuildData"};
constexpr int LongestName = 16, LongestComment = 12, LongestTitle = 18, LongestPost = 400;
constexpr size_t MostPosts = 10;
constexpr int LargestSlice = 50;

Value ListRecord(Call& call, const Users& users, const Guild& guild)
{
    const User master = users.At(guild.Master());
    return List(guild.id, guild.iconKind, guild.icon, guild.members.size(), guild.name, master.name, guild.comment,
        guild.approvesAtOnce, master.Power(call), guild.RoleOf(call.player.id));
}

// The pointers lead into the commons and are no copies, so they hold only until their guild is
// erased. They come in the order in which the guilds are kept, on which the cursors of Search
// rely.
std::vector<const Guild*> Matching(Call& call, const std::function<bool(const Guild&)>& matches)
{
    std::vector<const Guild*> found;
    for (const auto& [id, guild] : Guilds::Current(call).all) {
        if (matches(guild))
            found.push_back(&guild);
    }
    return found;
}

Value ListRecords(Call& call, const std::vector<const Guild*>& guilds)
{
    const Users users(call);
    return ListOf(guilds, [&](const Guild* guild) { return ListRecord(call, users, *guild); });
}

Value ListGuilds(Call& call)
{
    // A 1 asks for the guilds that have invited the player, anything else for those they have
    // joined.
    const bool wantsInviting = call.request[0].Int() == 1;
    return ListRecords(call, Matching(call, [&](const Guild& guild) {
        return wantsInviting ? guild.invited.contains(call.player.id) : guild.members.contains(call.player.id);
    }));
}

// The request ends with a cursor, a limit and a direction. Cursors are ids. Guilds with a blocked member are left out.
Value Search(Call& call, size_t cursorAt, const std::function<bool(const Guild&)>& matches)
{
    const int64_t cursor = call.request[cursorAt].Long();
    // At least one and at most 50 guilds, whatever was asked for.
    const size_t limit = std::clamp(call.request[cursorAt + 1].Int(), 1, LargestSlice);
    const bool isNext = call.request[cursorAt + 2].Bool();
    const std::set<int64_t>& blocked = Friends::Current(call).Of(call.player.id).blocked;

    std::vector<const Guild*> found = Matching(call, [&](const Guild& guild) {
        const bool isShunned = std::ranges::any_of(blocked, [&](int64_t user) { return guild.members.contains(user); });
        return (isNext ? guild.id > cursor : guild.id < cursor) && !isShunned && matches(guild);
    });
    // Going back, the slice must be the one next to the cursor, so the surplus is dropped from the
    // front. With guilds 1 to 100 before cursor 101 and a limit of 50, 1 to 50 go and 51 to 100
    // stay. Going forward, the resize below drops the surplus from the end.
    if (!isNext && found.size() > limit)
        found.erase(found.begin(), found.end() - limit);
    found.resize(std::min(found.size(), limit));
    // The first and last ids are cursors for the slices before and after this one; both are 0 when
    // nothing was found.
    return List(ListRecords(call, found), found.empty() ? 0 : found.front()->id, found.empty() ? 0 : found.back()->id);
}

Value FindByStyle(Call& call)
{
    const auto wanted = Restore<std::set<int>>(call.request[0]);
    // The cursor starts at 2, after the styles and the choice of approval.
    return Search(call, 2, [&](const Guild& guild) {
        return guild.approvesAtOnce == call.request[1].Bool()
            && std::ranges::all_of(guild.playStyles, [&](int style) { return wanted.contains(style); });
    });
}

Value FindByName(Call& call)
{
    // Both names are put in capitals, so that case doesn't matter. The text may stand anywhere in
    // the name, and an empty one matches each guild.
    const std::string wanted = InCapitals(call.request[0].Text());
    return Search(call, 1, [&](const Guild& guild) { return InCapitals(guild.name).find(wanted) != wanted.npos; });
}

Value Get(Call& call)
{
    const Guild* guild = Guilds::Current(call).Find(call.request[0].Int());
    if (!guild)
        return List(Disbanded);
    const Users users(call);
    std::vector<int64_t> ids = KeysOf(guild->members);
    // Puts the master first, then the leaders, then the plain members. Being stable, the sort
    // keeps the order of the ids within a role.
    std::ranges::stable_sort(ids, {}, [&](int64_t id) { return guild->RoleOf(id); });
    Value members = users.Records(ids);
    // A record begins with the user's id, by which the role is looked up and added at the end.
    for (Value& member : members.Items())
        member.Add(guild->RoleOf(member[0].Long()));

    // The same order as the kinds 0, 1 and 2 in TakeSettings.
    const auto [time, mood, experience] = guild->playStyles;
    return List(Success,
        List(guild->id, guild->name, guild->iconKind, guild->icon, ids.size(), users.At(guild->Master()).name, time,
            mood, experience, guild->approvesAtOnce, guild->comment, guild->RoleOf(call.player.id),
            guild->applicants.contains(call.player.id), members));
}

// From this position: a name, three play styles, and whether applicants get in at once.
GuildResult TakeSettings(Call& call, Guild& guild, size_t at)
{
    const std::string& name = call.request[at].Text();
    if (name.empty() || !IsAcceptable(call, name, LongestName))
        return BannedWord;
    // The guild itself is left out of the count, so that an edit may keep the name. A guild being
    // founded has an id that no other has yet.
    if (Guilds::Current(call).Count([&](const Guild& other) { return other.id != guild.id && other.name == name; }) > 0)
        return SameName;
    for (int kind = 0; kind < std::ssize(guild.playStyles); ++kind) {
        guild.playStyles[kind] = call.request[at + 1 + kind].Int();
        // The position sets the kind: the first style must be of type 0, the second of type 1, the
        // third of type 2.
        Require(call.tables.At(PlayStyles, guild.playStyles[kind]).Int("playstyle_type") == kind,
            "a play style of another kind");
    }
    guild.name = name;
    guild.approvesAtOnce = call.request[at + 4].Bool();
    return Success;
}

// A new guild draws a sample player at once.
Value Create(Call& call)
{
    Guilds& guilds = Guilds::Current(call);
    if (guilds.MastersTooMany(call.player.id))
        return List(MastersTooMany);
    if (guilds.IsInTooMany(call.player.id))
        return List(OwnSideFull);
    // Built apart from the others and stored only at the end, so a refused name or style uses up
    // no id. The id given here is the one that the increment below arrives at.
    Guild guild{
        .id = guilds.lastId + 1, .comment = "よろしくお願いします。", .members = {{call.player.id, Role::Master}}};
    if (const GuildResult result = TakeSettings(call, guild, 0); result != Success)
        return List(result);

    guild.Announce("グループが作成されました。", call.now);
    // Where the guild approves at once, the application carries the time at which it falls due,
    // and AnswerRequests then admits the sample player. Otherwise it carries 0, as do applications
    // to a master who is no sample.
    guild.applicants[call.File("/shared/newcomer").At("firstApplicant").Long()] =
        guild.approvesAtOnce ? call.now + SampleAnswerSeconds : 0;
    guilds.all[++guilds.lastId] = guild;
    return List(Success, guild.id);
}

GuildResult Edit(Call& call, Guild& guild)
{
    // The settings start at 1, since the guild's id comes first.
    return TakeSettings(call, guild, 1);
}

GuildResult SetIcon(Call& call, Guild& guild)
{
    guild.iconKind = static_cast<Kind>(call.request[1].Int());
    guild.icon = call.request[2].Int();
    // The kind decides where to look. Kinds other than unit and summon count as not owned,
    // whatever the icon.
    const bool isOwned = guild.iconKind == Kind::Unit
        ? call.player.units.contains(guild.icon)
        : guild.iconKind == Kind::Summon && call.player.summons.contains(guild.icon);
    Require(isOwned, "the player does not own this unit or summon");
    return Success;
}

GuildResult SetComment(Call& call, Guild& guild)
{
    if (!IsAcceptable(call, call.request[1].Text(), LongestComment))
        return BannedWord;
    guild.comment = call.request[1].Text();
    return Success;
}

GuildResult Disband(Call& call, Guild& guild)
{
    // The key is copied because the guild's own id is destroyed along with the guild during the
    // erasure. The reference is dead after this line.
    Guilds::Current(call).all.erase(int{guild.id});
    return Success;
}

// The reply has no room for a refusal: an outsider sees an empty board.
Value ListPosts(Call& call)
{
    const Guild* guild = Guilds::Current(call).Find(call.request[0].Int());
    if (!guild || !guild->members.contains(call.player.id))
        return List(List(), false);
    const auto record = [](const auto& entry) { return List(entry.first, entry.second.title, entry.second.message); };
    // The flag tells that the board is full, by the same test with which CreatePost refuses.
    return List(ListOf(guild->board, record), guild->board.size() >= MostPosts);
}

GuildResult Write(Call& call, Guild& guild, int postId, size_t titleAt)
{
    // The title's place varies: 1 for a new post, after the guild's id, and 2 for an edit, where
    // the post's id comes before the guild's. The message follows the title.
    const Post post{call.request[titleAt].Text(), call.request[titleAt + 1].Text()};
    if (!IsAcceptable(call, post.title, LongestTitle) || !IsAcceptable(call, post.message, LongestPost))
        return BannedWord;
    guild.board[postId] = post;
    return Success;
}

GuildResult CreatePost(Call& call, Guild& guild)
{
    // The number goes up before the text is checked, so a banned word uses one up. Numbers are not
    // taken again after a deletion either.
    return guild.board.size() >= MostPosts ? BoardFull : Write(call, guild, ++guild.lastPost, 1);
}

GuildResult EditPost(Call& call, Guild& guild)
{
    const int postId = call.request[0].Int();
    // Without this test, Write would create a post under an unknown id.
    return guild.board.contains(postId) ? Write(call, guild, postId, 2) : NotAllowed;
}

GuildResult DeletePost(Call& call, Guild& guild)
{
    // Deleting a post that is already gone counts as success.
    guild.board.erase(call.request[0].Int());
    return Success;
}

// The socket takes up where this history ends, so that nothing said in between is missed.
Value JoinChat(Call& call)
{
    Guild* guild = Guilds::Current(call).Find(call.request[0].Int());
    // A guild that still exists has lost this member; one that can't be found is reported as
    // disbanded.
    if (!guild || !guild->members.contains(call.player.id))
        return List(guild ? Kicked : Disbanded);
    // Taken from the full chat, before the blocked lines are removed, so those lines count as
    // given too.
    guild->historyGiven[call.player.id] = guild->LastSerial();
    // A copy, since the lines of blocked users disappear for this reader only.
    std::vector<ChatLine> history = guild->chat;
    const std::set<int64_t>& blocked = Friends::Current(call).Of(call.player.id).blocked;
    std::erase_if(history, [&](const ChatLine& line) { return blocked.contains(line.user); });
    return List(Success, ListOf(history, &ChatLine::Frame), guild->name);
}

} // namespace

// The 1 after a rule's name is the place of the guild's id in the request, for those that put the
// post's id first.
const Subject guildRules({
    {"/guild/list", ListGuilds},
    {"/guild/find", FindByStyle},
    {"/guild/findByName", FindByName},
    {"/guild/get", Get},
    {"/guild/create", Create},
    {"/guild/edit", InGuild<Role::Master, Edit>},
    {"/guild/setIcon", InGuild<Role::Master, SetIcon>},
    {"/guild/setComment", InGuild<Role::Leader, SetComment>},
    {"/guild/disband", InGuild<Role::Master, Disband>},
    {"/guild_board/list", ListPosts},
    {"/guild_board/create", InGuild<Role::Leader, CreatePost>},
    {"/guild_board/edit", InGuild<Role::Leader, EditPost, 1>},
    {"/guild_board/delete", InGuild<Role::Leader, DeletePost, 1>},
    {"/guild_chat/join", JoinChat},
});

} // namespace server
