/*
 * Keeps the shared raids and works out, on demand, what has happened to them since they were last
 * looked at. Find and Listed are the ways in: both run CatchUp, which adds the sample players'
 * damage for the time gone by, before they hand out a raid, and Listed also makes a new one when
 * it is due. Health is not stored but derived from the damage of samples and raiders, and `beaten`
 * is set by whichever of CatchUp and Strike brings it to zero. The pointers lead into the commons'
 * own map, so changes through them are changes to the shared state.
 */
#include "server/rules/Raids.h"

#include "server/base/Days.h"
#include "server/rules/Booty.h"
#include "server/rules/Users.h"

#include <algorithm>
#include <cstdlib>

namespace server {
namespace {

constexpr int PercentByThemselves = 60, PercentOfARareBoss = 130; // within the boss's time
constexpr int SecondsToWinInCompany = 400, CompanyLasts = 10;
constexpr int64_t BetweenRareBosses = 7 * Hour; // so each day at other times

// The sixths add up to 6, so that the shares make up the whole sampleDamage: 600 is shown as 300,
// 200 and 100.
struct Helper {
    int userId, sixths;
};
constexpr Helper Helpers[] = {{2, 3}, {3, 2}, {7, 1}};

// In 32-bit floats, as the client works it out.
int64_t HpAt(const Row& monster, int level)
{
    const auto figure = [&](const char* column) { return std::strtof(monster.Text(column).c_str(), nullptr); };
    const auto levels = static_cast<float>(level - 1);
    // Level 1 gives the plain hp. With hp 1000, coef_hp 0.5, gro_coef_hp 2 and level 11 it is 1000
    // + 10 * (500 + 10 * 2) = 6200.
    return static_cast<int64_t>(
        figure("hp") + levels * (figure("hp") * figure("coef_hp") + levels * figure("gro_coef_hp")));
}

int64_t LifeOf(const Row& boss)
{
    // At least a minute, since CatchUp divides by it.
    return std::max(boss.Int("minute"), 1) * Minute;
}

// A rare boss comes by the clock, whoever looks, and once each time.
bool IsAway(const Row& boss, const Raid* last, int64_t now)
{
    // With a life of one hour, a rare boss may appear in the first hour of each seven. If it is
    // beaten early, the test against last->ends keeps it from coming again within the same hour.
    const bool isItsTime = now % BetweenRareBosses < LifeOf(boss);
    return boss.Int("is_rare") != 0 && (!isItsTime || (last && now < last->ends));
}

Raid* Appear(Call& call, Raids& raids, int bossId)
{
    // Old raids go a day after their end, unless a raider still has a reward to fetch. Their ids
    // are not used again, since lastId only grows.
    std::erase_if(raids.byId, [&](const auto& entry) {
        const Raid& old = entry.second;
        const auto isOwed = [&](const auto& raider) { return old.Owes(raider.first); };
        return old.ends + Day < call.now && std::ranges::none_of(old.raiders, isOwed);
    });
    const Row& boss = call.tables.At(RaidBosses, bossId);
    const int level = std::max(WavesOf(call, BattleOfBoss(call, bossId)).at(0)->Int("level2"), 1);
    const int64_t id = ++raids.lastId;
    raids.byId[id] = {.id = id,
        .bossId = bossId,
        .level = level,
        .fullHp = HpAt(call.tables.At(Master::Monsters, boss.Int("monster_id")), level),
        .ends = call.now + LifeOf(boss),
        .caughtUp = call.now};
    return &raids.byId[id];
}

} // namespace

int64_t Raid::Hp() const
{
    int64_t hp = fullHp - sampleDamage;
    for (const auto& [playerId, raider] : raiders)
        hp -= raider.damage;
    return std::max<int64_t>(hp, 0);
}

Raid::State Raid::StateAt(int64_t now) const
{
    return beaten != 0 ? State::Success : now >= ends ? State::Timeout : State::Battle;
}

bool Raid::Owes(int64_t playerId) const
{
    return beaten != 0 && raiders.contains(playerId) && !raiders.at(playerId).isRewarded;
}

std::vector<Drop> Raid::DropsOf(int64_t playerId) const
{
    return raiders.contains(playerId) ? raiders.at(playerId).drops : std::vector<Drop>();
}

std::vector<Raid::Share> Raid::Ranking(Call& call) const
{
    std::vector<Share> shares;
    for (const auto& [playerId, raider] : raiders)
        shares.push_back({playerId, raider.name, raider.damage, false});
    for (const auto [userId, sixths] : Helpers)
        shares.push_back({userId, SampleUser(call, userId).name, sampleDamage * sixths / 6, true});
    // Stable, so at equal damage players stand before the samples, which were added after them.
    std::ranges::stable_sort(shares, std::greater(), &Share::damage);
    return shares;
}

void Raid::CatchUp(Call& call)
{
    const Row& boss = call.tables.At(RaidBosses, bossId);
    ends = std::min(ends, call.now + LifeOf(boss)); // or a clock that was ahead would hold it up
    for (int64_t* time : {&caughtUp, &lastStruck, &beaten})
        *time = std::min(*time, call.now);
    const int64_t until = std::min(call.now, ends);
    if (beaten != 0 || until <= caughtUp)
        return;
    const int percent = boss.Int("is_rare") != 0 ? PercentOfARareBoss : PercentByThemselves;
    // The part of the new seconds that lies within ten of the last strike. Struck at 100, caught
    // up at 102 and now at 115, it is 110 - 102 = 8 of the 13.
    const int64_t inCompany = std::clamp<int64_t>(lastStruck + CompanyLasts - caughtUp, 0, until - caughtUp);
    // For those 13 seconds an ordinary boss with 40000 HP and a life of 3600 loses 40000 * 60 * 13
    // / 360000 = 86 by the steady rate and 40000 * 8 / 400 = 800 by the company, 886 in all.
    const int64_t damage =
        fullHp * percent * (until - caughtUp) / (100 * LifeOf(boss)) + fullHp * inCompany / SecondsToWinInCompany;
    sampleDamage += std::min(damage, Hp());
    caughtUp = until;
    if (Hp() == 0)
        beaten = until;
}

void Raid::Strike(Call& call, int64_t damage)
{
    if (StateAt(call.now) != State::Battle)
        return;
    Raider& raider = raiders.at(call.player.id);
    // A report lower than an earlier one leaves the total as it was.
    raider.damage = std::max(raider.damage, raider.earlierDamage + damage);
    lastStruck = call.now;
    if (Hp() == 0)
        beaten = call.now;
}

Raid* Raids::Find(Call& call, int64_t id)
{
    Raids& raids = call.commons.Edit<Raids>();
    if (!raids.byId.contains(id))
        return nullptr;
    Raid& raid = raids.byId[id];
    // CatchUp needs the boss's row, so a raid whose boss can no longer be fought is handed out as
    // it stands, and only to a player it owes.
    if (CanBeFought(call, BattleOfBoss(call, raid.bossId)))
        raid.CatchUp(call);
    else if (!raid.Owes(call.player.id))
        return nullptr;
    return &raid;
}

Raid* Raids::Listed(Call& call, int bossId)
{
    if (!CanBeFought(call, BattleOfBoss(call, bossId)))
        return nullptr;
    Raids& raids = call.commons.Edit<Raids>();
    Raid* newest = nullptr;
    // Ids ascend, so the last match is the newest, while the oldest raid that owes the caller is
    // returned at once.
    for (auto& [id, raid] : raids.byId) {
        if (raid.bossId != bossId)
            continue;
        raid.CatchUp(call);
        if (raid.Owes(call.player.id))
            return &raid;
        newest = &raid;
    }
    // A beaten boss stands in the list with a promise of the next one, which a rare one would not keep.
    const Row& boss = call.tables.At(RaidBosses, bossId);
    const int rest = boss.Int("is_rare") != 0 ? 0 : call.tables.Constant("RAID_BOSS_REBORN_SEC");
    if (newest && call.now < (newest->beaten != 0 ? newest->beaten + rest : newest->ends))
        return newest;
    return IsAway(boss, newest, call.now) ? nullptr : Appear(call, raids, bossId);
}

const Row& BattleOfBoss(Call& call, int bossId)
{
    return BattleOf(call, call.tables.RowOrEmpty(RaidBosses, bossId).Int("quest_id"));
}

} // namespace server
