/*
 * Looks up an event's rows in two tables and keeps copies in a cookie.
 */
#include "game/ui/page_inputs/MainEvent.h"

#include "game/data/master/CSVAccessor.h"
#include "game/ui/framework/Main.h"

namespace game {

void MainEvent::Store(int eventId)
{
    // Starting from an empty record keeps an earlier event's rows from lingering when a table
    // lacks this id.
    MainEvent event;
    event.Set(eventId);
    Main::SetCookie(event);
}

void MainEvent::Set(int eventId)
{
    Id = eventId;
    if (const EventTopData* row = Tables().GetEventTopDataTable().Find(eventId))
        eventTopData = *row;
    if (const EventListData* row = Tables().GetEventListDataTable().Find(eventId))
        eventListData = *row;
}

} // namespace game
