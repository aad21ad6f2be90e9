/*
 * Checks the limits of the player's record: how gold and rank are clamped, which lent summons are
 * accepted and how experience leads to a friend limit.
 */
#include "game/core/state/Param.h"
#include "game/core/state/PlayerStatus.h"
#include "game/data/records/player/UserExpData.h"
#include "tests/support/Game.h"

namespace game {
namespace {

using PlayerRecord = BareGame;

TEST_F(PlayerRecord, KeepsGoldAndRankWithinBounds)
{
    UserInfo user;
    // 1200 is allowed as gold but exceeds the highest rank, so the same input gives 1200 and 999.
    for (const auto [given, gold, rank] :
        {std::tuple{-5, 0, 1}, {1200, 1200, 999}, {1'500'000'000, 999'999'999, 999}}) {
        user.SetGold(given);
        user.SetRank(given);
        EXPECT_EQ(std::pair(user.Gold(), user.Rank()), std::pair(gold, rank));
    }
}

TEST_F(PlayerRecord, LentSummonsComeInSixesAndOutliveAClear)
{
    UserInfo user;
    user.SetLendingSummon(std::vector{1, 2, 3, 4, 5, 6, 7, 8});
    // Five ids are too few for a set of six, so the earlier six remain; of the eight given before,
    // the last two were cut.
    user.SetLendingSummon(std::vector{9, 9, 9, 9, 9});
    user.Clear();
    EXPECT_THAT(user.lendingsId, testing::ElementsAre(1, 2, 3, 4, 5, 6));
    EXPECT_EQ(std::pair(user.Rank(), user.name), std::pair(1, std::string("名前")));
}

TEST_F(PlayerRecord, BelowTheFirstThresholdTheFriendLimitIsThatOfRankOne)
{
    SetTable(&UserExpData::rank, {{.rank = 1, .sum = 10, .friend_max = 20}, {.rank = 2, .sum = 100, .friend_max = 25}});
    // 100 reaches the second threshold exactly, while 0 lies below the first and still gets the
    // limit of rank 1.
    for (const auto [exp, limit] : {std::pair{100, 25}, {0, 20}}) {
        Utils::SetUserExp(exp);
        EXPECT_EQ(Model().userInfo.friendMax, limit);
    }
}

} // namespace
} // namespace game
