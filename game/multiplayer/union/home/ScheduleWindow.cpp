/*
 * Builds one day's list of nodes and lets the scroll list draw them. Open notes the kind of
 * schedule and CoOpen fetches the bosses' week if needed, opens the window and selects today.
 * ShowWeek then rebuilds `nodeList` for the selected day, from the server's reply or from the
 * master tables. Each ScheduleNode finds the window above it and reads its entry from that list.
 */
#include "game/multiplayer/union/home/ScheduleWindow.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/Pictures.h"
#include "game/core/rules/Levels.h"
#include "game/core/utils/Durations.h"
#include "game/core/utils/Parsing.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/EventListData.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/RoomEntryMessages.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {
namespace {

using Node = ScheduleWindow::Node;

std::vector<Node> EventNodes(Week week)
{
    // An impossible time as the fallback, because 0 is a valid start, namely midnight.
    constexpr int NO_TIME = INT_MIN;
    std::vector<Node> nodes;
    for (const EventListData& event : Tables().GetEventListDataTable()) {
        // Open the whole day: `startTime` stays 0, so the line reads 00:00 to 24:00.
        if (event.event_type == EventDataType::WEEK && event.CheckOpenWeek(week))
            nodes.push_back({.eventId = event.event_id, .endTime = Utils::DAY_SEC});
        const bool isByTheHour = event.event_type == EventDataType::GOLD || event.event_type == EventDataType::EXP;
        // Gold and experience quests follow the hours of the player's group. Their periods are not
        // tied to `week`, so they appear on each day.
        if (!isByTheHour || ToInt(event.group_id) != Utils::GetGroup())
            continue;
        for (const EventListData::Period& period : event.periods) {
            const int start = Utils::ToInt(period.start_time, NO_TIME), end = Utils::ToInt(period.end_time, NO_TIME);
            // Drops a period with a time that cannot be read, or one of no length.
            if (start != NO_TIME && end != NO_TIME && start != end)
                nodes.push_back({.eventId = event.event_id, .startTime = start, .endTime = end});
        }
    }
    // By start, then by id: events 12 and 7 that both start at 0 come as 7, 12, ahead of one that
    // starts at 3600.
    std::ranges::stable_sort(nodes, {}, [](const Node& node) { return std::pair(node.startTime, node.eventId); });
    return nodes;
}

std::string TimeOfDay(int64_t seconds)
{
    // 34200 gives 9 hours and a rest of 1800 seconds, so 09:30. Hours do not wrap, which lets the
    // end of a day read 24:00.
    return fmt::format("{:02}:{:02}", seconds / Utils::HOUR_SEC, seconds % Utils::HOUR_SEC / Utils::MINUTE_SEC);
}

PictureAddress BannerOf(const Node& node)
{
    // EventNodes sets `eventId` and CoopNodes leaves it at 0, which marks a boss.
    if (node.eventId == 0)
        return PictureAddress::UnionBossBannerURL(node.unionId);
    return PictureAddress::In(
        fmt::format("image/event/{}", node.eventId), fmt::format("quest_banner_{}", node.eventId));
}

} // namespace

REGISTER(ScheduleWindow)
REGISTER(ScheduleNode)

void ScheduleWindow::Open(ScheduleType scheduleType, Callback<> onComplete)
{
    currentScheduleType = scheduleType;
    onClosed = std::move(onComplete);
    Run(CoOpen());
}

Task ScheduleWindow::CoOpen()
{
    const bool isCoop = currentScheduleType == ScheduleType::Coop;
    // Awaited before the window opens, so it never shows a boss list from an earlier visit.
    if (isCoop)
        coopSchedules = (co_await AskServer(SendUnionRoomWeeklySchedule{}))->weeklyList;
    titleText->text = isCoop ? "討伐スケジュール" : "曜日クエストスケジュール";
    UIWindowBase::Open();
    // ShowWeek reads the day from these buttons, so today has to be selected before it is called.
    days->ChangeButtonFlag(Utils::TodayInJapan(), false);
    ShowWeek();
}

void ScheduleWindow::ShowWeek()
{
    const auto week = static_cast<Week>(days->GetTrueNum());
    nodeList = currentScheduleType == ScheduleType::Coop ? CoopNodes(week) : EventNodes(week);
    // Comes after the new `nodeList`, since the items read their entries from it.
    infinite->SetItemCount(static_cast<int>(nodeList.size()), 0);
}

// A day that the server names twice counts once.
std::vector<Node> ScheduleWindow::CoopNodes(Week week) const
{
    // The buttons count from Monday as 0, the server from Sunday as 0: Monday goes from 0 to 1,
    // Saturday from 5 to 6, and Sunday from 6 back to 0.
    const int fromSunday = (ToInt(week) + 1) % 7;
    const auto day = std::ranges::find(coopSchedules, fromSunday, &UnionBattle::UnionReceiveWeeklyInfo::intDayOfWeek);
    if (day == coopSchedules.end())
        return {};
    std::vector<Node> nodes;
    for (const auto& [unionId, startTime, endTime] : day->scheduleList)
        nodes.push_back({.unionId = unionId, .startTime = startTime, .endTime = endTime});
    return nodes;
}

void ScheduleNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    // Null when there is no entry for this item, which then keeps its picture and text.
    if (const Node* node = ShowEntryOf(Host().FindAbove<ScheduleWindow>()->nodeList)) {
        ShowPicture(*bannerImage, BannerOf(*node));
        scheduleTimeText->text = fmt::format("{} 〜 {}", TimeOfDay(node->startTime), TimeOfDay(node->endTime));
    }
}

} // namespace game
