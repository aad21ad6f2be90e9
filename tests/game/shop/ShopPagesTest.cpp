/*
 * Checks what the shop and the exchange offer, refuse and take, by driving their pages against a
 * simulated server. The tests shape the data through a server's reply, the player's record, the
 * master tables or the clock, then tap through a page and compare what it shows with the requests
 * sent or the goods held. Replies, records and tables are changed before the step that reads them,
 * as a page already open would not show them.
 */
#include "engine/base/Clock.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/shop/LimitedShopData.h"
#include "game/shop/MainShopContensScroll.h"
#include "game/shop/MainShopHome.h"
#include "game/shop/exchange/ExchangeParams.h"
#include "game/ui/page_inputs/ExchangePageParam.h"
#include "game/ui/widgets/ToggleGroups.h"
#include "server/base/Days.h"
#include "server/player/Player.h"
#include "tests/support/Books.h"
#include "tests/support/MainScene.h"
#include "tests/support/SampleTables.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using server::List;
using testing::ElementsAre;
using testing::IsEmpty;

class ShopPages : public MainScene {
protected:
    static std::vector<int> IdsOf(const std::vector<MainShopContensScroll::ShopContentInfo>& packs)
    {
        std::vector<int> ids;
        std::ranges::transform(packs, std::back_inserter(ids), &MainShopContensScroll::ShopContentInfo::id);
        return ids;
    }

    // Goes by the first page, so that the shop is opened anew even if it is already up, and leaves
    // the id as a cookie for it to pick up.
    void OpenShopOn(int id)
    {
        Open(firstPage);
        Main::SetCookie(MainShopHome::Cookie{.id = id});
        Open(SubPage::ShopHome);
    }

    void TapAndSettle(std::string_view text)
    {
        TapText(text);
        Settle();
    }
};

TEST_F(ShopPages, TheListIsFiledAndSortedAndLeavesOutWhatDoesNotBelong)
{
    const int64_t end = startTime + 45 * 60;
    // With the added hours the packs end in 5 h 45 min and 29 h 45 min, shown as 5 hours and 1
    // day. The bare end shows as 44 minutes, since a little of the 45 has passed by then.
    const auto packs = List(List(1, 0, end), List(10, 1, end), List(9, 1, end + 5 * 3600), List(6, 1, end + 29 * 3600),
        List(8, 1, end), List(2, 1, end), List(999, 1, end));
    server.Fail({.path = "/shop/list", .body = List(packs, List(), List(List(3, 0, 12), List(6, 1, 0)), false)});
    Open(SubPage::ShopHome);
    const MainShopContensScroll& list = *Page<MainShopHome>().shopContentScroll;
    // Pack 1, the only one with 0 in second place, comes last. 8 is filed under the regular ones,
    // and 2 and 999 turn up in no list.
    EXPECT_THAT(IdsOf(list.listLimited), ElementsAre(9, 6, 10, 1));
    EXPECT_THAT(IdsOf(list.listRegular), ElementsAre(8));
    EXPECT_THAT(IdsOf(list.listDaily), ElementsAre(3));
    for (const char* words : {"1日", "5時間", "44分", "¥980", "ほか", "売り切れ"})
        EXPECT_TRUE(Sees(words)) << words;
    EXPECT_FALSE(Page().At("Sale").IsShown());
}

TEST_F(ShopPages, APackShowsAPictureOfEverythingInIt)
{
    using enum KindParam::Category;
    LimitedShopData pack = Tables().GetLimitedShopDataTable().At(6);
    pack.itemInfoList = {{Gold, 999, "", 500}, {Diamond, 999, "", 50}, {Stamp, 2, "", 1}, {AutoItem, 101, "", 1}};
    PutRecord(&LimitedShopData::id, pack);
    Open(SubPage::ShopHome);
    Shot("packs");
    // The first item's amount leads to the box around all the slots, whose children follow the
    // order of itemInfoList.
    const Object& contents = *FindText("×500")->Host().Parent()->Parent();
    for (int slot = 0; slot < std::ssize(pack.itemInfoList); ++slot) {
        const Image& picture = contents.ChildAt(slot).At<Image>("Image");
        // A sprite alone is not enough, as a transparent picture would show nothing.
        EXPECT_TRUE(picture.sprite && picture.color.a == 1) << slot;
    }
}

TEST_F(ShopPages, ACookieOpensItsPackOnceOrElseTheGoldShop)
{
    OpenShopOn(8);
    EXPECT_EQ(Page<MainShopHome>().saleTabCategory, SaleCategory::Regular);
    TapNamed("BuyButton");
    TapNamed("Button2");
    TapAndSettle("OK");
    // The shop must not open the pack again after the purchase, since the cookie is used up by
    // then.
    EXPECT_FALSE(Sees("セット内容"));
    EXPECT_EQ(Page<MainShopHome>().shopContentScroll->listRegular.front().stockNum, 4);

    OpenShopOn(3);
    EXPECT_FALSE(Sees("閉じる"));
    OpenShopOn(0);
    EXPECT_TRUE(Sees("所持数"));
}

TEST_F(ShopPages, WhatHasEndedIsRefusedAndTheListFetchedAnew)
{
    OpenShopOn(6);
    // The pack ends while the page is open, so the page has to notice by itself, before it sends a
    // request to buy. The three lists fetched are the one at the opening and one after each of the
    // two refusals.
    Clock::PinUnixTime(startTime + 15 * server::Day);
    TapNamed("BuyButton");
    Settle();
    EXPECT_TRUE(Sees("販売期間が終了しています。"));
    TapAndSettle("OK");
    TapNamed("GoldTab");
    TapText("AP回復薬");
    TapAndSettle("OK");
    EXPECT_EQ(server.Requests("/shop/list").size(), 3u);
    EXPECT_THAT(server.Requests("/shop/buy"), IsEmpty());
}

TEST_F(ShopPages, DecliningTheAgeCheckLeadsBackToTheFirstTab)
{
    Open(SubPage::ShopHome);
    TapNamed("DiamondTab");
    Settle();
    TapNamed("Close");
    Settle();
    // Closing the question must also undo the change of tab, so both the tab's mark and the packs
    // below it are checked.
    EXPECT_TRUE(Page().At("LimitedTab/On").IsShown());
    EXPECT_TRUE(Sees("灯守のお弁当セット"));
}

TEST_F(ShopPages, TheScarcestCurrencySetsTheLimitAndAFreeOneNone)
{
    constexpr auto ITEM = KindParam::Category::Item;
    constexpr int TEN_EGGS = 56, FIVE_EGGS = 57;
    // The limits fit a stock of ten and five. A price of 3 allows 10 / 3 = 3 trades, prices of 2
    // and 2 allow the lesser of 5 and 2, and 6 out of five allows none. A price of 0 is passed
    // over, and if no other is left there is no limit.
    const std::pair<std::vector<ItemInfo>, int> cases[] = {{{{ITEM, TEN_EGGS, 3}}, 3},
        {{{ITEM, TEN_EGGS, 2}, {ITEM, FIVE_EGGS, 2}}, 2}, {{{ITEM, TEN_EGGS, 0}, {ITEM, FIVE_EGGS, 6}}, 0},
        {{{ITEM, TEN_EGGS, 0}}, ExchangeLineupParam::UNLIMITED}};
    for (const auto& [prices, most] : cases) {
        ExchangeLineupParam line;
        line.row.listCurrency = prices;
        EXPECT_EQ(line.GetTradeMax(), most);
    }
}

TEST_F(ShopPages, AnExchangeTakesItsPriceAndUsesUpItsStockAlsoAfterAnotherVisit)
{
    // The login afterwards brings the changed stock to the game.
    server.EditPlayer([](server::Player& player) { player.items[211] = 9999; });
    LogIn();
    Open(SubPage::ExchangePage, std::make_shared<ExchangePageParam>(3));
    Open(OTHER_BLANK_PAGE);
    Open(SubPage::ExchangePage); // on the first tab, but still with these lines
    EXPECT_EQ(Page().At<ButtonEXToggleGroupSingle>("Tabs").GetTrueNum(), 0);
    TapAndSettle("交換");
    // More taps than the stock allows: the amount stops at 5, for 5 × 300 = 1500, which leaves
    // 9999 - 1500 = 8499.
    for (int tap = 0; tap < 6; ++tap)
        Tap(Pages().pageUpper->At("PlusButton"));
    EXPECT_TRUE(Sees("×1500"));
    TapAndSettle("交換する");
    EXPECT_TRUE(Sees("を5体\nプレゼントボックスへ送りました"));
    TapAndSettle("OK");
    EXPECT_TRUE(Sees("0体") && Sees("8499個"));
    EXPECT_THAT(DifferencesInTheBooks(server), IsEmpty());
}

TEST_F(ShopPages, ExchangesAndGoodsThatTheTablesLackAreNotOffered)
{
    // Works on a copy of the rows, which SetTable then puts in the place of the whole table.
    const auto without = [](const auto& table, int id) {
        std::vector rows(table.begin(), table.end());
        std::erase_if(rows, [id](const auto& row) { return row.id == id; });
        return rows;
    };
    SetTable(&ExchangeEventData::id, without(Tables().GetExchangeEventDataTable(), 2));
    SetTable(&ExchangeLineupData::id, without(Tables().GetExchangeLineupDataTable(), 101));
    // The page must still open and show the goods that are left, in spite of the gaps.
    Open(SubPage::ExchangePage, std::make_shared<ExchangePageParam>(1));
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::ExchangePage);
    EXPECT_TRUE(Sees("限界宝珠【SR】"));
}

TEST_F(ShopPages, AnExchangeThatHasEndedLeadsBackToWhereThePlayerCameFrom)
{
    for (const bool isDirect : {false, true}) {
        // 1 opens an exchange directly, while 999 opens the list, from which one is then entered
        // by its heading. The way back differs accordingly: to the first page, or to the list.
        Open(SubPage::ExchangePage, std::make_shared<ExchangePageParam>(isDirect ? 1 : 999));
        if (!isDirect)
            TapNamed("Heading");
        Settle();
        // The button is reached from the name of the goods, to be sure of the right line.
        Tap(FindText("限界宝珠【SR】")->Host().Parent()->Parent()->At("ButtonExchange"));
        server.Fail({.path = "/exchange/execute", .body = List(2)});
        TapText("交換する");
        TapAndSettle("OK");
        EXPECT_EQ(Pages().GetCurrentPageId(), isDirect ? firstPage : SubPage::ExchangePage);
        EXPECT_EQ(Sees("その他"), !isDirect);
        // The refused exchange must not have taken its price.
        EXPECT_EQ(Utils::GetItemNum(13), 50);
        Open(firstPage);
    }
}

} // namespace
} // namespace game
