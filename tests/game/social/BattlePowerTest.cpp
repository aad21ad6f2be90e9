/*
 * Checks that the power each ranking row shows equals the sum of GetCharaPower over the party in
 * that user's profile reply, after the player's units and equipment have been edited so that tree,
 * accessory, weapon and equipment values differ from the defaults.
 */
#include "game/core/rules/UnitParameters.h"
#include "game/net/messages/events/PowerRankingMessages.h"
#include "game/social/profile/ProfileViews.h"
#include "server/player/Player.h"
#include "tests/support/Online.h"

namespace game {
namespace {

using BattlePower = OnlineGame;

TEST_F(BattlePower, IsTheSameInTheRankingAndInTheProfiles)
{
    server.EditPlayer([](server::Player& player) {
        player.units[2].treeLevel = 3;
        player.units[2].treeIcons.fill(true);
        player.units[2].accessory = 21;
        player.equipment[19].strength = 7;
        player.equipment[19].ability = 2;
        player.equipment[20].strength = 3;
        player.units[9].weapon = 20;
    });
    SendTotalPowerRanking everybody;
    everybody.rankTop = 1;
    everybody.getNum = 100;
    const auto ranking = Ask(everybody)->param;
    // The loop would pass on an empty list, so a length above 40 is checked first.
    EXPECT_GT(ranking.listRank.size(), 40u);
    for (const auto& user : ranking.listRank) {
        SendProfileGet profile;
        profile.userId = user->userID;
        int power = 0;
        const auto reply = Ask(profile);
        for (const auto& unit : reply->party)
            power += Utils::GetCharaPower(UnitOf(unit).chara);
        EXPECT_EQ(power, user->targetValue) << user->name << ", rank " << user->rank;
    }
}

} // namespace
} // namespace game
