// A counted goal and its reward. Of several reward rows for one achievement the first counts.
#pragma once

#include "game/data/kinds/AchievementTab.h"
#include "game/data/kinds/KindParam.h"
#include "game/data/kinds/SubPage.h"
#include "game/data/master/Record.h"

namespace game {

struct AchievementData : Record<AchievementData> {
    int id = 0; // 1 to 30 are the beginner missions
    int sort_number = 0;
    Achievement::Common::Tab tab{}; // as designed; the page follows the server's
    std::string achievement_name;
    std::string description;
    int max_count = 0;
    SubPage link{}; // where to go for it; Empty: nowhere
    int help_data_id = 0;

    void Declare(Columns& columns);
};

struct AchievementRewardData : Record<AchievementRewardData> {
    int id = 0;
    int achievement_id = 0;
    KindParam::Category objectType{};
    int objectId = 0;
    int objectNum = 0;

    void Declare(Columns& columns);
};

} // namespace game
