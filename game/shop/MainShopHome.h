// The shop page is not built yet. Whoever opens it may store this cookie under "ShopHome".
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

class MainShopHome {
public:
    struct Cookie {
        static constexpr auto KEY = SubPage::ShopHome;

        int id = 0; // the limited pack to open on arrival
    };
};

} // namespace game
