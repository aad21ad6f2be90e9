/*
 * Shows a side event's picture on a banner and passes taps on with the event's id. The event's
 * type in the table decides whether there is a picture.
 */
#include "game/home/MainSubEventBanner.h"

#include "engine/format/Format.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/EventListData.h"

namespace game {
namespace {

bool IsSideEvent(int id)
{
    using enum EventDataType;
    const EventListData* event = Tables().GetEventListDataTable().Find(id);
    return event && std::ranges::count(std::array{SUB_BOX_GACHA, CHARA_PRESENT, SUB_VOTE}, event->event_type);
}

} // namespace

REGISTER(MainSubEventBanner)

void MainSubEventBanner::Set(int eventId, Callback<int> onClick)
{
    id = eventId;
    callOnClick = std::move(onClick);
    // Clearing keeps a reused banner from showing the previous event's picture.
    if (IsSideEvent(id))
        ShowPicture(*rawimage, PictureAddress::In(Format("image/event/{0}", id), Format("mypage_sub_banner_{0}", id)));
    else
        ClearPicture(*rawimage);
}

} // namespace game
