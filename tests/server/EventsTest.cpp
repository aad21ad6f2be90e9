// Events with their seasons, the power ranking with its weeks, and raids.

#include "server/rules/Events.h"
#include "server/base/Days.h"
#include "server/base/Files.h"
#include "server/host/Season.h"
#include "tests/server/PlayLoop.h"

namespace server {
namespace {

using ServerEvents = PlayLoop;

TEST_F(ServerEvents, AnEventWithoutABoxPaysInWhatItsExchangeTakes)
{
    EXPECT_EQ(Start(31301, 3)[0], 0);
    EXPECT_EQ(Win()[5], List(13, 100, 100, 40, 40));
}

TEST_F(ServerEvents, AnEventsPointsCountForNoOther)
{
    constexpr int Event = 3, OfTheFirst = 301, OfAny = 303, TitleOfTheFirst = 9;
    Start(31301, Event);
    Win();
    const int64_t end = SeasonEndAt(server.Now());
    // One win in event 3 brings 100 points to the mission for any event and none to that of event
    // 1, which also ends a day before the season does.
    EXPECT_THAT(Ask("/achievement/list", List(0))[0].Items(),
        testing::IsSupersetOf({List(OfTheFirst, 0, end - Day), List(OfAny, 100, end)}));
    EXPECT_THAT(Ask("/degree/list")[2].Items(), testing::Contains(List(TitleOfTheFirst, 0, 0)));
    EXPECT_EQ(Ask("/main/mypage")[14], List(true, 0)) << "the home page's pop-up";
}

TEST_F(ServerEvents, APlaceIsLostToTheSamplePlayersUntilTheLastDayShowsWhatIsPaid)
{
    static constexpr int Gathering = 1, FinalPlace = 17;
    Edit([](Player& player) { player.ventures.events[Gathering] = {.hasVisited = true, .points = 10'000}; });
    // The event closes one day before its season; that last day shows the final places.
    const int64_t end = SeasonEndAt(server.Now()) - Day;
    // Takes a point in time, not a duration, so successive calls need rising times. The login
    // follows the clock because days may have passed since the last one.
    const auto standing = [&](int64_t time) {
        server.AdvanceClock(time - server.Now());
        device.Login();
        const Value top = Ask("/event_point/top", List(Gathering));
        return std::pair(static_cast<Phase>(top[0].Int()), top[1].Int());
    };
    // 10,000 points stay the same while the sample players gain: place 1 with twelve days left, 11
    // with four, 17 at the close. From there to the last second of the season the place is frozen,
    // and the reward is the one for 17.
    EXPECT_EQ(standing(end - 12 * Day), std::pair(Phase::InSession, 1));
    EXPECT_EQ(standing(end - 4 * Day), std::pair(Phase::InSession, 11));
    EXPECT_EQ(standing(end), std::pair(Phase::Aggregating, FinalPlace));
    EXPECT_EQ(standing(end + Day - 1), std::pair(Phase::Epilogue, FinalPlace));
    EXPECT_EQ(Ask("/information/list")[0][2], "「星拾いの夕べ」エピローグ公開中です");
    BeginTheNextSeason();
    EXPECT_EQ(Sent("星拾いの夕べのランキング報酬"), List(List(Kind::Diamond, 300), List(Kind::Item, 3)));
}

TEST_F(ServerEvents, TheNextSeasonPaysEveryPlaceInTheLastAndBeginsAnew)
{
    static constexpr int Gathering = 1, FirstStep = 103, OnlyForNewcomers = 109;
    const auto visit = [&] { return Ask("/event_point/top", List(Gathering)); };
    // Never logs in, so its reward has to come from the change of season itself.
    Device absent(server);
    absent.CreateAccount();
    for (const auto& [id, points] : {std::pair(device.playerId, 99'999), {absent.playerId, 99'998}})
        server.EditPlayer([&](Player& player) { player.ventures.events[Gathering].points = points; }, id);
    EXPECT_EQ(visit(), List(0, 1, 99'999, true));
    for (const int gacha : {FirstStep, FirstStep + 1, FirstStep + 2, OnlyForNewcomers})
        Ask("/lottery/execute", List(gacha, 4));

    // The second season ends with no points, so the same single payment must be found after both
    // rounds; a second one would lengthen the list.
    for (int seasons = 0; seasons < 2; ++seasons) {
        BeginTheNextSeason();
        EXPECT_EQ(visit(), List(0, 0, 0, false));
        EXPECT_EQ(Sent("星拾いの夕べのランキング報酬"), List(List(Kind::Diamond, 1000), List(Kind::Item, 1)));
        EXPECT_EQ(
            Sent("星拾いの夕べのランキング報酬", absent.playerId), List(List(Kind::Diamond, 500), List(Kind::Item, 5)));
    }
    // The steps start over with the season, whereas the gacha for newcomers stays used up.
    EXPECT_FALSE(Refuses("/lottery/execute", List(FirstStep, 4)));
    EXPECT_EQ(GachaStatus(OnlyForNewcomers)[12], 2);
}

TEST(ServerSeasons, OfAnOlderServerGoOnOrArePaidIfTheyHaveEnded)
{
    static constexpr int64_t Noon = 1'798'254'000;
    static constexpr int Gathering = 1, Mission = 301, Target = 500;
    // Once with the season still running and once 14 days later, when it is over.
    for (const bool hasEnded : {false, true}) {
        const TemporaryFolder state;
        int64_t now = Noon;
        // An optional, so that the server can be shut down and started again on the same folder.
        // Its clock reads `now` by reference, which lets the test move time between the two.
        std::optional<Server> server(Options{.state = state.path, .clock = [&] { return now; }});
        Device device(*server);
        device.CreateAccount();
        server->EditPlayer([](Player& player) {
            player.ventures.events[Gathering].points = 99'999;
            player.progress.deeds["event 1 points"] = {.ever = Target, .thisSeason = Target};
            player.progress.rewardedAchievements[Mission] = Noon; // with those of other tabs
        });
        server.reset();
        // Written while no server runs, and holding nothing but the end of the season, as the
        // older state did. The doubled braces are fmt's way of writing single ones.
        WriteFile(state.path / "shared/season.json", fmt::format("{{\"end\": {}}}", SeasonEndAt(Noon)));

        now += hasEnded ? 14 * Day : 0;
        server.emplace(Options{.state = state.path, .clock = [&] { return now; }});
        // The new server has an address of its own, while the device keeps its account.
        device.url = server->Url();
        device.Login();
        EXPECT_EQ(server->GetPlayer().ventures.events.at(Gathering).points, hasEnded ? 0 : 99'999);
        // Nothing can be received in either case, though for different reasons: in a running
        // season the reward was already taken, after its end the progress is gone. Reaching the
        // target again, below, tells the two apart, since only the new season pays.
        EXPECT_EQ(device.Ask("/achievement/receive", List(1, Mission))[1], 0);
        server->EditPlayer([](Player& player) { player.progress.deeds["event 1 points"].thisSeason = Target; });
        EXPECT_EQ(device.Ask("/achievement/receive", List(1, Mission))[1], hasEnded ? 1 : 0);
    }
}

TEST_F(ServerEvents, AnEventWithADateOfItsOwnEndsNoSeason)
{
    static constexpr int Gathering = 1;
    Edit([](Player& player) { player.ventures.events[Gathering].points = 10'000; });
    std::string events = ReadFile(PackBesideProgram() / "host/master/EventListData.json").value();
    const std::string end = fmt::format("\"{}\"", EndOfTheSeason);
    // The last entry with this date gets an end 60 days after noon, while the others stay with the
    // season. If the date were not found, replace would throw std::out_of_range, so the test
    // cannot pass on unchanged data.
    events.replace(events.rfind(end), end.size(), fmt::format("\"{}\"", Noon + 60 * Day));
    server.PublishData({{"EventListData.json", Dated(events, SeasonEndAt(Noon))}});
    device.dataVersion = server.DataVersion();
    device.Login();
    // Neither a payment nor a loss of points: one later date must not be taken for a change of
    // season.
    EXPECT_EQ(Sent("星拾いの夕べのランキング報酬"), List());
    EXPECT_EQ(Me().ventures.events.at(Gathering).points, 10'000);
}

TEST_F(ServerEvents, AnEventThatOutlastsTheSeasonIsPaidAndEmptiedOnceAfterItsOwnEnd)
{
    static constexpr int Gathering = 1, Lasting = 20;
    const auto paid = [&] { return Sent("星拾いの夕べのランキング報酬"); };
    // Moves the clock and publishes the events again. The dates of the season are reckoned from
    // the new time, but the first event that ends a day before the season keeps its end 20 days
    // after noon. The device takes over the data version last, after everything that can change
    // it.
    const auto wait = [&](int days) {
        server.AdvanceClock(days * Day);
        device.Fetch("/master_data/download/?version=0");
        std::string events = ReadFile(PackBesideProgram() / "host/master/EventListData.json").value();
        const std::string end = fmt::format("\"{}\"", EndOfTheSeason - Day);
        events.replace(events.find(end), end.size(), fmt::format("\"{}\"", Noon + Lasting * Day));
        server.PublishData({{"EventListData.json", Dated(events, SeasonEndAt(server.Now()))}});
        device.dataVersion = server.DataVersion();
        device.Login();
    };
    // Puts the longer event in force before points are given, without any time passing.
    wait(0);
    Edit([](Player& player) { player.ventures.events[Gathering].points = 99'999; });
    wait(14);
    EXPECT_EQ(paid(), List()) << "the next season has begun";
    EXPECT_EQ(Ask("/event_point/top", List(Gathering))[2], 99'999);
    // Six more days make 20, the event's own end.
    wait(Lasting - 14);
    EXPECT_EQ(paid(), List()) << "its last day shows the final places";
    // Days 21, 22 and 36. The payment comes on the first and must stay the only one, also after
    // the 14 days that lead into another season.
    for (const int days : {1, 1, 14}) {
        wait(days);
        EXPECT_EQ(paid(), List(List(Kind::Diamond, 1000), List(Kind::Item, 1)));
        EXPECT_EQ(Me().ventures.events.at(Gathering).points, 0);
    }
}

TEST_F(ServerEvents, NothingEndsWhenTheClockIsSetBackNorTwiceWhenItHasComeRound)
{
    static constexpr int Gathering = 1, Mission = 301, Target = 500;
    Edit([](Player& player) {
        player.ventures.events[Gathering].points = 10'000;
        player.progress.deeds["event 1 points"] = {.ever = Target, .thisSeason = Target};
    });
    // Received before the clock moves, so that each later attempt must come away with nothing.
    EXPECT_EQ(Ask("/achievement/receive", List(1, Mission))[0], 0);
    // The days are steps, so the clock stands at -21, 0, -7 and 0. Going back ends nothing; coming
    // forward past the end of a season pays and empties the event; the second trip over the same
    // end changes nothing. Size 2 is one payment, diamonds and an item.
    for (const auto& [days, hasEnded] : {std::pair(-21, false), {21, true}, {-7, true}, {7, true}}) {
        server.AdvanceClock(days * Day);
        device.Fetch("/master_data/download/?version=0");
        device.dataVersion = server.DataVersion();
        device.Login();
        EXPECT_EQ(Sent("星拾いの夕べのランキング報酬").Size(), hasEnded ? 2u : 0u) << days;
        EXPECT_EQ(Me().ventures.events.at(Gathering).points, hasEnded ? 0 : 10'000) << days;
        EXPECT_EQ(Ask("/achievement/receive", List(1, Mission))[1], 0) << days;
    }
}

TEST_F(ServerEvents, TheNextSeasonBringsItsMissionsAgainAndLeavesTheTitles)
{
    constexpr int Mission = 301, Target = 500, Title = 9;
    // Two counters for each deed: `thisSeason` drives the missions and starts again from 0, `ever`
    // drives the titles and stays. Hence the mission is back at 0 below while the title still
    // shows 500.
    Edit([](Player& player) {
        player.progress.deeds["event 1 points"] = {.ever = Target, .thisSeason = Target};
        player.progress.deeds["raids"] = {.ever = 5, .thisSeason = 5};
    });
    EXPECT_EQ(Ask("/achievement/receive", List(1, Mission))[0], 0);
    BeginTheNextSeason();
    // Its reward was received by hand, so the change of season must not send it again.
    EXPECT_EQ(Sent("「ポケットに星を」の報酬"), List());
    EXPECT_EQ(Sent("「巨獣におかえりを」の報酬"), List(List(Kind::Item, 2))) << "earned, but not received in time";
    EXPECT_EQ(Ask("/achievement/list", List(0))[0][0], List(Mission, 0, SeasonEndAt(server.Now()) - Day));
    EXPECT_THAT(Ask("/degree/list")[2].Items(), testing::Contains(List(Title, Target, 0)));
}

TEST_F(ServerEvents, AMissionGoesWithItsEventUnlessItsRewardStillWaits)
{
    static constexpr int OfTheFirst = 301, Target = 500;
    // One second past the end of the event, inside the season's last day.
    server.AdvanceClock(SeasonEndAt(server.Now()) - Day + 1 - server.Now());
    device.Login();
    const auto first = [&] { return Ask("/achievement/list", List(0))[0][0][0]; };
    EXPECT_NE(first(), OfTheFirst);
    // With the target reached the mission returns to the list, though its event is over, and its
    // reward can still be received.
    Edit([](Player& player) { player.progress.deeds["event 1 points"] = {.ever = Target, .thisSeason = Target}; });
    EXPECT_EQ(first(), OfTheFirst);
    EXPECT_EQ(Ask("/achievement/receive", List(1, OfTheFirst))[0], 0);
}

TEST_F(ServerEvents, AFinishedWeekPaysItsPlaceInThePowerRankingOnceAndKeepsIt)
{
    constexpr int Place = 0, Power = 1, Weeks = 3;
    // The player's own row, which is there for a player without a place too, with place 0.
    const auto own = [&](int weeksAgo) { return Ask("/power/ranking", List(0, weeksAgo, 0, 20))[1]; };
    EXPECT_EQ(own(1)[Place], 0) << "a newcomer";
    Ask("/main/mypage");
    server.GrowPlayer();
    const Value before = own(0);
    EXPECT_THAT(before[Place].Int(), testing::AllOf(testing::Ge(11), testing::Le(100)));
    const size_t ranked = Ask("/power/ranking", List(0, 0, 1, 100))[2].Size();
    // A temporary device is enough, since the account stays on the server. Without a name it must
    // not lengthen the ranking.
    Device{server}.CreateAccount(); // who has no name yet
    EXPECT_EQ(Ask("/power/ranking", List(0, 0, 1, 100))[2].Size(), ranked);

    server.AdvanceClock(Weeks * 7 * Day);
    // The second login must find the same single payment.
    for (int logins = 0; logins < 2; ++logins) {
        device.Login();
        EXPECT_EQ(Sent("第471回戦闘力ランキング報酬"), List(List(Kind::Diamond, 300), List(Kind::Item, 3)));
    }
    // A weaker party lowers the power of the running week, while the finished week keeps the place
    // and power it closed with.
    Ask("/party/setList", List(1, 2, 0, 0, 0, 0, 0, 31));
    EXPECT_LT(own(0)[Power].Int(), before[Power].Int());
    EXPECT_EQ(own(1), before);

    // Back a week and forward again: the rewards for round 471 must still be those two, and none
    // may turn up for round 470.
    for (const int64_t passed : {-7 * Day, 7 * Day}) {
        server.AdvanceClock(passed);
        device.Login();
        EXPECT_EQ(Sent("第470回戦闘力ランキング報酬"), List()) << "no week ends when the clock is set back";
        EXPECT_EQ(Sent("第471回戦闘力ランキング報酬").Size(), 2) << "nor ends one again when it has come round";
    }
}

TEST_F(ServerEvents, ARaidTakesNoApWhenItsBossHasFledBeforeTheFight)
{
    enum { Timeout = 3 };
    Edit([](Player& player) { player.ap = 100; });
    const Value id = Ask("/raid/list", List(2))[1][0][0];
    EXPECT_EQ(Ask("/raid_battle/start", List(id, 1, List(2, 31)))[0], 0);
    // The start succeeded, but the boss does not stay for two hours. The first update therefore
    // ends in Timeout, and the full 100 AP must be there.
    server.AdvanceClock(2 * Hour);
    EXPECT_EQ(Ask("/raid_battle/update", List(id, 1000, 0))[0], Timeout);
    EXPECT_EQ(Ap()[2], 100);
}

TEST_F(ServerEvents, ARareRaidBossIsSeldomThereHoweverOftenOneLooks)
{
    constexpr int Golden = 5;
    // A visit a day for a week, then one an hour for 21 hours. The golden boss may show up in at
    // most a third of them, 2 of 7 or 7 of 21, so looking more often gains nothing.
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

TEST_F(ServerEvents, ABeatenRareRaidBossLeavesTheListThatWouldPromiseAnother)
{
    constexpr int Golden = 5;
    const auto find = [&] {
        const Value bosses = Ask("/raid/list", List(2))[1];
        const auto golden = std::ranges::find_if(bosses.Items(), [](const Value& boss) { return boss[1] == Golden; });
        // The id of the golden boss, or an empty Value while it is not listed.
        return golden == bosses.Items().end() ? Value() : (*golden)[0];
    };
    Edit([](Player& player) { player.ap = 100; });
    // Ends only once the boss turns up, which relies on it appearing now and then as time passes.
    while (find() == Value())
        server.AdvanceClock(Hour / 2);
    const Value id = find();
    Ask("/raid_battle/start", List(id, 1, List(2, 31)));
    // Enough damage to beat it in one update. The boss stays listed until the result is asked for,
    // as its reward could not be reached otherwise.
    Ask("/raid_battle/update", List(id, 1000, 10'000'000));
    EXPECT_EQ(find(), id) << "its reward waits";
    Ask("/raid_battle/result", List(id));
    EXPECT_EQ(find(), Value());
}

} // namespace
} // namespace server
