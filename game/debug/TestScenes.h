// The scenes "Test…", each of which tries one service. No screen of the game leads to them.
#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/MonsterParam.h"
#include "game/debug/TCPConnect.h"

#include <deque>
#include <mutex>

namespace game {

struct MonsterData;

// What they all stand on, "Prefab/Debug/Sheet". It lifts the fade, turns the game's log on and shows its last lines.
class TestScene : public Component {
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;
    void Hear(const Log::Entry& entry);

    Ref<Text> console;
    std::mutex mutex;
    std::deque<std::string> lines;
    std::optional<Log::Listener> listener;

    DESCRIBE(TestScene, (Component), console)
};

// The loader's operations on buttons, over a panel with its state.
class TestAssetBundle : public Component {
    void OnUpdate() override;
    Task InitBundleNames();
    void CleanCache();
    void LoadAllBundles();
    void LoadRequest();
    void UnLoadRequest();
    void StepBundleIdx(int step);

    int bundleIdx = 0;
    std::vector<std::string> bundleNames; // the manifest's; the buttons that need one do nothing before
    Ref<Text> info;

    DESCRIBE(TestAssetBundle, (Component), info, InitBundleNames, CleanCache, LoadAllBundles, LoadRequest,
        UnLoadRequest, StepBundleIdx)
};

// Shows a character on its object, which bears the key, as large as the character is tall.
class TestChara : public Component {
    void OnStart() override;

    DESCRIBE(TestChara, (Component))
};

// Fetches the zip of the setting "developer.zipUrl", unpacks it and shows its first JSON file.
// An archive with a name that would leave the folder is refused whole.
class TestZip : public Component {
    Task Load();

    bool isLoading = false;
    Ref<Text> logText;

    DESCRIBE(TestZip, (Component), logText, Load)
};

// A list of the story's characters; the chosen one stands on the screen.
class SpriteCharacterTest : public Component {
public:
    // An object of lists of {"character": key}. A key that comes twice raises.
    void ListJsonParse(std::string_view json);
    void OnButtonClick(std::string value); // "" goes back, and from the list calls CloseSpriteCharacterTest upwards

private:
    void OnStart() override;
    void OnBack() { OnButtonClick(""); }
    void CreateUI();
    Task CharaLoad(std::string name);

    std::string charaListJson;
    std::vector<std::string> list;
    TaskHandle loading;
    Ref<Object> baseButton, buttonRoot, motionsRoot, currentObj;

    DESCRIBE(SpriteCharacterTest, (Component), charaListJson, baseButton, buttonRoot, motionsRoot, OnBack)
};

// Picks a boss's icon from a set by its name. A missing one is told in the error dialog, and null.
class BossIconAtlasAccessor : public Component {
public:
    static std::string NameOf(ElementParam::Element element, MonsterParam::RaceType race);
    std::shared_ptr<Sprite> GetSprite(const MonsterData& monster) const;
    std::shared_ptr<Sprite> GetSprite(ElementParam::Element element, MonsterParam::RaceType race) const;

    OrderedMap<std::string, std::shared_ptr<Sprite>> atlasSprites;

    DESCRIBE(BossIconAtlasAccessor, (Component))
};

// Gives that the battle's icons of races, and shows one a second.
class BossIconAtlasAccessorTest : public Component {
    void OnStart() override;
    void TestStart();
    void TestStop() { loop.Stop(); }
    Task CoLoop();

    int shown = 0; // counts the races of one element after the other
    TaskHandle loop;
    Ref<BossIconAtlasAccessor> accessor;
    Ref<Image> image;
    Ref<Text> nameText;

    DESCRIBE(BossIconAtlasAccessorTest, (Component), accessor, image, nameText, TestStart, TestStop)
};

// Sends one message to the echo server of the settings "developer.echoHost" and "developer.echoPort".
// Its picture turns, to show that the game goes on meanwhile.
class Sample_TCPConnect : public Component {
    void OnUpdate() override;
    void Connect();
    void DisConnect() { tcpConnect->DisConnect(); }
    void Send();
    void Read(const TCPConnect::Result& result);

    int cnt = 0;
    Ref<TCPConnect> tcpConnect;
    Ref<Object> image;

    DESCRIBE(Sample_TCPConnect, (Component), tcpConnect, image, Connect, DisConnect, Send)
};

} // namespace game
