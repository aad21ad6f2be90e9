// The developers' tools, each over what it works on. This is where they are used: `tandem-gallery --live
// Scene/TestAdv`.

#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "game/debug/AdvViewer.h"
#include "game/debug/BattleDebug.h"
#include "game/debug/DebugUnionRoom.h"
#include "game/debug/ServiceTests.h"
#include "game/framework/kro/DebugMenu.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "tests/support/BattleScene.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {

namespace {

using namespace game;

// The scene name is taken by value because a coroutine keeps its parameters in its own frame: the
// waiting lambda refers to them across many steps, long after the caller's string may be gone. The
// default isReady adds no condition.
Task CoEnter(std::string scene, bool (*isReady)() = [] { return true; })
{
    ChangeScene(scene);
    // The name is compared first, so isReady is not asked while another scene is still the active
    // one.
    co_await Until([&] { return Scenes::ActiveName() == scene && isReady(); });
}

// The sample game is prepared before the scene changes, so that the scene finds a player when it
// starts.
void ShowScene(std::string name)
{
    PrepareSampleGame();
    StepThrough(CoEnter(std::move(name)));
}

// The path carries the prefix "Scene/", while ShowScene wants the bare name of the scene.
const Showcase bundles("Scene/TestAssetBundle", [] { ShowScene("TestAssetBundle"); });
const Showcase bossIcon("Scene/TestBossIcon", [] { ShowScene("TestBossIcon"); });
const Showcase chara("Scene/TestChara", [] { ShowScene("TestChara"); });
const Showcase services("Scene/TestServices", [] { ShowScene("TestServices"); });
const Showcase shareSheet("Scene/TestShareSheet", [] { ShowScene("TestShareSheet"); });
const Showcase sprites("Scene/TestSpriteCharacter", [] { ShowScene("TestSpriteCharacter"); });
const Showcase tcp("Scene/TestTCP", [] { ShowScene("TestTCP"); });
const Showcase zip("Scene/TestZip", [] { ShowScene("TestZip"); });

// Being the active scene is not enough here: the wait goes on until an AdvViewer can be found in
// the world.
const Showcase stories("Scene/TestAdv", [] {
    PrepareSampleGame();
    StepThrough(CoEnter("TestAdv", [] { return World::Get().Find<AdvViewer>() != nullptr; }));
});

const Showcase battle("Prefab/Debug/BattleDebug", [] {
    PrepareGrownSampleGame();
    // The battle is handed to the server before the scene is entered, so that it is waiting there
    // when the battle scene starts.
    HandOverBattle(Service<server::Server>(), 5);
    // FindBattle guards Fight: the fight is looked at only once a battle exists, and the wait ends
    // when its main loop is set.
    StepThrough(CoEnter("Battle", [] { return BattleScene::FindBattle() && BattleScene::Fight().mainLoop; }));
    // The actors are held only now that the main loop exists, and the debug panel is opened over
    // them last.
    BattleScene::HoldActors();
    BattleDebug::Open().Host().Call("OnDebugButton");
});

const Showcase room("Prefab/Debug/DebugUnionRoom", [] {
    ShowPage(SubPage::QuestHome);
    // The room needs the hub, which is looked up after the page has been shown, when the Main
    // scene is there to hold it.
    Spawn<DebugUnionRoom>("Prefab/Debug/DebugUnionRoom").OpenDebugWindow(World::Get().Find<MainManager>());
});

const Showcase home("Prefab/Debug/MypageDebug", [] {
    ShowPage(SubPage::MypageHome);
    Spawn("Prefab/Debug/MypageDebug").Call("ShowState", "1");
});

const Showcase title("Prefab/Debug/TitleDebug", [](Object& root) { root.Call("OnClickState"); }, PrepareSampleGame);

const Showcase logWindow("Prefab/Debug/DebugLogWindow", [](Object& root) {
    root.At<DebugLogWindow>().Print(0, "ようこそ");
    root.At<DebugLogWindow>().show = true;
});

// The menu is opened last, when its button, its three scene changes and its log line are already
// in.
const Showcase menu(
    "Prefab/Debug/DebugMenu",
    [](Object& root) {
        auto& menu = root.At<Kro::DebugMenu>();
        menu.AddButton("シーン");
        for (const auto scene : {"TestChara", "TestServices", "TestZip"})
            menu.AddSceneChangeButton(scene);
        menu.AddLog("ようこそ");
        menu.Menu(true);
    },
    PrepareSampleGame);

const Showcase smallMenu("Prefab/Debug/DebugMenuuGUI", [](Object& root) { root.At<Kro::DebugMenuuGUI>().OnButton(); });

} // namespace

} // namespace gallery
