// The gachas, and what makes units, summons and equipment stronger.

#include "server/base/Days.h"
#include "server/rules/Call.h"
#include "tests/server/PlayLoop.h"

namespace server {
namespace {

using ServerGrowth = PlayLoop;

TEST_F(ServerGrowth, DrawsSpendFreeDiamondsFirstAndTurnDuplicatesIntoGrowth)
{
    // 5000 diamonds for ten rounds of 500. Nine rounds leave 300 free ones, so only the tenth
    // touches the paid ones, taking all 200.
    Edit([](Player& player) { std::tie(player.freeDiamonds, player.paidDiamonds) = std::pair(4800, 200); });
    size_t newcomers = 0;
    int taught = 0;
    for (int round = 0; round < 10; ++round) {
        const Value reply = Ask("/lottery/execute", List(101, 4));
        ASSERT_EQ(reply[3].Size(), 10u);
        for (const Value& unit : reply[3].Items()) {
            newcomers += unit[4].Bool();
            taught += unit[6].Int();
            // A new unit teaches nothing; a duplicate adds five times the factor at index 10 to
            // the technic.
            EXPECT_EQ(unit[6].Int(), unit[4].Bool() ? 0 : 5 * unit[10].Real());
        }
        EXPECT_EQ(reply[1][0], round < 9 ? 200 : 0);
    }

    const Player player = Me();
    int technic = 0;
    for (const auto& [id, unit] : player.units) {
        technic += unit.technic;
        EXPECT_LE(unit.limit, 4);
    }
    // Each newcomer is stored once beside the six units of the start, and the technic gained over
    // all 100 draws must equal the sum the replies announced.
    EXPECT_EQ(player.units.size(), 6 + newcomers);
    EXPECT_EQ(technic, taught);
    EXPECT_EQ(Ask("/lottery/history").Size(), 100u);
    EXPECT_EQ(GachaStatus(101)[5], 1) << "a shortage";
    EXPECT_TRUE(Refuses("/lottery/execute", List(101, 4)));
    // The ticket still works with no diamonds left, and draws one unit instead of ten.
    EXPECT_EQ(Ask("/lottery/execute", List(101, 2))[3].Size(), 1u) << "by ticket";
}

TEST_F(ServerGrowth, OrbsPayForTechnicBeyondTheMaximumAndAreBookedWithTheMedals)
{
    server.GrowPlayer();
    // With technic this high, what a duplicate teaches goes beyond the maximum and is paid out as
    // orbs. The items are cleared so that the totals booked by the draw are all the player holds.
    Edit([](Player& player) {
        player.items.clear();
        for (auto& [id, unit] : player.units)
            unit.technic = 98;
    });
    const Value reply = Ask("/lottery/execute", List(101, 4));
    int orbs = 0;
    for (const Value& unit : reply[3].Items())
        orbs += unit[8].Int();
    std::map<int, int> booked;
    for (const Value& item : reply[4][4].Items())
        booked[item[0].Int()] = item[2].Int();
    // Compared before the sum below, because operator[] adds a zero entry for a kind of orb that
    // was not drawn and the maps would then differ.
    EXPECT_EQ(Me().items, booked);
    EXPECT_GT(orbs, 0);
    EXPECT_EQ(booked[4] + booked[5] + booked[6], orbs);
}

TEST_F(ServerGrowth, FreeDrawsAndTheCheapPaidOneComeBackEachDay)
{
    Edit([](Player& player) { player.paidDiamonds = 100; });
    // Type 8 can be drawn twice a day, type 0 once. The check after the wait is itself a draw, and
    // it uses up one of the new day's.
    for (const auto& [type, times] : {std::pair(8, 2), {0, 1}}) {
        for (int draw = 0; draw < times; ++draw)
            Ask("/lottery/execute", List(102, type));
        EXPECT_TRUE(Refuses("/lottery/execute", List(102, type)));
        server.AdvanceClock(Day);
        EXPECT_FALSE(Refuses("/lottery/execute", List(102, type)));
    }
    // Type 0 was drawn twice at 20 paid diamonds each, 100 - 40 = 60. The refused attempts cost
    // nothing, and the free diamonds are untouched.
    EXPECT_EQ(std::pair(Me().paidDiamonds, Me().freeDiamonds), std::pair(60, 3000));
}

// The others name no end on their pages, where a player may still be at midnight.
TEST_F(ServerGrowth, OnlyGachasThatShowTheirEndCloseWithTheSeason)
{
    server.GrowPlayer();
    server.AdvanceClock(10 * Day);
    EXPECT_FALSE(Refuses("/lottery/execute", List(101, 4)));
    EXPECT_FALSE(Refuses("/lottery/execute", List(106, 2))) << "by its own ticket";
    EXPECT_FALSE(Refuses("/lottery/execute", List(101, 6))) << "by clover";
    // Gacha 102 is the one here that closed within the ten days.
    EXPECT_TRUE(Refuses("/lottery/execute", List(102, 4)));
}

TEST_F(ServerGrowth, TheUnitCampaignSendsItsPrizesAndItsThanksOnce)
{
    const Value picked = List(2, 6, 9, 17, 25, 29, 37, 98, 106, 126, 424, 425, 426, 427, 428);
    const size_t presentsBefore = Me().presents.size();
    // Three units are not a full choice, and being turned away must not use up the one draw that
    // follows.
    EXPECT_EQ(Ask("/unit_present_campaign/pullLottery", List(8, List(25, 29, 126)))[0], 0) << "too few";
    for (const int success : {1, 0}) {
        EXPECT_EQ(Ask("/unit_present_campaign/pullLottery", List(8, picked))[0], success);
        Ask("/unit_present_campaign/receiveShareDia", List(8));
    }
    // Three prizes and one thank-you, although both requests were made twice.
    EXPECT_EQ(Me().presents.size(), presentsBefore + 3 + 1);
    server.Act([](Call& call) {
        for (const int unit : call.player.purchases.presentedUnits.at(8))
            EXPECT_EQ(call.tables.At(Master::Units, unit).GetRarity(), Rarity::SSR) << unit;
    });
}

TEST_F(ServerGrowth, AGachaIsNewUntilThePlayerHasSeenTheList)
{
    const auto badge = [&] { return Ask("/main/getFrameInfo")[4]; };
    EXPECT_EQ(badge(), true);
    Ask("/lottery/status");
    EXPECT_EQ(badge(), false);
    // Forgetting a single gacha is enough to bring the badge back, just as a newly added one
    // would.
    Edit([](Player& player) { player.preferences.seenGachas.erase(102); });
    EXPECT_EQ(badge(), true);
}

TEST_F(ServerGrowth, AStepUpGachaOffersOneStepAtATimeAndEachOnce)
{
    // The second step is closed until the first has been drawn.
    EXPECT_TRUE(Refuses("/lottery/execute", List(104, 4)));
    for (const int step : {103, 104, 105}) {
        EXPECT_EQ(GachaStatus(step)[12], 1);
        Ask("/lottery/execute", List(step, 4));
    }
    // At index 5, 2 means that the limit is reached, where a lack of diamonds gives 1.
    EXPECT_EQ(GachaStatus(103)[5], 2) << "the limit";
    EXPECT_EQ(Me().freeDiamonds, 3000 - 250 - 400 - 500);
}

TEST_F(ServerGrowth, TrainingPaysAndStopsAtTheCaps)
{
    EXPECT_EQ(Ask("/unit/levelup", List(2, List(List(56, 3), List(57, 1)))),
        List(0, 800, 29200, List(List(56, 7), List(57, 4))));
    // Four are left after the training above, so asking for five is refused.
    EXPECT_EQ(Ask("/unit/levelup", List(2, List(List(57, 5))))[0], SubResult::NoItem);
    Edit([](Player& player) { player.items[59] = 99; });
    EXPECT_EQ(Ask("/unit/levelup", List(2, List(List(59, 20))))[0], SubResult::NoGold);
    Edit([](Player& player) { player.gold = 1'000'000; });
    // Level n takes 35 * n * (n - 1) experience, so this is level 60, where training stops however
    // much the items would add.
    EXPECT_EQ(Ask("/unit/levelup", List(2, List(List(59, 20))))[1], 35 * 60 * 59);

    EXPECT_EQ(Ask("/unit/break", List(2, 0)), List(0, List(2, 1, 1), List(5, 0)));
    // The material went into the first break; the refused second one reports the unit unchanged.
    EXPECT_EQ(Ask("/unit/break", List(2, 1)), List(SubResult::NoItem, List(2, 1, 0), List(5, 0)));
    EXPECT_EQ(Ask("/unit/break", List(2, 4))[0], SubResult::SystemMax);
    EXPECT_EQ(Ask("/unit/technic", List(21, 2)), List(0, List(21, 2, 2), List(7, 0)));
    EXPECT_EQ(Ask("/beast/enhance", List(39, 1)), List(0, List(39, 1, 1), List(10, 0)));
}

TEST_F(ServerGrowth, AFullTreeMapOpensTheNextAndDiamondsMakeUpForMaterials)
{
    EXPECT_TRUE(Refuses("/evoltree/setAll", List(2, 0))) << "level 3 is needed";
    Value icons = Value::Array(TreeIcons, false);
    icons.Items()[1] = true;
    EXPECT_EQ(Ask("/evoltree/set", List(2, icons, 0)), List(1, icons, List(List(5, 510, 1), List(5, 910, 1)), List()));

    Edit([](Player& player) {
        // 35 * 3 * 2 = 210 is exactly level 3, which the map demands. What still keeps setAll from
        // working is the lack of materials.
        player.units[2].exp = 210;
        player.materials[310] = 1;
    });
    EXPECT_TRUE(Refuses("/evoltree/setAll", List(2, 0)));
    // The 1 allows diamonds to stand in for missing materials: 2 are spent, 3000 - 2 = 2998. The
    // reply already shows map 2, so its icons are all unset, including the one set before.
    const Value all = Ask("/evoltree/setAll", List(2, 1));
    EXPECT_EQ(all[0], 2);
    EXPECT_EQ(all[1], Value(Value::Array(TreeIcons, false)));
    EXPECT_EQ(all[2][0], List(5, 310, 1));
    EXPECT_EQ(all[3], List(0, 2998, 2));
    EXPECT_THAT(Ask("/book/list")[0].Items(), testing::Contains(List(2, 3, 0, 2, 2))) << "skill and ability of level 2";
}

TEST_F(ServerGrowth, EquipmentIsCraftedImprovedHandedOnAndSold)
{
    EXPECT_EQ(Ask("/equipment/create", List(10, List())),
        List(0, 1001, 2, 10, Noon, 29900, List(List(720, 0, Noon), List(820, 0, Noon))));
    EXPECT_EQ(Ask("/equipment/create", List(10, List())), List(SubResult::NoItem));
    EXPECT_EQ(Ask("/equipment/enhance", List(19, List())), List(0, 1, 29700, List(List(310, 9, Noon)), List()));
    EXPECT_GE(Ask("/equipment/grant", List(19, List()))[1].Int(), 1);

    // The answer names the unit that loses the piece: 19 was worn by unit 2. In the list below, 20
    // is taken from unit 21 in the same way.
    EXPECT_EQ(Ask("/unit/equip", List(21, 1, 19)), List(2));
    EXPECT_EQ(Ask("/unit/equipList", List(List(2, 19, 1001), List(21, 20, -1))), List(List(), List()));
    EXPECT_EQ(Ask("/unit/equipList", List(List(9, 20, -1))), List(List(21), List()));

    // Taken off first, so that the piece is free to be sold.
    EXPECT_EQ(Ask("/unit/equip", List(2, 1, 0)), List(0));
    // Gold stood at 29700 after enhancing, and the steps since then took 1000; the sale adds 200.
    EXPECT_EQ(Ask("/equipment/sell", List(19)), List(0, 28700 + 200));
    EXPECT_THAT(Ask("/book/list")[2].Items(), testing::Contains(19)) << "once owned, always in the book";
    EXPECT_EQ(Ask("/material/sell", List(List(310, 9))), List(List(28990, 90), List(List(310, 0))));
    EXPECT_EQ(Ask("/equipment/expand"), List(0, 110, 0, 2950));
}

TEST_F(ServerGrowth, ARecipeIsNewUntilItWasListed)
{
    // The listing itself marks the recipe as seen, so the same request gives true first and false
    // after that.
    for (const bool isNew : {true, false})
        EXPECT_THAT(Ask("/equipment/getRecipe").Items(), testing::Contains(List(10, isNew)));
}

} // namespace
} // namespace server
