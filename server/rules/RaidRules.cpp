// Fighting a raid boss. The first report of a battle takes its AP, so that one which never began costs nothing, nor one
// whose boss has fled by then. Whoever has paid is rewarded if the boss is beaten.

#include "server/rules/Booty.h"
#include "server/rules/Deeds.h"
#include "server/rules/Events.h"
#include "server/rules/Guilds.h"
#include "server/rules/Levels.h"
#include "server/rules/Quests.h"
#include "server/rules/Raids.h"
#include "server/rules/Records.h"
#include "server/rules/Stock.h"

namespace server {
namespace {

constexpr Table RaidMaps{"RaidMapData", "event_id", "raid_item_id"};

constexpr double PollSeconds = 2;
constexpr int DamagePerPoint = 20;
constexpr int ChestColours = 5;

enum Relevance { Self, Friend, Stranger };

// These values go into the replies as they stand: Success is 0, Win 1, EndBattle 4, NoAp 5 and
// NoRank 6, so a new one must not shift them.
enum class Admission { Success, Win, EndBattle = 4, NoAp, NoRank };

const Row& BossOf(Call& call, const Raid& raid)
{
    return call.tables.RowOrEmpty(RaidBosses, raid.bossId);
}

// The order of the tests decides the answer. A beaten raid is a Win even after its time has run
// out, and BossOf is reached only once the null case is gone. Rank comes before AP, so a player
// who lacks both hears of the rank.
Admission MayJoin(Call& call, const Raid* raid)
{
    if (raid && raid->beaten != 0)
        return Admission::Win;
    if (!raid || call.now >= raid->ends || PhaseOf(call, BossOf(call, *raid).Int("event_id")) != Phase::InSession)
        return Admission::EndBattle;
    if (PlayerRank(call) < BossOf(call, *raid).Int("need_rank"))
        return Admission::NoRank;
    return HasAp(call, BossOf(call, *raid).Int("need_ap")) ? Admission::Success : Admission::NoAp;
}

Value ListBosses(Call& call)
{
    const int eventId = call.request[0].Int();
    const Phase phase = PhaseOf(call, eventId);
    if (phase == Phase::End)
        return List(phase);
    Value rows = List();
    for (const auto& [bossId, boss] : call.tables.Rows(RaidBosses)) {
        if (boss.Int("event_id") != eventId)
            continue;
        // Listed may bring a new raid into being, so asking for the list is what makes a boss
        // appear. Outside the session a raid is shown only to a player it still owes.
        const Raid* raid = Raids::Listed(call, bossId);
        if (raid && (phase == Phase::InSession || raid->Owes(call.player.id))) {
            rows.Add(List(raid->id, bossId, raid->level, raid->Hp(), boss.Int("need_ap"), raid->Ranking(call).size(),
                PlayerRank(call) >= boss.Int("need_rank"), raid->raiders.contains(call.player.id),
                raid->Owes(call.player.id)));
        }
    }
    return List(phase, rows);
}

Value Join(Call& call)
{
    return List(MayJoin(call, Raids::Find(call, call.request[0].Long())));
}

// Beside what the monster drops there are the event's medals, as many as the battle's AP.
std::vector<Drop> RollRaidDrops(Call& call, const Raid& raid)
{
    const Row& boss = BossOf(call, raid);
    std::vector<Drop> drops = RollDrops(call, BattleOfBoss(call, raid.bossId), false);
    const int medal = call.tables.At(RaidMaps, boss.Int("event_id")).Int("raid_item_id");
    // A boss of 10 AP gives 10 medals, a rare one 40.
    drops.push_back({.goods = {Kind::Item, medal, boss.Int("need_ap") * (boss.Int("is_rare") != 0 ? 4 : 1)}});
    return drops;
}

// The reply tells the AP as the first report will leave it, since the client hears of no other.
Value Start(Call& call)
{
    const Raid* raid = Raids::Find(call, call.request[0].Long());
    call.PartyNumber(call.request[1].Int());
    const Admission admission = MayJoin(call, raid);
    const int cost = raid ? BossOf(call, *raid).Int("need_ap") : 0;
    if (admission != Admission::Success)
        return List(admission, ApRecord(call, cost));

    // Set before the copy below is taken, so that the new run survives when the player is put
    // back.
    call.player.ventures.raid = {raid->id, call.device, call.request[2][0].Long()};
    const Player unpaid = call.player;
    AddAp(call, -cost);
    const Value reply = List(admission, ApRecord(call, cost));
    // Undoes AddAp and whatever else changed while the reply was made. With 30 AP and a cost of 10
    // the client is told 20, while 30 stay stored until Charge takes the 10.
    call.player = unpaid;
    return reply;
}

// Pays once per run. The timeout is tested first, so a fled boss leaves isPaid unset. A raid that
// was beaten after Start is still charged for, which enters the caller among its raiders and so
// earns them the reward.
void Charge(Call& call, Raid& raid)
{
    RaidRun& run = call.player.ventures.raid;
    if (raid.StateAt(call.now) == Raid::State::Timeout || std::exchange(run.isPaid, true))
        return;
    AddAp(call, -BossOf(call, raid).Int("need_ap"));
    Raider& raider = raid.raiders[call.player.id];
    // The total so far becomes earlierDamage, on which Strike builds: after 300 from earlier
    // battles, a report of 50 makes 350 and a later one of 80 makes 380. The drops of the new
    // battle replace those of the last.
    raider = {call.player.name, raider.damage, raider.damage, run.supporter, RollRaidDrops(call, raid)};
}

// Null unless the caller is fighting the raid that the request names.
Raid* FoughtRaid(Call& call)
{
    const int64_t id = call.request[0].Long();
    // After PullOut the stored id is 0, which finds no raid, as the ids start above 7000.
    return id == call.player.ventures.raid.raidId ? Raids::Find(call, id) : nullptr;
}

// Counts by the third field of each drop's record: values 0, 0 and 3 give 2, 0, 0, 1, 0. Without
// drops there are still five entries, and an index of 5 or more throws.
Value ChestCounts(const std::vector<Drop>& drops)
{
    std::array<int, ChestColours> counts{};
    for (const Drop& drop : drops)
        ++counts.at(DropRecord(drop)[2].Int());
    return ListOf(counts, [](int count) { return List(count, 0, 0); });
}

Value Update(Call& call)
{
    Raid* raid = FoughtRaid(call);
    if (!raid)
        return List(Raid::State::Failure, PollSeconds, 0, 1, 0, List(), List(), ChestCounts({}));
    // Charge must come first, as it makes the raider entry that Strike looks up with at(). After a
    // timeout neither does anything.
    Charge(call, *raid);
    raid->Strike(call, call.request[2].Int());

    Value ranking = List(), entries = List();
    for (const Raid::Share& share : raid->Ranking(call)) {
        const bool isOwn = !share.isSample && share.id == call.player.id;
        ranking.Add(List(share.id, share.name, ranking.Size() + 1, isOwn ? 0 : 1, share.damage));
        entries.Add(List(share.id, share.name));
    }
    return List(raid->StateAt(call.now), PollSeconds, std::max<int64_t>(raid->ends - call.now, 0), raid->Hp(),
        entries.Size(), ranking, entries, ChestCounts(raid->DropsOf(call.player.id)));
}

Value Continue(Call& call)
{
    const Raid* raid = FoughtRaid(call);
    const Raid::State state = raid ? raid->StateAt(call.now) : Raid::State::Failure;
    SubResult result = SubResult::NoOpen;
    if (state == Raid::State::Battle) {
        const bool isPaid = PayDiamonds(call.player, call.tables.Constant("CONTINUE_DIAMOND_COST"));
        result = isPaid ? SubResult::Success : SubResult::NoDiamond;
    }
    return List(state, result, call.player.paidDiamonds, call.player.freeDiamonds);
}

// Drops the run only if the request names it. Before the first report nothing has been paid; after
// it the raider entry stays in the raid, so Result can still hand out the reward.
Value PullOut(Call& call)
{
    if (call.request[0] == call.player.ventures.raid.raidId)
        call.player.ventures.raid = {};
    return List();
}

// Call it only when Owes holds: at() needs the raider entry, and marking that as rewarded is what
// leaves nothing for a second Result.
Value Reward(Call& call, Raid& raid)
{
    const int eventId = BossOf(call, raid).Int("event_id");
    Raider& raider = raid.raiders.at(call.player.id);
    raider.isRewarded = true;
    if (PhaseOf(call, eventId) != Phase::End) { // or its places have been paid
        EventRecord& record = call.player.ventures.events[eventId];
        // Reported damage can exceed the boss's health, hence the cap: 5000 against a full HP of
        // 4000 gives 4000 / 20 = 200 points.
        record.points += static_cast<int>(std::min(raider.damage, raid.fullHp) / DamagePerPoint);
        ++record.raidsWon;
        RewardSteps(call, RewardSheet::RaidsWon, eventId, record.raidsWon - 1, record.raidsWon);
    }
    CountDeed(call, "raids");
    return CollectBooty(call, raider.drops);
}

Relevance RelevanceOf(Call& call, int64_t id)
{
    return id == call.player.id ? Self : RelationTo(call, id) & FriendBit ? Friend : Stranger;
}

// A raid that owes nothing has an empty booty, so that asking twice does no harm.
Value Result(Call& call)
{
    PullOut(call);
    Raid* raid = Raids::Find(call, call.request[0].Long());
    if (!raid || !raid->raiders.contains(call.player.id))
        return List(CollectBooty(call, {}), LenderRecord(call, 0), List());

    Value ranks = List();
    for (const Raid::Share& share : raid->Ranking(call))
        ranks.Add(List(share.id, share.name, ranks.Size() + 1, RelevanceOf(call, share.id), share.damage));
    const Value booty = raid->Owes(call.player.id) ? Reward(call, *raid) : CollectBooty(call, {});
    return List(booty, LenderRecord(call, raid->raiders.at(call.player.id).supporter), ranks);
}

const Subject raidRules({
    {"/raid/list", ListBosses},
    {"/raid/join", Join},
    {"/raid_battle/start", Start},
    {"/raid_battle/update", Update},
    {"/raid_battle/continue", Continue},
    {"/raid_battle/pullout", PullOut},
    {"/raid_battle/result", Result},
});

} // namespace

} // namespace server
