/*
 * Builds the list of one event category and leads from a tapped banner to its quests. NodesOf
 * picks the events from the player's progress, adds the closed weekly ones and sorts them;
 * UpdateNode stores the result in nodeList, from which the cells read by index. It runs on entry
 * and again after a reload, with the category kept in the page's cookie. A tap either starts the
 * unlocking of a closed event or stores the quest list's parameters and moves on, by way of a
 * scenario if one is due.
 */
#include "game/quest/menus/MainQuestEvent.h"

#include "engine/ui/Text.h"
#include "game/core/state/Stock.h"
#include "game/core/utils/Durations.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/EventListData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/multiplayer/union/home/ScheduleWindow.h"
#include "game/quest/list/MainQuestList.h"
#include "game/sound/SoundManager.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game {

REGISTER(MainQuestEvent)

namespace {

using Node = MainQuestEvent::Node;
using TypeID = MainQuestEvent::TypeID;

constexpr int MOST_KEYS_SHOWN = 9999;
// Indexed by the number of the TypeID; UpdateNode leaves the title alone when that number is past
// the end.
constexpr const char* TITLES[] = {"イベントクエスト", "曜日クエスト", "素材クエスト"};

// What the server says of an event's hidden quests.
enum HiddenStatus { NOT_CLEARED, ALL_CLEARED, ALL_COMPLETE };

// Types not named here, such as EXP and GOLD, belong to no category and so never appear on this
// page.
bool Belongs(EventDataType type, TypeID category)
{
    using enum EventDataType;
    switch (category) {
    case TypeID::EVENT: return type == QUEST || type == POINT || type == RAID;
    case TypeID::WEEK_EVENT: return type == WEEK;
    case TypeID::MATERIAL: return type == MATERIAL;
    }
    return false;
}

// An event already in the progress is passed over, even if today isn't its day, so one opened by
// key isn't listed a second time as locked.
void AddLockedWeekEvents(std::vector<Node>& nodes, const MainQuestData& progress)
{
    const auto today = static_cast<Week>(Utils::TodayInJapan());
    for (const EventListData& row : Tables().GetEventListDataTable()) {
        if (row.event_type == EventDataType::WEEK && !progress.FindEvent(row.event_id) && !row.CheckOpenWeek(today))
            nodes.push_back({{&row}, true});
    }
}

// Opened by a key, with the most time first; then today's; then the locked ones.
std::tuple<bool, bool, int64_t> WeeklyOrder(const Node& node)
{
    const MainQuestData::Event& event = node.eventData;
    // Tuples compare from the left, and false sorts before true. The time is negated to put the
    // longest first: 7200 becomes -7200 and precedes -3600. Events not opened by key go by id.
    return {node.isLock, !event.isOpenKey, event.isOpenKey ? -event.limitTime : event.master->event_id};
}

// A quest with neither battle id never counts as lacking, whatever its missionComplete says.
bool LacksMission(const MainQuestData::Quest& quest)
{
    return (quest.Master().battle_id != 0 || quest.Master().battle_hard_id != 0) && !quest.missionComplete;
}

} // namespace

MainQuestData::Badge MainQuestEvent::Node::MissionStatus() const
{
    using enum MainQuestData::Badge;
    using enum EventDataType;
    const std::vector<MainQuestData::Quest>& quests = eventData.questParamList;
    // Stands in for one hidden quest that isn't listed yet. With a maximum of 5 and 4 listed, 4 +
    // 1 passes the test below; with 3 listed, 3 + 1 falls short and the result is None.
    const bool awaitsHidden = eventData.hiddenFlag && eventData.eventQuestMaxNum > std::ssize(quests);
    const EventDataType type = eventData.master->event_type;
    if (std::ssize(quests) + awaitsHidden != eventData.eventQuestMaxNum
        || (type != QUEST && type != POINT && type != MATERIAL)
        || !std::ranges::all_of(quests, &MainQuestData::Quest::clearFlag))
        return None;
    // all_of also holds for an empty list, so at least one quest is asked for here; otherwise an
    // event without quests could come out as Complete.
    const bool isPlain = eventData.hiddenStatus == NOT_CLEARED && !eventData.hiddenFlag && !quests.empty();
    if (eventData.hiddenStatus == ALL_COMPLETE || isPlain)
        return std::ranges::any_of(quests, LacksMission) ? Clear : Complete;
    return eventData.hiddenStatus == ALL_CLEARED ? Clear : None;
}

std::vector<Node> MainQuestEvent::NodesOf(const MainQuestData& progress, TypeID typeId)
{
    std::vector<Node> nodes;
    for (const MainQuestData::Event& event : progress.eventList) {
        if (Belongs(event.master->event_type, typeId))
            nodes.push_back({event});
    }
    if (typeId == TypeID::WEEK_EVENT) {
        AddLockedWeekEvents(nodes, progress);
        std::ranges::stable_sort(nodes, {}, WeeklyOrder);
    } else {
        // The sort is stable, so events of equal priority stay in the order of the progress.
        std::ranges::stable_sort(nodes, {}, [](const Node& each) { return each.eventData.master->priority; });
    }
    return nodes;
}

Task MainQuestEvent::CoInit(PageParam param)
{
    co_await CoEnter(param);
    // Reads questParam, so it has to wait until CoEnter is through.
    UpdateNode();
    BasePageStagind::Init(param);
}

Task MainQuestEvent::CoReload()
{
    co_await QuestPage::CoReload();
    UpdateNode();
}

void MainQuestEvent::UpdateNode()
{
    const TypeID typeId = Main::EditCookie<Cookie>().typeId;
    if (const size_t index = ToInt(typeId); index < std::size(TITLES))
        mainManager->header->SetTitle(TITLES[index]);

    const int keys = Utils::GetItemNum(WEEK_KEY_ID);
    // 12000 keys show as 9999 with maxCountObject on; exactly 9999 show without it.
    keyCountText->text = std::to_string(std::min(keys, MOST_KEYS_SHOWN));
    SetActive(maxCountObject, keys > MOST_KEYS_SHOWN);
    SetActive(keyCountObject, typeId == TypeID::WEEK_EVENT);
    SetActive(scheduleButton, typeId == TypeID::WEEK_EVENT);

    // The list is replaced before the count is set, because cells look up their entries in it by
    // index.
    nodeList = NodesOf(*questParam, typeId);
    infinite->SetItemCount(static_cast<int>(nodeList.size()), 0);
}

void MainQuestEvent::OnClickNodeButton(int nodeIndex)
{
    const Node& node = nodeList.at(nodeIndex);
    // The tasks below get this master row and not node, which refers into nodeList and dangles
    // once UpdateNode replaces that.
    const EventListData* event = node.eventData.master;
    if (node.isLock) {
        Run(CoUnlockWeekEvent(event));
        return;
    }
    // Set ahead of the branch, so the parameters are in place whether a scenario comes first or
    // not.
    MainQuestList::SetParamEventQuest(*mainManager, 0, event->event_id, false, true);
    if (MainQuestData::IsReadEventScenario(&node.eventData)) {
        PlaySound("OK2");
        Run(CoReadScenario(event, {SubPage::QuestEvent}));
    } else {
        Go(PreparePageOf(*event));
    }
}

void MainQuestEvent::OnClickScheduleButton()
{
    mainManager->mainShare->Create<ScheduleWindow>(
        [](Ref<ScheduleWindow> window) { window->Open(ScheduleWindow::ScheduleType::Event); });
}

} // namespace game
