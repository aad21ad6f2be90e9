/*
 * Sends two players through what sells and what gives: one spends money, gold, diamonds and items
 * in the shop and the exchange, the other returns on a seventh morning for bonuses, offers,
 * presents, achievements and news. Each test first writes the player it needs into the server,
 * then answers the windows in the order in which the game opens them. The steps build on each
 * other: the age entered first sets the limit that is hit later, and one step may leave open the
 * tab on which the next begins.
 */
#include "tests/support/Road.h"

#include "engine/base/Clock.h"
#include "engine/device/Store.h"
#include "engine/input/Input.h"
#include "game/core/state/Param.h"
#include "server/base/Days.h"
#include "server/player/Player.h"

namespace game {
namespace {

class ShopperWalk : public Road {
protected:
    void GiveTheBirthOfAChild()
    {
        AwaitText("生まれた年と月");
        Shot("age");
        TapNamed("ButtonYear");
        Settle();
        Shot("years");
        // The list has to show 2001 when it opens; the long drag from there brings the recent
        // years within reach.
        Drag(FindText("2001")->Host(), {0, -6000}, 20);
        Settle();
        // Reckoned from the clock, so the player stays a small child in whatever year the walk
        // runs, and the child's limit in BuyPacksForMoney holds.
        TapText(std::to_string(Clock::Now().year - 2));
        TapText("登録");
        Answer("月生まれ", "OK", "age-confirmation");
        Answer("生年月を登録しました", "OK");
    }

    void BuyDiamonds()
    {
        Answer("ダイヤ購入", "ダイヤ利用規約", "diamond-window");
        Settle();
        Shot("diamond-terms");
        TapText("閉じる");
        Settle();
        // Set before the tap that buys and cleared after the message, so that the same offer goes
        // through the second time.
        Service<Store>().purchaseFailure = Store::PurchaseFailure::Cancelled;
        TapText("¥2900");
        Answer("購入をキャンセルしました。", "OK", "cancelled");
        Service<Store>().purchaseFailure.reset();

        TapNamed("ShopButton");
        AwaitPage(SubPage::ShopHome);
        Shot("limited");
        OpenTab("DiamondTab");
        TapText("¥2900");
        // 35,350 is 35,000 held before and 350 bought once; had the cancelled try paid out as
        // well, it would read 35,700.
        Answer("ダイヤを350個購入しました\n所持ダイヤ 35350個", "OK", "diamonds-bought");
    }

    // The tab's name also names the picture, so a second visit to the same tab would ask for the
    // same picture twice.
    void OpenTab(const std::string& name)
    {
        TapNamed(name);
        Settle();
        Shot(name);
    }

    void BuyForGoldAndForDiamonds()
    {
        OpenTab("GoldTab");
        TapText("AP回復薬");
        Confirm("gold-purchase");
        OpenTab("RegularTab");
        OpenTab("LimitedTab");
        OpenPack("暁の修練セット", "limited-pack");
        TapNamed("BuyButton");
        Confirm("diamond-purchase");
        Settle();
        Shot("sold-out");
    }

    void Confirm(const std::string& shot)
    {
        AwaitText("購入数");
        Shot(shot);
        TapNamed("Button2");
        Answer("を購入しました", "OK");
    }

    void OpenPack(std::string_view name, const std::string& shot)
    {
        TapText(name);
        AwaitText("閉じる");
        Shot(shot);
    }

    // 2,900 and 980 and 600 yen leave too little of a child's 5,000 for another daily pack.
    void BuyPacksForMoney()
    {
        // No tab is opened first: the pack is looked for on the limited tab, which
        // BuyForGoldAndForDiamonds left open.
        OpenPack("スタートダッシュセット", "start-dash");
        TapNamed("BuyButton");
        Answer("スタートダッシュセット\nを購入しました", "OK");
        OpenTab("DailyTab");
        AwaitText("有償 30個");
        OpenPack("デイリーダイヤパック", "daily-pack");
        TapNamed("BuyButton");
        Answer("有償ダイヤ30個が付与されます", "OK", "daily-bought");
        AwaitText("残り29日");
        Shot("daily-running");
        // By now 4,480 yen are spent and 520 are left of the 5,000, too little for this pack,
        // which costs ¥600.
        OpenPack("デイリーAP回復薬パック", "second-daily-pack");
        TapNamed("BuyButton");
        Answer("購入限度額を超えています。", "OK", "monthly-limit");
        // The refusal closes only its own message; the pack's window is still open behind it.
        TapText("閉じる");
    }

    // Ends with a step back from the lines to the banners, where the next tab can be tapped.
    void ExchangeIn(const std::string& tab, const std::string& banner)
    {
        OpenTab(tab);
        TapNamed(banner);
        Settle();
        Shot(tab + "-lines");
        TapText("交換");
        Settle();
        Shot(tab + "-window");
        TapText("交換する");
        Answer("プレゼントボックスへ送りました", "OK");
        TapNamed("Back");
    }
};

TEST_F(ShopperWalk, Shop)
{
    RegisterGrownPlayer();
    // The presents are emptied so that they can be counted exactly at the end, and 500 of each
    // item already owned pay for the exchanges.
    server.EditPlayer([](server::Player& player) {
        player.presents.clear();
        for (auto& [id, count] : player.items)
            count = 500;
    });
    StartAndGoHome();
    TapNamed("Diamonds");
    GiveTheBirthOfAChild();
    BuyDiamonds();
    BuyForGoldAndForDiamonds();
    BuyPacksForMoney();
    // Neither the cancelled try nor the refused pack may count towards the limit.
    EXPECT_EQ(server.GetPlayer().purchases.yen.count, 2900 + 980 + 600);

    TapNamed("ExchangeButton");
    AwaitPage(SubPage::ExchangePage);
    for (const std::string tab : {"MedalTab", "EventTab", "SummonTab", "TicketTab", "OtherTab"})
        ExchangeIn(tab, "Heading");
    EXPECT_EQ(server.GetPlayer().purchases.exchanged.size(), 5u);
    // The box was empty at the start, so these 18 all come from this walk; a gift sent twice or
    // lost would change the number.
    EXPECT_EQ(server.GetPlayer().presents.size(), 1u + 4 + 7 + 1 + 5);
    EXPECT_THAT(Service<Store>().OpenPurchases(), testing::IsEmpty());
}

class MorningWalk : public Road {
protected:
    static constexpr int AP_PACK = 3, SKIP_PACK = 4;

    // On the day of the festival, with one daily pack at its last day and one running, and one place for equipment.
    void ComeBackOnTheSeventhMorning()
    {
        Register();
        server.EditPlayer([today = server::DayOf(server.Now())](server::Player& player) {
            // Six mornings counted, the last of them yesterday, make today the seventh.
            player.mornings = {
                .lastDay = today - 1, .count = 6, .dailyPacks = {{AP_PACK, today}, {SKIP_PACK, today + 12}}};
            // The birth is kept as a count of months, here 23,880. With it set, the purchase in
            // AnswerTheOffers goes ahead without the questions that GiveTheBirthOfAChild has to
            // answer.
            player.preferences.birthMonth = 1990 * 12;
            player.preferences.seenPopups.fill(true);
            // Four places are free, too few for the five weapons that ReceiveThePresents sends as
            // one present, and so that present is refused.
            player.equipmentSlots = static_cast<int>(player.equipment.size()) + 4;
            player.presents.clear();
        });
        TapStart();
    }

    void WatchTheCountdown()
    {
        StepUntil([&] { return Sees("お祭りまで"); });
        // The pictures fall about 1.45, 2.9 and 4.35 seconds after the words appear, while the
        // countdown is still moving.
        for (const char* shot : {"countdown", "countdown-drop", "countdown-celebration"}) {
            StepSeconds(1.45);
            Shot(shot);
        }
        Answer("灯守感謝祭 本日開幕！", "OK", "countdown-gifts");
    }

    void TakeTheLoginBonus(const std::string& shot)
    {
        AwaitText("タップして次へ");
        Shot(shot);
        TapNamed("TapAnywhere");
        AwaitText("ログインボーナス獲得！");
        Shot(shot + "-today");
        TapNamed("TapAnywhere");
        // The special bonus shows the same words, so they must be gone before it is awaited.
        StepUntil([&] { return !Sees("ログインボーナス獲得！"); });
    }

    // The review is asked for below the offer that follows it.
    void AnswerTheOffers()
    {
        AwaitText("合計AP回復薬 ×160");
        EXPECT_TRUE(Sees("アンケートのご依頼"));
        Shot("daily-offer");
        TapText("¥600");
        Answer("デイリーAP回復薬パックを購入しました", "OK");
        Answer("アンケートのご依頼", "はい", "review");
        Answer("レビューのご依頼", "今はしない", "review-request");
        Settle();
        Shot("home");
        // The AP pack was at its last day and now runs for 30 more; the other still has the 12
        // days it was given at the start.
        EXPECT_TRUE(Sees("30日") && Sees("12日"));
    }

    // Later mornings bring one piece of news each, in turn; only the event that is new doesn't wait.
    void ComeBackForTheNews()
    {
        struct News {
            int mornings;
            const char *words, *shot;
        };
        // Each round moves the clock by one day, but the count of mornings is set by hand, so 10
        // comes on the third day without a round for 9.
        for (const News& news : {News{7, "『星拾いの夕べ』を開催中", "event"}, News{8, "詳細", "notice"},
                 News{10, "1回限り", "start-dash"}}) {
            server.AdvanceClock(server::Day);
            server.EditPlayer([&](server::Player& player) { player.mornings.count = news.mornings; });
            Restart();
            TapStart();
            StepUntil([&] {
                // The words are looked for before Back is pressed, or the key would close the very
                // news that is awaited.
                const bool hasBonuses = !Sees(news.words);
                if (hasBonuses)
                    Input::PressKey(Key::Back);
                Step(5);
                return !hasBonuses;
            });
            Answer(news.words, "閉じる", news.shot);
            PassPopUps();
        }
    }

    void ReceiveThePresents()
    {
        Send({{server::Kind::Weapon, 1030, 5}});
        TapNamed("Present");
        AwaitPage(SubPage::Present);
        Shot("presents");
        TapText("すべて受け取る");
        Answer("件のプレゼントを開封しました", "閉じる", "all-presents");
        TapText("受け取る");
        Answer("所持数が上限に達しています", "OK", "no-room");

        using enum server::Kind;
        // The weapons that found no room were sent last and so have the highest number, which is
        // the one rbegin gives.
        server.EditPlayer([](server::Player& player) { player.presents.erase(player.presents.rbegin()->first); });
        // Five of these seven open together; the other two are left for ReceiveOne, after which
        // the box must be empty.
        Send({{Weapon, 1030}, {Accessory, 11}, {Material, 310, 3}, {Stamp, 1}, {AutoItem, 101}, {Unit, 14},
            {Summon, 41}});
        // The page was open while the gifts were sent, so it is left and entered again to show
        // them.
        TapNamed("Back");
        TapNamed("Present");
        TapText("すべて受け取る");
        Answer("5件のプレゼントを開封しました", "閉じる", "more-presents");
        ReceiveOne("present-of-a-figure");
        ReceiveOne("present-of-another-figure");
        AwaitText("受け取っていないプレゼントはありません");
        TapNamed("Back");
    }

    void Send(const std::vector<server::Goods>& gifts)
    {
        server.EditPlayer([&](server::Player& player) {
            // Each gift gets the number after the highest in the box, so the box may not be empty
            // here: after 7 come 8 and 9.
            for (const server::Goods& goods : gifts)
                player.presents[player.presents.rbegin()->first + 1] = {
                    goods, "おくりもの", "どうぞ", {}, server.Now()};
        });
    }

    // Each kind has windows of its own.
    void ReceiveOne(const std::string& shot)
    {
        Settle();
        // Counted before the tap, because a further request for the list is the sign that the
        // windows are through. The loop taps OK if there is one, else the closing button, else the
        // middle of the screen, and gives up quietly after 20 taps; the caller's own check then
        // fails.
        const size_t before = server.Requests("/list").size();
        TapText("受け取る");
        Settle();
        Shot(shot);
        for (int taps = 0; taps < 20 && server.Requests("/list").size() == before; ++taps) {
            const Text* button = FindText("OK") ? FindText("OK") : FindText("閉じる");
            button ? Tap(button->Host()) : TapAt({320, 600});
            Settle();
        }
    }

    // The beginner's missions 6 to 10 give equipment, a summon, stamps and a unit; the others the remaining kinds.
    void ReceiveTheAchievements()
    {
        server.EditPlayer([&](server::Player& player) {
            // With the first five already rewarded, the sixth is the next to be received.
            for (int mission = 1; mission <= 5; ++mission)
                player.progress.rewardedAchievements[mission] = server.Now();
            for (const char* deed : {"notified 17", "notified 35", "/friend/apply", "/explore/start", "monster 107",
                     "wins", "/unit/levelup", "/equipment/enhance"})
                player.progress.deeds[deed] = {99, server::DayOf(server.Now()), 99};
            player.progress.quests[10].isCleared = true;
        });
        TapNamed("Achievement");
        AwaitPage(SubPage::Achievement);
        TapNamed("BeginnerTab");
        // ReceiveOne taps a receive button without knowing whose it is, so the check after it
        // proves that the missions come in turn.
        for (int mission = 6; mission <= 10; ++mission) {
            ReceiveOne(fmt::format("mission-{}", mission));
            EXPECT_TRUE(server.GetPlayer().progress.rewardedAchievements.contains(mission)) << mission;
        }
        for (const std::string tab : {"DailyTab", "MainTab"}) {
            TapNamed(tab);
            Settle();
            Shot(tab);
            TapText("すべて受け取る");
            Answer("件のアチーブメント報酬を開封しました", "閉じる", tab + "-rewards");
        }
    }
};

TEST_F(MorningWalk, Morning)
{
    ComeBackOnTheSeventhMorning();
    WatchTheCountdown();
    TakeTheLoginBonus("login-bonus");
    TakeTheLoginBonus("special-login-bonus");
    Answer("感謝の品をお届けしました", "OK", "campaign");
    AnswerTheOffers();
    ReceiveThePresents();
    ReceiveTheAchievements();
    // Comes last because it restarts the game and moves the clock on, which would disturb the
    // steps before it.
    ComeBackForTheNews();
}

} // namespace
} // namespace game
