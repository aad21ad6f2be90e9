// The achievements page is not built yet. Whoever opens it stores this cookie under "Achievement".
#pragma once

#include "game/data/kinds/AchievementTab.h"

namespace game {

class MainAchievement {
public:
    struct Cookie {
        Achievement::Common::Current current{};
        Achievement::Common::Tab tab{};
    };
};

} // namespace game
