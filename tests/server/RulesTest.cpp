// The play loop over a real socket, on the sample tables.

#include "server/base/Days.h"
#include "server/host/Season.h"
#include "server/rules/Events.h"
#include "tests/support/ServerDevice.h"

namespace server {
namespace {

class ServerRules : public Playing {
protected:
    void Edit(const std::function<void(Player&)>& edit) { server.EditPlayer(edit); }

    void ClearUpTo(int lastQuest)
    {
        Edit([&](Player& player) {
            for (int id = 1; id <= lastQuest; ++id)
                player.progress.quests[id] = {.isCleared = true};
        });
    }

    Value Start(int quest, int type = 0) { return Ask("/quest/start", List(type, quest, 1, 31, 2)); }
    Value Win(const Value& missions = List(true, true, true)) { return Ask("/quest/end", List(0, missions)); }
    Value Ap() { return Ask("/main/getFrameInfo")[0][0]; }

    Value OpenMainQuests()
    {
        return ListOf(Ask("/quest/map")[0][0].Items(), [](const Value& entry) { return entry[0]; });
    }

    // The workbooks without these rows, which their first cells name.
    void PublishWithout(const std::map<std::string, std::set<std::string>>& removed)
    {
        Fields changed;
        for (const auto& [workbook, rows] : removed) {
            Value sheets = List();
            const Value book = ReadJson(PackBesideProgram() / "host/master" / (workbook + ".json"));
            for (const Value& sheet : book.At("sheetList").Items()) {
                const Value &columns = sheet.At("keyList"), &cells = sheet.At("valueList");
                Value kept = List();
                for (size_t cell = 0; cell < cells.Size(); ++cell) {
                    if (!rows.contains(cells[cell - cell % columns.Size()].Text()))
                        kept.Add(cells[cell]);
                }
                sheets.Add(Value::Object{{"keyList", columns}, {"valueList", kept}});
            }
            changed[workbook + ".json"] =
                Dated(ToJson(Value::Object{{"sheetList", sheets}}), SeasonEndAt(server.Now()));
        }
        server.PublishData(changed);
        device.dataVersion = server.DataVersion();
    }

    // What came with this reason: [kind, count].
    Value Sent(const std::string& reason, int64_t player = 0) const
    {
        Value sent = List();
        for (const Player who = server.GetPlayer(player != 0 ? player : device.playerId);
            const auto& [id, present] : who.presents) {
            if (present.message == reason)
                sent.Add(List(present.goods.kind, present.goods.count));
        }
        return sent;
    }

    Value GachaStatus(int id)
    {
        for (const Value status = Ask("/lottery/status"); const Value& entry : status[0].Items()) {
            if (entry[0] == id)
                return entry;
        }
        return {};
    }
};

TEST_F(ServerRules, AQuestCostsApPaysOutOnceAndOpensTheNext)
{
    EXPECT_EQ(OpenMainQuests(), List(1));
    EXPECT_EQ(Start(2)[0], SubResult::NoOpen);
    EXPECT_EQ(Ask("/quest/scenario", List(0, 1)), List(0, 10));
    EXPECT_EQ(Ask("/quest/scenario", List(0, 1)), List(0, 0));

    const Value start = Start(2);
    EXPECT_THAT(start[2].Items(), testing::Contains(List(1, 2, 2, 2))) << "the summon, in a gold chest";
    EXPECT_EQ(device.Login()[24], List(2, "phone"));
    EXPECT_EQ(Ask("/quest/battle", List(0, 2)), List(0, List(Noon, 20, 19, 1))) << "half of 3, in the campaign";
    EXPECT_EQ(Ask("/quest/battle", List(0, 2)), List(0, List(Noon, 20, 19, 1)));

    const Value end = Win(List(true, false, true));
    EXPECT_EQ(end[1], List(List(true, 5), List(false, 0), List(true, 5)));
    EXPECT_EQ(end[2], List(30, 30));
    EXPECT_EQ(end[3][3], List(6, 6, 210, 210, 3));
    EXPECT_EQ(end[4], List(31000, 1000));
    EXPECT_EQ(end[6][2][0][0], 33);
    EXPECT_EQ(end[7][1], "ソラノ");
    EXPECT_EQ(Win(), List(SubResult::AlreadyExecuted));
    EXPECT_EQ(Ap(), List(Noon, 21, 19 + 21)) << "a new rank";
    EXPECT_EQ(OpenMainQuests(), List(1, 2, 3));

    Start(2);
    EXPECT_EQ(Win(List(true, true, false))[1], List(List(true, 0), List(true, 5), List(true, 0)));
}

TEST_F(ServerRules, ACompanionFallsNowAndThenAlsoWhenTheQuestIsWonAgain)
{
    constexpr int Skips = 90;
    ClearUpTo(2);
    Edit([](Player& player) {
        player.progress.quests[2].missions = {true, true, true};
        player.summons[33] = {};
        player.items[74] = player.ap = Skips;
    });
    const Value again = Ask("/quest/skip", List(0, 2, 1, 31, 1, Skips))[6][3];
    EXPECT_GT(again.Size(), 0u);
    EXPECT_LT(again.Size(), Skips / 3u);
    EXPECT_EQ(again[0][0], 33);
}

TEST_F(ServerRules, AFriendLendsTheSummonsThatTheyChose)
{
    Device other{server};
    other.CreateAccount();
    other.Login();
    other.Ask("/beast/lend", List(39, 41, 0, 0, 0, 0));
    const auto lent = [&] {
        std::vector<Value> summons;
        const auto isTheirs = [&](const Value& offer) { return offer[0] == other.playerId; };
        for (const Value offers = Ask("/support/list", List(0))[1]; const Value& element : offers.Items())
            std::ranges::copy_if(element.Items(), std::back_inserter(summons), isTheirs);
        return summons;
    };
    EXPECT_THAT(lent(), testing::IsEmpty()) << "a stranger";
    Ask("/friend/apply", List(other.playerId));
    other.Ask("/friend/allow", List(device.playerId));
    EXPECT_THAT(lent(), testing::UnorderedElementsAre(List(other.playerId, 39, 0), List(other.playerId, 41, 0)));

    Ask("/quest/scenario", List(0, 1));
    Ask("/quest/start", List(0, 2, 1, 39, other.playerId));
    Ask("/quest/battle", List(0, 2));
    EXPECT_EQ(Win()[7][0], other.playerId);
}

TEST_F(ServerRules, OnlyAWinInWhichNobodyFellCountsTowardsItsTitle)
{
    ClearUpTo(2);
    for (const bool nobodyFell : {true, false}) {
        Start(2);
        Win(List(nobodyFell, true, true));
    }
    EXPECT_THAT(Ask("/degree/list")[1].Items(), testing::Contains(List(7, 1)));
}

TEST_F(ServerRules, ADefeatClearsOnlyTheQuestThatMustBeLostAndBringsItsDiamondsOnce)
{
    ClearUpTo(13);
    const auto lose = [&](int quest) {
        Start(quest);
        EXPECT_NE(Ask("/quest/end", List(2, List(false, false, false)))[0], 0);
        return OpenMainQuests().Items().back();
    };
    EXPECT_EQ(lose(14), 14);
    ClearUpTo(14);
    const size_t presents = Me().presents.size();
    for (int defeats = 0; defeats < 2; ++defeats) {
        EXPECT_EQ(lose(121), 401);
        EXPECT_EQ(Me().presents.size(), presents + 1);
        EXPECT_EQ(Ask("/present/list")[0][3], 15);
    }
    EXPECT_EQ(device.Login()[24], List());
    EXPECT_EQ(Ask("/quest/map")[0][0][14], List(121, false, true, true, true, true, true, false, false, false, false));
    EXPECT_EQ(Ask("/quest/skip", List(0, 121, 1, 31, 1, 1))[0], SubResult::NoOpen) << "or a ticket would buy the win";
}

TEST_F(ServerRules, AHiddenQuestAppearsWhenItsEventIsCleared)
{
    constexpr int Event = 3, Hidden = 30604;
    server.GrowPlayer();
    EXPECT_EQ(Start(Hidden, Event)[0], SubResult::NoOpen);
    for (const auto& [quest, appeared] : {std::pair{30601, 0}, {30602, 0}, {30603, Hidden}, {30603, 0}, {Hidden, 0}}) {
        EXPECT_EQ(Start(quest, Event)[0], 0);
        EXPECT_EQ(Win()[9], appeared) << quest;
    }
}

// Chapters 4 to 6 came when some players had long reached the seventh, and perhaps read it.
TEST_F(ServerRules, WhoHasAChapterKeepsItWhileCatchingUpOnThoseBeforeIt)
{
    for (const bool hasRead : {false, true}) {
        Edit([&](Player& player) {
            player.progress = {.announcedChapter = 7};
            player.progress.quests[701].isCleared = hasRead;
        });
        ClearUpTo(14);
        for (const auto& [last, next] :
            {std::pair{121, 401}, {401, 402}, {402, 501}, {501, 502}, {502, 601}, {601, 602}}) {
            Edit([&](Player& player) { player.progress.quests[last].isCleared = true; });
            const Value open = OpenMainQuests();
            EXPECT_EQ(List(open[open.Size() - 2], open[open.Size() - 1]), List(next, 701));
            EXPECT_EQ(Ask("/quest/map")[5], List(7, 0));
            EXPECT_EQ(Ask("/main/mypage")[10], List(true, true)) << "the labyrinth";
            EXPECT_EQ(Ask("/scenario/get")[0], last + 1) << "the archive tells only what was played";
        }
        const Value all = OpenMainQuests();
        Edit([&](Player& player) { player.progress.quests.erase(401); });
        EXPECT_EQ(OpenMainQuests(), all) << "what was won stays open behind what is new";
    }
}

TEST_F(ServerRules, ALastChapterWithoutBattlesAnnouncesNoHardMode)
{
    server.GrowPlayer();
    for (const auto& [announced, opening] : {std::pair{6, 1}, {7, 0}}) {
        Edit([&](Player& player) { player.progress.announcedChapter = announced; });
        EXPECT_EQ(Ask("/quest/map")[5], List(7, opening));
    }
}

TEST_F(ServerRules, AFinishedChapterIsAnnouncedOnceAndOpensItsHardMode)
{
    constexpr int Hard = 1;
    ClearUpTo(4);
    EXPECT_EQ(Start(2, Hard)[0], SubResult::NoOpen);
    ClearUpTo(5);
    const Value map = Ask("/quest/map");
    EXPECT_EQ(map[5], List(2, 1));
    EXPECT_EQ(map[0][0][0][1], false) << "a cleared quest is not new, or the client keeps its chapter's hard mode shut";
    Ask("/quest/played");
    EXPECT_EQ(Ask("/quest/map")[5], List(2, 0));
    EXPECT_EQ(Start(2, Hard)[0], 0);
}

TEST_F(ServerRules, SomeEventsAreOpenThreeTimesADay)
{
    constexpr int Event = 3, Shower = 30501;
    for (const bool canRetry : {true, true, false}) {
        EXPECT_EQ(Start(Shower, Event)[0], 0);
        EXPECT_EQ(Win()[8], canRetry);
    }
    EXPECT_EQ(Start(Shower, Event)[0], SubResult::SystemMax);
    server.AdvanceClock(Day);
    EXPECT_EQ(Start(Shower, Event)[0], 0);
}

TEST_F(ServerRules, SkippingNeedsAllMissionsTicketsAndAp)
{
    const auto skip = [](int tickets) { return List(0, 2, 1, 31, 1, tickets); };
    ClearUpTo(2);
    EXPECT_TRUE(Refuses("/quest/skip", skip(1)));
    Edit([](Player& player) { player.progress.quests[2].missions = {true, true, true}; });

    EXPECT_EQ(Ask("/quest/skip", skip(6))[0], SubResult::NoItem);
    const Value tooTired = Ask("/quest/skip", skip(21));
    EXPECT_EQ(tooTired[0], SubResult::NoStamina);
    EXPECT_EQ(tooTired[11], List(Noon, 20, 20, 0));

    const Value skipped = Ask("/quest/skip", skip(2));
    EXPECT_EQ(skipped[4], List(32000, 2000));
    EXPECT_EQ(skipped[10], List(List(74, 3, 2)));
}

TEST_F(ServerRules, SkipTicketsWithADueDateGoFirst)
{
    static constexpr int Express = 104;
    const auto tickets = [this] { return Ask("/quest/map")[6]; };
    ClearUpTo(2);
    Edit([](Player& player) {
        player.progress.quests[2].missions = {true, true, true};
        player.items[Express] = 2;
    });
    EXPECT_EQ(tickets(), List(List(Express, 2), List(74, 5)));
    EXPECT_EQ(Ask("/quest/skip", List(0, 2, 1, 31, 1, 1))[10], List(List(Express, 1, 1)));
    EXPECT_EQ(Ask("/quest/skip", List(0, 2, 1, 31, 1, 3))[10], List(List(Express, 0, 1), List(74, 3, 2)));

    Edit([](Player& player) { player.items[Express] = 1; });
    server.AdvanceClock(14 * Day);
    EXPECT_EQ(tickets(), List(List(74, 3))) << "their event is over";
}

TEST_F(ServerRules, AnEventWithoutABoxPaysInWhatItsExchangeTakes)
{
    EXPECT_EQ(Start(31301, 3)[0], 0);
    EXPECT_EQ(Win()[5], List(13, 100, 100, 40, 40));
}

TEST_F(ServerRules, AnEventsPointsCountForNoOther)
{
    constexpr int Event = 3, OfTheFirst = 301, OfAny = 303, TitleOfTheFirst = 9;
    Start(31301, Event);
    Win();
    const int64_t end = SeasonEndAt(server.Now());
    EXPECT_THAT(Ask("/achievement/list", List(0))[0].Items(),
        testing::IsSupersetOf({List(OfTheFirst, 0, end - Day), List(OfAny, 100, end)}));
    EXPECT_THAT(Ask("/degree/list")[2].Items(), testing::Contains(List(TitleOfTheFirst, 0, 0)));
    EXPECT_EQ(Ask("/main/mypage")[14], List(true, 0)) << "the home page's pop-up";
}

TEST_F(ServerRules, APlaceIsLostToTheSamplePlayersUntilTheLastDayShowsWhatIsPaid)
{
    static constexpr int Gathering = 1, FinalPlace = 17;
    Edit([](Player& player) { player.ventures.events[Gathering] = {.hasVisited = true, .points = 10'000}; });
    const int64_t end = SeasonEndAt(server.Now()) - Day;
    const auto standing = [&](int64_t time) {
        server.AdvanceClock(time - server.Now());
        device.Login();
        const Value top = Ask("/event_point/top", List(Gathering));
        return std::pair(static_cast<Phase>(top[0].Int()), top[1].Int());
    };
    EXPECT_EQ(standing(end - 12 * Day), std::pair(Phase::InSession, 1));
    EXPECT_EQ(standing(end - 4 * Day), std::pair(Phase::InSession, 11));
    EXPECT_EQ(standing(end), std::pair(Phase::Aggregating, FinalPlace));
    EXPECT_EQ(standing(end + Day - 1), std::pair(Phase::Epilogue, FinalPlace));
    EXPECT_EQ(Ask("/information/list")[0][2], "「星拾いの夕べ」エピローグ公開中です");
    BeginTheNextSeason();
    EXPECT_EQ(Sent("星拾いの夕べのランキング報酬"), List(List(Kind::Diamond, 300), List(Kind::Item, 3)));
}

TEST_F(ServerRules, TheNextSeasonPaysEveryPlaceInTheLastAndBeginsAnew)
{
    static constexpr int Gathering = 1, FirstStep = 103, OnlyForNewcomers = 109;
    const auto visit = [&] { return Ask("/event_point/top", List(Gathering)); };
    Device absent(server);
    absent.CreateAccount();
    for (const auto& [id, points] : {std::pair(device.playerId, 99'999), {absent.playerId, 99'998}})
        server.EditPlayer([&](Player& player) { player.ventures.events[Gathering].points = points; }, id);
    EXPECT_EQ(visit(), List(0, 1, 99'999, true));
    for (const int gacha : {FirstStep, FirstStep + 1, FirstStep + 2, OnlyForNewcomers})
        Ask("/lottery/execute", List(gacha, 4));

    for (int seasons = 0; seasons < 2; ++seasons) {
        BeginTheNextSeason();
        EXPECT_EQ(visit(), List(0, 0, 0, false));
        EXPECT_EQ(Sent("星拾いの夕べのランキング報酬"), List(List(Kind::Diamond, 1000), List(Kind::Item, 1)));
        EXPECT_EQ(
            Sent("星拾いの夕べのランキング報酬", absent.playerId), List(List(Kind::Diamond, 500), List(Kind::Item, 5)));
    }
    EXPECT_FALSE(Refuses("/lottery/execute", List(FirstStep, 4)));
    EXPECT_EQ(GachaStatus(OnlyForNewcomers)[12], 2);
}

TEST_F(ServerRules, TheNextSeasonBringsItsMissionsAgainAndLeavesTheTitles)
{
    constexpr int Mission = 301, Target = 500, Title = 9;
    Edit([](Player& player) {
        player.progress.deeds["event 1 points"] = {.ever = Target, .thisSeason = Target};
        player.progress.deeds["raids"] = {.ever = 5, .thisSeason = 5};
    });
    EXPECT_EQ(Ask("/achievement/receive", List(1, Mission))[0], 0);
    BeginTheNextSeason();
    EXPECT_EQ(Sent("「ポケットに星を」の報酬"), List());
    EXPECT_EQ(Sent("「巨獣におかえりを」の報酬"), List(List(Kind::Item, 2))) << "earned, but not received in time";
    EXPECT_EQ(Ask("/achievement/list", List(0))[0][0], List(Mission, 0, SeasonEndAt(server.Now()) - Day));
    EXPECT_THAT(Ask("/degree/list")[2].Items(), testing::Contains(List(Title, Target, 0)));
}

TEST_F(ServerRules, AMissionGoesWithItsEventUnlessItsRewardStillWaits)
{
    static constexpr int OfTheFirst = 301, Target = 500;
    server.AdvanceClock(SeasonEndAt(server.Now()) - Day + 1 - server.Now());
    device.Login();
    const auto first = [&] { return Ask("/achievement/list", List(0))[0][0][0]; };
    EXPECT_NE(first(), OfTheFirst);
    Edit([](Player& player) { player.progress.deeds["event 1 points"] = {.ever = Target, .thisSeason = Target}; });
    EXPECT_EQ(first(), OfTheFirst);
    EXPECT_EQ(Ask("/achievement/receive", List(1, OfTheFirst))[0], 0);
}

TEST_F(ServerRules, RowsThatGoKeepNobodyOutAndBringBackWhatTheyTook)
{
    using Rows = std::set<std::string>;
    static constexpr int Randy = 21, Squirrel = 31; // also with the sample players
    ClearUpTo(1);
    Ask("/main/mypage");
    Edit([](Player& player) {
        player.summons[Squirrel] = {.arousal = 7};
        player.lentSummons[1] = player.parties[0].summon = Squirrel;
        player.mornings.dailyPacks[2] = DayOf(Noon) + 30;
        player.progress.deeds["raids"] = {.ever = 5, .thisSeason = 5};
        player.purchases.draws = {{Randy, 101, Noon}};
    });
    Ask("/achievement/receive", List(1, 201));
    Start(2);

    server.AdvanceClock(14 * Day);
    device.Fetch("/master_data/download/?version=0");
    const std::map<std::string, Rows> rows = {{"UnitListData", Rows{"21", "424"}}, {"SummonListData", Rows{"31"}},
        {"WeaponListData", Rows{"19", "3425"}}, {"AchievementData", Rows{"201", "302"}}, {"EventListData", Rows{"3"}},
        {"LimitedShopData", Rows{"2"}}, {"GachaData", Rows{"101"}}, {"QuestListData", Rows{"40010", "60001"}}};
    PublishWithout(rows);
    EXPECT_EQ(device.Login()[0], 0) << "a new season, and a new week of the power ranking";
    Ask("/profile/get", List(3));
    Ask("/power/ranking", List(0, 0, 0, 20));
    Ask("/guild/get", List(1));
    Ask("/support/list", List(0));
    for (const char* page : {"/main/mypage", "/quest/map", "/book/list", "/lottery/history", "/achievement/history"})
        Ask(page);
    EXPECT_EQ(Win()[3].Size(), 5u) << "the party";
    Ask("/labyrinth/top");
    EXPECT_EQ(Ask("/labyrinth/map", List(1))[1].Size(), 3u) << "the entrance, the lost place, and the next";
    Device newcomer{server};
    newcomer.CreateAccount();
    newcomer.Login();
    newcomer.Ask("/quest/map");

    for (const auto& [workbook, removed] : rows)
        PublishWithout({{workbook, Rows()}});
    EXPECT_EQ(Me().units.at(Randy), Unit{.obtained = Noon});
    EXPECT_EQ(Me().summons.at(Squirrel).arousal, 7);
}

TEST_F(ServerRules, ASlipInTheTablesPutsTheClosingOffButNotTheLogin)
{
    Ask("/main/mypage");
    server.AdvanceClock(7 * Day);
    const auto reward = [&] { return Sent("第469回戦闘力ランキング報酬").Size(); };
    PublishWithout({{"RarityData", {"SR"}}});
    EXPECT_EQ(device.Login()[0], 0);
    EXPECT_EQ(reward(), 0u);
    PublishWithout({{"RarityData", {}}});
    device.Login();
    EXPECT_EQ(reward(), 2u);
    device.Login();
    EXPECT_EQ(reward(), 2u);
}

TEST_F(ServerRules, AFinishedWeekPaysItsPlaceInThePowerRankingOnceAndKeepsIt)
{
    constexpr int Place = 0, Power = 1, Weeks = 3;
    const auto own = [&](int weeksAgo) { return Ask("/power/ranking", List(0, weeksAgo, 0, 20))[1]; };
    EXPECT_EQ(own(1)[Place], 0) << "a newcomer";
    Ask("/main/mypage");
    server.GrowPlayer();
    const Value before = own(0);
    EXPECT_THAT(before[Place].Int(), testing::AllOf(testing::Ge(11), testing::Le(100)));
    const size_t ranked = Ask("/power/ranking", List(0, 0, 1, 100))[2].Size();
    Device{server}.CreateAccount(); // who has no name yet
    EXPECT_EQ(Ask("/power/ranking", List(0, 0, 1, 100))[2].Size(), ranked);

    server.AdvanceClock(Weeks * 7 * Day);
    for (int logins = 0; logins < 2; ++logins) {
        device.Login();
        EXPECT_EQ(Sent("第471回戦闘力ランキング報酬"), List(List(Kind::Diamond, 300), List(Kind::Item, 3)));
    }
    Ask("/party/setList", List(1, 2, 0, 0, 0, 0, 0, 31));
    EXPECT_LT(own(0)[Power].Int(), before[Power].Int());
    EXPECT_EQ(own(1), before);
}

TEST_F(ServerRules, ARaidTakesNoApWhenItsBossHasFledBeforeTheFight)
{
    enum { Timeout = 3 };
    Edit([](Player& player) { player.ap = 100; });
    const Value id = Ask("/raid/list", List(2))[1][0][0];
    EXPECT_EQ(Ask("/raid_battle/start", List(id, 1, List(2, 31)))[0], 0);
    server.AdvanceClock(2 * Hour);
    EXPECT_EQ(Ask("/raid_battle/update", List(id, 1000, 0))[0], Timeout);
    EXPECT_EQ(Ap()[2], 100);
}

TEST_F(ServerRules, AChapterIsWonInHardWhenAllItsBattlesAre)
{
    constexpr int Mission = 23, FirstQuest = 2, LastQuest = 5;
    Edit([](Player& player) {
        for (int id = 1; id < Mission; ++id)
            player.progress.rewardedAchievements[id] = Noon;
    });
    for (int quest = LastQuest; quest >= FirstQuest; --quest) {
        EXPECT_NE(Ask("/achievement/receive", List(1, Mission))[0], 0);
        Edit([&](Player& player) { player.progress.hardQuests[quest].isCleared = true; });
    }
    EXPECT_EQ(Ask("/achievement/receive", List(1, Mission))[0], 0);
}

TEST_F(ServerRules, ARareRaidBossIsSeldomThereHoweverOftenOneLooks)
{
    constexpr int Golden = 5;
    for (const auto& [visits, between] : {std::pair(7, Day), {21, Hour}}) {
        int sightings = 0;
        for (int visit = 0; visit < visits; ++visit) {
            const Value bosses = Ask("/raid/list", List(2))[1];
            EXPECT_GE(bosses.Size(), 4u);
            sightings += static_cast<int>(
                std::ranges::count_if(bosses.Items(), [](const Value& boss) { return boss[1] == Golden; }));
            server.AdvanceClock(between);
        }
        EXPECT_GE(sightings, 1);
        EXPECT_LE(sightings, visits / 3);
    }
}

TEST_F(ServerRules, ABeatenRareRaidBossLeavesTheListThatWouldPromiseAnother)
{
    constexpr int Golden = 5;
    const auto find = [&] {
        const Value bosses = Ask("/raid/list", List(2))[1];
        const auto golden = std::ranges::find_if(bosses.Items(), [](const Value& boss) { return boss[1] == Golden; });
        return golden == bosses.Items().end() ? Value() : (*golden)[0];
    };
    Edit([](Player& player) { player.ap = 100; });
    while (find() == Value())
        server.AdvanceClock(Hour / 2);
    const Value id = find();
    Ask("/raid_battle/start", List(id, 1, List(2, 31)));
    Ask("/raid_battle/update", List(id, 1000, 10'000'000));
    EXPECT_EQ(find(), id) << "its reward waits";
    Ask("/raid_battle/result", List(id));
    EXPECT_EQ(find(), Value());
}

TEST_F(ServerRules, ApComesBackEveryThreeMinutesAndFromItemsAndDiamonds)
{
    Edit([](Player& player) { player.ap = 0; });
    server.AdvanceClock(7 * Minute);
    EXPECT_EQ(Ap(), List(Noon + 6 * Minute, 20, 2));
    server.AdvanceClock(Day);
    EXPECT_EQ(Ap()[2], 20);

    EXPECT_EQ(Ask("/stamina/item", List(11, 4))[0], SubResult::NoItem);
    EXPECT_EQ(Ask("/stamina/item", List(11, 2))[2], List(11, 1, 2));
    EXPECT_EQ(Ask("/stamina/diamond")[2], List(0, 2950, 50));
    EXPECT_EQ(Ap()[2], 20 + 40 + 50);
    Edit([](Player& player) { player.paidDiamonds = player.freeDiamonds = 10; });
    EXPECT_EQ(Ask("/stamina/diamond")[0], SubResult::NoDiamond);
}

TEST_F(ServerRules, NothingWaitsForAClockThatWasAhead)
{
    static constexpr int Raids = 2, Stranger = 7;
    static constexpr int64_t Ahead = 5 * Day;
    const auto boss = [&] { return Ask("/raid/list", List(Raids))[1][0][0]; };
    server.AdvanceClock(Ahead);
    Ask("/main/mypage");
    Edit([](Player& player) {
        player.ap = 0;
        player.apTime = Noon + Ahead;
    });
    Ask("/explore/start", List(1));
    Ask("/friend/apply", List(Stranger));
    Ask("/labyrinth/top");
    Ask("/labyrinth_corps/setCorps", List(List(1, 2, 5), false));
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
    EXPECT_EQ(Ap()[2], 20);
}

TEST_F(ServerRules, AKeyOpensAWeekdayEventForHalfAnHour)
{
    ASSERT_EQ(WeekdayOf(Noon), 6);
    EXPECT_EQ(Start(30301, 3)[0], SubResult::NoOpen);
    EXPECT_EQ(Ask("/quest/openLockedQuest", List(3, 0)), List(0, List(3, 30 * Minute), List(List(28, 0))));
    EXPECT_EQ(Start(30301, 3)[0], 0);
    server.AdvanceClock(30 * Minute);
    EXPECT_EQ(Ask("/quest/openLockedQuest", List(3, 28))[0], SubResult::NoItem);
    server.AdvanceClock(2 * Day);
    EXPECT_EQ(Ask("/quest/openLockedQuest", List(3, 28))[0], SubResult::AlreadyExecuted);
}

TEST_F(ServerRules, DrawsSpendFreeDiamondsFirstAndTurnDuplicatesIntoGrowth)
{
    Edit([](Player& player) { std::tie(player.freeDiamonds, player.paidDiamonds) = std::pair(4800, 200); });
    size_t newcomers = 0;
    int taught = 0;
    for (int round = 0; round < 10; ++round) {
        const Value reply = Ask("/lottery/execute", List(101, 4));
        ASSERT_EQ(reply[3].Size(), 10u);
        for (const Value& unit : reply[3].Items()) {
            newcomers += unit[4].Bool();
            taught += unit[6].Int();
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
    EXPECT_EQ(player.units.size(), 6 + newcomers);
    EXPECT_EQ(technic, taught);
    EXPECT_EQ(Ask("/lottery/history").Size(), 100u);
    EXPECT_EQ(GachaStatus(101)[5], 1) << "a shortage";
    EXPECT_TRUE(Refuses("/lottery/execute", List(101, 4)));
    EXPECT_EQ(Ask("/lottery/execute", List(101, 2))[3].Size(), 1u) << "by ticket";
}

TEST_F(ServerRules, OrbsPayForTechnicBeyondTheMaximumAndAreBookedWithTheMedals)
{
    server.GrowPlayer();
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
    EXPECT_EQ(Me().items, booked);
    EXPECT_GT(orbs, 0);
    EXPECT_EQ(booked[4] + booked[5] + booked[6], orbs);
}

TEST_F(ServerRules, FreeDrawsAndTheCheapPaidOneComeBackEachDay)
{
    Edit([](Player& player) { player.paidDiamonds = 100; });
    for (const auto& [type, times] : {std::pair(8, 2), {0, 1}}) {
        for (int draw = 0; draw < times; ++draw)
            Ask("/lottery/execute", List(102, type));
        EXPECT_TRUE(Refuses("/lottery/execute", List(102, type)));
        server.AdvanceClock(Day);
        EXPECT_FALSE(Refuses("/lottery/execute", List(102, type)));
    }
    EXPECT_EQ(std::pair(Me().paidDiamonds, Me().freeDiamonds), std::pair(60, 3000));
}

TEST_F(ServerRules, TheUnitCampaignSendsItsPrizesAndItsThanksOnce)
{
    const Value picked = List(2, 6, 9, 17, 25, 29, 37, 98, 106, 126, 424, 425, 426, 427, 428);
    const size_t presentsBefore = Me().presents.size();
    EXPECT_EQ(Ask("/unit_present_campaign/pullLottery", List(8, List(25, 29, 126)))[0], 0) << "too few";
    for (const int success : {1, 0}) {
        EXPECT_EQ(Ask("/unit_present_campaign/pullLottery", List(8, picked))[0], success);
        Ask("/unit_present_campaign/receiveShareDia", List(8));
    }
    EXPECT_EQ(Me().presents.size(), presentsBefore + 3 + 1);
    server.Act([](Call& call) {
        for (const int unit : call.player.purchases.presentedUnits.at(8))
            EXPECT_EQ(call.tables.At(Master::Units, unit).GetRarity(), Rarity::SSR) << unit;
    });
}

TEST_F(ServerRules, AGachaIsNewUntilThePlayerHasSeenTheList)
{
    const auto badge = [&] { return Ask("/main/getFrameInfo")[4]; };
    EXPECT_EQ(badge(), true);
    Ask("/lottery/status");
    EXPECT_EQ(badge(), false);
    Edit([](Player& player) { player.preferences.seenGachas.erase(102); });
    EXPECT_EQ(badge(), true);
}

TEST_F(ServerRules, AStepUpGachaOffersOneStepAtATimeAndEachOnce)
{
    EXPECT_TRUE(Refuses("/lottery/execute", List(104, 4)));
    for (const int step : {103, 104, 105}) {
        EXPECT_EQ(GachaStatus(step)[12], 1);
        Ask("/lottery/execute", List(step, 4));
    }
    EXPECT_EQ(GachaStatus(103)[5], 2) << "the limit";
    EXPECT_EQ(Me().freeDiamonds, 3000 - 250 - 400 - 500);
}

TEST_F(ServerRules, TrainingPaysAndStopsAtTheCaps)
{
    EXPECT_EQ(Ask("/unit/levelup", List(2, List(List(56, 3), List(57, 1)))),
        List(0, 800, 29200, List(List(56, 7), List(57, 4))));
    EXPECT_EQ(Ask("/unit/levelup", List(2, List(List(57, 5))))[0], SubResult::NoItem);
    Edit([](Player& player) { player.items[59] = 99; });
    EXPECT_EQ(Ask("/unit/levelup", List(2, List(List(59, 20))))[0], SubResult::NoGold);
    Edit([](Player& player) { player.gold = 1'000'000; });
    EXPECT_EQ(Ask("/unit/levelup", List(2, List(List(59, 20))))[1], 35 * 60 * 59);

    EXPECT_EQ(Ask("/unit/break", List(2, 0)), List(0, List(2, 1, 1), List(5, 0)));
    EXPECT_EQ(Ask("/unit/break", List(2, 1)), List(SubResult::NoItem, List(2, 1, 0), List(5, 0)));
    EXPECT_EQ(Ask("/unit/break", List(2, 4))[0], SubResult::SystemMax);
    EXPECT_EQ(Ask("/unit/technic", List(21, 2)), List(0, List(21, 2, 2), List(7, 0)));
    EXPECT_EQ(Ask("/beast/enhance", List(39, 1)), List(0, List(39, 1, 1), List(10, 0)));
}

TEST_F(ServerRules, AFullTreeMapOpensTheNextAndDiamondsMakeUpForMaterials)
{
    EXPECT_TRUE(Refuses("/evoltree/setAll", List(2, 0))) << "level 3 is needed";
    Value icons = Value::Array(TreeIcons, false);
    icons.Items()[1] = true;
    EXPECT_EQ(Ask("/evoltree/set", List(2, icons, 0)), List(1, icons, List(List(5, 510, 1), List(5, 910, 1)), List()));

    Edit([](Player& player) {
        player.units[2].exp = 210;
        player.materials[310] = 1;
    });
    EXPECT_TRUE(Refuses("/evoltree/setAll", List(2, 0)));
    const Value all = Ask("/evoltree/setAll", List(2, 1));
    EXPECT_EQ(all[0], 2);
    EXPECT_EQ(all[1], Value(Value::Array(TreeIcons, false)));
    EXPECT_EQ(all[2][0], List(5, 310, 1));
    EXPECT_EQ(all[3], List(0, 2998, 2));
    EXPECT_THAT(Ask("/book/list")[0].Items(), testing::Contains(List(2, 3, 0, 2, 2))) << "skill and ability of level 2";
}

TEST_F(ServerRules, EquipmentIsCraftedImprovedHandedOnAndSold)
{
    EXPECT_EQ(Ask("/equipment/create", List(10, List())),
        List(0, 1001, 2, 10, Noon, 29900, List(List(720, 0, Noon), List(820, 0, Noon))));
    EXPECT_EQ(Ask("/equipment/create", List(10, List())), List(SubResult::NoItem));
    EXPECT_EQ(Ask("/equipment/enhance", List(19, List())), List(0, 1, 29700, List(List(310, 9, Noon)), List()));
    EXPECT_GE(Ask("/equipment/grant", List(19, List()))[1].Int(), 1);

    EXPECT_EQ(Ask("/unit/equip", List(21, 1, 19)), List(2));
    EXPECT_EQ(Ask("/unit/equipList", List(List(2, 19, 1001), List(21, 20, -1))), List(List(), List()));
    EXPECT_EQ(Ask("/unit/equipList", List(List(9, 20, -1))), List(List(21), List()));

    EXPECT_EQ(Ask("/unit/equip", List(2, 1, 0)), List(0));
    EXPECT_EQ(Ask("/equipment/sell", List(19)), List(0, 28700 + 200));
    EXPECT_THAT(Ask("/book/list")[2].Items(), testing::Contains(19)) << "once owned, always in the book";
    EXPECT_EQ(Ask("/material/sell", List(List(310, 9))), List(List(28990, 90), List(List(310, 0))));
    EXPECT_EQ(Ask("/equipment/expand"), List(0, 110, 0, 2950));
}

TEST_F(ServerRules, ARecipeIsNewUntilItWasListed)
{
    for (const bool isNew : {true, false})
        EXPECT_THAT(Ask("/equipment/getRecipe").Items(), testing::Contains(List(10, isNew)));
}

TEST_F(ServerRules, PresentsAreReceivedOnceInTimeAndWhenThereIsRoom)
{
    const auto receive = [&](int id) { return Ask("/present/receive", List(1, id)); };
    EXPECT_EQ(receive(1), List(0, 1, List(List(8, List(List(500))))));
    EXPECT_EQ(receive(1), List(3, 0, List()));
    server.AdvanceClock(8 * Day);
    EXPECT_EQ(receive(5)[0], 2);
    Edit([](Player& player) { player.equipmentSlots = 3; });
    EXPECT_EQ(receive(4)[0], 4);

    const Value all = Ask("/present/receive");
    EXPECT_EQ(all[1], 1) << "units are taken one by one";
    EXPECT_EQ(receive(3)[2][0], List(1, List(14, true, 0, 0, 0, 0, 0, 0, server.Now())));
    EXPECT_EQ(Ask("/present/history").Size(), 3u);
    EXPECT_EQ(Ask("/present/list").Size(), 1u);
}

TEST_F(ServerRules, TheNewestPresentsComeFirstWithTheirReasonAndTheHistoryEndsAfterAMonth)
{
    Ask("/shop/buy", List(6, 1));
    const Value newest = Ask("/present/list")[0];
    EXPECT_EQ(newest[4], "") << "the game names the thing itself";
    EXPECT_NE(newest[5], "");

    Edit([](Player& player) {
        player.presents.clear();
        for (int id = 1; id <= 250; ++id)
            player.presents[id] = {.goods = {Kind::Gold, 0, id}, .sent = Noon - 40 * Day, .received = Noon - id};
        player.presents[251] = {.goods = {Kind::Gold, 0, 251}, .received = Noon - 31 * Day};
    });
    const Value history = Ask("/present/history");
    EXPECT_EQ(history.Size(), 100u);
    EXPECT_EQ(history[0][2], 1);
    EXPECT_EQ(history[99][2], 100);
    server.AdvanceClock(30 * Day - 50);
    device.Login();
    EXPECT_EQ(Ask("/present/history").Size(), 50u);
}

TEST_F(ServerRules, TheBadgesOfHomeFollowWhatWasReadAndReceived)
{
    server.EditPlayer([](Player& player) { player.mornings.lastDay = DayOf(Noon); });
    const int64_t notices = Ask("/information/list").Size();
    EXPECT_EQ(Ask("/main/mypage")[6], List(notices, 5, 1, 0, 1));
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
    Ask("/present/receive");
    Ask("/present/receive", List(1, 3));
    EXPECT_EQ(Ask("/shop/buy", List(6, 3)), List(3200, 0, 35000));
    EXPECT_TRUE(Refuses("/shop/buy", List(6, 1))) << "sold out";
    EXPECT_EQ(Ask("/present/list")[2][3], 9);

    const Value egg = Ask("/shop/list")[1][0];
    EXPECT_EQ(Ask("/shop/buy", List(egg[0], 2))[2], 34400);
    EXPECT_EQ(Ask("/shop/list")[1][0][2], 8);
    EXPECT_EQ(Ask("/exchange/execute", List(102, 2)), List(3));
    EXPECT_EQ(Ask("/exchange/execute", List(102, 1))[0], 0);

    EXPECT_EQ(Ask("/purchase/execute", List(101, "receipt")), List(10000, "", 98, 3200));
    EXPECT_EQ(Ask("/purchase/execute", List(101, "receipt")), List(20000, "", 98, 3200));
    EXPECT_EQ(Ask("/purchase/executeCheck", List(List(1, 101))), List(List(1, 0, -1), List(101, 80002, 0)));
    EXPECT_EQ(Ask("/present/list").Size(), 3u + 1 + 1 + 7);
}

TEST_F(ServerRules, PartiesAreKept)
{
    Ask("/party/setList", List(20, 6, 0, 0, 2, 0, 0, 41));
    const std::string name = "<b>NG散歩"; // which the client lets pass, and nobody else sees
    Ask("/party/setPartyName", List(20, name));
    Ask("/labyrinth_corps/setPartyName", List(1, name));
    EXPECT_EQ(device.Login()[7][19], List(20, 6, 0, 0, 2, 0, 0, 41, name));
    EXPECT_EQ(Me().labyrinth.parties[0].name, name);
}

TEST_F(ServerRules, WhatCannotBeIsRefusedAndChangesNothing)
{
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
    const std::function<void(const std::string&, Value&, Value&)> vary = [&](auto& path, Value& request, Value& part) {
        if (part.Is<Value::Array>()) {
            for (Value& item : part.Items())
                vary(path, request, item);
        } else if (part.Is<int64_t>()) {
            for (const Value& number : awkward.Items()) {
                const Value usual = std::exchange(part, number);
                EXPECT_NE(ErrorOf(device.Send(path, request)), ErrorCode::Unknown) << path << " " << request;
                part = usual;
            }
        }
    };

    ClearUpTo(2);
    for (const Value samples = ReadJson(PackBesideProgram() / "replies/shared/samples.json");
        const auto& [path, sample] : samples.Members()) {
        Value request = sample.Find("request") ? sample.At("request") : List();
        vary(path, request, request);
    }
    const Player player = Me();
    EXPECT_GE(std::min({player.gold, player.freeDiamonds, player.paidDiamonds, player.ap}), 0);
    EXPECT_THAT(player.items, testing::Each(testing::Pair(testing::_, testing::Gt(0))));
    EXPECT_THAT(player.materials, testing::Each(testing::Pair(testing::_, testing::Gt(0))));
}

} // namespace
} // namespace server
