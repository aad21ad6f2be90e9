// Where the gacha page begins.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

struct GachaHomeInput {
    struct Cookie {
        static constexpr auto KEY = SubPage::GachaHome;

        int id = 0; // the gacha to show first
        int itemId = 0; // or the ticket whose gacha that is
    };
};

} // namespace game
