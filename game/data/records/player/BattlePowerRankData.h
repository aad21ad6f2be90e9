// The grades of battle power, and the rewards of its ranking.
#pragma once

#include "game/data/kinds/BattlePowerRank.h"
#include "game/data/master/Record.h"
#include "game/data/records/events/RankingReward.h"

namespace game {

struct BattlePowerRankData : Record<BattlePowerRankData> {
    BattlePowerRank rank{};
    int nedd_power = 0; // the least that earns the grade

    void Declare(Columns& columns);
};

struct BattlePowerRankingRewardData : Record<BattlePowerRankingRewardData> {
    using Reward = RankingReward;

    int id = 0;
    int64_t upper_val = 0; // the best place of the band
    int64_t need_val = 0; // its worst
    std::vector<Reward> listReward;

    void Declare(Columns& columns);
};

} // namespace game
