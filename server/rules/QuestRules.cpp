// Playing a quest: /quest/start rolls the drops, /quest/battle takes the AP, /quest/end pays out.
//
// The client's word on how the battle went is believed. The rewards grow with the level of its monsters.

#include "server/base/Days.h"
#include "server/rules/Booty.h"
#include "server/rules/Deeds.h"
#include "server/rules/Events.h"
#include "server/rules/Friends.h"
#include "server/rules/Levels.h"
#include "server/rules/Quests.h"
#include "server/rules/Records.h"
#include "server/rules/Stock.h"
#include "server/rules/Users.h"

#include <fmt/format.h>

namespace server {
namespace {

// Takes a quest from the request to its rewards. MayPlay judges whether it can be played, and
// Start keeps the run with its drops in the player, where BeginBattle and Continue change it and
// End takes it out again. Charge takes the cost once for each run, from whichever of BeginBattle
// and End reaches it first. Skip does it all in one request with a run that is not kept, and
// shares Win with End for the rewards.
constexpr int BasePlayerExp = 28; // a new rank fills the AP up, so it must cost some quests once the first are reached
constexpr int PlayerExpPerLevel = 2;
constexpr int UnitExpPerLevel = 150;
// This floor matters at level 1, where it lifts 150 to 210; level 2 already gives 300.
constexpr int LeastUnitExp = 210;
constexpr int BaseGold = 900;
constexpr int GoldPerLevel = 100;
constexpr int PursePerLevel = 400;
constexpr int DiamondsInAPurse = 5;
constexpr int MaxSkips = 99;
constexpr int QuestThatMustBeLost = 121;

// The client sends these as numbers, so the order counts: 0 won, 1 given up, 2 defeated.
enum class Outcome { Won, GivenUp, Defeated };

using MissionFlags = std::array<bool, Missions>;

const Row& QuestOf(Call& call, const QuestRun& run)
{
    return call.tables.RowOrEmpty(Master::Quests, run.questId);
}

const Row& BattleOf(Call& call, const QuestRun& run)
{
    return BattleOf(call, run.questId, run.isHard);
}

// From the first five positions of a start or a skip request.
QuestRun RequestedRun(Call& call)
{
    constexpr int MainHard = 1, EventHard = 4;
    const int type = call.request[0].Int();
    call.PartyNumber(call.request[2].Int());
    return {.questId = call.request[1].Int(),
        .isHard = type == MainHard || type == EventHard,
        .party = call.request[2].Int(),
        .supporter = call.request[4].Long(),
        .device = call.device};
}

int ApCost(Call& call, const QuestRun& run)
{
    const int cost = BattleOf(call, run).Int("ap");
    // Halving rounds down but not below 1: 7 becomes 3, and 1 stays 1.
    return call.File("/shared/halfAp").Bool() ? std::max(1, cost / 2) : cost;
}

// The order of the tests is part of the answer. NoOpen and SystemMax come before a lack of room or
// AP, and Win relies on it to offer a retry when just those are lacking. The day's limit and the
// AP must cover all the rounds asked for.
SubResult MayPlay(Call& call, const QuestRun& run, int times)
{
    const int limit = QuestOf(call, run).Int(run.isHard ? "try_day_count_hard" : "try_day_count");
    if (!CanBeFought(call, BattleOf(call, run)) || !IsOpen(call, run.questId, run.isHard))
        return SubResult::NoOpen;
    // A limit of 0 means none. With a limit of 3 and 2 tries made, 1 more passes and 2 are
    // refused.
    if (limit > 0 && TriesToday(call, run.questId, run.isHard) + times > limit)
        return SubResult::SystemMax;
    if (!HasRoomForEquipment(call.player))
        return SubResult::EquipmentMax;
    return HasAp(call, ApCost(call, run) * times) ? SubResult::Success : SubResult::NoStamina;
}

// Unlike RecordOf this creates a missing record and gives a reference to write through.
QuestRecord& KeptRecord(Player& player, const QuestRun& run)
{
    return (run.isHard ? player.progress.hardQuests : player.progress.quests)[run.questId];
}

void Charge(Call& call, QuestRun& run, int times)
{
    // A second call for the same run changes nothing, so End can make it after BeginBattle has
    // charged.
    if (std::exchange(run.isPaid, true))
        return;
    AddAp(call, -ApCost(call, run) * times);
    // The tries are read before lastDay moves to today. The other way round, 3 tries of yesterday
    // would count as today's and make 4 instead of 1.
    const int tries = TriesToday(call, run.questId, run.isHard) + times;
    KeptRecord(call.player, run).triesThatDay = tries;
    KeptRecord(call.player, run).lastDay = DayOf(call.now);
}

// In a gold event each wave also leaves a purse, and the first win finds diamonds in the last.
std::vector<Drop> RollQuestDrops(Call& call, const QuestRun& run, bool isFirstClear)
{
    const Row& battle = BattleOf(call, run);
    std::vector<Drop> drops = RollDrops(call, battle, isFirstClear);
    const int event = QuestOf(call, run).Int("event_id");
    if (event == 0 || call.tables.At(Master::Events, event).Text("event_type") != "GOLD")
        return drops;
    const int waves = static_cast<int>(WavesOf(call, battle).size());
    for (int wave = 1; wave <= waves; ++wave)
        drops.push_back({wave, 1, {Kind::Gold, 0, PursePerLevel * LevelOf(call, battle)}});
    if (isFirstClear)
        drops.push_back({waves, 1, {Kind::Diamond, 0, DiamondsInAPurse}});
    return drops;
}

// Those of a battle that an update has taken can be achieved when it is back.
Value RewardMissions(Call& call, const QuestRun& run, const MissionFlags& achieved)
{
    const Row& battle = BattleOf(call, run);
    Value records = List();
    for (int mission = 0; mission < Missions; ++mission) {
        bool& isDone = KeptRecord(call.player, run).missions[mission];
        // The exchange marks the mission and must come last, so that a missing battle leaves it
        // unmarked. A mission done before is not new and brings 0 diamonds.
        const bool isNew = achieved[mission] && battle.Int("battle_id") != 0 && !std::exchange(isDone, true);
        const int diamonds = isNew ? battle.Int(fmt::format("reward{}", mission + 1)) : 0;
        Give(call, {Kind::Diamond, 0, diamonds});
        records.Add(List(isDone, diamonds));
    }
    return records;
}

// The ten positions that the end of a quest and a skip share.
Value Win(Call& call, const QuestRun& run, const MissionFlags& achieved, int times)
{
    CountVictory(call, BattleOf(call, run), times);
    // At level 20 one round brings 28 + 2 * 20 = 68 player exp and 900 + 100 * 20 = 2900 gold.
    const int level = LevelOf(call, BattleOf(call, run));
    const int exp = (BasePlayerExp + PlayerExpPerLevel * level) * times;
    const int gold = (BaseGold + GoldPerLevel * level) * times;
    // Marks the clear and remembers how it stood before. HiddenQuestBehind below needs the mark,
    // as this may be the last quest it waits for.
    const bool isFirstClear = !std::exchange(KeptRecord(call.player, run).isCleared, true);
    AddPlayerExp(call, exp);
    Give(call, {Kind::Gold, 0, gold});
    const int goldBeforeBooty = call.player.gold; // the client adds what the chests hold

    const Value missions = RewardMissions(call, run, achieved);
    const Value units =
        RewardUnits(call, call.PartyNumber(run.party), std::max(LeastUnitExp, UnitExpPerLevel * level) * times);
    const Value eventPoints =
        EarnEventPoints(call, QuestOf(call, run), BattleOf(call, run).Int("ap"), call.PartyNumber(run.party), times);
    const Value booty = CollectBooty(call, run.drops);
    // Both callers have charged the run by now, so this try counts towards the day's limit.
    const SubResult again = MayPlay(call, run, 1);
    const bool canRetry = again != SubResult::NoOpen && again != SubResult::SystemMax;
    const int appeared = isFirstClear && !run.isHard ? HiddenQuestBehind(call, run.questId) : 0;
    return List(SubResult::Success, missions, List(call.player.exp, exp), units, List(goldBeforeBooty, gold),
        eventPoints, booty, LenderRecord(call, run.supporter), canRetry, appeared);
}

QuestRun& RunningQuest(Call& call)
{
    Require(call.player.run.questId != 0, "no quest is running");
    return call.player.run;
}

// A quest that was still running is given up by this.
Value Start(Call& call)
{
    QuestRun run = RequestedRun(call);
    const SubResult result = MayPlay(call, run, 1);
    // A refused request leaves an earlier run as it was; a successful one replaces it.
    if (result == SubResult::Success) {
        run.drops = RollQuestDrops(call, run, !RecordOf(call.player, run.questId, run.isHard).isCleared);
        call.player.run = run;
    }
    return List(result, ApRecord(call, ApCost(call, run)), ListOf(run.drops, DropRecord));
}

Value BeginBattle(Call& call)
{
    QuestRun& run = RunningQuest(call);
    Require(call.request[1] == run.questId, "another quest was started");
    Charge(call, run, 1);
    return List(SubResult::Success, ApRecord(call, ApCost(call, run)));
}

Value Continue(Call& call)
{
    QuestRun& run = RunningQuest(call);
    const int limit = BattleOf(call, run).Int("continue_limit"); // negative: any number
    SubResult result = SubResult::Success;
    // The limit is tested before paying, so no diamonds are spent once it is reached. With a limit
    // of 3 and 3 continues, the reply says 0 left.
    if (limit >= 0 && run.continues >= limit)
        result = SubResult::SystemMax;
    else if (PayDiamonds(call.player, call.tables.Constant("CONTINUE_DIAMOND_COST")))
        ++run.continues;
    else
        result = SubResult::NoDiamond;
    return List(result, call.player.paidDiamonds, call.player.freeDiamonds, limit < 0 ? limit : limit - run.continues);
}

// Only this mission tells whether anybody fell. Once achieved in a battle it is always reported so, and believed.
bool IsFlawless(const Row& battle, const MissionFlags& achieved)
{
    constexpr int NobodyFalls = 2;
    for (int mission = 0; mission < Missions; ++mission) {
        if (achieved[mission] && battle.Int(fmt::format("mission{}_id", mission + 1)) == NobodyFalls)
            return true;
    }
    return false;
}

// The defeat brings all missions, or the chapter could never be complete. Their diamonds come as a present, since the
// reply to a defeat tells of none.
void HonourDefeat(Call& call, const QuestRun& run)
{
    QuestRecord& record = KeptRecord(call.player, run);
    record.isCleared = true;
    int diamonds = 0;
    for (int mission = 0; mission < Missions; ++mission) {
        // Missions done before are passed over, so another defeat adds up to 0 and sends no
        // present.
        if (!std::exchange(record.missions[mission], true))
            diamonds += BattleOf(call, run).Int(fmt::format("reward{}", mission + 1));
    }
    if (diamonds > 0) {
        const std::string quest = QuestOf(call, run).Text("quest_name");
        SendPresent(call, {Kind::Diamond, 0, diamonds}, quest + "のミッション報酬", Present::Source::Operator);
    }
}

Value End(Call& call)
{
    const auto outcome = static_cast<Outcome>(call.request[0].Int());
    // The run is taken out first, so a repeated request finds quest id 0 and cannot be paid a
    // second time.
    QuestRun run = std::exchange(call.player.run, {});
    if (run.questId == 0)
        return List(SubResult::AlreadyExecuted);
    if (outcome == Outcome::Defeated && run.questId == QuestThatMustBeLost)
        HonourDefeat(call, run);
    // Giving up gets the same answer as a defeat. Neither is charged here, and AP taken by
    // BeginBattle is not given back.
    if (outcome != Outcome::Won)
        return List(SubResult::Defeat);

    Charge(call, run, 1);
    const auto achieved = Restore<MissionFlags>(call.request[1]);
    if (IsFlawless(BattleOf(call, run), achieved))
        CountDeed(call, "flawless wins");
    return Win(call, run, achieved, 1);
}

// Those with a due date go first.
std::vector<Goods> TicketsFor(Call& call, int times)
{
    std::vector<Goods> price = SkipTickets(call);
    for (Goods& tickets : price) {
        const bool isLast = &tickets == &price.back();
        // For 5 rounds with 2 event tickets held, 2 come from those and the last entry gets the
        // other 3. It may ask for more than the player has, which Pay then refuses.
        tickets.count = isLast ? times : std::min(times, Count(call.player, tickets.kind, tickets.id));
        times -= tickets.count;
    }
    // Removed after the loop, which tells the last entry by its address.
    std::erase_if(price, [](const Goods& tickets) { return tickets.count == 0; });
    return price;
}

Value Skip(Call& call)
{
    constexpr size_t PositionsBeforeAp = 11;
    QuestRun run = RequestedRun(call);
    const int times = Amount(call.request[5]);
    const MissionFlags missions = RecordOf(call.player, run.questId, run.isHard).missions;
    // With each mission already done in this mode, Win finds no new one and pays no mission
    // diamonds.
    Require(times <= MaxSkips && std::ranges::all_of(missions, std::identity()), "the quest cannot be skipped");

    SubResult result = run.questId == QuestThatMustBeLost ? SubResult::NoOpen : MayPlay(call, run, times);
    const std::vector<Goods> price = TicketsFor(call, times);
    if (result == SubResult::Success && !Pay(call.player, price))
        result = SubResult::NoItem;

    Value reply = List(result);
    if (result == SubResult::Success) {
        // Each round rolls drops of its own into the run, while Win multiplies exp and gold by the
        // number of rounds.
        for (int round = 0; round < times; ++round)
            std::ranges::copy(RollQuestDrops(call, run, false), std::back_inserter(run.drops));
        // Comes before Win, whose question about a retry must see these rounds counted.
        Charge(call, run, times);
        reply = Win(call, run, missions, times);
        reply.Add(ListOf(price, [&](const Goods& tickets) {
            return List(tickets.id, Count(call.player, tickets.kind, tickets.id), tickets.count);
        }));
    }
    // Win fills ten positions and the tickets make eleven. A refusal has just one and is padded,
    // so the AP stands in the twelfth either way.
    reply.Items().resize(PositionsBeforeAp);
    reply.Add(ApRecord(call, 0));
    return reply;
}

} // namespace

// The highest of the three level columns over all waves, and at least 1.
int LevelOf(Call& call, const Row& battle)
{
    int level = 1;
    for (const Row* wave : WavesOf(call, battle))
        level = std::max({level, wave->Int("level1"), wave->Int("level2"), wave->Int("level3")});
    return level;
}

// Each unit gets the full exp, not a share. Slots without an owned unit leave no record, so each
// record names its slot.
Value RewardUnits(Call& call, const Party& party, int exp)
{
    Value records = List();
    for (int slot = 0; slot < PartySize; ++slot) {
        if (const int64_t id = party.units[slot]; call.player.units.contains(id)) {
            const int64_t added = AddUnitExp(call, id, exp);
            records.Add(List(id, id, call.OwnedUnit(id).exp, added, slot));
        }
    }
    return records;
}

// The first of them all for an id that nobody has.
Value LenderRecord(Call& call, int64_t id)
{
    const Users users(call);
    // The fallback takes the first user, so there must be at least one.
    const User& user = users.Find(id) ? *users.Find(id) : users.all.begin()->second;
    return List(user.id, user.name, user.rank, user.partner, user.title, user.titleValue, RelevanceOf(call, user.id),
        user.summon, user.arousal, user.lastLogin);
}

const Subject questRules({
    {"/quest/start", Start},
    {"/quest/battle", BeginBattle},
    {"/quest/continue", Continue},
    {"/quest/end", End},
    {"/quest/skip", Skip},
});

} // namespace server
