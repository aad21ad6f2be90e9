// What the page Achievement shows, and opens with.
#pragma once

#include "game/data/kinds/AchievementTab.h"
#include "game/data/kinds/SubPage.h"

namespace game {

struct AchievementInput {
    using Current = Achievement::Common::Current;
    using Tab = Achievement::Common::Tab;

    struct Cookie {
        static constexpr auto KEY = SubPage::Achievement;

        Current current = Current::CHALLENGE;
        Tab tab = Tab::MAIN;
    };
};

} // namespace game
