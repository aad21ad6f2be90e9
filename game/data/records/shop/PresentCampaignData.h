// The free lottery of an event: the player picks units from those on offer and wins some of them.
#pragma once

#include "game/data/master/Record.h"

namespace game {

struct PresentCampaignConf : Record<PresentCampaignConf> {
    int id = 0;
    int event_id = 0;
    int struck_count = 0; // won
    int selectable_count = 0; // picked

    void Declare(Columns& columns);
};

// One unit on offer.
struct PresentCampaignData : Record<PresentCampaignData> {
    int id = 0;
    int event_id = 0;
    int master_id = 0;

    void Declare(Columns& columns);
};

} // namespace game
