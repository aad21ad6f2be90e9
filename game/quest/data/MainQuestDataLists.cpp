// How the quest map becomes the lists of MainQuestData.
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/EventListData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/net/messages/quest/QuestMapMessages.h"
#include "game/quest/data/MainQuestData.h"

namespace game {
namespace {

using Badge = MainQuestData::Badge;
using Capter = MainQuestData::Capter;
using Quest = MainQuestData::Quest;
using Quests = std::vector<Quest>;

const QuestListData& RowOf(const ReceiveQuestMap::CharaQuest& entry)
{
    return Tables().GetQuestListDataTable().At(entry.questId);
}

// One quest that the tables lack must not close all the quest pages.
void LeaveOutUnknown(auto& entries)
{
    std::erase_if(entries, [](const auto& entry) { return !Tables().GetQuestListDataTable().Find(entry->questId); });
}

Quest Normal(const ReceiveQuestMap::CharaQuest& entry, int tries = 0, int64_t limitTime = 0)
{
    return {entry.questId, entry.newFlag, entry.clearFlag, entry.mission,
        MainQuestData::GetMissionComplete(entry.mission), tries, limitTime};
}

Quest Hard(const ReceiveQuestMap::MainQuest& entry, int tries = 0, int64_t limitTime = 0)
{
    return Normal({entry.questId, entry.newFlagHard, entry.clearFlagHard, entry.missionHard}, tries, limitTime);
}

// Those whose row has that value in that column.
Quests Where(const Quests& quests, int QuestListData::* column, int value)
{
    Quests found;
    std::ranges::copy_if(
        quests, std::back_inserter(found), [&](const Quest& each) { return each.Master().*column == value; });
    return found;
}

Capter Summarise(int chapter, const Quests& quests)
{
    Capter summary{chapter, MainQuestData::GetBadgeCapter(quests)};
    for (const Quest& quest : quests) {
        if (HasBattle(quest.Master()))
            summary.clearMission += std::ranges::count(quest.mission, true);
    }
    for (const QuestListData& row : Tables().GetQuestListDataTable()) {
        if (row.chapter == chapter && HasBattle(row))
            summary.maxMission += Quest().mission.size();
    }
    return summary;
}

bool IsOnOffer(const EventListData& event, int64_t limitTime)
{
    using enum EventDataType;
    return limitTime > 0 || std::ranges::count(std::array{EXP, GOLD, RAID, MATERIAL}, event.event_type);
}

} // namespace

void MainQuestData::Apply(std::shared_ptr<ReceiveQuestMap> reply)
{
    server = std::move(reply);
    LeaveOutUnknown(server->mainQuestList);
    LeaveOutUnknown(server->charaQuestList);
    LeaveOutUnknown(server->eventQuestList);
    ReadMainStory();
    charaQuestList.clear();
    for (const auto& entry : server->charaQuestList)
        charaQuestList.push_back(Normal(*entry));
    ReadEventQuests();
    ReadEvents();
    halfApCampaign = server->HalfApCampaign;
    openQuestCampaign = server->OpenQuestCampaign;
    chapterNum = server->chapterNum;
    chapterState = server->chapterState;
}

void MainQuestData::ReadMainStory()
{
    mainQuestNormalList = mainQuestHardList = {};
    capterNormalList = capterHardList = {};
    std::ranges::stable_sort(server->mainQuestList, {}, &ReceiveQuestMap::MainQuest::questId);

    std::map<int, Quests> chapters;
    for (const auto& entry : server->mainQuestList) {
        if (const int chapter = RowOf(*entry).chapter; chapter >= 1) {
            mainQuestNormalList.push_back(Normal(*entry));
            chapters[chapter].push_back(Normal(*entry));
        }
    }
    for (const auto& [chapter, quests] : chapters) {
        const Badge badge = capterNormalList.emplace_back(Summarise(chapter, quests)).badge;
        const auto rows = std::ranges::count(Tables().GetQuestListDataTable(), chapter, &QuestListData::chapter);
        if (rows == std::ssize(quests) && (badge == Badge::Clear || badge == Badge::Complete))
            OpenHardMode(chapter);
    }
}

// Open are the battles that were won, and the one after the last of them.
void MainQuestData::OpenHardMode(int chapter)
{
    Quests battles;
    for (const auto& entry : server->mainQuestList) {
        if (const QuestListData& row = RowOf(*entry); row.chapter == chapter && HasBattle(row))
            battles.push_back(Hard(*entry));
    }
    Quests open;
    std::ranges::copy_if(battles, std::back_inserter(open), &Quest::clearFlag);
    const auto next = std::find_if(battles.rbegin(), battles.rend(), std::mem_fn(&Quest::clearFlag)).base();
    if (next != battles.end())
        open.push_back(*next);
    std::ranges::copy(open, std::back_inserter(mainQuestHardList));
    capterHardList.push_back(Summarise(chapter, open));
}

// An event's hard mode opens when all its battles are won, but for the hidden ones.
void MainQuestData::ReadEventQuests()
{
    eventQuestNormalList = eventQuestHardList = {};
    std::vector<int> events;
    std::set<int> unfinished;
    std::map<int, Quests> hardQuests;
    for (const auto& entry : server->eventQuestList) {
        const QuestListData& row = RowOf(*entry);
        eventQuestNormalList.push_back(Normal(*entry, entry->tryDayCount, entry->limitTime));
        if (!std::ranges::count(events, row.event_id))
            events.push_back(row.event_id);
        if (!entry->clearFlag && row.is_hidden != 1 && HasBattle(row))
            unfinished.insert(row.event_id);
        if (row.battle_hard_id != 0)
            hardQuests[row.event_id].push_back(Hard(*entry, entry->tryDayCountHard, entry->limitTime));
    }
    for (const int eventId : events) {
        if (!unfinished.contains(eventId))
            std::ranges::copy(hardQuests[eventId], std::back_inserter(eventQuestHardList));
    }
}

void MainQuestData::ReadEvents()
{
    eventList.clear();
    for (const auto& banner : server->eventBannerList) {
        const EventListData* row = Tables().GetEventListDataTable().Find(banner->eventId);
        if (!row || !IsOnOffer(*row, banner->limitTime))
            continue;
        Event event{row, banner->limitTime, banner->readFlag, banner->openKey, banner->keyId, banner->hiddenStatus,
            Where(eventQuestNormalList, &QuestListData::event_id, banner->eventId)};
        std::ranges::copy(Where(eventQuestHardList, &QuestListData::event_id, banner->eventId),
            std::back_inserter(event.questParamList));
        CountQuestsOf(event);
        eventList.push_back(std::move(event));
    }
}

// A quest with a condition counts only once the server has opened it.
void MainQuestData::CountQuestsOf(Event& event) const
{
    const auto& conditions = Tables().GetEventQuestConditionDataTable();
    for (const QuestListData& row : Tables().GetQuestListDataTable()) {
        if (row.event_id != event.master->event_id)
            continue;
        event.hiddenFlag |= row.is_hidden == 1;
        if (Find(event.questParamList, row.quest_id)
            || !std::ranges::count(conditions, row.quest_id, &EventQuestCondition::quest_id))
            event.eventQuestMaxNum += row.battle_hard_id != 0 ? 2 : 1;
    }
}

} // namespace game
