// Every panel, viewer and test scene of the developers, worked by finger.

#include "engine/controls/Dropdown.h"
#include "engine/device/Clipboard.h"
#include "engine/device/Notifications.h"
#include "engine/device/Sharing.h"
#include "engine/io/Files.h"
#include "engine/io/Settings.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "game/battle/rules/DebugSwitches.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveLogin.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/quests/ScenarioData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/debug/BattleDebug.h"
#include "game/debug/DebugUnionRoom.h"
#include "game/debug/ServiceTests.h"
#include "game/framework/kro/DebugMenu.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "tests/support/BattleScene.h"
#include "tests/support/BundleFiles.h"
#include "tests/support/Peer.h"
#include "tests/support/QuestRoad.h"
#include "tests/support/StoryReader.h"

namespace game {

namespace {

// The steps are written outside the class in the order they run, and several take over the scene
// the step before has left open: Loaders the battle of BattlePanel, PictureViewer the scene of
// ScenarioViewer, and Services the one Overlays goes to.
class DeveloperWalk : public QuestRoad {
protected:
    // The extra second gives the scene time to set itself up after it has loaded.
    void Open(const std::string& scene)
    {
        ChangeScene(scene);
        AwaitScene(scene);
        StepSeconds(1);
    }

    // Taps the names in order, with three steps after each one so that a panel opened by one tap
    // is there for the next.
    void Press(std::initializer_list<std::string_view> names)
    {
        for (const std::string_view name : names) {
            TapNamed(name);
            Step(3);
        }
    }

    // Waits, then reports a miss together with the texts on show; since it doesn't assert, the
    // walk goes on.
    void See(std::string_view words, const std::string& shot = "")
    {
        EXPECT_TRUE(StepUntil([&] { return Sees(words); }, 30)) << words << " is not among " << TextsOnShow();
        if (!shot.empty())
            Shot(shot);
    }

    // Enters a number on the battle panel's keypad and starts what the mode stands for: 13 becomes
    // Clr, Key1, Key3, Go. Clr comes first because digits of the last entry may still be there.
    // Ids must not be negative, as the keys are digits.
    void Try(std::string_view mode, int id)
    {
        Press({"DebugButton", mode, "Clr"});
        for (const char digit : std::to_string(id))
            Press({std::string("Key") + digit});
        Press({"Go"});
    }

    void QuickRoom();
    void BattlePanel();
    void Loaders();
    void ScenarioViewer();
    void PictureViewer();
    void Overlays();
    void Services();
    void Transfers();
    void Pictures();
    void TitlePanel();
};

void DeveloperWalk::QuickRoom()
{
    Spawn<DebugUnionRoom>("Prefab/Debug/DebugUnionRoom").OpenDebugWindow(World::Get().Find<MainManager>());
    // Searched before a room has been made, so that the message for no rooms appears.
    Press({"Find"});
    See("部屋が見つかりません", "room");
    Press({"QuickCreate"});
    See("即クリア用です");
    // The number on show must be the one that was copied to the clipboard.
    See("部屋ID: " + Service<Clipboard>().content);
    TapText("OK");
    Answer("クリアするのに時間かかります", "OK");
    // The result request shows that the quick battle has been played to its end.
    StepUntil([&] { return !server.Requests("/coop/result").empty(); });
    StepSeconds(2);
}

void DeveloperWalk::BattlePanel()
{
    // The battle has to be waiting on the server side before its scene is opened. Its quest
    // number, 5, is looked for at the end.
    HandOverBattle(server, 5);
    Open("Battle");
    StepUntil([] { return BattleScene::Fight().mainLoop; });
    // With the actors held, the monster loses health through the panel's damage button and not
    // through the fight, so the exact check below can hold.
    BattleScene::HoldActors();
    BattleDebug::Open();
    const Chara& monster = *FirstLiving(BattleScene::Fight().Monsters()).chara;
    Press({"DebugButton", "DamageButton", "MutekiButton", "RndButton", "CameraButton", "CameraButton", "Bloom",
        "PosObjDispButton", "ParamButton", "MonsterDamageButton"});
    // A tenth is taken, rounded down: of 1005 points 100 go and 905 are left.
    EXPECT_EQ(monster.hp, monster.hpMax - monster.hpMax / 10);
    See("このエンジンにはない効果です", "battle-panel");
    Press({"DebugButton"});
    See("HP:", "battle-params");
    Press({"DebugButton", "ParamButton", "DebugButton"});

    // A skill that deals damage is needed, as the trace is searched for a final damage. The table
    // must hold at least one, for the result is used without a check.
    const SkillData& skill =
        *Tables().GetSkillDataTable().FindFirst([](const SkillData& row) { return row.damage_percent > 0; });
    Try("UnitSkillButton", skill.id);
    See("最終ダメージ=1");
    EXPECT_EQ(BattleScene::Fight().preUnitSkillId, skill.id);
    StepSeconds(6);
    See(skill.name, "battle-trace");
    Try("MonsterSkillButton", skill.id);
    // Waits for the skill to be the monster's last one and for its user to be cleared, so that it
    // is over before the panel is used again.
    StepUntil([&] { return BattleScene::Fight().preMonsterSkillId == skill.id && !Switches().skillUser; });
    Press({"DebugButton", "ParamButton", "TestButton", "DebugButton"});
    See("quest番号=5");
}

void DeveloperWalk::Loaders()
{
    BattleCharaObj& unit = BattleScene::Unit(0);
    // The reference turns false once the object is destroyed, which is how the swap of models is
    // noticed.
    const Ref<Object> oldModel = unit.model;
    Try("UnitModelButton", BattleScene::Unit(1).udata->chara_id);
    // Both halves are needed: the old model must be gone and a new one in its place.
    StepUntil([&] { return !oldModel && unit.model; });
    const float scale = unit.model->scale.x;
    Press({"Big"});
    EXPECT_FLOAT_EQ(unit.model->scale.x, scale + 0.03f);
    // Pressed twice, to switch the drawing test on and back again; either way the unit must get a
    // new model.
    for (int press = 0; press < 2; ++press) {
        const Ref<Object> before = unit.model;
        Press({"DebugButton", "DrawingTestButton", "DebugButton"});
        StepSeconds(5);
        EXPECT_TRUE(!before && unit.model);
    }
    Try("MapButton", 2);
    // The map number is written with three digits in the scene's name: 2 becomes 002.
    StepUntil([] { return Scenes::IsLoaded("002"); });
    StepSeconds(1);
    Shot("battle-pad");
    Try("SummonButton", 3);
    // The entry is set right after Go and cleared when the summon has come in, so both are seen in
    // turn.
    EXPECT_TRUE(SaveQB().summon.entry);
    StepUntil([] { return !SaveQB().summon.entry; });

    // Earlier requests are forgotten, so that the empty list below speaks for this quest alone:
    // the panel starts it without asking the server.
    server.ForgetRequests();
    Try("QuestButton", 13);
    StepUntil([] { return SaveQB().questId == 13 && BattleScene::Fight().mainLoop; });
    EXPECT_FALSE(Switches().debugDamage);
    EXPECT_TRUE(server.Requests("/quest/battle").empty());
    Press({"DebugButton", "MonsterDieButton"});
    // A quest with a single wave ends here instead of going on to the second, so either outcome
    // will do.
    StepUntil([] { return SaveQB().wave == 2 || BattleScene::IsOver(); });
}

void DeveloperWalk::ScenarioViewer()
{
    Open("TestAdv");
    See("TestAdvなの", "chapters");
    TapText("1章");
    TapText("1_1_2");
    EXPECT_EQ(SkipStory(*this), "1_1_2");
    See("1章なの");
    Press({"ReturnButton"});
    TapText(Tables().GetAdvCharacterDataTable().At("ale_001").name);
    StepSeconds(1);
    See("ちゃんの章なの", "sections");

    ScenarioData simple = Tables().GetScenarioDataTable().At("ale_001_1_1");
    // A copy of the row is put into simple mode and made the scenario table. From here on the
    // table holds this row, so later steps can't count on other scenarios.
    simple.mode = ScenarioData::Mode::Simple;
    SetTable(&ScenarioData::key, {simple});
    TapText(simple.key);
    AwaitStory(*this);
    // In simple mode the story plays over the viewer without leaving its scene.
    EXPECT_EQ(Scenes::ActiveName(), "TestAdv");
    SkipStory(*this);
    Press({"ReturnButton"});
}

void DeveloperWalk::PictureViewer()
{
    Press({"SwitchButton"});
    // Prev leaves this background and Next returns to it, so it must be on show again at the end.
    const std::string first = AwaitText("bac").text;
    Press({"PrevButton"});
    EXPECT_FALSE(Sees(first));
    Press({"NextButton", "AdvButton", "Shot1", "Dropdown"});
    // The second entry of the list, whose row then gives the height that the viewer has to show.
    const std::string key = World::Get().Find<Dropdown>()->Options().at(1);
    TapText(key);
    const int height = Tables().GetAdvCharacterDataTable().At(key).height;
    See(std::to_string(height));
    const Object& figure = *World::Get().FindShown("Figure0");
    // The scale follows the height: a figure of 160 gets 20 * 0.005 + 0.7 = 0.8.
    EXPECT_FLOAT_EQ(figure.At("Image").scale.x, static_cast<float>(height - 140) * 0.005f + 0.7f);
    Press({"Front", "Shot3"});
    EXPECT_EQ(figure.SiblingIndex(), 1);
    See(first, "figures");
}

void DeveloperWalk::Overlays()
{
    // The indices -1 and 120 try what lies around the range; the line looked for is 119, on the
    // fifth page.
    DebugLogWindow& log = DebugLogWindow::CreateCanvas();
    for (const int index : {-1, 119, 120})
        log.Print(index, "最後");
    TapText("DebugLog");
    TapText("5Page");
    See("119：最後", "log-window");
    // The log window is removed before the next overlays come up.
    Destroy(log.Host());

    Spawn<Kro::DebugMenuuGUI>("Prefab/Debug/DebugMenuuGUI");
    See("FPS:60,");
    Press({"Fps"});
    TapText("表示OFF");
    auto& menu = Spawn<Kro::DebugMenu>("Prefab/Debug/DebugMenu");
    menu.AddButton("シーン");
    menu.AddSceneChangeButton("TestServices");
    menu.AddLog("ようこそ");
    TapText("FPS:30");
    See(" : ようこそ", "menu");
    // The button's text is the scene's name in brackets. The scene it opens is the one Services
    // starts in.
    TapText("[TestServices]");
    AwaitScene("TestServices");
}

void DeveloperWalk::Services()
{
    Press({"Local2"});
    // Permission is refused, yet the notification must still be on the schedule under 200, ten
    // seconds ahead, until Cancel takes it off.
    Service<Notifications>().allowed = false;
    Press({"ShowPer", "Handler"});
    EXPECT_EQ(Service<Notifications>().scheduled.at(200).secondsFromNow, 10);
    See("OnPointerClick");
    Press({"Cancel", "Test1_Load"});
    EXPECT_FALSE(Service<Notifications>().scheduled.contains(200));
    See(":vb_liz_0001");
    See("通知許可=False", "services");

    Open("TestShareSheet");
    Press({"Root2", "Root4"});
    See("シェアできないよ", "share");
    EXPECT_EQ(Service<Sharing>().posts.at(0).text, "テキストだけシェアするよ");
}

void DeveloperWalk::Transfers()
{
    Open("TestAssetBundle");
    Press({"Sub", "Initialize"});
    See("] ");
    Press({"Sub", "Add", "Add", "LoadRequest", "UnLoadRequest"});
    See("= 2 / ", "bundles");

    Open("TestZip");
    // The first archive holds a name that leads out of the folder for unpacking and must be turned
    // down; the second is read and its text shown.
    for (const std::string name : {"../out.json", "in.json"}) {
        server.PublishFile("/developer/json.zip", test::BundleFile({{name, "[42]"}}));
        Press({"LoadBtn"});
        See(name == "in.json" ? "Text: [42]" : "zipファイル読み込み失敗");
        // After either archive nothing may be left in the temporary folder: not the archive, not a
        // file beside it, not the unpacked one.
        for (const auto left : {"/json.zip", "/out.json", "/unzip/in.json"})
            EXPECT_FALSE(Files::IsFile(Files::TemporaryFolder() + left)) << left;
    }
    Shot("zip");

    test::Peer echo;
    // The port is known once the peer exists, and the setting has to be in place before the scene
    // connects.
    Settings::Override("developer.echoPort", std::to_string(echo.port));
    Open("TestTCP");
    // Both buttons are pressed before the peer accepts. The connection and the bytes wait in the
    // system's queues until then, so one thread is enough for both sides.
    Press({"ConnectButton", "SendButton"});
    echo.Accept();
    echo.Send(echo.Receive());
    See("Read OK:****", "tcp");
}

void DeveloperWalk::Pictures()
{
    Open("TestChara");
    EXPECT_FLOAT_EQ(World::Get().FindShown("thi_001")->scale.x, 0.356f);
    Shot("heights");
    Open("TestSpriteCharacter");
    TapText("liz_001");
    // The motions are built some time after the tap, so their root is watched until it has its
    // child.
    StepUntil([] { return World::Get().FindShown("MotionsRoot")->ChildCount() == 1; });
    Shot("character");
    Press({"Back"});
    See("liz_001");
    Open("TestBossIcon");
    See("ui_std_icon_ene_b_01", "boss-icon");
    Press({"TestStop"});
    StepSeconds(2);
    // Once stopped, the same icon must still be there two seconds later.
    EXPECT_TRUE(Sees("ene_b_01"));
}

void DeveloperWalk::TitlePanel()
{
    // Clears what the battles of the earlier steps left behind before the title comes up.
    SaveQB().Clear();
    Open("Title");
    AwaitTitle();
    const Ref<Object> panel = Spawn("Prefab/Debug/TitleDebug");
    Press({"StateButton", "TutorialButton", "BundleButton", "BundleTest"});
    // Cancelled once and then accepted, so that both answers to the question are taken.
    Answer("バンドルの環境を\n", "キャンセル");
    Press({"BundleSandbox"});
    Answer("バンドルの環境を\n", "OK");
    Answer("バンドルの環境を変えました", "OK");
    Press({"ServerButton"});
    See("(現在: <color=red>サンドボックス", "title");
    Press({"ServerRec"});
    Answer("セーブデータがリセットされます", "OK");
    Answer("サーバーを変更しました", "OK");
    // The panel goes away when the title starts anew after the change of server.
    StepUntil([&] { return !panel; });
    AwaitText("ゲームをはじめる");
    EXPECT_EQ(Share::Get().save.debugServer, 3);
}

TEST_F(DeveloperWalk, Developer)
{
    RegisterGrownPlayer();
    StartAndGoHome();
    QuickRoom();
    BattlePanel();
    Loaders();
    ScenarioViewer();
    PictureViewer();
    Overlays();
    Services();
    Transfers();
    Pictures();
    // Comes last, because changing the server resets the save data.
    TitlePanel();
}

} // namespace

} // namespace game
