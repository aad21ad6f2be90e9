// Says which event the event pages are about. Whoever opens one of them stores a new record as a cookie.
#pragma once

#include "game/data/records/events/EventListData.h"

namespace game {

struct MainEvent {
    static constexpr auto KEY = "_Event_Cookie";

    // Stores a new record that is `Set` to this event.
    static void Store(int eventId);

    // A row that the tables lack stays as it was.
    void Set(int eventId);

    std::string BgName() const { return eventTopData ? eventTopData->bg_asset : "std_bg_01"; }
    std::string TitleName() const { return eventListData ? eventListData->event_name : ""; }

    int Id = 0;
    std::optional<EventTopData> eventTopData;
    std::optional<EventListData> eventListData;
};

} // namespace game
