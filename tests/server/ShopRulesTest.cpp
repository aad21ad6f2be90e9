/*
 * Plays a game client against a test server to check what shops, packs, exchanges and login gifts
 * do as time passes. A test moves the server's clock, mostly logs the device in again, and then
 * reads either the answers to its requests or the stored player. The fixture adds the two steps
 * that several tests share: going to the next morning's home page, and adding up the waiting
 * presents of one sort. Answers are nested lists, so the indices in the tests depend on the order
 * of the fields in them.
 */
#include "server/base/Days.h"
#include "server/base/Files.h"
#include "server/host/Season.h"
#include "tests/support/ServerDevice.h"

namespace server {
namespace {

class ServerShop : public Playing {
protected:
    // Moves the clock first and logs in second, so that the session and the home page both belong
    // to the new day. The hour stays the same: from noon it goes to the next noon.
    Value NextMorning()
    {
        server.AdvanceClock(Day);
        device.Login();
        return Ask("/main/mypage");
    }

    // Presents must agree in kind, id and message. Several small gifts of one sort therefore give
    // one total.
    int Waiting(Kind kind, int id, const std::string& reason) const
    {
        int count = 0;
        // The loop's own copy of the player keeps the presents alive while they are walked
        // through.
        for (const Player me = Me(); const auto& [number, present] : me.presents)
            count += present.goods.kind == kind && present.goods.id == id && present.message == reason
                ? present.goods.count
                : 0;
        return count;
    }
};

TEST_F(ServerShop, DailyPacksBringWhatTheyPromiseAndAreOfferedAgainOnce)
{
    Ask("/main/mypage");
    Ask("/purchase/execute", List(102, "first"));
    Ask("/purchase/execute", List(103, "second"));
    EXPECT_EQ(Ask("/purchase/executeCheck", List(List(102)))[0][1], 80002);
    std::vector<int> offered;
    // Runs two days past the thirtieth, to show that the offer does not go on. Two packs are
    // looked at, but a day is noted once even if both are on offer.
    for (int day = 1; day <= 32; ++day) {
        const Value packs = NextMorning()[11];
        if (packs[0][2].Bool() || packs[2][2].Bool())
            offered.push_back(day);
    }
    EXPECT_THAT(offered, testing::ElementsAre(29, 30));
    // Diamonds may lie in two places, as waiting presents and as the paid balance, so the total
    // takes both.
    EXPECT_EQ(Waiting(Kind::Diamond, 999, "デイリーダイヤパック") + Me().paidDiamonds, 630);
    EXPECT_EQ(Waiting(Kind::Item, 11, "デイリーAP回復薬パック"), 160);
}

TEST_F(ServerShop, DailyPacksComeAtFour)
{
    const auto sent = [&] { return Waiting(Kind::Diamond, 999, "デイリーダイヤパック"); };
    Ask("/main/mypage");
    Ask("/purchase/execute", List(102, "receipt"));
    int batches = sent();
    // Counted from noon, the steps reach 01:00, 04:00, 12:00, 00:00 and 04:00 again. The two
    // arrivals at four bring 20 more, and midnight brings none. The first pair is spelled out so
    // that the list's type can be deduced.
    for (const auto& [hoursLater, more] : {std::pair(13, 0), {3, 20}, {8, 0}, {12, 0}, {4, 20}}) {
        server.AdvanceClock(hoursLater * Hour);
        device.Login();
        // The count is compared after both visits, so a second visit that brought another batch
        // would show.
        for (int visits = 0; visits < 2; ++visits)
            Ask("/main/mypage");
        EXPECT_EQ(sent(), batches += more);
    }
}

TEST_F(ServerShop, TheFestivalComesOnItsDayAlsoWhenThePlayerMissedSome)
{
    constexpr int TwoDaysToGo = 12, OneDayToGo = 11;
    Ask("/main/mypage");
    // Three days pass without a login, so the countdown has to follow the calendar and not the
    // visits: the fourth morning reads 12 and the fifth 11.
    server.AdvanceClock(3 * Day);
    EXPECT_EQ(NextMorning()[2], List(TwoDaysToGo));
    EXPECT_EQ(NextMorning()[2], List(OneDayToGo));
}

TEST_F(ServerShop, BonusesComeOnceADayAndOnlyOneCalendarBeginsAgain)
{
    const Value first = Ask("/main/mypage");
    EXPECT_EQ(first[1], List(List(1, 1)));
    EXPECT_EQ(Ask("/main/mypage")[1], List());
    const Value second = NextMorning();
    EXPECT_EQ(second[1], List(List(1, 2), List(2, 1)));
    // Mornings 3 to 10 are passed through unread. On the eleventh, calendar 1 is at step 1 again,
    // and calendar 2, begun on the second morning, is no longer listed.
    for (int morning = 3; morning <= 10; ++morning)
        NextMorning();
    EXPECT_EQ(NextMorning()[1], List(List(1, 1)));
    EXPECT_EQ(Waiting(Kind::Gold, 0, "ログインボーナス 1日目"), 2000);
}

TEST_F(ServerShop, EachMorningBringsOnePieceOfNewsOrAQuestion)
{
    std::string news;
    for (int morning = 1; morning <= 6; ++morning) {
        const Value home = NextMorning();
        news += home[14].Size() > 0 ? "event " : "";
        news += home[7][3].Bool() ? "offer " : "";
        news += home[12].Size() > 0 ? "notice " : "";
        if (home[8][2].Int() != 0) {
            news += "question ";
            // Answers the question as soon as it is seen, so the later mornings run with it
            // settled.
            Ask("/sns/review", List(false));
        }
    }
    EXPECT_EQ(news, "event offer question event offer notice ");
}

TEST_F(ServerShop, LimitsAndStocksReturnWithTheirPeriod)
{
    EXPECT_EQ(Ask("/purchase/setBirthday", List(2009, 1)), List(true));
    EXPECT_EQ(Ask("/purchase/setBirthday", List(1980, 1)), List(false));
    // The two purchases take 19,600 of the monthly 20,000 and leave 400. That is enough for pack 1
    // but not for pack 2, so the check below answers 0 for the first and 80000 for the second.
    Ask("/purchase/execute", List(6, "first"));
    Ask("/purchase/execute", List(6, "second"));
    EXPECT_EQ(Ask("/purchase/getLimit"), List(400));
    EXPECT_EQ(Ask("/purchase/executeCheck", List(List(1, 2))), List(List(1, 0, -1), List(2, 80000, -1)));
    // Provides enough to pay with, so that the second exchange fails for want of stock and not of
    // means.
    server.EditPlayer([](Player& player) { player.items[13] = 1000; });
    EXPECT_EQ(Ask("/exchange/execute", List(101, 1)), List(0, 0));
    EXPECT_EQ(Ask("/exchange/execute", List(101, 1)), List(4));
    Ask("/shop/buy", List(103, 1));
    EXPECT_TRUE(Refuses("/shop/buy", List(103, 1)));

    server.AdvanceClock(EndOfMonth(Noon) - Noon);
    device.Login();
    EXPECT_EQ(Ask("/purchase/getLimit"), List(20'000));
    EXPECT_EQ(Ask("/exchange/execute", List(101, 1)), List(0, 0));
    EXPECT_FALSE(Refuses("/shop/buy", List(103, 1)));
}

// A purchase may be confirmed after midnight, before the game hears of the next season.
TEST_F(ServerShop, OnlyLimitedPacksGoWithTheSeason)
{
    constexpr int LunchBox = 6, ApPotion = 103;
    // No login follows, so the requests still come from the session of the season that has run
    // out.
    server.AdvanceClock(14 * Day);
    EXPECT_TRUE(Refuses("/shop/buy", List(LunchBox, 1)));
    EXPECT_FALSE(Refuses("/shop/buy", List(ApPotion, 1)));
    const Value shop = Ask("/shop/list");
    EXPECT_EQ(std::tuple(shop[0].Size(), shop[1].Size(), shop[2].Size()), std::tuple(0u, 10u, 4u));
}

TEST_F(ServerShop, APaymentCountsOnceWhicheverAccountSendsIt)
{
    Device next{server};
    next.CreateAccount();
    next.Login();
    const Value payment = List(6, "receipt");
    EXPECT_EQ(Ask("/purchase/execute", payment)[0], 10000);
    // The receipt is remembered for the whole server and not for each account, so both senders get
    // 20000 instead of 10000.
    for (Device* sender : {&device, &next})
        EXPECT_EQ(sender->Ask("/purchase/execute", payment)[0], 20000);
    EXPECT_EQ(server.GetPlayer(next.playerId).paidDiamonds, 0);
}

TEST_F(ServerShop, WhatWasBoughtOfASaleCountsUntilItsEndWhereverThatIsMoved)
{
    constexpr int Training = 9, Accessory = 402, OverStock = 4;
    server.GrowPlayer();
    server.EditPlayer([](Player& player) { player.items[221] = 1000; });
    // Tries to buy one piece in the shop and one in the exchange, and expects the two to agree. A
    // success uses up the stock, so a later true has to come from a new sale.
    const auto canHaveOne = [&] {
        const bool isOnSale = !Refuses("/shop/buy", List(Training, 1));
        EXPECT_EQ(Ask("/exchange/execute", List(Accessory, 1))[0], isOnSale ? 0 : OverStock);
        return isOnSale;
    };
    // Publishes both workbooks with another end, then gives the device the new data version to
    // match the server's tables.
    const auto moveEnd = [&](int64_t end) {
        Fields changed;
        for (const char* workbook : {"LimitedShopData.json", "ExchangeLineupData.json"})
            changed[workbook] = Dated(ReadFile(PackBesideProgram() / "host/master" / workbook).value(), end);
        server.PublishData(changed);
        device.dataVersion = server.DataVersion();
    };
    EXPECT_TRUE(canHaveOne());
    // The end moves to 30, then 3, then 20 days from now. Later or earlier, it is still the same
    // sale, and what was bought stays counted.
    for (const int days : {30, 3, 20}) {
        moveEnd(server.Now() + days * Day);
        EXPECT_FALSE(canHaveOne()) << days;
    }
    // Day 19 lies before the end last set, day 20. At day 21 that end has passed, so the one set
    // next belongs to another sale.
    server.AdvanceClock(19 * Day);
    device.Login();
    EXPECT_FALSE(canHaveOne());
    server.AdvanceClock(2 * Day);
    moveEnd(server.Now() + Day);
    device.Login();
    EXPECT_TRUE(canHaveOne()) << "another sale";
}

TEST_F(ServerShop, AnExchangeAndItsCopiesAreServedInAnyNumber)
{
    static constexpr int Newcomer = 421, Tickets = 9'999'999;
    server.EditPlayer([](Player& player) {
        player.items[71] = Tickets;
        player.units.erase(Newcomer);
    });
    // All tickets go in one request, yet the answer must hold two entries and not one for each
    // copy: the new unit at limit 0, then the duplicates, which bring it to limit 4.
    EXPECT_EQ(Ask("/exchange/execute", List(502, Tickets))[0], 0);
    const Value received = Ask("/present/receive", List(1, Ask("/present/list")[0][0]))[2];
    ASSERT_EQ(received.Size(), 2u) << "the unit, and all duplicates";
    enum { IsNew = 1, Limit };
    EXPECT_EQ(received[0][1][IsNew], true);
    EXPECT_EQ(received[0][1][Limit], 0);
    EXPECT_EQ(received[1][1][Limit], 4);
}

TEST_F(ServerShop, AUnitOfTheStarlightExchangeComesWithItsTechnic)
{
    static constexpr int Newcomer = 421, Starlight = 14;
    server.EditPlayer([](Player& player) {
        // With the old presents cleared, the first in the list is the one just exchanged. The two
        // tickets pay for the two rounds.
        player.presents.clear();
        player.units.erase(Newcomer);
        player.items[71] = 2;
    });
    for (const int technic : {10, 21}) { // the second one also makes the first grow
        EXPECT_EQ(Ask("/exchange/execute", List(502, 1))[0], 0);
        const Value present = Ask("/present/list")[0];
        EXPECT_EQ(present[8], Starlight);
        EXPECT_EQ(Ask("/present/receive", List(1, present[0]))[2][0][1][4], technic);
        EXPECT_EQ(Me().units.at(Newcomer).technic, technic);
    }
}

TEST_F(ServerShop, OffersEndWithTheSeasonAndTheNextStartBeginsAnother)
{
    for (const int daysToGo : {8, 6}) { // it is a Saturday, and then the Monday after
        // The second round starts two days later with two days fewer to go, so both expect the
        // same moment.
        const int64_t end = EndOfDay(server.Now()) + daysToGo * Day - 1;
        EXPECT_EQ(Ask("/shop/list")[0][0][2], end);
        EXPECT_EQ(Ask("/notice/get")[0][0][2], end - Day) << "the first event leaves a day to its epilogue";
        EXPECT_EQ(Ask("/achievement/list", List(0))[0][0][2], end - Day);
        server.AdvanceClock(2 * Day);
        device.Login();
    }
    // Time alone does not renew the offers: far past the end the lists stay empty until a new
    // season is begun.
    server.AdvanceClock(400 * Day);
    device.Login();
    EXPECT_EQ(Ask("/shop/list")[0], List());
    EXPECT_EQ(Ask("/achievement/list", List(0))[0], List());
    BeginTheNextSeason();
    EXPECT_EQ(Ask("/shop/list")[0][0][2], SeasonEndAt(server.Now()));
}

} // namespace
} // namespace server
