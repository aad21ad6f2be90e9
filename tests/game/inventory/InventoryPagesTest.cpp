/*
 * Plays the sale pages for equipment and materials by taps and checks the texts on show, the model
 * and the server. A test that needs particular belongings sets them with Edit before it opens the
 * page, since the login made there brings the model up to date. OpenSale and Confirm then hold the
 * steps that the sales share, and the cells tapped between them decide what is sold. The last two
 * tests leave the sale for the scroll position of the tabs and for ItemGetWindow.
 */
#include "engine/scene/Template.h"
#include "engine/ui/Text.h"
#include "game/core/state/Stock.h"
#include "game/data/kinds/SubResult.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/MaterialListData.h"
#include "game/inventory/ItemGetWindow.h"
#include "game/ui/windows/IconListWindowB.h"
#include "tests/game/inventory/BelongingsFixture.h"
#include "tests/support/Grids.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using server::Kind;
constexpr int COMMON_SWORD = 1000, RARE_SWORD = 1010, BANGLE = 10, COMMON_ORE = 310;

class Inventory : public Belongings {
public:
    void OpenSale(SubPage page)
    {
        Open(page);
        TapText("まとめて売却");
        Settle();
    }

    // Answers one question only. When a rare piece is selected a second question follows, which
    // the test must answer itself. Press settles before it taps, so the first question has time to
    // appear.
    void Confirm()
    {
        TapText("売却する");
        Press("OK");
    }

    // Keeps the order of the model's list, which ElementsAre checks along with the ids.
    static std::vector<int64_t> Weapons()
    {
        std::vector<int64_t> ids;
        for (const auto& weapon : Model().stockWeaponInfoList)
            ids.push_back(weapon->uniqueId);
        return ids;
    }
};

TEST_F(Inventory, WhatIsLockedOrWornCannotBeSelectedAndLockingTakesItOutOfTheSale)
{
    Edit([](server::Player& player) {
        GiveOnly(player,
            {{.id = COMMON_SWORD, .isFavorite = true}, {.id = PLAIN_GREATSWORD}, {.id = COMMON_SWORD},
                {.id = COMMON_SWORD}});
        // The 2 is a unique id: GiveOnly numbers the pieces from 1 in the order given. Piece 1 is
        // thus locked and piece 2 worn, so that of the four taps only those on pieces 3 and 4
        // count.
        player.units.at(ALEX).weapon = 2;
    });
    OpenSale(SubPage::ItemEquipProssessionList);
    for (int cell = 0; cell < 4; ++cell)
        TapCell(*this, cell);
    EXPECT_TRUE(Sees("2/20"));

    // Piece 3 is already selected when it is locked in its details, so the count must fall from 2
    // to 1 and the sale take piece 4 alone.
    HoldCell(*this, 2);
    TapNamed("ImageFavorite");
    TapNamed("Close");
    Settle();
    EXPECT_TRUE(Sees("1/20"));
    Confirm();
    EXPECT_TRUE(Sees("50ゴールド")) << TextsOnShow();
    EXPECT_THAT(Weapons(), testing::ElementsAre(1, 2, 3));
    ExpectTheBooksAgree();
}

TEST_F(Inventory, TheAutomaticChoiceTakesTheTwentyWeakestOfItsRarityAndNoMoreFit)
{
    Edit([](server::Player& player) {
        // Piece 1 is strengthened and piece 2 rare. Filling up to 21 adds 19 plain swords, and
        // with the bangle exactly 20 pieces are left for the automatic choice.
        std::vector<server::Equipment> pieces{{.id = COMMON_SWORD, .strength = 2}, {.id = RARE_SWORD}};
        pieces.resize(21, {.id = COMMON_SWORD});
        pieces.push_back({Kind::Accessory, BANGLE});
        GiveOnly(player, pieces);
    });
    OpenSale(SubPage::ItemEquipProssessionList);
    TapText("おまかせ");
    Press("ノーマル");
    // The strengthened sword was left out of the choice; tapping it now must not make 21.
    TapCell(*this, 0);
    Shot("full");
    EXPECT_TRUE(Sees("20/20"));
    Confirm();
    EXPECT_THAT(Weapons(), testing::ElementsAre(1, 2));
    EXPECT_EQ(Model().StockAccessoryListCount(), 0);
}

TEST_F(Inventory, ARefusedSaleKeepsEverythingAndTheSelection)
{
    Edit([](server::Player& player) { GiveOnly(player, {{.id = RARE_SWORD}}); });
    OpenSale(SubPage::ItemEquipProssessionList);
    TapCell(*this, 0);
    server.Fail({.path = "/equipment/sell", .subResult = ToInt(SubResult::LABYRINTH_EQUIP)});
    Confirm();
    EXPECT_TRUE(Sees("※R以上の装備品が含まれています\n本当に売却しますか?"));
    // The request goes out only after this second answer, and the failure prepared above meets it.
    Press("OK");
    EXPECT_TRUE(Sees("古代迷宮で装備中"));
    Press("OK");
    EXPECT_TRUE(Sees("1/20"));
    ExpectTheBooksAgree();
}

TEST_F(Inventory, ATapBesideASaleJustConfirmedAsksForNoOther)
{
    constexpr int LATEST = 8;
    Edit(
        [](server::Player& player) { GiveOnly(player, std::vector<server::Equipment>(LATEST, {.id = COMMON_SWORD})); });
    OpenSale(SubPage::ItemEquipProssessionList);
    // Each round sells one sword, so the eight swords last for waits of 0 to 7 frames.
    for (int wait = 0; wait < LATEST; ++wait) {
        TapCell(*this, 0);
        const Object& button = FindText("売却する")->Host();
        Tap(button);
        Settle();
        TapText("OK");
        Step(wait);
        // The press falls on the sale button itself, found before the question covered it, and
        // lasts two frames, so that it can begin in one state of the closing window and end in
        // another.
        Hold(button, 2 * Clock::FRAME_SECONDS);
        Settle();
        EXPECT_FALSE(Sees("売却確認")) << "after " << wait << " frames";
        Press("OK");
    }
}

TEST_F(Inventory, TheStacksOfOneMaterialAreSoldAsOneEntry)
{
    // More than one stack holds, so the material fills two cells. Both are selected, and the sale
    // must take the whole amount from the server.
    Edit([](server::Player& player) { player.materials = {{COMMON_ORE, 12'000'000}}; });
    Model().GetStockMaterialInfo(COMMON_ORE)->stockNum = 12'000'000;
    OpenSale(SubPage::ItemMaterialProssessionList);
    ASSERT_EQ(ShownCells().size(), 2u);
    TapCell(*this, 0);
    TapCell(*this, 1);
    Confirm();
    EXPECT_TRUE(Sees("所持している素材はありません"));
    EXPECT_EQ(server.GetPlayer().materials[COMMON_ORE], 0);
}

TEST_F(Inventory, APriceBeyond32BitsStillMeetsTheQuestionOfTheGoldCap)
{
    const auto& materials = Tables().GetMaterialListDataTable();
    const auto& dearest = *std::ranges::max_element(materials, {}, &MaterialListData::sell_price);
    // Guards the test against a change of the tables: the price must pass the range of int. The
    // factor is widened before the multiplication, or the product would already overflow.
    ASSERT_GT(int64_t{dearest.sell_price} * Param::MAX_STACK, INT_MAX);
    Edit([&](server::Player& player) { player.materials = {{dearest.id, Param::MAX_STACK}}; });
    OpenSale(SubPage::ItemMaterialProssessionList);
    TapCell(*this, 0);
    const std::string price = std::to_string(int64_t{dearest.sell_price} * Param::MAX_STACK);
    EXPECT_TRUE(Sees(price));
    TapText("売却する");
    EXPECT_EQ(Shared<IconListWindowB>().At<Text>("Value").text, price);
    Press("OK");
    Press("OK");
    EXPECT_TRUE(Sees("全て破棄されます")) << TextsOnShow();
    Press("キャンセル");
    EXPECT_THAT(server.Requests("/material/sell"), testing::IsEmpty());
}

TEST_F(Inventory, EachTabKeepsItsScrollPosition)
{
    Open(SubPage::ItemEquipProssessionList);
    IconGrid& grid = *Page().Host().FindBelow<IconGrid>();
    Drag(grid.Host(), {0, 300});
    Settle();
    const float position = grid.GetScrollPosition();
    // At 0 the tab could not be told from one that had forgotten its position.
    ASSERT_GT(position, 100);
    Press("装飾品");
    EXPECT_EQ(grid.GetScrollPosition(), 0);
    Press("武器");
    EXPECT_EQ(grid.GetScrollPosition(), position);
}

TEST_F(Inventory, TheCloverOffersOkOnlyAfterItsStaging)
{
    auto& window = Spawn<ItemGetWindow>(ItemGetWindow::PATH, Pages().pageUpper);
    window.Open();
    StepSeconds(0.8);
    // At the check 1.6 seconds have passed since the first opening but only 0.8 since the second,
    // so a wait left over from the first could show OK too early.
    window.Open();
    StepSeconds(0.8);
    EXPECT_FALSE(Sees("OK"));
    Press("OK");
    EXPECT_FALSE(window.IsOpen());
}

} // namespace
} // namespace game
