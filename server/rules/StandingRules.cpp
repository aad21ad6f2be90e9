// How a player stands among the others: profiles, titles and the ranking of battle power.
#include "server/base/Days.h"
#include "server/rules/Deeds.h"
#include "server/rules/Friends.h"
#include "server/rules/Guilds.h"
#include "server/rules/Records.h"
#include "server/rules/Users.h"

namespace server {
namespace {

constexpr Table Titles{"DegreeData"};
constexpr int EventTab = 2;
constexpr int64_t Week = 7 * Day;
constexpr int64_t FirstRanking = 1'514'732'400; // a Monday's first second in Japan
constexpr int LargestSlice = 100;

// [partner, party, lent summons]
Value ForcesOf(Call& call, Player player)
{
    Call theirs = call.As(player);
    const auto lent = [&](int id) { return List(id, id != 0 ? theirs.OwnedSummon(id).arousal : 0); };
    return List(
        ShownUnitRecord(theirs, player.partner, 1), ShownPartyRecords(theirs), ListOf(player.lentSummons, lent));
}

Value GetProfile(Call& call)
{
    const int64_t id = call.request[0].Long() != 0 ? call.request[0].Long() : call.player.id;
    const Users users(call);
    const User* user = users.Find(id);
    Require(user, "there is no such player");
    const Player* real = id == call.player.id ? &call.player : call.commons.FindPlayer(id);
    const Value forces = ForcesOf(call, user->isSample ? user->Played(call) : *real);

    Value guilds = List();
    for (const auto& [guildId, guild] : Guilds::Current(call).all) {
        if (guild.members.contains(id) || guild.invited.contains(id))
            guilds.Add(guildId);
    }
    return List(id, user->name, user->rank, user->comment, user->title, user->titleValue, user->lastLogin,
        RelevanceOf(call, id), forces[0], forces[1], forces[2], guilds);
}

int TitleProgress(Call& call, int title)
{
    for (const Value deeds = call.File("/shared/titles"); const Value& line : deeds.Items()) {
        if (line[0] == title)
            return std::min(
                TimesEver(call, line[1].Text()), call.tables.At(Titles, title).Int("achievement_max_count"));
    }
    return 0;
}

Value ListTitles(Call& call)
{
    std::array tabs{List(), List(), List()};
    for (const auto& [id, row] : call.tables.Rows(Titles)) {
        const int tab = row.Int("degree_tab");
        tabs.at(tab).Add(tab == EventTab ? List(id, TitleProgress(call, id), 0) : List(id, TitleProgress(call, id)));
    }
    return ListOf(tabs);
}

Value SetTitle(Call& call)
{
    const int title = call.request[0].Int();
    Require(TitleProgress(call, title) >= call.tables.At(Titles, title).Int("achievement_max_count"),
        "the title is not earned");
    call.player.title = title;
    return List();
}

// A ranking lasts a week. Earlier ones are not kept: they show today's order as final.
Value GetRanking(Call& call)
{
    enum class Phase { Running, Counting, Counted };
    const int64_t running = std::max<int64_t>((call.now - FirstRanking) / Week, 1) + 1;
    const int64_t number = call.request[0].Int() == 0 ? running - call.request[1].Int() : call.request[1].Int();

    std::vector<User> ranked;
    for (const auto& [id, user] : Users(call).all)
        ranked.push_back(user);
    std::ranges::stable_sort(ranked, std::greater(), &User::power);
    const auto row = [&](int64_t place) {
        const User& user = ranked[place - 1];
        return List(place, user.power, user.id, user.name, user.rank, user.partner, user.title, user.titleValue);
    };

    const int64_t own = std::ranges::find(ranked, call.player.id, &User::id) - ranked.begin() + 1;
    const int count = std::clamp(call.request[3].Int(), 0, LargestSlice);
    const int64_t top = call.request[2].Long() > 0 ? call.request[2].Int() : own - (own - 1) % std::max(count, 1);
    Value rows = List();
    for (int64_t place = top; place < top + count && place <= std::ssize(ranked); ++place)
        rows.Add(row(place));

    const int64_t start = FirstRanking + (number - 1) * Week;
    return List(
        number < running ? Phase::Counted : Phase::Running, row(own), rows, List(number, start, start + Week - 1));
}

} // namespace

const Subject standingRules({
    {"/profile/get", GetProfile},
    {"/degree/list", ListTitles},
    {"/degree/set", SetTitle},
    {"/power/ranking", GetRanking},
});

} // namespace server
