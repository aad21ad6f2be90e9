// The top pages of events, their points and rankings. Sample players fill a ranking up to a thousand places in the
// course of the season.

#include "server/base/Days.h"
#include "server/rules/Closing.h"
#include "server/rules/Deeds.h"
#include "server/rules/Events.h"
#include "server/rules/Levels.h"
#include "server/rules/Stock.h"
#include "server/rules/Users.h"

#include <algorithm>
#include <fmt/format.h>

namespace server {
namespace {

// Keeps the score of events, from the points that a won quest brings to the prizes for the final
// places. Rankings are not stored: each is built on demand from the players' event records and
// from sample rivals whose points follow from the time left. The commons hold the ends that events
// and season are running towards, and closing compares these with the tables to find what is over.
// Closing pays the places first and then empties the records, so that a second closing finds no
// player to pay.
constexpr int PointsPerAp = 20, CurrencyPerAp = 8;
constexpr int SampleRivals = 999, BestSamplePoints = 48'600;
constexpr int64_t SeasonDays = 14, HoursOfADay = 24;
constexpr int SliceLength = 20;
constexpr int NoEntry = -1;
constexpr int RewardSlots = 10;
constexpr int MostPoints = 999'999'999;

// Until when the players' missions and event records count. An end that has come stays here until it is closed, though
// the tables name the next by then.
struct Season {
    static constexpr auto Name = "season";
    int64_t end = 0;
    std::map<int, int64_t> eventEnds;
    STORED(Season, end, eventEnds)
};

// `rival` means something only where playerId is 0; for a player it stays 0.
struct Entry {
    int points;
    int64_t playerId; // 0 for a sample rival
    int rival;
};

int PointsOf(const Player& player, int eventId)
{
    // Uses find, so that asking for the points leaves no empty record behind.
    const auto found = player.ventures.events.find(eventId);
    return found == player.ventures.events.end() ? 0 : found->second.points;
}

// They gather an equal share on each of the last 14 days, at an hour of their own, and have all when the event ends.
int PointsOfRival(int rival, int64_t secondsLeft)
{
    // Rival 0 ends with 48600 * 4 / 4 - 0 = 48600 points, and rival 998, the last, with 194 - 166
    // = 28. Nobody ends at 0, which would drop them from the ranking.
    const int64_t whole = BestSamplePoints * 4 / (rival + 4) - rival / 6;
    // The rival's number gives the hour of the daily step. With 10 days and 20 hours left, rival 5
    // counts 11 days to go and has 3 of 14 shares, while rival 0 counts 10 and has 4. The shift is
    // at most 23 hours, so with no time left the days come to 0 and everyone has the whole.
    const int64_t daysLeft = std::min(SeasonDays, (secondsLeft + rival % HoursOfADay * Hour) / Day);
    return static_cast<int>(whole * (SeasonDays - daysLeft) / SeasonDays);
}

int64_t SecondsLeft(Call& call, int eventId)
{
    // Stays at 0 after the end, which keeps the rivals' points still while the event is in its
    // last phases.
    return std::max<int64_t>(0, call.tables.At(Master::Events, eventId).Long("end_time") - call.now);
}

// As it stands with so much time to go, the best first. Whoever has no points is not in it.
std::vector<Entry> RankingOf(Call& call, int eventId, int64_t secondsLeft)
{
    std::vector<Entry> entries;
    for (const auto& [id, other] : call.commons.AllPlayers()) {
        if (id != call.player.id)
            entries.push_back({PointsOf(other, eventId), id});
    }
    // The caller is taken from the call itself and skipped in the loop above, and so appears once.
    entries.push_back({PointsOf(call.player, eventId), call.player.id});
    for (int rival = 0; rival < SampleRivals; ++rival)
        entries.push_back({PointsOfRival(rival, secondsLeft), 0, rival});
    std::erase_if(entries, [](const Entry& entry) { return entry.points == 0; });
    // Stable, so equal points keep the order of entry: other players, then the caller, then the
    // rivals. A player is thus placed before a rival with the same score.
    std::ranges::stable_sort(entries, std::greater(), &Entry::points);
    return entries;
}

// From 1; 0 for none.
int PlaceIn(const std::vector<Entry>& ranking, int64_t playerId)
{
    const auto found = std::ranges::find(ranking, playerId, &Entry::playerId);
    return found == ranking.end() ? 0 : static_cast<int>(found - ranking.begin()) + 1;
}

// The rivals are the sample users, and then their namesakes.
Value RankingRecord(Call& call, const std::vector<User>& users, const Entry& entry, int64_t place)
{
    if (entry.playerId != 0) {
        // A copy, so that whatever is done through `theirs` does not reach the stored player.
        Player player = entry.playerId == call.player.id ? call.player : *call.commons.FindPlayer(entry.playerId);
        Call theirs = call.As(player);
        return List(place, entry.points, player.id, player.name, PlayerRank(theirs), player.partner, player.title, 0);
    }
    const User& user = users[entry.rival % users.size()];
    // With 300 sample users, rival 50 bears the plain name of user 50, rival 350 the same name
    // with a 2 and rival 650 with a 3. The list of users must not be empty, as its size is the
    // divisor.
    const size_t namesake = entry.rival / users.size();
    const std::string name = user.name + (namesake > 0 ? std::to_string(namesake + 1) : "");
    return List(place, entry.points, user.id, name, user.rank, user.partner, user.title, user.titleValue);
}

Value Ranking(Call& call)
{
    const int eventId = call.request[0].Int();
    const Phase phase = PhaseOf(call, eventId);
    if (phase == Phase::End)
        return List(phase);
    const std::vector<Entry> ranking = RankingOf(call, eventId, SecondsLeft(call, eventId));
    const int own = PlaceIn(ranking, call.player.id);
    // Without a place in the request, the slice around the player's own is shown: place 47 gives
    // 46 / 20 * 20 + 1 = 41. Without an own place, -1 / 20 is cut to 0 and the slice starts at 1.
    const int first = call.request.Size() > 1 ? call.request[1].Int() : (own - 1) / SliceLength * SliceLength + 1;
    Require(first >= 1, "places count from 1");

    const std::vector<User> users = SampleUsers(call);
    Value rows = List();
    // A start beyond the last place gives no rows rather than a failure.
    for (int64_t place = first; place - first < SliceLength && place <= std::ssize(ranking); ++place)
        rows.Add(RankingRecord(call, users, ranking[place - 1], place));
    return List(phase, own == 0 ? NoEntry : own, rows);
}

std::string NameOf(Call& call, int eventId)
{
    return call.tables.At(Master::Events, eventId).Text("event_name");
}

template <class Filter>
void Reward(Call& call, RewardSheet sheet, int eventId, const std::string& reason, Filter isDue)
{
    // The value of the RewardSheet is the sheet's position in the workbook, so the numbers in that
    // enum have to match it.
    for (const Row& step : call.tables.Sheet("EventListData", static_cast<size_t>(sheet))) {
        if (step.Int("event_id") != eventId || !isDue(step))
            continue;
        for (int slot = 1; slot <= RewardSlots; ++slot) {
            const auto column = [slot](const char* name) { return fmt::format("reward_{}{}", name, slot); };
            const Goods goods{step.KindAt(column("type")), step.Int(column("mid")), step.Int(column("num"))};
            // An empty slot is passed over without ending the search, so later slots of the row
            // still count.
            if (goods.kind != Kind::None)
                SendPresent(call, goods, reason, Present::Source::Operator);
        }
    }
}

void RewardRanking(Call& call, int eventId)
{
    constexpr int64_t AtTheEnd = 0;
    const bool isRaid = call.tables.At(Master::Events, eventId).Text("event_type") == "RAID";
    int place = 0;
    for (const Entry& entry : RankingOf(call, eventId, AtTheEnd)) {
        // Counted before the rivals are skipped, because they hold places too: a player behind
        // three rivals is paid for place 4.
        ++place;
        if (entry.playerId == 0)
            continue;
        Call theirs = call.AsPlayer(entry.playerId);
        RewardPlace(theirs, isRaid ? RewardSheet::RaidRanking : RewardSheet::PointRanking, eventId, place,
            NameOf(call, eventId) + "のランキング報酬");
    }
}

// What never ends is closed with the season.
int64_t EndOf(const Call& call, const Row& event)
{
    return event.Long("end_time") != 0 ? event.Long("end_time") : call.tables.SeasonEnd();
}

// Nobody has a place in it any more, so that it can be closed again.
void CloseEvent(Call& call, int eventId)
{
    // Has to come first, since the loop below wipes the points that the ranking is made of.
    RewardRanking(call, eventId);
    for (const auto& [id, player] : call.commons.AllPlayers()) {
        const auto record = player.ventures.events.find(eventId);
        if (record == player.ventures.events.end())
            continue;
        const EventRecord emptied{.hasVisited = record->second.hasVisited};
        // Everything but the visit goes, the box included. Records that are already empty are left
        // alone, so closing an event again changes no player.
        if (record->second != emptied)
            call.AsPlayer(id).player.ventures.events[eventId] = emptied;
    }
}

void BeginAnew(Call& call)
{
    Player& player = call.player;
    player.mornings.announcedEvent = player.mornings.hiddenEvent = 0;
    RenewLimitedAchievements(call);
    for (const auto& [id, gacha] : call.tables.Rows(Master::Gachas)) {
        // Only gachas with steps forget their draws; the counts of the others go on into the new
        // season.
        if (gacha.Int("step") > 0) {
            player.purchases.singleDraws.erase(id);
            player.purchases.multipleDraws.erase(id);
        }
    }
}

// Tells whether it is the first.
bool Visit(Call& call, int eventId)
{
    // Sets the mark and returns its former state in one step, so only the first call for a record
    // answers true.
    return !std::exchange(call.player.ventures.events[eventId].hasVisited, true);
}

Value PointTop(Call& call)
{
    const int eventId = call.request[0].Int();
    const Phase phase = PhaseOf(call, eventId);
    if (phase == Phase::End)
        return List(phase);
    // Here a player without points gets place 0, whereas Ranking answers NoEntry.
    const int place = PlaceIn(RankingOf(call, eventId, SecondsLeft(call, eventId)), call.player.id);
    return List(phase, place, PointsOf(call.player, eventId), Visit(call, eventId));
}

Value RaidTop(Call& call)
{
    const int eventId = call.request[0].Int();
    const Phase phase = PhaseOf(call, eventId);
    if (phase == Phase::End)
        return List(phase);
    return List(phase, Visit(call, eventId));
}

// What the party's units and their equipment add, in percent.
int BonusOf(Call& call, const Party& party, int eventId)
{
    int percent = 0;
    const auto add = [&](const Row& row) {
        // Rows that belong to another event add nothing. Two units with 20 percent each and one
        // fitting weapon with 10 make 50.
        percent += row.Int("event_id") == eventId ? row.Int("event_point_percent") : 0;
    };
    for (const int64_t id : party.units) {
        // 0 marks an empty place in the party.
        if (id == 0)
            continue;
        add(call.tables.At(Master::Units, id));
        if (const int64_t weapon = call.OwnedUnit(id).weapon)
            add(call.tables.At(Master::Weapons, call.OwnedEquipment(weapon).id));
        if (const int64_t accessory = call.OwnedUnit(id).accessory)
            add(call.tables.At(Master::Accessories, call.OwnedEquipment(accessory).id));
    }
    return percent;
}

const Subject eventRules({
    {"/event_point/top", PointTop},
    {"/event_point/ranking", Ranking},
    {"/raid/top", RaidTop},
    {"/raid/ranking", Ranking},
});

} // namespace

Phase PhaseOf(Call& call, int eventId)
{
    if (!call.tables.Has(Master::Events, eventId))
        return Phase::End;
    const int64_t end = call.tables.At(Master::Events, eventId).Long("end_time");
    // An end of 0 means that the event never ends by itself. For one that ends at noon,
    // Aggregating runs from noon to one o'clock and Epilogue from then until noon of the next day.
    if (end == 0 || call.now < end)
        return Phase::InSession;
    return call.now < end + Hour ? Phase::Aggregating : call.now < end + Day ? Phase::Epilogue : Phase::End;
}

void FollowEvents(Call& call)
{
    Season& season = call.commons.Edit<Season>();
    for (const auto& [id, event] : call.tables.Rows(Master::Events)) {
        // An older server kept the season's end alone.
        const auto known = season.eventEnds.try_emplace(id, season.end).first;
        MoveEnd(known->second, EndOf(call, event), call.now);
    }
    MoveEnd(season.end, call.tables.SeasonEnd(), call.now);
}

void CloseSeason(Call& call)
{
    Season& season = call.commons.Edit<Season>();
    for (const auto& [id, event] : call.tables.Rows(Master::Events)) {
        // Stores the new end and hands back the one that the event was running towards. If they
        // differ, that run is over and is closed, even if the tables already show the next one as
        // in session.
        const int64_t last = std::exchange(season.eventEnds[id], EndOf(call, event));
        if (last != EndOf(call, event) || PhaseOf(call, id) == Phase::End)
            CloseEvent(call, id);
    }
    const int64_t last = std::exchange(season.end, call.tables.SeasonEnd());
    // The events above are closed one by one, but players begin anew only if the season's own end
    // has moved.
    if (last == season.end)
        return;
    for (const auto& [id, player] : call.commons.AllPlayers()) {
        Call theirs = call.AsPlayer(id);
        BeginAnew(theirs);
    }
}

void RewardPlace(Call& call, RewardSheet sheet, int eventId, int place, const std::string& reason)
{
    // upper_val is the better place, thus the smaller number: a row with 11 and 20 pays places 11
    // to 20, both included.
    Reward(call, sheet, eventId, reason,
        [place](const Row& step) { return step.Int("upper_val") <= place && place <= step.Int("need_val"); });
}

void RewardSteps(Call& call, RewardSheet sheet, int eventId, int before, int after)
{
    // Leaves out `before` and includes `after`, so a step is paid once over successive calls. A
    // rise from 900 to 2100 pays the steps at 1000 and 2000, and the next call starts from 2100.
    Reward(call, sheet, eventId, NameOf(call, eventId) + "の達成報酬",
        [=](const Row& step) { return before < step.Int("need_val") && step.Int("need_val") <= after; });
}

Value EarnEventPoints(Call& call, const Row& quest, int ap, const Party& party, int times)
{
    const int eventId = quest.Int("event_id");
    const int currencyId = EventCurrency(call, eventId);
    if (currencyId == 0 || PhaseOf(call, eventId) != Phase::InSession)
        return List();
    // Kept in hundredths and divided only after multiplying, so that less is lost to rounding. 10
    // AP, once, with a bonus of 50 percent make 1500, which gives 1500 * 20 / 100 = 300 points and
    // 1500 * 8 / 100 = 120 of the currency.
    const int effort = ap * times * (100 + BonusOf(call, party, eventId));
    int& points = call.player.ventures.events[eventId].points;
    const int added = std::min(effort * PointsPerAp / 100, MostPoints - points);
    // `points` refers to the record itself, so the steps are settled before it is raised. At the
    // maximum `added` is 0 and no step is due.
    RewardSteps(call, RewardSheet::Points, eventId, points, points + added);
    points += added;
    CountDeed(call, fmt::format("event {} points", eventId), added);

    const Goods currency{Kind::Item, currencyId, effort * CurrencyPerAp / 100};
    Give(call, currency);
    return List(eventId, points, added, Count(call.player, Kind::Item, currency.id), currency.count);
}

} // namespace server
