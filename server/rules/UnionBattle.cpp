/*
 * Runs the shared battle against a boss on a clock that moves one step per Tick. CatchUp retires
 * silent members and then ticks until the clock has caught up; each tick applies sample fighters,
 * poison and a due burst, then judges the outcome and moves the aura. The boss's HP is not stored
 * but worked out from what the fighters and other sources have dealt and healed. Breaks, auras and
 * the like end at a clock value, and Left tells how much remains. Once the state is no longer
 * Battle, the clock stands still.
 */
#include "server/rules/UnionBattle.h"

#include <cmath>
#include <fmt/format.h>
#include <utility>

namespace server {
namespace {

constexpr int ActionSeconds = 10, PoisonPeriod = 10;
constexpr size_t MostFeatsWaiting = 8;

int Capped(int64_t number)
{
    return static_cast<int>(std::min<int64_t>(number, INT32_MAX));
}

} // namespace

int UnionBattle::Sum(int Fighter::* figure) const
{
    // Added in 64 bits and capped at the end. Retired fighters are included, so what they did
    // still counts.
    int64_t sum = 0;
    for (const Fighter& fighter : fighters)
        sum += fighter.*figure;
    return Capped(sum);
}

int64_t UnionBattle::BossHp(const Row& boss) const
{
    const int64_t full = boss.Long("hp");
    const int64_t left = full + Sum(&Fighter::healed) - Sum(&Fighter::damage) - otherDamage;
    // After a success it stays 0, whatever healing is still reported. Otherwise overshoot is cut
    // off: 1000 full, 50 healed and 1100 dealt give 0, not -50.
    return state == UnionState::Success ? 0 : std::clamp<int64_t>(left, 0, full);
}

int UnionBattle::BlockPointsLeft(const Row& boss) const
{
    return std::max(boss.Int("prevent_point") - Sum(&Fighter::blockPoints), 0);
}

// Until a member has heard of a continue, it still reports the party that fell before it.
bool UnionBattle::IsDown(const Fighter& fighter) const
{
    // With no continue used, a first fall is 1 > 0 and counts. After one continue the same report
    // is 1 > 1 and does not, until the member falls a second time.
    return fighter.hp == 0 && (fighter.who.isSample || fighter.falls > continues);
}

std::vector<const Fighter*> UnionBattle::Ranking() const
{
    std::vector<const Fighter*> ranked;
    for (const Fighter& fighter : fighters) {
        if (fighter.IsIn())
            ranked.push_back(&fighter);
    }
    // Stable, so equal damage keeps the order of the slots.
    std::ranges::stable_sort(ranked, std::greater(), &Fighter::damage);
    return ranked;
}

void UnionBattle::CatchUp(const Row& boss, int64_t now)
{
    if (began == 0)
        return;
    for (int slot = 0; slot < RoomSize; ++slot) {
        const RoomMember& who = fighters[slot].who;
        // Retiring the host in slot 0 ends the battle with this state, and the loop below then
        // does nothing.
        if (!who.isSample && now - who.seen > SilenceUntilRetired)
            Retire(slot, UnionState::HostTimeout);
    }
    // The member that has polled most can run ahead of real time: after 30 seconds and 32 polls,
    // the clock goes to 32.
    const int64_t due = std::max<int64_t>(now - began, std::ranges::max(fighters, {}, &Fighter::polls).polls);
    while (state == UnionState::Battle && clock < due)
        Tick(boss);
}

void UnionBattle::Tick(const Row& boss)
{
    ++clock;
    for (int slot = 0; slot < RoomSize; ++slot) {
        if (fighters[slot].who.isSample)
            LetSampleFight(*this, slot);
    }
    // Has to come before the expired ones are erased, because a poison hits once more when nothing
    // is left of it. With 5000 full HP and 3 percent, a hit is 150.
    for (const BossStatus& poison : poisons)
        otherDamage += Left(poison.until) % PoisonPeriod == 0 ? boss.Long("hp") * poison.percent / 100 : 0;
    for (std::vector<BossStatus>* list : {&statuses, &poisons})
        std::erase_if(*list, [&](const BossStatus& status) { return Left(status.until) == 0; });
    if (!burst.empty() && Left(burstEnd) == 0)
        RunBurst();
    // After all damage of this tick, so that a kill counts at once, and before the aura, which
    // must not begin in a break that starts now.
    Judge(boss);
    TickAura(boss);
}

void UnionBattle::TickAura(const Row& boss)
{
    const bool isBusy = Left(breakEnd) > 0 || Left(berserkEnd) > 0 || continueEnd != 0;
    // An aura that ran its full time ends in an action of the boss. One that EndAura stopped does
    // not come here.
    if (hasAura && Left(auraEnd) == 0) {
        hasAura = false;
        ++actions;
        // The next aura waits for its interval, counted from the end of the last: one that ended
        // at 100 with an interval of 40 returns at 140 at the earliest.
        actionEnd = clock + ActionSeconds;
    } else if (!hasAura && !isBusy && boss.Int("skill_id") != 0 && clock >= auraEnd + boss.Int("time_interval")) {
        hasAura = true;
        ++auras;
        auraEnd = clock + boss.Int("prevent_time");
        // Each aura has to be blocked from the start.
        for (Fighter& fighter : fighters)
            fighter.blockPoints = 0;
    }
}

void UnionBattle::EndAura()
{
    // Sets the end only if an aura was there. JudgeModes calls this on every tick of a break,
    // which would otherwise keep pushing back the next aura.
    if (std::exchange(hasAura, false))
        auraEnd = clock;
}

// It takes two. Every summon in it adds half of what they all dealt.
void UnionBattle::RunBurst()
{
    const std::vector<BurstEntry> entries = std::exchange(burst, {});
    if (entries.size() < 2)
        return;
    // Starts at 1, so a burst of summons without damage still deals something. Damages of 0, 100
    // and 100 give 201 * 3 / 2 = 301.
    int64_t dealt = 1;
    for (const BurstEntry& entry : entries)
        dealt += entry.damage;
    const int damage = Capped(dealt * std::ssize(entries) / 2);
    // Credited to no fighter, so it does not change the ranking.
    otherDamage += damage;
    for (Fighter& fighter : fighters) {
        fighter.news.burst = entries;
        fighter.news.burstDamage = damage;
    }
}

void UnionBattle::Judge(const Row& boss)
{
    if (state != UnionState::Battle)
        return;
    // Asked before the time limit, so a kill on the last tick is a success.
    if (BossHp(boss) == 0) {
        state = UnionState::Success;
    } else if (clock >= TimeLimit) {
        state = UnionState::Timeout;
    } else {
        JudgeModes(boss);
        JudgeParties();
    }
}

// Each break takes twice the points of the one before.
void UnionBattle::JudgeModes(const Row& boss)
{
    const int points = boss.Int("break_pt");
    // The points are never reset, so the threshold is the sum of all breaks so far: with 100 it
    // lies at 100, 300, then 700.
    if (points > 0 && Left(breakEnd) == 0 && Sum(&Fighter::breakPoints) >= std::ldexp(points, breaks + 1) - points) {
        ++breaks;
        breakEnd = clock + boss.Int("break_time");
        berserkEnd = 0;
    }
    // The stages are numbered from bsk0. A missing one reads as 0, and no further stage begins.
    const auto stage = [&](const char* column) { return boss.Int(fmt::format("bsk{}_{}", berserks, column)); };
    // Multiplied out to avoid rounding: 500 of 1000 HP meets 50 percent. Raising berserks makes
    // each stage happen once.
    if (stage("time") > 0 && BossHp(boss) * 100 <= boss.Long("hp") * stage("hp_percent")) {
        berserkEnd = clock + stage("time");
        ++berserks;
    }
    if (Left(breakEnd) > 0 || Left(berserkEnd) > 0 || BlockPointsLeft(boss) == 0)
        EndAura();
}

void UnionBattle::JudgeParties()
{
    if (std::ranges::any_of(fighters, [&](const Fighter& one) { return one.IsIn() && !IsDown(one); })) {
        continueEnd = 0;
        return;
    }
    // Only on the first tick with nobody standing; later ones let the same countdown run.
    if (continueEnd == 0) {
        continueEnd = clock + ContinueSeconds;
        statuses.clear();
        poisons.clear();
        EndAura();
    }
    // With no continues left the battle is lost in the same tick.
    if (ContinuesLeft() == 0 || Left(continueEnd) == 0)
        state = UnionState::Failure;
}

void UnionBattle::Retire(int slot, UnionState ifHost)
{
    if (state != UnionState::Battle || !fighters[slot].IsIn())
        return;
    fighters[slot].entry = Fighter::Entry::Retired;
    if (slot == 0)
        state = ifHost;
}

void UnionBattle::Continue()
{
    // Also makes falls from before this continue stop counting in IsDown.
    ++continues;
    continueEnd = 0;
    EndAura();
    for (Fighter& fighter : fighters)
        fighter.hp = fighter.IsIn() ? fighter.who.hp : 0;
}

void UnionBattle::Summon(int slot, int summonId, int damage)
{
    // A burst is opened by a summon without damage. Damage that arrives when none is open is
    // dropped.
    if (burst.empty() && damage > 0)
        return;
    if (burst.empty())
        burstEnd = clock + BurstSeconds;
    const auto own = std::ranges::find(burst, slot, &BurstEntry::slot);
    if (own == burst.end())
        burst.push_back({slot, summonId, damage});
    else
        own->damage = std::max(own->damage, damage);
}

void UnionBattle::Announce(const Feat& feat)
{
    for (int slot = 0; slot < RoomSize; ++slot) {
        std::vector<Feat>& feats = fighters[slot].news.feats;
        // Its own sender is left out, and so is a feat that already waits. Beyond eight waiting,
        // new ones are dropped.
        if (slot != feat.slot && feats.size() < MostFeatsWaiting && !std::ranges::count(feats, feat))
            feats.push_back(feat);
    }
}

void UnionBattle::ShowStamp(int slot, int stamp)
{
    for (Fighter& fighter : fighters)
        fighter.news.stamps[slot] = stamp;
}

// Real members heal their own parties when they hear of it.
void UnionBattle::Cheer(int slot)
{
    Fighter& cheering = fighters[slot];
    // Only a fallen party can cheer, and only once in CheerSeconds.
    if (cheering.hp > 0 || Left(cheering.cheerAt) > 0)
        return;
    ++cheering.cheers;
    cheering.cheerAt = clock + CheerSeconds;
    for (Fighter& other : fighters) {
        // A tenth of full HP, up to full: 2550 gains 255. Fallen sample parties are not revived.
        if (other.who.isSample && other.hp > 0)
            other.hp = std::min(other.hp + other.who.hp / 10, other.who.hp);
    }
}

} // namespace server
