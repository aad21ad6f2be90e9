/*
 * Opens one window for recovery, diamond, gold and other purchases, taps its buttons and checks
 * the texts, the enabled buttons and the answer it gives. The answers are collected in the trace,
 * so a test can tell a tap that was ignored from one that was taken. A single window serves
 * several openings within a test, which shows whether state leaks from one kind of purchase into
 * the next.
 */
#include "game/ui/windows/CompareWindow.h"

#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/data/master/Common.h"
#include "tests/support/Game.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

class CompareWindowTest : public Game {
public:
    CompareWindow::OnClose Note()
    {
        // Button 2 with a count of 1 adds "2x1 ", so both the choice and the number are checked in
        // order.
        return [this](int index, int num) { trace += fmt::format("{}x{} ", index, num); };
    }

    void SetDiamonds(int paid, int free)
    {
        Model().userInfo.payDiamond = paid;
        Model().userInfo.freeDiamond = free;
    }

    std::string Count() const { return window->At<Text>("BuyNumText").text; }
    bool Works(const char* button) const { return window->At<ButtonEx>(button).IsInteractable(); }

    Ref<CompareWindow> window;

protected:
    void Start() override
    {
        Game::Start();
        window = &Spawn<CompareWindow>(CompareWindow::PATH, &Ui());
    }
};

TEST_F(CompareWindowTest, RecoveryShowsBeforeAndAfterAndLeadsToTheShopWhenShort)
{
    Model().userInfo.ap = 3;
    Model().userInfo.apMax = 500;
    // One paid diamond and the cost less one in free ones add up to exactly the cost. The recovery
    // is thus just affordable, and 3 AP plus the 500 of a full bar give the 503 expected below.
    SetDiamonds(1, Common::STAMINA_DIAMOND_COST() - 1);
    window->PresetOpenRecoveryAP(true, Note());
    // This tap must be dropped; otherwise the trace would hold an answer before the one from
    // TapText.
    Tap(window->At("Button2")); // while it opens
    Settle();
    Shot("recovery");
    EXPECT_TRUE(Sees("APが不足しています") && Sees("AP  3/500") && Sees("503")) << TextsOnShow();
    EXPECT_FALSE(Sees("※"));
    TapText("回復する");
    EXPECT_EQ(trace, "2x1 ");

    // Without the paid diamond the sum is one short, so the same button now leads to the shop.
    SetDiamonds(0, Common::STAMINA_DIAMOND_COST() - 1);
    window->PresetOpenRecoveryAP(false, Note()); // while it closes
    Settle();
    EXPECT_TRUE(Sees("※ダイヤが不足しています") && Sees("ショップへ")) << TextsOnShow();
    TapText("キャンセル");
    Settle();
    EXPECT_EQ(trace, "2x1 1x1 ");
    EXPECT_FALSE(Sees("AP回復"));
}

TEST_F(CompareWindowTest, APaidPackCountsPaidDiamondsOnly)
{
    SetDiamonds(200, 5'000'000);
    const LimitedShopInfo pack = {.name = "星の小箱", .price = 100, .totalStockNum = 5, .stockNum = 3};
    // 9 pieces are asked for with 3 in stock. The first tap on minus leaves 3, which cost 300 and
    // exceed the 200 paid diamonds; the second leaves 2, which cost exactly 200, so OK answers
    // "2x2 ".
    window->PresetOpenBuyCompensationItem(pack, 9, Note());
    Settle();
    EXPECT_FALSE(Works("PlusButton"));
    Tap(window->At("MinusButton"));
    EXPECT_TRUE(Sees("有償ダイヤを300個") && Sees("※有償ダイヤが不足") && Sees("3/5")) << TextsOnShow();
    Tap(window->At("MinusButton"));
    TapText("OK");
    EXPECT_EQ(trace, "2x2 ");

    window->PresetOpenBuyItem(pack, 3, Note());
    // Here free diamonds count as well, so 300 is covered and no warning appears. The 5,000,200
    // held are shown as 999999.
    EXPECT_TRUE(Sees("999999個") && !Sees("※")) << TextsOnShow();
}

TEST_F(CompareWindowTest, GoldThatIsLackingDisablesTheButtonForThatPurchaseOnly)
{
    Model().userInfo.SetGold(999'999'999);
    // The gold covers exactly one piece, so the button works at first. Three pieces cost
    // 2,999,999,997, which is more than a signed 32-bit number can hold.
    window->PresetOpenBuyGoldItem({.name = "金の羽", .price = 999'999'999, .stockNum = 3}, Note());
    Settle();
    EXPECT_TRUE(Works("Button2") && !Works("MinusButton"));
    Tap(window->At("PlusButton"));
    Tap(window->At("PlusButton"));
    Tap(window->At("Button2"));
    Shot("gold");
    EXPECT_TRUE(Sees("ゴールドを2,999,999,997消費") && Sees("※ゴールドが不足")) << TextsOnShow();
    EXPECT_EQ(trace, "");

    TapNamed("Close");
    // Closing answers with index 0 but still passes on the chosen count of 3.
    EXPECT_EQ(trace, "0x3 ");
    window->PresetOpenAddStockEquip(Note());
    // The button was disabled by the lack of gold, and another kind of opening has to enable it
    // again.
    EXPECT_TRUE(Works("Button2"));
}

TEST_F(CompareWindowTest, HoldingRepeatsUpToTheStockAndEndsWithTheFinger)
{
    window->PresetOpenBuyItem({.name = "星の小箱", .price = 1, .stockNum = 20}, 1, Note());
    Settle();
    // A hold of 0.6 seconds makes one step, from 1 to 2. The second of waiting afterwards would
    // reveal a repeat that goes on after the finger is lifted.
    Hold(window->At("PlusButton"), 0.6);
    StepSeconds(1);
    EXPECT_EQ(Count(), "2");
    // Two seconds are enough to run from 2 to the stock of 20, where the count stops.
    Hold(window->At("PlusButton"), 2);
    EXPECT_EQ(Count(), "20");
    Tap(window->At("MinusButton"));
    Step(5);
    EXPECT_EQ(Count(), "19");
}

} // namespace
} // namespace game
