// The achievements page is not built yet. Whoever opens it stores this cookie under "Achievement".
#pragma once

#include "game/data/kinds/AchievementTab.h"
#include "game/data/kinds/SubPage.h"

namespace game {

class MainAchievement {
public:
    struct Cookie {
        static constexpr auto KEY = SubPage::Achievement;

        Achievement::Common::Current current{};
        Achievement::Common::Tab tab{};
    };
};

} // namespace game
