// What the shop opens on arrival.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

struct ShopHomeInput {
    struct Cookie {
        static constexpr auto KEY = SubPage::ShopHome;
        static constexpr int CONSUMED = -1;

        int id = 0; // a limited pack
    };
};

} // namespace game
