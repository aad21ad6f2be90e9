/*
 * Plays quests as the client does, with start, battle and end requests, and checks the replies
 * against the sample tables. Most tests first write the progress they need straight into the
 * stored player with ClearUpTo or Edit, which saves playing up to that point. What a result
 * unlocked is then read back from the quest map. Replies are compared by position, so a field that
 * moves within one breaks the tests that index it. Clock times start from Noon, and a test that
 * needs another day moves the server's clock.
 */
#include "server/base/Days.h"
#include "tests/server/PlayLoop.h"

namespace server {
namespace {

class ServerQuests : public PlayLoop {
protected:
    // The ids of the open main quests, in the order of the map. Several tests rely on that order
    // and look only at the last one or two.
    Value OpenMainQuests()
    {
        return ListOf(Ask("/quest/map")[0][0].Items(), [](const Value& entry) { return entry[0]; });
    }
};

// Follows a new player through the first two quests. Reading quest 1 opens quest 2, and its ten
// diamonds come only the first time.
TEST_F(ServerQuests, AQuestCostsApPaysOutOnceAndOpensTheNext)
{
    EXPECT_EQ(OpenMainQuests(), List(1));
    EXPECT_EQ(Start(2)[0], SubResult::NoOpen);
    EXPECT_EQ(Ask("/quest/scenario", List(0, 1)), List(0, 10));
    EXPECT_EQ(Ask("/quest/scenario", List(0, 1)), List(0, 0));

    const Value start = Start(2);
    EXPECT_THAT(start[2].Items(), testing::Contains(List(1, 2, 2, 2))) << "the summon, in a gold chest";
    // The login names the quest that was started and not yet ended, here quest 2. The test of
    // defeats finds this field empty once the quest is over.
    EXPECT_EQ(device.Login()[24], List(2, "phone"));
    // Half of 3 is rounded down to 1, so 20 AP become 19. Sending the battle request again gives
    // the same answer and takes nothing more.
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
    // The new rank raises the limit to 21 and adds that much to the 19 that were left, so the
    // total may exceed the limit.
    EXPECT_EQ(Ap(), List(Noon, 21, 19 + 21)) << "a new rank";
    EXPECT_EQ(OpenMainQuests(), List(1, 2, 3));

    Start(2);
    // A mission pays once and then stays fulfilled: the third was missed this time and is still
    // true, and only the second, new now, brings its 5.
    EXPECT_EQ(Win(List(true, true, false))[1], List(List(true, 0), List(true, 5), List(true, 0)));
}

TEST_F(ServerQuests, ACompanionFallsNowAndThenAlsoWhenTheQuestIsWonAgain)
{
    constexpr int Skips = 90;
    ClearUpTo(2);
    // Skipping requires all three missions. Summon 33 is already owned, so this is not its first
    // fall, and tickets and AP both suffice for 90 runs at 1 AP each.
    Edit([](Player& player) {
        player.progress.quests[2].missions = {true, true, true};
        player.summons[33] = {};
        player.items[74] = player.ap = Skips;
    });
    const Value again = Ask("/quest/skip", List(0, 2, 1, 31, 1, Skips))[6][3];
    // Chance decides, so only a range is checked: at least one and fewer than 30 in 90 runs.
    EXPECT_GT(again.Size(), 0u);
    EXPECT_LT(again.Size(), Skips / 3u);
    EXPECT_EQ(again[0][0], 33);
}

TEST_F(ServerQuests, AFriendLendsTheSummonsThatTheyChose)
{
    Device other{server};
    other.CreateAccount();
    other.Login();
    other.Ask("/beast/lend", List(39, 41, 0, 0, 0, 0));
    // The offers come in several groups, and each offer begins with its owner's id. This gathers
    // the other player's offers from all groups.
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

    // Quest 2 opens only after the scenario of quest 1. The summon is then chosen by its id
    // together with its owner's, and the end names that owner.
    Ask("/quest/scenario", List(0, 1));
    Ask("/quest/start", List(0, 2, 1, 39, other.playerId));
    Ask("/quest/battle", List(0, 2));
    EXPECT_EQ(Win()[7][0], other.playerId);
}

TEST_F(ServerQuests, OnlyAWinInWhichNobodyFellCountsTowardsItsTitle)
{
    ClearUpTo(2);
    // The first mission stands for nobody having fallen. Two wins, one of them with a loss, leave
    // title 7 at a count of 1.
    for (const bool nobodyFell : {true, false}) {
        Start(2);
        Win(List(nobodyFell, true, true));
    }
    EXPECT_THAT(Ask("/degree/list")[1].Items(), testing::Contains(List(7, 1)));
}

TEST_F(ServerQuests, ADefeatClearsOnlyTheQuestThatMustBeLostAndBringsItsDiamondsOnce)
{
    ClearUpTo(13);
    // Loses the quest and returns the last main quest that is open afterwards, which shows whether
    // the defeat moved the player on.
    const auto lose = [&](int quest) {
        Start(quest);
        EXPECT_NE(Ask("/quest/end", List(2, List(false, false, false)))[0], 0);
        return OpenMainQuests().Items().back();
    };
    EXPECT_EQ(lose(14), 14);
    ClearUpTo(14);
    // Counted before both defeats, so the second pass also proves that losing again sends no
    // second present.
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

TEST_F(ServerQuests, AHiddenQuestAppearsWhenItsEventIsCleared)
{
    constexpr int Event = 3, Hidden = 30604;
    server.GrowPlayer();
    EXPECT_EQ(Start(Hidden, Event)[0], SubResult::NoOpen);
    // Wins the event's quests in turn. Only the first win of 30603 reports the hidden quest; a
    // second win, and the hidden quest itself, report 0.
    for (const auto& [quest, appeared] : {std::pair{30601, 0}, {30602, 0}, {30603, Hidden}, {30603, 0}, {Hidden, 0}}) {
        EXPECT_EQ(Start(quest, Event)[0], 0);
        EXPECT_EQ(Win()[9], appeared) << quest;
    }
}

// Chapters 4 to 6 came when some players had long reached the seventh, and perhaps read it.
TEST_F(ServerQuests, WhoHasAChapterKeepsItWhileCatchingUpOnThoseBeforeIt)
{
    for (const bool hasRead : {false, true}) {
        Edit([&](Player& player) {
            // Replaces the whole progress, so the second round starts without the quests won in
            // the first. The chapter announced last is what stands for having reached the seventh.
            player.progress = {.announcedChapter = 7};
            player.progress.quests[701].isCleared = hasRead;
        });
        ClearUpTo(14);
        // Each pair is the quest just won and the one it must open, across the ends of chapters 4,
        // 5 and 6. Quest 701 has to remain last in the list all the while.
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
        // Takes back one win in the middle of the chain. The list must not shrink to what lies
        // before quest 401, since later quests have been won.
        Edit([&](Player& player) { player.progress.quests.erase(401); });
        EXPECT_EQ(OpenMainQuests(), all) << "what was won stays open behind what is new";
    }
}

TEST_F(ServerQuests, ALastChapterWithoutBattlesAnnouncesNoHardMode)
{
    server.GrowPlayer();
    // Chapter 7 is reported in both cases, and the second number is 1 only as long as the stored
    // chapter lags behind it.
    for (const auto& [announced, opening] : {std::pair{6, 1}, {7, 0}}) {
        Edit([&](Player& player) { player.progress.announcedChapter = announced; });
        EXPECT_EQ(Ask("/quest/map")[5], List(7, opening));
    }
}

// Quest 5 is the last of the first chapter, so clearing up to 4 is not enough. The map then
// announces chapter 2 on every call until the client reports it as played.
TEST_F(ServerQuests, AFinishedChapterIsAnnouncedOnceAndOpensItsHardMode)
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

TEST_F(ServerQuests, AChapterIsWonInHardWhenAllItsBattlesAre)
{
    constexpr int Mission = 23, FirstQuest = 2, LastQuest = 5;
    // Marks missions 1 to 22 as already rewarded, so that what the later requests return depends
    // on mission 23 alone.
    Edit([](Player& player) {
        for (int id = 1; id < Mission; ++id)
            player.progress.rewardedAchievements[id] = Noon;
    });
    // Goes from the last quest to the first. A rule that looked only at the chapter's last battle
    // would pay too early and fail on the second pass.
    for (int quest = LastQuest; quest >= FirstQuest; --quest) {
        EXPECT_NE(Ask("/achievement/receive", List(1, Mission))[0], 0);
        Edit([&](Player& player) { player.progress.hardQuests[quest].isCleared = true; });
    }
    EXPECT_EQ(Ask("/achievement/receive", List(1, Mission))[0], 0);
}

TEST_F(ServerQuests, SomeEventsAreOpenThreeTimesADay)
{
    constexpr int Event = 3, Shower = 30501;
    // The end tells whether another try is left, which turns false with the third win. The fourth
    // start is refused until the next day.
    for (const bool canRetry : {true, true, false}) {
        EXPECT_EQ(Start(Shower, Event)[0], 0);
        EXPECT_EQ(Win()[8], canRetry);
    }
    EXPECT_EQ(Start(Shower, Event)[0], SubResult::SystemMax);
    server.AdvanceClock(Day);
    EXPECT_EQ(Start(Shower, Event)[0], 0);
}

TEST_F(ServerQuests, AKeyOpensAWeekdayEventForHalfAnHour)
{
    // Everything below depends on this weekday, on which the event is closed without a key, so the
    // test stops here if it is another.
    ASSERT_EQ(WeekdayOf(Noon), 6);
    EXPECT_EQ(Start(30301, 3)[0], SubResult::NoOpen);
    EXPECT_EQ(Ask("/quest/openLockedQuest", List(3, 0)), List(0, List(3, 30 * Minute), List(List(28, 0))));
    EXPECT_EQ(Start(30301, 3)[0], 0);
    // Exactly at the thirtieth minute the opening is over. The key was spent, hence NoItem; two
    // days later the event needs no key, hence AlreadyExecuted.
    server.AdvanceClock(30 * Minute);
    EXPECT_EQ(Ask("/quest/openLockedQuest", List(3, 28))[0], SubResult::NoItem);
    server.AdvanceClock(2 * Day);
    EXPECT_EQ(Ask("/quest/openLockedQuest", List(3, 28))[0], SubResult::AlreadyExecuted);
}

TEST_F(ServerQuests, SkippingNeedsAllMissionsTicketsAndAp)
{
    const auto skip = [](int tickets) { return List(0, 2, 1, 31, 1, tickets); };
    ClearUpTo(2);
    EXPECT_TRUE(Refuses("/quest/skip", skip(1)));
    Edit([](Player& player) { player.progress.quests[2].missions = {true, true, true}; });

    // The player has 5 tickets and 20 AP. Six tickets are too many although the AP suffice, while
    // 21 exceed both and are answered with NoStamina, which shows that AP are checked first.
    EXPECT_EQ(Ask("/quest/skip", skip(6))[0], SubResult::NoItem);
    const Value tooTired = Ask("/quest/skip", skip(21));
    EXPECT_EQ(tooTired[0], SubResult::NoStamina);
    EXPECT_EQ(tooTired[11], List(Noon, 20, 20, 0));

    // Two runs bring 1000 gold each, 30000 to 32000, and leave 3 of the 5 tickets.
    const Value skipped = Ask("/quest/skip", skip(2));
    EXPECT_EQ(skipped[4], List(32000, 2000));
    EXPECT_EQ(skipped[10], List(List(74, 3, 2)));
}

TEST_F(ServerQuests, SkipTicketsWithADueDateGoFirst)
{
    // Static, so that the lambda without captures can use it as a key, which a map takes by
    // reference.
    static constexpr int Express = 104;
    const auto tickets = [this] { return Ask("/quest/map")[6]; };
    ClearUpTo(2);
    Edit([](Player& player) {
        player.progress.quests[2].missions = {true, true, true};
        player.items[Express] = 2;
    });
    EXPECT_EQ(tickets(), List(List(Express, 2), List(74, 5)));
    EXPECT_EQ(Ask("/quest/skip", List(0, 2, 1, 31, 1, 1))[10], List(List(Express, 1, 1)));
    // Three runs take the last ticket of the event first and the other two from the ordinary ones,
    // 5 down to 3.
    EXPECT_EQ(Ask("/quest/skip", List(0, 2, 1, 31, 1, 3))[10], List(List(Express, 0, 1), List(74, 3, 2)));

    Edit([](Player& player) { player.items[Express] = 1; });
    server.AdvanceClock(14 * Day);
    EXPECT_EQ(tickets(), List(List(74, 3))) << "their event is over";
}

} // namespace
} // namespace server
