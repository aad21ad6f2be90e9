/*
 * Checks what becomes of a battle that was interrupted: whether the player is offered to go on,
 * what the server is told when it is given up, and whether the record survives. A test shapes
 * Battle(), saves it with Interrupt, starts the question with Offer and taps a button with Answer,
 * which returns true for going on. Sent then shows the request, and IsStillSaved, which restarts
 * the game, comes last.
 */
#include "tests/support/Online.h"

#include "engine/base/Clock.h"
#include "engine/format/Strings.h"
#include "game/boot/BattleResume.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/labyrinth/LabyrinthQuestEnd.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "server/base/Json.h"

namespace game {
namespace {

using testing::IsEmpty;

constexpr int GONE = 99999; // since an update

class BattleResume : public OnlineGame {
protected:
    static SaveQuestBattle& Battle() { return Share::Get().saveQB; }

    // Writes the battle to its file, so whatever a test changes in Battle() has to be set before
    // this call to be part of the record.
    static void Interrupt(QuestType type)
    {
        Battle().resumeReq = true;
        Battle().questType = type;
        Battle().unionSessionId = 5;
        Share::Get().FileSaveQB();
    }

    // Runs detached because the question waits for a tap that the test itself must make. The
    // result reaches Answer through outcome.
    void Offer() { RunDetached(CoOffer(outcome)); }

    bool Answer(std::string_view button)
    {
        TapText(button);
        StepUntil([&] { return outcome.HasCome(); });
        return outcome.Result();
    }

    // Takes the first request to the path, so earlier ones must be forgotten first, and fails if
    // there is none. Blanks are removed to keep the expected texts short.
    std::string Sent(std::string path)
    {
        return Replace(server::ToJson(server.Requests(path).at(0).request.body), " ", "");
    }

    bool IsStillSaved()
    {
        // Reads the record as the next start finds it, not as memory holds it.
        Restart();
        return Battle().resumeReq;
    }

private:
    static Task CoOffer(Signal<bool> outcome) { outcome(co_await Utils::CoBattleResume()); }

    Signal<bool> outcome;
};

TEST_F(BattleResume, WithoutABattleNothingIsAsked)
{
    EXPECT_FALSE(Await(Utils::CoBattleResume()));
    EXPECT_FALSE(CommonDialog().IsNowOpen());
}

TEST_F(BattleResume, GoingOnLeavesTheRecordAlone)
{
    Interrupt(QuestType::Event);
    Offer();
    EXPECT_TRUE(Answer("OK"));
    EXPECT_THAT(server.Paths(), IsEmpty());
    EXPECT_TRUE(IsStillSaved());
}

TEST_F(BattleResume, AQuestWhoseResultWaitsIsGivenUpWithoutItsMissions)
{
    // There is no Interrupt here: a waiting result is reason enough to ask.
    Battle().resultReq = true;
    Battle().mission.isMissionSuccess = {true, true, true};
    Offer();
    EXPECT_FALSE(Answer("キャンセル"));
    EXPECT_EQ(Sent("/quest/end"), "[1,[false,false,false]]");
    EXPECT_FALSE(Battle().resultReq);
}

TEST_F(BattleResume, ABattleThatLacksItsQuestOrAFighterIsGivenUpUnlessItIsWon)
{
    constexpr void (*LOSSES[])(SaveQuestBattle&) = {
        [](SaveQuestBattle& battle) { battle.questId = GONE; },
        [](SaveQuestBattle& battle) { battle.monsterCharaArray.Get(2).masterId = GONE; },
        [](SaveQuestBattle& battle) { battle.unitCharaArray.Get(1) = {.masterId = 2, .weaponMasterId = GONE}; },
        [](SaveQuestBattle& battle) { battle.summon.masterIdArray[1] = GONE; },
    };
    // No button is tapped in these rounds. The battle is given up without a question, and
    // CoBattleResume returns false by itself.
    for (const auto lose : LOSSES) {
        server.ForgetRequests();
        lose(Battle());
        Interrupt(QuestType::Event);
        EXPECT_FALSE(Await(Utils::CoBattleResume()));
        EXPECT_EQ(Sent("/quest/end"), "[1,[false,false,false]]");
        EXPECT_FALSE(IsStillSaved());
    }

    Battle().questId = GONE;
    // The battle is won and only its result is due, so the missing quest no longer matters.
    Battle().resultReq = true;
    Offer();
    EXPECT_TRUE(Answer("OK"));
}

TEST_F(BattleResume, ARaidIsLeftByItsSession)
{
    Battle().raid.sessionId = 31;
    Interrupt(QuestType::Raid);
    Offer();
    EXPECT_FALSE(Answer("キャンセル"));
    EXPECT_EQ(Sent("ullout"), "[31]");
    EXPECT_FALSE(IsStillSaved());
}

TEST_F(BattleResume, ALabyrinthBattleReportsItsFightersAndAHugeMonsterIsNotDead)
{
    Battle().labyrinth.iconId = 3;
    Battle().partyNo = 1;
    Battle().wave = 2;
    Battle().unitCharaArray.Get(1) = {.masterId = 2, .hp = 40, .hpMax = 90};
    // More than 32 bits hold. Cut to its low half it would be -1, the same as the untouched
    // monster 1 below, so it has to be sent as the largest int, 2147483647.
    Battle().monsterCharaArray.Get(0).hp = 0x1'FFFF'FFFF;
    Battle().monsterCharaArray.Get(2).hp = 7;
    Interrupt(QuestType::Labyrinth);
    Offer();
    EXPECT_FALSE(Answer("キャンセル"));
    // Of the fighters only the filled slot is sent, with its greatest HP before its present HP.
    EXPECT_EQ(Sent("/labyrinth_quest/end"), "[3,4,1,[[2,90,40]],[2,2147483647,-1,7],[false,false,false]]");
    EXPECT_FALSE(IsStillSaved());
}

TEST_F(BattleResume, ALabyrinthsEndGoesIntoTheModelUnlessItIsRefused)
{
    using server::List;
    const int itemId = Tables().GetItemListDataTable().begin()->id;
    const auto edit = [itemId](server::Value& body) {
        body.Items().at(3) = List(List(2, 90, 40, 1, 0, 0, 1));
        body.Items().at(5) = List(List(6, itemId, 77, 0));
        body.Items().at(8) = List(1, 2, 3);
    };
    server.Fail({.path = "/labyrinth_quest/end", .edit = edit});
    Await(CoLabyrinthQuestEnd(SendLabyrinthQuestEnd::State::Retire));
    // A reference into the model, so the checks after the second reply see what that one changed.
    const GameToMain::Labyrinth& result = Model().gameToMain.labyrinth;
    ASSERT_EQ(result.partyList.size(), 1u);
    EXPECT_EQ(std::tuple(result.partyList[0].hp, result.bonusInfo.red, result.isGetBonus), std::tuple(40, 2, true));
    EXPECT_EQ(Model().GetStockItemInfo(itemId)->stockNum, 77);

    server.Fail({.path = "/labyrinth_quest/end", .subResult = 1});
    Await(CoLabyrinthQuestEnd(SendLabyrinthQuestEnd::State::Retire));
    // After the refused reply the party list is empty, while the bonus keeps the 2 from the reply
    // before.
    EXPECT_EQ(std::tuple(result.partyList.size(), result.bonusInfo.red), std::tuple(0u, 2));
}

TEST_F(BattleResume, AUnionBattleCountsDownAndIsLeftWithoutARequest)
{
    Model().unionStatus = 1;
    Model().unionSessionId = 5;
    Interrupt(QuestType::Union);
    Offer();
    Settle();
    // The player has 60 seconds from the last save, so 59 later one is left, and 1.1 seconds more
    // use it up.
    Clock::PinUnixTime(Battle().lastSaveTime + 59);
    Step();
    EXPECT_TRUE(Sees("残り 1 秒\n2018/02/09 15:00"));
    StepSeconds(1.1);
    EXPECT_TRUE(Sees("復帰出来ません"));

    EXPECT_FALSE(Answer("キャンセル"));
    EXPECT_THAT(server.Paths(), IsEmpty());
    EXPECT_FALSE(IsStillSaved());
}

TEST_F(BattleResume, TheResultOfAWonUnionBattleWaitsWithoutACountdownAndNeedsNoFighters)
{
    // Alone this would have the battle given up without a question, as in the test of the losses
    // above.
    Battle().unitCharaArray.Get(1).masterId = GONE;
    Model().unionStatus = 2;
    Model().unionSessionId = 5;
    Interrupt(QuestType::Union);
    // One second past the limit, which does not count while unionStatus is 2.
    Clock::PinUnixTime(Battle().lastSaveTime + 61);
    Offer();
    Settle();
    EXPECT_FALSE(Sees("復帰出来ません"));
    EXPECT_TRUE(Answer("OK"));
}

TEST_F(BattleResume, AnotherUnionSessionCannotBeResumed)
{
    Model().unionStatus = 1;
    // Interrupt saves session 5, so the record belongs to another battle. The OK button merely
    // closes the message here, and the answer is false.
    Model().unionSessionId = 6;
    Interrupt(QuestType::Union);
    Offer();
    Settle();
    EXPECT_TRUE(Sees("報酬を受け取ることができませんでした"));
    EXPECT_FALSE(Answer("OK"));
    EXPECT_FALSE(IsStillSaved());
}

} // namespace
} // namespace game
