/*
 * Binds a banner's fields to its columns.
 */
#include "game/data/records/events/EventBannerData.h"

#include "game/data/master/Columns.h"

namespace game {

void EventBannerData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Named("link", link);
    // A sheet without this column leaves notice_id at -1.
    if (columns.Has("notice_id"))
        columns.Blankable("notice_id", notice_id);
    if (columns.Has("sub_id"))
        columns.Blankable("sub_id", sub_id);
}

} // namespace game
