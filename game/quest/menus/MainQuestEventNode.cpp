/*
 * Shows one entry of the event page's nodeList as a banner with its marks and lock, and reports a
 * tap to the page by index, where locked and open events part ways.
 */
#include "game/quest/menus/MainQuestEventNode.h"

#include "game/data/records/events/EventListData.h"
#include "game/quest/QuestMarks.h"
#include "game/quest/menus/EventBannerView.h"
#include "game/quest/menus/MainQuestEvent.h"

namespace game {

REGISTER(MainQuestEventNode)

void MainQuestEventNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const MainQuestEvent::Node* node = ShowEntryOf(orner->nodeList);
    if (!node)
        return;
    const EventListData& event = *node->eventData.master;
    const bool isPermanent = event.is_fixed && event.event_type == EventDataType::MATERIAL;
    // The flag is true only for an event that is neither locked nor a fixed one of type MATERIAL.
    banner->Set(node->eventData, !node->isLock && !isPermanent);
    marks->Set(node->MissionStatus());
    SetActive(lockImage, node->isLock);
}

void MainQuestEventNode::OnClickNodeButton()
{
    orner->OnClickNodeButton(itemIndex);
}

} // namespace game
