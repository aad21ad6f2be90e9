/*
 * Tests the debug tools, from the raw TCP client and the switches for damage to the debug room and
 * the runner that wins quests by itself. The smaller tests call a tool directly and compare its
 * results, often gathered as one text in trace. The larger ones put a player into a scene, start
 * the tool there and judge it by what the screen shows and which requests reached the test server.
 * Each fixture is a test stage defined elsewhere, and RawTcp adds a client and a peer to its own.
 */
#include "engine/format/Strings.h"
#include "engine/render/Renderer.h"
#include "engine/ui/Image.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/rules/Damage.h"
#include "game/battle/rules/DebugSwitches.h"
#include "game/core/state/Param.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/battle/SkillEffectData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/debug/BattleDebug.h"
#include "game/debug/DataReplace.h"
#include "game/debug/DebugUnionRoom.h"
#include "game/debug/ServiceTests.h"
#include "game/debug/TCPConnect.h"
#include "game/framework/kro/Debug.h"
#include "game/quest/confirm/MainQuestConfirm.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/models/ModelLooks.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "tests/game/battle/rules/Arena.h"
#include "tests/support/Peer.h"
#include "tests/support/QuestRoad.h"
#include "tests/support/UnionScene.h"

namespace game {

namespace {

struct RawTcp : Stage {
    // Writes the result of connecting into trace in round brackets and each message in square
    // ones, so one text shows both what came and in which order. The steps give the client time to
    // connect before the peer accepts.
    void Connect(int port)
    {
        client->Connect(
            "127.0.0.1", port, [this](const TCPConnect::Result& result) { trace += fmt::format("({})", result.code); },
            [this](const TCPConnect::Result& result) { trace += fmt::format("[{}]", AsText(result.bytes)); });
        Step(2);
        peer.Accept();
    }

    // Steps after sending, so that the client takes in this piece before the next one is sent;
    // otherwise two pieces could arrive as one.
    void Feed(std::string_view bytes)
    {
        peer.Send(bytes);
        Step(2);
    }

    test::Peer peer;
    Ref<TCPConnect> client = NewObject("Client").Add<TCPConnect>();
};

TEST_F(RawTcp, FramesComeWholeWhereverTheyAreCut)
{
    // A message lies between "veyra@" and the next "@end", and whatever stands between messages is
    // dropped. The second one is empty, and the third keeps its inner "veyra@", as only the first
    // mark opens a message. The loop cuts the stream at each position, for example at 8 into
    // "noise ve" and "yra@one".
    const std::string_view stream = "noise veyra@one@end\nveyra@@end\n?veyra@veyra@x@end\n";
    for (size_t cut = 0; cut < stream.size(); ++cut) {
        trace.clear();
        Connect(peer.port);
        Feed(stream.substr(0, cut));
        Feed(stream.substr(cut));
        EXPECT_EQ(trace, "(1)[one][][veyra@x]") << cut;
        // If the client kept this piece, the next round would begin with the message "halfnoise
        // veyra@one" instead of "one".
        Feed("veyra@half"); // must not reach the next connection
        client->DisConnect();
    }
}

TEST_F(RawTcp, AClosedPortAndASecondConnectionAreRefused)
{
    // The temporary Peer is gone at the end of this statement, so nobody listens on the port any
    // more.
    const int closedPort = test::Peer().port;
    Connect(closedPort);
    client->Write(AsBytes("lost"));
    Connect(peer.port);
    Connect(peer.port);
    client->Write(AsBytes("sent"));
    // The codes stand for the closed port, the connection that succeeds and the second one tried
    // while the first is open. That only "sent" arrives shows that the refusal left the first
    // connection working and that the text written without one was dropped.
    EXPECT_EQ(trace + peer.Receive(), "(0)(1)(0)sent");
}

using RimLight = Stage;

TEST_F(RimLight, ShowsJustOutsideTheFigure)
{
    Object& figure = SpawnXml(R"(<Image name="Body" w="100" h="100"/>)", &Ui());
    // Reads the red byte of the pixel x to the right of the screen's centre, with four bytes to a
    // pixel. On a screen of 200 by 100, x = 51 gives (50 * 200 + 100 + 51) * 4 = 40604.
    const auto redAt = [](int x) {
        const Bitmap screen = Service<Renderer>().CaptureScreen();
        return screen.pixels.at((screen.height / 2 * screen.width + screen.width / 2 + x) * 4);
    };
    Step();
    const int dark = redAt(51);
    Utils::SetUIModelRimColor(figure, Color::Rgb(0xFF0000));
    // The figure is 100 wide and so ends 50 from the centre: 51 lies in the rim, while 55 is
    // already beyond it and must look as it did before.
    EXPECT_GT(redAt(51), dark + 100);
    EXPECT_EQ(redAt(55), dark);
}

using DebugData = Game;

TEST_F(DebugData, TestRecordsTakeThePlaceOfOneRowEach)
{
    // A copy, because the replacement overwrites this row and the old effect_id is still needed to
    // find the effect. Taking a row above 69 makes sure that the change to 69 can be seen.
    const SkillData old =
        *Tables().GetSkillDataTable().FindFirst([](const SkillData& row) { return row.effect_id > 69; });
    const size_t summons = Tables().GetSummonListDataTable().size();
    BattleUtils::SkillDataReplace(old.id);
    // The row under key 3 then carries the id 1, so key and id differ. Replacing 1 as well must
    // neither add a row nor undo this.
    BattleUtils::SummonMasterReplace(3);
    BattleUtils::SummonMasterReplace(1);
    EXPECT_EQ(Tables().GetSkillDataTable().At(old.id).effect_id, 69);
    EXPECT_EQ(Tables().GetSkillEffectDataTable().At(old.effect_id).file_name, "ef_eleazia_skill_top");
    EXPECT_EQ(Tables().GetSummonListDataTable().At(3).id, 1);
    EXPECT_EQ(Tables().GetSummonListDataTable().size(), summons);
}

TEST_F(DebugData, OnlyAGoodReplyNamesTheNewUnit)
{
    Kro::DebugAll::SetLog(true);
    const Log::Listener listener(
        [&](const Log::Entry& entry) { trace += Contains(entry.text, "追加") ? entry.text : ""; });
    // Both replies arrive with the HTTP code for success, so only the result inside the body tells
    // the good one from the bad.
    for (const auto body : {R"({"result": "-NG", "unit_id": 1})", R"({"result": "+OK", "unit_id": 2})"})
        DebugNetwork::OnRecvDevUnitSet({.code = Kro::Http::Code::Success, .www = {.body = ToBytes(body)}});
    EXPECT_THAT(trace, testing::AllOf(testing::HasSubstr("IDは2です"), testing::Not(testing::HasSubstr("IDは1"))));
}

using DebugRules = Arena;

TEST_F(DebugRules, TheSwitchesChangeTheDamageAndTheTraceDoesNot)
{
    const auto damages = [] {
        BattleUtils::Backlash backlash;
        return std::pair(BattleUtils::DamageParam({Unit(), Monster()}, backlash),
            BattleUtils::DamageParam({Monster(), Unit()}, backlash));
    };
    // An empty text turns the trace on, and the damage must stay at 1000 both ways.
    Switches() = {.debugRnd = true, .trace = ""};
    EXPECT_EQ(damages(), std::pair(1000, 1000));
    EXPECT_THAT(*Switches().trace, testing::EndsWith("最終ダメージ=1000"));
    // Assigning the whole struct also clears the trace. The unit's hit becomes 1000 * 7 = 7000,
    // while debugMuteki leaves 1 of the monster's; debugDamage, added below, brings the unit's hit
    // down to 1 despite the multiplier.
    Switches() = {.debugMuteki = true, .debugRnd = true, .damageMulti = 7};
    EXPECT_EQ(damages(), std::pair(7000, 1));
    Switches().debugDamage = true;
    EXPECT_EQ(damages(), std::pair(1, 1));
}

using DebugRoom = BattleScene;

TEST_F(DebugRoom, AUnionBattleWithoutARoomGetsOne)
{
    server.GrowPlayer();
    HandOver(DODON);
    // With -1 the battle starts without a room, so the id above 0 and the role of host checked
    // below must come from the battle scene itself.
    Model().mainToGame.unionSessionId = -1;
    ChangeScene("Battle");
    AwaitFight();
    EXPECT_TRUE(Fight().coUnion->startOK && SaveQB().host);
    EXPECT_GT(SaveQB().unionSessionId, 0);
    EXPECT_EQ(server.Requests("/room/close").size(), 1);
}

using DebugGuest = QuestRoad;

TEST_F(DebugGuest, JoinsARoomByItsNumberAndFollowsTheHostIntoTheBattle)
{
    RegisterGrownPlayer();
    StartAndGoHome();
    Spawn<DebugUnionRoom>("Prefab/Debug/DebugUnionRoom").OpenDebugWindow(World::Get().Find<MainManager>());
    TapText("部屋ID");
    Type("12345");
    TapText("参加する");
    AwaitText("部屋に参加しました");
    // The test touches nothing after joining, so the start must follow from the host's. ASSERT
    // ends the test here, as waiting for the battle would be pointless without that request.
    ASSERT_TRUE(StepUntil([&] { return !server.Requests("/coop/start").empty(); }, 90)) << TextsOnShow();
    AwaitScene("Battle");
    EXPECT_FALSE(SaveQB().host);
}

using QuestRunner = QuestRoad;

TEST_F(QuestRunner, WinsAChapterWithoutItsBattles)
{
    RegisterGrownPlayer();
    StartAndGoHome();
    ChooseQuest(5);
    const int chapter = Tables().GetQuestListDataTable().At(5).chapter;
    // Counts the battles the runner has to win: the normal main quests of quest 5's chapter that
    // have a battle. One /quest/end is expected for each.
    const auto battles = std::ranges::count_if(Tables().GetQuestListDataTable(), [&](const QuestListData& quest) {
        return quest.chapter == chapter && quest.quest_type == QuestType::MainNormal && HasBattle(quest);
    });
    MainQuestConfirm& page = *World::Get().Find<MainQuestConfirm>();
    page.Run(page.CoDebuga());
    Answer("自動でダイヤ", "OK");
    StepUntil([&] { return std::ssize(server.Requests("/quest/end")) == battles; });
    EXPECT_TRUE(StepUntil([&] { return Sees("クエストクリア"); }));
    Restart(); // the runner leaves the booty to the next login
}

TEST_F(QuestRunner, StopsAtARefusedBattle)
{
    RegisterGrownPlayer();
    StartAndGoHome();
    ChooseQuest(5);
    // Set up only after the quest is chosen, so that the refusal meets the runner's own request.
    // The runner must show the reason and never report a quest as ended.
    server.Fail({.path = "/quest/battle", .subResult = ToInt(SubResult::NO_OPEN)});
    MainQuestConfirm& page = *World::Get().Find<MainQuestConfirm>();
    page.Run(page.CoDebug());
    Answer("SubResult::NO_OPEN", "OK");
    EXPECT_TRUE(server.Requests("/quest/end").empty());
    Restart();
}

} // namespace

} // namespace game
