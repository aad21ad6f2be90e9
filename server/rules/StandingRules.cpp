// How a player stands among the others: profiles, titles and the ranking of battle power.
#include "server/base/Days.h"
#include "server/rules/Closing.h"
#include "server/rules/Deeds.h"
#include "server/rules/Events.h"
#include "server/rules/Forces.h"
#include "server/rules/Friends.h"
#include "server/rules/Guilds.h"
#include "server/rules/Records.h"
#include "server/rules/Users.h"

#include <fmt/format.h>

namespace server {
namespace {

constexpr Table Titles{"DegreeData"};
constexpr int EventTab = 2;
constexpr int64_t Week = 7 * Day;
constexpr int64_t FirstRanking = 1'514'732'400; // a Monday's first second in Japan
constexpr int LargestSlice = 100;

// Each lasts a week.
struct PowerRankings {
    static constexpr auto Name = "powerRankings";
    int64_t running = 0; // its number
    std::set<int64_t> paid; // the numbers of those that have ended, also by a clock that was ahead
    std::map<int64_t, int> lastPowers; // with which the real players ended the one before
    STORED(PowerRankings, running, paid, lastPowers)
};

// [partner, party, lent summons]
Value ForcesOf(Call& call, Player player)
{
    // The record makers read the call's own player, so the other one needs a call in their name.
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
    const Value forces = ForcesOf(call, user->AsPlayer(call));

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
    // The file's value is held by name, as the loop walks inside it. A title without a line there
    // has no progress.
    for (const Value deeds = call.File("/shared/titles"); const Value& line : deeds.Items()) {
        // Capped at what the title asks for, so 8 deeds for a title of 5 show as 5.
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
        // A tab outside 0 to 2 makes at() throw rather than reach beyond the array.
        tabs.at(tab).Add(tab == EventTab ? List(id, TitleProgress(call, id), 0) : List(id, TitleProgress(call, id)));
    }
    return ListOf(tabs);
}

Value SetTitle(Call& call)
{
    const int title = call.request[0].Int();
    // Progress is capped at the same number, so this asks for exactly that much.
    Require(TitleProgress(call, title) >= call.tables.At(Titles, title).Int("achievement_max_count"),
        "the title is not earned");
    call.player.title = title;
    return List();
}

int64_t RunningRanking(const Call& call)
{
    // Counts from 1 but starts at 2, so there is an ended ranking to look back on even in the
    // first week. After ten and a half weeks it gives 11.
    return std::max<int64_t>((call.now - FirstRanking) / Week, 1) + 1;
}

struct Entrant {
    User user;
    int power;
};

// The best first. Whoever is new since the last ranking is not in that one.
std::vector<Entrant> Ranked(Call& call, const Users& users, bool isLast)
{
    // Samples enter with their present power even in an ended ranking, as lastPowers is filled
    // from the real players.
    const auto& lastPowers = call.commons.Edit<PowerRankings>().lastPowers;
    std::vector<Entrant> ranked;
    for (const auto& [id, user] : users.all) {
        const bool hasBegun = id == call.player.id || !user.name.empty(); // or they are still in the tutorial
        if (isLast && lastPowers.contains(id))
            ranked.push_back({user, lastPowers.at(id)});
        else if (user.isSample || (!isLast && hasBegun))
            ranked.push_back({user, user.Power(call)});
    }
    // Stable, so that equals keep the order of the users and do not swap places between calls.
    std::ranges::stable_sort(ranked, std::greater(), &Entrant::power);
    return ranked;
}

// From 1; 0 for none.
int64_t PlaceIn(const std::vector<Entrant>& ranked, int64_t playerId)
{
    const auto found = std::ranges::find(ranked, playerId, [](const Entrant& entrant) { return entrant.user.id; });
    return found == ranked.end() ? 0 : found - ranked.begin() + 1;
}

Value RankingRecord(int64_t place, const Entrant& entrant)
{
    const auto& [user, power] = entrant;
    return List(place, power, user.id, user.name, user.rank, user.partner, user.title, user.titleValue);
}

Value GetRanking(Call& call)
{
    enum class Phase { Running, Counting, Counted };
    // Must come first: it fills lastPowers, from which Ranked builds an ended ranking.
    ClosePowerRanking(call);
    const int64_t running = RunningRanking(call);
    // With 0 first, the second number counts back from the running ranking: 1 with 11 running
    // means 10. Otherwise it is the number itself.
    const int64_t number = call.request[0].Int() == 0 ? running - call.request[1].Int() : call.request[1].Int();
    const bool isLast = number < running;

    const Users users(call);
    const std::vector<Entrant> ranked = Ranked(call, users, isLast);
    const User& self = users.all.at(call.player.id);
    const int64_t own = PlaceIn(ranked, self.id);
    // A caller who is not ranked is still shown, with place 0 and their present power.
    const Entrant caller = own > 0 ? ranked[own - 1] : Entrant{self, self.Power(call)};

    const int count = std::clamp(call.request[3].Int(), 0, LargestSlice);
    const int64_t seen = std::max<int64_t>(own, 1);
    // If the client names no place to start from, the slice is the page that holds the caller:
    // place 37 with 10 rows starts at 37 - 36 % 10 = 31. A caller without a place gets the first
    // page, and a count of 0 must not divide.
    const int64_t top = call.request[2].Long() > 0 ? call.request[2].Int() : seen - (seen - 1) % std::max(count, 1);
    Value rows = List();
    for (int64_t place = top; place < top + count && place <= std::ssize(ranked); ++place)
        rows.Add(RankingRecord(place, ranked[place - 1]));

    const int64_t start = FirstRanking + (number - 1) * Week;
    return List(isLast ? Phase::Counted : Phase::Running, RankingRecord(own, caller), rows,
        List(number, start, start + Week - 1));
}

} // namespace

void ClosePowerRanking(Call& call)
{
    auto& [running, paid, lastPowers] = call.commons.Edit<PowerRankings>();
    const int64_t before = std::exchange(running, RunningRanking(call));
    // Nothing is closed while the week is the same or the clock has gone back. When it moves on,
    // paid refuses a ranking settled before, as after a clock that ran ahead.
    if (before >= running || !paid.insert(running - 1).second)
        return;
    // The powers are frozen before Ranked is called, which reads them as the ended ranking.
    lastPowers.clear();
    for (const auto& [id, player] : call.commons.AllPlayers()) {
        if (player.mornings.count > 0) // or they came after the end
            lastPowers[id] = StrengthOf(call, call.AsPlayer(id).player).Power();
    }
    if (lastPowers.empty())
        return;

    constexpr bool IsLast = true;
    int place = 0;
    for (const auto& [user, power] : Ranked(call, Users(call), IsLast)) {
        // Samples take up places without a reward, so a player behind two of them is paid for
        // place 3.
        ++place;
        if (user.isSample)
            continue;
        // The reward is given through a call in the name of the one who earned it, not of
        // whoever's request closed the ranking.
        Call theirs = call.AsPlayer(user.id);
        RewardPlace(
            theirs, RewardSheet::PowerRanking, 0, place, fmt::format("第{}回戦闘力ランキング報酬", running - 1));
    }
}

const Subject standingRules({
    {"/profile/get", GetProfile},
    {"/degree/list", ListTitles},
    {"/degree/set", SetTitle},
    {"/power/ranking", GetRanking},
});

} // namespace server
