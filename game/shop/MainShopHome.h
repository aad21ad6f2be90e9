// The shop page is not built yet. Whoever opens it may store this cookie under "ShopHome".
#pragma once

namespace game {

class MainShopHome {
public:
    struct Cookie {
        int id = 0; // the limited pack to open on arrival
    };
};

} // namespace game
