// The union battle of two real players.

#include "server/base/Days.h"
#include "server/rules/UnionBattle.h"
#include "tests/support/ServerDevice.h"

namespace server {
namespace {

using testing::IsSupersetOf, testing::Pair;

// Normal is a quest that the tables have. Lost is put into a room in its place to act out a quest
// that is gone.
constexpr int Normal = 40010, Lost = 40099, ApCost = 5;
// The fixture gives Open no number, so the tests rely on its room getting this one.
constexpr int64_t Session = 5001;
enum { State, Boss = 3, BurstRun = 5, Others = 7 }; // of an update

class ServerUnionBattles : public Playing {
protected:
    // Puts both players into a room directly, without the requests that would lead there. The
    // guest's account has to exist first, because the loop admits the players the server knows,
    // and Start comes after the last admission. The tests count on the guest being members[1].
    ServerUnionBattles()
    {
        guest.CreateAccount();
        guest.Login();
        server.Act([](Call& call) {
            Room& room = Rooms::Current(call).Open({.questId = Normal}, call.now);
            for (const auto& [id, player] : call.commons.AllPlayers())
                room.Admit({.id = id, .hp = 400, .seen = call.now});
            room.Start();
        });
    }

    void Begin()
    {
        Ask("/coop/start", List(Session));
        guest.Ask("/coop/start", List(Session));
    }

    // [session, 1 if its battle runs, 2 if its reward waits], or zeros.
    Value ToldAtLogin()
    {
        // This is a real login, with a login's effects. The entry is found from the end of the
        // answer.
        const Value login = device.Login();
        return login[login.Size() - 4];
    }

    // The damage is a member's running total, not what was added since the last report. A burst of
    // two zeros means that none is fired.
    static Value Report(int damage, const Value& burst = List(0, 0))
    {
        return List(Session, 400, damage, 0, 0, 0, burst, false, false, List(), List(), 0, false, List(), 0);
    }

    // By what they came for. Only a boost's are red.
    using Boxes = std::map<DropReason, int>;
    // A reason without boxes gets no entry in the map, so count() tells whether it occurred.
    static Boxes BoxesOf(const Value& result)
    {
        constexpr int Booty = 6, Materials = 6, Items = 7, Red = 4;
        Boxes boxes;
        // The two lists keep the reason at different places, 3 for materials and 2 for items. The
        // colour comes right after it, at 4 and 3.
        for (const auto& [list, reason] : {std::pair(Materials, 3), {Items, 2}}) {
            for (const Value& box : result[Booty][list].Items()) {
                ++boxes[static_cast<DropReason>(box[reason].Int())];
                EXPECT_EQ(box[reason + 1] == Red, box[reason] == DropReason::Boost);
            }
        }
        return boxes;
    }

    // The base class is built before this member, so its server can be passed on here.
    Device guest{server};
};

TEST_F(ServerUnionBattles, WaitsForBothAndChargesTheHostOnce)
{
    EXPECT_EQ(Ask("/coop/ready", List(Session, true)), List(20, 1, 2));
    EXPECT_EQ(guest.Ask("/coop/ready", List(Session, true)), List(0, 2, 2));
    // The guest pays no AP and serves as the measure. The host starts twice and must still be just
    // 5 below.
    const Value guests = guest.Ask("/coop/start", List(Session))[4];
    Ask("/coop/start", List(Session));
    EXPECT_EQ(Ask("/coop/start", List(Session))[4][2], guests[2].Int() - ApCost);
}

TEST_F(ServerUnionBattles, ReportsAndBurstsCountOnceAndRewardsAreGivenOnce)
{
    Begin();
    const int full = Ask("/coop/update", Report(0, List(1, 0)))[Boss][0].Int();
    // The host's totals of 300, 300 and 200 count as 300, the guest's 600, 600 and 400 as 600. A
    // repeated or lower report adds nothing, so the boss loses 900 apart from the burst.
    for (const int total : {300, 300, 200}) {
        Ask("/coop/update", Report(total, List(1, 100)));
        guest.Ask("/coop/update", Report(2 * total, List(3, 50)));
    }
    // Waits out the burst's time. The next update brings its damage and who joined, member 0 with
    // 1 and member 1 with 3, and the update after that must not bring it again.
    server.AdvanceClock(UnionBattle::BurstSeconds + 1);
    const Value seen = guest.Ask("/coop/update", Report(600));
    EXPECT_EQ(seen[BurstRun][1], List(List(0, 1), List(1, 3)));
    EXPECT_EQ(seen[Boss][0], full - 900 - seen[BurstRun][0].Int());
    EXPECT_EQ(guest.Ask("/coop/update", Report(600))[BurstRun], List(0, List()));

    EXPECT_EQ(guest.Ask("/coop/update", Report(full))[State], UnionState::Success);
    EXPECT_EQ(ToldAtLogin(), List(Session, 2));
    const Value gold = Ask("/coop/result", List(Session))[3];
    EXPECT_GT(gold[1].Int(), 0);
    EXPECT_EQ(Ask("/coop/result", List(Session))[3], List(gold[0], 0));
    EXPECT_EQ(ToldAtLogin(), List(0, 0));

    const Value met = Ask("/friend/findByHistory");
    ASSERT_EQ(met.Size(), 1u);
    EXPECT_EQ(met[0][0], guest.Ask("/profile/get", List(0))[0]);
}

TEST_F(ServerUnionBattles, ABoostAddsItsRedBoxesAndEachRoleItsRewards)
{
    server.Act([](Call& call) { Rooms::Current(call).Find(Session)->members[1].boost = 2; });
    Begin();
    guest.Ask("/coop/update", Report(1'000'000));
    // Set after the battle, so the fall from 25 to 5 must come with the results and not with the
    // start.
    server.EditPlayer([](Player& player) { player.freeDiamonds = 25; }, guest.playerId);

    using enum DropReason;
    const Boxes hosts = BoxesOf(Ask("/coop/result", List(Session)));
    // The matcher allows further reasons, so the unwanted ones are ruled out separately below.
    EXPECT_THAT(hosts, IsSupersetOf({Pair(Ordinary, 3), Pair(Host, 1)}));
    EXPECT_EQ(hosts.count(Boost) + hosts.count(Mvp) + hosts.count(Contribution) + hosts.count(Participation), 0u);

    const Boxes guests = BoxesOf(guest.Ask("/coop/result", List(Session)));
    EXPECT_THAT(guests,
        IsSupersetOf(
            {Pair(Ordinary, 3), Pair(Boost, 2), Pair(Mvp, 2), Pair(Contribution, 1), Pair(Participation, 1)}));
    EXPECT_EQ(guests.count(Host), 0u);
    EXPECT_EQ(server.GetPlayer(guest.playerId).freeDiamonds, 5);
}

TEST_F(ServerUnionBattles, ASilentHostIsFirstGreyAndThenEndsIt)
{
    Begin();
    // The guest reports at 40 seconds and again at 80, so its own silence stays at 40 while the
    // host's grows to 80. At 40 the host is merely marked, and at 80 the battle ends.
    server.AdvanceClock(40);
    const Value seen = guest.Ask("/coop/update", Report(0));
    EXPECT_EQ(seen[State], UnionState::Battle);
    EXPECT_EQ(seen[Others][0][1], 1);
    server.AdvanceClock(40);
    EXPECT_EQ(guest.Ask("/coop/update", Report(0))[State], UnionState::HostTimeout);
}

TEST_F(ServerUnionBattles, ALoginLeadsBackAsLongAsTheRoomAndItsQuestAreKept)
{
    for (const bool isLoaded : {false, true}) {
        if (isLoaded)
            Begin();
        // Lost comes before Normal, so a login that finds no quest must not throw the room away,
        // or the next one could not lead back to it.
        for (const auto& [quest, told] : {std::pair(Lost, List(0, 0)), {Normal, List(Session, 1)}}) {
            server.Act([quest](Call& call) { Rooms::Current(call).Find(Session)->questId = quest; });
            EXPECT_EQ(ToldAtLogin(), told) << isLoaded;
        }
    }
    server.AdvanceClock(Day + 1);
    EXPECT_EQ(ToldAtLogin(), List(0, 0));
}

TEST_F(ServerUnionBattles, AWonBattleIsPaidAlsoWhenItsQuestIsGone)
{
    Begin();
    Ask("/coop/update", Report(1'000'000));
    server.Act([](Call& call) {
        // The quest's number is held both in the open room and in the stored battle. Both are
        // changed, or the old number could still be found in one of them.
        Rooms::Current(call).Find(Session)->questId = Lost;
        call.commons.Edit<UnionBattles>().bySession[Session].questId = Lost;
    });
    EXPECT_EQ(ToldAtLogin(), List(Session, 2));
    EXPECT_EQ(BoxesOf(Ask("/coop/result", List(Session))), (Boxes{{DropReason::Ordinary, 3}}));
}

TEST_F(ServerUnionBattles, RefusesWhatAMemberMayNotDo)
{
    Begin();
    // This account is made after the room was filled, so it is not a member.
    Device stranger{server};
    stranger.CreateAccount();
    stranger.Login();
    EXPECT_EQ(ErrorOf(stranger.Send("/coop/update", Report(999'999))), ErrorCode::InvalidData);
    EXPECT_EQ(ErrorOf(guest.Send("/coop/continue", List(Session))), ErrorCode::InvalidData);
    // The battle still runs, so there is no result to fetch yet.
    EXPECT_EQ(ErrorOf(guest.Send("/coop/result", List(Session))), ErrorCode::InvalidData);
}

} // namespace
} // namespace server
