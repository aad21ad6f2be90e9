// Which campaign the page CharaPresent is about.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

struct CharaPresentInput {
    struct Cookie {
        static constexpr auto KEY = SubPage::CharaPresent;

        int eventId = 0;
    };
};

} // namespace game
