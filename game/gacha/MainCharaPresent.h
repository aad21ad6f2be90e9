// The page of a unit present is not built yet. Whoever opens it stores this cookie under "CharaPresent".
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

class MainCharaPresent {
public:
    struct Cookie {
        static constexpr auto KEY = SubPage::CharaPresent;

        int eventId = 0;
    };
};

} // namespace game
