/*
 * Fills the terms of a lottery and the units on offer in it; both kinds of row carry an event_id,
 * which ties them to the same event.
 */
#include "game/data/records/shop/PresentCampaignData.h"

#include "game/data/master/Columns.h"

namespace game {

void PresentCampaignConf::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Lenient("event_id", event_id);
    columns.Lenient("struck_count", struck_count);
    columns.Strict("selectable_count", selectable_count);
}

void PresentCampaignData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Lenient("event_id", event_id);
    columns.Strict("master_id", master_id);
}

} // namespace game
