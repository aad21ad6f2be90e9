// A union battle's requests. The host pays the AP at the start; items and drop boosts are paid only with the rewards.

#include "server/base/Days.h"
#include "server/rules/Booty.h"
#include "server/rules/Deeds.h"
#include "server/rules/Friends.h"
#include "server/rules/Levels.h"
#include "server/rules/Quests.h"
#include "server/rules/Records.h"
#include "server/rules/Stock.h"
#include "server/rules/UnionBattle.h"

#include <utility>

namespace server {
namespace {

// Answers the requests of a union battle, from the loading screen to the rewards. Each handler
// first calls TakeSeat, which finds or creates the shared battle, brings it up to date and marks
// the caller as seen. A member goes through Ready and Start, then polls with Update, and ends with
// Result; `entry`, `state` and `isRewarded` keep that order. Update folds the reported figures
// into the battle, and StateRecord answers with the shared state and the news kept for that member
// alone.
constexpr double PollSeconds = 1;
constexpr int LongestWaitForMembers = 20;
constexpr int DropRolls = 3;
// Holds for the statuses and the poisons separately, as PutStatus checks the one list it is given.
constexpr size_t MostStatuses = 36;
constexpr int PlayerExpPerLevel = 10, UnitExpPerLevel = 200, GoldPerLevel = 300;

enum class Connection { Normal, Disconnected, Retired };
using Entry = Fighter::Entry;

const Row& BossOf(Call& call, int questId)
{
    // A quest without waves looks up id 0 instead of reaching into an empty vector.
    const std::vector<const Row*> waves = WavesOf(call, BattleOf(call, questId));
    return call.tables.RowOrEmpty(Master::Monsters, waves.empty() ? 0 : waves[0]->Int("monster2_id"));
}

UnionBattle NewBattle(Call& call, const Room& room)
{
    UnionBattle battle;
    battle.questId = room.questId;
    battle.difficulty = call.tables.At(Master::Quests, room.questId).Int("coop_diff");
    battle.called = call.now;
    battle.continueLimit = BattleOf(call, room.questId).Int("continue_limit");
    for (int slot = 0; slot < RoomSize; ++slot) {
        const RoomMember& member = room.members[slot];
        // Nobody sends requests for a sample player, so it is in Battle from the beginning. Empty
        // places are copied too; their id 0 keeps them out of IsIn.
        battle.fighters[slot] = {
            .who = member, .entry = member.isSample ? Entry::Battle : Entry::Loading, .hp = member.hp};
        // Silence is counted from the creation of the battle, not from what the room last noted.
        battle.fighters[slot].who.seen = call.now;
    }
    return battle;
}

// The caller's place in the battle that the request names. Who has none is refused.
struct Seat {
    UnionBattle& battle;
    const Row& boss;
    int slot;
    Fighter& self;
};

Seat TakeSeat(Call& call)
{
    const Room& room = StartedRoom(call, call.request[0].Long());
    auto& battles = call.commons.Edit<UnionBattles>().bySession;
    if (!battles.contains(room.session)) {
        // Old battles are swept only when a new one is made. A member of one still within its day
        // finds it with its outcome.
        std::erase_if(battles, [&](const auto& entry) { return entry.second.called < call.now - Day; });
        battles[room.session] = NewBattle(call, room);
    }
    UnionBattle& battle = battles[room.session];
    // A battle that is over passes even if its boss can no longer be fought, so its outcome and
    // rewards can still be fetched.
    Require(battle.state != UnionState::Battle || CanBeFought(call, BattleOf(call, room.questId)),
        "an update has taken the boss");
    const int slot = room.SlotOf(call.player.id);
    // The seat holds references into the map. They stay valid because std::map does not move its
    // entries when others come or go.
    const Seat seat{battle, BossOf(call, room.questId), slot, battle.fighters[slot]};
    // The battle catches up while `seen` still holds the time of the caller's previous request;
    // only then does this request end their silence.
    battle.CatchUp(seat.boss, call.now);
    seat.self.who.seen = call.now;
    return seat;
}

// What is told

Connection ConnectionOf(Call& call, const Fighter& fighter)
{
    if (fighter.entry == Entry::Retired)
        return Connection::Retired;
    // The limit itself still counts as connected: 15 seconds of silence are Normal, 16 are
    // Disconnected.
    const bool isSilent = !fighter.who.isSample && call.now - fighter.who.seen > UnionBattle::SilenceUntilDisconnected;
    return isSilent ? Connection::Disconnected : Connection::Normal;
}

// Nobody hears of a special action that was over before they asked.
Value BossRecord(const Seat& seat)
{
    const UnionBattle& battle = seat.battle;
    // Notes which action this member has been told of. TakeFigures accepts their block points only
    // for that one.
    if (battle.hasAura)
        seat.self.auraTold = battle.auras;
    // With no action announced, an `actionEnd` that is not after `auraEnd` means that none
    // followed the last aura, and 0 block points are told as left. Before the first aura both are
    // 0, which gives the same.
    const bool wasPrevented = !battle.hasAura && battle.actionEnd <= battle.auraEnd;
    const auto status = [&](const BossStatus& one) {
        return List(one.type, one.skillId, one.giver, battle.Left(one.until), one.percent);
    };
    const auto poison = [&](const BossStatus& one) {
        return List(one.type, one.skillId, one.percent, battle.Left(one.until), 10);
    };
    return List(battle.BossHp(seat.boss), battle.breaks, battle.Left(battle.breakEnd),
        battle.Sum(&Fighter::breakPoints), battle.berserks, battle.Left(battle.berserkEnd),
        List(seat.self.auraTold, battle.Left(battle.auraEnd), wasPrevented ? 0 : battle.BlockPointsLeft(seat.boss),
            battle.Left(battle.actionEnd), battle.actions),
        ListOf(battle.statuses, status), ListOf(battle.poisons, poison));
}

Value BurstRecords(const std::vector<BurstEntry>& entries)
{
    return ListOf(entries, [](const BurstEntry& entry) { return List(entry.slot, entry.summonId); });
}

Value OtherRecords(Call& call, const Seat& seat, const UnionNews& news)
{
    Value records = List();
    for (int slot = 0; slot < RoomSize; ++slot) {
        // Leaves out the caller and the empty places. Retired members stay in the list, and
        // ConnectionOf marks them as such.
        if (const Fighter& other = seat.battle.fighters[slot]; slot != seat.slot && other.who.id != 0) {
            records.Add(List(slot, ConnectionOf(call, other), other.entry, other.hp, other.damage,
                other.isSummonReady[0], other.isSummonReady[1], news.stamps[slot], other.cheers));
        }
    }
    return records;
}

// Rolled when the member first hears of the victory.
const std::vector<Drop>& DropsOf(Call& call, const Seat& seat)
{
    // Once there are drops they are kept, so later polls and Result see the same ones, and the
    // chests shown are those that are given. Retired members get none.
    if (seat.battle.state == UnionState::Success && seat.self.IsIn() && seat.self.drops.empty()) {
        for (int roll = 0; roll < DropRolls; ++roll) {
            const std::vector<Drop> drops = RollDrops(call, BattleOf(call, seat.battle.questId), false);
            seat.self.drops.insert(seat.self.drops.end(), drops.begin(), drops.end());
        }
    }
    return seat.self.drops;
}

Value ChestCounts(const std::vector<Drop>& drops)
{
    // The `at` calls below throw for a chest outside 0 to 4 or a motion outside 0 to 2. Two drops
    // with chest 1 and motion 0 make counts[1][0] 2.
    std::array<std::array<int, 3>, 5> counts{}; // by chest and motion
    for (const Drop& drop : drops) {
        const Value record = DropRecord(drop);
        ++counts.at(record[2].Int()).at(record[3].Int());
    }
    return Store(counts);
}

Value StateRecord(Call& call, const Seat& seat)
{
    const UnionBattle& battle = seat.battle;
    // Takes the news and empties it in one step, so the next reply does not repeat it. The parts
    // below must read this copy, as the member's own is already blank.
    const UnionNews news = std::exchange(seat.self.news, {});
    // The battle's clock begins at 0, so the time left is simply counted from the limit: at clock
    // 130 it is 470.
    return List(battle.state, PollSeconds, battle.Left(UnionBattle::TimeLimit), BossRecord(seat),
        List(battle.Left(battle.burstEnd), BurstRecords(battle.burst)),
        List(news.burstDamage, BurstRecords(news.burst)),
        List(ConnectionOf(call, seat.self), seat.self.entry, battle.Left(seat.self.cheerAt)),
        OtherRecords(call, seat, news),
        ListOf(news.feats, [](const Feat& feat) { return List(feat.type, feat.slot, feat.id); }),
        ChestCounts(DropsOf(call, seat)), List(battle.Left(battle.continueEnd), battle.continues));
}

// Beginning

Value Ready(Call& call)
{
    const auto [battle, boss, slot, self] = TakeSeat(call);
    // Relies on the order of the enumerators: a late request neither throws a fighting member back
    // to Ready nor brings back a retired one.
    self.entry = std::max(self.entry, Entry::Ready);
    const auto entered = std::ranges::count_if(battle.fighters, &Fighter::IsIn);
    const auto ready = std::ranges::count_if(
        battle.fighters, [](const Fighter& one) { return one.IsIn() && one.entry != Entry::Loading; });
    // Counted from the first member's asking: called at 1000 and asked at 1008 with two of three
    // ready, the reply is 12, 2, 3. From 1020 on the wait is 0, whoever is missing.
    const int64_t wait = std::max<int64_t>(battle.called + LongestWaitForMembers - call.now, 0);
    return List(ready == entered || battle.began != 0 ? 0 : wait, ready, entered);
}

int ApCost(Call& call, const Seat& seat)
{
    return seat.slot == 0 ? BattleOf(call, seat.battle.questId).Int("ap") : 0;
}

// Also for a member who comes back.
Value Start(Call& call)
{
    const Seat seat = TakeSeat(call);
    // The AP is charged only on the step into Battle, so coming back costs nothing. Retired ranks
    // above Battle, so a retired member stays retired.
    if (seat.self.entry < Entry::Battle) {
        seat.self.entry = Entry::Battle;
        AddAp(call, -ApCost(call, seat));
    }
    if (seat.battle.began == 0)
        seat.battle.began = call.now;
    // Whoever comes back begins with a blank slate: old news is dropped, and their block points
    // count only after StateRecord below, or a later one, has told them of a running action.
    seat.self.auraTold = 0;
    seat.self.news = {};

    Value members = List();
    for (int slot = 0; slot < RoomSize; ++slot) {
        if (const RoomMember& who = seat.battle.fighters[slot].who; who.id != 0)
            members.Add(List(slot, who.name, who.hp, who.summon.id, who.support.id));
    }
    return List(
        seat.slot, members, StateRecord(call, seat), seat.battle.continueLimit, ApRecord(call, ApCost(call, seat)));
}

// Fighting

void Raise(int& total, const Value& reported)
{
    // A late report with a smaller total changes nothing: 500 after 800 leaves 800.
    total = std::max(total, reported.Int());
}

void TakeFigures(const Seat& seat, const Value& report)
{
    Fighter& self = seat.self;
    // Looks at the hp from before this report. While the member stands, the time moves along, at
    // clock 100 to 130; after the report that brings them down it stays fixed.
    if (self.hp > 0)
        self.cheerAt = seat.battle.clock + UnionBattle::CheerSeconds;
    // Must come before the hp, which is judged by the new number of falls.
    Raise(self.falls, report[14]);
    const int hp = static_cast<int>(std::clamp<int64_t>(report[1].Long(), 0, INT32_MAX));
    // An hp of 0 is believed only if the member fell more often than the battle was continued.
    // With one fall and no continue, 1 > 0 and it is taken; after a continue, 1 > 1 fails, so a
    // late report from before it cannot put them down again.
    if (hp > 0 || self.falls > seat.battle.continues)
        self.hp = hp;
    Raise(self.damage, report[2]);
    Raise(self.healed, report[3]);
    Raise(self.breakPoints, report[4]);
    // A member last told of action 2 cannot add to the block points against action 3.
    if (seat.battle.hasAura && self.auraTold == seat.battle.auras)
        Raise(self.blockPoints, report[5]);
    self.isSummonReady = {report[7].Bool(), report[8].Bool()};
}

// It takes the place of the one of its type and skill. Without time it only ends that one.
void PutStatus(const UnionBattle& battle, std::vector<BossStatus>& list, BossStatus status, int seconds)
{
    std::erase_if(
        list, [&](const BossStatus& old) { return old.type == status.type && old.skillId == status.skillId; });
    // The reported seconds are kept between 0 and the length of a battle, so the sum cannot run
    // away.
    status.until = battle.clock + std::clamp(seconds, 0, UnionBattle::TimeLimit);
    // The old entry is already gone here, so a renewal finds room even in a full list: 36 become
    // 35, then 36 again.
    if (seconds > 0 && list.size() < MostStatuses)
        list.push_back(status);
}

void TakeStatuses(UnionBattle& battle, const Value& statuses, const Value& poisons)
{
    for (const Value& one : statuses.Items()) {
        const BossStatus status{one[1].Int(), one[2].Int(), one[4].Int(), one[5].Int()};
        const bool isRemoval = one[0] == 0;
        // A removal clears the type and skill from both lists, since it does not say which one
        // holds them.
        if (isRemoval)
            PutStatus(battle, battle.poisons, status, 0);
        // An addition without time is skipped here, because PutStatus would take it as the end of
        // the status that is running.
        if (isRemoval || one[3].Int() > 0)
            PutStatus(battle, battle.statuses, status, isRemoval ? 0 : one[3].Int());
    }
    for (const Value& one : poisons.Items()) {
        // Cut to 100 before the cast, so that it cannot overflow; 50.7 becomes 50. What is not
        // above 0, NaN included, becomes 0.
        const int percent = one[4].Real() > 0 ? static_cast<int>(std::min(one[4].Real(), 100.0)) : 0;
        PutStatus(battle, battle.poisons, {one[0].Int(), one[1].Int(), 0, percent}, one[3].Int());
    }
}

void TakeDeeds(Call& call, const Seat& seat, const Value& report)
{
    // Ids that the table does not know are passed over, which also covers a report without a
    // summon. Negative damage counts as none.
    if (const int id = report[6][0].Int(); call.tables.Has(Master::Summons, id))
        seat.battle.Summon(seat.slot, id, std::max(report[6][1].Int(), 0));
    TakeStatuses(seat.battle, report[9], report[10]);
    if (const int stamp = report[11].Int(); call.tables.Has(Master::Stamps, stamp))
        seat.battle.ShowStamp(seat.slot, stamp);
    if (report[12].Bool())
        seat.battle.Cheer(seat.slot);
    // The slot is the caller's own and not read from the report, so nobody can announce for
    // another member.
    for (const Value& feat : report[13].Items())
        seat.battle.Announce({static_cast<Feat::Type>(feat[0].Int()), seat.slot, feat[1].Int()});
}

Value Update(Call& call)
{
    const Seat seat = TakeSeat(call);
    // Retired members pass too. They still hear the state, but their figures are no longer taken.
    Require(seat.self.entry >= Entry::Battle, "the battle has not been started");
    if (seat.battle.state == UnionState::Battle && seat.self.IsIn()) {
        TakeFigures(seat, call.request);
        TakeDeeds(call, seat, call.request);
        seat.battle.Judge(seat.boss);
        // Counted before the second CatchUp, as the clock must not fall behind a member's polls;
        // the one in TakeSeat did not know of this poll.
        ++seat.self.polls;
        seat.battle.CatchUp(seat.boss, call.now);
    }
    return StateRecord(call, seat);
}

Value Continue(Call& call)
{
    const auto [battle, boss, slot, self] = TakeSeat(call);
    Require(slot == 0, "only the host may do this");
    SubResult result = SubResult::Success;
    // Payment is tried last, so a battle that is over or out of continues costs nothing. Without a
    // limit ContinuesLeft is -1, not 0, and passes.
    if (battle.state != UnionState::Battle)
        result = SubResult::NoOpen;
    else if (battle.ContinuesLeft() == 0)
        result = SubResult::SystemMax;
    else if (PayDiamonds(call.player, call.tables.Constant("CONTINUE_DIAMOND_COST")))
        battle.Continue();
    else
        result = SubResult::NoDiamond;
    return List(result, battle.state, battle.ContinuesLeft(), call.player.paidDiamonds, call.player.freeDiamonds);
}

Value Retire(Call& call)
{
    const Seat seat = TakeSeat(call);
    seat.battle.Retire(seat.slot, UnionState::HostRetired);
    // Judged at once, so that the state in the reply already takes the retirement into account.
    seat.battle.Judge(seat.boss);
    return List(SubResult::Success, seat.battle.state);
}

// The rewards

Value PayEntry(Call& call, const Seat& seat)
{
    Value records = List();
    for (const Goods& item : seat.slot == 0 ? EntryItems(call, seat.battle.questId) : std::vector<Goods>()) {
        // Items are paid one by one: one that cannot be paid is told with 0 and holds up neither
        // the others nor the rewards.
        const bool isPaid = Pay(call.player, {item});
        records.Add(List(item.id, Count(call.player, Kind::Item, item.id), isPaid ? item.count : 0));
    }
    return records;
}

std::vector<Drop> AllDrops(Call& call, const Seat& seat)
{
    // Must come first: it rolls the drops if no poll has done so yet, and ExtraDrops fills the
    // boost boxes from them.
    std::vector<Drop> drops = DropsOf(call, seat);
    std::ranges::copy(ExtraDrops(call, seat.battle, seat.self), std::back_inserter(drops));
    return drops;
}

Value Ranking(Call& call, const UnionBattle& battle)
{
    return ListOf(battle.Ranking(), [&](const Fighter* one) {
        return List(one->who.id, one->who.name, RelevanceOf(call, one->who.id), one->damage);
    });
}

// Asked again, it tells the ranking and gives nothing.
Value Result(Call& call)
{
    const Seat seat = TakeSeat(call);
    Require(seat.battle.state == UnionState::Success && seat.self.entry == Entry::Battle, "nothing was won");
    // Sets the mark and learns its old value in one step.
    const bool isFirst = !std::exchange(seat.self.isRewarded, true);
    const Row& row = BattleOf(call, seat.battle.questId);
    // Level 0 turns a repeated request into the same reply with nothing in it. At level 20 the
    // first one gives 200 player exp, 4000 unit exp and 6000 gold.
    const int level = isFirst ? LevelOf(call, row) : 0;
    if (isFirst) {
        CountVictory(call, row, 1);
        CountDeed(call, "unions");
        for (const Fighter& fighter : seat.battle.fighters)
            RememberMeeting(call, fighter.who.id);
    }
    AddPlayerExp(call, PlayerExpPerLevel * level);
    Give(call, {Kind::Gold, 0, GoldPerLevel * level});

    Party party;
    // The exp goes to the units noted for this battle, even if the player has changed their party
    // since.
    std::ranges::copy(seat.self.who.units, party.units.begin());
    const Value units = RewardUnits(call, party, UnitExpPerLevel * level);
    const Value items = isFirst ? PayEntry(call, seat) : List();
    const Value booty = CollectBooty(call, isFirst ? AllDrops(call, seat) : std::vector<Drop>());
    const Value noEventPoints = List();
    return List(ApRecord(call, ApCost(call, seat)), List(call.player.exp, PlayerExpPerLevel * level), units,
        List(call.player.gold, GoldPerLevel * level), items, noEventPoints, booty,
        LenderRecord(call, seat.self.who.lender), Ranking(call, seat.battle));
}

const Subject unionBattleRules({{"/coop/ready", Ready}, {"/coop/start", Start}, {"/coop/update", Update},
    {"/coop/continue", Continue}, {"/coop/retire", Retire}, {"/coop/result", Result}});

} // namespace

Value UnionBattleRecord(Call& call)
{
    constexpr int None = 0, Running = 1, Won = 2;
    const auto& battles = call.commons.Edit<UnionBattles>().bySession;
    // The highest session comes first, and the first started room with the player in it decides;
    // older ones are not looked at.
    for (const auto& [session, room] : Rooms::Current(call).bySession | std::views::reverse) {
        const int slot = room.SlotOf(call.player.id);
        if (room.state != Room::State::Started || slot < 0)
            continue;
        const bool canBeFought = CanBeFought(call, BattleOf(call, room.questId));
        if (!battles.contains(session)) // nobody has loaded it yet
            return canBeFought ? List(session, Running) : List(0, None);
        const UnionBattle& battle = battles.at(session);
        const Fighter& own = battle.fighters[slot];
        if (canBeFought && own.IsIn() && battle.state == UnionState::Battle)
            return List(session, Running);
        // Does not ask whether the boss can still be fought: a victory stays owed until it is
        // rewarded.
        const bool isOwed = own.entry == Entry::Battle && battle.state == UnionState::Success && !own.isRewarded;
        return isOwed ? List(session, Won) : List(0, None);
    }
    return List(0, None);
}

} // namespace server
