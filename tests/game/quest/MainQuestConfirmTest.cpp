/*
 * Takes the quest confirmation page through starting a battle, skipping a quest with tickets, and
 * the refusals of both. Confirm hands the quest over with SetParam and opens the page, and taps
 * then lead through its windows. The outcome is read from the requests sent, the model and the
 * shared save. Progress, AP and items exist both on the server and in the model, and some tests
 * change only one side to make the two disagree.
 */
#include "game/quest/confirm/MainQuestConfirm.h"

#include "engine/base/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scenes.h"
#include "game/battle/flow/DropFile.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/net/messages/quest/QuestEndMessages.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/units/detail/UnitDetailWindow.h"
#include "tests/game/quest/QuestPages.h"
#include "tests/support/StoryReader.h"

namespace game {
namespace {

using enum MainQuestData::QuestTypeID;
using server::List;
using server::Player;

constexpr int TICKET = 74, POTION = 11;

class QuestConfirmation : public QuestPages {
protected:
    // A bare scene and a bare page take the places of the battle and the result, so that a test
    // can tell that it arrived there without running either.
    void Start() override
    {
        QuestPages::Start();
        Resources::AddFile("Scene/Battle.xml", R"(<Object name="Battle"/>)");
        ReplacePage(SubPage::QuestResult, R"(<BasePage name="Result" from="ui/Page"/>)");
    }

    // The parameters must be set before the page opens. Going by way of the blank page lets one
    // test confirm several quests in a row, with the page opened anew for each. The 310 is the
    // item id that the battle's save receives.
    void Confirm(MainQuestData::QuestTypeID typeId, int questId, bool isHard = false)
    {
        Open(BLANK_PAGE);
        MainQuestConfirm::SetParam(typeId, questId, 310, isHard);
        Open(SubPage::QuestConfirm);
    }

    void Fight()
    {
        TapNamed("BattleButton");
        StepUntil([] { return Scenes::ActiveName() == "Battle"; });
    }

    void ChooseRuns(int count)
    {
        Press("スキップ");
        // The window may lower the remembered count when it opens, so the loop starts from the
        // model's value after the press. From 1, nine runs take eight presses; a count already
        // above the wanted one is left alone.
        for (int runs = Model().useTicketCount; runs < count; ++runs)
            PressNamed("PlusButton");
        Press("OK");
    }
};

TEST_F(QuestConfirmation, HandsTheQuestOverToTheBattle)
{
    // Quests 1 to 5 make up chapter 1, and its hard mode opens only once they are won.
    Complete({1, 2, 3, 4, 5});
    Model().party.support = {.masterId = 31, .arousal = 2, .userId = 7};
    Model().party.SetCurrent(3);
    Confirm(ItemQuest, 2, true);
    EXPECT_TRUE(Sees("AP-3"));
    Fight();
    // Quest 2 is followed by the party, set as 3 but sent counted from one as 4, and then by the
    // support unit 31 and its user 7.
    EXPECT_EQ(Sent("/quest/start"), List(1, 2, 4, 31, 7));
    const MainToGame& toGame = Model().mainToGame;
    EXPECT_EQ(std::tuple(toGame.questId, toGame.isHard, toGame.friendSummon.arousal), std::tuple(2, true, 2));
    EXPECT_EQ(std::tuple(Share::Get().save.questItemId, Share::Get().save.isClearedQuest), std::tuple(310, false));
    EXPECT_THAT(BattleUtils::LoadDrop(), testing::StartsWith("[["));
    EXPECT_FALSE(MainQuestData::GetData()->okServer) << "a retry would find the quest new";
}

TEST_F(QuestConfirmation, ShowsAUnitsDetailsAndComesBackFromEditingWithoutAsking)
{
    Confirm(CharaQuest, 20011);
    Hold(Page().Host().FindBelow<CharaIcon>(Hidden::Skipped)->Host(), 0.7);
    Settle();
    EXPECT_EQ(Hub().mainShare->Get<UnitDetailWindow>()->GetState(), UIWindowBase::State::SHOW);
    Input::PressKey(Key::Back);
    Press("編成");
    PressNamed("Back");
    EXPECT_TRUE(Sees("パーティ1"));
    // The quest map was asked for once although the page was entered twice, so coming back from
    // editing keeps the progress already fetched.
    EXPECT_EQ(std::tuple(Here(), Asked("/quest/map")), std::tuple(SubPage::QuestConfirm, 1));
}

TEST_F(QuestConfirmation, ANewQuestBeginsWithItsStory)
{
    Complete({1});
    Confirm(MainQuest, 2);
    TapNamed("BattleButton");
    EXPECT_EQ(AwaitStory(*this), "1_1_2");
}

TEST_F(QuestConfirmation, TheBattleThatMustBeLostIsNotSkipped)
{
    constexpr int LUCIFER = 121;
    // The battle itself is among the completed quests, so the refusal cannot come from missing
    // missions.
    Complete({1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, LUCIFER});
    Confirm(MainQuest, LUCIFER);
    Press("スキップ");
    Answer("このクエストはスキップできません");
}

TEST_F(QuestConfirmation, APartyThatDoesNotFitStaysAtHome)
{
    // Units 2 and 6 do not give the two of water or wind that quest 30903 demands. The page
    // refuses by itself, without a start request; quest 30501 then shows no condition at all.
    Model().party.edit[0] = {2, 6};
    Confirm(EventQuest, 30903);
    PressNamed("BattleButton");
    Answer("出撃することができません</size>\n\n<size=24px><color=red>水属性か風属性を2体以上");
    Confirm(EventQuest, 30501);
    EXPECT_FALSE(Sees("出撃条件"));
    EXPECT_EQ(Asked("/quest/start"), 0);
}

TEST_F(QuestConfirmation, EveryRefusalOfAStartHasItsWords)
{
    Confirm(CharaQuest, 20011);
    for (const auto& [refusal, words] : {std::pair{SubResult::SYSTEM_MAX, "本日は挑戦できません"},
             {SubResult::MATERIAL_MAX, "素材を整理してください"}, {SubResult::NO_OPEN, "制限時間を超過していたため"}}) {
        server.Fail({.path = "/quest/start", .subResult = ToInt(refusal)});
        PressNamed("BattleButton");
        Answer(words);
    }
    EXPECT_TRUE(IsOnShow("第1話 忘れものの約束"));

    Confirm(CharaQuest, 20011);
    // Only the server's AP is emptied, so the page does not know of it when the button is pressed.
    server.EditPlayer([](Player& player) { player.ap = 0; });
    PressNamed("BattleButton");
    Answer("APが不足しています", "キャンセル");
    // AP is restored on both sides, which leaves the full equipment as the only ground for
    // refusal. Copies of piece 20 fill the slots, each under a fresh id taken from
    // lastEquipmentId.
    server.EditPlayer([](Player& player) {
        player.ap = 10;
        while (std::ssize(player.equipment) < player.equipmentSlots)
            player.equipment[++player.lastEquipmentId] = player.equipment.at(20);
    });
    User().ap = 10;
    PressNamed("BattleButton");
    Answer("所持数が上限に達しています", "キャンセル");
    ExpectTheBooksAgree();
}

TEST_F(QuestConfirmation, OnlyACompleteQuestThatIsOpenIsSkipped)
{
    Complete({30603});
    // Quest 30603 is won but lacks one mission, the closest case to a quest that may be skipped.
    server.EditPlayer([](Player& player) { player.progress.quests[30603].missions[1] = false; });
    for (const auto [typeId, questId] : {std::pair(CharaQuest, 20011), {CharaQuest, 20012}, {EventQuest, 30603}}) {
        Confirm(typeId, questId);
        Press("スキップ");
        Answer("全てのミッションをクリア");
        Settle();
        EXPECT_FALSE(Sees("スキップチケット"));
    }
}

// A run costs 5 AP.
TEST_F(QuestConfirmation, ASkipTakesAsManyItemsAsItNeeds)
{
    Complete({30603});
    Become([](Player& player) {
        player.ap = 2;
        player.items = {{POTION, 1}, {12, 3}, {TICKET, 12}};
    });
    std::vector items(Tables().GetItemListDataTable().begin(), Tables().GetItemListDataTable().end());
    // With number 0, item 12 cannot make up for missing AP. Tapping its row below opens no window,
    // so the first question is about the potion.
    std::ranges::find(items, 12, &ItemListData::id)->number = 0;
    SetTable(&ItemListData::id, items);
    const auto use = [&](std::string_view row) {
        Tap(Hub().At(fmt::format("PageUpperShare/{}/Button", row)));
        Settle();
    };

    Confirm(EventQuest, 30603);
    // Nine runs need 45 AP and there are 2. The single potion is used but falls short, so the
    // window returns. With 5 in stock, 2 more are enough and 3 remain; the skip then goes out
    // without another press, and 12 tickets less 9 leave 3.
    ChooseRuns(9);
    use("Item1");
    use("Item0");
    Answer("AP回復薬を1個使用して");
    Answer("APが回復しました");
    server.EditPlayer([](Player& player) { player.items[POTION] = 5; });
    Model().SetStockItem(POTION, 5);
    Answer("<color=#F50304FF>45");
    use("Item0");
    Answer("AP回復薬を2個使用して");
    Answer("APが回復しました");

    EXPECT_EQ(Here(), SubPage::QuestResult);
    EXPECT_EQ(Sent("/quest/skip"), List(3, 30603, 1, 0, 0, 9));
    EXPECT_GT(Main::GetCookie<SkipResult>()->reply->addGold, 0);
    EXPECT_TRUE(Share::Get().saveQB.resultReq);
    EXPECT_EQ(std::tuple(Utils::GetItemNum(TICKET), Utils::GetItemNum(POTION)), std::tuple(3, 3));
}

TEST_F(QuestConfirmation, ASkipWithoutApIsRefusedInWordsAlsoOnAPhoneWhoseClockRunsAhead)
{
    Complete({30603});
    Become([](Player& player) { player.ap = 0; });
    // The phone's clock is pinned an hour past the server's, so the two can disagree over AP that
    // depends on time.
    Clock::PinUnixTime(server.Now() + server::Hour);
    Confirm(EventQuest, 30603);
    ChooseRuns(1);
    Answer("APが不足しています");
}

TEST_F(QuestConfirmation, ASkipIsLimitedByTheDaysTriesAndByTheTickets)
{
    // Two tries are already used on this day, which leaves one. The remembered count of 4 must
    // therefore come down to 1 when the window opens.
    server.EditPlayer([](Player& player) {
        player.progress.quests[30501] = {true, {true, true, true}, server::DayOf(startTime), 2};
    });
    Model().useTicketCount = 4;
    Confirm(EventQuest, 30501);
    Press("スキップ");
    Answer("※最大1枚まで", "キャンセル");
    EXPECT_EQ(Model().useTicketCount, 1);

    // The server has less AP than the page believes, and then refuses the item.
    server.EditPlayer([](Player& player) { player.ap = 0; });
    server.Fail({.path = "/stamina/item", .subResult = ToInt(SubResult::SYSTEM_MAX)});
    ChooseRuns(1);
    Answer("APが不足しています", "使う");
    Answer("使用して");
    Answer("上限に達しています");
    Answer("※最大1枚まで", "キャンセル");
    // The refused item brought no AP, and no ticket was spent on a skip that never took place.
    EXPECT_EQ(std::tuple(User().ap, Utils::GetItemNum(TICKET)), std::tuple(0, 5));

    Model().SetStockItem(TICKET, 0);
    Press("スキップ");
    Answer("持っていません", "ショップへ");
    EXPECT_EQ(Here(), SubPage::ShopHome);
}

} // namespace
} // namespace game
