// Tables that change under the players.

#include "server/base/Days.h"
#include "server/host/Season.h"
#include "server/rules/Raids.h"
#include "tests/server/PlayLoop.h"

namespace server {
namespace {

// The tests withdraw rows on which a player's belongings or battles depend, let play go on, and
// mostly put the rows back to see that nothing was lost or paid twice.
class ServerWithdrawals : public PlayLoop {
protected:
    // The workbooks without these rows, which their first cells name.
    void PublishWithout(const std::map<std::string, std::set<std::string>>& removed)
    {
        Fields changed;
        for (const auto& [workbook, rows] : removed) {
            Value sheets = List();
            // Reads the full workbook from the pack each time and not the one last published. An
            // empty set of rows therefore restores it, and earlier removals from the same workbook
            // do not add up.
            const Value book = ReadJson(PackBesideProgram() / "host/master" / (workbook + ".json"));
            for (const Value& sheet : book.At("sheetList").Items()) {
                const Value &columns = sheet.At("keyList"), &cells = sheet.At("valueList");
                Value kept = List();
                // The cells of a sheet lie in one flat list, row after row. Subtracting the
                // remainder gives the row's first cell: with 3 columns, cell 7 leads to cell 6,
                // the start of the third row. A row is kept or dropped as a whole, so the list
                // still divides evenly into columns.
                for (size_t cell = 0; cell < cells.Size(); ++cell) {
                    if (!rows.contains(cells[cell - cell % columns.Size()].Text()))
                        kept.Add(cells[cell]);
                }
                sheets.Add(Value::Object{{"keyList", columns}, {"valueList", kept}});
            }
            // The dates follow the server's clock at the time of the call, so a test that wants
            // tables of a later season has to move the clock before it publishes.
            changed[workbook + ".json"] =
                Dated(ToJson(Value::Object{{"sheetList", sheets}}), SeasonEndAt(server.Now()));
        }
        server.PublishData(changed);
        device.dataVersion = server.DataVersion();
    }
};

TEST_F(ServerWithdrawals, RowsThatGoKeepNobodyOutAndBringBackWhatTheyTook)
{
    using Rows = std::set<std::string>;
    static constexpr int Randy = 21, Squirrel = 31; // also with the sample players
    ClearUpTo(1);
    Ask("/main/mypage");
    // Ties the player to rows that are about to go: a summon that is lent out and in the party, a
    // daily pack still running, and a draw in the history.
    Edit([](Player& player) {
        player.summons[Squirrel] = {.arousal = 7};
        player.lentSummons[1] = player.parties[0].summon = Squirrel;
        player.mornings.dailyPacks[2] = DayOf(Noon) + 30;
        player.progress.deeds["raids"] = {.ever = 5, .thisSeason = 5};
        player.purchases.draws = {{Randy, 101, Noon}};
    });
    Ask("/achievement/receive", List(1, 201));
    // This battle is left open across the change of season and the withdrawal, and is won further
    // down.
    Start(2);

    server.AdvanceClock(14 * Day);
    device.Fetch("/master_data/download/?version=0");
    const std::map<std::string, Rows> rows = {{"UnitListData", Rows{"21", "424"}}, {"SummonListData", Rows{"31"}},
        {"WeaponListData", Rows{"19", "3425"}}, {"AchievementData", Rows{"201", "302"}}, {"EventListData", Rows{"3"}},
        {"LimitedShopData", Rows{"2"}}, {"GachaData", Rows{"101"}}, {"QuestListData", Rows{"40010", "60001"}},
        {"LabyrinthTypeData", Rows{"60001"}}};
    PublishWithout(rows);
    EXPECT_EQ(device.Login()[0], 0) << "a new season, and a new week of the power ranking";
    // These requests merely have to be answered while the rows they may refer to are missing.
    Ask("/profile/get", List(3));
    Ask("/power/ranking", List(0, 0, 0, 20));
    Ask("/guild/get", List(1));
    Ask("/support/list", List(0));
    for (const char* page : {"/main/mypage", "/quest/map", "/book/list", "/lottery/history", "/achievement/history"})
        Ask(page);
    EXPECT_EQ(Win()[3].Size(), 5u) << "the party";
    Ask("/labyrinth/top");
    EXPECT_EQ(Ask("/labyrinth/map", List(1))[1].Size(), 3u) << "the entrance, the lost place, and the next";
    // A new account has to get through its creation and first login with the same short tables.
    Device newcomer{server};
    newcomer.CreateAccount();
    newcomer.Login();
    newcomer.Ask("/quest/map");

    // Brings the workbooks back one at a time, so in between some tables may name rows that others
    // still lack.
    for (const auto& [workbook, removed] : rows)
        PublishWithout({{workbook, Rows()}});
    // The unit must equal one with just its date set, and the summon must still have the arousal
    // of 7 given at the start.
    EXPECT_EQ(Me().units.at(Randy), Unit{.obtained = Noon});
    EXPECT_EQ(Me().summons.at(Squirrel).arousal, 7);
}

TEST_F(ServerWithdrawals, WhatHappensWhileARowIsAwayFitsWithItsReturn)
{
    static constexpr int StarShard = 211, Alex = 2, Randy = 21, Weapon = 1;
    Edit([](Player& player) { player.items[StarShard] = 5; });
    const int64_t sword = Me().equipment.begin()->first;
    Ask("/unit/equip", List(Randy, Weapon, sword));
    PublishWithout({{"ItemListData", {"211"}}, {"UnitListData", {"21"}}});
    // The sword moves to Alex while the row of Randy, who carried it, is away. When Randy returns
    // it must be without the sword, as one piece cannot be with two units.
    Ask("/unit/equip", List(Alex, Weapon, sword));
    Start(30101, 3);
    // The star shard has no row at the time of the win, yet what was gathered must be added to the
    // 5 held before.
    const Value gathered = Win()[5][4];

    PublishWithout({{"ItemListData", {}}, {"UnitListData", {}}});
    EXPECT_EQ(Me().items.at(StarShard), 5 + gathered.Int());
    EXPECT_EQ(Me().units.at(Alex).weapon, sword);
    EXPECT_EQ(Me().units.at(Randy).weapon, 0);
}

// Or every start of the game would lead to a result that cannot be had.
TEST_F(ServerWithdrawals, AWonBattleIsPaidWhateverAnUpdateHasTakenOfIt)
{
    static constexpr int Quest = 30101, LabyrinthEntrance = 2, RaidBoss = 1, Potion = 11, Clear = 1;
    // Written before each round's win, so that the experience gained calls for a new rank, also
    // when the row of UserExpData is missing.
    static constexpr int64_t JustBelowRank62 = 56'729;
    static const std::vector<Drop> chest = {{1, 1, {Kind::Item, Potion}}};
    server.GrowPlayer();
    Ask("/labyrinth/top");
    // One workbook is short in each round. Where quests are named, there is one for each of the
    // three battles below, and a wave's row is the quest's number followed by 1, as in 301011 for
    // 30101.
    const std::pair<std::string, std::set<std::string>> updates[] = {
        {"QuestListData", {"30101", "50001", "60001"}},
        {"QuestBattleData", {"30101", "50001", "60001"}},
        {"QuestWaveData", {"301011", "500011", "600011"}},
        {"EventListData", {"1", "2"}},
        {"LabyrinthData", {"2"}},
        {"LabyrinthTypeData", {"60001"}},
        {"RaidMapData", {"1"}},
        {"UnitExpData", {"60", "70", "80"}},
        {"UserExpData", {"61"}},
    };
    int diamonds = 0;
    for (const auto& [workbook, rows] : updates) {
        SCOPED_TRACE(workbook);
        int64_t raidId = 0;
        // Writes three won battles into the state directly, and anew in each round because the
        // payments use them up. The raid's id is carried out of the call for the later request.
        server.Act([&](Call& call) {
            call.player.exp = JustBelowRank62;
            call.player.run = {.questId = Quest, .party = 1, .isPaid = true, .drops = chest};
            call.player.labyrinth.run = {.questId = LabyrinthEntrance, .party = 1, .isPaid = true, .drops = chest};
            Raid& raid = *Raids::Listed(call, RaidBoss);
            raid.beaten = call.now;
            raid.raiders[call.player.id] = {.drops = chest};
            raidId = raid.id;
        });
        // Each chest holds one potion, so the count must go to before + 1, + 2 and + 3. A payment
        // that is lost or made twice shows at its own step.
        const int before = Me().items.at(Potion);
        PublishWithout({{workbook, rows}});
        diamonds += Win()[1][0][1].Int();
        EXPECT_EQ(Me().items.at(Potion), before + 1);
        Ask("/labyrinth_quest/end", List(LabyrinthEntrance, Clear, 1, List(), List(), List(true, true, true)));
        EXPECT_EQ(Me().items.at(Potion), before + 2);
        Ask("/raid_battle/result", List(raidId));
        EXPECT_EQ(Me().items.at(Potion), before + 3);
        // Restores the workbook, so that the next round again lacks rows in a single one.
        PublishWithout({{workbook, {}}});
    }
    EXPECT_GT(diamonds, 0) << "for a mission whose quest is back";
}

TEST_F(ServerWithdrawals, NoBattleBeginsOfWhichAnUpdateHasTakenAPart)
{
    static constexpr int LabyrinthEntrance = 2, RaidBoss = 1, Alex = 2;
    server.GrowPlayer();
    Ask("/labyrinth/top");
    // Corps and party are set while the tables are whole, so that a refused start further down
    // comes from the missing rows.
    Ask("/labyrinth_corps/setCorps", List(List(1, Alex, 5), false));
    Ask("/labyrinth_corps/setParty", List(1, Alex, 0, 0, 0, 0, 0, 0, 0, 0, 0));
    const std::pair<std::string, std::set<std::string>> updates[] = {
        {"QuestBattleData", {"30101", "40010", "50001", "60001"}},
        {"QuestWaveData", {"301011", "400101", "500011", "600011"}},
    };
    for (const auto& [workbook, rows] : updates) {
        SCOPED_TRACE(workbook);
        PublishWithout({{workbook, rows}});
        // The refusals differ in form: the quest and the room answer NoOpen, the labyrinth's start
        // fails as a request, and the raid boss is left out of the list.
        EXPECT_EQ(Start(30101, 3)[0], SubResult::NoOpen);
        const Value fighters = List(List(Alex, 1, 0, 120, 440), List(), List(), List(), List(), List());
        const Value party = List(fighters, List(List(), List(31, 3)));
        EXPECT_EQ(Ask("/room/create", List(40010, 0, 8, true, false, "", Alex, party, 1, 0))[0], SubResult::NoOpen);
        EXPECT_TRUE(Refuses("/labyrinth_quest/start", List(LabyrinthEntrance, 1, List(List(Alex, 900, 900)))));
        const Value bosses = Ask("/raid/list", List(2))[1];
        EXPECT_TRUE(std::ranges::none_of(bosses.Items(), [](const Value& boss) { return boss[1] == RaidBoss; }));
        PublishWithout({{workbook, {}}});
    }
}

TEST_F(ServerWithdrawals, AMissionThatIsAwayWhenTheSeasonEndsCanBeHadAgain)
{
    static constexpr int Mission = 301, Target = 500;
    // Sets the count to the target before each request, so an answer of 0 means that the reward
    // was already taken and not that points were short.
    const auto earn = [&] {
        Edit([](Player& player) { player.progress.deeds["event 1 points"] = {.ever = Target, .thisSeason = Target}; });
        return Ask("/achievement/receive", List(1, Mission))[1].Int();
    };
    server.AdvanceClock(-7 * Day); // which begins no season while the game runs
    EXPECT_EQ(earn(), 1);
    EXPECT_EQ(earn(), 0);
    // Goes from 7 days before the starting time to 14 days after it, and so into another season.
    server.AdvanceClock(21 * Day);
    device.Fetch("/master_data/download/?version=0");
    PublishWithout({{"AchievementData", {"301"}}});
    // This login meets the new season while the mission has no row. That the reward was taken last
    // season must be forgotten all the same, or the next earn() would give 0.
    device.Login();
    PublishWithout({{"AchievementData", {}}});
    EXPECT_EQ(earn(), 1);
    EXPECT_EQ(earn(), 0);
}

TEST_F(ServerWithdrawals, AnEventThatIsAwayAtItsEndIsPaidWhenItIsBack)
{
    static constexpr int Gathering = 1;
    const auto paid = [&] { return Sent("星拾いの夕べのランキング報酬").Size(); };
    Edit([](Player& player) { player.ventures.events[Gathering].points = 10'000; });
    server.AdvanceClock(14 * Day);
    device.Fetch("/master_data/download/?version=0");
    PublishWithout({{"EventListData", {"1"}}});
    // Without the event's row nothing can be paid, so the points have to be kept past the end of
    // the season. The login after the row's return sends two presents and sets the points to 0,
    // which leaves nothing to pay again.
    device.Login();
    EXPECT_EQ(paid(), 0u);
    PublishWithout({{"EventListData", {}}});
    device.Login();
    EXPECT_EQ(paid(), 2u);
    EXPECT_EQ(Me().ventures.events.at(Gathering).points, 0);
}

TEST_F(ServerWithdrawals, WhatWasBegunCanBeFinishedWhenItsEventOrPackIsGone)
{
    // Within this test Raids is the event's number and hides the other meaning of the name.
    enum { Raids = 2, Pack = 2, OfThePack = 102, SoldOut = 80002, TryLater = 30000, Redeemed = 10000 };
    Edit([](Player& player) { player.ap = 100; });
    const Value bosses = Ask("/raid/list", List(Raids))[1], raid = List(bosses[0][0]);
    Ask("/raid_battle/start", List(raid[0], 1, List(2, 31)));
    // The raid is fought before anything is withdrawn, and its result is fetched after its event
    // has gone.
    Ask("/raid_battle/update", List(raid[0], 1000, 10'000'000));
    PublishWithout({{"QuestListData", {"50002"}}});
    EXPECT_EQ(Ask("/raid/list", List(Raids))[1].Size(), bosses.Size() - 1);

    // Begun while the event, its exchange and the pack are still there, and won after they have
    // gone.
    Start(31301, 3);
    PublishWithout({{"EventListData", {"2"}}, {"ExchangeLineupData", {"7"}}, {"LimitedShopData", {"2"}}});
    EXPECT_EQ(Win()[5], List()) << "no points for an event without its exchange";
    Ask("/raid_battle/result", raid);
    EXPECT_FALSE(Me().ventures.events.contains(Raids)) << "its places have been paid";
    EXPECT_EQ(Ask("/purchase/executeCheck", List(List(OfThePack))), List(List(OfThePack, SoldOut, 0)));
    // The check calls the pack sold out, but the payment itself is put off with 30000. The same
    // receipt is redeemed once the pack is back, so the failed try must not have used it up.
    EXPECT_EQ(Ask("/purchase/execute", List(OfThePack, "receipt"))[0], TryLater);

    PublishWithout({{"LimitedShopData", {}}});
    EXPECT_EQ(Ask("/purchase/execute", List(OfThePack, "receipt"))[0], Redeemed);
}

TEST_F(ServerWithdrawals, TheHomePageLeadsToNoEventThatIsGone)
{
    enum { OpenEvent = 3, SubEvents = 9 };
    PublishWithout({{"EventListData", {"1", "7"}}});
    const Value home = Ask("/main/mypage");
    EXPECT_EQ(home[OpenEvent], List());
    EXPECT_EQ(home[SubEvents], List(8));
}

TEST_F(ServerWithdrawals, TheLabyrinthsCorpsMayReplaceALostPieceThatHasFought)
{
    static constexpr int Alex = 2;
    Edit([](Player& player) {
        const int64_t sword = player.equipment.begin()->first;
        player.labyrinth.corps = {{.id = Alex, .weapon = sword, .isWeaponFixed = true}};
    });
    PublishWithout({{"WeaponListData", {"19"}}});
    // The weapon and its fixed mark must go together, as a mark left on the empty slot would keep
    // it from being filled again.
    EXPECT_EQ(Me().labyrinth.corps, std::vector{CorpsUnit{.id = Alex}});
}

TEST_F(ServerWithdrawals, ASlipInTheTablesPutsTheClosingOffButNotTheLogin)
{
    Ask("/main/mypage");
    server.AdvanceClock(7 * Day);
    const auto reward = [&] { return Sent("第469回戦闘力ランキング報酬").Size(); };
    // Rows can be named by text as well as by number, since the first cell is compared as text.
    PublishWithout({{"RarityData", {"SR"}}});
    // The closing of the ranking has to wait for the missing row, while the login itself succeeds
    // with 0. It must not be noted as done, or the login after the row's return could not send the
    // two rewards.
    EXPECT_EQ(device.Login()[0], 0);
    EXPECT_EQ(reward(), 0u);
    PublishWithout({{"RarityData", {}}});
    device.Login();
    EXPECT_EQ(reward(), 2u);
    // One more login leaves the count at 2, so a closing that was put off is carried out once.
    device.Login();
    EXPECT_EQ(reward(), 2u);
}

} // namespace
} // namespace server
