/*
 * Fills the banner from an event's master row and its remaining time; the picture's folder and
 * name both come from the event id, so event 12 uses image/event/12 and quest_banner_12.
 */
#include "game/quest/menus/EventBannerView.h"

#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/data/records/events/EventListData.h"

namespace game {

REGISTER(EventBannerView)

void EventBannerView::Set(const MainQuestData::Event& event, bool showsTime)
{
    const int id = event.master->event_id;
    ShowPicture(
        *bannerImage, PictureAddress::In(fmt::format("image/event/{}", id), fmt::format("quest_banner_{}", id)));
    nameText->text = event.master->event_name;
    limitText->text = event.TimeLeft();
    SetActive(limitRoot, showsTime);
    SetActive(weekKeyImage, event.IsOpenedByKey());
}

} // namespace game
