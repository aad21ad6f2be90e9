// The labyrinth's rules over a real socket, on the sample tables.

#include "server/base/Days.h"
#include "server/player/Player.h"
#include "tests/support/ServerDevice.h"

namespace server {
namespace {

// The outcome as the end request carries it in its second field.
constexpr int Clear = 1, GameOver = 2, Retire = 4;

class ServerLabyrinth : public Playing {
protected:
    // Prepares what a sortie needs: a grown player, an elected corps, and a first party made of
    // units 2 and 6 from that corps.
    ServerLabyrinth()
    {
        server.GrowPlayer();
        Ask("/labyrinth/top");
        Elect(false);
        Ask("/labyrinth_corps/setParty", List(1, 2, 6, 0, 0, 0, 0, 0, 0, 0, 0));
    }

    // In each triple the unit comes second and its number of sorties last: (1, 2, 5) gives unit 2
    // five sorties, as Leader shows in the last test.
    void Elect(bool takesOver) { Ask("/labyrinth_corps/setCorps", List(List(1, 2, 5), List(2, 6, 5), takesOver)); }
    // States full health for both units, whatever they have suffered. The server's answer to the
    // start shows the health that it has on record.
    static Value Sortie(int icon) { return List(icon, 1, List(List(2, 900, 900), List(6, 500, 500))); }

    // A whole battle in the order the client keeps: start, battle, end. Tests that need to stop in
    // between make the calls themselves and close with End.
    Value Fight(int icon, int outcome, int hp = 120)
    {
        Ask("/labyrinth_quest/start", Sortie(icon));
        Ask("/labyrinth_quest/battle", List(icon));
        return End(icon, outcome, hp);
    }

    Value End(int icon, int outcome, int hp = 120)
    {
        const Value units = List(List(2, 900, hp), List(6, 500, hp));
        return Ask("/labyrinth_quest/end", List(icon, outcome, 1, units, List(1, -1, 40, 7), List(true, false, true)));
    }

    // As "icon:status".
    std::string Floor()
    {
        std::string states;
        // The reply is held in the loop's first part because icon refers into it; a temporary
        // reached through map[1].Items() could be gone before the first pass.
        for (const Value map = Ask("/labyrinth/map", List(1)); const Value& icon : map[1].Items())
            states += std::to_string(icon[0].Int()) + ":" + std::to_string(icon[1].Int()) + " ";
        return states;
    }

    // Logs in again after moving the clock, so that the requests that follow belong to a session
    // of the new time.
    void Wait(int64_t seconds)
    {
        server.AdvanceClock(seconds);
        device.Login();
    }

    CorpsUnit Leader() const { return Me().labyrinth.corps.at(0); }
    // Counts back from the highest id by half the number of pieces. With ids 1 to 40 that gives
    // 20, a piece from the middle.
    int64_t AWeapon() const { return Me().equipment.rbegin()->first - std::ssize(Me().equipment) / 2; }
};

// Uses up the leader's five sorties one by one: retiring, losing, and three wins. In Floor, status
// 1 is open, 2 lost and 3 won, and icon 7 shows up only with the first win. Repeating an end
// without a new start is answered as already done.
TEST_F(ServerLabyrinth, OnlyAWinOpensTheWayAndPaysOnce)
{
    EXPECT_TRUE(Refuses("/labyrinth_quest/start", Sortie(3)));
    Fight(2, Retire);
    EXPECT_EQ(std::pair(Leader().hp, Leader().sorties), std::pair(int64_t{900}, 4));
    EXPECT_EQ(Floor(), "1:3 2:1 ");

    Fight(2, GameOver);
    EXPECT_EQ(Floor(), "1:3 2:2 ");
    EXPECT_TRUE(Me().labyrinth.stones.empty());
    EXPECT_EQ(Ask("/labyrinth_quest/start", Sortie(2))[1][0], List(2, 900, 120)) << "the wounds stay";
    EXPECT_EQ(Ask("/labyrinth_quest/battle", List(2))[1], List(1, -1, 40, 7));

    EXPECT_EQ(End(2, Clear)[6][10].Size(), 1u) << "the treasure";
    EXPECT_EQ(Floor(), "1:3 2:3 7:1 ");
    EXPECT_EQ(End(2, Clear), List(SubResult::AlreadyExecuted));
    EXPECT_EQ(Fight(2, Clear)[6][10].Size(), 0u);
    Fight(2, Clear);
    EXPECT_TRUE(Refuses("/labyrinth_quest/start", Sortie(2))) << "no sortie is left";
}

// The battle request is left out here. In the test above, retiring after it took a sortie.
TEST_F(ServerLabyrinth, GivingUpABattleThatNeverBeganCostsNothing)
{
    Ask("/labyrinth_quest/start", Sortie(2));
    End(2, Retire);
    EXPECT_EQ(Leader().sorties, 5);
}

TEST_F(ServerLabyrinth, ASavePointAndTheStonesOutlastTheSeason)
{
    Fight(2, Clear);
    Ask("/labyrinth_quest/scenario", List(7));
    Ask("/labyrinth_icon/save", List(5));
    // Lands one hour after the season's end, when the labyrinth is closed. The next wait makes it
    // five hours, and a new season is open.
    Wait(Me().labyrinth.seasonEnd - server.Now() + Hour);
    EXPECT_EQ(Ask("/labyrinth/top")[0], SubResult::NoOpen);
    EXPECT_EQ(Ask("/labyrinth_quest/start", Sortie(2))[0], SubResult::NoOpen);

    Wait(4 * Hour);
    EXPECT_EQ(Ask("/labyrinth/top"), List(0, true, true, List(List(false), List(50), List(1), 0)));
    // Icon 2 was won last season and is merely open again, while the saved icon 5 counts as won
    // and the icons behind it can be reached.
    EXPECT_EQ(Floor(), "1:3 2:1 3:1 4:1 5:3 9:1 10:1 11:1 12:1 ");
    EXPECT_TRUE(Me().labyrinth.stones.contains(3));
}

// A weapon lent to unit 2 can go neither to unit 6 nor to the shop. Once it has fought, it cannot
// be taken off, and no new corps can be elected. A day later the reset costs no diamonds, and an
// election that takes over keeps the weapon and restores all five sorties.
TEST_F(ServerLabyrinth, APieceThatHasFoughtStaysUntilTheNextElection)
{
    const int64_t weapon = AWeapon();
    Ask("/labyrinth_corps/equip", List(List(2, weapon, -1, 900, 900)));
    EXPECT_TRUE(Refuses("/labyrinth_corps/equip", List(List(6, weapon, -1, 500, 500))));
    EXPECT_EQ(Ask("/equipment/sell", List(weapon))[0], SubResult::LabyrinthEquip);
    Fight(2, Clear);
    EXPECT_TRUE(Refuses("/labyrinth_corps/equip", List(List(2, 0, -1, 900, 120))));
    EXPECT_TRUE(Refuses("/labyrinth_corps/setCorps", List(List(1, 2, 5), false)));

    Wait(Day);
    const int diamonds = Me().freeDiamonds;
    Ask("/labyrinth_corps/reset");
    EXPECT_EQ(Me().freeDiamonds, diamonds) << "the election had run out";
    Elect(true);
    EXPECT_EQ(Leader(), (CorpsUnit{.id = 2, .weapon = weapon, .sorties = 5, .maxSorties = 5}));
}

} // namespace

} // namespace server
