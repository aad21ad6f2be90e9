// An event: its kind, when and for whom it is open, and its top page.
#pragma once

#include "engine/base/Enum.h"
#include "game/data/kinds/UserGroupID.h"
#include "game/data/kinds/Week.h"
#include "game/data/master/Record.h"

namespace game {

ENUM(EventDataType, QUEST, WEEK, EXP, GOLD, POINT, RAID, SUB_BOX_GACHA, VOTE, COOP_FEST, MATERIAL, CHARA_PRESENT,
    SUB_VOTE, MAX)

struct EventListData : Record<EventListData> {
    // Seconds after midnight, as texts. Only two different numbers make a period.
    struct Period {
        std::string start_time;
        std::string end_time;
    };

    int event_id = 0;
    std::string event_name;
    int64_t end_time = 0; // by the server's clock
    std::array<int, 7> weeks{}; // from Sunday; not 0: open
    UserGroupID group_id{};
    int open_item_id = 0; // the key that opens it on other days
    int open_item_cnt = 0;
    EventDataType event_type{};
    std::string scenario_key;
    std::array<Period, 3> periods;
    bool view_quest_all = false; // locked quests are listed too
    bool is_fixed = false; // shows no end
    int priority = 0;

    // The open days, Sunday first.
    std::vector<Week> weekList() const;
    bool CheckOpenWeek(Week week) const;

    // Null unless the id names a point event.
    static const EventListData* CheckPointEvent(int eventId);
    // A for an empty text and a dash; also, with a line in the log, for a text that names no group.
    static UserGroupID GetGroupID(std::string_view text);
    void Declare(Columns& columns);
};

// Point and raid events have one.
struct EventTopData : Record<EventTopData> {
    static constexpr const char* ASSET_TOP_BANNER = "event_top_banner";

    int event_id = 0;
    std::string bg_asset;
    std::string end_scenario_id; // may be empty
    int exchange_id = 0;

    void Declare(Columns& columns);
};

// Marks a quest of an event as closed until the server says otherwise.
struct EventQuestCondition : Record<EventQuestCondition> {
    int id = 0;
    int quest_id = 0;
    int requirements_type = 0;
    int group_id = 0;

    void Declare(Columns& columns);
};

} // namespace game
