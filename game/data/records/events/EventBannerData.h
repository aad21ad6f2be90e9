// A banner of the home page's carousel, and where a tap on it leads.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/data/master/Record.h"

namespace game {

struct EventBannerData : Record<EventBannerData> {
    int id = 0; // also names its picture
    SubPage link{}; // Empty: the notice notice_id
    int notice_id = -1;
    int sub_id = -1; // the gacha, shop category or event to show there

    void Declare(Columns& columns);
};

} // namespace game
