// Which lending place the page LendingChange is to fill.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

struct LendingChangeInput {
    struct Cookie {
        static constexpr auto KEY = SubPage::LendingChange;

        int lendId = 0;
        int detailSummonMId = 0; // whose details open again on return
    };
};

} // namespace game
