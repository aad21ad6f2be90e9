// An achievement as a row of its page shows it: the player's standing joined with the master rows.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/AchievementTab.h"
#include "game/data/kinds/KindParam.h"
#include "game/data/kinds/SubPage.h"

namespace game {
struct IconParam;
}

namespace game::Achievement::Common {

struct AchievementParam {
    int achievementId = 0;
    int achievementRewardId = 0;
    int helpDataId = 0; // 0 for no help
    std::string name;
    std::string description;
    int sortNumber = 0;
    int progressNow = 0;
    int progressMax = 0;
    int64_t unixTime = 0; // when a limited one ends; in the history, when the reward was received
    bool flagAchievement = false; // its reward can be collected, or was
    bool flagBeginner = false; // a beginner mission after the present one, shown locked
    KindParam::Category objectType{}; // of the reward
    int objectId = 0;
    int objectNum = 0;
    std::shared_ptr<IconParam> objectParam; // null for a kind without an icon
    Tab tab{};
    Current current{};
    SubPage link{};
};

// One tab of one view.
struct ParamData {
    float scrollPosition = 0;
    std::vector<AchievementParam> list;
};

} // namespace game::Achievement::Common
