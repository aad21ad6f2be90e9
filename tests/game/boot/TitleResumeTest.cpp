/*
 * Plays out what becomes of an unfinished battle when the game starts from the title. Each test
 * sets up two records, the battles named in the login's reply and the one kept on the device, then
 * starts the game and checks the dialog, the scene that follows and the requests that end a
 * battle. ServerHolds must come before StartGame, which copies what it gathered into the reply.
 * The device's record is global state reached through Battle(), and the code under test changes it
 * too.
 */
#include "tests/game/boot/TitleFixture.h"

#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {
namespace {

using server::List;

class UnfinishedPlay : public AtTheTitle {
protected:
    // Where the login's reply tells of each kind of battle.
    enum class Told { Union = 23, Quest, Raid, Labyrinth };

    void SetUp() override
    {
        AtTheTitle::SetUp();
        Register();
    }

    // For a quest, raid or labyrinth the second value is the identifier of the device that plays
    // it; for a union battle the tests pass a state number instead.
    void ServerHolds(Told kind, int64_t id, server::Value where) { battles[kind] = List(id, std::move(where)); }

    // One id fills the quest, labyrinth, raid and union fields alike, so the record matches
    // whichever kind the type selects. Party 3 is a mark by which a test can tell that the record
    // was left alone.
    void DeviceHolds(QuestType type, int id)
    {
        Battle().resumeReq = true;
        Battle().questType = type;
        Battle().partyNo = 3;
        Battle().questId = Battle().labyrinth.iconId = id;
        Battle().raid.sessionId = Battle().unionSessionId = id;
    }

    void StartGame()
    {
        // The enum's value is the index in the login's reply, so Quest goes to item 24 and
        // Labyrinth to item 26.
        const auto addBattles = [battles = battles](server::Value& login) {
            for (const auto& [kind, battle] : battles)
                login.Items().at(static_cast<size_t>(kind)) = battle;
        };
        // The edit stays in force for every login, because some tests go back to the title and
        // start again.
        server.Fail({.path = "/main/login", .times = server::Fault::Always, .edit = addBattles});
        TapStart();
    }

    static SaveQuestBattle& Battle() { return Share::Get().saveQB; }
    static std::string Here() { return Share::Get().GetVendorIdentifier(); }

private:
    std::map<Told, server::Value> battles;
};

TEST_F(UnfinishedPlay, AQuestThatBothKnowIsResumed)
{
    ServerHolds(Told::Quest, 7, Here());
    DeviceHolds(QuestType::Event, 7);
    StartGame();
    Answer("続きからはじめますか", "OK");
    EXPECT_EQ(AwaitNextScene(), "Battle");
    EXPECT_EQ(CountOf("/quest/end"), 0);
}

TEST_F(UnfinishedPlay, ARecordThatTheServerDoesNotKnowIsDropped)
{
    DeviceHolds(QuestType::MainNormal, 7);
    StartGame();
    EXPECT_EQ(AwaitNextScene(), "Main");
    EXPECT_FALSE(Battle().resumeReq);
    EXPECT_EQ(CountOf("/quest/end"), 0);
}

TEST_F(UnfinishedPlay, AnotherRaidIsLeftOnBothSides)
{
    ServerHolds(Told::Raid, 8, Here());
    DeviceHolds(QuestType::Raid, 7);
    StartGame();
    EXPECT_EQ(AwaitNextScene(), "Main");
    EXPECT_FALSE(Battle().resumeReq);
    // The server is told to give up its own raid, 8, and not the 7 that the device remembers.
    EXPECT_EQ(server.Requests("/raid_battle/pullout").at(0).request.body, List(8));
}

TEST_F(UnfinishedPlay, AnotherDevicesQuestIsEndedOnlyWithConsent)
{
    ServerHolds(Told::Quest, 7, "another");
    DeviceHolds(QuestType::MainNormal, 7);
    StartGame();
    Answer("別端末で進行中のクエストがあります", "キャンセル", "other-device");
    EXPECT_EQ(AwaitNextScene(), "Title");
    EXPECT_EQ(CountOf("/quest/end"), 0);
    // Refusing still drops the device's record, so the second start meets only the server's quest.
    EXPECT_FALSE(Battle().resumeReq);

    TapStart();
    Answer("別端末で進行中のクエストがあります", "OK");
    EXPECT_EQ(AwaitNextScene(), "Main");
    EXPECT_EQ(server.Requests("/quest/end").at(0).request.body, List(1, List(false, false, false)));
}

TEST_F(UnfinishedPlay, RetiringFromTheLabyrinthLeavesAnotherBattlesRecordAlone)
{
    staleInTheBooks = {"item"}; // the server is only made to say that it holds these battles
    ServerHolds(Told::Raid, 7, Here());
    ServerHolds(Told::Labyrinth, 55, Here());
    DeviceHolds(QuestType::Raid, 7);
    Battle().resultReq = true;
    StartGame();
    Answer("続きからはじめますか", "OK");
    EXPECT_EQ(AwaitNextScene(), "Main");
    EXPECT_EQ(Model().gameToMain.subpage, SubPage::RaidResult);
    EXPECT_THAT(server.Requests("/labyrinth_quest/end").at(0).request.body.Items(), testing::Contains(55));
    // Ending labyrinth 55 must not reset the fields of the raid's record, which still hold what
    // DeviceHolds wrote.
    EXPECT_EQ(Battle().partyNo, 3);
    EXPECT_EQ(Battle().labyrinth.iconId, 7);
}

TEST_F(UnfinishedPlay, ALabyrinthBattleThatBothKnowGoesOnOrLeadsToItsResult)
{
    ServerHolds(Told::Labyrinth, 7, Here());
    DeviceHolds(QuestType::Labyrinth, 7);
    StartGame();
    Answer("続きからはじめますか", "OK");
    EXPECT_EQ(AwaitNextScene(), "Battle");

    // The server still reports battle 7, so this flag alone turns the second start from the battle
    // to its result.
    Battle().resultReq = true;
    ChangeScene("Title");
    TapStart();
    Answer("続きからはじめますか", "OK");
    EXPECT_EQ(AwaitNextScene(), "Main");
    EXPECT_EQ(Model().gameToMain.subpage, SubPage::LabyrinthResult);
    EXPECT_EQ(CountOf("/labyrinth_quest/end"), 0);
}

TEST_F(UnfinishedPlay, AUnionBattleThatHasEndedLeadsToItsResult)
{
    constexpr int RESULT_WAITS = 2;
    ServerHolds(Told::Union, 7, RESULT_WAITS);
    DeviceHolds(QuestType::Union, 7);
    StartGame();
    Answer("中断された討伐バトル", "OK");
    EXPECT_EQ(AwaitNextScene(), "Main");
    EXPECT_EQ(Model().gameToMain.subpage, SubPage::UnionResult);
    EXPECT_EQ(Model().mainToGame.unionSessionId, 7);
    // The restart shows that the change from resuming to showing the result was saved and not just
    // held in memory.
    Restart();
    EXPECT_FALSE(Battle().resumeReq);
    EXPECT_TRUE(Battle().resultReq);
}

} // namespace
} // namespace game
