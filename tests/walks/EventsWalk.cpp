/*
 * Plays through the season's events: a point event with its ranking and prize box, raids won and
 * lost, expeditions, and the last day of the event. The steps share one game and one server clock,
 * which the test moves forward to bring on what would take hours or days. Battles are waited on
 * through the words on show or the requests sent, pages through their arrival. A second, shorter
 * test uses the same helpers for an event that pays in stamps.
 */
#include "engine/input/Input.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Stock.h"
#include "server/base/Days.h"
#include "server/rules/Raids.h"
#include "tests/support/BattleScene.h"
#include "tests/support/Fighting.h"
#include "tests/support/MainScene.h"
#include "tests/support/QuestRoad.h"
#include "tests/support/Reaping.h"
#include "tests/support/StoryReader.h"

namespace game {
namespace {

using enum SubPage;
using server::Player;

constexpr int STAR_HILL = 30101, STAR_SHARD = 211;

class FestivalWalk : public QuestRoad {
protected:
    void Visit(std::string_view button, SubPage page, const std::string& shot = "")
    {
        TapNamed(button);
        AwaitPage(page);
        if (!shot.empty())
            Shot(shot);
    }

    // Doesn't settle, so it can also be used in battle, where movement goes on.
    void Look(std::string_view words, const std::string& shot)
    {
        StepUntil([&] { return Sees(words); });
        StepSeconds(0.4);
        Shot(shot);
    }

    void GoHome()
    {
        TapText("マイページ");
        AwaitPage(MypageHome);
    }

    // Settles first so that the help is up; the back key might otherwise be pressed too early and
    // act on the page below.
    void CloseHelp()
    {
        Settle();
        Input::PressKey(Key::Back);
        Settle();
    }

    void EarnPoints()
    {
        GoIntoBattle(STAR_HILL);
        // A lost battle leaves this method early, and the steps after it then start from the wrong
        // page.
        ASSERT_TRUE(FightOnAuto(*this));
        TapThroughResult(*this);
        TapNamed("ObjOK");
        AwaitPage(QuestList);
        GoHome();
        Visit("RunningEvent", EventHome, "first-help");
        CloseHelp();
        Shot("point-top");
        EXPECT_GE(Model().userInfo.eventTotalPoint, 100);

        Visit("ButtonRanking", EventRanking, "ranking");
        EXPECT_TRUE(Sees(Model().userInfo.name));
        TapText("順位検索");
        Answer("あなたの順位", "1位", "picker");
        AwaitText("20828pt");
        Shot("best");
        Visit("Back", EventHome);
        Visit("ButtonReward", EventReward, "point-rewards");
        TapText("ランキング報酬");
        AwaitText("2位　〜　10位");
        Shot("ranking-rewards");
        Visit("Back", EventHome);
    }

    void EmptyTheBox()
    {
        Visit("ButtonBoxGacha", EventGacha, "box");
        TapNamed("Once");
        StepSeconds(1.4);
        Shot("reveal");
        AwaitText("BOXへ戻る");
        Shot("prizes");
        // Once has drawn singly with its reveal played; Multi draws what is left, and Skip passes
        // over the reveal.
        TapNamed("Multi");
        TapNamed("Skip");
        AwaitText("BOXへ戻る");
        Shot("all-prizes");
        TapText("BOXへ戻る");
        // The text is matched with its colour markup, as that is how the label stores it. After
        // the reset the count is back at 100 of 100.
        AwaitText(">0</color>/100");
        Shot("empty-box");
        TapText("リセット");
        Answer("1回目のリセット", "OK", "reset");
        Answer("BOXをリセットしました", "OK");
        AwaitText("残り 100/100");
        ExpectTheBooksAgree();
    }

    void FindTheRaids()
    {
        GoHome();
        Visit("Event", QuestEvent);
        TapText("雲喰いの巨獣");
        SkipStory(*this);
        AwaitPage(EventHome);
        CloseHelp();
        Shot("raid-top");
        Visit("ObjRaidMapButton", RaidList, "raids");
    }

    // Returns when the battle has begun to exchange updates with the server, so callers can
    // compare the boss's health at once.
    void JoinRaid(std::string_view difficulty)
    {
        TapText(difficulty);
        AwaitPage(SupportSummonSelect);
        BorrowAnySummon(*this);
        AwaitPage(RaidConfirm);
        Shot("raid-confirm");
        TapNamed("BattleButton");
        AwaitPoll();
    }

    void AwaitPoll()
    {
        server.ForgetRequests();
        // Counted from an emptied record. Two requests are awaited, not one, to give the answer to
        // the first time to reach the battle before anything is compared.
        StepUntil([&] { return server.Requests("/raid_battle/update").size() >= 2; });
    }

    static int64_t BossHp() { return BattleScene::Fight().Boss().chara->hp; }

    void Fall()
    {
        BattleScene::Fell(BattleScene::Fight().Units());
        Look("レイド一覧へ", "fallen");
    }

    void WinARaid()
    {
        JoinRaid("Normal");
        Look(" 人 ", "raid");
        const int64_t before = BossHp();
        server.AdvanceClock(20 * server::Minute);
        AwaitPoll();
        // Twenty minutes pass on the server between the two readings, and the boss must have lost
        // more than 3000 meanwhile.
        EXPECT_LT(BossHp(), before - 3000) << "the sample players fight too";

        // Falls on purpose, to see the raid taken up again with the continue button.
        Fall();
        TapNamed("RaidContinueButton");
        StepUntil([] { return BattleScene::Fight().mainLoop; });
        AwaitPoll();

        // Kept across the restart, to see that resuming from the title leads into the same raid
        // and not a new one.
        const int64_t raidId = SaveQB().raid.sessionId;
        Restart();
        AwaitTitle();
        TapStart();
        Answer("中断された", "OK", "resume");
        AwaitPoll();
        EXPECT_EQ(SaveQB().raid.sessionId, raidId);

        ASSERT_TRUE(FightOnAuto(*this));
        TapThroughResult(*this);
        Shot("raid-result");
        Visit("ObjOK", RaidList, "beaten");
        EXPECT_TRUE(Sees("秒以内にボスは再出現します"));
        // The fall and the restart in between don't count: one win, one deed.
        EXPECT_EQ(server.GetPlayer().progress.deeds["raids"].ever, 1);
        ExpectTheBooksAgree();
    }

    void LoseARaid()
    {
        JoinRaid("Hard");
        // An hour goes by without a win, so the boss flees. The server then has the player in no
        // raid, which is 0.
        server.AdvanceClock(server::Hour);
        Look("が逃走したため", "fled");
        TapText("OK");
        AwaitPage(RaidList);
        EXPECT_EQ(server.GetPlayer().ventures.raid.raidId, 0);
    }

    // Setting out ends on the home page, so the map is opened again to find the expedition under
    // way.
    void Sail()
    {
        TapText("羊の丘");
        Answer("見つかるもの", "探索に出発", "place");
        Answer("1時間後にアイテムが獲得できます", "OK", "departure");
        AwaitPage(MypageHome);
        Visit("Expedition", ExpeditionHome);
        AwaitText("探索中");
    }

    void TakeTheFinds(const std::string& shot)
    {
        TapThroughResult(*this);
        Shot(shot);
        TapNamed("ObjOK");
        // Waits for the finished expedition to be gone from the map before the next one is sent.
        StepUntil([&] { return !Sees("探索完了"); });
        StepSeconds(1);
        Settle();
    }

    // Ends three expeditions in three ways: called off, hurried, and left to run its time. A new
    // place opens after the last.
    void Explore()
    {
        GoHome();
        Visit("Expedition", ExpeditionHome, "map");
        Sail();
        Answer("探索中", "中止する", "under-way");
        Answer("探索を中止しますか", "OK", "stop");
        Answer("羊の丘探索を中止しました", "OK", "stopped");

        Sail();
        TapText("今すぐ完了");
        Answer("今すぐ完了しますか", "完了する", "hurry");
        TakeTheFinds("finds");

        Sail();
        // The hour matches the time promised on departure.
        server.AdvanceClock(server::Hour);
        TakeTheFinds("second-finds");
        Answer("探索に行けるようになりました", "OK", "new-place");
        Settle();
        Shot("wider-map");
    }

    void SeeHowItEnds()
    {
        server.AdvanceClock(9 * server::Day); // to the season's last Sunday
        // The game is started afresh so that it loads the event as it stands on the new day.
        Restart();
        StartAndGoHome();
        Visit("RunningEvent", EventHome, "last-day");
        TapText("エピローグ");
        EXPECT_EQ(SkipStory(*this), "ev1-03");
        AwaitPage(EventHome);
        Visit("ButtonRanking", EventRanking, "final-places");
    }
};

TEST_F(FestivalWalk, Events)
{
    RegisterGrownPlayer();
    server.EditPlayer([](Player& player) {
        player.items[STAR_SHARD] = 960;
        player.ventures.expeditions.rates[1] = 50;
    });
    StartAndGoHome();
    EarnPoints();
    EmptyTheBox();
    FindTheRaids();
    WinARaid();
    LoseARaid();
    Explore();
    SeeHowItEnds();
}

// Takes over the helpers for visiting, help windows and going home, but plays its own quest as a
// newly registered player.
class PostWalk : public FestivalWalk {
protected:
    static constexpr int LETTERS = 31301, STAMP = 331;

    void DeliverForStamps()
    {
        OpenListOf(LETTERS);
        Shot("letters");
        ChooseOnList(LETTERS);
        StartBattle();
        ASSERT_TRUE(FightOnAuto(*this));
        TapThroughResult(*this);
        TapNamed("ObjOK");
        AwaitPage(QuestList);
        // An exact count: the new player's stamps come from this one victory.
        EXPECT_EQ(Utils::GetItemNum(STAMP), 40);
    }

    void SeeWhatStampsBuy()
    {
        TapText("イベントへ");
        // The event is entered from the quest list here, and its first visit again opens the help.
        AwaitPage(EventHome);
        CloseHelp();
        Shot("letters-top");
        Visit("ButtonExchange", ExchangePage, "post-office");
        AwaitText("速達スキップチケット");
        GoHome();
    }
};

TEST_F(PostWalk, Letters)
{
    Register();
    StartAndGoHome();
    DeliverForStamps();
    SeeWhatStampsBuy();
}

} // namespace
} // namespace game
