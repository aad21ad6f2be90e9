/*
 * Binds the power grades and the reward bands of the ranking. A band's rewards become a list of up
 * to three, built slot by slot through the shared reward type.
 */
#include "game/data/records/player/BattlePowerRankData.h"

#include "game/data/master/Columns.h"

namespace game {

void BattlePowerRankData::Declare(Columns& columns)
{
    // The cell holds the grade's name, not its number.
    columns.Named("rank_name", rank);
    columns.Strict("need_power", nedd_power);
}

void BattlePowerRankingRewardData::Declare(Columns& columns)
{
    constexpr int REWARD_SLOTS = 3;
    columns.Strict("id", id);
    columns.Blankable("upper_val", upper_val);
    columns.Strict("need_val", need_val);
    // DeclareSlot's answer tells List whether the slot is in use.
    columns.List(listReward, REWARD_SLOTS, [&](int n, Reward& reward) { return reward.DeclareSlot(columns, n); });
}

} // namespace game
