/*
 * Plays quests from the first story to a full bag, and then again with a line that breaks at the
 * worst moments. The first walk goes through stories, battles, retry, skip, hard and weekday
 * quests, and the refusals for want of AP, room or the right party. The second cuts off single
 * requests and checks that a repeated one is neither lost nor paid for twice. Both edit the player
 * on the server to set up a case, and compare the books of game and server after the steps that
 * change them.
 */
#include "engine/input/Input.h"
#include "game/core/rules/Levels.h"
#include "game/core/state/Param.h"
#include "game/core/state/Stock.h"
#include "server/base/Days.h"
#include "server/player/Player.h"
#include "tests/support/Fighting.h"
#include "tests/support/MainScene.h"
#include "tests/support/QuestRoad.h"
#include "tests/support/Reaping.h"
#include "tests/support/StoryReader.h"

namespace game {
namespace {

using enum SubPage;
using server::Player;

constexpr int SLOPE = 2, STONE_RING = 5, LANTERN_PATH = 30301, UMBRELLAS = 30903, PROMISE = 20011;
constexpr int SUMMON_OF_THE_SLOPE = 33, POTION = 11, ELIXIR = 12, WEEKDAY_KEY = 28;
constexpr int TICKET = 104; // with a due date, so it goes first

// It is noon on a Saturday, when the weekday quests need their key.
class SaturdayRoad : public QuestRoad {
protected:
    SaturdayRoad() { server.AdvanceClock(21 * server::Hour); }

    // Leaves exactly the given means to recover AP: no elixirs, and no paid diamonds that would
    // add to the number.
    void DrainAp(int potions, int diamonds)
    {
        server.EditPlayer([=, now = server.Now()](Player& player) {
            player.ap = 0;
            // Counting starts anew from now, or the time gone by since the old apTime could fill
            // up the zero.
            player.apTime = now;
            player.items[POTION] = potions;
            player.items[ELIXIR] = 0;
            player.paidDiamonds = 0;
            player.freeDiamonds = diamonds;
        });
    }
};

class AdventurerWalk : public SaturdayRoad {
protected:
    void Visit(std::string_view button, SubPage page, const std::string& shot)
    {
        TapNamed(button);
        AwaitPage(page);
        Shot(shot);
    }

    // Ends on the page where it began, so that visits can follow one another.
    void Peek(std::string_view button, SubPage page, const std::string& shot)
    {
        Visit(button, page, shot);
        TapNamed("Back");
        AwaitPage(QuestHome);
    }

    void ReadTheFirstStory()
    {
        Visit("Quest", QuestHome, "top");
        Peek("EventQuestButton", QuestEvent, "events");
        Peek("WeekQuestButton", QuestEvent, "weekdays");
        Peek("CharaQuestButton", QuestChara, "characters");
        Peek("GoldQuestButton", QuestList, "gold");
        Visit("MainQuestButton", QuestChapter, "map");
        Visit("BannerImage", QuestList, "story-quest");
        TapText("1-1 はじまりの星灯");
        ReadStory(*this);
        Answer("ダイヤを10個獲得しました", "OK", "story-reward");
        TapText("表示切替");
        Shot("missions");
        TapText("表示切替");
        TapText("詳細");
        Answer("獲得できる報酬", "閉じる", "details");
        Settle();
    }

    void Win()
    {
        StartBattle();
        ASSERT_TRUE(FightOnAuto(*this));
    }

    // Needs a result on show and ends on the list of quests, from where the next one can be
    // chosen.
    void Reap()
    {
        TapThroughResult(*this);
        TapNamed("ObjOK");
        AwaitPage(QuestList);
        ExpectTheBooksAgree();
    }

    // It brings a rank, levels, and a summon that the player has already.
    void WinForTheFirstTime()
    {
        ChooseOnList(SLOPE);
        Shot("confirm");
        Win();
        WatchResult();
        Reap();
        EXPECT_EQ(Model().userInfo.Rank(), 2);
        EXPECT_GT(Utils::GetUnitLevel(Model().GetStockUnitInfo(2)->exp), 1);
        // The test gave the summon to the player beforehand, so the second one arouses it instead
        // of joining as new.
        EXPECT_EQ(Model().GetStockSummonInfo(SUMMON_OF_THE_SLOPE)->arousal, 1);
    }

    void WinAgainAndRetry()
    {
        ChooseOnList(SLOPE);
        Win();
        TapThroughResult(*this);
        // The retry skips the list but not the choice of support, so that has to be made again.
        Visit("ObjRetry", SupportSummonSelect, "support");
        BorrowAnySummon(*this);
        AwaitPage(QuestConfirm);
        Win();
        Reap();
    }

    // No tap but on what waits for one.
    void WatchResult()
    {
        // The answers follow the order in which the result brings its dialogs, first the summon
        // and then the rank.
        Answer("覚醒！", "タップして次へ", "duplicate");
        Answer("OK", "OK", "aroused");
        AwaitText("回復しました");
        Shot("rank-up");
        Input::PressKey(Key::Back);
        Settle();
        StepSeconds(4);
        Shot("result");
    }

    void ComeBackStronger()
    {
        server.EditPlayer([](Player& player) {
            for (auto& [id, unit] : player.units)
                unit.exp += 100'000;
        });
        // The exp was changed on the server only. The game learns of it when it logs in again.
        Restart();
        StartAndGoHome();
    }

    void Skip()
    {
        // Marks all missions of the quest as done before the skip is tried. FinishTheChapter
        // copies this state.
        server.EditPlayer([](Player& player) { player.progress.quests[SLOPE].missions.fill(true); });
        ChooseQuest(SLOPE);
        TapText("スキップ");
        TapNamed("PlusButton");
        Answer("クエストをスキップしますか", "OK", "skip");
        Reap();
    }

    void FinishTheChapter()
    {
        server.EditPlayer([](Player& player) {
            // Quests 3 and 4 take over the finished state of quest 2 and needn't be played. This
            // has to come after Skip, which has completed the missions there.
            player.progress.quests[3] = player.progress.quests[4] = player.progress.quests[SLOPE];
        });
        ChooseQuest(STONE_RING);
        Win();
        TapThroughResult(*this);
        TapNamed("ObjOK");
        EXPECT_EQ(SkipStory(*this), "1_2_2_b");
        AwaitText("タップして次へ");
        Shot("next-chapter");
        TapNamed("TouchPrompt");
        Answer("ご意見をお聞かせください", "あとで", "opinion");
        AwaitPage(QuestChapter);
        Shot("second-island");
    }

    void Play(int questId, bool isHard, const std::string& shot)
    {
        OpenListOf(questId, isHard);
        Shot(shot);
        ChooseOnList(questId);
        Win();
        Reap();
        const server::Progress progress = server.GetPlayer().progress;
        // Hard quests have the same ids as the normal ones but a record of their own, so the check
        // must look in the right one.
        EXPECT_TRUE((isHard ? progress.hardQuests : progress.quests).at(questId).isCleared);
    }

    // Stops at whatever dialog the game answers with. The caller knows which one to expect.
    void StartWithoutAp(int potions, int diamonds)
    {
        DrainAp(potions, diamonds);
        ChooseQuest(UMBRELLAS);
        TapNamed("BattleButton");
    }

    void PlayOnADayOff()
    {
        const int keys = Utils::GetItemNum(WEEKDAY_KEY);
        Play(LANTERN_PATH, false, "weekday");
        // Entering on a day off costs one key.
        EXPECT_EQ(Utils::GetItemNum(WEEKDAY_KEY), keys - 1);
    }

    // Goes through three cases, with AP back at 0 each time. With nothing at all the game refuses,
    // with 100 diamonds and no potion it offers diamonds, and with one potion and 50 diamonds it
    // offers the item.
    void RunOutOfAp()
    {
        StartWithoutAp(0, 0);
        Answer("ダイヤが不足しています", "キャンセル", "no-ap-no-diamonds");
        StartWithoutAp(0, 100);
        Answer("APを回復できます", "回復する", "ap-for-diamonds");
        Answer("APが回復しました", "OK", "recovered");
        ExpectTheBooksAgree();
        StartWithoutAp(1, 50);
        Answer("アイテムを使用して", "使う", "ap-items");
        Answer("味は雨", "OK", "ap-item");
        Answer("APが回復しました", "OK");
        Settle();
    }

    void MakeRoom()
    {
        server.EditPlayer([](Player& player) {
            // Fills up to the limit with copies of piece 20, which the player must own. With 97
            // pieces and 100 slots it adds three. Each copy takes the next id, so none replaces
            // another.
            while (std::ssize(player.equipment) < player.equipmentSlots)
                player.equipment[++player.lastEquipmentId] = player.equipment.at(20);
        });
        TapNamed("BattleButton");
        AwaitText("所持数が上限に達しています");
        Shot("equipment-full");
        TapNamed("Button2");
        Answer("枠拡張できます", "拡張する", "expand");
        Answer("になりました", "OK");
        Settle();
    }

    void BringTheWrongParty()
    {
        // Turns to the second party, which the test has filled with units 2 and 21 for this
        // purpose.
        TapNamed("Next");
        Settle();
        TapNamed("BattleButton");
        Answer("出撃条件が合わないため", "OK", "restriction");
        Settle();
    }
};

// The order counts. Skip and the chapter's end need the first victories, and the last two steps
// start from the page where RunOutOfAp leaves off.
TEST_F(AdventurerWalk, Quest)
{
    Register();
    server.EditPlayer([](Player& player) {
        player.summons[SUMMON_OF_THE_SLOPE] = {};
        player.parties[1].units = {2, 21};
    });
    StartAndGoHome();
    ReadTheFirstStory();
    WinForTheFirstTime();
    WinAgainAndRetry();
    ComeBackStronger();
    Skip();
    FinishTheChapter();
    Play(SLOPE, true, "hard");
    PlayOnADayOff();
    Play(PROMISE, false, "character");
    RunOutOfAp();
    MakeRoom();
    BringTheWrongParty();
}

// Mostly the server has done its part, and only the reply is lost.
class CutOffWalk : public SaturdayRoad {
protected:
    void Cut(const std::string& path, server::Damage damage = server::Damage::CutShort)
    {
        // The fault lasts until Recover is called, so attempts that the game repeats by itself
        // fail too.
        server.Fail({.path = path, .times = server::Fault::Always, .damage = damage});
    }

    // AP is left out, because time alone can raise it. LoseTheLineAfter checks it separately.
    static auto Purse()
    {
        const UserInfo& user = Model().userInfo;
        return std::tuple(user.exp, user.TotalDiamond(), Utils::GetItemNum(POTION), Utils::GetItemNum(TICKET));
    }

    // The dialog may stand over the loading screen, which never comes to rest.
    void AwaitTheLoss()
    {
        StepUntil([&] { return Sees("リトライしますか"); });
        StepSeconds(0.5);
        Shot("lost-line");
        // The line is back before the player answers, so that the retry gets through.
        server.Recover();
    }

    // Until the player has answered, the screen has taken nothing and given nothing.
    void LoseTheLineAfter(std::string_view tapped, std::string_view answer)
    {
        // Taken before the tap, to show that a lost reply changes nothing on the game's side. The
        // caller must have cut the line already.
        const auto before = Purse();
        const int ap = Model().userInfo.ap;
        TapText(tapped);
        AwaitTheLoss();
        EXPECT_EQ(Purse(), before);
        EXPECT_THAT(Model().userInfo.ap, testing::AnyOf(ap, ap + 1)) << "only time gives a point";
        TapText(answer);
    }

    void UseAPotion()
    {
        ChooseQuest(SLOPE);
        TapNamed("BattleButton");
        Answer("アイテムを使用して", "使う");
        AwaitText("味は雨");
        Cut("/stamina/item");
        LoseTheLineAfter("OK", "リトライ");
        Answer("APが回復しました", "OK");
        // There were two potions. The request was sent twice, but only one is gone.
        EXPECT_EQ(Utils::GetItemNum(POTION), 1);
        ExpectTheBooksAgree();
    }

    void SetOut()
    {
        Cut("/quest/start");
        LoseTheLineAfter("出撃", "リトライ");
        AwaitScene("Battle");
    }

    // The first report never arrives, and the player gives up. The result is still owed at the title.
    void ReapAtTheThirdTry()
    {
        const int64_t exp = server.GetPlayer().exp;
        // Here the request itself is lost, so the server must not have counted the victory, as the
        // check of exp below shows.
        Cut("/quest/end", server::Damage::HangUp);
        ASSERT_TRUE(FightOnAuto(*this));
        AwaitTheLoss();
        TapText("タイトルへ");
        EXPECT_EQ(server.GetPlayer().exp, exp);

        // Now the server counts the victory but its reply is lost. The third report, after the
        // retry, gets its answer.
        Cut("/quest/end");
        AwaitTitle();
        TapStart();
        AwaitText("続きからはじめますか");
        LoseTheLineAfter("OK", "リトライ");
        const int64_t paid = server.GetPlayer().exp;
        TapThroughResult(*this);
        TapNamed("ObjOK");
        AwaitPage(QuestList);
        EXPECT_GT(paid, exp);
        // The result was reported again after it had been counted, and still the exp has been
        // given only once.
        EXPECT_EQ(server.GetPlayer().exp, paid);
        ExpectTheBooksAgree();
    }

    // The login brings what the skip has given, and no result is owed.
    void GiveUpASkip()
    {
        const int tickets = Utils::GetItemNum(TICKET);
        ChooseOnList(SLOPE);
        TapText("スキップ");
        AwaitText("クエストをスキップしますか");
        Cut("/quest/skip");
        LoseTheLineAfter("OK", "タイトルへ");
        StartAndGoHome();
        // The player gave up without seeing a result, yet the server had carried out the skip, so
        // the ticket is spent.
        EXPECT_EQ(Utils::GetItemNum(TICKET), tickets - 1);
    }
};

TEST_F(CutOffWalk, QuestOffline)
{
    RegisterGrownPlayer();
    // Quest 2 counts as cleared with all three missions, so that it can be skipped at the end
    // without having been played for them.
    server.EditPlayer([](Player& player) { player.progress.quests[SLOPE] = {true, {true, true, true}}; });
    // Without AP or diamonds, the first start has to go by way of a potion. The second one is
    // there to show that only one is taken.
    DrainAp(2, 0);
    StartAndGoHome();
    UseAPotion();
    SetOut();
    ReapAtTheThirdTry();
    GiveUpASkip();
}

} // namespace
} // namespace game
