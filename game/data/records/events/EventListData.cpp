/*
 * Ties events, their top pages and their quest conditions to named columns, and tells on which
 * days an event is open and whether it is a point event. Weekdays are kept as seven numbers;
 * weekList turns them into days and CheckOpenWeek searches that list. The user group is a text in
 * the sheet and goes through GetGroupID, which yields a group for whatever it is given.
 */
#include "game/data/records/events/EventListData.h"

#include "game/Prelude.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Columns.h"

namespace game {

void EventListData::Declare(Columns& columns)
{
    columns.Lenient("event_id", event_id);
    columns.Text("event_name", event_name);
    columns.Lenient("end_time", end_time);
    // Counting starts at 0 here, unlike the periods below: week0 fills weeks[0], Sunday, and week6
    // fills weeks[6], Saturday.
    Numbered(weeks, 0, [&](int n, int& open) { columns.Lenient({"week{}", n}, open); });
    // The column holds a name, so it passes through a local text that starts as the current
    // group's name.
    std::string group(NameOf(group_id));
    columns.Text("group_id", group);
    group_id = GetGroupID(group);
    columns.Lenient("open_item_id", open_item_id);
    columns.Lenient("open_item_cnt", open_item_cnt);
    columns.Named("event_type", event_type);
    columns.Text("scenario_key", scenario_key);
    Numbered(periods, 1, [&](int n, Period& period) {
        columns.Text({"start_time_sub{}", n}, period.start_time);
        columns.Text({"end_time_sub{}", n}, period.end_time);
    });
    columns.Lenient("view_quest_all", view_quest_all);
    columns.Lenient("is_fixed", is_fixed);
    columns.Lenient("priority", priority);
}

std::vector<Week> EventListData::weekList() const
{
    using enum Week;
    // The order must match weeks: the numbers 1, 0, 0, 0, 0, 0, 1 give Sunday and Saturday.
    constexpr std::array DAYS{Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday};
    std::vector<Week> list;
    for (size_t i = 0; i < DAYS.size(); ++i) {
        if (weeks[i] != 0)
            list.push_back(DAYS[i]);
    }
    return list;
}

bool EventListData::CheckOpenWeek(Week week) const
{
    return std::ranges::count(weekList(), week) > 0;
}

const EventListData* EventListData::CheckPointEvent(int eventId)
{
    // An unknown id and an event of another kind both end as null.
    const EventListData* event = Tables().GetEventListDataTable().Find(eventId);
    return event && event->event_type == EventDataType::POINT ? event : nullptr;
}

UserGroupID EventListData::GetGroupID(std::string_view text)
{
    if (text.empty() || text == "-")
        return UserGroupID::A;
    if (const auto group = ParseEnum<UserGroupID>(text))
        return *group;
    Log::Error("\"{}\" is no user group", text);
    return UserGroupID::A;
}

void EventTopData::Declare(Columns& columns)
{
    columns.Lenient("event_id", event_id);
    columns.Text("bg_asset", bg_asset);
    columns.Text("end_scenario_id", end_scenario_id);
    columns.Lenient("exchange_id", exchange_id);
}

void EventQuestCondition::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Strict("quest_id", quest_id);
    columns.Strict("requirements_type", requirements_type);
    columns.Strict("group_id", group_id);
}

} // namespace game
