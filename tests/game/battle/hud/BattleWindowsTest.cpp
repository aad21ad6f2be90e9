/*
 * Taps through the windows that open over a battle: the menu with its settings, the offer to
 * continue after a defeat, the shop behind it, and the union and raid variants. A test calls
 * Stand, sets the quest type and counters by hand, brings a window up by OpenMenu or by felling
 * the party, and then compares the game's state with the requests the server received. The game
 * and the server each keep a count of diamonds, which some tests set apart on purpose.
 */
#include "engine/controls/Slider.h"
#include "engine/input/Input.h"
#include "engine/ui/ScreenPoints.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/battle/hud/windows/BattleMenuWindow.h"
#include "game/battle/hud/windows/GiveUpWindow.h"
#include "server/player/Player.h"
#include "tests/game/battle/hud/HudFixture.h"

namespace game {
namespace {

using server::List;
using testing::IsEmpty;
using testing::SizeIs;

// What one continue costs; the balances below are worked out from it.
constexpr int PRICE = 50;

class BattleWindows : public StillBattle {
protected:
    static BattleDefeated& Defeated() { return *Fight().defeated; }
    static BattleMenuWindow& Menu() { return *Fight().menu->battleMenuWindow; }
    static bool IsPartyDown() { return BattleUtils::CheckAnnihilation(Fight().Units()); }

    void OpenMenu()
    {
        TapNamed("MenuButtonObj");
        Await("メニュー");
    }

    // Sets the server's count and the game's alike, since the game judges by its own whether to
    // ask and the server by its own whether to grant.
    void Own(int diamonds)
    {
        server.EditPlayer([=](server::Player& player) { player.paidDiamonds = 0, player.freeDiamonds = diamonds; });
        Model().userInfo.payDiamond = 0;
        Model().userInfo.freeDiamond = diamonds;
    }

    // The words say which window is to follow the defeat; by default it is the offer to continue.
    void Lose(std::string_view words = "復活しますか")
    {
        Fell(Fight().Units());
        Await(words);
    }

    void Leave()
    {
        Await("アドバイス");
        TapText("OK");
        StepUntil([] { return !FindBattle(); });
        EXPECT_FALSE(SaveQB().resumeReq);
    }

    // The host of a union battle in which every member has fallen.
    void FallAsHost(float serverSeconds)
    {
        // Set before the party falls, so that the defeat already takes the union's way.
        SaveQB().questType = QuestType::Union;
        Model().mainToGame.unionParam.userUnionArray[0].entry = true;
        Fell(Fight().Units());
        Defeated().isUnionHost = true;
        // These four fields are filled by hand in place of the exchange with the other members.
        Defeated().userContinueCnt = 2;
        Fight().coUnion->intervalTime = 2;
        Fight().coUnion->continueTime = serverSeconds;
        StepUntil([] { return Defeated().battleContinueWindow->isHostRetireWait; });
        // Time for the offer to appear, or to stay away if the server's count down is 0.
        StepSeconds(0.3);
    }
};

TEST_F(BattleWindows, TheMenuHoldsTheBattleAndCoversTheDeck)
{
    Stand();
    // A full gauge, so that the tap on the deck would start a skill if the menu let it through.
    Unit(0).chara->skill.gaugeTime = 100;
    OpenMenu();
    Shot("menu");
    Tap(DeckIcon(0));
    EXPECT_TRUE(Fight().manager->menuPause && Fight().skillObjList.empty());
    Input::PressKey(Key::Back);
    StepUntil([] { return !Fight().manager->menuPause; }, 1);

    OpenMenu();
    Menu().CloseWindow();
    // The same tap now works, and the gauge falls below 100.
    Tap(DeckIcon(0));
    StepUntil([] { return Unit(0).chara->skill.gaugeTime < 100; }, 10);
}

TEST_F(BattleWindows, SettingsCountOnlyWhenConfirmed)
{
    Stand();
    OpenMenu();
    // A reference, so the checks below see the settings as they are at that moment and not as they
    // were here.
    const Config& config = Share::Get().save.config;
    const auto edit = [&] {
        TapText("システム設定");
        Await("ボイス");
        TapText("軽量");
        TapText("オフ");
        Drag(Menu().At("Bgm/Slider"), {-600, 0});
    };
    edit();
    Shot("settings");
    // A tap outside the window closes it and drops the edits.
    TapAt({20, 20});
    StepUntil([&] { return !Sees("ボイス"); }, 1);
    EXPECT_TRUE(!config.isLowQuality && config.isSkillCutin && config.bgmVolume == 1);

    edit();
    TapText("決定");
    StepUntil([&] { return !Sees("ボイス"); }, 1);
    // Loading again shows that the confirmed settings have reached the file and not just the
    // memory.
    Share::Get().FileLoad();
    EXPECT_TRUE(config.isLowQuality && !config.isSkillCutin && config.bgmVolume == 0 && config.seVolume == 1);
    EXPECT_TRUE(Fight().manager->menuPause);
}

TEST_F(BattleWindows, RetiringTellsTheServerOnceAndEndsTheSavedBattle)
{
    Stand();
    OpenMenu();
    TapText("リタイア");
    Await("本当にリタイア");
    // Going back sends nothing and leaves the menu usable, so the second attempt starts from the
    // same button.
    TapText("戻る");
    TapText("リタイア");
    Await("本当にリタイア");
    TapText("リタイア");
    Await("アドバイス");
    Tap(FindText("OK")->Host());
    // A second tap on the same button must not send a second report.
    Tap(FindText("OK")->Host());
    StepUntil([] { return !FindBattle(); });
    ASSERT_THAT(server.Requests("/quest/end"), SizeIs(1));
    EXPECT_EQ(server.Requests("/quest/end")[0].request.body, List(1, List(false, false, false)));
    EXPECT_FALSE(SaveQB().resumeReq);
}

TEST_F(BattleWindows, AContinueCostsItsPriceAndWithoutItTheShopIsOffered)
{
    Stand();
    // 99 diamonds pay for one continue and leave 49, one short of the next.
    Own(2 * PRICE - 1);
    SaveQB().questContinueCount = BattleContinueWindow::UNLIMITED;
    Lose();
    EXPECT_TRUE(Sees("無制限です") && Sees("99個"));
    Shot("continue");
    TapText("コンティニュー");
    StepUntil([] { return Model().userInfo.TotalDiamond() < PRICE; });
    EXPECT_FALSE(CanTap(Defeated().battleContinueWindow->At("DiamondBanner"))) << "the shop leads back to the offer";
    AwaitFight();
    EXPECT_TRUE(!IsPartyDown() && SaveQB().mission.isContinue);
    EXPECT_EQ(Model().userInfo.TotalDiamond(), PRICE - 1);

    Lose();
    EXPECT_TRUE(Sees("無制限です"));
    TapText("コンティニュー");
    Await("購入しますか");
    Shot("shortfall");
    TapText("キャンセル");
    Await("復活しますか");
    // The second attempt never reached the server: the game saw the shortfall itself.
    EXPECT_THAT(server.Requests("/quest/continue"), SizeIs(1));
}

TEST_F(BattleWindows, DiamondsBoughtInTheBattlePayForTheContinue)
{
    Stand();
    Own(0);
    // Counted in months, hence the year times 12.
    server.EditPlayer([](server::Player& player) { player.preferences.birthMonth = 1990 * 12; });
    Lose();
    TapText("コンティニュー");
    Await("購入しますか");
    TapNamed("Buy");
    Await("¥980");
    Shot("shop");
    TapText("¥980");
    Await("購入しました");
    TapText("OK");
    Await("復活しますか");
    EXPECT_TRUE(Sees(fmt::format("{}個", Model().userInfo.TotalDiamond())));
    TapText("コンティニュー");
    AwaitFight();
    EXPECT_FALSE(IsPartyDown());
}

TEST_F(BattleWindows, ARefusedContinueLeavesOnlyGivingUp)
{
    Stand();
    Own(0);
    // Just the game believes in these diamonds. The server, which has none, refuses, and the
    // game's total then falls to 0.
    Model().userInfo.freeDiamond = 1234567;
    Lose();
    // One place caps the number at 999,999, the offer shows it in full.
    EXPECT_TRUE(Sees("999,999") && Sees("1234567個"));
    TapText("コンティニュー");
    StepUntil([] { return Model().userInfo.TotalDiamond() == 0; });
    // Time for a wrong revival to show itself.
    StepSeconds(1);
    EXPECT_TRUE(IsPartyDown() && !SaveQB().mission.isContinue);
    TapText("諦める");
    Await("本当に諦めますか");
    EXPECT_TRUE(Fight().defeated->battleContinueWindow->giveUpWindow->At("TreasureFrame").IsShown());
    TapText("諦める");
    Leave();
}

TEST_F(BattleWindows, WithNoContinueLeftNoneIsOffered)
{
    Stand();
    SaveQB().questContinueCount = 0;
    Lose("これ以上コンティニューできません");
    EXPECT_FALSE(Sees("復活しますか"));
    TapText("諦める");
    TapText("キャンセル");
    // Cancelling leads back to the same window, still without an offer.
    Await("これ以上コンティニューできません");
}

TEST_F(BattleWindows, ALabyrinthBattleRetreatsWithoutAContinue)
{
    Stand();
    SaveQB().questType = QuestType::Labyrinth;
    // Half a second is left, so the time limit ends the battle and nobody has to fall.
    SaveQB().labyrinth.gameTime = 0.5f;
    Await("制限時間を超過したため");
    Shot("labyrinth");
    TapText("OK");
    Leave();
    EXPECT_THAT(server.Requests("/labyrinth_quest/end"), SizeIs(1));
    EXPECT_THAT(server.Requests("/quest/end"), IsEmpty());
}

TEST_F(BattleWindows, AUnionHostDecidesByTheServersCountDown)
{
    Stand();
    Own(PRICE);
    // With the count down at 0 the host is not asked yet; the offer comes once it is set to 45.
    FallAsHost(0);
    EXPECT_FALSE(Sees("復活しますか"));
    Fight().coUnion->continueTime = 45;
    Await("残り2回です");
    EXPECT_EQ(Defeated().At<Text>("NumberText").text, "45");
    Shot("union");
    // A first value of 0 grants the continue; the test after this one sends 1 to refuse it.
    server.Fail({.path = "/coop/continue", .body = List(0, 0, 1, 0, 0)});
    TapText("コンティニュー");
    StepUntil([] { return !Defeated().battleContinueWindow->IsShow(); });
    EXPECT_TRUE(!IsPartyDown() && !SaveQB().isAllDead);
    EXPECT_FALSE(Fight().mainLoop) << "it restarts when the exchange reports the continue";
}

TEST_F(BattleWindows, ARefusedUnionContinueRevivesNobody)
{
    Stand();
    Own(PRICE);
    FallAsHost(45);
    server.Fail({.path = "/coop/continue", .body = List(1, 0, 2, 0, PRICE)});
    TapText("コンティニュー");
    // After a refusal the host waits for the time to run out, with the party still down.
    StepUntil([] { return Defeated().isWaitTimeUp; });
    EXPECT_TRUE(IsPartyDown() && SaveQB().isAllDead);
}

TEST_F(BattleWindows, AGuestsContinuesRunOutAtNone)
{
    Stand();
    // A count above 0 goes down by one; 0 and negative counts stay as they are.
    for (const auto [before, after] : {std::pair{3, 2}, {0, 0}, {-1, -1}}) {
        Defeated().userContinueCnt = before;
        Defeated().battleContinueWindow->UnionContinueGuest();
        EXPECT_EQ(Defeated().userContinueCnt, after);
    }
}

TEST_F(BattleWindows, AUnionBattlesMenuRanksItsMembersAndHoldsNothing)
{
    Stand();
    SaveQB().questType = QuestType::Union;
    auto& members = Model().mainToGame.unionParam.userUnionArray;
    members[0] = {.entry = true, .damagePoint = 1234};
    members[2] = {.entry = true, .damagePoint = 56789};
    OpenMenu();
    Shot("union-menu");
    // Rows are ordered by damage, not by place: 56789 comes first, so the 1234 of members[0] is in
    // the second row, padded on the left.
    EXPECT_EQ(Menu().At<Text>("UnionRows/Row2/PointText").text, "       1234 pt");
    // Two members have entered, so the third row is hidden. The battle is shared and goes on
    // behind the menu.
    EXPECT_FALSE(Menu().At("UnionRows/Row3").IsShown() || Sees("コンティニュー") || Fight().manager->menuPause);
}

TEST_F(BattleWindows, ARaidsOwnerCallsForReliefOnce)
{
    Stand();
    SaveQB().questType = QuestType::Raid;
    Fight().raid->Setup();
    Fight().raid->RemainTime = 100;
    Fight().raid->questTitle = "雲喰いの巨獣 Lv.12";
    Fight().menu->isRaidHost = true;
    Menu().SetRaidBattleMenu(9, {{1, "ほたる", 1, 1, 9000}, {2, "ソラ", 2, 0, 800}});
    OpenMenu();
    server.StartNewDay(); // which is told after the battle
    TapText("フレンドに救援");
    Await("フレンドに救援を送りました");
    Shot("raid-menu");
    TapText("フレンドに救援");
    // The repeated call to friends is ignored, and so is a call to all from someone who is not the
    // host, which leaves one request in total.
    Fight().menu->isRaidHost = false;
    TapText("全体に救援");
    StepSeconds(1);
    EXPECT_THAT(server.Requests("sendRelief"), SizeIs(1));

    Fight().menu->isRaidHost = true;
    // Even if the reply and the session are lost, the call has to end in its confirmation.
    LoseReplyAndSession("sendRelief", [this] { TapText("全体に救援"); });
    Await("他プレイヤーに救援を送りました");
    EXPECT_FALSE(Menu().At("RaidRows/Row3").IsShown());
}

} // namespace
} // namespace game
