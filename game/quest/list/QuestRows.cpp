/*
 * Turns the master tables and the player's progress into the sorted rows of a quest list. Each
 * factory picks the quests of its chapter, character, event or material, lets QuestRow::Of join
 * master data with progress, and then sorts the result. A row points into the tables but holds its
 * own copy of the progress, so the tables have to outlive the rows. A missing progress entry means
 * a locked row, which is why the helpers pass it as a pointer that may be null.
 */
#include "game/quest/list/QuestRows.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/events/EventListData.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/quests/QuestMissionData.h"

namespace game {
namespace {

using Quest = MainQuestData::Quest;
using Rows = std::vector<QuestRow>;

// A story has no battle in either mode, so it doesn't count as lacking one and stays in the hard
// list.
bool LacksHardBattle(const QuestListData& quest)
{
    return HasBattle(quest) && quest.battle_hard_id == 0;
}

// Of the quests whose master row has that value in that column.
Rows RowsWhere(const std::vector<Quest>& quests, int QuestListData::* column, int value, bool isHard)
{
    Rows rows;
    for (const Quest& quest : quests) {
        // A quest with a normal battle but no hard one is dropped here, because QuestRow::Of would
        // look up battle 0 for it and raise.
        if (const QuestListData& master = quest.Master();
            master.*column == value && !(isHard && LacksHardBattle(master)))
            rows.push_back(QuestRow::Of(master, isHard, &quest));
    }
    return rows;
}

Rows LatestFirst(Rows rows)
{
    // Quest ids stand for age: the highest is taken as the latest.
    std::ranges::stable_sort(rows, std::greater(), &QuestRow::QuestId);
    return rows;
}

// Reads the progress unchecked, so it may be used only on rows built with progress, as those of
// RowsWhere are.
bool IsCleared(const QuestRow& row)
{
    return row.server->clearFlag;
}

// Also the hard rows show the normal progress.
Rows EveryQuestOf(const MainQuestData& progress, int eventId, bool isHard)
{
    Rows rows;
    for (const QuestListData& master : Tables().GetQuestListDataTable()) {
        // A quest that the player hasn't reached is kept too: Find gives no progress for it, and
        // the row comes out locked.
        if (master.event_id == eventId && !(isHard && LacksHardBattle(master)))
            rows.push_back(
                QuestRow::Of(master, isHard, MainQuestData::Find(progress.eventQuestNormalList, master.quest_id)));
    }
    return LatestFirst(std::move(rows));
}

// Tells whether a battle can give the material. A battle id without a master row, such as the 0 of
// a quest that has no hard battle, counts as no, so OfMaterial can ask for both modes without
// checking first.
bool Yields(const QuestListData& quest, int battleId, int materialId)
{
    const QuestBattleData* battle = Tables().GetQuestBattleDataTable().Find(battleId);
    if (!battle)
        return false;
    // A union's battle can also give the material through its reward sets. If none of the accepted
    // sets holds it, the drops of the waves still decide below.
    if (quest.quest_type == QuestType::Union) {
        for (const auto& set : Utils::GetRewardData(battleId)) {
            if (set.rewardType != RewardType::UNKNOWN && set.rewardType != RewardType::TREASURE_HUNTER
                && std::ranges::count(
                    set.dropList, QuestBattleRewardData::Drop{KindParam::Category::Material, materialId}))
                return true;
        }
    }
    return std::ranges::count(Utils::GetDrop(*battle), QuestWaveData::Drop{KindParam::Category::Material, materialId});
}

// The parts of a material's list, in their order.
enum class Group { Weekly, Union, Event, EventHard, Character, Main, MainHard };

// Nothing for a battle that the list never shows.
std::optional<Group> GroupOf(const QuestListData& quest, bool isHard)
{
    // An event quest whose event is not in the table gets no group in either mode, and so no row.
    const EventListData* event = Tables().GetEventListDataTable().Find(quest.event_id);
    if (quest.quest_type == QuestType::MainNormal)
        return isHard ? Group::MainHard : Group::Main;
    if (quest.quest_type == QuestType::Event && event && event->event_type != EventDataType::WEEK)
        return isHard ? Group::EventHard : Group::Event;
    // From here on the groups have normal battles only, so a hard weekly, character or union
    // battle is left out.
    if (isHard)
        return std::nullopt;
    if (quest.quest_type == QuestType::Event && event)
        return Group::Weekly;
    if (quest.quest_type == QuestType::Character)
        return Group::Character;
    return quest.quest_type == QuestType::Union ? std::optional(Group::Union) : std::nullopt;
}

QuestRow UnionRow(const QuestListData& quest, QuestRows::Schedules schedules)
{
    QuestRow row = QuestRow::Of(quest, false, nullptr);
    const auto schedule = std::ranges::find(schedules, quest.union_id, &UnionBattle::UnionReceiveScheduleInfo::unionId);
    // Overrides the lock that Of sets for want of progress: a union is open exactly when a
    // schedule with its id was handed in.
    row.isLock = schedule == schedules.end();
    if (!row.isLock)
        row.scheduleInfo = *schedule;
    return row;
}

const Quest* ProgressIn(const MainQuestData& progress, const QuestListData& quest, bool isHard)
{
    using enum QuestTypeID;
    // A union quest falls through to the main list, which does no harm, since OfMaterial builds
    // its row without this progress.
    const auto list = quest.quest_type == QuestType::Character ? CharaQuest
        : quest.quest_type == QuestType::Event                 ? EventQuest
                                                               : MainQuest;
    return progress.GetQuest(list, quest.quest_id, isHard);
}

// The sort key, compared from left to right with false before true. Locked rows of the groups
// after Union go to the very end; locked weekly and union rows stay in their group, behind its
// open ones. The negated id puts the latest first. An open Main row thus comes before a locked
// Event row, although Event is the earlier group.
std::tuple<bool, Group, bool, int> MaterialOrder(const QuestRow& row)
{
    // The group is read without a check, which holds because OfMaterial has already skipped the
    // quests without one.
    const Group group = *GroupOf(*row.questMaster, row.isHard);
    return {row.isLock && group > Group::Union, group, row.isLock, -row.QuestId()};
}

} // namespace

QuestRow QuestRow::Of(const QuestListData& master, bool isHard, const Quest* progress)
{
    QuestRow row{.questMaster = &master, .isLock = !progress, .isHard = isHard};
    if (progress)
        row.server = *progress;
    // A story ends here, with battleMaster and the missions null and no waves.
    if (!HasBattle(master))
        return row;
    // The missions and waves below are read from this battle, so a hard row gets those of the hard
    // battle.
    row.battleMaster = &Tables().GetQuestBattleDataTable().At(isHard ? master.battle_hard_id : master.battle_id);
    for (int i = 0; i < std::ssize(row.missionMaster); ++i)
        row.missionMaster[i] = &Tables().GetQuestMissionDataTable().At(row.battleMaster->GetMissionId(i));
    for (const int waveId : row.battleMaster->wave)
        row.listWaveParam.push_back(GetWaveParam(Tables().GetQuestWaveDataTable().At(waveId)));
    return row;
}

// Sums up a wave as one element and whether a boss has it. Monsters are first counted by element,
// then the elements compete in enumeration order. With element A before B in the enumeration, the
// slots A, B, B give A: B has more monsters, but its first slot 1 isn't below A's 0. The slots B,
// A give B, by an equal count and an earlier slot.
QuestRow::WaveParam QuestRow::GetWaveParam(const QuestWaveData& wave)
{
    struct CntParam {
        int cnt = 0;
        int priority = std::numeric_limits<int>::max(); // its first slot
        bool isBoss = false;
    };
    std::map<ElementParam::Element, CntParam> counters;
    for (int slot = 0; slot < std::ssize(wave.monsters); ++slot) {
        // An id of 0 is an empty slot; it is skipped but still counts in the numbering.
        if (const QuestWaveData::Monster& monster = wave.monsters[slot]; monster.id != 0) {
            CntParam& counter = counters[Tables().GetMonsterDataTable().At(monster.id).element];
            // One boss marks its whole element, and the smallest slot is kept.
            counter = {counter.cnt + 1, std::min(counter.priority, slot), counter.isBoss || monster.boss_flag != 0};
        }
    }
    WaveParam summary;
    CntParam chosen;
    for (const auto& [element, counter] : counters) {
        // Once a boss's element is chosen, one without a boss can't replace it. The starting
        // values let the first element win; a wave without monsters keeps the default summary.
        if (counter.cnt >= chosen.cnt && counter.priority < chosen.priority && (counter.isBoss || !chosen.isBoss)) {
            chosen = counter;
            summary = {element, counter.isBoss};
        }
    }
    return summary;
}

int QuestRow::QuestId() const
{
    return questMaster->quest_id;
}

int QuestRow::TryLimit() const
{
    return isHard ? questMaster->try_day_count_hard : questMaster->try_day_count;
}

std::optional<int> QuestRow::TriesLeft() const
{
    if (!server || TryLimit() < 1)
        return std::nullopt;
    // The count is held within the limit, so the result is never negative: with a limit of 3, 1
    // try leaves 2 and 5 tries leave 0. The check above also gives the clamp a valid range.
    return TryLimit() - std::clamp(server->tryDayCount, 0, TryLimit());
}

QuestRows QuestRows::OfChapter(const MainQuestData& progress, int chapter)
{
    return {LatestFirst(RowsWhere(progress.mainQuestNormalList, &QuestListData::chapter, chapter, false)),
        LatestFirst(RowsWhere(progress.mainQuestHardList, &QuestListData::chapter, chapter, true))};
}

QuestRows QuestRows::OfCharacter(const MainQuestData& progress, int charaId)
{
    Rows rows = LatestFirst(RowsWhere(progress.charaQuestList, &QuestListData::chara_id, charaId, false));
    // 0 when nothing is open yet, so that the search below finds the character's first quest.
    const int latest = rows.empty() ? 0 : rows.front().QuestId();
    const QuestListData* next = nullptr;
    for (const QuestListData& master : Tables().GetQuestListDataTable()) {
        // The lowest id above the latest open one. The table needn't be sorted for this.
        if (master.chara_id == charaId && master.quest_id > latest && (!next || master.quest_id < next->quest_id))
            next = &master;
    }
    // The next quest is announced only when the open ones are cleared; this also holds when there
    // are none. It goes to the front, as its id is the highest.
    if (next && std::ranges::all_of(rows, IsCleared))
        rows.insert(rows.begin(), QuestRow::Of(*next, false, nullptr));
    return {std::move(rows)};
}

QuestRows QuestRows::OfEvent(const MainQuestData& progress, const EventListData& event)
{
    // Fetched before the branch because the full view needs it too: while no hard quest is open,
    // it shows no hard rows at all.
    Rows hard = LatestFirst(RowsWhere(progress.eventQuestHardList, &QuestListData::event_id, event.event_id, true));
    if (event.view_quest_all)
        return {EveryQuestOf(progress, event.event_id, false),
            hard.empty() ? hard : EveryQuestOf(progress, event.event_id, true)};

    // The hard quests open one after the other.
    if (const auto next = std::find_if_not(hard.rbegin(), hard.rend(), IsCleared); next != hard.rend())
        hard.erase(hard.begin(), next.base() - 1);
    return {
        LatestFirst(RowsWhere(progress.eventQuestNormalList, &QuestListData::event_id, event.event_id, false)), hard};
}

QuestRows QuestRows::OfMaterial(const MainQuestData& progress, int materialId, Schedules schedules)
{
    Rows rows;
    std::set<int> unions; // each is listed once, by its first quest
    for (const QuestListData& quest : Tables().GetQuestListDataTable()) {
        for (const bool isHard : {false, true}) {
            const std::optional<Group> group = GroupOf(quest, isHard);
            if (!group || !HasBattle(quest)
                || !Yields(quest, isHard ? quest.battle_hard_id : quest.battle_id, materialId))
                continue;
            const Quest* standing = ProgressIn(progress, quest, isHard);
            // The union is noted only once a quest of it has passed the checks above, so a first
            // quest that lacks the material doesn't use up its place.
            if (group == Group::Union && unions.insert(quest.union_id).second)
                rows.push_back(UnionRow(quest, schedules));
            else if (group != Group::Union && (standing || group != Group::EventHard))
                rows.push_back(QuestRow::Of(quest, isHard, standing));
        }
    }
    std::ranges::stable_sort(rows, {}, MaterialOrder);
    return {std::move(rows)};
}

} // namespace game
