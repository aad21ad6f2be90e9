/*
 * Works out ranks and unit levels on demand from experience, by looking up the totals in the
 * tables, and keeps the player's AP. AP is settled lazily: RegainAp turns the time since apTime
 * into points, and HasAp, AddAp and AddPlayerExp go through it first. So player.ap is up to date
 * only after one of these has run.
 */
#include "server/rules/Levels.h"

#include "server/base/Days.h"

namespace server {
namespace {

constexpr int64_t SecondsPerAp = 3 * Minute;
constexpr int LevelsPerLimitBreak = 10;
constexpr int FirstMaxAp = 20; // for a server without tables

// Finds the last level whose sum_str isn't above exp, so the totals have to rise with the level.
// If levels 1 to 3 need 0, 100 and 300, then 150 exp is level 2.
int LevelAt(const std::map<int, Row>& levels, int64_t exp)
{
    int reached = levels.empty() ? 1 : levels.begin()->first;
    for (const auto& [level, row] : levels) {
        if (exp < row.Long("sum_str"))
            break;
        reached = level;
    }
    return reached;
}

// A limit may lie beyond the table's last level, or at one that an update has taken.
int64_t MostExpUpTo(int level, const std::map<int, Row>& levels)
{
    const auto beyond = levels.upper_bound(level);
    return beyond == levels.begin() ? 0 : std::prev(beyond)->second.Long("sum_str");
}

} // namespace

int PlayerRank(Call& call)
{
    return LevelAt(call.tables.Rows(Master::PlayerRanks), call.player.exp);
}

int UnitLevel(Call& call, int64_t unitId)
{
    return LevelAt(call.tables.Rows(Master::UnitLevels), call.OwnedUnit(unitId).exp);
}

const Row& CapsOf(Call& call, int64_t unitId)
{
    return call.tables.OfRarity(call.tables.At(Master::Units, unitId).GetRarity());
}

void AddPlayerExp(Call& call, int exp)
{
    // Settled before the exp is added, so that the time up to now counts against the old rank's
    // maximum.
    RegainAp(call);
    const int before = PlayerRank(call);
    call.player.exp += exp;
    for (int rank = before + 1; rank <= PlayerRank(call); ++rank)
        AddAp(call, call.tables.RowOrEmpty(Master::PlayerRanks, rank).Int("ap_max"));
}

int64_t AddUnitExp(Call& call, int64_t unitId, int64_t exp)
{
    Unit& unit = call.OwnedUnit(unitId);
    const int cap = CapsOf(call, unitId).Int("max_lv") + LevelsPerLimitBreak * unit.limit;
    const int64_t room = MostExpUpTo(cap, call.tables.Rows(Master::UnitLevels)) - unit.exp;
    const int64_t added = std::max<int64_t>(0, std::min(exp, room));
    unit.exp += added;
    return added;
}

int AddTechnic(Call& call, int64_t unitId, int points)
{
    int& technic = call.OwnedUnit(unitId).technic;
    // Here points is the upper bound of the clamp, so it must not be negative; the value clamped
    // is the room left.
    const int added = std::clamp(CapsOf(call, unitId).Int("max_technic") - technic, 0, points);
    technic += added;
    return added;
}

int MaxAp(Call& call)
{
    const auto& ranks = call.tables.Rows(Master::PlayerRanks);
    return ranks.empty() ? FirstMaxAp : ranks.at(PlayerRank(call)).Int("ap_max");
}

void RegainAp(Call& call)
{
    Player& player = call.player;
    player.apTime = std::min(player.apTime, call.now); // or a clock that was ahead would hold it up
    const int64_t regained = (call.now - player.apTime) / SecondsPerAp;
    if (regained <= 0 || player.ap >= MaxAp(call))
        return;
    player.ap = static_cast<int>(std::min<int64_t>(player.ap + regained, MaxAp(call)));
    // Only whole points move the clock: 10 minutes give 3 points and move apTime by 9, so the last
    // minute still counts.
    player.apTime += regained * SecondsPerAp;
}

bool HasAp(Call& call, int points)
{
    RegainAp(call);
    return call.player.ap >= points;
}

void AddAp(Call& call, int64_t points)
{
    Player& player = call.player;
    // A full gauge starts its clock now; otherwise the time spent full would come back as AP right
    // after spending.
    if (HasAp(call, MaxAp(call)))
        player.apTime = call.now;
    player.ap = static_cast<int>(std::clamp<int64_t>(player.ap + points, 0, ApCeiling));
}

} // namespace server
