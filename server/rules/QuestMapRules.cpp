// The quest map, story-only quests, and the keys of weekday events.

#include "server/base/Days.h"
#include "server/rules/Deeds.h"
#include "server/rules/Events.h"
#include "server/rules/Levels.h"
#include "server/rules/Quests.h"
#include "server/rules/Records.h"
#include "server/rules/Stock.h"

#include <fmt/format.h>

namespace server {
namespace {

// Decides which quests are open to the player and builds the map from that. Openings are not
// stored as such; they follow from the quest records, the clock, the player's units and the keys
// that were used. IsOpen brings these together and is the gate for reading a story as well as for
// playing. GetMap reports a new chapter until AcknowledgeChapter stores it as announced, and that
// stored chapter in turn keeps its first quest open.
constexpr int DiamondsForAStory = 10;
constexpr int64_t KeyLasts = 30 * Minute;
// The name links NoteInvitation, which counts the deed, to GetMap, which no longer asks once the
// count is above 0.
constexpr auto OpinionAsked = "opinion asked";

// Votes, second boxes and the like have pages of their own.
bool BelongsOnMap(const Row& event)
{
    const std::set<std::string> types = {"QUEST", "WEEK", "EXP", "GOLD", "POINT", "RAID", "MATERIAL"};
    return types.contains(event.Text("event_type"));
}

int ChapterOf(Call& call, int questId)
{
    return call.tables.At(Master::Quests, questId).Int("chapter");
}

// Leaves out quests with a chapter below 1. The stable sort puts later additions in their chapter
// and keeps the order of the rows within it: quest 50 of chapter 1 comes before quest 20 of
// chapter 2.
std::vector<int> MainStory(Call& call)
{
    std::vector<int> story;
    for (const auto& [id, quest] : call.tables.Rows(Master::Quests)) {
        if (TypeOf(quest) == QuestType::Main && quest.Int("chapter") >= 1)
            story.push_back(id);
    }
    std::ranges::stable_sort(story, {}, [&](int id) { return ChapterOf(call, id); });
    return story;
}

bool IsCleared(Call& call, int questId)
{
    return RecordOf(call.player, questId, false).isCleared;
}

// Each quest opens the next. Where chapters have come in before the one that the player had reached, that one stays
// open, and they open beside it.
std::vector<int> OpenMainStory(Call& call)
{
    const std::vector<int> story = MainStory(call);
    const int chapter = call.player.progress.announcedChapter;
    // The first quest of the announced chapter. If there is none this is the end of the list,
    // which no step of the loop equals.
    const auto reached = std::ranges::find(story, chapter, [&](int id) { return ChapterOf(call, id); });
    std::vector<int> open;
    for (auto quest = story.begin(); quest != story.end(); ++quest) {
        // The beginning is tested first, as nothing precedes it for std::prev. With A cleared but
        // not B and C, A and B are open while C waits for B.
        const bool isNext = quest == story.begin() || IsCleared(call, *std::prev(quest));
        if (isNext || quest == reached || IsCleared(call, *quest))
            open.push_back(*quest);
    }
    return open;
}

// The open quests are in the order of their chapters, so the last one has the highest. Without a
// story it is 1.
int CurrentChapter(Call& call)
{
    const std::vector<int> story = OpenMainStory(call);
    return story.empty() ? 1 : ChapterOf(call, story.back());
}

bool HasHardBattle(Call& call, int questId)
{
    return call.tables.At(Master::Quests, questId).Int("battle_hard_id") != 0;
}

bool HasHardMode(Call& call, int chapter)
{
    return std::ranges::any_of(
        MainStory(call), [&](int id) { return ChapterOf(call, id) == chapter && HasHardBattle(call, id); });
}

bool IsChapterCleared(Call& call, int chapter)
{
    return std::ranges::all_of(
        MainStory(call), [&](int id) { return ChapterOf(call, id) != chapter || IsCleared(call, id); });
}

bool HasCharacterFor(Call& call, const Row& quest)
{
    return std::ranges::any_of(call.player.units, [&](const auto& unit) {
        return call.tables.At(Master::Units, unit.first).Int("chara_id") == quest.Int("chara_id")
            && UnitLevel(call, unit.first) >= quest.Int("chara_lv");
    });
}

// An entry stays when its time is up; the difference is then negative and is raised to 0.
int64_t KeySecondsLeft(const Call& call, int eventId)
{
    const auto& unlocked = call.player.progress.unlockedEvents;
    return unlocked.contains(eventId) ? std::max<int64_t>(0, unlocked.at(eventId) - call.now) : 0;
}

// 0 while the event is closed.
int64_t SecondsLeft(Call& call, int eventId)
{
    if (!call.tables.Has(Master::Events, eventId))
        return 0;
    const Row& event = call.tables.At(Master::Events, eventId);
    // An end_time of 0 means no end, and a year is reported so that the event still reads as open.
    if (event.Text("event_type") != "WEEK")
        return event.Long("end_time") == 0 ? 365 * Day : std::max<int64_t>(0, event.Long("end_time") - call.now);
    // On its weekday an event is open until midnight in Japan. At 22:00 there, 22 hours of the day
    // have passed and 2 are left; at midnight sharp a full day is left, not 0.
    if (event.Int(fmt::format("week{}", WeekdayOf(call.now))) != 0)
        return Day - (call.now + JapanOffset) % Day;
    return KeySecondsLeft(call, eventId);
}

// In hard, a story quest without a hard battle is done once the rest of its chapter is, or the chapter never could be.
// No earlier: the client opens a chapter's hard battles from the last one that is done.
bool IsDoneWithItsChapter(Call& call, int questId)
{
    const int chapter = ChapterOf(call, questId);
    // Other chapters and quests without a hard battle pass, so what remains is the hard record of
    // the chapter's battles. If a chapter has story quest 31 and hard battles 32 and 33, then 31
    // is done when both are cleared.
    const auto isDone = [&](int id) {
        return ChapterOf(call, id) != chapter || !HasHardBattle(call, id) || RecordOf(call.player, id, true).isCleared;
    };
    return chapter != 0 && !HasHardBattle(call, questId) && std::ranges::all_of(MainStory(call), isDone);
}

QuestRecord StandingOf(Call& call, int questId, bool isHard)
{
    if (isHard && IsDoneWithItsChapter(call, questId))
        return {.isCleared = true, .missions = {true, true, true}};
    return RecordOf(call.player, questId, isHard);
}

// is new, is cleared, three missions
void AddStanding(Value& entry, const QuestRecord& record)
{
    entry.Add(record.lastDay == 0 && !record.isCleared); // the tutorial's quests are cleared without a start
    entry.Add(record.isCleared);
    for (const bool isAchieved : record.missions)
        entry.Add(isAchieved);
}

// The layout depends on the type. After the id come five values for each mode, 11 in all for the
// main story. A character quest has no hard mode and ends at 6. An event quest adds the day's
// tries to each mode and the seconds left at the end, which makes 14.
Value MapEntry(Call& call, int questId, const Row& quest)
{
    Value entry = List(questId);
    const QuestType type = TypeOf(quest);
    for (const bool isHard : {false, true}) {
        if (!isHard || type != QuestType::Character)
            AddStanding(entry, StandingOf(call, questId, isHard));
        if (type == QuestType::Event)
            entry.Add(TriesToday(call, questId, isHard));
    }
    if (type == QuestType::Event)
        entry.Add(SecondsLeft(call, quest.Int("event_id")));
    return entry;
}

Value QuestLists(Call& call)
{
    const auto entry = [&](int id) { return MapEntry(call, id, call.tables.At(Master::Quests, id)); };
    Value lists = List(ListOf(OpenMainStory(call), entry), List(), List());
    // The type's value is the position of its list. Union and raid quests would lie beyond the
    // three lists; they are kept out because IsOpen refuses them.
    for (const auto& [id, quest] : call.tables.Rows(Master::Quests)) {
        if (TypeOf(quest) != QuestType::Main && IsOpen(call, id, false))
            lists.Items()[static_cast<size_t>(TypeOf(quest))].Add(entry(id));
    }
    return lists;
}

std::vector<int> QuestsOfEvent(Call& call, int eventId, bool isHidden)
{
    std::vector<int> quests;
    for (const auto& [id, quest] : call.tables.Rows(Master::Quests)) {
        if (quest.Int("event_id") == eventId && (quest.Int("is_hidden") != 0) == isHidden)
            quests.push_back(id);
    }
    return quests;
}

bool AreCleared(Call& call, const std::vector<int>& quests)
{
    return std::ranges::all_of(quests, [&](int id) { return IsCleared(call, id); });
}

// How the event's hidden quests stand. Without one all is done.
int HiddenStatus(Call& call, int eventId)
{
    enum { NotCleared, AllCleared, AllComplete };
    const std::vector<int> hidden = QuestsOfEvent(call, eventId, true);
    if (!AreCleared(call, hidden))
        return NotCleared;
    // This looks at the normal mode. Without hidden quests both tests hold, which gives
    // AllComplete.
    const bool isComplete = std::ranges::all_of(hidden,
        [&](int id) { return std::ranges::all_of(RecordOf(call.player, id, false).missions, std::identity()); });
    return isComplete ? AllComplete : AllCleared;
}

Value EventBanners(Call& call)
{
    Value banners = List();
    for (const auto& [id, event] : call.tables.Rows(Master::Events)) {
        const int key = KeySecondsLeft(call, id) > 0 ? event.Int("open_item_id") : 0;
        const bool isRead = call.player.progress.readEvents.contains(id);
        if (BelongsOnMap(event) && SecondsLeft(call, id) > 0)
            banners.Add(List(id, SecondsLeft(call, id), isRead, key, HiddenStatus(call, id)));
    }
    return banners;
}

// What a chapter's opening tells of, by the client's numbers.
int OpeningOf(Call& call, int chapter)
{
    constexpr int ChapterAndHardMode = 1, ChapterOnly = 3;
    // The hard battles of a chapter can open once it is cleared, so the chapter before is looked
    // up. If chapter 3 has hard battles, the opening of chapter 4 gives 1, otherwise 3.
    return HasHardMode(call, chapter - 1) ? ChapterAndHardMode : ChapterOnly;
}

Value GetMap(Call& call)
{
    const int chapter = CurrentChapter(call), opening = HasNewChapter(call) ? OpeningOf(call, chapter) : 0;
    const bool asksForOpinion = opening != 0 && TimesEver(call, OpinionAsked) == 0;
    const Value items = ListOf(call.player.items, [](const auto& stack) { return List(stack.first, stack.second); });
    return List(QuestLists(call), EventBanners(call), List(call.File("/shared/halfAp"), false), asksForOpinion, items,
        List(chapter, opening), StackRecords(call, SkipTickets(call), Kind::Item));
}

// HasNewChapter is false from here on until a later chapter opens.
Value AcknowledgeChapter(Call& call)
{
    call.player.progress.announcedChapter = CurrentChapter(call);
    return List();
}

Value NoteInvitation(Call& call)
{
    CountDeed(call, OpinionAsked);
    return List();
}

// Reading is what clears a quest without a battle, and so opens the next. Refusals come before the
// record is fetched with [], which would create one.
Value ReadStory(Call& call)
{
    const int questId = call.request[1].Int();
    Require(call.tables.At(Master::Quests, questId).Int("battle_id") == 0, "the quest has a battle");
    if (!IsOpen(call, questId, false))
        return List(SubResult::NoOpen, 0);

    QuestRecord& record = call.player.progress.quests[questId];
    // The exchange marks the quest and tells how it stood before: the first reading gives 10
    // diamonds, a later one 0.
    const int diamonds = std::exchange(record.isCleared, true) ? 0 : DiamondsForAStory;
    record.lastDay = DayOf(call.now);
    Give(call, {Kind::Diamond, 0, diamonds});
    return List(SubResult::Success, diamonds);
}

Value ReadEventStory(Call& call)
{
    call.player.progress.readEvents.insert(call.request[0].Int());
    return List(true);
}

Value UnlockEvent(Call& call)
{
    const int eventId = call.request[0].Int();
    const Row& event = call.tables.At(Master::Events, eventId);
    const Goods key{Kind::Item, event.Int("open_item_id"), std::max(1, event.Int("open_item_cnt"))};
    Require(key.id > 0 && (call.request[1] == key.id || call.request[1] == 0), "the item does not open this event");

    SubResult result = SubResult::Success;
    // Tested before Pay, so that no key is spent on an event that is already open by its weekday
    // or an earlier key.
    if (SecondsLeft(call, eventId) > 0)
        result = SubResult::AlreadyExecuted;
    else if (Pay(call.player, {key}))
        call.player.progress.unlockedEvents[eventId] = call.now + KeyLasts;
    else
        result = SubResult::NoItem;
    return List(result, List(eventId, SecondsLeft(call, eventId)), StackRecords(call, {key}, Kind::Item));
}

// The key of the furthest story of each character or event, by its id.
using Furthest = std::map<int, std::string>;

Furthest EventOpenings(Call& call)
{
    Furthest stories;
    for (const auto& [id, event] : call.tables.Rows(Master::Events)) {
        if (call.player.progress.readEvents.contains(id))
            stories[id] = event.Text("scenario_key");
    }
    return stories;
}

bool IsStory(const std::string& key)
{
    return !key.empty() && key != "-";
}

// Later rows overwrite earlier ones of the same owner, so the last cleared story in the order of
// the rows remains. The stories passed in are starting values that a cleared quest replaces.
Value FurthestStories(Call& call, QuestType type, std::string_view ownerColumn, Furthest stories = {})
{
    for (const auto& [id, quest] : call.tables.Rows(Master::Quests)) {
        if (TypeOf(quest) == type && IsCleared(call, id) && IsStory(quest.Text("scenario_id")))
            stories[quest.Int(ownerColumn)] = quest.Text("scenario_id");
    }
    Value keys = List();
    for (const auto& [owner, key] : stories) {
        if (IsStory(key))
            keys.Add(key);
    }
    return keys;
}

// Of the main story, up to the first quest that is not cleared: nothing is told before it was played.
Value GetStoryProgress(Call& call)
{
    int next = 1;
    // Stops at the first gap: with 1, 2 and 4 cleared but not 3, the result is 3. It is the last
    // cleared id plus one, which need not be a quest's id.
    for (const int id : MainStory(call)) {
        if (!IsCleared(call, id))
            break;
        next = id + 1;
    }
    return List(next, FurthestStories(call, QuestType::Character, "chara_id"),
        FurthestStories(call, QuestType::Event, "event_id", EventOpenings(call)));
}

} // namespace

// Event tickets come first, if the player holds some and the event is in session. The common
// ticket is added last even when the player has none, and TicketsFor relies on that place.
std::vector<Goods> SkipTickets(Call& call)
{
    std::vector<Goods> tickets;
    for (const auto& [id, item] : call.tables.Rows(Master::Items)) {
        const int event = item.Int("event_id");
        if (event != 0 && PhaseOf(call, event) == Phase::InSession && Count(call.player, Kind::Item, id) > 0)
            tickets.push_back({Kind::Item, id});
    }
    tickets.push_back({Kind::Item, SkipTicket});
    return tickets;
}

bool HasNewChapter(Call& call)
{
    return CurrentChapter(call) > call.player.progress.announcedChapter;
}

bool IsLabyrinthOpen(Call& call)
{
    constexpr int FirstChapter = 7;
    return CurrentChapter(call) >= FirstChapter;
}

// The position of the name becomes the value, so the list must keep the order of QuestType.
QuestType TypeOf(const Row& quest)
{
    return static_cast<QuestType>(quest.Enumerator("quest_type", {"MAIN", "CHARA", "EVENT", "UNION", "RAID"}));
}

// A quest that the tables lack is closed. Hard mode first needs a hard battle and a normal clear,
// and then the conditions of the type as well; for the main story that is the whole chapter.
bool IsOpen(Call& call, int questId, bool isHard)
{
    if (!call.tables.Has(Master::Quests, questId))
        return false;
    const Row& quest = call.tables.At(Master::Quests, questId);
    if (isHard && (!HasHardBattle(call, questId) || !IsCleared(call, questId)))
        return false;
    switch (TypeOf(quest)) {
    case QuestType::Main:
        return isHard ? IsChapterCleared(call, quest.Int("chapter"))
                      : std::ranges::count(OpenMainStory(call), questId) > 0;
    case QuestType::Character: return HasCharacterFor(call, quest);
    case QuestType::Event:
        return SecondsLeft(call, quest.Int("event_id")) > 0
            && (quest.Int("is_hidden") == 0 || AreCleared(call, QuestsOfEvent(call, quest.Int("event_id"), false)));
    }
    return false; // union and raid quests have endpoints of their own
}

// Gives 0 when no other hidden quest of the event is open. Win must mark its clear before asking,
// since hidden quests wait for all plain ones of their event.
int HiddenQuestBehind(Call& call, int questId)
{
    const int event = call.tables.RowOrEmpty(Master::Quests, questId).Int("event_id");
    const std::vector<int> hidden = event == 0 ? std::vector<int>() : QuestsOfEvent(call, event, true);
    const auto open = std::ranges::find_if(hidden, [&](int id) { return id != questId && IsOpen(call, id, false); });
    return open == hidden.end() ? 0 : *open;
}

// Reads without creating: a quest without a record gives a blank one. The result is a copy, so
// changes have to go through KeptRecord.
QuestRecord RecordOf(const Player& player, int questId, bool isHard)
{
    const auto& records = isHard ? player.progress.hardQuests : player.progress.quests;
    return records.contains(questId) ? records.at(questId) : QuestRecord();
}

// Nothing resets the count at midnight. It holds for its lastDay alone, so 3 tries of yesterday
// give 0 today.
int TriesToday(const Call& call, int questId, bool isHard)
{
    const QuestRecord record = RecordOf(call.player, questId, isHard);
    return record.lastDay == DayOf(call.now) ? record.triesThatDay : 0;
}

const Subject questMapRules({
    {"/quest/map", GetMap},
    {"/quest/played", AcknowledgeChapter},
    {"/opinion/show", NoteInvitation},
    {"/quest/scenario", ReadStory},
    {"/quest/scenarioRead", ReadEventStory},
    {"/quest/openLockedQuest", UnlockEvent},
    {"/scenario/get", GetStoryProgress},
});

} // namespace server
