/*
 * Fills the event banners from the home page's reply. The running event's banner depends on a row
 * in the top page table, while the side events take their banners in the order of the reply, and a
 * tap on one is passed to HomeLinks with its id.
 */
#include "game/home/HomeEvents.h"

#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/EventListData.h"
#include "game/home/HomeLinks.h"
#include "game/home/MainSubEventBanner.h"
#include "game/net/messages/home/HomeMessages.h"

namespace game {

REGISTER(HomeEvents)

void HomeEvents::Set(const ReceiveMainMypage& reply)
{
    SetRunningEvent(reply.eventId);
    for (size_t i = 0; i < subEventBanner.size(); ++i) {
        // With three ids and two banners the third id is dropped; with one id the second banner is
        // hidden and left unset.
        const bool isUsed = i < reply.listSubEventId.size();
        SetActive(subEventBanner[i], isUsed);
        if (isUsed)
            subEventBanner[i]->Set(reply.listSubEventId[i], [this](int id) { links->OnClickSubEventButton(id); });
    }
}

// Only an event with a top page has a banner, and somewhere for it to lead.
void HomeEvents::SetRunningEvent(int id)
{
    eventBannerButton->SetActive(Tables().GetEventTopDataTable().Contains(id));
    if (!eventBannerButton->IsActive())
        return;
    ShowPicture(*eventBannerImage, PictureAddress::In(Format("image/event/{0}", id), EventTopData::ASSET_TOP_BANNER));
}

} // namespace game
