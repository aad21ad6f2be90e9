/*
 * Plays through purchases of diamonds and packs against a simulated store and server, and checks
 * that nothing paid for is credited twice or left hanging, and that the screen is handed back. A
 * purchase runs from a tap through the server's check and the store's payment to the receipt, and
 * stays among the store's open purchases until the receipt is settled. Faults queued on the
 * server, and stores that hold back a step, stop it at a chosen point. The tests then retry,
 * change the scene or restart, and compare the balance with the books. The fixture's trace gains a
 * "done " when a window ends, so it has to be emptied between windows.
 */
#include "engine/device/Analytics.h"
#include "engine/device/Store.h"
#include "engine/io/Files.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/net/messages/coop/CoopUpdateMessages.h"
#include "game/shop/BuyDiamondWindow.h"
#include "game/shop/MainShopHome.h"
#include "game/spending/CostManager.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Indicator.h"
#include "server/player/Player.h"
#include "tests/support/Books.h"
#include "tests/support/MainScene.h"

namespace game {
namespace {

using server::Damage;
using server::Fault;
using server::List;
using testing::IsEmpty;
using testing::Pair;
using testing::SizeIs;
using testing::UnorderedElementsAre;

constexpr auto CHECK = "/purchase/executeCheck", RECEIPT = "/purchase/execute";

class Purchase : public MainScene {
protected:
    void SetUp() override
    {
        MainScene::SetUp();
        SetBirth(1990 * 12);
    }

    // The birth is one count of months. 0 stands for a birth not yet given and makes the window
    // ask for it before anything can be bought.
    void SetBirth(int month)
    {
        server.EditPlayer([&](server::Player& player) { player.preferences.birthMonth = month; });
    }

    // The path of the receipt is also part of that of the check, which comes first.
    void SpoilTheNextPurchase(const Fault& fault)
    {
        // A fault without damage is queued first and used up by the check, which leaves the real
        // one for the receipt. A fault aimed at the check itself needs no such cover.
        if (fault.path == RECEIPT)
            server.Fail({.path = CHECK});
        server.Fail(fault);
    }

    void OpenWindow()
    {
        Hub().costManager->SetBuyDiaComplete([this] { trace += "done "; });
        Hub().costManager->OpenBuyDiamondWindow();
        Settle();
    }

    // Waits for the words before it taps, as a result comes only after several answers. An OK
    // tapped sooner could belong to another dialog or to none.
    void Confirm(std::string_view words)
    {
        StepUntil([&] { return Sees(words); });
        TapText("OK");
        Settle();
    }

    void LeaveForTheTitle() { Api().Run(Api().CoChangeSceneTitle()); }

    void ComeBackFromTheTitle()
    {
        // Faults are lifted only once the title is reached with no error left up, so that the way
        // there still meets the broken server and the login a working one.
        StepUntil([] { return Scenes::ActiveName() == "Title" && !Api().ErrorFlag(); });
        server.Recover();
        LogIn();
        Settle();
        EnterMain(firstPage);
    }

    // Taking the trace also clears it, so a test can call this once for each window. An end
    // reported twice would read "done done " and fail, and a late one would show at the next call.
    void ExpectItEndedOnce()
    {
        EXPECT_EQ(std::exchange(trace, ""), "done ");
        EXPECT_FALSE(Sees("ダイヤ購入"));
        EXPECT_TRUE(CanTap(Page().At("Back")));
    }
};

// One way for a purchase to break. isPaid tells whether the store has taken the money by then, and
// so whether a restart has something to restore.
struct Mishap {
    const char* name;
    Fault fault;
    bool isPaid = true;
    // Restarts while the receipt is still unanswered, without waiting for an error dialog.
    bool endsTheGameAtOnce = false;
};

class MoneyIsNeverLost : public Purchase, public testing::WithParamInterface<Mishap> {};

// The ¥980 pack brings 98 paid diamonds. After a paid mishap one purchase stays open, the first
// restart restores it and the second must find nothing: the balance is 98 both times, where a
// second credit would make 196. Without a payment it stays 0 and neither restart restores
// anything.
TEST_P(MoneyIsNeverLost, NorPaidTwice)
{
    // Listens from before the window opens until after both restarts, since the text looked for at
    // the end must not be logged at any step.
    std::string log;
    const Log::Listener listener([&](const auto& entry) { log += entry.text; });
    OpenWindow();
    Fault fault = GetParam().fault;
    // Lasts until Recover, so that no retry can finish the purchase before the restart.
    fault.times = Fault::Always;
    SpoilTheNextPurchase(fault);
    TapText("¥980");
    if (GetParam().endsTheGameAtOnce) {
        StepUntil([] { return !Service<Store>().OpenPurchases().empty(); });
        StepSeconds(1);
    } else {
        StepUntil([&] { return Sees("OK") || Sees("リトライ"); }, 300);
    }
    TakeErrors();
    EXPECT_THAT(Service<Store>().OpenPurchases(), SizeIs(GetParam().isPaid ? 1 : 0));

    server.Recover();
    for (const bool isRestored : {GetParam().isPaid, false}) {
        Restart();
        OpenWindow();
        EXPECT_EQ(Sees("前回の購入の復元処理を行いました。"), isRestored);
        EXPECT_EQ(server.GetPlayer().paidDiamonds, GetParam().isPaid ? 98 : 0);
        EXPECT_THAT(Service<Store>().OpenPurchases(), IsEmpty());
        EXPECT_THAT(DifferencesInTheBooks(server), IsEmpty());
    }
    EXPECT_THAT(log, testing::Not(testing::HasSubstr("orderId")));
}

// The first three break at the check, before the store is asked for money, and so are unpaid. The
// others break at the receipt and leave the paid purchase open, even where the reply is readable
// but carries a code that does not settle it.
INSTANTIATE_TEST_SUITE_P(, MoneyIsNeverLost,
    testing::Values(Mishap{"LineLostAtTheCheck", {.path = CHECK, .damage = Damage::HangUp}, false},
        Mishap{"CheckDamaged", {.path = CHECK, .damage = Damage::Corrupt}, false},
        Mishap{"CheckEmpty", {.path = CHECK, .body = List()}, false},
        Mishap{"GameEndedAfterPaying", {.path = RECEIPT, .damage = Damage::NoAnswer}, true, true},
        Mishap{"ReceiptLost", {.path = RECEIPT, .damage = Damage::HangUp}},
        Mishap{"ReplyCutShort", {.path = RECEIPT, .damage = Damage::CutShort}},
        Mishap{"ReplyDamaged", {.path = RECEIPT, .damage = Damage::Corrupt}},
        Mishap{"ReplyEmpty", {.path = RECEIPT, .body = List()}},
        Mishap{"Maintenance", {.path = RECEIPT, .body = List(30000, "", 0, 0)}},
        Mishap{"UnheardOfCode", {.path = RECEIPT, .body = List(0, "", 0, 0)}}),
    [](const auto& info) { return info.param.name; });

TEST_F(Purchase, AReceiptOutlastsARestartOfTheServer)
{
    OpenWindow();
    SpoilTheNextPurchase({.path = RECEIPT, .times = Fault::Always, .damage = Damage::CutShort});
    TapText("¥980");
    StepUntil([&] { return Sees("リトライ"); });
    server.Recover();
    // The retry now comes from a session that the server has ended. The receipt must still get
    // through, and be credited once.
    server.EndSessions();
    TapText("リトライ");
    Confirm("ダイヤを110個購入しました");
    ExpectItEndedOnce();
    EXPECT_EQ(server.GetPlayer().paidDiamonds, 98);
}

TEST_F(Purchase, TheShopPageFinishesWhatAnEarlierRunPaidFor)
{
    for (const char* product : {"start_dash", "diamond_110"}) {
        // Opening the window gets the store initialised. The store is then told to buy directly
        // and the restart follows at once, so the pack is paid for but its receipt is not yet
        // settled.
        OpenWindow();
        Service<Store>().Buy(product);
        Restart();
        Open(SubPage::ShopHome);
        Confirm("復元処理を行いました");
        EXPECT_TRUE(Sees("売り切れ"));
        EXPECT_THAT(DifferencesInTheBooks(server), IsEmpty()) << product;
    }
    EXPECT_THAT(server.GetPlayer().purchases.store, UnorderedElementsAre(Pair(101, 1), Pair(3, 1)));
}

TEST_F(Purchase, EveryResultEndsTheWindowOnce)
{
    OpenWindow();
    TapText("¥480");
    // The player starts with 3000 diamonds, hence 3050 after a pack of 50.
    Confirm("ダイヤを50個購入しました\n所持ダイヤ 3050個");
    ExpectItEndedOnce();
    EXPECT_EQ(Service<Analytics>().records.back().revenue->amount, 480);

    // The first two are refused at the check, before any payment: 80001 has words of its own,
    // while 5 is shown as a bare number. The third comes after the payment and still leaves no
    // open purchase, so 40001 settles it, unlike the codes among the mishaps above.
    const std::pair<Fault, const char*> refusals[] = {
        {{.path = CHECK, .body = List(List(2, 80001, 0))}, "ダイヤ所持上限"},
        {{.path = CHECK, .body = List(List(2, 5, 0))}, "エラー:5"},
        {{.path = RECEIPT, .body = List(40001, "ありません", 0, 0)}, "[40001]\nありません\n"},
    };
    for (const auto& [fault, words] : refusals) {
        OpenWindow();
        SpoilTheNextPurchase(fault);
        TapText("¥480");
        Confirm(words);
        ExpectItEndedOnce();
        EXPECT_THAT(Service<Store>().OpenPurchases(), IsEmpty());
    }

    // Here the window ends before a pack can be tapped, and its end must be reported all the same.
    server.Fail({.path = "/purchase/getStatus", .body = List(false, "棚おろし中です")});
    OpenWindow();
    Confirm("棚おろし中です");
    ExpectItEndedOnce();
}

TEST_F(Purchase, AStoreThatFailsLeavesNobodyWaiting)
{
    Service<Store>().initFailure = Store::InitFailure::GameUnknown;
    // The second visit shows that a failed start is tried and reported anew, and that the first
    // one left nothing waiting.
    for (int visit = 0; visit < 2; ++visit) {
        OpenWindow();
        Confirm("アプリケーションIDに");
        ExpectItEndedOnce();
        Open(SubPage::ShopHome);
        Confirm("購入処理の初期化に失敗");
        EXPECT_TRUE(Sees("灯守のお弁当セット"));
        Open(firstPage);
    }
    // With the store working again, no window from the failed visits may open late, nor its end be
    // reported a second time.
    Service<Store>().initFailure.reset();
    Open(SubPage::ShopHome);
    EXPECT_FALSE(Sees("ダイヤ購入"));
    EXPECT_EQ(trace, "");
}

// Opens only when it is told to.
class SlowStore : public Store {
public:
    void Initialize(const std::string& key, std::vector<Product> offered, Listener& game) override
    {
        // Keeps the real start for later. The key and the products are copied, as the caller's may
        // be gone by then. The listener goes into a Ref, since [=] would copy the object behind
        // the reference.
        open = [=, this, game = Ref<Listener>(game)] { Store::Initialize(key, offered, *game); };
    }

    std::function<void()> open;
};

TEST_F(Purchase, ASlowStoreIsAwaitedBehindTheBusySign)
{
    SlowStore& store = SetService<Store, SlowStore>();
    Hub().costManager->OpenBuyDiamondWindow();
    StepUntil([&] { return store.open != nullptr; });
    // The store stays silent for two seconds, in which the sign must be up and the page behind it
    // blocked.
    StepSeconds(2);
    EXPECT_TRUE(GlobalUI::Get().indicator->IsActive());
    EXPECT_FALSE(CanTap(Page().At("Back")));
    store.open();
    Settle();
    TapText("¥480");
    Confirm("ダイヤを50個購入しました");
    EXPECT_TRUE(CanTap(Page().At("Back")));
}

// A co-op battle asks all the time, without a sign.
TEST_F(Purchase, TheBusySignGoesWhateverElseIsAskedQuietly)
{
    SlowStore& store = SetService<Store, SlowStore>();
    Hub().costManager->OpenBuyDiamondWindow();
    StepUntil([&] { return store.open != nullptr; });
    // This request gets no answer and is sent without a sign of its own, so it is still open when
    // the store starts. If the busy sign waited for it too, it would not go away below.
    server.Fail({.path = "/coop/update", .damage = server::Damage::NoAnswer});
    Api().Connect(SendCoopUpdate{}, [](std::shared_ptr<ReceiveCoopUpdate>) {}, Network::BattleFlags,
        Network::IndicatorId::NONE);
    store.open();
    StepUntil([] { return !GlobalUI::Get().indicator->IsActive(); });
    EXPECT_TRUE(Sees("¥480"));
}

TEST_F(Purchase, AStoreThatCannotWriteIsReportedAsAFailure)
{
    OpenWindow();
    // The disk fills up only once the window is open, so that it is the purchase and not the
    // opening that fails.
    Files::SimulateFullDisk(true);
    TapText("¥480");
    Confirm("購入処理に失敗");
    Files::SimulateFullDisk(false);
    TakeErrors();
    ExpectItEndedOnce();
}

// Takes the order, and is paid only when it is told to.
class SlowCounter : public Store {
public:
    // Only notes the order, so a filled pay proves that the game has reached the store. A further
    // order would overwrite it.
    void Buy(const std::string& product) override
    {
        pay = [=, this] { Store::Buy(product); };
    }

    std::function<void()> pay;
};

TEST_F(Purchase, ACheckThatHadToBeRepeatedLeavesTheScreenBusyUntilThePayment)
{
    SlowCounter& store = SetService<Store, SlowCounter>();
    OpenWindow();
    server.Fail({.path = CHECK, .times = Fault::Always, .damage = Damage::HangUp});
    TapText("¥480");
    StepUntil([&] { return Sees("リトライ"); });
    server.Recover();
    TapText("リトライ");
    StepUntil([&] { return store.pay != nullptr; });
    // The check has passed and the store has the order, but nothing is paid yet. Were the screen
    // free at this point, another pack could be tapped in between.
    Settle();
    EXPECT_FALSE(CanTap(FindText("¥120")->Host()));
    store.pay();
    Confirm("ダイヤを50個購入しました");
    ExpectItEndedOnce();
}

TEST_F(Purchase, APaymentThatOutlastsItsBattleIsTold)
{
    SlowCounter& store = SetService<Store, SlowCounter>();
    // Spawned directly instead of through the cost manager, so that the test can hide the window
    // itself while the payment is pending. The result and the single callback must come even so.
    auto& window = Spawn<BuyDiamondWindow>("Prefab/Main/Common/Window/BuyDiamondWindow", &Ui());
    window.Open([this] { trace += "done "; });
    TapText("¥480");
    StepUntil([&] { return store.pay != nullptr; });
    Hide(&window);
    store.pay();
    Confirm("ダイヤを50個購入しました");
    ExpectItEndedOnce();
}

TEST_F(Purchase, APaymentArrivesAlsoIfTheSceneEndsBeforeTheServersAnswer)
{
    OpenWindow();
    SpoilTheNextPurchase({.path = RECEIPT, .delay = std::chrono::milliseconds(1500)});
    TapText("¥480");
    // The scene changes only after the store has taken the money. The answer to the receipt is
    // then still on its way, held back by 1.5 seconds.
    StepUntil([] { return !Service<Store>().OpenPurchases().empty(); });
    EnterMain(firstPage);
    StepUntil([] { return Service<Store>().OpenPurchases().empty(); });
    EXPECT_THAT(DifferencesInTheBooks(server), IsEmpty());

    // A further purchase shows that the interrupted one left nothing blocked.
    OpenWindow();
    TapText("¥120");
    Confirm("ダイヤを12個購入しました");
}

// The title forgets what is still on its way: it may belong to another player by then.
TEST_F(Purchase, WhatWasLeftUnansweredForTheTitleIsFinishedByARestartAndNothingElseIsSoldBefore)
{
    const auto giveUp = [&] {
        StepUntil([&] { return Sees("リトライ"); });
        TapText("タイトルへ");
    };
    const auto leave = [this] { LeaveForTheTitle(); };
    // Either the player gives up on a receipt that keeps failing, through its dialog, or the game
    // leaves while the answer is still held back for three seconds.
    const std::pair<Fault, std::function<void()>> ways[] = {
        {{.path = RECEIPT, .times = Fault::Always, .damage = Damage::HangUp}, giveUp},
        {{.path = RECEIPT, .delay = std::chrono::seconds(3)}, leave},
    };
    for (const auto& [fault, goToTitle] : ways) {
        OpenWindow();
        SpoilTheNextPurchase(fault);
        TapText("¥980");
        StepUntil([] { return !Service<Store>().OpenPurchases().empty(); });
        goToTitle();
        ComeBackFromTheTitle();
        // The earlier purchase has not been finished, so another pack is refused with the advice
        // to restart. The restart then restores the first one.
        OpenWindow();
        TapText("¥120");
        Confirm("再起動をお試しください");
        EXPECT_THAT(server.Requests("createSession"), IsEmpty());
        Restart();
        OpenWindow();
        Confirm("前回の購入の復元処理を行いました。");
        EXPECT_THAT(DifferencesInTheBooks(server), IsEmpty());
    }
}

TEST_F(Purchase, NoSecondPackIsSoldWhileTheFirstIsStillBeingPaidFor)
{
    SlowCounter& store = SetService<Store, SlowCounter>();
    OpenWindow();
    TapText("¥480");
    StepUntil([&] { return store.pay != nullptr; });
    // Emptying pay makes a second order visible, since that would fill it again. The first payment
    // is kept aside and made only after the return from the title.
    const auto payFirst = std::exchange(store.pay, nullptr);
    LeaveForTheTitle();
    ComeBackFromTheTitle();
    OpenWindow();
    TapText("¥120");
    Confirm("再起動をお試しください");
    EXPECT_FALSE(store.pay);
    payFirst();
    // 48 paid diamonds are those of the ¥480 pack alone.
    StepUntil([&] { return server.GetPlayer().paidDiamonds == 48 && store.OpenPurchases().empty(); });
    EXPECT_THAT(DifferencesInTheBooks(server), IsEmpty());
}

TEST_F(Purchase, TheBirthIsAskedForUntilItIsTakenOrDeclinedAndIsNeverInTheFuture)
{
    SetBirth(0);
    // The refusal must leave the window open, so the trace is still empty after it and gets its
    // one entry when Close declines.
    server.Fail({.path = "/purchase/setBirthday", .body = List(false)});
    OpenWindow();
    TapNamed("ButtonMonth");
    // July is picked before the year. Together with 2018 it would lie in the future, so the month
    // is pulled back, and both the confirmation and the request say February.
    TapText("7");
    TapNamed("ButtonYear");
    Settle();
    // 2018 is too far down the list of years to be tapped until the list is dragged.
    Drag(FindText("2001")->Host(), {0, -2000}, 20);
    Settle();
    TapText("2018");
    TapText("登録");
    Confirm("2018年　2月生まれ");
    Confirm("生年月の登録に失敗しました");
    EXPECT_EQ(trace, "");
    TapNamed("Close");
    Settle();
    ExpectItEndedOnce();
    EXPECT_EQ(server.Requests("/purchase/setBirthday").back().request.body, List(2018, 2));
}

TEST_F(Purchase, APackAboveTheMonthsLimitIgnoresTaps)
{
    server.Fail({.path = "/purchase/getLimit", .body = List(479)});
    OpenWindow();
    TapText("¥480");
    Settle();
    EXPECT_THAT(server.Requests(CHECK), SizeIs(1));
}

TEST_F(Purchase, IsConfirmedInTheShopAlsoWhenANewDayHasBegun)
{
    Open(SubPage::ShopHome);
    TapNamed("DiamondTab");
    // Queued once the shop is open, so it meets the list that is fetched again after the purchase.
    // The notice of the new day must not swallow the confirmation.
    server.Fail({.path = "/shop/list", .flags = server::Flag::NewDay});
    TapText("¥120");
    Confirm("ダイヤを12個購入しました");
    EXPECT_TRUE(Sees("日付が変わりました"));
}

TEST_F(Purchase, CancelledDiamondsAreNotReportedForTheNextPack)
{
    Open(SubPage::ShopHome);
    TapNamed("DiamondTab");
    // The cancelled order was for diamonds. If it were still remembered, the set bought next would
    // be confirmed under the wrong name.
    Service<Store>().purchaseFailure = Store::PurchaseFailure::Cancelled;
    TapText("¥120");
    Confirm("購入をキャンセルしました。");
    Service<Store>().purchaseFailure.reset();
    TapNamed("LimitedTab");
    TapText("スタートダッシュセット");
    TapNamed("BuyButton");
    Confirm("スタートダッシュセット\nを購入しました");
    EXPECT_FALSE(Sees("セット内容"));
}

} // namespace
} // namespace game
