// The gacha page is not built yet. Whoever opens it may store this cookie under "GachaHome".
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

class MainGachaHome {
public:
    struct Cookie {
        static constexpr auto KEY = SubPage::GachaHome;

        int id = 0; // the gacha to show first
        int itemId = 0; // or the ticket whose gacha that is
    };
};

} // namespace game
