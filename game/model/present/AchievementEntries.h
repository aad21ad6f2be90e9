// The player's standing in each achievement, and the rewards already collected.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/AchievementTab.h"
#include "game/data/kinds/KindParam.h"

namespace game {
struct AchievementData;
struct AchievementRewardData;
struct IconParam;
} // namespace game

namespace game::Achievement::Common {

struct AchievementParam;

struct BaseData {
    int achievementId = 0;
    int64_t unixTime = 0; // when a limited achievement ends; in the history, when the reward was received
    Tab tab{}; // told by the list that the entry came in

    // A reward's icon; null for stamps.
    static std::shared_ptr<IconParam> GetObjectParam(KindParam::Category objectType, int masterId);
};

struct ListData : BaseData {
    int progress = 0;

    AchievementParam Parse(
        const AchievementData& data, const AchievementRewardData& rewardData, bool flagBeginner) const;

    DESCRIBE(ListData, (), achievementId, progress, unixTime)
};

struct HistoryData : BaseData {
    AchievementParam Parse(const AchievementData& data, const AchievementRewardData& rewardData) const;

    DESCRIBE(HistoryData, (), achievementId, unixTime)
};

} // namespace game::Achievement::Common
