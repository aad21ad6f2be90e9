/*
 * Checks the rules around the quests: AP, friends, presents, badges, shops, parties and requests
 * that must be refused. Most tests set the stored player or the server's clock to a chosen state,
 * send requests as the client would and compare the replies by position. Expected times are
 * counted from Noon, where the clock starts. The last two tests send invalid and awkward numbers
 * to many endpoints and look at the answers, and at the player that is left at the end.
 */
#include "server/base/Days.h"
#include "tests/server/PlayLoop.h"

namespace server {
namespace {

using ServerRules = PlayLoop;

// Follows AP down to nothing and up past the limit.
TEST_F(ServerRules, ApComesBackEveryThreeMinutesAndFromItemsAndDiamonds)
{
    Edit([](Player& player) { player.ap = 0; });
    server.AdvanceClock(7 * Minute);
    // Seven minutes give two points, and the stored time moves by six only, so the minute left
    // over counts towards the third.
    EXPECT_EQ(Ap(), List(Noon + 6 * Minute, 20, 2));
    server.AdvanceClock(Day);
    // A day would give 480 points, but time alone fills up only to the limit of 20.
    EXPECT_EQ(Ap()[2], 20);

    EXPECT_EQ(Ask("/stamina/item", List(11, 4))[0], SubResult::NoItem);
    EXPECT_EQ(Ask("/stamina/item", List(11, 2))[2], List(11, 1, 2));
    EXPECT_EQ(Ask("/stamina/diamond")[2], List(0, 2950, 50));
    // Items and diamonds add to a full 20 without regard for the limit: two items of 20 each and
    // 50 for the diamonds.
    EXPECT_EQ(Ap()[2], 20 + 40 + 50);
    // Paid and free diamonds together make 20, which is less than the 50 that it costs.
    Edit([](Player& player) { player.paidDiamonds = player.freeDiamonds = 10; });
    EXPECT_EQ(Ask("/stamina/diamond")[0], SubResult::NoDiamond);
}

// Stores times of many kinds while the clock is five days ahead, then sets the clock back. A time
// that lies in the future must not keep the player waiting for days, so each is expected to count
// from the present again.
TEST_F(ServerRules, NothingWaitsForAClockThatWasAhead)
{
    static constexpr int Raids = 2, Stranger = 7;
    static constexpr int64_t Ahead = 5 * Day;
    const auto boss = [&] { return Ask("/raid/list", List(Raids))[1][0][0]; };
    server.AdvanceClock(Ahead);
    Ask("/main/mypage");
    // An empty AP bar whose last point came five days from now. Taken at its word, it would not
    // refill before then.
    Edit([](Player& player) {
        player.ap = 0;
        player.apTime = Noon + Ahead;
    });
    Ask("/explore/start", List(1));
    Ask("/friend/apply", List(Stranger));
    Ask("/labyrinth/top");
    Ask("/labyrinth_corps/setCorps", List(List(1, 2, 5), false));
    // Read before the clock is set back, so that the two later calls can show the same boss at
    // first and another one an hour later.
    const Value raid = boss();

    server.AdvanceClock(-Ahead);
    EXPECT_EQ(Ap(), List(Noon, 20, 0));
    EXPECT_EQ(Ask("/main/mypage")[5][2], Noon + Hour) << "the ship's return";
    EXPECT_EQ(Me().mornings.lastDay, DayOf(Noon));
    EXPECT_EQ(Ask("/labyrinth/top")[2], true) << "time for an election";
    EXPECT_EQ(Ask("/friend/list", List(1)), List()) << "no request goes without an answer";
    EXPECT_EQ(boss(), raid);
    server.AdvanceClock(Hour);
    EXPECT_NE(boss(), raid);
    // One hour at three minutes a point is exactly the 20 that fill the bar.
    EXPECT_EQ(Ap()[2], 20);
}

TEST_F(ServerRules, SamplePlayersBecomeFriendsOnlyWhileThereIsRoom)
{
    constexpr int FirstTownsman = 101, MostAtFirstRank = 20;
    const auto friends = [&] { return Ask("/friend/count")[0]; };
    // As many requests as there are places. One is still waiting when the list is full, since the
    // count is back at 20 right after a friend leaves.
    for (int id = FirstTownsman; id < FirstTownsman + MostAtFirstRank; ++id)
        EXPECT_EQ(Ask("/friend/apply", List(id))[0], 0);
    server.AdvanceClock(Minute);
    EXPECT_EQ(friends(), MostAtFirstRank);

    Ask("/friend/leave", List(FirstTownsman));
    EXPECT_EQ(friends(), MostAtFirstRank) << "the next one in the queue";
}

TEST_F(ServerRules, PresentsAreReceivedOnceInTimeAndWhenThereIsRoom)
{
    // Asks for one present by its id. The first field of the answer tells why nothing came: 3 for
    // taken already, 2 for too late, 4 for no room.
    const auto receive = [&](int id) { return Ask("/present/receive", List(1, id)); };
    EXPECT_EQ(receive(1), List(0, 1, List(List(8, List(List(500))))));
    EXPECT_EQ(receive(1), List(3, 0, List()));
    server.AdvanceClock(8 * Day);
    EXPECT_EQ(receive(5)[0], 2);
    Edit([](Player& player) { player.equipmentSlots = 3; });
    EXPECT_EQ(receive(4)[0], 4);

    // Taking everything at once passes over the unit, which is fetched singly below, and the piece
    // for which no slot is free. One present is all that is left for it.
    const Value all = Ask("/present/receive");
    EXPECT_EQ(all[1], 1) << "units are taken one by one";
    EXPECT_EQ(receive(3)[2][0], List(1, List(14, true, 0, 0, 0, 0, 0, 0, server.Now())));
    EXPECT_EQ(Ask("/present/history").Size(), 3u);
    // Of the five at the start, three were received and one ran out, so the one without room
    // remains.
    EXPECT_EQ(Ask("/present/list").Size(), 1u);
}

TEST_F(ServerRules, TheNewestPresentsComeFirstWithTheirReasonAndTheHistoryEndsAfterAMonth)
{
    Ask("/shop/buy", List(6, 1));
    const Value newest = Ask("/present/list")[0];
    EXPECT_EQ(newest[4], "") << "the game names the thing itself";
    EXPECT_NE(newest[5], "");

    // Present n was received n seconds before Noon and holds n gold, so the amounts in the history
    // show its order. Number 251 lies more than 30 days back and must not appear.
    Edit([](Player& player) {
        player.presents.clear();
        for (int id = 1; id <= 250; ++id)
            player.presents[id] = {.goods = {Kind::Gold, 0, id}, .sent = Noon - 40 * Day, .received = Noon - id};
        player.presents[251] = {.goods = {Kind::Gold, 0, 251}, .received = Noon - 31 * Day};
    });
    const Value history = Ask("/present/history");
    // The history stops at a hundred entries although 250 are recent enough.
    EXPECT_EQ(history.Size(), 100u);
    EXPECT_EQ(history[0][2], 1);
    EXPECT_EQ(history[99][2], 100);
    // Thirty days now reach back to 50 seconds before Noon, so presents 1 to 50 are still in and
    // 51 is out.
    server.AdvanceClock(30 * Day - 50);
    device.Login();
    EXPECT_EQ(Ask("/present/history").Size(), 50u);
}

TEST_F(ServerRules, TheBadgesOfHomeFollowWhatWasReadAndReceived)
{
    // Marks this day's morning as dealt with, so that the counts of the badges do not depend on
    // it.
    server.EditPlayer([](Player& player) { player.mornings.lastDay = DayOf(Noon); });
    const int64_t notices = Ask("/information/list").Size();
    EXPECT_EQ(Ask("/main/mypage")[6], List(notices, 5, 1, 0, 1));
    // The third field is true at the first reading only, and that one reading takes a notice off
    // the badge.
    EXPECT_EQ(Ask("/information/detail", List(1))[2], true);
    EXPECT_EQ(Ask("/information/detail", List(1))[2], false);
    EXPECT_EQ(Ask("/information/detail", List(99))[1], SubResult::NoOpen);
    Ask("/present/receive");
    EXPECT_EQ(Ask("/achievement/receive", List(1, 201))[0], 0);
    EXPECT_EQ(Ask("/achievement/receive", List(1, 201))[0], 1);
    Edit([](Player& player) { player.progress.deeds["wins"].ever = 1; });
    Ask("/achievement/receive", List(2, 1));
    Ask("/achievement/receive", List(1, 1)); // the beginner mission, which a whole tab leaves
    Ask("/unit/equip", List(2, 2, 21));
    EXPECT_EQ(Ask("/main/mypage")[6], List(notices - 1, 1, 1, 2, 1)); // one beginner mission rewarded, one achieved
}

TEST_F(ServerRules, WhatIsBoughtArrivesAsPresentsAndAReceiptCountsOnce)
{
    // Empties the list of presents, first all at once and then the unit that this leaves, so the
    // counts below contain only what is bought here.
    Ask("/present/receive");
    Ask("/present/receive", List(1, 3));
    EXPECT_EQ(Ask("/shop/buy", List(6, 3)), List(3200, 0, 35000));
    EXPECT_TRUE(Refuses("/shop/buy", List(6, 1))) << "sold out";
    EXPECT_EQ(Ask("/present/list")[2][3], 9);

    const Value egg = Ask("/shop/list")[1][0];
    // Two for 600 gold, 35000 down to 34400, and the stock shows 8 afterwards.
    EXPECT_EQ(Ask("/shop/buy", List(egg[0], 2))[2], 34400);
    EXPECT_EQ(Ask("/shop/list")[1][0][2], 8);
    EXPECT_EQ(Ask("/exchange/execute", List(102, 2)), List(3));
    EXPECT_EQ(Ask("/exchange/execute", List(102, 1))[0], 0);

    EXPECT_EQ(Ask("/purchase/execute", List(101, "receipt")), List(10000, "", 98, 3200));
    // The same receipt gets another code and the same balance, so a client that repeats its
    // request is not credited twice.
    EXPECT_EQ(Ask("/purchase/execute", List(101, "receipt")), List(20000, "", 98, 3200));
    EXPECT_EQ(Ask("/purchase/executeCheck", List(List(1, 101))), List(List(1, 0, -1), List(101, 80002, 0)));
    EXPECT_EQ(Ask("/present/list").Size(), 3u + 1 + 1 + 7);
}

TEST_F(ServerRules, PartiesAreKept)
{
    Ask("/party/setList", List(20, 6, 0, 0, 2, 0, 0, 41));
    // The name has to come back exactly as it was sent, neither refused nor changed, and from both
    // kinds of party.
    const std::string name = "<b>NG散歩"; // which the client lets pass, and nobody else sees
    Ask("/party/setPartyName", List(20, name));
    Ask("/labyrinth_corps/setPartyName", List(1, name));
    EXPECT_EQ(device.Login()[7][19], List(20, 6, 0, 0, 2, 0, 0, 41, name));
    EXPECT_EQ(Me().labyrinth.parties[0].name, name);
}

TEST_F(ServerRules, WhatCannotBeIsRefusedAndChangesNothing)
{
    // Each request has one thing wrong with it: a party 21 where 20 is the last, unit 2 twice in a
    // party, an amount below zero, one piece sold twice, or a piece used to enhance itself. The
    // partner's id is 2 plus 2 to the power of 32, which would turn into the valid 2 if it were
    // cut to 32 bits. The exchange of the largest int tests that a price times an amount does not
    // overflow into something affordable.
    const std::pair<const char*, Value> requests[] = {
        {"/party/setList", List(21, 2, 0, 0, 0, 0, 0, 39)},
        {"/party/setList", List(1, 2, 2, 0, 0, 0, 0, 39)},
        {"/party/setList", List(1, 2, 16, 0, 0, 0, 0, 39)},
        {"/party/setList", List(1, 2, 0, 0, 0, 0, 0, 27)},
        {"/unit/equip", List(2, 1, 21)},
        {"/unit/setPartner", List((int64_t{1} << 32) + 2)},
        {"/unit/levelup", List(2, List(List(56, -5)))},
        {"/unit/levelup", List(2, List(List(11, 1)))},
        {"/equipment/sell", List(20, 20)},
        {"/equipment/sell", List(19)}, // which is being worn
        {"/equipment/enhance", List(19, List(19))},
        {"/equipment/enhance", List(19, List(20))},
        {"/material/sell", List(List(310, 11))},
        {"/material/sell", List(List(310, -1))},
        {"/stamina/item", List(56, 1)},
        {"/shop/buy", List(1, 1)},
        {"/exchange/execute", List(105, std::numeric_limits<int>::max())},
        {"/lottery/execute", List(101, -1)},
        {"/lottery/execute", List(101, 8)},
        {"/quest/scenario", List(0, 2)},
        {"/quest/continue", List()},
    };
    for (const auto& [path, body] : requests)
        EXPECT_TRUE(Refuses(path, body)) << path << " " << body;
}

// Each sample request again and again, with one of its numbers replaced by an awkward one.
TEST_F(ServerRules, NoNumberInARequestBreaksARuleOrPutsThePlayerInDebt)
{
    const Value awkward = List(-1, 0, 9999, std::numeric_limits<int>::max(), std::numeric_limits<int64_t>::min());
    // Walks through nested lists and tries the awkward values at each integer. part refers into
    // request, so changing it changes what is sent. It is a std::function because the lambda calls
    // itself.
    const std::function<void(const std::string&, Value&, Value&)> vary = [&](auto& path, Value& request, Value& part) {
        if (part.Is<Value::Array>()) {
            for (Value& item : part.Items())
                vary(path, request, item);
        } else if (part.Is<int64_t>()) {
            for (const Value& number : awkward.Items()) {
                // Keeps the usual number and puts it back after sending, so that each request
                // differs from the sample in one place.
                const Value usual = std::exchange(part, number);
                // A refusal is as good as a success here; only the code for an unknown error
                // counts as a failure.
                EXPECT_NE(ErrorOf(device.Send(path, request)), ErrorCode::Unknown) << path << " " << request;
                part = usual;
            }
        }
    };

    ClearUpTo(2);
    for (const Value samples = ReadJson(PackBesideProgram() / "replies/shared/samples.json");
        const auto& [path, sample] : samples.Members()) {
        // A copy, as the sample cannot be changed. Endpoints without a sample request are sent an
        // empty list, in which there is nothing to vary.
        Value request = sample.Find("request") ? sample.At("request") : List();
        // The request is passed twice: once as the whole to be sent and once as the part where the
        // walk begins.
        vary(path, request, request);
    }
    const Player player = Me();
    // Looked at once, after all requests have had their effect on the same player. An item or
    // material that is used up must have left its map, so a count of 0 is an error as well.
    EXPECT_GE(std::min({player.gold, player.freeDiamonds, player.paidDiamonds, player.ap}), 0);
    EXPECT_THAT(player.items, testing::Each(testing::Pair(testing::_, testing::Gt(0))));
    EXPECT_THAT(player.materials, testing::Each(testing::Pair(testing::_, testing::Gt(0))));
}

} // namespace
} // namespace server
