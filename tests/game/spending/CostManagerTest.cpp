/*
 * Follows a cost from its check through the windows that offer recovery, expansion or purchase to
 * the callback that receives the answer. Each test brings the player into a state of need, calls
 * the manager or a window, and replies to the windows in the order they appear. The answers gather
 * in one trace, so an expected string shows their order and also that no callback ran twice.
 * Several tests then compare the client's books with the server's.
 */
#include "game/spending/CostManager.h"

#include "engine/input/Input.h"
#include "game/spending/windows/UseDiamondWindow.h"
#include "game/ui/framework/MainShareManager.h"
#include "tests/game/spending/Spending.h"

namespace game {
namespace {

using server::Player;

class Costs : public Spending {
protected:
    static CostManager& Manager() { return *Hub().costManager; }
    Callback<bool> Report()
    {
        return [this](bool result) { trace += result ? "yes " : "no "; };
    }

    // Leaves 1 AP, so a cost of 5 falls short, and replaces the items and free diamonds so that
    // the test decides which way of recovery is offered.
    void RunOutOfAp(std::map<int, int> items, int diamonds = 0)
    {
        Become([&](Player& player) {
            player.ap = 1;
            player.items = items;
            player.freeDiamonds = diamonds;
        });
    }
};

TEST_F(Costs, EnoughIsAnsweredAtOnceAndMoreThanTheMaximumIsRefused)
{
    Manager().CheckCostAP(User().ap, Report());
    Manager().CheckQuest(User().ap, Report());
    EXPECT_EQ(trace, "yes yes ");
    // No recovery could cover a cost above the maximum, so the answer is no without an offer.
    Manager().CheckCostAP(User().apMax + 1, Report());
    Answer("APのMAX値よりも");
    EXPECT_EQ(trace, "yes yes no ");
}

TEST_F(Costs, AnItemRecoversApAndOnlyAQuestMustBeStartedAgain)
{
    RunOutOfAp({{11, 2}});
    Manager().CheckQuest(5, Report());
    Answer("APが不足しています", "使う");
    Answer("味は雨", "キャンセル");
    Answer("所持数 2", "使う");
    Answer("味は雨");
    // The item adds 20 to the 1 AP left. The quest is still answered with no, because it must be
    // started again, while the plain cost check below continues with yes.
    Answer("APが回復しました\nAP  <color=#00911f>21");
    ExpectTheBooksAgree();

    RunOutOfAp({{11, 1}});
    Manager().CheckCostAP(5, Report());
    Answer("AP+20", "使う");
    Answer("味は雨");
    Answer("APが回復しました");
    EXPECT_EQ(trace, "no yes ");
}

TEST_F(Costs, WithoutItemsDiamondsPayAndOneTooFewLeadsToTheirPurchase)
{
    // Recovery costs 50 diamonds. With 49 the way leads to the shop, and closing it returns to the
    // offer, whose cancelling gives the no; with 50 it succeeds and leaves 0.
    RunOutOfAp({}, 49);
    Manager().CheckCostAP(5, Report());
    Answer("ダイヤが不足しています", "ショップへ");
    Input::PressKey(Key::Back);
    Answer("APを回復できます", "キャンセル");
    EXPECT_EQ(Asked("/stamina"), 0);

    RunOutOfAp({}, 50);
    Manager().CheckCostAP(5, Report());
    Answer("APを回復できます", "回復する");
    Answer("APが回復しました");
    EXPECT_EQ(trace, "no yes ");
    EXPECT_EQ(User().TotalDiamond(), 0);
    ExpectTheBooksAgree();

    Manager().RecoveryAP(false);
    Answer("APはすでに満タンです");
}

TEST_F(Costs, ARefusedRecoveryChangesNothing)
{
    RunOutOfAp({}, 50);
    server.Fail({.path = "/stamina", .subResult = ToInt(SubResult::NO_DIAMOND)});
    Manager().CheckCostAP(5, Report());
    Press("回復する");
    Answer("ダイヤが不足しています");
    EXPECT_EQ(std::tuple(trace, User().ap, User().TotalDiamond()), std::tuple("no ", 1, 50));

    RunOutOfAp({{11, 1}});
    // Only the server loses the item, so the client still offers it. The refusal leads to the
    // title without calling back: the trace keeps the single no from the first half.
    server.EditPlayer([](Player& player) { player.items.clear(); });
    Manager().CheckCostAP(5, Report());
    Press("使う");
    Answer("味は雨");
    EXPECT_TRUE(Sees("タイトルに戻ります"));
    EXPECT_EQ(std::tuple(trace, User().ap, Utils::GetItemNum(11)), std::tuple("no ", 1, 1));
}

TEST_F(Costs, AFullEquipmentBoxIsOfferedRoomUntilThePlayerDecides)
{
    // Exactly as many slots as pieces makes the box full, and the cost of 0 keeps AP out of the
    // matter.
    Become([](Player& player) { player.equipmentSlots = player.equipment.size(); });
    Manager().CheckQuest(0, Report());
    // The offer has to come back after a cancelled and after a refused expansion, so it is
    // accepted three times. Even the successful one ends in no, as the quest is not started by it.
    const auto acceptOffer = [&] {
        Settle();
        ASSERT_TRUE(Sees("所持数が上限に達しています")) << TextsOnShow();
        PressNamed("Button2");
    };
    acceptOffer();
    Answer("枠拡張できます", "キャンセル");
    acceptOffer();
    server.Fail({.path = "/equipment/expand", .body = server::List(ToInt(SubResult::SYSTEM_MAX), 0, 0, 0)});
    Press("拡張する");
    Answer("これ以上枠を拡張することは");
    acceptOffer();
    Press("拡張する");
    Answer("<color=#00911f>13</color>になりました");
    EXPECT_EQ(trace, "no ");
    ExpectTheBooksAgree();
}

TEST_F(Costs, AProductIsBoughtOnlyWithTheDiamondsThatMayPayForIt)
{
    // Prepared for the second purchase, since the first is cancelled before a request is sent. The
    // first value of the reply becomes the player's free diamonds, 2800.
    server.Fail({.path = "/shop/buy", .body = server::List(2800, 0, 30000)});
    LimitedShopInfo product{
        .id = 6, .isCompensation = true, .name = "お弁当", .price = 100, .totalStockNum = 3, .stockNum = 3};
    const auto done = [this] { trace += "bought"; };
    Manager().BuyItem(product, done);
    // Raises the number to two, so the price is 2 x 100 = 200, here payable with paid diamonds
    // alone.
    PressNamed("PlusButton");
    Press("ショップへ");
    Input::PressKey(Key::Back);
    Answer("有償ダイヤを200個", "キャンセル");
    EXPECT_EQ(Asked("/shop/buy"), 0);

    product.isCompensation = false;
    Manager().BuyItemRun(product, 2, done);
    Answer("ダイヤを200個");
    Answer("お弁当\nを購入しました");
    EXPECT_EQ(server.Requests("/shop/buy").at(0).request.body, server::List(6, 2));
    EXPECT_EQ(std::tuple(trace, User().freeDiamond), std::tuple("bought", 2800));
}

TEST_F(Costs, FinishingAtOnceNeedsEveryDiamond)
{
    const Ref<UseDiamondWindow> window = Await(Hub().mainShare->CoCreate<UseDiamondWindow>());
    window->PresetEvoltreeAcquire(User().TotalDiamond() + 1, Report());
    Settle();
    Tap(window->At("OkButton"));
    Answer("※所持ダイヤが不足しています", "キャンセル");
    // The same window is set up again, now for exactly what the player owns, which must be enough.
    window->PresetExpeditionShortening(User().TotalDiamond(), Report());
    EXPECT_FALSE(Sees("ダイヤ購入"));
    Answer("無償ダイヤから先に", "完了する");
    EXPECT_EQ(trace, "no yes ");
}

} // namespace
} // namespace game
