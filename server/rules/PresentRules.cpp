// The present box and the rewards of achievements, which are received alike.

#include "server/base/Days.h"
#include "server/rules/Deeds.h"
#include "server/rules/Events.h"
#include "server/rules/Levels.h"
#include "server/rules/Stock.h"

namespace server {
namespace {

// Hands out goods from two sources, the presents in the box and the rewards of achievements,
// through one Delivery that checks the room, gives the goods and builds the reply. A present stays
// in the box when it is received; its received time moves it from the waiting list to the history.
// For achievements, OpenChallenges works out what is open from the reward times, the tables and
// the progress. Receiving, counting and renewing a season build on that answer.
enum class Outcome { Success, Failed, TimeOver, AlreadyReceived, NoRoom };
enum class Tab { Limited, Main, Daily };

constexpr int ReceiveOne = 1;
constexpr int LastBeginnerMission = 30;
constexpr int64_t HistorySpan = 30 * Day;
constexpr size_t HistoryLength = 100;

// Builds one group of the reply, the kind and then its records. It must run after the goods were
// given, since units and summons are read back from the player to tell how they stand.
Value GroupOf(Call& call, const Receipt& receipt)
{
    const auto [kind, id, count] = receipt.goods;
    switch (kind) {
    case Kind::Unit: {
        const Unit& unit = call.player.units[id];
        return List(kind,
            List(id, receipt.isNew, unit.limit, receipt.addedLimit, unit.technic, receipt.addedTechnic, receipt.medals,
                0, call.now));
    }
    case Kind::Summon:
        return List(kind,
            List(id, receipt.isNew, call.player.summons[id].arousal, receipt.addedLimit, receipt.medals, call.now));
    case Kind::Weapon:
    case Kind::Accessory: return List(kind, List(List(receipt.uniqueId, id, call.now)));
    case Kind::Gold:
    case Kind::Diamond: return List(kind, List(List(count)));
    // The id is repeated in place of a count: 3 of id 7 become [[7], [7], [7]].
    case Kind::AutoItem: return List(kind, Value(Value::Array(count, List(id))));
    default: return List(kind, List(List(id, count, call.now)));
    }
}

// What a unit of the starlight exchange comes with.
int TechnicOf(Call& call, const Present& present)
{
    return present.source == Present::Source::Starlight ? call.tables.Constant("EXCHANGE_STARLIGHT_TECHNIC") : 0;
}

// Collects what one request receives. It succeeds when anything was received, else tells why the last was not.
struct Delivery {
    Call& call;
    // Stays Failed when no refusal was noted, as for an id that is not in the box. A later refusal
    // replaces an earlier one.
    Outcome refusal = Outcome::Failed;
    int received = 0;
    Value groups = List();

    bool IsNewCompanion(const Goods& goods) const
    {
        return (goods.kind == Kind::Unit && !call.player.units.contains(goods.id))
            || (goods.kind == Kind::Summon && !call.player.summons.contains(goods.id));
    }

    // Takes the goods whole or not at all: the room is checked for the full count before anything
    // is given. On false the caller must leave the present or reward unmarked, so that it can be
    // received later.
    bool Receive(Goods goods, int technic = 0)
    {
        if (IsEquipment(goods.kind) && !HasRoomForEquipment(call.player, goods.count)) {
            refusal = Outcome::NoRoom;
            return false;
        }
        // Someone new comes before the duplicates, as each record tells how they stand after it.
        if (goods.count > 1 && IsNewCompanion(goods)) {
            // With 3 of a unit that the player lacks, 1 is added here as new and the other 2
            // follow below.
            Add({goods.kind, goods.id}, technic);
            --goods.count;
        }
        Add(goods, technic);
        ++received;
        return true;
    }

    // The technic is added before GroupOf runs, because the group shows the unit's new total
    // beside the gain. For a technic of 10 and a receipt of 2 units, AddTechnic is asked for 20.
    void Add(const Goods& goods, int technic)
    {
        for (Receipt receipt : Give(call, goods)) {
            if (goods.kind == Kind::Unit)
                receipt.addedTechnic += AddTechnic(call, goods.id, technic * receipt.goods.count);
            groups.Add(GroupOf(call, receipt));
        }
    }

    Value Reply() const { return List(received > 0 ? Outcome::Success : refusal, received, groups); }
};

// One that the tables no longer have waits for its row.
bool IsWaiting(const Call& call, const Present& present)
{
    // A deadline of 0 means none, and the moment of the deadline itself is still in time.
    return present.received == 0 && (present.deadline == 0 || call.now <= present.deadline)
        && call.tables.Has(present.goods);
}

// The newest first, as the box shows no more than a hundred.
Value ListPresents(Call& call)
{
    Value records = List();
    for (const auto& [id, present] : std::views::reverse(call.player.presents)) {
        const Goods& goods = present.goods;
        if (IsWaiting(call, present)) {
            records.Add(List(id, goods.id, goods.kind, goods.count, present.title, present.message, present.sent,
                present.deadline, present.source));
        }
    }
    return records;
}

Value ListReceivedPresents(Call& call)
{
    std::vector<Present> received;
    for (const auto& [id, present] : call.player.presents) {
        if (present.received != 0 && present.received + HistorySpan >= call.now)
            received.push_back(present);
    }
    std::ranges::stable_sort(received, std::greater(), &Present::received);
    // The smaller size is taken, as a resize to a hundred would pad a shorter history with blank
    // presents.
    received.resize(std::min(received.size(), HistoryLength));
    return ListOf(received, [](const Present& present) {
        const Goods& goods = present.goods;
        return List(goods.id, goods.kind, goods.count, present.title, present.message, present.sent, present.received,
            present.source);
    });
}

bool IsTakenSingly(Kind kind)
{
    return kind == Kind::Unit || kind == Kind::Summon;
}

// An empty request asks for all but units and summons.
Value ReceivePresents(Call& call)
{
    Delivery delivery{call};
    const bool wantsAll = call.request.Size() == 0;
    for (auto& [id, present] : call.player.presents) {
        // When all are wanted, presents that are not waiting are passed over here. One asked for
        // by id goes on, so that the reply can tell why it is refused.
        if (wantsAll ? !IsWaiting(call, present) || IsTakenSingly(present.goods.kind) : id != call.request[1].Int())
            continue;
        // A lack of room does not end the loop, so other presents further on may still be
        // received. The refused one keeps its received time of 0 and goes on waiting.
        if (!IsWaiting(call, present))
            delivery.refusal = present.received != 0 ? Outcome::AlreadyReceived : Outcome::TimeOver;
        else if (delivery.Receive(present.goods, TechnicOf(call, present)))
            present.received = call.now;
    }
    return delivery.Reply();
}

struct Challenge {
    int id;
    Tab tab;
    int progress;
    bool isAchieved;
};

// Beginner missions travel with the main ones.
Tab TabOf(const Row& achievement)
{
    // The names follow the order of Tab's values. The fourth, BEGINNER, gives 3, which no Tab has,
    // and the next line turns it into Main.
    const auto tab =
        static_cast<Tab>(achievement.Enumerator("achievement_tab", {"LIMITED", "MAIN", "DAILY", "BEGINNER"}));
    return tab == Tab::Limited || tab == Tab::Daily ? tab : Tab::Main;
}

Span SpanOf(Tab tab)
{
    return tab == Tab::Limited ? Span::Season : tab == Tab::Daily ? Span::Day : Span::Ever;
}

Goods RewardOf(Call& call, int achievementId)
{
    const Row& reward = call.tables.At(Master::AchievementRewards, achievementId);
    return {reward.KindAt("reward_type"), reward.Int("target_mid"), reward.Int("reward_num")};
}

bool IsRewardKnown(Call& call, int achievementId)
{
    return call.tables.Has(Master::AchievementRewards, achievementId) && call.tables.Has(RewardOf(call, achievementId));
}

// Daily and lasting achievements share one map. A daily entry is not deleted when its day ends;
// IsRewarded compares the day instead.
std::map<int, int64_t>& RewardedIn(Span span, Progress& progress)
{
    return span == Span::Season ? progress.rewardedThisSeason : progress.rewardedAchievements;
}

bool IsRewarded(Call& call, int achievementId, Span span)
{
    const auto& rewarded = RewardedIn(span, call.player.progress);
    const auto found = rewarded.find(achievementId);
    return found != rewarded.end() && (span != Span::Day || DayOf(found->second) == DayOf(call.now));
}

// Of the beginner missions only the first one without its reward is open. A limited one that was achieved in time stays
// until the season is over.
std::vector<Challenge> OpenChallenges(Call& call)
{
    const int64_t seasonEnd = call.tables.SeasonEnd();
    std::vector<Challenge> open;
    for (const auto& [id, row] : call.tables.Rows(Master::Achievements)) {
        const Tab tab = TabOf(row);
        const bool isRewarded = IsRewarded(call, id, SpanOf(tab));
        // The beginner rule counts on rows with rising ids. With 1 to 4 rewarded, 5 enters the
        // empty list, and 6 is passed over because the list already holds 5.
        if (isRewarded || !IsRewardKnown(call, id) || (id <= LastBeginnerMission && !open.empty()))
            continue;
        const int target = row.Int("achievement_max_count"), progress = ProgressOf(call, id, SpanOf(tab));
        const bool isAchieved = progress >= target;
        if (tab != Tab::Limited || call.now <= (isAchieved ? seasonEnd : row.Long("end_time")))
            open.push_back({id, tab, std::min(progress, target), isAchieved});
    }
    return open;
}

// An empty request asks for every tab.
void AddToTab(const Call& call, Value& tabs, Tab tab, Value record)
{
    // The value of the tab is its position in the reply, so callers must pass three lists. A tab
    // that was not asked for stays an empty list.
    if (call.request.Size() == 0 || call.request[0] == tab)
        tabs.Items()[static_cast<size_t>(tab)].Add(std::move(record));
}

Value ListAchievements(Call& call)
{
    Value tabs = List(List(), List(), List());
    for (const Challenge& challenge : OpenChallenges(call)) {
        const int64_t end = call.tables.At(Master::Achievements, challenge.id).Long("end_time"); // of a limited one
        AddToTab(call, tabs, challenge.tab, List(challenge.id, challenge.progress, end));
    }
    return tabs;
}

Value ListRewardedAchievements(Call& call)
{
    Value tabs = List(List(), List(), List());
    for (const auto& [id, row] : call.tables.Rows(Master::Achievements)) {
        const auto& rewarded = RewardedIn(SpanOf(TabOf(row)), call.player.progress);
        if (const auto found = rewarded.find(id); found != rewarded.end())
            AddToTab(call, tabs, TabOf(row), List(id, found->second));
    }
    return tabs;
}

// A whole tab leaves units, summons and the beginner missions, which the player sees on a tab of their own.
Value ReceiveRewards(Call& call)
{
    Delivery delivery{call};
    // The list is made before anything is given, so receiving beginner mission 5 does not bring up
    // 6 within the same request.
    for (const Challenge& challenge : OpenChallenges(call)) {
        // The first position decides what the second one means: an achievement's id with
        // ReceiveOne, otherwise the number of a tab.
        const Value key = call.request[0].Int() == ReceiveOne ? Value(challenge.id) : Value(challenge.tab);
        if (!challenge.isAchieved || call.request[1] != key)
            continue;
        const Goods reward = RewardOf(call, challenge.id);
        const bool waitsForItsOwnTap = challenge.id <= LastBeginnerMission || IsTakenSingly(reward.kind);
        if (call.request[0].Int() != ReceiveOne && waitsForItsOwnTap)
            continue;
        if (delivery.Receive(reward))
            RewardedIn(SpanOf(challenge.tab), call.player.progress)[challenge.id] = call.now;
    }
    return delivery.Reply();
}

} // namespace

// Moves the reward times of limited achievements from the lasting map to the season's, where
// IsRewarded looks for them. For an id without a time, extract gives an empty handle and insert
// does nothing.
void FollowLimitedAchievements(Call& call)
{
    Progress& progress = call.player.progress;
    for (const auto& [id, row] : call.tables.Rows(Master::Achievements)) {
        if (TabOf(row) == Tab::Limited)
            progress.rewardedThisSeason.insert(progress.rewardedAchievements.extract(id));
    }
}

// Rewards that were achieved but not received go to the present box first, because clearing the
// counts and reward times below erases what OpenChallenges finds them by. It has to run before the
// season end in the tables has passed, as achieved limited ones are no longer listed after it.
void RenewLimitedAchievements(Call& call)
{
    for (const Challenge& challenge : OpenChallenges(call)) {
        if (challenge.tab == Tab::Limited && challenge.isAchieved) {
            const std::string name = call.tables.At(Master::Achievements, challenge.id).Text("achievement_name");
            SendPresent(call, RewardOf(call, challenge.id), "「" + name + "」の報酬", Present::Source::Operator);
        }
    }
    Progress& progress = call.player.progress;
    for (auto& [deed, count] : progress.deeds)
        count.thisSeason = 0;
    progress.rewardedThisSeason.clear();
}

int WaitingPresents(Call& call)
{
    return static_cast<int>(ListPresents(call).Size());
}

int WaitingAchievements(Call& call)
{
    return static_cast<int>(std::ranges::count_if(OpenChallenges(call), &Challenge::isAchieved));
}

// Gives -1 when no beginner mission is open. An open one can only be at the front, since
// OpenChallenges admits it just while its list is empty.
int BeginnerMissionsDone(Call& call)
{
    const auto& rewarded = call.player.progress.rewardedAchievements;
    // The map is sorted by id, so the distance to the first id above 30 counts the rewarded
    // beginner missions. With 1 to 4 rewarded and 5 achieved, the result is 4 + 1 = 5.
    const auto done = static_cast<int>(std::distance(rewarded.begin(), rewarded.upper_bound(LastBeginnerMission)));
    const std::vector<Challenge> open = OpenChallenges(call);
    if (open.empty() || open.front().id > LastBeginnerMission)
        return -1;
    return done + open.front().isAchieved; // also while its reward waits
}

const Subject presentRules({
    {"/present/list", ListPresents},
    {"/present/history", ListReceivedPresents},
    {"/present/receive", ReceivePresents},
    {"/achievement/list", ListAchievements},
    {"/achievement/history", ListRewardedAchievements},
    {"/achievement/receive", ReceiveRewards},
});

} // namespace server
